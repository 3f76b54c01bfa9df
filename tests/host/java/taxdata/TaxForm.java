package taxdata;

import java.io.*;
import java.util.*;

/** Reads the registered fields of a form: a count, then the name, the type and the value of each. */
public class TaxForm
{
    private final Map<String, Field> fields = new LinkedHashMap<>();
    private final Map<String, String> oldNames = new HashMap<>();

    protected void addField(Field field) { fields.put(field.name, field); }
    protected void addFieldOldName(String name, String oldName) { oldNames.put(oldName, name); }

    public void readDataFromStream(LEDataInputStream stream, int version, String password) throws IOException
    {
        for (int count = stream.little(4).getInt(); count > 0; count--) {
            String name = stream.text();
            stream.readByte();
            Field field = fields.get(name);
            (field != null ? field : fields.get(oldNames.get(name))).readDataFromStream(stream, version);
        }
    }

    public void print(PrintStream out)
    {
        for (Field field : fields.values())
            out.println(field.name + " " + field.value);
    }
}
