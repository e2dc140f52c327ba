namespace Velmoria;

// Sprites, patterns and numbers. Zoom, alpha and tint are percent; turns are degrees clockwise about the centre of the cut.
public sealed partial class gameSystem
{
    /// <summary>Non-zero halves what IdrawImageNumCut draws.</summary>
    public sbyte chr_draw_scale_half_flg;

    // TODO(build): sprite; flg 4096 adds light, 8192 darkens
    public void SprReqSub(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy, int turn, int pri, int flg, int alpha, int rgb_alpha) { }
    // TODO(build): sprite with scales as factors
    public void SprReqSubF(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, int turn, int pri, int flg, int alpha, int rgb_alpha) { }
    // TODO(build): sprite in a colour
    public void SprReqSubRGB(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, int turn, int pri, int flg, int alpha, int rgb) { }
    // TODO(build): plain sprite
    public void SprReq(int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy, int turn = 0, int pri = 0, int flg = 0) { }
    // TODO(build): pattern; alpha_flg 0 opaque, 1 half, 2 adding, 4 dark, 5 at draw_req_alpha
    public void draw_ptn_sub(GameLib app, int ptn, int x, int y, int scalex, int scaley, int alpha_flg) { }
    // TODO(build): pattern rectangle on another image slot
    public void draw_ptn_sub(GameLib app, int ptn, int x, int y, int img, int zoom) { }
    // TODO(build): pattern with all choices
    public void draw_ptn_sub2(GameLib app, int ptn, int x, int y, int zoomx, int zoomy, int flg, int alpha, int rgb_alpha, int ofx, int ofy, int ofw, int ofh, int deg, int pri = 0) { }
    // TODO(build): a whole image slot
    public void java__drawImageNum(int idx, int x, int y) { }
    // TODO(build): a cut of an image slot
    public void IdrawImageNumCut(int num, int x, int y, int px, int py, int sx, int sy) { }
    // TODO(build): a cut of a texture at natural size; mode 1 adds the 2D offsets
    public void drawAtPointMapBuff_Write(int tex_idx, int x, int y, int wx, int wy, int szx, int szy, int mode) { }
    // TODO(build): the same
    public void drawAtPointMapBuff_Write_id(int tex_idx, int x, int y, int wx, int wy, int szx, int szy, int mode) { }
    // TODO(build): a chip of the map's tile set
    public void id_drawImageNum(GameLib app, int idx, int x, int y) { }
    // TODO(build): number in digit patterns, last digit at psX
    public void draw_kazu_img_sub(GameLib app, int data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size) { }
    // TODO(build): number as text, last digit at psX
    public void draw_kazu_str_sub(GameLib app, int data, int zketa, int psX, int psY, int mode, int type, int ofs) { }
}
