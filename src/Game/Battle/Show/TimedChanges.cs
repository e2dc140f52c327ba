using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Colours, opacities, places, turns and sizes that change over some steps: five tables of 30 rows. A row begins with its
// actor, -1 when it is free; a request too many is lost; running ones are never replaced.
public sealed partial class GameLib
{
    /// <summary>Opacity: actor, goal in percent, time, wait and step reached (all times in steps).</summary>
    public short[,] btl_chr_alpha_req = new short[30, 5];

    /// <summary>Colour: actor; red, green and blue of the goal, 0 to 255; time, wait, step.</summary>
    public short[,] btl_chr_color_req = new short[30, 7];

    /// <summary>Place: actor, time, wait, step (two columns are spare); goal and start in the scene.</summary>
    public short[,] btl_chr_trans_req = new short[30, 6];
    public Vector3[,] btl_chr_trans_reqf = new Vector3[30, 2];

    /// <summary>Turn: actor, time, wait, step; goal and start.</summary>
    public short[,] btl_chr_rotate_req = new short[30, 4];
    public Quaternion[,] btl_chr_rotate_reqf = new Quaternion[30, 2];

    /// <summary>Size: actor, time, wait, step, goal and start in percent.</summary>
    public short[,] btl_chr_scale_req = new short[30, 6];
}

public sealed partial class gameSystem
{
    const int ChangeRows = 30;

    // Columns of the tables; behind the time lie the wait and the step.
    const int ColourTime = 4, AlphaGoal = 1, AlphaTime = 2, MoveTime = 1,
        ScaleGoal = 4, ScaleStart = 5;

    static int FreeChange(short[,] table)
    {
        for (var row = 0; row < ChangeRows; row++)
            if (table[row, 0] == -1) return row;
        return -1;
    }

    static int Take(short[,] table, int idx, int timeColumn, int time, int wait)
    {
        var row = FreeChange(table);
        if (row < 0) return row;
        table[row, 0] = (short)idx;
        (table[row, timeColumn], table[row, timeColumn + 1], table[row, timeColumn + 2]) = ((short)time, (short)wait, 0);
        return row;
    }

    /// <summary>Counts a row on. False while it is free or waits; otherwise the step it is in, and whether that is its last.</summary>
    static bool Due(short[,] table, int row, int timeColumn, out int step, out bool last)
    {
        step = 0;
        last = false;
        if (table[row, 0] == -1) return false;
        if (table[row, timeColumn + 1] > 0)
        {
            table[row, timeColumn + 1]--;
            return false;
        }
        step = table[row, timeColumn + 2]++;
        last = step >= table[row, timeColumn];
        return true;
    }

    /// <summary>The same for moves, turns and sizes: as long as one waits or runs, so does the battle.</summary>
    static bool DueMove(GameLib app, short[,] table, int row, out int step, out bool last)
    {
        app.chr_move_flg |= table[row, 0] != -1;
        return Due(table, row, MoveTime, out step, out last);
    }

    public void btl_chr_color_req_set(GameLib app, int idx, int r, int g, int b, int time, int wait)
    {
        var table = app.btl_chr_color_req;
        if (Take(table, idx, ColourTime, time, wait) is >= 0 and var row) (table[row, 1], table[row, 2], table[row, 3]) = ((short)r, (short)g, (short)b);
    }

