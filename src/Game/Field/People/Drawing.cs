namespace Velmoria;

// Draws the characters of one view, between the lower and the upper layers of the map.
public sealed partial class GameLib
{
    /// <summary>Entries in use of the list that is drawn above everything, at most 2.</summary>
    public int top_draw_cnt;

    /// <summary>Their image slot, place on the screen in points, and pattern.</summary>
    public int[] top_draw_idx = new int[2], top_draw_x = new int[2], top_draw_y = new int[2];
    public short[] top_draw_pat = new short[2];

    /// <summary>Their opacity and tint in percent, and whether they have a shadow.</summary>
    public int[] top_draw_alpha = new int[2], top_draw_rgb_alpha = new int[2], top_draw_kage = new int[2];

    /// <summary>How they are turned or mirrored; 0 a half-size character, 2 a full-size one, else a plain pattern.</summary>
    public short[] top_draw_mode = new short[2], top_draw_img_mode = new short[2];

    /// <summary>Companion character: its slot and picture, 0 none.</summary>
    public int ply_npc_num;
    public int ply_npc_img;
    public sbyte ply_npc_muki;

    /// <summary>The scene tells what Izayoi does: he walks in front, whoever leads, until the player walks on.</summary>
    public bool izayoi_is_told_of;
}

public sealed partial class gameSystem
{
    /// <summary>Pictures of ground shadows: of somebody on the ground, and of something high above it.</summary>
    const int ShadowPattern = 181, HighShadowPattern = 330;

    /// <summary>Mirrors a picture from left to right; other values turn it by quarters.</summary>
    const int Mirrored = 4;

    /// <summary>
    /// From picture 109 on, everybody has a small sheet of his own, laid out like that of the first townsperson, 20.
    /// Pictures 128 to 134 and 240 to 248 are figures of two cells by two on one sheet, with the steps of picture 38.
    /// </summary>
    const int FirstOwnLook = 109, FirstTownsperson = 20, FirstFigure = 38, LargeOnesSlot = 41;

    /// <summary>Numbers of the own sheets by picture, and their image slots, behind all others.</summary>
    const int OwnSheets = 100, OwnSlots = 256;

    /// <summary>
    /// A picture can have further forms, six pictures each, behind the six of its own sheet. Who walks on a sheet with others has
    /// one for them that only forms use.
    /// </summary>
    const int FormSheets = 400, FormCells = 6, LiesDown = 3, RaisesHand = 4, HoldsOut = 5, SleepsStanding = 7, LastHero = 9;

    /// <summary>Izayoi's outline, which stays while he fades, lies on the sheets that forms of these two pictures would have.</summary>
    const int ContourOfSteps = 0, ContourOfForms = 1;

    /// <summary>These pictures are small things of single scenes, some of which hang on a wall.</summary>
    static bool IsOddment(int look) => look is FirstOwnLook or >= 251;

    static bool IsLargeLook(int look) => LargeOne(look) >= 0;

    /// <summary>Place of a large figure on its sheet, -1 for everybody else.</summary>
    static int LargeOne(int look) => look switch { >= 128 and <= 134 => look - 128, >= 240 and <= 248 => look - 233, _ => -1 };

    /// <summary>Gives a character a picture; its form stands in the second byte, and in the third, 1 more than usual, the facing of what has only one.</summary>
    void set_character_picture(GameLib app, int num, int image)
    {
        if (image >> 16 > 0) app.gchr_muki[num] = (sbyte)((image >> 16) - 1);
        app.gchr_form[num] = (byte)(image > byte.MaxValue ? image >> 8 : 0);
        // The table of a map keeps it in one byte, which reads as a negative number from 128 on.
        image = (byte)image;
        app.gchr_own_look[num] = (byte)(image >= FirstOwnLook ? image : 0);
        app.gchr_image_num[num] = (sbyte)(IsLargeLook(image) ? FirstFigure : image >= FirstOwnLook ? FirstTownsperson : image);
        LoadOwnLook(app, image);
    }

    /// <summary>A map holds only the sheets of those who stand on it.</summary>
    void LoadOwnLook(GameLib app, int look)
    {
        if (look < FirstOwnLook) return;
        var (slot, sheet) = IsLargeLook(look) ? (LargeOnesSlot, 160) : (OwnSlots + look, OwnSheets + look);
        if (shared_data.all_img[slot] == -1) image_ptn_set_name_png(app, "set1", slot, null, -1, sheet, NoPalette);
    }

