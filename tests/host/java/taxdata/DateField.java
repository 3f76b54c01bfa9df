package taxdata;

import java.io.IOException;

public class DateField extends Field
{
    public DateField(String name, int since, int until) { super(name, since, until); }

    String read(LEDataInputStream stream) throws IOException { return String.valueOf(stream.little(4).getInt()); }
}
