namespace Velmoria;

// The rectangle that cuts quads and text. Rotated sprites, lines and triangles pass it.
public sealed partial class gameSystem
{
    /// <summary>Clip rectangle in logical points.</summary>
    public int clip_x, clip_y, clip_w, clip_h;

    /// <summary>False while a layer's own rectangle does the cutting. Text is always cut.</summary>
    public bool clip_enable_flg = true;

    /// <summary>Remembered clip rectangles (x, y, w, h) and how many there are.</summary>
    public int[][] save_clip = Rows.Of<int>(10, 4);
    public int save_clip_idx;

    /// <summary>Sets the clip rectangle, kept within the screen.</summary>
    public void setClip(int x, int y, int sx, int sy)
    {
        clip_x = Math.Max(x, -screen_ofx);
        clip_y = Math.Max(y, -screen_ofy);
        clip_w = x + sx > screen_width ? screen_width - clip_x : x < -screen_ofx ? sx + x + screen_ofx : sx;
        clip_h = y + sy > screen_height ? screen_height - clip_y : y < -screen_ofy ? sy + y + screen_ofy : sy;
    }

    /// <summary>Remembers the clip rectangle. Past ten levels the outermost ones stay as they are.</summary>
    public void setClipPush()
    {
        if (save_clip_idx < save_clip.Length)
        {
            var saved = save_clip[save_clip_idx];
            (saved[0], saved[1], saved[2], saved[3]) = (clip_x, clip_y, clip_w, clip_h);
        }
        save_clip_idx++;
    }

    /// <summary>Brings the rectangle remembered last back.</summary>
    public void setClipPop()
    {
        if (save_clip_idx == 0) return;
        if (--save_clip_idx >= save_clip.Length) return;
        var saved = save_clip[save_clip_idx];
        setClip(saved[0], saved[1], saved[2], saved[3]);
    }
}
