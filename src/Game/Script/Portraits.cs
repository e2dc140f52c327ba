namespace Velmoria;

// Up to three portraits above a message: 0 middle, 1 left, 2 right.
public sealed partial class GameLib
{
    /// <summary>Pattern of the body, 0 when the place is empty.</summary>
    public short[] bupNum = new short[3];

    /// <summary>Portrait asked for last, and the one whose picture is loaded; 11 to 39 are whole pictures.</summary>
    public sbyte[] bupOldNum = new sbyte[3];
    public sbyte[] bupImg = new sbyte[3];

    /// <summary>Top left corner of the body.</summary>
    public short[] bupPosX = new short[3];
    public short[] bupPosY = new short[3];
    public short[] bupCnt = new short[3];

    /// <summary>Row of the face places, 30 when empty.</summary>
    public short[] bupChr = new short[3];

    /// <summary>Eyes and mouth, 1 to 15, 0 for none; and the second numbers that some texts give.</summary>
    public sbyte[] face_type = new sbyte[3];
    public sbyte[] face_sub_type = new sbyte[3];
    public sbyte[] mouth_type = new sbyte[3];
    public sbyte[] mouth_sub_type = new sbyte[3];

    /// <summary>Not 0 while blushing.</summary>
    public sbyte[] tere_type = new sbyte[3];

    /// <summary>Place of the speaker, -1 for none; the others are dimmed.</summary>
    public short bup_active_pos = -1;
}

public sealed partial class gameSystem
{
    const int FirstPicture = 11, EmptyFace = 30;

    /// <summary>
    /// From here on portraits are people of the story again: sheets laid out like that of portrait 9, from set1_100 on. Each
    /// place keeps patterns of its own for them, the last of all and behind those of battle backgrounds. That leaves 43 for
    /// each, so the last four blushing faces are missing.
    /// </summary>
    const int FirstGuest = 40, GuestSheets = 60, GuestFace = 8, SmallGuestFace = 11, GuestPatterns = 43;

    static bool IsPicture(int portrait) => portrait is >= FirstPicture and < FirstGuest;

    /// <summary>Empties all places.</summary>
    public void bup_init(GameLib app)
    {
        for (var i = 0; i < 3; i++)
        {
            app.bupNum[i] = 0;
            app.bupImg[i] = app.bupOldNum[i] = 0;
            app.bupChr[i] = EmptyFace;
            ClearFace(app, i, true);
        }
        app.bup_active_pos = -1;
    }

    /// <summary>Shows a portrait (1 to 10, 40 to 99) or a picture (11 to 39) in a place; 0 clears it, in place 3 all of them.</summary>
    public void bup_set(GameLib app, int num, int pos)
    {
        app.map_rewrite_flg = 1;
        if (num == 0)
        {
            if (pos != 3) bup_clr(app, pos);
            else
                for (var i = 0; i < 3; i++) bup_clr(app, i);
            return;
        }
        if (pos is < 0 or > 2) return;
        short[] row = num < FirstGuest ? bup_num_tbl[Math.Min(num, FirstPicture) - 1] : [(short)(app.all_idx.Length - (3 - pos) * GuestPatterns), 0, (short)(small_guest_tbl.Contains((short)num) ? SmallGuestFace : GuestFace), GuestsStep[pos]];
        var sameSheet = app.bupNum[pos] == row[0];
        app.bupNum[pos] = row[0];
        app.bupChr[pos] = row[2];
        app.bup_active_pos = (short)(IsPicture(num) ? -1 : pos);
        if (app.bupImg[pos] != num)
        {
            if (IsPicture(num)) image_ptn_set_name_png(app, "set1", 4, null, -1, num + 17, 0);
            else if (!sameSheet || num >= FirstGuest)
            {
                image_delete(app, 4 + pos);
                if (num < FirstGuest) image_ptn_set_name_png(app, "set1", 4 + pos, PortraitPatterns(num), row[0], num - 1, 0);
                else image_ptn_set_name_png(app, "set1", 4 + pos, bup08_ptn[..Math.Min(bup08_ptn.Length, GuestPatterns * 4)], row[0], num + GuestSheets, 0);
            }
            app.bupImg[pos] = (sbyte)num;
            if (!IsPicture(num)) KeepTwin(app, pos);
        }
        app.bupOldNum[pos] = (sbyte)num;
        if (IsPicture(num))
        {
            app.bupPosX[pos] = (short)(480 - tex_getWidth(shared_data.all_img[4]) / 2);
            app.bupPosY[pos] = 0;
        }
        else
        {
            app.bupPosX[pos] = (short)(bup_pos_tbl[pos] + row[3] - get_ptn_width(app, row[0]) / 2);
            app.bupPosY[pos] = (short)(screen_ofy + 640 - get_ptn_height(app, row[0]));
        }
        app.cptDrw |= LayerPortraits;
    }

