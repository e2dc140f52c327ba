namespace Velmoria;

// The party's portraits in menus: small ones for strips and buttons, large ones for the status screen.
public sealed partial class GameLib
{
    /// <summary>A large portrait to be loaded: steps to wait in the high half, character in the low half.</summary>
    public sbyte menu_stat_img_set_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Expressions of a small portrait beyond 0 to 3, and the pattern of the first of these faces.</summary>
    const int FaceAsleep = 4, FaceConfused = 5, AilingFaces = 500;

    /// <summary>
    /// A small portrait. The mode picks its cut, hyoujyou the expression (0 to 5); gray_flg 1 dims, 2 pulses, 3 both.
    /// sin is the trust that warms the face: -1 the character's own, -2 none.
    /// </summary>
    public void menu_bup_draw_sub(GameLib app, int x, int y, int chr, int mode, int hyoujyou, int gray_flg, int ofs_w, int sin)
    {
        var brightness = gray_flg switch { 1 => 50, 2 => glow_get(), 3 => glow_get() / 2, _ => 100 };
        var cut = mode switch { 0 => 14, 2 => 1, 5 => 13, 6 => 12, _ => 0 };
        if (chr >= stat_bup_start_tbl.Length)
        {
            int box = stat_bup_start_tbl[0] + cut;
            GuestPortrait(app, x, y, get_ptn_width(app, box) - ofs_w, get_ptn_height(app, box), chr, brightness);
            return;
        }
        if (chr < 0) return;
        int body = stat_bup_start_tbl[chr] + cut;
        if (get_ptn_width(app, body) == 0) return;
        draw_ptn_sub2(app, body, x, y, 100, 100, 0, 100, brightness, -ofs_w / 2, 0, -ofs_w, 0, 0);

        // Overlays lie where they belong on the whole drawing, of which the portrait is a cut.
        int left = x + ofs_w / 2 - app.all_ptn[body * 4], top = y - app.all_ptn[body * 4 + 1], start = stat_hyoujyou_start_tbl[chr];
        if (hyoujyou >= FaceAsleep)
        {
            Overlay(AilingFaces + 2 * chr + hyoujyou - FaceAsleep, stat_hyoujyou_ofs_tbl[chr, 0], stat_hyoujyou_ofs_tbl[chr, 1]);
            return;
        }
        var face = hyoujyou - 1;
        var trust = sin == -1 ? app.scr_hensu[SV_GIFT_GAUGE + chr] : sin;
        if (chr != 0 && sin != -2 && trust > 84) face = hyoujyou == 0 ? 3 : hyoujyou + 3;
        if (face >= 0) Overlay(start + face, stat_hyoujyou_ofs_tbl[chr, 0], stat_hyoujyou_ofs_tbl[chr, 1]);
        if (hyoujyou != 0) Overlay(start + hyoujyou + 6, stat_hyoujyou_ofs_tbl[chr, 2], stat_hyoujyou_ofs_tbl[chr, 3]);

        void Overlay(int ptn, int ox, int oy) => draw_ptn_sub2(app, ptn, left + ox, top + oy, 100, 100, 0, 100, brightness, 0, 0, 0, 0, 0);
    }

