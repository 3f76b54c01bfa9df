package taxdata;

import java.io.IOException;

public class BoolField extends Field
{
    public BoolField(String name, int since, int until) { super(name, since, until); }

    String read(LEDataInputStream stream) throws IOException { return String.valueOf(stream.readByte() != 0); }
}