    /// <summary>Among the guests are spirits with long ears: at the sides they stand a little nearer to the middle, so that the screen's edge cuts nothing off.</summary>
    static readonly short[] GuestsStep = [0, 44, -44];

    /// <summary>
    /// Somebody may stand on both sides and talk to himself. Both share their patterns, which belong to the sheet that came
    /// last; when another one takes its place, they go back to the sheet of whoever is left.
    /// </summary>
    void KeepTwin(GameLib app, int pos)
    {
        for (var other = 0; other < 3; other++)
            if (other != pos && app.bupNum[other] != 0 && app.bupNum[other] != app.bupNum[pos] && app.bupImg[other] is > 0 and < FirstPicture)
                register_patterns(app, 4 + other, PortraitPatterns(app.bupImg[other]), app.bupNum[other], app.cut_cen_data_flg);
    }

    short[] PortraitPatterns(int number) => number switch
    {
        1 => bup00_ptn,
        2 => bup01_ptn,
        3 => bup02_ptn,
        4 => bup03_ptn,
        5 => bup04_ptn,
        6 => bup05_ptn,
        7 => bup06_ptn,
        8 => bup07_ptn,
        9 => bup08_ptn,
        _ => bup09_ptn,
    };

    /// <summary>Empties one place. Its picture stays loaded.</summary>
    public void bup_clr(GameLib app, int pos)
    {
        app.bupNum[pos] = 0;
        app.bupChr[pos] = EmptyFace;
        app.bupOldNum[pos] = app.bupImg[pos] = 0;
        if (app.bup_active_pos == pos) app.bup_active_pos = -1;
        if (app.bupNum[0] == 0 && app.bupNum[1] == 0 && app.bupNum[2] == 0) app.cptDrw &= ~LayerPortraits;
    }

    /// <summary>Draws one portrait: its body, and on it the eyes and the mouth that the text chose.</summary>
    public void msg_bup_draw(GameLib app, int x, int y, int bup_chr, int base_ptn, int face_type, int mouth_type, int tere_type, int bup_cnt, int rgb_alpha)
    {
        draw_ptn_sub2(app, base_ptn, x, y, 100, 100, 0, 100, rgb_alpha, 0, 0, 0, 0, 0, 0);
        if ((uint)bup_chr >= (uint)face_pos_tbl.Length) return;
        var place = face_pos_tbl[bup_chr];
        if (tere_type != 0) DrawFacePart(app, face_type + 30, place[0], place[1]);
        else if (face_type != 0) DrawFacePart(app, face_type - 1, place[0], place[1]);
        if (mouth_type >= 1) DrawFacePart(app, mouth_type + 14, place[2], place[3]);

        void DrawFacePart(GameLib app, int part, int partX, int partY)
        {
            if ((uint)part >= (uint)face_ptn_ofs_tbl.Length) return;
            var pattern = base_ptn + face_ptn_ofs_tbl[part];
            var left = shared_data.sprite_hanten_flg == 1 ? get_ptn_width(app, base_ptn) - partX - get_ptn_width(app, pattern) : partX;
            draw_ptn_sub2(app, pattern, x + left, y + partY, 100, 100, 0, 100, rgb_alpha, 0, 0, 0, 0, 0, 0);
        }
    }
}
