package taxdata;

/** The data versions that changed what follows the fields of a return. */
public class T1ReleaseData
{
    public static final int s_int_t1_2019_new_version = 66048;
}
