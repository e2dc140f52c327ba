using Velmoria.Engine;

namespace Velmoria;

// Sprites, patterns and numbers. Zoom, alpha and tint are percent; turns are degrees clockwise about the centre of the cut.
// A tint above 100 adds light.
// Flags of the sprite calls: 4096 adds light, 8192 darkens.
public sealed partial class gameSystem
{
    const int SpriteAdds = 4096, SpriteDark = 8192;

    /// <summary>Non-zero halves what IdrawImageNumCut draws.</summary>
    public sbyte chr_draw_scale_half_flg;

    /// <summary>The common end of all sprite calls: adds the 2D offset and mirrors when asked to.</summary>
    void sprite(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, float zoomx, float zoomy, int turn, int flags, in Colour colour)
    {
        if (colour.r > 1 && flags == 0)
        {
            // No picture can be brighter than itself: what is above 100 is added in a second one.
            sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, 0, new(1, 1, 1, colour.a));
            sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, Adding, new(colour.r - 1, colour.g - 1, colour.b - 1, colour.a));
            return;
        }
        if (cutx == -1) (cutx, cuty, sizex, sizey) = (0, 0, tex_getWidth(no), tex_getHeight(no));
        drawImage(no, x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y, cutx, cuty, sizex, sizey, zoomx, zoomy,
            turn, sizex / 2, sizey / 2, colour, colour, colour, colour, flags, shared_data.sprite_hanten_flg);
    }

    public void SprReqSub(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy,
        int turn, int pri, int flg, int alpha, int rgb_alpha)
    {
        if (no == -1) return;
        var tint = flg == SpriteDark ? 0.3f : rgb_alpha / 100f;
        sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx / 100f, zoomy / 100f, turn, blend_flags(flg), new(tint, tint, tint, alpha / 100f));
    }

    static int blend_flags(int flg) => flg switch { SpriteAdds => Adding, SpriteDark => SpriteDark, _ => 0 };

    /// <summary>The same with scales as factors. Blending needs alpha 100: below it every sprite covers.</summary>
    public void SprReqSubF(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy,
        int turn, int pri, int flg, int alpha, int rgb_alpha)
    {
        if (no == -1) return;
        var tint = flg == SpriteDark && alpha == 100 ? 0.3f : rgb_alpha / 100f;
        sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, alpha == 100 ? blend_flags(flg) : flg, new(tint, tint, tint, alpha / 100f));
    }

    /// <summary>The same in a colour instead of a tint.</summary>
    public void SprReqSubRGB(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy,
        int turn, int pri, int flg, int alpha, int rgb)
    {
        if (no == -1) return;
        var flags = alpha != 100 ? flg : flg == SpriteAdds ? Adding : 0;
        sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, flags, Colour.Rgb(rgb, alpha / 100f));
    }

    /// <summary>Opaque and upright; turn, pri and flg are not used.</summary>
    public void SprReq(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy,
        int turn = 0, int pri = 0, int flg = 0)
    {
        if (no != -1) sprite(no, x, y, cutx, cuty, sizex, sizey, zoomx / 100f, zoomy / 100f, 0, 0, Colour.White);
    }

    /// <summary>Draws a pattern as trans_mode says. alpha_flg: 0 opaque, 1 half, 2 adding light, 4 dark, 5 at draw_req_alpha.</summary>
    public void draw_ptn_sub(GameLib app, int ptn, int x, int y, int scalex, int scaley, int alpha_flg)
    {
        if ((uint)ptn < (uint)app.all_idx.Length && app.all_idx[ptn] is var slot && is_sheet(app, slot))
        {
            if (app.trans_mode is >= 4 and <= 7) shared_data.sprite_hanten_flg = 1;
            var (flags, alpha) = alpha_flg switch
            {
                1 => (0, 50),
                2 => (SpriteAdds, 100),
                4 => (SpriteDark, 100),
                5 => (0, (int)app.draw_req_alpha),
                _ => (0, 100),
            };
            var cut = app.all_ptn.AsSpan(ptn * 4, 4);
            SprReqSub(shared_data.all_img[slot], x, y, cut[0], cut[1], cut[2], cut[3], 0, 0, scalex, scaley, (app.trans_mode & 3) * 90, 0, flags, alpha, 100);
        }
        shared_data.sprite_hanten_flg = 0;
    }

    static bool is_sheet(GameLib app, int slot) => (uint)slot < (uint)app.img_type_tbl.Length && app.img_type_tbl[slot] == 1;

    /// <summary>Draws the rectangle of a pattern from another image slot whose picture is smaller by zoom percent.</summary>
    public void draw_ptn_sub(GameLib app, int ptn, int x, int y, int img, int zoom)
    {
        if (zoom == 0 || (uint)ptn >= (uint)app.all_idx.Length) return;
        var cut = app.all_ptn.AsSpan(ptn * 4, 4);
        SprReq(image_texture(img), x, y, cut[0] * 100 / zoom, cut[1] * 100 / zoom, cut[2] * 100 / zoom, cut[3] * 100 / zoom, 0, 0, zoom, zoom);
    }

    /// <summary>Texture slot of an image slot, or -1.</summary>
    int image_texture(int img) => (uint)img < (uint)shared_data.all_img.Length ? shared_data.all_img[img] : -1;

    /// <summary>Draws a pattern with all choices; (ofx, ofy, ofw, ofh) is added to its cut.</summary>
    public void draw_ptn_sub2(GameLib app, int ptn, int x, int y, int zoomx, int zoomy, int flg, int alpha, int rgb_alpha,
        int ofx, int ofy, int ofw, int ofh, int deg, int pri = 0)
    {
        if ((uint)ptn >= (uint)app.all_idx.Length) return;
        var cut = app.all_ptn.AsSpan(ptn * 4, 4);
        SprReqSub(image_texture(app.all_idx[ptn]), x, y, cut[0] + ofx, cut[1] + ofy, cut[2] + ofw, cut[3] + ofh, 0, 0,
            zoomx, zoomy, deg, pri, flg, alpha, rgb_alpha);
    }

    /// <summary>Draws the whole picture of an image slot.</summary>
    public void java__drawImageNum(int idx, int x, int y) => SprReq(image_texture(idx), x, y, -1, 0, 0, 0, 0, 0, 100, 100);

    /// <summary>Draws a cut of an image slot, turned by quarters as trans_mode says.</summary>
    public void IdrawImageNumCut(int num, int x, int y, int px, int py, int sx, int sy)
    {
        var texture = image_texture(num);
        if (texture == -1) return;
        var scale = chr_draw_scale_half_flg != 0 ? 0.5f : 1;
        sprite(texture, x, y, px, py, sx, sy, scale, scale, (gameLibWork.trans_mode & 3) * 90, 0, Colour.White);
    }

    /// <summary>Draws a cut of a texture at natural size, whatever sprite_hanten_flg says; other modes than 0 add the offsets of the map.</summary>
    public void drawAtPointMapBuff_Write(int tex_idx, int x, int y, int wx, int wy, int szx, int szy, int mode, bool mirrored = false)
    {
        if (tex_idx == -1) return;
        if (mode != 0)
        {
            x += shared_data.sys_2d_ofs_x + shared_data.offwidth;
            y += shared_data.sys_2d_ofs_y + shared_data.offheight;
        }
        drawImage(tex_idx, x, y, wx, wy, szx, szy, 1, 1, 0, 0, 0, Colour.White, Colour.White, Colour.White, Colour.White, 0, mirrored ? 1 : 0);
    }

    public void drawAtPointMapBuff_Write_id(int tex_idx, int x, int y, int wx, int wy, int szx, int szy, int mode) =>
        drawAtPointMapBuff_Write(tex_idx, x, y, wx, wy, szx, szy, mode);

    /// <summary>Draws chip idx (0 to 255) of the map's tile set.</summary>
    public void id_drawImageNum(GameLib app, int idx, int x, int y)
    {
        int size = app.map_cel_size, line = app.map_cel_line_x;
        if (idx is < 0 or > 255 || line <= 0) return;
        drawAtPointMapBuff_Write_id(shared_data.map_write_texture, x, y, size * (idx % line), size * (idx / line), size, size, 1);
    }

    /// <summary>
    /// Draws a number in digit patterns: its last digit at psX, the others to the left, at least zketa of them. The colour set is
    /// a row of ptn_top_tbl. With w_size 0, scale and distance are row img_no of num_size_tbl, and draw_req_alpha counts.
    /// </summary>
    public void draw_kazu_img_sub(GameLib app, int data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size)
    {
        var alpha_flg = 0;
        if (w_size == 0)
        {
            scalex = scaley = num_size_tbl[img_no, 0];
            w_size = num_size_tbl[img_no, 1];
            alpha_flg = app.draw_req_alpha == 100 ? 0 : 5;
        }
        var rest = Math.Abs(data);
        while (true)
        {
            draw_ptn_sub(app, ptn_top_tbl[col] + (int)(rest % 10), psX, psY, scalex, scaley, alpha_flg);
            if (rest <= 9 && zketa < 2) return;
            psX -= w_size;
            rest /= 10;
            zketa = Math.Max(zketa - 1, 0);
        }
    }

    static readonly string[] half_digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    /// <summary>
    /// Draws a number as text, from the last digit at psX to the left, ofs points apart (less than 0: a digit's width).
    /// mode 1 takes full-width digits, which English sets close whatever ofs says; type is the text style.
    /// </summary>
    public void draw_kazu_str_sub(GameLib app, long data, int zketa, int psX, int psY, int mode, int type, int ofs)
    {
        var digits = mode == 1 ? num_str_large : half_digits;
        type |= Strong;
        var rest = Math.Abs(data);
        if (mode == 1 && !japan)
        {
            // The last digit stays in the middle of the cell that it would fill in Japanese.
            ofs = str_getWidth("0");
            if ((type & Centred) == 0) psX += ofs / 2;
        }
        while (true)
        {
            var digit = digits[rest % 10];
            drawString_sub(app, digit, psX, psY, type);
            psX -= ofs >= 0 ? ofs : str_getWidth(mode == 1 ? digit : "1");
            if (rest <= 9 && zketa < 2) break;
            rest /= 10;
            zketa = Math.Max(zketa - 1, 0);
        }
        if (data < 0) drawString_sub(app, mode == 1 ? "－" : "-", psX, psY, type);
    }

    /// <summary>A sign and the number that belongs to it. In Japanese the number stands right in its column, in English close to the sign. Returns the place behind it.</summary>
    int sign_number(GameLib app, string sign, int x, long number, int right, int y, int pitch = 16)
    {
        drawString_sub(app, sign, x, y, Shadow);
        if (!japan)
        {
            var digit = str_getWidth("0");
            right = x + (digit + 1) / 2; // the drawing of numbers adds half a digit
            for (var rest = Math.Abs(number); rest > 9; rest /= 10) right += digit;
        }
        draw_kazu_str_sub(app, number, 1, right, y, 1, Shadow, pitch);
        return right + str_getWidth("０") * (japan ? 2 : 3) / 2; // English digits stand half a digit further right
    }
}
