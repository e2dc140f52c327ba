using Velmoria.Engine;

namespace Velmoria;

// Texture slots, image slots and the sheets in them.
public sealed partial class gameSystem
{
    /// <summary>Texture slots: 0 to 57 as the image slots, 58 to 69 the system's own, 108 to 113 enemies, 198 and 199 glyphs.</summary>
    public Texture?[] tex_tbl = new Texture?[200];
    /// <summary>1 where the image slot's texture is a shared asset that is only forgotten when freed.</summary>
    public byte[] img_load_type = new byte[256];
    public bool[] cobj_tex_del_flg = new bool[200];

    // TODO(build): texture from PNG bytes; the slot, or -1
    public int makeTexture(int no, byte[] buff, int type) => 0;
    // TODO(build): texture by asset name; the slot, or -1
    public int makeTexture_png(int no, string name, int type) => 0;
    // TODO(build): empty a texture slot
    public void deleteTexture(int no) { }
    // TODO(build): forget a shared texture
    public void deleteTexture2(int no) { }
    // TODO(build): width in pixels, 0 when empty
    public int tex_getWidth(int no) => 0;
    // TODO(build): height in pixels, 0 when empty
    public int tex_getHeight(int no) => 0;
    // TODO(build): load a sheet from a data file and register its patterns
    public void image_ptn_set_name(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal) { }
    // TODO(build): the same by file name
    public void java_image_ptn_set_file(GameLib app, string file, int imgIdx, short[]? ptnTbl, int ptnIdx, int pal, int cen_flg) { }
    // TODO(build): load a sheet by asset name and register its patterns
    public void image_ptn_set_name_png(GameLib app, string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal) { }
    // TODO(build): the same by whole name
    public void java_image_ptn_set_file_png(GameLib app, string file, int imgIdx, short[]? ptnTbl, int ptnIdx, int pal, int cen_flg) { }
    // TODO(build): load a whole picture into an image slot
    public int image_set_png(GameLib app, string name, int imgIdx) => 0;
    // TODO(build): width of a pattern, 0 when its sheet isn't loaded
    public int get_ptn_width(GameLib app, int ptn) => 0;
    // TODO(build): height of a pattern, 0 when its sheet isn't loaded
    public int get_ptn_height(GameLib app, int ptn) => 0;
    // TODO(build): free an image slot
    public void Iimage_free(int num) { }
    // TODO(build): free an image slot and clear its kind
    public void image_delete(GameLib app, int imgIdx) { }
    // TODO(build): free the portraits
    public void ctl_img_free(GameLib app) { }
    // TODO(build): load one of the system's own textures
    public void image_set_tbl(int idx) { }
    // TODO(build): load the on-screen pad
    public void app_image_load() { }
    // TODO(build): release the on-screen pad
    public void app_image_delate(GameLib? app = null) { }
    // TODO(build): load groups of system sheets
    public void char_font_set(GameLib app, int flg) { }
}
