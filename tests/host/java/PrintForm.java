import java.io.*;
import taxdata.*;

/** Reads each form from the file named like its class, and prints its fields. */
public class PrintForm
{
    public static void main(String[] arguments) throws Exception
    {
        PrintStream out = new PrintStream(System.out, true, "UTF-8");
        for (int i = 1; i < arguments.length; i++) {
            TaxForm form = (TaxForm) Class.forName(arguments[i]).getDeclaredConstructor().newInstance();
            LEDataInputStream stream = new LEDataInputStream(new FileInputStream(arguments[i]));
            form.readDataFromStream(stream, Integer.parseInt(arguments[0]), "");
            if (stream.read() != -1)
                throw new IOException("more data than " + arguments[i] + " reads");
            form.print(out);
        }
    }
}
