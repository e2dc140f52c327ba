using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// The queue of draw requests and the layers of a step. Everything seen in 2D passes through here; nothing is drawn
// before the step ends. The calls of Shapes, Sprites and Text fill the queue; nobody else writes it.
public sealed partial class gameSystem
{
    public const int RequestLimit = 5000, RunLimit = 300, LayerLimit = 6;

    /// <summary>Flags of a request: textured, and adding light. Higher bits only keep runs apart.</summary>
    const int Textured = 1, Adding = 16;

    /// <summary>Requests in the current layer; the index of the next one.</summary>
    public int req_cnt;

    /// <summary>Texture slot of a textured request.</summary>
    public int[] req_tno = new int[RequestLimit];

    /// <summary>Corners in world points, clockwise from the top left.</summary>
    public Vector3[][] req_vert = Rows.Of<Vector3>(RequestLimit, 4);

    /// <summary>Texture place of each corner, 0 to 1 from the bottom left.</summary>
    public Vector2[][] req_uv = Rows.Of<Vector2>(RequestLimit, 4);

    public Colour[][] req_col = Rows.Of<Colour>(RequestLimit, 4);

    /// <summary>4 for a quad, 3 for a triangle, 0 for nothing.</summary>
    public int[] req_vcnt = new int[RequestLimit];

    public int[] req_flg = new int[RequestLimit];

    /// <summary>The run to which a request belongs.</summary>
    public int[] req_mtl = new int[RequestLimit];

    /// <summary>Indices, flags and texture slot of each run of the flushed layer, and its depth mode.</summary>
    public int[] mtl_tcnt = new int[RunLimit], mtl_flg = new int[RunLimit], mtl_tno = new int[RunLimit], mtl_s = new int[RunLimit];

    /// <summary>The layer that is being filled: 1 to 6, or 7 when the step has used them all up.</summary>
    public int cam_layer = 1;

    /// <summary>The last layer of the step; what must lie over the game goes there.</summary>
    public int end_cam_layer = 1;

    /// <summary>Magnification of each layer, 1 = natural. Entry 7 serves those who ask after the last layer.</summary>
    public float[] layer_zoom = new float[LayerLimit + 2];

    /// <summary>3D objects requested in the current layer.</summary>
    public int g3d_req_cnt;

    /// <summary>Texels by which cuts are drawn in at least, unless they are shown at natural size.</summary>
    public float pofs;

    /// <summary>Pixels of the window for one logical point, and the black margins around the picture.</summary>
    public float view_scale = 1, view_x, view_y;

    /// <summary>Logical size of what the layers show.</summary>
    public int disp_width, disp_height;

    /// <summary>Cameras and quads of the layers 1 to 6.</summary>
    public Camera?[] gcam_tbl = new Camera?[LayerLimit + 1];
    public Mesh?[] gobj2d_tbl = new Mesh?[LayerLimit + 1];

    /// <summary>Camera and quads of the current layer; none past the last layer.</summary>
    public Camera? gcam;
    public Mesh? gobj2d;

    public void g2d_init(int w, int h)
    {
        var stage = Wk.platform.Stage;
        stage.Clear();
        GSYS.clear_objects();
        for (var layer = 1; layer <= LayerLimit; layer++)
        {
            stage.Cameras.Add(gcam_tbl[layer] = new Camera("camera " + layer));
            stage.Meshes.Add(gobj2d_tbl[layer] = new Mesh("mesh " + layer));
        }
        Array.Fill(layer_zoom, 1);
        clear_materials();
        pofs = 0;
        tex_font_init();
        (disp_width, disp_height) = (w, h);
        setClip(-screen_ofx, -screen_ofy, screen_width, screen_height);
        save_clip_idx = 0;
        clip_enable_flg = true;
    }

    /// <summary>Begins the drawing of a step.</summary>
    public void req_init()
    {
        for (var layer = 1; layer <= LayerLimit; layer++)
        {
            if (gcam_tbl[layer] is { } camera) camera.Active = false;
            if (gobj2d_tbl[layer] is { } mesh) mesh.Active = false;
        }
        for (var i = 0; i < tex_font_res.Count; i++) tex_font_res[i].Tidy();
        req_cnt = g3d_req_cnt = 0;
        cam_layer = 1;
        if (gameLibWork.game_end_flg == 4) gameLibWork.game_end_flg = 0;
    }