    /// <summary>Sheet and first pattern of a form. Whoever leads has the forms of his hero.</summary>
    (int Slot, short Pattern) FormPicture(GameLib app, int form, int image, int look, int facing, int num)
    {
        var picture = look != 0 ? look : image == LeaderLook ? app.image_ptn[LeaderLook] - app.image_ptn[IzayoiLook] + IzayoiLook : image;
        var slot = FormSheet(app, picture);
        // Whoever has come to rest breathes slowly, and not in step with the others.
        return (slot, (short)(chr_pat_get(app, FirstTownsperson, facing, 0) + FormCells * form + (app.sysTim + 7 * num) / 24 % 2));
    }

    int FormSheet(GameLib app, int picture)
    {
        var slot = OwnSlots + picture;
        if (shared_data.all_img[slot] == -1) image_ptn_set_name_png(app, "set1", slot, null, -1, (picture < FirstOwnLook || IsLargeLook(picture) ? FormSheets : OwnSheets) + picture, NoPalette);
        return slot;
    }

    /// <summary>Whoever walks, or has nothing more to do in a scene, stands on his feet. Things keep their form.</summary>
    static void StandUp(GameLib app, int num)
    {
        if (app.gchr_own_look[num] is var look && !IsOddment(look) && !IsLargeLook(look)) app.gchr_form[num] = 0;
    }

    readonly int[] drawOrder = new int[GameLib.FieldSlots];