    /// <summary>Guests have no small portraits: this is a cut of the large one that they have in talk.</summary>
    void GuestPortrait(GameLib app, int x, int y, int width, int height, int chr, int brightness)
    {
        const int firstSlot = 116, face = 240, figureWidth = 510, figureHeight = 638, heroSize = 30;
        if (chr is < 4 or > 7 || width <= 0) return;
        if (shared_data.all_img[firstSlot + chr] == -1) load_shared_image(firstSlot + chr, sheet_name("set1", chr));
        var eyes = face_pos_tbl[chr];
        // A wide box shows the head in its middle, not a face from ear to ear.
        int shown = Math.Min(width, height * 3 / 2);
        (x, width) = (x + (width - shown) / 2, shown);
        int zoom = Math.Max(100 * Math.Min(width, height * 6 / 5) / face, 1), cutWidth = 100 * width / zoom, cutHeight = 100 * height / zoom;
        int left = Math.Max(eyes[0] + 78 - cutWidth / 2, 1), top = Math.Max(eyes[1] + 52 - cutHeight / 2, 1);
        // A box that has room for the whole figure, as large as a hero's, shows all of it.
        const int wide = figureWidth * heroSize / 100, high = figureHeight * heroSize / 100;
        if (height > high)
        {
            (x, y) = (x + (width - wide) / 2, y + height - high);
            (left, top, cutWidth, cutHeight, zoom) = (1, 1, figureWidth, figureHeight, heroSize);
        }
        // Four pictures over each other, moved by half a point of the screen, are as smooth as a small one painted on purpose.
        for (int layer = 0, half = 50 / zoom; layer < 4; layer++)
            SprReqSub(image_texture(firstSlot + chr), x, y, left + layer % 2 * half, top + layer / 2 * half, cutWidth, cutHeight, 0, 0, zoom, zoom, 0, 0, 0, 100 / (layer + 1), brightness);
    }

    /// <summary>A large portrait of a hero or guest (4 to 7) with expression 0 to 3; tere makes it blush.</summary>
    public void menu_bup_draw(GameLib app, int x, int y, int chr, int hyoujyou, int tere, int alpha)
    {
        if (chr is < 0 or > 7) return;
        int body = bup_num_tbl[chr][0];
        if (get_ptn_width(app, body) == 0) return;
        Draw(body, x, y);
        var at = face_pos_tbl[chr];
        if (tere != 0) Draw(body + face_ptn_ofs_tbl[hyoujyou + 30], x + at[0], y + at[1]);
        else if (hyoujyou >= 1) Draw(body + face_ptn_ofs_tbl[hyoujyou - 1], x + at[0], y + at[1]);
        if (hyoujyou >= 1) Draw(body + face_ptn_ofs_tbl[hyoujyou + 14], x + at[2], y + at[3]);

        void Draw(int ptn, int px, int py) => draw_ptn_sub2(app, ptn, px, py, 100, 100, 0, alpha, 100, 0, 0, 0, 0, 0);
    }

    /// <summary>Loads the sheets of the small portraits.</summary>
    public void menu_bup_img_set(GameLib app)
    {
        image_ptn_set_name_png(app, "set1", 35, st_bup00_ptn, 414, 12, 120);
        image_ptn_set_name_png(app, "set1", 36, st_bup01_ptn, 429, 13, 120);
        image_ptn_set_name_png(app, "set1", 46, st_bup02_ptn, 444, 14, 120);
        image_ptn_set_name_png(app, "set1", 47, st_bup03_ptn, 459, 15, 120);
        ReadOnlySpan<int> images = [35, 36, 46, 47];
        for (var hero = 0; hero < images.Length; hero++) register_patterns(app, images[hero], ailing_face_ptn[(8 * hero)..(8 * hero + 8)], AilingFaces + 2 * hero, 0);
    }

    /// <summary>The small portraits stay loaded; nothing is to be reset.</summary>
    public void menu_bup_img_reset(GameLib app)
    {
    }

    /// <summary>Asks for a large portrait, which is loaded once the player stops paging.</summary>
    void menu_stat_img_req(GameLib app, int chr)
    {
        image_delete(app, 4);
        app.menu_stat_img_set_flg = unchecked((sbyte)(0xA0 | chr & 15));
    }

    void menu_stat_img_step(GameLib app)
    {
        int wait = app.menu_stat_img_set_flg >> 4 & 15, chr = app.menu_stat_img_set_flg & 15;
        if (wait > 1)
        {
            app.menu_stat_img_set_flg = unchecked((sbyte)(wait - 1 << 4 | chr));
            return;
        }
        app.menu_stat_img_set_flg = 0;
        if (chr <= 7) image_ptn_set_name_png(app, "set1", 4, PortraitPatterns(chr + 1), bup_num_tbl[chr][0], chr, 120);
    }
}
