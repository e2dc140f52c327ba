namespace Velmoria;

// Where each picture lies on its sheet, and which pictures make a walking cycle. Read-only after the start.
public sealed partial class gameSystem
{
    /// <summary>Main system sheet, patterns 0 to 374: x, y, width, height in sheet pixels.</summary>
    public short[] sys00_ptn = SheetRectangles.Fill("sys00_ptn", make_sys00_ptn());

    /// <summary>Second system sheet, patterns 375 to 406: x, y, width, height.</summary>
    public short[] sys01_ptn = SheetRectangles.Fill("sys01_ptn", make_sys01_ptn());

    /// <summary>Pattern 407: x, y, width, height.</summary>
    public short[] sys02_ptn = [0, 0, 135, 67];

    /// <summary>Title logo, pattern 408: x, y, width, height.</summary>
    public short[] title_new_ptn = [0, 0, 900, 350];

    /// <summary>Help page, patterns 1221 to 1280: two columns of 30 strips; x, y, width, height.</summary>
    public short[] help_ptn = make_help_ptn();

    /// <summary>Field characters: x, y, width, height and the anchor's x, y of each cut, in sheet pixels.</summary>
    public short[] chr_ptn = SheetRectangles.Fill("chr_ptn", make_chr_ptn());

    /// <summary>Animation sets: [set][direction x 4 + frame] is a row of <see cref="chr_ptn"/>; -1 ends a shorter cycle. Directions: right, up, left, down.</summary>
    public short[][] chr_ptn_tbl = make_chr_ptn_tbl();

    static void set_ptn(short[] table, int pattern, int x, int y, int width, int height)
    {
        table[pattern * 4] = (short)x;
        table[pattern * 4 + 1] = (short)y;
        table[pattern * 4 + 2] = (short)width;
        table[pattern * 4 + 3] = (short)height;
    }

    static short[] make_sys00_ptn()
    {
        var table = new short[1500];
        for (var digit = 0; digit < 10; digit++) set_ptn(table, digit, 2 + 28 * digit, 2, 26, 37);
        for (var mark = 0; mark < 6; mark++) set_ptn(table, 10 + mark, 372 + 37 * mark, 2, 10, 10);
        set_ptn(table, 100, 212, 348, 68, 68);
        set_ptn(table, 125, 2, 628, 63, 63);
        return table;
    }

    static short[] make_sys01_ptn()
    {
        var table = new short[128];
        set_ptn(table, 0, 267, 1, 120, 120);
        set_ptn(table, 1, 267, 123, 120, 120);
        set_ptn(table, 2, 389, 1, 120, 120);
        set_ptn(table, 3, 389, 123, 120, 120);
        set_ptn(table, 13, 258, 257, 28, 28);
        set_ptn(table, 14, 286, 257, 4, 28);
        set_ptn(table, 15, 290, 257, 28, 28);
        set_ptn(table, 31, 261, 322, 235, 29);
        return table;
    }

    static short[] make_help_ptn()
    {
        var table = new short[240];
        for (var strip = 0; strip < 60; strip++) set_ptn(table, strip, strip / 30 * 450, strip % 30 * 30, 450, 30);
        return table;
    }

    static short[] make_chr_ptn()
    {
        var table = new short[279 * 6];
        for (var cell = 0; cell < 192; cell++)
            new short[] { (short)(2 + 124 * (cell % 16)), (short)(2 + 160 * (cell / 16)), 120, 156, 0, 28 }.CopyTo(table, cell * 6);
        return table;
    }

    static short[][] make_chr_ptn_tbl()
    {
        var table = new short[85][];
        void Row(int row, params int[] frames) => table[row] = [.. frames.Select(f => (short)f)];
        void Walk(int row, int b) => Row(row, b + 2, b + 3, b + 2, b + 3, b + 4, b + 5, b + 4, b + 5, b + 2, b + 3, b + 2, b + 3, b, b + 1, b, b + 1);
        void Same(int row, params int[] frames) => Row(row, [.. frames, .. frames, .. frames, .. frames]);
        void Cycle(int row, int b) => Same(row, b, b + 1, b + 2, b + 1);

        for (var row = 0; row <= 31; row++) Walk(row, 6 * row);
        Same(32, 200, 201, 202, -1);
        foreach (var row in new[] { 33, 34, 35, 51 }) Same(row, 206, 279, 280, 279);
        Same(36, 215, 215, -1, -1);
        Cycle(37, 217);
        Cycle(38, 220);
        Same(39, 223, 224, 225, -1);
        Cycle(40, 240);
        Row(41, 259, 260, 259, 260, 263, 264, 263, 264, 259, 260, 259, 260, 261, 262, 261, 262);
        Row(42, 268, 269, 270, 269, 273, 274, 275, 274, 268, 269, 270, 269, 265, 266, 267, 266);
        Same(43, 252, 253, 254, -1);
        for (var row = 44; row <= 50; row++) Cycle(row, 108 + 3 * (row - 44));
        Cycle(52, 276);
        // Party walks: a standing picture between two steps.
        for (var row = 53; row <= 68; row++)
        {
            var b = 12 * (row - 53);
            Row(row, b + 2, b + 8, b + 3, b + 8, b + 4, b + 10, b + 5, b + 10, b + 2, b + 8, b + 3, b + 8, b, b + 6, b + 1, b + 6);
        }
        for (var row = 69; row <= 75; row++) Walk(row, 6 + 12 * (row - 69));
        for (var row = 76; row <= 84; row++) Walk(row, 90 + 12 * (row - 76));
        return table;
    }
}