    /// <summary>Draws all characters that stand under the upper map layers: wide and flat things first, then people by their feet.</summary>
    public void char_disp(GameLib app)
    {
        var count = 0;
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (!gchr_chk_life(app, i) || IsHighUp(app, i) || (i == app.plyIdx && app.scr_flg[SF_VEHICLE] == 2) ||
                !chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0)) continue;
            if (app.gchr_atr_size_x[i] is < 60 or > 119 || app.gchr_char_type[i] is 2 or 11 or 12)
            {
                gchr_disp(app, i);
                continue;
            }
            // Insertion keeps the order of slots that stand on one line: the lower slot covers the higher one.
            var at = count++;
            for (; at > 0 && FeetLine(app, drawOrder[at - 1]) > FeetLine(app, i); at--) drawOrder[at] = drawOrder[at - 1];
            drawOrder[at] = i;
        }
        for (var i = 0; i < count; i++) gchr_disp(app, drawOrder[i]);
    }

    /// <summary>Is this what the leader carries on its head, also while he falls?</summary>
    bool IsCarried(GameLib app, int num) => ply_status_chk(app, 0)
        && num == (app.ply_act_num != app.plyIdx ? app.ply_act_num : ply_status_chk(app, 1) ? app.ply_sub_num : app.old_ply_act_num);

    int FeetLine(GameLib app, int num) => IsCarried(app, num) ? app.gchr_y[app.plyIdx] + 1 : app.gchr_y[num];

    /// <summary>People are taller than their cell, so that what they carry lies higher than its place says.</summary>
    int AboveHair(GameLib app) => app.image_ptn[LeaderLook] == app.image_ptn[IzayoiLook] + Lulumi && !LeaderHasAPart(app) ? 11 : 20; // she is smaller

    /// <summary>A bird over the roofs, the light of a tower, what hangs overhead: higher than the upper layers of the map.</summary>
    static bool IsHighUp(GameLib app, int num) => app.gchr_image_num[num] == 79 || app.gchr_spc[num] == SpecialKind.Hanging || IsTowerLight(app, num);

    /// <summary>A drifting light whose place is several cells large hangs in their middle.</summary>
    static bool IsTowerLight(GameLib app, int num) => app.gchr_image_num[num] == 108 && app.gchr_atr_size_x[num] > 60;

    /// <summary>Draws the few that stand above the upper map layers.</summary>
    public void char_disp_sub(GameLib app)
    {
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
            if ((IsHighUp(app, i) || (i == app.plyIdx && app.scr_flg[SF_VEHICLE] == 2)) && gchr_chk_life(app, i) &&
                chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0)) gchr_disp(app, i);
    }

    /// <summary>How much of the leaders and of chests shows through what stands before them, in percent.</summary>
    const int ThroughCover = 40;

    /// <summary>True while somebody is drawn once more over what hides him.</summary>
    bool drawsThrough;

    /// <summary>Lamps, pillars and trees turn half clear where they hide the party or a chest.</summary>
    void DrawCovered(GameLib app)
    {
        if (app.scr_flg[SF_VEHICLE] == 2) return;
        drawsThrough = true;
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
            if ((i <= 1 || i == ply_npc_get(app) || ChrImage.IsClosedChest(app.gchr_image_num[i])) && gchr_chk_life(app, i) && IsCovered(app, i)
                && chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0)) gchr_disp(app, i);
        drawsThrough = false;
    }

    /// <summary>Does something of the map's upper layers lie over somebody's cells, or over those of his head?</summary>
    bool IsCovered(GameLib app, int num)
    {
        var cover = map_kabuse_start_tbl[app.null_parts_map_num] * 17;
        int left = app.gchr_x[num] + 8, top = app.gchr_y[num] - 12;
        for (var x = left / 60; x <= (left + 44) / 60; x++)
            for (var y = Math.Max(top, 0) / 60; y <= (top + 64) / 60; y++)
            {
                if (x < 0 || x >= MapCells || y >= MapCells) continue;
                if (app.map_ex2_data[x][y] != NoOverlay || app.map_ex_data[x][y] != NoOverlay && (byte)app.map_ex_data[x][y] >= cover) return true;
            }
        return false;
    }

    static int HeightInPixels(GameLib app, int num) => app.gchr_z[num] / 4096;

    /// <summary>Draws one character with everything that belongs to it.</summary>
    public void gchr_disp(GameLib app, int num)
    {
        int image = app.gchr_image_num[num], powerUp = PowerUp(app, num);
        if ((image == 0 && powerUp < 0) || (app.gchr_flg[num] & ChrFlag.NotDrawn) != 0 || (app.gchr_x[num] == 0 && app.gchr_y[num] == 0) ||
            ((app.gchr_flg[num] & ChrFlag.Blinking) != 0 && (app.sysTim & 1) == 0)) return;
        var x = app.gchr_x[num] - app.scr_x + app.map_write_ofx + app.map_stop_err_ofx - screen_ofx + app.gchr_ofs_x[num] +
                (app.gchr_add_pru_cnt[num] != 0 ? app.gchr_add_pru[num] : 0);
        var y = app.gchr_y[num] - app.scr_y + app.map_write_ofy - screen_ofy - HeightInPixels(app, num)
            + app.gchr_ofs_y[num] - (IsCarried(app, num) ? AboveHair(app) : 0);
        if (powerUp >= 0)
        {
            DrawPowerUp(app, powerUp, x, y);
            return;
        }
        int alpha = (byte)app.gchr_alpha[num];
        if (IsSinking(app, num))
        {
            // The edge of the hole hides more and more of who sinks behind it.
            const int depth = 9;
            var edge = app.draw_fall_line - app.scr_y + app.map_write_ofy - screen_ofy;
            setClipPush();
            setClip(clip_x, clip_y, clip_w, Math.Max(edge - clip_y, 0));
            chr_draw_scale_half_flg = (sbyte)(image <= 51 ? 1 : 0);
            y += depth * app.chr_eve_fal_siz;
            if (image <= 51) gchr_draw_chr(app, app.gchr_own_look[num] != 0 ? OwnSlots + app.gchr_own_look[num] : chr_ptn_idx_tbl[image][1], x, y, chr_pat_get(app, image, 3, 0), alpha, 100, 0, 0);
            else DrawObject(app, num, image, x, y, alpha);
            chr_draw_scale_half_flg = 0;
            setClipPop();
            return;
        }
        if ((app.gchr_flg[num] & ChrFlag.ZoomAlpha) != 0) alpha = layer_zoom[1] < 1.05f ? 10 : Math.Min(100, 10 + (int)((layer_zoom[1] - 1) * 200));
        if (drawsThrough) alpha = alpha * ThroughCover / 100;
        if (image <= 51) DrawPerson(app, num, image, x, y, alpha);
        else if (image <= 55) DrawMonster(app, image - 52, x, y);
        else DrawObject(app, num, image, x, y, alpha);
        app.trans_mode = 0;
        chr_draw_scale_half_flg = 0;
    }

    /// <summary>Has this character reached the hole into which it falls?</summary>
    bool IsSinking(GameLib app, int num) => app.draw_fall_line != 0 && (IsCarried(app, num) || (num <= 1 ? app.draw_fall_line_fall[num] != 0 : num == app.ply_act_num));

    /// <summary>Whoever is spoken to turns for as long as that lasts.</summary>
    static int SeenFacing(GameLib app, int num) => app.gchr_talk_flg[num] == -1 ? app.gchr_muki[num] : app.gchr_talk_flg[num];

    void DrawPerson(GameLib app, int num, int image, int x, int y, int alpha)
    {
        int facing = SeenFacing(app, num), count = app.gchr_ptn_cnt[num];
        var leader = num == app.plyIdx;
        if (leader && app.scr_flg[SF_VEHICLE] != 0 && app.scr_hensu[SV_MAP_NO] <= 3)
        {
            DrawVehicle(app, num, facing, count, x, y);
            return;
        }
        int look = app.gchr_own_look[num], form = app.gchr_form[num];
        var onTheWay = image == LeaderLook && app.mini_map_wait != 0;
        if (image == LeaderLook && (app.izayoi_is_told_of || LeaderHasAPart(app))) image = IzayoiLook;
        // It is Izayoi who fades, not whoever leads instead of him.
        var fades = num <= 1 && app.scr_flg[SF_PLAYER_SEMI] != 0 && app.image_ptn[image] == app.image_ptn[IzayoiLook];
        // One piece of armour makes everybody look alike.
        if (image != 36 && !IsLargeLook(look) && !IsOddment(look) && all_chr_soubi_chk(app, Gear.MoomieCostume, 0) > 0) (image, look, form) = (37, 0, 0);
        var pattern = chr_pat_get(app, image, facing, count);
        app.trans_mode = app.gchr_ang[num];
        if (facing == 0 && (image <= 37 || form != 0 && look == 0)) app.trans_mode += Mirrored;
        if (image <= 15 && Rests(app, num) && !onTheWay) pattern = chr_pat_get_sub(app, app.image_ptn[image] + 16, facing, count);
        chr_draw_scale_half_flg = 1;
        if (fades) alpha = drawsThrough ? 60 * ThroughCover / 100 : 60;
        var shadow = image <= 42 && !IsOddment(look) && (app.gchr_flg[num] & ChrFlag.NoShadow) == 0 && !drawsThrough ? 1 : 0;
        if (IsLargeLook(look))
        {
            DrawLargeOne(app, num, x, y, alpha);
            return;
        }
        int slot = look != 0 ? OwnSlots + look : chr_ptn_idx_tbl[image][1];
        // From behind one would not see what lies in both hands: he holds it up.
        if (form == 0 && image <= LastHero) form = app.gchr_fuk[num] switch { Carried when (facing & 3) != 1 => HoldsOut, HeldUp or Carried => RaisesHand, _ => 0 };
        if (form != 0) (slot, pattern) = FormPicture(app, form, image, look, facing, num);
        gchr_draw_chr(app, slot, x, y, pattern, alpha, LightOn(app, num), shadow, HeightInPixels(app, num));
        // In a costume he has no outline of his own, and is as clear as everybody.
        if (fades && image <= LastHero) gchr_draw_chr(app, FormSheet(app, form == 0 ? ContourOfSteps : ContourOfForms), x, y, pattern, drawsThrough ? ThroughCover : 100, 100, 0, 0);
        DrawGlow(app, num, slot, x, y, pattern, alpha, 100);
    }

    const int LeaderLook = 1, IzayoiLook = 2, Izayoi = 0, Lulumi = 3;

    /// <summary>Whoever leads and also stands somewhere for a scene isn't seen twice: Izayoi, of whom all scenes tell, walks in front meanwhile.</summary>
    bool LeaderHasAPart(GameLib app)
    {
        if (app.image_ptn[LeaderLook] == app.image_ptn[IzayoiLook]) return false;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (gchr_chk_life(app, i) && (app.gchr_flg[i] & ChrFlag.NotDrawn) == 0
                && app.gchr_image_num[i] > IzayoiLook && app.image_ptn[app.gchr_image_num[i]] == app.image_ptn[LeaderLook]) return true;
        return false;
    }

    /// <summary>Four pictures make one figure, which stands in the middle of its place.</summary>
    void DrawLargeOne(GameLib app, int num, int x, int y, int alpha)
    {
        int look = app.gchr_own_look[num], form = app.gchr_form[num];
        var (slot, figure) = form == 0 ? (LargeOnesSlot, LargeOne(look)) : (FormSheet(app, look), form - 1);
        // Each has twelve cells of the sheet: three steps of each quarter.
        const int firstPattern = 108, steps = 3, width = 60, height = 78;
        var pattern = chr_pat_get(app, FirstFigure, 0, app.gchr_ptn_cnt[num]) - firstPattern + 4 * steps * figure;
        x += Math.Max(app.gchr_atr_size_x[num], width) / 2 - width;
        var light = LightOn(app, num);
        for (var quarter = 0; quarter < 4; quarter++)
            gchr_draw_chr(app, slot, x + quarter % 2 * width, y - (1 - quarter / 2) * height, pattern + steps * quarter, alpha, light, 0, 0);
    }

    /// <summary>Bright copies over a character.</summary>
    void DrawGlow(GameLib app, int num, int slot, int x, int y, int pattern, int alpha, int tint)
    {
        if (app.gchr_blend_add_cnt[num] == 0) return;
        shared_data.alpha_mode = 1;
        for (var i = 0; i < app.gchr_blend_add_cnt[num]; i++) gchr_draw_chr(app, slot, x, y, pattern, alpha * app.gchr_blend_add_num[num] / 100, tint, 0, 0);
        shared_data.alpha_mode = 0;
    }

    void DrawShadow(GameLib app, int pattern, int x, int y) => draw_ptn_sub2(app, pattern, x, y, 100, 100, 0, 70, 100, 0, 0, 0, 0, 0, 0);

    /// <summary>The vehicle that the leader rides on a world map.</summary>
    void DrawVehicle(GameLib app, int num, int facing, int count, int x, int y)
    {
        app.trans_mode = (short)(facing == 0 ? Mirrored : 0);
        int height = app.air_ship_ofy, seen = drawsThrough ? ThroughCover : 100;
        switch (app.scr_flg[SF_VEHICLE])
        {
            case 5:
                chr_draw_scale_half_flg = 1;
                if (!drawsThrough) DrawShadow(app, ShadowPattern, x + 2, y + 36);
                gchr_draw_chr(app, 12, x, y - height, chr_pat_get(app, WalkingHouse, facing, count), seen, 100, 0, 0);
                break;
            case 1:
                var (outX, outY) = OffShore(app, num);
                gchr_draw_chr(app, 11, x + outX, y + outY, chr_pat_get(app, MooredShip, facing, count), seen, 100, 0, 0);
                break;
            case 2:
                var disguised = all_chr_soubi_chk(app, Gear.MoomieCostume, 0) > 0;
                var (slot, pattern) = disguised ? (0, chr_pat_get(app, 19, facing, count)) : (11, chr_pat_get(app, ParkedAirship, facing, count));
                var (shadow, sx, sy) = height < 37 ? (ShadowPattern, x + 2, y + 36) : (HighShadowPattern, x + 16, y + 40);
                var alpha = app.scr_flg[SF_PLAYER_SEMI] != 0 ? 60 : 100;
                if (airship_top_chk(app, num))
                {
                    var mode = app.trans_mode;
                    app.trans_mode = 0;
                    top_draw_chr_req(app, 0, sx, sy, shadow, 70, 100, 0, 1);
                    app.trans_mode = mode;
                    top_draw_chr_req(app, slot, x, y - height, pattern, alpha, 100, 0, disguised ? 0 : 2);
                    break;
                }
                DrawShadow(app, shadow, sx, sy);
                chr_draw_scale_half_flg = (sbyte)(disguised ? 1 : 0);
                gchr_draw_chr(app, slot, x, y - height, pattern, alpha, 100, 0, 0);
                break;
        }
    }

    void DrawMonster(GameLib app, int kind, int x, int y)
    {
        var put = app.map_mon_put_dat[kind];
        if (put[0] is < 14 or > 16) return;
        if ((put[1] & 0xFF) != 0) draw_chr_trans(app, put[0], x, y, app.map_mon_pat_tbl[put[0] - 14], 8, 100);
        else draw_chr_tbl(app, put[0], x, y, app.map_mon_pat_tbl[put[0] - 14]);
    }

    void DrawObject(GameLib app, int num, int image, int x, int y, int alpha)
    {
        int facing = app.gchr_muki[num] & 3, count = app.gchr_ptn_cnt[num], slot = chr_ptn_idx_tbl[image][1];
        int pattern = chr_pat_get(app, image, facing, count);
        if (image is >= 87 and <= 92)
        {
            for (var ox = 0; ox < app.gchr_atr_size_x[num]; ox += 60)
                for (var oy = 0; oy < app.gchr_atr_size_y[num]; oy += 60) gchr_draw_chr(app, slot, x + ox, y + oy, pattern, alpha, 100, 0, 0);
            DrawGlow(app, num, slot, x, y, pattern, alpha, 100);
            return;
        }
        if (IsTowerLight(app, num)) (x, y) = (x + (app.gchr_atr_size_x[num] - 60) / 2, y + (app.gchr_atr_size_y[num] - 60) / 2);
        if (image == MooredShip && OffShore(app, num) is var off) (x, y) = (x + off.X, y + off.Y);
        app.trans_mode = app.gchr_ang[num];
        var tint = 100;
        if (LightPattern(image) is not 0 and var light)
        {
            // The frames of a light are marks for its brightness, not pictures.
            tint = pattern == 279 ? 70 : pattern == 280 ? 40 : 100;
            pattern = light;
        }
        else if (image is MooredShip or ParkedAirship && facing == 0) app.trans_mode += Mirrored;
        if (image != ParkedAirship || !DrawParkedAirship(app, num, slot, x, y, pattern)) gchr_draw_chr(app, slot, x, y, pattern, alpha, tint, 0, 0);
        app.trans_mode = app.gchr_ang[num];
        DrawGlow(app, num, slot, x, y, pattern, alpha, tint);
    }

    static int LightPattern(int image) => image switch { 65 => 206, 67 => 207, 69 => 208, 74 => 212, _ => 0 };

    /// <summary>Shadow of an airship on the map; true when it flies so high that it is drawn above everything.</summary>
    bool DrawParkedAirship(GameLib app, int num, int slot, int x, int y, int pattern)
    {
        var height = HeightInPixels(app, num);
        var shadow = height > 36 ? HighShadowPattern : ShadowPattern;
        if (app.scr_hensu[SV_MAP_NO] > 3 || !airship_top_chk(app, num))
        {
            DrawShadow(app, shadow, x, y + height + 36);
            return false;
        }
        top_draw_chr_req(app, 0, x, y + height + 36, shadow, 70, 100, 0, 1);
        top_draw_chr_req(app, slot, x, y, pattern, 100, 100, 0, 2);
        return true;
    }

    /// <summary>Character pattern of an image for a facing and an animation count.</summary>
    public short chr_pat_get(GameLib app, int chr, int muki, int cnt) => chr_pat_get_sub(app, app.image_ptn[chr], muki, cnt);

    public short chr_pat_get_sub(GameLib app, int pat, int muki, int cnt) =>
        (pat & 0x8000) != 0 ? (short)(pat & 0x7FFF) : chr_ptn_tbl[pat][cnt / 6 + muki * 4];

    /// <summary>Draws one character pattern; alpha and brightness in percent.</summary>
    public void gchr_draw_chr(GameLib app, int idx, int x, int y, int pat, int alpha, int rgb_alpha, int kage, int kage_ofy)
    {
        if (alpha == 100 && rgb_alpha == 100 && shared_data.alpha_mode != 1) draw_chr(app, idx, x, y, pat, kage, kage_ofy);
        else draw_chr_alpha(app, idx, x, y, pat, alpha, rgb_alpha, kage, kage_ofy);
    }

    /// <summary>Where the current view shows a point of the map.</summary>
    (int X, int Y) OnScreen(GameLib app, int x, int y) =>
        (x - app.scr_x + app.scr_ofs_x + app.map_write_ofx - screen_ofx, y - app.scr_y + app.scr_ofs_y + app.map_write_ofy - screen_ofy);

    /// <summary>Place of a pattern in the view; false when it lies outside.</summary>
    bool PlacePattern(GameLib app, int pat, ref int x, ref int y)
    {
        var margin = layer_zoom[1] != 1 || zoom_normal_flg != 0 ? screen_width / 2 : 0;
        var (width, right, left) = (chr_ptn[pat * 6 + 2], app.scr_put_dot_size_x + margin, -screen_ofx - margin);
        x -= chr_ptn[pat * 6 + 4];
        if (x >= right || x + width <= left) return false;
        (x, y) = (x + app.scr_ofs_x, y + app.scr_ofs_y);
        return true;
    }

    public void draw_chr(GameLib app, int idx, int x, int y, int pat, int kage, int kage_ofy)
    {
        if (!PlacePattern(app, pat, ref x, ref y)) return;
        if (kage != 0) DrawShadow(app, ShadowPattern, x + 2, y + kage_ofy + 36);
        if (app.img_type_tbl[idx] != 1) return;
        var cut = chr_ptn.AsSpan(pat * 6, 6);
        shared_data.sprite_hanten_flg = app.trans_mode == Mirrored ? 1 : 0;
        IdrawImageNumCut(idx, x, y - cut[5], cut[0], cut[1], cut[2], cut[3]);
        shared_data.sprite_hanten_flg = 0;
    }

    public void draw_chr_alpha(GameLib app, int idx, int x, int y, int pat, int alpha, int rgb_alpha, int kage, int kage_ofy)
    {
        if (!PlacePattern(app, pat, ref x, ref y)) return;
        if (kage != 0) draw_ptn_sub2(app, ShadowPattern, x + 2, y + kage_ofy + 36, 100, 100, 0, alpha * 70 / 100, 100, 0, 0, 0, 0, 0, 0);
        var cut = chr_ptn.AsSpan(pat * 6, 6);
        var (zoom, mirrored) = (chr_draw_scale_half_flg != 0 ? 50 : 100, app.trans_mode == Mirrored);
        shared_data.sprite_hanten_flg = mirrored ? 1 : 0;
        SprReqSub(shared_data.all_img[idx], x, y - cut[5], cut[0], cut[1], cut[2], cut[3], 0, 0, zoom, zoom,
            mirrored ? 0 : (app.trans_mode & 3) * 90, 0, shared_data.alpha_mode == 1 ? SpriteAdds : 0, alpha, rgb_alpha);
        shared_data.sprite_hanten_flg = 0;
    }

    /// <summary>Draws a rectangle {x, y, width, height, offset x, offset y} of an image slot.</summary>
    public void draw_chr_tbl(GameLib app, int idx, int x, int y, short[] tbl)
    {
        if (app.img_type_tbl[idx] == 1) IdrawImageNumCut(idx, x - tbl[4], y - tbl[5], tbl[0], tbl[1], tbl[2], tbl[3]);
    }

    /// <summary>The same, mirrored when flg is 8.</summary>
    public void draw_chr_trans(GameLib app, int idx, int x, int y, short[] tbl, int flg, int alpha)
    {
        shared_data.sprite_hanten_flg = flg == 8 ? 1 : 0;
        draw_chr_tbl(app, idx, x, y, tbl);
        shared_data.sprite_hanten_flg = 0;
    }

    /// <summary>Puts a picture above everything, at most two in a step; img_mode 0 half-size character, 2 full-size character, 1 a pattern.</summary>
    public void top_draw_chr_req(GameLib app, int idx, int x, int y, int pat, int alpha, int rgb_alpha, int kage, int img_mode)
    {
        if (app.top_draw_cnt >= 2) return;
        var i = app.top_draw_cnt++;
        (app.top_draw_idx[i], app.top_draw_x[i], app.top_draw_y[i], app.top_draw_pat[i]) = (idx, x, y, (short)pat);
        (app.top_draw_alpha[i], app.top_draw_rgb_alpha[i], app.top_draw_kage[i]) = (alpha, rgb_alpha, kage);
        (app.top_draw_mode[i], app.top_draw_img_mode[i]) = ((short)app.trans_mode, (short)img_mode);
    }

    /// <summary>Draws the list that lies above everything.</summary>
    public void top_draw_chr_disp(GameLib app)
    {
        for (var i = 0; i < app.top_draw_cnt; i++)
        {
            app.trans_mode = app.top_draw_mode[i];
            var (x, y, pattern, alpha, tint) = (app.top_draw_x[i], app.top_draw_y[i], app.top_draw_pat[i], app.top_draw_alpha[i], app.top_draw_rgb_alpha[i]);
            if (app.top_draw_img_mode[i] is not (0 or 2)) draw_ptn_sub2(app, pattern, x, y, 100, 100, 0, alpha, tint, 0, 0, 0, 0, 0, 0);
            else
            {
                chr_draw_scale_half_flg = (sbyte)(app.top_draw_img_mode[i] == 0 ? 1 : 0);
                gchr_draw_chr(app, app.top_draw_idx[i], x, y, pattern, alpha, tint, app.top_draw_kage[i], 0);
                chr_draw_scale_half_flg = 0;
            }
        }
        app.trans_mode = 0;
    }

    /// <summary>Does this airship fly above everything?</summary>
    public bool airship_top_chk(GameLib app, int num) =>
        num == app.plyIdx ? app.scr_flg[SF_VEHICLE] == 2 && app.air_ship_ofy > 8 : app.gchr_image_num[num] == ParkedAirship && app.gchr_z[num] >= 9 * 4096;

    static (int W, int H) ShownSize(GameLib app, int num) => app.gchr_atr_size_x[num] <= 0 ? (60, 60) : (app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);

    /// <summary>True while the slot shows in any view; for drawing.</summary>
    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs)
    {
        var (w, h) = ShownSize(app, num);
        ofs += 60;
        for (var k = 0; k <= app.scr_hensu[SV_SPLIT_VIEW] && k < 2; k++)
        {
            // A small room shows black around it, and there stand the people of the next one.
            if (x >= app.v2_scr_max_x[k] || x + w <= app.v2_scr_min_x[k] || y >= app.v2_scr_max_y[k] || y + h <= app.v2_scr_min_y[k]) continue;
            var (left, top, width, height) = (app.v2_scr_x[k], app.v2_scr_y[k], app.v2_scr_put_dot_size_x[k], app.v2_scr_put_dot_size_y[k]);
            if (layer_zoom[1] != 1 || zoom_normal_flg != 0)
            {
                (left, top) = (Math.Max(app.scr_min_x, left - screen_width / 2), Math.Max(app.scr_min_y, top - 380));
                width = left + width + screen_width > app.scr_max_x ? app.scr_max_x - left : width + screen_width;
                height = top + height + 640 > app.scr_max_y ? app.scr_max_y - top : height + 640;
            }
            if (left - ofs < x + w && x < left + width + ofs && top - ofs < y + h && y < top + height + ofs) return true;
        }
        return app.scr_flg[SF_VIEW_HOLD] != 0 && app.scr_x - ofs < x + w && x < app.view_x + app.scr_put_dot_size_x + ofs &&
               app.scr_y - ofs < y + h && y < app.scr_y + app.scr_put_dot_size_y + ofs;
    }

    /// <summary>True while the slot shows in any view; for the rules. With mod 1 num is a piece of a blast.</summary>
    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs, int mod)
    {
        if (mod == 0 && ((num <= 1 && app.scr_flg[SF_NO_SAVE] != 0) || num == app.ply_act_num || (app.gchr_flg[num] & ChrFlag.AlwaysActs) != 0)) return true;
        var (w, h) = mod != 0 ? (app.tama_size_x[num], app.tama_size_y[num]) : ShownSize(app, num);
        for (var k = 0; k <= app.scr_hensu[SV_SPLIT_VIEW] && k < 2; k++)
            if (app.v2_scr_x[k] - ofs - 60 < x + w && x < app.v2_scr_x[k] + app.v2_scr_put_dot_size_x[k] + ofs &&
                app.v2_scr_y[k] - ofs - 60 < y + h && y < app.v2_scr_y[k] + app.v2_scr_put_dot_size_y[k] + ofs) return true;
        return false;
    }

    /// <summary>Is a companion with the party?</summary>
    public bool ply_npc_chk(GameLib app) => app.scr_hensu[SV_COMPANION] >= 1 && app.ply_npc_num >= 1 && app.scr_hensu[SV_COMPANION] == app.ply_npc_img;

    public int ply_npc_get(GameLib app) => ply_npc_chk(app) ? app.ply_npc_num : 0;
}
