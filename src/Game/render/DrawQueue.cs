using Velmoria.Engine;

namespace Velmoria;

// The queue of draw requests and the layers of a step.
// Everything seen in 2D passes through here; nothing is drawn before the step ends.
public sealed partial class gameSystem
{
    public const int RequestLimit = 5000;
    /// <summary>Requests in the current layer.</summary>
    public int req_cnt;
    /// <summary>The layer that is being filled, 1 to 6.</summary>
    public int cam_layer = 1;
    /// <summary>The last layer of the step.</summary>
    public int end_cam_layer = 1;
    /// <summary>Magnification of each layer, 1 = natural.</summary>
    public float[] layer_zoom = new float[7];
    /// <summary>3D objects requested in the current layer.</summary>
    public int g3d_req_cnt;
    /// <summary>Texels by which every cut is drawn in, so that neighbours on a sheet don't shine through.</summary>
    public float pofs;
    /// <summary>Pixels of the window for one logical point, and the black margins around the picture.</summary>
    public float view_scale = 1, view_x, view_y;
    /// <summary>Logical size of what the layers show.</summary>
    public int disp_width, disp_height;
    /// <summary>Camera and quads of the current layer.</summary>
    public Camera? gcam;
    public Mesh? gobj2d;

    // TODO(build): make the six layers
    public void g2d_init(int w, int h) { }
    // TODO(build): begin the drawing of a step
    public void req_init() { }
    // TODO(build): begin a layer that fills the screen
    public void g2d_req_init(float zoom) { }
    // TODO(build): begin a layer inside a rectangle
    public void g2d_req_init(float zoom, float x, float y, float w, float h, float cx, float cy) { }
    // TODO(build): close the layer
    public void req_flush(int mode) { }
    // TODO(build): end the drawing of a step
    public void req_end() { }
    // TODO(build): queue a textured quad
    public void drawImage(int tno, float x, float y, float u, float v, float w, float h, float sx, float sy, float roll, float rcx, float rcy, Colour col0, Colour col1, Colour col2, Colour col3, int flg, int hanten) { }
    // TODO(build): queue a flat quad
    public void fillRect(float x, float y, float w, float h, int flg, Colour col0, Colour col1, Colour col2, Colour col3) { }
    // TODO(build): queue a flat triangle
    public void fillTriangle(float x0, float y0, float x1, float y1, float x2, float y2, int flg, Colour col0, Colour col1, Colour col2) { }
    // TODO(build): queue a line
    public void drawLine(float x0, float y0, float x1, float y1, Colour col, float h, int flg) { }
}
