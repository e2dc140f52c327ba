namespace Velmoria;

// How skills grow and combine. The skills themselves are rows of content/tables.
public sealed partial class gameSystem
{
    /// <summary>Uses needed for one level of each of the 40 weapon-skill families.</summary>
    public byte[] skl_next_exp_tbl =
    [
        5, 4, 6, 10, 8, 9, 10, 18, 16, 25, 4, 4, 6, 7, 8, 9, 10, 15, 16, 20,
        4, 5, 7, 7, 16, 8, 10, 24, 17, 26, 4, 5, 7, 6, 12, 8, 10, 14, 16, 20,
    ];

    /// <summary>Unison made of two magics 0..29, -1 none.</summary>
    public short[,] magic_gousei_tbl = MagicUnisons();

    /// <summary>Unison made of two weapon skills 30..73, -1 none.</summary>
    public short[,] skill_gousei_tbl = WeaponUnisons();

    /// <summary>Number of a pair (a, b) of groups in the order 0+0, 0+1, 0+2 ... when there are <paramref name="groups"/> groups.</summary>
    static int PairNumber(int a, int b, int groups) => Math.Min(a, b) * (2 * groups - Math.Min(a, b) + 1) / 2 + Math.Abs(a - b);

    static short[,] MagicUnisons()
    {
        var table = new short[30, 30];
        for (var a = 0; a < 30; a++)
            for (var b = 0; b < 30; b++)
                table[a, b] = (short)(a % 10 == b % 10 ? 154 + 10 * PairNumber(a / 10, b / 10, 3) + a % 10 : -1);
        return table;
    }

    static short[,] WeaponUnisons()
    {
        var table = new short[44, 44];
        for (var a = 0; a < 44; a++)
            for (var b = 0; b < 44; b++)
            {
                var (low, high) = (Math.Min(a / 11, b / 11), Math.Max(a / 11, b / 11));
                // Groups never pair with themselves: 0+1, 0+2, 0+3, 1+2, 1+3, 2+3.
                table[a, b] = (short)(a % 11 == b % 11 && low != high ? 134 + 11 * (low * (5 - low) / 2 + high - 1) + a % 11 : -1);
            }
        return table;
    }
}
