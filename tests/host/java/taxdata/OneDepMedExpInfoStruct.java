package taxdata;

import java.io.IOException;

/** The medical expenses of one dependant. */
public class OneDepMedExpInfoStruct
{
    public void readDataFromStream(LEDataInputStream stream, int version) throws IOException
    {
        for (int amount = 0; amount < 4; amount++)
            stream.little(8);
    }
}
