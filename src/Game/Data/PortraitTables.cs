namespace Velmoria;

// Portrait sheets: where their parts lie, and where faces and mouths go on them. Read-only after the start.
public sealed partial class gameSystem
{
    // Large portraits 1 to 10, 47 rectangles each: the body, 15 faces, 15 mouths, 16 blushing faces.
    public short[] bup00_ptn = make_bup_ptn(0);
    public short[] bup01_ptn = make_bup_ptn(1);
    public short[] bup02_ptn = make_bup_ptn(2);
    public short[] bup03_ptn = make_bup_ptn(3);
    public short[] bup04_ptn = make_bup_ptn(4);
    public short[] bup05_ptn = make_bup_ptn(5);
    public short[] bup06_ptn = make_bup_ptn(6);
    public short[] bup07_ptn = make_bup_ptn(7);
    public short[] bup08_ptn = make_bup_ptn(8);
    public short[] bup09_ptn = make_bup_ptn(9);

    // Small portraits of characters 0 to 3, 15 rectangles each: normal, wide, 7 faces, 3 mouths, three more crops.
    public short[] st_bup00_ptn = make_st_bup_ptn(0);
    public short[] st_bup01_ptn = make_st_bup_ptn(1);
    public short[] st_bup02_ptn = make_st_bup_ptn(2);
    public short[] st_bup03_ptn = make_st_bup_ptn(3);

    /// <summary>Faces of those who sleep and of those who are confused, a pair for each character 0 to 3.</summary>
    public short[] ailing_face_ptn = SheetRectangles.Fill("ailing_face_ptn", new short[4 * 2 * 4]);

    /// <summary>Per portrait number less 1 (row 10: all above 10): first pattern, 0, row of <see cref="face_pos_tbl"/>, shift in x.</summary>
    public short[][] bup_num_tbl =
    [
        [721, 0, 0, 0], [768, 0, 1, 0], [815, 0, 2, 0], [862, 0, 3, 0], [909, 0, 4, 0], [956, 0, 5, 0],
        [1003, 0, 6, 0], [1050, 0, 7, 0], [1097, 0, 8, 0], [1144, 0, 9, 0], [1191, 0, 12, 0],
    ];

    /// <summary>Centre x of a large portrait in the middle, left and right.</summary>
    public int[] bup_pos_tbl = [480, 176, 785];

    /// <summary>Face x, y and mouth x, y from the top left of a large portrait.</summary>
    public short[][] face_pos_tbl =
    [
        [167, 136, 211, 210], [175, 201, 228, 281], [134, 138, 185, 216], [190, 248, 244, 326],
        [115, 150, 165, 237], [185, 138, 242, 220], [261, 130, 314, 207], [157, 166, 207, 243],
        [167, 136, 211, 210], [178, 117, 214, 196], [162, 163, 210, 232], [163, 204, 185, 275],
    ];

    /// <summary>Portraits from 40 on of people who are small: their faces lie in the last of those places.</summary>
    public short[] small_guest_tbl = SheetRectangles.Whole("small_guest_tbl", []);

    /// <summary>Pattern of each overlay, counted from the portrait's first pattern.</summary>
    public short[] face_ptn_ofs_tbl = [.. Enumerable.Range(1, 46).Select(i => (short)i)];

    /// <summary>First small-portrait pattern of characters 0 to 6, as the battle display asks for it; only the heroes' have a picture.</summary>
    public short[] menu_bup_start_tbl = [414, 429, 444, 459, 474, 477, 480];

    /// <summary>First small-portrait pattern of characters 0 to 3.</summary>
    public int[] stat_bup_start_tbl = [414, 429, 444, 459];

    /// <summary>First face overlay of characters 0 to 3.</summary>
    public int[] stat_hyoujyou_start_tbl = [416, 431, 446, 461];

    /// <summary>Face x, y and mouth x, y of characters 0 to 3, in pixels of the small-portrait sheet.</summary>
    public int[,] stat_hyoujyou_ofs_tbl = { { 81, 70, 103, 107 }, { 73, 60, 101, 100 }, { 47, 58, 72, 99 }, { 75, 76, 101, 114 } };

    static short[] make_bup_ptn(int sheet)
    {
        var table = new short[47 * 4];
        set_ptn(table, 0, 1, 1, 510, 638);
        if (sheet == 0) set_ptn(table, 1, 2, 643, 120, 36);
        if (sheet == 1) set_ptn(table, 1, 3, 643, 133, 67);
        return SheetRectangles.Fill($"bup{sheet:D2}_ptn", table);
    }

    static short[] make_st_bup_ptn(int character)
    {
        var table = new short[15 * 4];
        if (character == 0) set_ptn(table, 0, 65, 40, 100, 90);
        set_ptn(table, 13, 0, 0, 270, 217);
        return SheetRectangles.Fill($"st_bup{character:D2}_ptn", table);
    }
}
