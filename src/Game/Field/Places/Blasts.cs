namespace Velmoria;

// A bomb that is thrown bursts where it comes down. The blast breaks what could be carried, sets off other bombs, and sparks fly.
public sealed partial class GameLib
{
    /// <summary>Sparks of what is struck: kind, steps left, row that tells the middle of its picture, and place on the map.</summary>
    public sbyte[] brk_hit_atr = new sbyte[10], brk_hit_cnt = new sbyte[10], gchr_dam_atb = new sbyte[10];
    public short[] brk_chr_x = new short[10], brk_chr_y = new short[10];

    /// <summary>Pieces of a blast: steps left, size in pixels, and place and speed in 1/32 pixel.</summary>
    public sbyte[] tama_flg = new sbyte[20];
    public short[] tama_size_x = new short[20], tama_size_y = new short[20];
    public int[] tama_x = new int[20], tama_y = new int[20], tama_spd_x = new int[20], tama_spd_y = new int[20];
}

public sealed partial class gameSystem
{
    /// <summary>Kinds of sparks: of things that break, of flames, and of a whole bomb.</summary>
    const int SparkOfWood = 0, SparkOfFire = 1, SparkOfBomb = 4;

    const int BombSound = 31;

    /// <summary>Puts a spark onto the map; there are ten at most, and one at a place.</summary>
    void Spark(GameLib app, int kind, int x, int y, int steps)
    {
        var free = -1;
        for (var i = app.brk_hit_cnt.Length - 1; i >= 0; i--)
        {
            if (app.brk_hit_cnt[i] == 0) free = i;
            else if (app.brk_chr_x[i] == x && app.brk_chr_y[i] == y) return;
        }
        if (free < 0) return;
        (app.brk_hit_atr[free], app.gchr_dam_atb[free], app.brk_hit_cnt[free]) = ((sbyte)kind, (sbyte)kind, (sbyte)steps);
        (app.brk_chr_x[free], app.brk_chr_y[free]) = ((short)x, (short)y);
    }

    /// <summary>Sparks stand still while a scene or a menu has the field.</summary>
    void FadeSparks(GameLib app)
    {
        if ((app.scr_flg[SF_EVENT_RUN] != 0 && app.scr_flg[SF_SPARKS_GO_ON] == 0) || app.mnuFlg != 0 || app.magSelFlg != 0) return;
        for (var i = 0; i < app.brk_hit_cnt.Length; i++)
            if (app.brk_hit_cnt[i] > 0) app.brk_hit_cnt[i]--;
    }

    public void DrawSparks(GameLib app)
    {
        for (var i = 0; i < app.brk_hit_cnt.Length; i++)
        {
            if (app.brk_hit_cnt[i] <= 0) continue;
            var second = app.brk_hit_atr[i] == SparkOfFire ? app.brk_hit_cnt[i] & 1 : 0;
            var middle = dam_cen_tbl[second != 0 ? 5 : app.gchr_dam_atb[i]];
            var (x, y) = OnScreen(app, app.brk_chr_x[i], app.brk_chr_y[i]);
            draw_ptn_sub2(app, dam_ptn_tbl[app.brk_hit_atr[i]] + second, x - middle[0], y - middle[1], 100, 100, 0, 100, 100, 0, 0, 0, 0, 0);
        }
    }

    /// <summary>A bomb is gone, and leaves a blast in the shape of a cross.</summary>
    void Burst(GameLib app, int bomb)
    {
        app.gchr_flg[bomb] |= ChrFlag.Hidden;
        var (x, y) = BoxMiddle(app, bomb);
        // The next one stands where this one did at first, also in a game that is saved now.
        SetPosition(app, bomb, app.gchr_make_x[bomb], app.gchr_make_y[bomb]);
        var pieces = mag_bom_tbl[0];
        for (var i = 0; pieces[i][0] != -1; i++)
        {
            int dx = pieces[i][0], dy = pieces[i][1], time = pieces[i][2], degrees = pieces[i][3], speed = pieces[i][4];
            var free = Array.IndexOf(app.tama_flg, (sbyte)0);
            if (free < 0) return;
            const int size = 120;
            app.tama_flg[free] = (sbyte)time;
            app.tama_size_x[free] = app.tama_size_y[free] = size;
            (app.tama_x[free], app.tama_y[free]) = (32 * (x + dx - size / 2), 32 * (y + dy - size / 2));
            (app.tama_spd_x[free], app.tama_spd_y[free]) = FlightSpeed(degrees, speed == 0 ? 1 : speed * 32);
            Spark(app, i == 0 ? SparkOfBomb : SparkOfFire, x + dx, y + dy, time);
            if (i != 0) continue;
            snd_req_sub(app, BombSound, 1);
            efe_set(app, Shake, 10, 1, 2, 0);
        }
    }

    static (int X, int Y) BoxMiddle(GameLib app, int num) => (app.gchr_x[num] + app.gchr_atr_size_x[num] / 2, app.gchr_y[num] + app.gchr_atr_size_y[num] / 2);

    /// <summary>Moves the pieces of blasts, and strikes what they meet.</summary>
    void BlastStep(GameLib app)
    {
        for (var i = 0; i < app.tama_flg.Length; i++)
        {
            if (app.tama_flg[i] == 0) continue;
            app.tama_flg[i]--;
            app.tama_x[i] += app.tama_spd_x[i];
            app.tama_y[i] += app.tama_spd_y[i];
            var (x, y) = (app.tama_x[i] / 32, app.tama_y[i] / 32);
            if (!chk_scr_area(app, i, x, y, 0, 1)) app.tama_flg[i] = 0;
            for (var j = 2; j < app.eveChrCnt; j++)
                if (gchr_chk_life(app, j) && x < app.gchr_x[j] + app.gchr_atr_size_x[j] && app.gchr_x[j] < x + app.tama_size_x[i] &&
                    y < app.gchr_y[j] + app.gchr_atr_size_y[j] && app.gchr_y[j] < y + app.tama_size_y[i]) Strike(app, j);
        }
    }

    /// <summary>What nobody lifts, and a blast breaks all the same.</summary>
    const int BreaksOnly = 10;

    /// <summary>Does the leader carry what would break this crate?</summary>
    internal bool BreaksByThrow(GameLib app, int num) =>
        app.gchr_weight[num] == BreaksOnly && ply_status_chk(app, 0) && app.ply_act_num > 1 && app.gchr_spc[app.ply_act_num] == SpecialKind.Bomb;

    /// <summary>People are spared, and so is the party.</summary>
    void Strike(GameLib app, int num)
    {
        var breaks = app.gchr_weight[num] != 0 && num != app.ply_act_num;
        if (breaks && app.gchr_spc[num] == SpecialKind.Bomb)
        {
            Burst(app, num);
            return;
        }
        if (!breaks && app.gchr_char_type[num] != ChrKind.Monster) return;
        if (breaks) app.gchr_flg[num] |= ChrFlag.Hidden;
        var (x, y) = BoxMiddle(app, num);
        Spark(app, SparkOfWood, x, y, 8);
    }
}
