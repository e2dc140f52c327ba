namespace Velmoria;

// The saved game: flags and variables, addressed by number (see SaveNames), and the accessors for numbers
// that are wider than one of them. Low words come first.
public sealed partial class GameLib
{
    /// <summary>Event flags of the running game.</summary>
    public sbyte[] scr_flg = new sbyte[2000];

    /// <summary>Variables of the running game.</summary>
    public short[] scr_hensu = new short[4000];

    /// <summary>Copies: the clear data, the automatic save, and the state before a battle.</summary>
    public sbyte[] mem_flg = new sbyte[2000], mem_flg_q = new sbyte[2000], mem_flg_btl = new sbyte[2000];
    public short[] mem_hensu = new short[4000], mem_hensu_q = new short[4000], mem_hensu_btl = new short[4000];

    // Without a reader in this game: sav_tmp_dat holds the summaries of the save files.
    public short[] tmp_hensu = new short[363];
}

public sealed partial class gameSystem
{
    // 32 bits in two words that follow each other, or that stand apart (idx low, idx2 high).
    public static int sint_get(short[] sdat, int idx) => sint_get2(sdat, idx, idx + 1);
    public static void sint_set(short[] sdat, int idx, int dat) => sint_set2(sdat, idx, idx + 1, dat);
    public static void sint_add(short[] sdat, int idx, int add) => sint_add2(sdat, idx, idx + 1, add);
    public static int sint_cmp(short[] sdat, int idx, int chk) => sint_get(sdat, idx) - chk;

    public static int sint_get2(short[] sdat, int idx, int idx2) => (int)((uint)(ushort)sdat[idx2] << 16 | (ushort)sdat[idx]);

    public static void sint_set2(short[] sdat, int idx, int idx2, int dat)
    {
        sdat[idx] = (short)dat;
        sdat[idx2] = (short)(dat >> 16);
    }

    public static void sint_add2(short[] sdat, int idx, int idx2, int add) =>
        sint_set2(sdat, idx, idx2, unchecked(sint_get2(sdat, idx, idx2) + add));

    public static int sint_cmp2(short[] sdat, int idx, int idx2, int chk) => sint_get2(sdat, idx, idx2) - chk;

    // 48 bits without a sign in three words.
    public static long slong_get(short[] sdat, int idx) => sint_get2(sdat, idx, idx + 1, idx + 2);
    public static void slong_set(short[] sdat, int idx, long dat) => sint_set2(sdat, idx, idx + 1, idx + 2, dat);
    public static void slong_add(short[] sdat, int idx, long add) => sint_add2(sdat, idx, idx + 1, idx + 2, add);

    public static long sint_get2(short[] sdat, int idx, int idx2, int idx3) =>
        (ushort)sdat[idx] | ((long)(ushort)sdat[idx2] << 16) | ((long)(ushort)sdat[idx3] << 32);

    public static void sint_set2(short[] sdat, int idx, int idx2, int idx3, long dat) =>
        (sdat[idx], sdat[idx2], sdat[idx3]) = ((short)dat, (short)(dat >> 16), (short)(dat >> 32));

    public static void sint_add2(short[] sdat, int idx, int idx2, int idx3, long add) =>
        sint_set2(sdat, idx, idx2, idx3, sint_get2(sdat, idx, idx2, idx3) + add);

    public static long sint_cmp2(short[] sdat, int idx, int idx2, int idx3, long chk) => sint_get2(sdat, idx, idx2, idx3) - chk;

    // 64 bits in four words.
    public static long sint_get2(short[] sdat, int idx, int idx2, int idx3, int idx4) =>
        (long)((ulong)sint_get2(sdat, idx, idx2, idx3) | (ulong)(ushort)sdat[idx4] << 48);

    public static void sint_set2(short[] sdat, int idx, int idx2, int idx3, int idx4, long dat)
    {
        sint_set2(sdat, idx, idx2, idx3, dat);
        sdat[idx4] = (short)(dat >> 48);
    }

    public static void sint_add2(short[] sdat, int idx, int idx2, int idx3, int idx4, long add) =>
        sint_set2(sdat, idx, idx2, idx3, idx4, sint_get2(sdat, idx, idx2, idx3, idx4) + add);

    public static long sint_cmp2(short[] sdat, int idx, int idx2, int idx3, int idx4, long chk) =>
        sint_get2(sdat, idx, idx2, idx3, idx4) - chk;

    /// <summary>Writes flag number <paramref name="bit"/> (from 1) of a region of words; flags outside it are ignored.</summary>
    public static void sint_bit_set(short[] sdat, int idx, int len, int bit, int set)
    {
        if (bit < 1 || bit > len * 16) return;
        var word = idx + (bit - 1) / 16;
        var mask = 1 << ((bit - 1) % 16);
        sdat[word] = (short)(set != 0 ? (ushort)sdat[word] | mask : sdat[word] & ~mask);
    }

    public static int sint_bit_get(short[] sdat, int idx, int len, int bit) =>
        bit < 1 || bit > len * 16 ? 0 : (sdat[idx + (bit - 1) / 16] >> ((bit - 1) % 16)) & 1;

    /// <summary>Writes bit <paramref name="bit"/> (from 0) of a region of bytes; bits outside it are ignored.</summary>
    public static void byte_bit_set(sbyte[] sdat, int idx, int len, int bit, int set)
    {
        if (bit < 0 || bit >= len * 8) return;
        var mask = 1 << (bit % 8);
        ref var cell = ref sdat[idx + bit / 8];
        cell = (sbyte)(set != 0 ? (byte)cell | mask : cell & ~mask);
    }

    public static int byte_bit_get(sbyte[] sdat, int idx, int len, int bit) =>
        bit < 0 || bit >= len * 8 ? 0 : (sdat[idx + bit / 8] >> (bit % 8)) & 1;

    /// <summary>Sets bit <paramref name="num"/> (from 0) of the event flags from byte <paramref name="idx"/>.</summary>
    public void bflg_set(int idx, int num, int bit) =>
        byte_bit_set(gameLibWork.scr_flg, idx, gameLibWork.scr_flg.Length - idx, num, bit);

    public int bflg_chk(int idx, int num) => byte_bit_get(gameLibWork.scr_flg, idx, gameLibWork.scr_flg.Length - idx, num);
}