    /// <summary>Begins a layer that fills the screen.</summary>
    public void g2d_req_init(float zoom)
    {
        MeasureWindow();
        begin_layer(new Box(view_x, view_y, view_scale * disp_width, view_scale * disp_height),
            disp_height / 2 / zoom, disp_width / 2, disp_height / 2);
    }

    void MeasureWindow()
    {
        float width = Wk.platform.Width, height = Wk.platform.Height;
        view_scale = Math.Min(width / disp_width, height / disp_height);
        view_x = (width - view_scale * disp_width) * 0.5f;
        view_y = (height - view_scale * disp_height) * 0.5f;
    }

    /// <summary>Fits a picture that stands still into a window that has another size now.</summary>
    public void FitWindow()
    {
        var (scale, x, y) = (view_scale, view_x, view_y);
        MeasureWindow();
        if ((scale, x, y) == (view_scale, view_x, view_y)) return;
        foreach (var camera in gcam_tbl)
            if (camera is { Active: true, View: var view })
                camera.View = new Box(Fit(view.X - x) + view_x, Fit(view.Y - y) + view_y, Fit(view.Width), Fit(view.Height));

        float Fit(float pixels) => pixels * view_scale / scale;
    }

    /// <summary>Begins a layer inside a rectangle that shows the world around (cx, cy).</summary>
    public void g2d_req_init(float zoom, float x, float y, float w, float h, float cx, float cy) =>
        begin_layer(new Box(view_x + view_scale * x, view_y + view_scale * y, view_scale * w, view_scale * h), h * 0.5f / zoom, cx, cy);

    void begin_layer(Box view, float size, float x, float y)
    {
        bind_layer();
        if (gcam == null) return;
        gcam.View = view;
        gcam.Size = size;
        gcam.Near = 0.3f;
        gcam.Far = 5001;
        gcam.Position = new Vector3(x, y, 5000);
        // Half a turn about x: y then points down the screen.
        gcam.Rotation = new Quaternion(1, 0, 0, 0);
    }

    /// <summary>Makes camera and quads of the current layer ready; past the last layer there are none.</summary>
    void bind_layer()
    {
        (gcam, gobj2d) = cam_layer <= LayerLimit ? (gcam_tbl[cam_layer], gobj2d_tbl[cam_layer]) : (null, null);
        if (gcam == null || gobj2d == null) return;
        gcam.Depth = gcam.Layer = gobj2d.Layer = cam_layer;
        gcam.Active = gobj2d.Active = true;
    }

    /// <summary>Closes the layer: its requests become the quads that are shown.</summary>
    public void req_flush(int mode)
    {
        dynamic_font_pos_recalc();
        if (gobj2d != null) fill_mesh(gobj2d);
        if (req_cnt == 0 && g3d_req_cnt < 1) return;
        req_cnt = g3d_req_cnt = 0;
        if (cam_layer <= LayerLimit) cam_layer++;
        // What is queued without starting a new layer would otherwise replace the layer just closed.
        gcam = null;
        gobj2d = null;
    }

    /// <summary>Neighbours with equal flags and texture form a run, which is drawn at once.</summary>
    void fill_mesh(Mesh mesh)
    {
        mesh.Clear();
        var run = -1;
        for (var i = 0; i < req_cnt; i++)
        {
            var flags = req_flg[i];
            var textured = (flags & Textured) != 0;
            if (i == 0 || flags != req_flg[i - 1] || textured && req_tno[i] != req_tno[i - 1])
            {
                if (++run == RunLimit) return;
                mtl_tcnt[run] = 0;
                mtl_flg[run] = flags;
                mtl_tno[run] = textured ? req_tno[i] : 0;
                mtl_s[run] = 1 << 25;
                var glyphs = textured && req_tno[i] > 197 ? 1 : 0;
                var material = makeMaterial(0, 1, (flags >> 4) & 15, 1, textured ? 1 : 0, glyphs, 0, mtl_tno[run], 0);
                mesh.BeginRun(material);
            }
            req_mtl[i] = run;
            mtl_tcnt[run] += req_vcnt[i] == 4 ? 6 : req_vcnt[i];
            if (req_vcnt[i] > 0) mesh.Add(req_vert[i], req_uv[i], req_col[i], req_vcnt[i]);
        }
    }

