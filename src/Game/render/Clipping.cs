namespace Velmoria;

// The rectangle that cuts quads and text. Rotated sprites, lines and triangles pass it.
public sealed partial class gameSystem
{
    /// <summary>Clip rectangle in logical points.</summary>
    public int clip_x, clip_y, clip_w, clip_h;
    /// <summary>False while a layer's own rectangle does the cutting. Text is always cut.</summary>
    public bool clip_enable_flg = true;
    public int[][] save_clip = Rows.Of<int>(10, 4);
    public int save_clip_idx;

    // TODO(build): set the clip rectangle
    public void setClip(int x, int y, int sx, int sy) { }
    // TODO(build): remember the clip rectangle
    public void setClipPush() { }
    // TODO(build): restore the remembered clip rectangle
    public void setClipPop() { }
}
