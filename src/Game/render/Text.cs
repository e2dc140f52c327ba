namespace Velmoria;

// Text in the current colour and size. x and y are the top left of the text.
public sealed partial class gameSystem
{
    /// <summary>Current text size in points.</summary>
    public int font_size = 20;
    public short font_render_flg;

    // TODO(build): load the fonts
    public void tex_font_init() { }
    // TODO(build): 0 large, 1 small
    public void set_font_type(int type) { }
    // TODO(build): text size; two less in English
    public void set_font_type2(int size) { }
    // TODO(build): width of a text in points
    public int str_getWidth(string? str) => 0;
    // TODO(build): draw at most moji_max characters; x behind them
    public int drawString_sub(string str, int x, int y, int write_flg, int moji_max) => 0;
    // TODO(build): text without offsets
    public void drawString_wt(string str, int x, int y) { }
    // TODO(build): text
    public void _drawString(string str, int x, int y) { }
    // TODO(build): text
    public void _drawStringWidth(string str, int x, int y) { }
    // TODO(build): text
    public void drawString(string str, int x, int y, int pri = 0, int buff_mode = 0) { }
    // TODO(build): text centred on x
    public void drawStringCenter(string str, int x, int y) { }
    // TODO(build): text centred on x
    public int _drawStringWidthCenter(string str, int x, int y) => 0;
    // TODO(build): text that ends at x
    public void _drawStringRight(string str, int x, int y) { }
    // TODO(build): text, centred with bit 1
    public void j_drawString(GameLib app, string str, int x, int y, int flg) { }
    // TODO(build): styled text: 1 centred, 2 bold, 4 outline, 8 shadow
    public void drawString_sub(GameLib app, string str, int x, int y, int type) { }
    // TODO(build): styled text, one character every ofx points
    public void drawString_sub(GameLib app, string str, int x, int y, int type, int ofx) { }
    public void drawString_sub_2(GameLib app, string str, int x, int y, int type, int ofx) => drawString_sub(app, str, x, y, type, ofx);
    // TODO(build): number in full-width digits
    public string get_str_large_num(GameLib app, int data, int zketa) => "";
    // TODO(build): the same for large values
    public string get_str_large_numL(GameLib app, long data, int zketa) => "";
}
