namespace Velmoria;

// Whole-number and fixed-point arithmetic that many subjects share.
public sealed partial class gameSystem
{
    public static int abs(int num) => num < 0 ? -num : num;
    public static int j_abs(int num) => abs(num);

    /// <summary>Product of two 16.16 numbers.</summary>
    public static int fixmul(int x, int y) => (int)(((long)x * y) >> 16);

    /// <summary>Quotient of two numbers as 16.16; 0 for a division by 0.</summary>
    public static int fixdiv(int x, int y) => y switch { 0 => 0, -1 => -(x << 16), _ => (x << 16) / y };

    /// <summary>Quotient of two numbers as 20.12; 0 for a division by 0.</summary>
    public static int fix_div(int x, int y) => y == 0 ? 0 : (int)((long)x * 4096 / y);

    /// <summary>Whole part of the square root.</summary>
    public static int get_sqrt(int r)
    {
        if (r <= 1) return r;
        long a = r;
        while (true)
        {
            var next = (a + (r - 1) / a) / 2;
            if (next >= a) return (int)next;
            a = next;
        }
    }

    public static int get_distance(int x1, int y1, int x2, int y2)
    {
        int dx = x1 - x2, dy = y1 - y2;
        return get_sqrt(dx * dx + dy * dy);
    }

    /// <summary>A cheap distance: half the way along the axes.</summary>
    public static int sub_dis_get(int x1, int y1, int x2, int y2) => (abs(x2 - x1) + abs(y2 - y1)) / 2;
    public static int sub_dis_get_light(int x1, int y1, int x2, int y2) => sub_dis_get(x1, y1, x2, y2);

    /// <summary>Number of decimal digits, 0 for 0.</summary>
    public static int kazu_keta_getL(long num)
    {
        var digits = 0;
        for (num = Math.Abs(num); num > 0; num /= 10) digits++;
        return digits;
    }

    public static float toRadians(float f) => f * MathF.PI / 180f;

    /// <summary>Signed turn in degrees from one angle to another by the shorter way, -179 to 180.</summary>
    public static int deg_ofs_calc(int sdeg, int ddeg)
    {
        var turn = ((ddeg - sdeg) % 360 + 360) % 360;
        return turn > 180 ? turn - 360 : turn;
    }

    public static int abs_deg_ofs_calc(int sdeg, int ddeg) => abs(deg_ofs_calc(sdeg, ddeg));

    // Little-endian numbers in byte buffers.
    public static int bdat_get(sbyte[] bdat, int idx, int siz)
    {
        var value = 0;
        for (var i = 0; i < siz; i++) value |= (byte)bdat[idx + i] << (8 * i);
        return value;
    }

    public static void bdat_set(sbyte[] bdat, int idx, int dat, int siz)
    {
        for (var i = 0; i < siz; i++) bdat[idx + i] = (sbyte)(dat >> (8 * i));
    }

    public static short get_s_data_buff(sbyte[] buff, int pos) => (short)bdat_get(buff, pos, 2);
    public static void set_s_data_buff(int data, sbyte[] buff, int pos) => bdat_set(buff, pos, data, 2);
    public static int get_i_data_buff(sbyte[] buff, int pos) => bdat_get(buff, pos, 4);
    public static void set_i_data_buff(int data, sbyte[] buff, int pos) => bdat_set(buff, pos, data, 4);
}
