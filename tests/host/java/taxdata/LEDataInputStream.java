package taxdata;

import java.io.*;
import java.nio.*;

public class LEDataInputStream extends DataInputStream
{
    public LEDataInputStream(InputStream in) { super(in); }

    public ByteBuffer little(int size) throws IOException
    {
        byte[] bytes = new byte[size];
        readFully(bytes);
        return ByteBuffer.wrap(bytes).order(ByteOrder.LITTLE_ENDIAN);
    }

    public String text() throws IOException { return new String(little(little(4).getInt()).array(), "UTF-8"); }
}
