namespace Velmoria;

// Draws the characters of one view, between the lower and the upper layers of the map.
public sealed partial class GameLib
{
    /// <summary>Entries in use of the list that is drawn above everything, at most 2.</summary>
    public int top_draw_cnt;

    /// <summary>Companion character: its slot and picture, 0 none.</summary>
    public int ply_npc_num;
    public int ply_npc_img;
    public sbyte ply_npc_muki;
}

public sealed partial class gameSystem
{
    /// <summary>Draws all characters that stand under the upper map layers.</summary>
    public void char_disp(GameLib app)
    {
        // TODO(build): draw the characters in order
    }

    /// <summary>Draws the few that stand above the upper map layers.</summary>
    public void char_disp_sub(GameLib app)
    {
        // TODO(build): draw what hangs or flies
    }

    /// <summary>Draws one character with everything that belongs to it.</summary>
    public void gchr_disp(GameLib app, int num)
    {
        // TODO(build): draw one character
    }

    /// <summary>Draws one character pattern; alpha and brightness in percent.</summary>
    public void gchr_draw_chr(GameLib app, int idx, int x, int y, int pat, int alpha, int rgb_alpha, int kage, int kage_ofy)
    {
        // TODO(build): draw one pattern
    }

    /// <summary>Character pattern of an image for a facing and an animation count.</summary>
    public short chr_pat_get(GameLib app, int chr, int muki, int cnt) => chr_pat_get_sub(app, app.image_ptn[chr], muki, cnt);

    public short chr_pat_get_sub(GameLib app, int pat, int muki, int cnt) =>
        (pat & 0x8000) != 0 ? (short)(pat & 0x7FFF) : chr_ptn_tbl[pat][cnt / 6 + muki * 4];

    /// <summary>Draws the list that lies above everything.</summary>
    public void top_draw_chr_disp(GameLib app)
    {
        // TODO(build): draw the top list
    }

    /// <summary>True while the slot shows in any view; for drawing.</summary>
    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs) =>
        true; // TODO(build): test all views

    /// <summary>True while the slot shows in any view; for the rules.</summary>
    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs, int mod) =>
        true; // TODO(build): test all views
}
