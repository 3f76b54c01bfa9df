package taxdata;

import java.io.IOException;
import java.util.Locale;

public class FloatField extends Field
{
    public FloatField(String name, int since, int until) { super(name, since, until); }

    String read(LEDataInputStream stream) throws IOException { return String.format(Locale.ROOT, "%.2f", stream.little(8).getDouble()); }
}
