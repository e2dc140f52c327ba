using Velmoria.Engine;

namespace Velmoria;

// Texture slots hold pictures; image slots name the texture slot of a sheet; patterns are numbered rectangles of sheets.
// Loading into a slot frees it first. A missing picture leaves it empty, and everything drawn from it is left out.
public sealed partial class gameSystem
{
    /// <summary>Texture slots: 0 to 57 as the image slots, 58 to 69 the system's own, 108 to 113 enemies, 198 and 199 glyphs.</summary>
    public Texture?[] tex_tbl = new Texture?[512];

    /// <summary>1 where the image slot's texture is shared with others who ask for the same name.</summary>
    public byte[] img_load_type = new byte[512];

    /// <summary>Texture slots that are no longer needed; loading clears the mark.</summary>
    public bool[] cobj_tex_del_flg = new bool[512];

    /// <summary>Where the image bytes of a PNG with a palette hold its colours.</summary>
    const int PaletteOffset = 41;

    /// <summary>A palette number that means the picture's own colours.</summary>
    const int OwnPalette = 120;

    /// <summary>Texture from the bytes of a PNG, blended when scaled unless type is 0. The slot, or -1 when they are none.</summary>
    public int makeTexture(int no, byte[] buff, int type)
    {
        deleteTexture(no);
        cobj_tex_del_flg[no] = false;
        tex_tbl[no] = Wk.platform.Stage.Textures.FromPng(buff, type != 0);
        return tex_tbl[no] == null ? -1 : no;
    }

    /// <summary>Texture by its name among the built content. The slot, or -1 when there is none.</summary>
    public int makeTexture_png(int no, string name, int type) => load_texture(no, name, false);

    /// <summary>The same; a picture that may be missing is not told in the log.</summary>
    int load_texture(int no, string name, bool optional)
    {
        deleteTexture2(no);
        if (Wk.platform.Stage.Textures.Load(name, optional) is not { } texture) return -1;
        Wk.platform.Stage.Textures.Expect(texture);
        tex_tbl[no] = texture;
        cobj_tex_del_flg[no] = false;
        return no;
    }

    public void deleteTexture(int no)
    {
        if ((uint)no < (uint)tex_tbl.Length) tex_tbl[no] = null;
    }

    /// <summary>For shared textures. The engine frees what nobody draws, so both come to the same.</summary>
    public void deleteTexture2(int no) => deleteTexture(no);

    public int tex_getWidth(int no) => (uint)no < (uint)tex_tbl.Length ? tex_tbl[no]?.Width ?? 0 : 0;

    public int tex_getHeight(int no) => (uint)no < (uint)tex_tbl.Length ? tex_tbl[no]?.Height ?? 0 : 0;

    static string sheet_name(string name, int num) => $"{name}_{num:D3}";

    /// <summary>Loads a sheet from a data file, with a palette, and registers the rectangles of ptnTbl as patterns from ptnIdx on.</summary>
    public void image_ptn_set_name(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal)
    {
        java_image_ptn_set_file(app, sheet_name(name, num), imgIdx, ptnTbl, ptnIdx, pal, app.cut_cen_data_flg);
        app.img_type_tbl[imgIdx] = 1;
    }

    public void java_image_ptn_set_file(GameLib app, string file, int imgIdx, short[]? ptnTbl, int ptnIdx, int pal, int cen_flg)
    {
        Iimage_free(imgIdx);
        var read = sysFile.fread_buff(file, out var length, japan);
        if (length == 0) return;
        var png = read.AsSpan(0, length).ToArray();
        if (pal != OwnPalette)
        {
            var palette = sysFile.fread_buff($"set_{pal + 9999:D3}", out var colours, japan);
            if (PaletteOffset + colours > png.Length) return;
            palette.AsSpan(0, colours).CopyTo(png.AsSpan(PaletteOffset));
        }
        shared_data.all_img[imgIdx] = makeTexture(imgIdx, png, 1);
        register_patterns(app, imgIdx, ptnTbl, ptnIdx, cen_flg);
    }

