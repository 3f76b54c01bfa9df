package taxdata;

import java.io.IOException;

public class StringField extends Field
{
    public StringField(String name, int since, int until) { super(name, since, until); }
    public StringField(String name, int maxLength, int since, int until) { this(name, since, until); }

    String read(LEDataInputStream stream) throws IOException { return stream.text(); }
}
