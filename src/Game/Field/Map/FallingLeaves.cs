namespace Velmoria;

// While the tree forgets, its leaves fall past everybody who stands under the open sky.
public sealed partial class gameSystem
{
    const int LeafCount = 30, LeafImage = 102, LeafPattern = 249, LeafMargin = 80;

    /// <summary>Leaves come down where clouds slide by and the gloom of the falling leaves lies over the land.</summary>
    bool LeavesFallHere(GameLib app)
    {
        if (app.scr_flg[SF_LEAF_FALL] == 0 || app.map_top_obj_on == 0 || app.map_top_obj_type != SlidingCloud) return false;
        foreach (var veil in top_half_area_tbl)
            if (veil[0] is SF_SOLMAREA_VEIL or SF_UMBRELIA_VEIL or SF_VELMORIA_VEIL && veil[1] == app.scr_hensu[SV_MAP_NO] && app.scr_flg[veil[0]] != 0) return true;
        return false;
    }

    /// <summary>Every leaf's place follows from its number and the time: none has to be kept, and all stay put when the view moves.</summary>
    void falling_leaves_draw(GameLib app)
    {
        if (!LeavesFallHere(app)) return;
        var cut = chr_ptn.AsSpan(LeafPattern * 6, 6);
        var texture = image_texture(chr_ptn_idx_tbl[LeafImage][1]);
        int width = screen_width + 2 * LeafMargin, height = screen_height + 2 * LeafMargin;
        for (var i = 0; i < LeafCount; i++)
        {
            // Larger ones are nearer and come down faster.
            int near = i * 7 % 10, period = 90 + i * 13 % 50;
            var swing = MathF.Sin(MathF.Tau * (app.sysTim + i * 37) / period);
            var x = i * 397 + (int)(28 * swing) - app.sysTim * (3 + near) / 12 - app.scr_x;
            // Three leaves share a pace; a third of the height apart they never gather in a heap.
            var y = i / 10 * height / 3 + near * 131 + app.sysTim * (9 + near) / 8 - app.scr_y;
            var zoom = 26 + 3 * near;
            SprReqSub(texture, Around(x, width) - screen_ofx, Around(y, height) - screen_ofy, cut[0], cut[1], cut[2], cut[3], 0, 0, zoom, zoom,
                (int)(55 * swing) + i * 47, 0, 0, 90, 100);
        }

        static int Around(int at, int size) => (at % size + size) % size - LeafMargin;
    }
}