    public void req_end() => end_cam_layer = Math.Max(cam_layer - 1, 1);

    /// <summary>Queues the cut (u, v, w, h) of a texture at a point, turned clockwise by roll degrees about (rcx, rcy) of the cut.</summary>
    public void drawImage(int tno, float x, float y, float u, float v, float w, float h, float sx, float sy, float roll,
        float rcx, float rcy, Colour col0, Colour col1, Colour col2, Colour col3, int flg, int hanten)
    {
        if (req_cnt >= RequestLimit || (uint)tno >= (uint)tex_tbl.Length || tex_tbl[tno] == null) return;
        var whole = new Box(u, v, w, h);
        if (roll == 0 && clip_enable_flg && !clip_cut(ref x, ref y, ref u, ref v, ref w, ref h, sx, sy, hanten)) return;
        var vert = req_vert[req_cnt];
        set_vert(vert, x, y, x + w * sx, y, x + w * sx, y + h * sy, x, y + h * sy);
        if (roll != 0) roll_vert(vert, 360 - roll, x + rcx * sx, y + rcy * sy);
        draw_in(ref u, ref w, whole.X, whole.Width, sx);
        draw_in(ref v, ref h, whole.Y, whole.Height, sy);
        set_uv(req_uv[req_cnt], tno, u, v, w, h, hanten);
        req_tno[req_cnt] = tno;
        queue(4, flg | Textured, col0, col1, col2, col3);
    }

    /// <summary>Queues a cut that goes on beyond its edges, such as a part of a map's light: nothing is drawn in, so that it doesn't swim as the map moves.</summary>
    public void draw_stretched(int tno, float x, float y, float u, float v, float w, float h, float scale, bool mirrored = false)
    {
        if (req_cnt >= RequestLimit || (uint)tno >= (uint)tex_tbl.Length || tex_tbl[tno] == null) return;
        var hanten = mirrored ? 1 : 0;
        if (clip_enable_flg && !clip_cut(ref x, ref y, ref u, ref v, ref w, ref h, scale, scale, hanten)) return;
        set_vert(req_vert[req_cnt], x, y, x + w * scale, y, x + w * scale, y + h * scale, x, y + h * scale);
        set_uv(req_uv[req_cnt], tno, u, v, w, h, hanten);
        req_tno[req_cnt] = tno;
        queue(4, Textured, Colour.White, Colour.White, Colour.White, Colour.White);
    }

    /// <summary>
    /// Draws the edges of a cut in so far that its outermost pixels show its outermost texels, and nothing of the neighbours
    /// on the sheet: a stretched window would otherwise fade at its rim. At natural size that is nothing. Tiles ask for more
    /// (pofs), because they meet between two pixels.
    /// </summary>
    void draw_in(ref float start, ref float length, float wholeStart, float wholeLength, float scale)
    {
        var pixels = Math.Abs(scale) * view_scale * layer_zoom[cam_layer];
        var inset = pixels == 1 ? 0 : Math.Max(pofs, 0.5f * (1 - 1 / pixels));
        if (inset == 0 || wholeLength <= 0) return;
        var shrink = Math.Max(wholeLength - 2 * inset, 0) / wholeLength;
        start = wholeStart + inset + (start - wholeStart) * shrink;
        length *= shrink;
    }

    /// <summary>Takes away what lies outside the clip rectangle; false when nothing is left.</summary>
    bool clip_cut(ref float x, ref float y, ref float u, ref float v, ref float w, ref float h, float sx, float sy, int hanten)
    {
        if (x < clip_x)
        {
            var cut = (clip_x - x) / sx;
            w -= cut;
            if (hanten == 0) u += cut;
            x = clip_x;
        }
        if (y < clip_y)
        {
            var cut = (clip_y - y) / sy;
            h -= cut;
            v += cut;
            y = clip_y;
        }
        if (x + w * sx > clip_x + clip_w)
        {
            var left = (clip_x + clip_w - x) / sx;
            if (hanten != 0) u += w - left;
            w = left;
        }
        if (y + h * sy > clip_y + clip_h) h = (clip_y + clip_h - y) / sy;
        return w > 0 && h > 0;
    }

