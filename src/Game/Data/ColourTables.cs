namespace Velmoria;

// Fixed colours as 0xRRGGBB. Callers add opacity and brightness. Read-only.
public sealed partial class gameSystem
{
    /// <summary>Text colour by colour code 0 to 15.</summary>
    public int[] col_tbl =
    [
        0xFFFFFF, 0x202020, 0xFF7676, 0x007EFF, 0x00FF7E, 0xFF9C00, 0xFFEC5A, 0xFF92D5,
        0xE177FF, 0x00F6FF, 0xFFFFFF, 0xFFFF00, 0x00CC00, 0xEE66FF, 0x00FFFF, 0x3F3F3F,
    ];

    /// <summary>Colour code of a weapon's name by its number of enhancement slots.</summary>
    public int[] col_idx_tbl = [0, 6, 5, 2, 8];

    /// <summary>Per window colour scheme: top and bottom of the inner gradient, top and bottom of the bar style.</summary>
    public int[][] win_col_tbl =
    [
        [0x4CCDFF, 0x0072CD, 0x266780, 0x013967],
        [0x09341C, 0x09341C, 0x0C2C2A, 0x0C2C2A],
        [0x8F1D1E, 0x511011, 0x260E36, 0x260E36],
        [0x5B3824, 0x5B3824, 0x2E1C12, 0x2E1C12],
        [0x442818, 0x442818, 0x22140C, 0x22140C],
        [0x000000, 0x000000, 0x000000, 0x000000],
        [0x410039, 0x410039, 0x410039, 0x410039],
        [0x000E61, 0x000E61, 0x000E61, 0x000E61],
    ];

    /// <summary>Background pattern of the patterned windows by colour scheme.</summary>
    public int[] win_col_ptn_tbl = [194, 195, 196, 197, 198, 316, 258, 196];

    /// <summary>Text colour of a short notice at the top of the screen.</summary>
    public int[] top_msg_col_tbl = [0xFFFFFF, 0xFFFF00, 0xFFB400, 0x00FF72, 0x00FFD2, 0xFF0000];

    /// <summary>Colour of a speaker's name plate; the last one serves all other speakers.</summary>
    public int[] chr_name_col =
    [
        0xE7E8EF, 0xFF88B2, 0xCEBBFF, 0xD2FF65, 0x82C3FF, 0xFFD8B8, 0xD6B5FF, 0xFFD3C0, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF,
    ];

    /// <summary>Marker pattern of a world-map point: town, dungeon.</summary>
    public int[] point_col_tb = [262, 263];
}