    public void btl_chr_color_req_chk(GameLib app)
    {
        var table = app.btl_chr_color_req;
        for (var row = 0; row < ChangeRows; row++)
        {
            if (!Due(table, row, ColourTime, out var step, out var last)) continue;
            int idx = table[row, 0];
            var share = last ? 1 : (float)step / table[row, ColourTime];
            var old = new Vector3(app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2]);
            var colour = Vector3.Lerp(old, new Vector3(table[row, 1], table[row, 2], table[row, 3]) / 255, share);
            if (last)
            {
                if (idx < app.btl_chr_max) (app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2]) = (colour.X, colour.Y, colour.Z);
                table[row, 0] = -1;
            }
            g3d_col_set_chr(app, idx, colour.X, colour.Y, colour.Z, app.btl_chr_alpha[idx] / 100f, 0);
        }
    }

    public void btl_chr_alpha_req_set(GameLib app, int idx, int alpha, int time, int wait)
    {
        if (Take(app.btl_chr_alpha_req, idx, AlphaTime, time, wait) is >= 0 and var row) app.btl_chr_alpha_req[row, AlphaGoal] = (short)alpha;
    }

    public void btl_chr_alpha_req_chk(GameLib app)
    {
        var table = app.btl_chr_alpha_req;
        for (var row = 0; row < ChangeRows; row++)
        {
            if (!Due(table, row, AlphaTime, out var step, out var last)) continue;
            int idx = table[row, 0], goal = table[row, AlphaGoal], start = idx < app.btl_chr_max ? app.btl_chr_alpha[idx] : 100;
            var alpha = last ? goal : start + (goal - start) * step / table[row, AlphaTime];
            if (last)
            {
                if (idx < app.btl_chr_max) app.btl_chr_alpha[idx] = (short)goal;
                table[row, 0] = -1;
            }
            Tint(app, idx, alpha / 100f);
        }
    }

    /// <summary>Moves an actor; it starts fast and slows down.</summary>
    public void btl_chr_trans_req_set(GameLib app, int idx, Vector3 vec, float fov, int time, int wait)
    {
        if (Take(app.btl_chr_trans_req, idx, MoveTime, time, wait) is not (>= 0 and var row)) return;
        (app.btl_chr_trans_reqf[row, 0], app.btl_chr_trans_reqf[row, 1]) = (vec, Vector3.Zero);
        app.chr_move_flg = true;
    }

    /// <summary>Share of the way after a step.</summary>
    static float EaseOut(int step, int time) => Math.Clamp(1.5f * step / time - step * (step - 1) / (2f * time * time), 0, 1);

    public void btl_chr_trans_req_chk(GameLib app)
    {
        var table = app.btl_chr_trans_req;
        for (var row = 0; row < ChangeRows; row++)
        {
            if (!DueMove(app, table, row, out var step, out var last)) continue;
            ref var goal = ref app.btl_chr_trans_reqf[row, 0];
            ref var start = ref app.btl_chr_trans_reqf[row, 1];
            if (GSYS.cobj_data_obj[ModelSlot(app, table[row, 0])] is { } model)
            {
                if (step == 0) start = model.WorldPosition;
                model.WorldPosition = last ? goal : Vector3.Lerp(start, goal, EaseOut(step, table[row, MoveTime]));
            }
            if (last) table[row, 0] = -1;
        }
    }

    public void btl_chr_rotate_req_set(GameLib app, int idx, Vector3 vec, int time, int wait) =>
        btl_chr_rotate_req_set2(app, idx, Node.Euler(vec.X, vec.Y, vec.Z), time, wait);

    public void btl_chr_rotate_req_set2(GameLib app, int idx, Quaternion qua, int time, int wait)
    {
        if (Take(app.btl_chr_rotate_req, idx, MoveTime, time, wait) is not (>= 0 and var row)) return;
        (app.btl_chr_rotate_reqf[row, 0], app.btl_chr_rotate_reqf[row, 1]) = (qua, Quaternion.Identity);
        app.chr_move_flg = true;
    }

    public void btl_chr_rotate_req_chk(GameLib app)
    {
        var table = app.btl_chr_rotate_req;
        for (var row = 0; row < ChangeRows; row++)
        {
            if (!DueMove(app, table, row, out var step, out var last)) continue;
            ref var goal = ref app.btl_chr_rotate_reqf[row, 0];
            ref var start = ref app.btl_chr_rotate_reqf[row, 1];
            if (GSYS.cobj_data_obj[ModelSlot(app, table[row, 0])] is { } model)
            {
                if (step == 0) start = model.Rotation;
                model.Rotation = last ? goal : Quaternion.Lerp(start, goal, EaseOut(step, table[row, MoveTime]));
            }
            if (last) table[row, 0] = -1;
        }
    }

    public void btl_chr_scale_req_set(GameLib app, int idx, int scale, int time, int wait)
    {
        var table = app.btl_chr_scale_req;
        if (Take(table, idx, MoveTime, time, wait) is not (>= 0 and var row)) return;
        (table[row, ScaleGoal], table[row, ScaleStart]) = ((short)scale, (short)(app.btl_chr_scale[idx, 0] * 100));
        app.chr_move_flg = true;
    }

    /// <summary>Width and height change by the same amount; the depth stays. The width of mirrored models is negative.</summary>
    public void btl_chr_scale_req_chk(GameLib app)
    {
        var table = app.btl_chr_scale_req;
        for (var row = 0; row < ChangeRows; row++)
        {
            if (!DueMove(app, table, row, out var step, out var last)) continue;
            int idx = table[row, 0];
            ref var width = ref app.btl_chr_scale[idx, 0];
            ref var height = ref app.btl_chr_scale[idx, 1];
            var more = last ? 0 : (float)(table[row, ScaleGoal] - table[row, ScaleStart]) / table[row, MoveTime] / 100 * step;
            var side = width < 0 ? -1 : 1;
            if (last)
            {
                height += side * (table[row, ScaleGoal] / 100f - width);
                width = table[row, ScaleGoal] / 100f;
                table[row, 0] = -1;
            }
            ShowSize(app, idx, width + more, height + side * more);
        }
    }

    public void mov_rol_req_reset(GameLib app)
    {
        for (var row = 0; row < ChangeRows; row++) app.btl_chr_trans_req[row, 0] = app.btl_chr_rotate_req[row, 0] = -1;
    }

    public void g3d_col_set_chr(GameLib app, int chr_idx, float r, float g, float b, float a, int max_ofs) =>
        g3d_col_set_chr_sub(app, chr_idx, r, g, b, a, max_ofs, -1, "");

    /// <summary>The one way to tint an actor, or the part ren_name of it. One without opacity waits below the ground.</summary>
    public void g3d_col_set_chr_sub(GameLib app, int chr_idx, float r, float g, float b, float a, int max_ofs, int hako_idx, string ren_name)
    {
        const int sixthEnemy = 5;
        const float belowGround = -7;
        var party = chr_idx < app.btl_ply_max + max_ofs;
        var slot = party ? CharacterOf(app, chr_idx) : COBJ_EMY_TOP + chr_idx - app.btl_ply_max;
        if (slot < 0) return;
        var light = btl_chr_amb_light_col_tbl[Math.Clamp((int)app.keep_btl_field, 0, btl_chr_amb_light_col_tbl.Length - 1)];
        var colour = new Colour(r * light[0], g * light[1], b * light[2], a * light[3]);
        if (ren_name == "") g3d_col_set(slot, colour);
        else g3d_col_set2(slot, colour, ren_name);
        if (max_ofs != 0) return;

        var shadowless = (app.btl_chr_flg2[chr_idx] & (ShelledActor | BrokenShell)) == ShelledActor;
        g3d_col_set(party ? COBJ_SHADOW_TOP + slot : COBJ_EMY_SHADOW_TOP + chr_idx - app.btl_ply_max, new Colour(1, 1, 1, shadowless ? 0 : a * 0.7f));
        if (chr_idx - app.btl_ply_max == sixthEnemy) return;
        if (GSYS.cobj_data_obj[slot] is { } model)
        {
            var place = model.WorldPosition;
            if (a == 0) model.WorldPosition = place with { Y = belowGround };
            else if (app.btl_chr_alpha_now[chr_idx] == 0)
                model.WorldPosition = place with
                {
                    Y = party ? app.btl_chr_pos_dat[chr_idx, 1] : emy_pos_get(app, chr_idx, app.btl_chr_area[chr_idx] - FirstEnemyArea, 1),
                };
        }
        app.btl_chr_alpha_now[chr_idx] = a;
    }
}
