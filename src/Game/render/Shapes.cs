using Velmoria.Engine;

namespace Velmoria;

// Flat shapes in the current colour or a given one. Colours are 0xRRGGBB, alphas percent unless a call says otherwise.
public sealed partial class gameSystem
{
    /// <summary>The current colour of shapes and text.</summary>
    public Colour req_col2 = Colour.White;

    // TODO(build): set the current colour from 0xRRGGBB, opaque
    public void __setColor(GameLib app, int col) { }
    public void __setColor(int col) => __setColor(gameLibWork, col);
    public void setColor(int rgb) => __setColor(gameLibWork, rgb);
    public void setColor_2(int rgb) => __setColor(gameLibWork, rgb);
    public void setColor_2(GameLib app, int rgb) => __setColor(app, rgb);
    // TODO(build): the breathing percentage of a highlight in this step
    public int keypad_col_par_get() => 0;
    // TODO(build): the same for a given time
    public int keypad_col_par_get_sub(int wait, int time) => 0;
    // TODO(build): rectangle in the current colour; 0, 0, 960, 640 covers the whole screen
    public void _fillRect(int x, int y, int sx, int sy) { }
    // TODO(build): rectangle in the current colour without the 2D offset
    public void fillRect(int x, int y, int w, int h, int flg = 0) { }
    // TODO(build): rectangle in 0xAARRGGBB; 0, 0, 960, 640 covers the whole screen
    public void fillRectRGB(int sx, int sy, int szx, int szy, int col, int pri = 0, int buff_mode = 0) { }
    // TODO(build): rectangle with alpha 0 to 255
    public void fillRect_halfRGB(int x, int y, int w, int h, int rgb, int alpha, int blend) { }
    // TODO(build): rectangle in the current colour at alpha percent
    public void fillRect_half(int x, int y, int w, int h, int alpha) { }
    // TODO(build): gradient, vec 0 from top to bottom
    public void fillRectGradationRGB(int sx, int sy, int szx, int szy, int rgb0, int rgb1, int alpha0, int alpha1, int vec) { }
    // TODO(build): the same without the 2D offset
    public void fill_gradation(int x, int y, int w, int h, int rgb0, int rgb1, int alpha0, int alpha1, int blend, int vec) { }
    // TODO(build): thin line in the current colour
    public void drawLine(int x0, int y0, int x1, int y1) { }
    // TODO(build): outline of an ellipse
    public void drawCirclePoly(int rx, int ry, int cen_x, int cen_y, int z, int color, int fast_angle, int angle_max, int flg = 0) { }
    // TODO(build): filled sector, 0 degrees up, clockwise
    public void fillCirclePoly2(int rx, int ry, int cen_x, int cen_y, int z, int col, int col2, float fast_angle, float angle_max, int flg) { }
    // TODO(build): flat triangle
    public void fillTrianglePoly(int x1, int y1, int x2, int y2, int x3, int y3, int z, int color, int flg) { }
    // TODO(build): flat triangle from its coordinates
    public void drawTriangle_col(int[] point, int point_cnt, int deg, int[] col, int col_cnt, int blend_mode) { }
    // TODO(build): sine of whole degrees, 65,536 = 1
    public int sin_get(int ang) => 0;
    // TODO(build): cosine of whole degrees, 65,536 = 1
    public int cos_get(int ang) => 0;
}