    /// <summary>Loads a sheet by name and registers the rectangles of ptnTbl as patterns from ptnIdx on; -1 and no table: none.</summary>
    public void image_ptn_set_name_png(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal)
    {
        var own = !japan && name == "set" && num == 0 ? "e" : "";
        java_image_ptn_set_file_png(app, own + sheet_name(name, num), imgIdx, ptnTbl, ptnIdx, pal, app.cut_cen_data_flg);
        app.img_type_tbl[imgIdx] = 1;
    }

    public void java_image_ptn_set_file_png(GameLib app, string file, int imgIdx, short[]? ptnTbl, int ptnIdx, int pal, int cen_flg)
    {
        load_shared_image(imgIdx, file);
        register_patterns(app, imgIdx, ptnTbl, ptnIdx, cen_flg);
    }

    /// <summary>Loads a whole picture into an image slot; its texture slot, or -1.</summary>
    public int image_set_png(GameLib app, string name, int imgIdx)
    {
        load_shared_image(imgIdx, name);
        if (shared_data.all_img[imgIdx] != -1) app.img_type_tbl[imgIdx] = 1;
        return shared_data.all_img[imgIdx];
    }

    /// <summary>Sheets with writing on them have an English form whose name starts with "e".</summary>
    void load_shared_image(int imgIdx, string file)
    {
        Iimage_free(imgIdx);
        var texture = -1;
        if (!japan && file.StartsWith("set", StringComparison.Ordinal)) texture = load_texture(imgIdx, "e" + file, true);
        if (texture == -1) texture = makeTexture_png(imgIdx, file, 1);
        shared_data.all_img[imgIdx] = texture;
        img_load_type[imgIdx] = 1;
    }

    /// <summary>Copies rectangles to the pattern list. With centres, a row has six values and the last two are kept halved.</summary>
    void register_patterns(GameLib app, int imgIdx, short[]? ptnTbl, int ptnIdx, int cen_flg)
    {
        if (ptnTbl == null || (uint)ptnIdx >= (uint)app.all_idx.Length || shared_data.all_img[imgIdx] == -1) return;
        var row = cen_flg != 0 ? 6 : 4;
        for (var from = 0; from + 4 <= ptnTbl.Length && ptnIdx < app.all_idx.Length; from += row, ptnIdx++)
        {
            app.all_idx[ptnIdx] = (sbyte)imgIdx;
            Array.Copy(ptnTbl, from, app.all_ptn, ptnIdx * 4, 4);
            for (var centre = from + 4; centre < Math.Min(from + row, ptnTbl.Length); centre++)
                if (shared_data.cut_cen_idx < shared_data.efe_tex_center.Length)
                    shared_data.efe_tex_center[shared_data.cut_cen_idx++] = (short)(ptnTbl[centre] / 2);
        }
    }

    /// <summary>Width of a pattern, 0 while its sheet isn't loaded.</summary>
    public int get_ptn_width(GameLib app, int ptn) => image_texture(app.all_idx[ptn]) == -1 ? 0 : app.all_ptn[ptn * 4 + 2];

    /// <summary>Height of a pattern, 0 while its sheet isn't loaded.</summary>
    public int get_ptn_height(GameLib app, int ptn) => image_texture(app.all_idx[ptn]) == -1 ? 0 : app.all_ptn[ptn * 4 + 3];

    /// <summary>Frees an image slot. Its patterns stay registered but draw nothing.</summary>
    public void Iimage_free(int num)
    {
        var texture = shared_data.all_img[num];
        if (texture == -1) return;
        deleteTexture(texture);
        shared_data.all_img[num] = -1;
        img_load_type[num] = 0;
        GSYS.res_unload_req_flg = 1;
    }

    public void image_delete(GameLib app, int imgIdx)
    {
        Iimage_free(imgIdx);
        app.img_type_tbl[imgIdx] = 0;
    }
}
