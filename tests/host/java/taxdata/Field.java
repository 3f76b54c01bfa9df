package taxdata;

import java.io.IOException;

/** A field of one type; the subclasses say how its value is stored. */
public abstract class Field
{
    final String name;
    final int since, until;
    String value = "";

    Field(String name, int since, int until)
    {
        this.name = name;
        this.since = since;
        this.until = until;
    }

    public void readDataFromStream(LEDataInputStream stream, int version) throws IOException
    {
        if (since <= version && version <= until)
            value = read(stream);
    }

    public int getInt() { return Integer.parseInt(value); }

    abstract String read(LEDataInputStream stream) throws IOException;
}
