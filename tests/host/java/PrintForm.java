import java.io.*;
import taxdata.*;

/** Reads forms and prints their fields. Each file is named like the class that reads it and its data version. */
public class PrintForm
{
    public static void main(String[] files) throws Exception
    {
        PrintStream out = new PrintStream(System.out, true, "UTF-8");
        for (String file : files) {
            String[] classAndVersion = file.split("\\.");
            TaxForm form = (TaxForm) Class.forName(classAndVersion[0]).getDeclaredConstructor().newInstance();
            LEDataInputStream stream = new LEDataInputStream(new FileInputStream(file));
            form.readDataFromStream(stream, Integer.parseInt(classAndVersion[1]), "");
            if (stream.read() != -1)
                throw new IOException("more data than " + file + " reads");
            form.print(out);
        }
    }
}