    /// <summary>Queues a flat rectangle with a colour for each corner.</summary>
    public void fillRect(float x, float y, float w, float h, int flg, Colour col0, Colour col1, Colour col2, Colour col3)
    {
        if (req_cnt >= RequestLimit) return;
        if (clip_enable_flg)
        {
            float right = Math.Min(x + w, clip_x + clip_w), bottom = Math.Min(y + h, clip_y + clip_h);
            x = Math.Max(x, clip_x);
            y = Math.Max(y, clip_y);
            w = right - x;
            h = bottom - y;
            if (w <= 0 || h <= 0) return;
        }
        set_vert(req_vert[req_cnt], x, y, x + w, y, x + w, y + h, x, y + h);
        queue(4, flg, col0, col1, col2, col3);
    }

    public void fillTriangle(float x0, float y0, float x1, float y1, float x2, float y2, int flg, Colour col0, Colour col1, Colour col2)
    {
        if (req_cnt >= RequestLimit) return;
        set_vert(req_vert[req_cnt], x0, y0, x1, y1, x2, y2, 0, 0);
        queue(3, flg == Def.SPR_BLEND_ADD ? Adding : flg, col0, col1, col2, default);
    }

    /// <summary>Queues a line of thickness h.</summary>
    public void drawLine(float x0, float y0, float x1, float y1, Colour col, float h, int flg)
    {
        if (req_cnt >= RequestLimit) return;
        // In a small window a line would otherwise fall between the pixels.
        h = Math.Max(h, 1 / view_scale);
        var half = h * 0.5f;
        y0 -= half - 0.5f;
        y1 -= half - 0.5f;
        var length = Vector2.Distance(new(x0, y0), new(x1, y1)) + 1.4f;
        var vert = req_vert[req_cnt];
        set_vert(vert, x0, y0, x0 + length, y0, x0 + length, y0 + h, x0, y0 + h);
        var roll = MathF.Atan2(y0 - y1, x1 - x0) * 180 / MathF.PI;
        if (roll != 0) roll_vert(vert, roll, x0 + 0.5f, y0 + half);
        queue(4, flg, col, col, col, col);
    }

    void queue(int corners, int flg, in Colour col0, in Colour col1, in Colour col2, in Colour col3)
    {
        var col = req_col[req_cnt];
        (col[0], col[1], col[2], col[3]) = (col0, col1, col2, col3);
        req_vcnt[req_cnt] = corners;
        req_flg[req_cnt++] = flg;
    }

    public void set_vert(Vector3[] vert, float x0, float y0, float x1, float y1, float x2, float y2, float x3, float y3)
    {
        vert[0] = new(x0 + draw_ofx, y0 + draw_ofy, req_cnt);
        vert[1] = new(x1 + draw_ofx, y1 + draw_ofy, req_cnt);
        vert[2] = new(x2 + draw_ofx, y2 + draw_ofy, req_cnt);
        vert[3] = new(x3 + draw_ofx, y3 + draw_ofy, req_cnt);
    }

    /// <summary>Turns the corners about a logical point, counter-clockwise as seen on the screen.</summary>
    public void roll_vert(Vector3[] vert, float roll, float rcx, float rcy)
    {
        float cx = draw_ofx + rcx, cy = draw_ofy + rcy;
        var (sin, cos) = MathF.SinCos(roll * MathF.PI / 180);
        for (var i = 0; i < 4; i++)
        {
            float x = vert[i].X - cx, y = vert[i].Y - cy;
            vert[i].X = cx + cos * x + sin * y;
            vert[i].Y = cy - sin * x + cos * y;
        }
    }

    /// <summary>Texture places of a cut in pixels; hanten mirrors left and right.</summary>
    public void set_uv(Vector2[] uv, int tno, float x, float y, float w, float h, int hanten)
    {
        float width = tex_getWidth(tno), height = tex_getHeight(tno);
        float left = x / width, right = (x + w) / width;
        if (hanten != 0) (left, right) = (right, left);
        float top = 1 - y / height, bottom = 1 - (y + h) / height;
        uv[0] = new(left, top);
        uv[1] = new(right, top);
        uv[2] = new(right, bottom);
        uv[3] = new(left, bottom);
    }
}
