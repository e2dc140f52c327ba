namespace Velmoria;

// Random battles: two meters in the saved game run down while the leader walks. When the trigger meter is empty the
// next step on dangerous ground is a battle; when the period ends both are rolled anew.
public sealed partial class GameLib
{
    /// <summary>Position of the leader before its last step, pixels.</summary>
    public short ply_old_x;
    public short ply_old_y;

    /// <summary>What follows the running screen effect: 1 = a battle.</summary>
    public int map_effect_mode;

    /// <summary>Non-zero: no battles, for trying things out.</summary>
    public int debBtlFlg;
}

public sealed partial class gameSystem
{
    /// <summary>Encounter area of the sea at a cell, -1 where no ship sails.</summary>
    public int sea_monster_group_get(GameLib app, int emx, int emy) => app.scr_hensu[SV_MAP_NO] switch
    {
        0 => 49,
        2 => 50,
        3 => (emx is >= 128 and <= 154 && emy is >= 108 and <= 118) || (emx is >= 154 and <= 188 && emy is >= 104 and <= 118) ? 52 : 51,
        _ => -1,
    };

    bool OnShip(GameLib app) => app.scr_flg[SF_VEHICLE] == 1;

    static (int X, int Y) LeaderCell(GameLib app) => (app.gchr_x[app.plyIdx] / 60, app.gchr_y[app.plyIdx] / 60);

    /// <summary>Encounter area under the leader; below 0 nothing lives there.</summary>
    int AreaUnderLeader(GameLib app)
    {
        var (x, y) = LeaderCell(app);
        return x >= 0 && y >= 0 && x < app.map_size_x && y < app.map_size_y ? app.map_emy_data[x][y] : -1;
    }

    /// <summary>Aboard the ship the sea's own area counts.</summary>
    int SeaOr(GameLib app, int area)
    {
        var (x, y) = LeaderCell(app);
        return OnShip(app) ? sea_monster_group_get(app, x, y) : area;
    }

    bool LevelsOf(GameLib app, int area, out int party, out int monsters)
    {
        party = monsters = 0;
        area = SeaOr(app, area);
        if (area is < 0 or >= 63) return false;
        var members = 0;
        for (var i = 0; i < 6; i++)
        {
            int chr = app.scr_hensu[SV_PARTY + i];
            if (chr < 0) continue;
            party += app.scr_hensu[SV_CHR_LEVEL + chr] + 1;
            members++;
        }
        if (members > 0) party /= members;
        monsters = map_monster_lv_tbl[area] * slv_late[app.scr_flg[SF_DIFFICULTY] & 3] / 100;
        return true;
    }

    /// <summary>Levels by which the party is ahead of an area, 0 where nothing lives.</summary>
    public int monster_lv_chk_sub(GameLib app, int area) => LevelsOf(app, area, out var party, out var monsters) ? party - monsters : 0;

    /// <summary>False when the monsters of an area are too weak to dare.</summary>
    public bool monster_lv_chk(GameLib app, int area) => !LevelsOf(app, area, out var party, out var monsters) || party < monsters;

    /// <summary>Rolls both meters anew; a party ahead of its area meets fewer monsters.</summary>
    public void encounter_init(GameLib app)
    {
        app.encounter_init_flg = 0;
        int map = app.scr_hensu[SV_MAP_NO], period, trigger;
        if (map <= 3 && OnShip(app))
        {
            period = 50 + srnd(app) % 21;
            trigger = 20 + srnd(app) % (period - 20);
        }
        else
        {
            var (least, bound, span) = map <= 3 ? (25, 19, 15) : (encount_hosuu_tbl[Math.Min(map, 40)][0], encount_hosuu_tbl[Math.Min(map, 40)][1], 19);
            var percent = 100 + 10 * Math.Clamp(monster_lv_chk_sub(app, AreaUnderLeader(app)), 0, 10);
            (least, bound, span) = (least * percent / 100, bound * percent / 100, span * percent / 100);
            period = least + srnd(app) % span;
            trigger = bound + srnd(app) % (period - bound);
        }
        app.scr_hensu[SV_ENC_PERIOD] = (short)(period * cel_move_cnt * 8);
        app.scr_hensu[SV_ENC_TRIGGER] = (short)(trigger * cel_move_cnt * 8);
        app.scr_hensu[SV_ENC_FREE] = 0;
    }

    /// <summary>What one step takes from the meters: 8, changed by a ring, a rod and the option.</summary>
    int LossPerStep(GameLib app)
    {
        var loss = 8;
        if (all_chr_soubi_chk(app, Gear.QuietRing, 0) != 0) loss /= 3;
        if (all_chr_soubi_chk(app, Gear.WelcomeRod, 0) != 0) loss *= 2;
        return app.sys_save[SYS_ENCOUNTERS] switch { 0 => Math.Max(loss / 2, 1), 2 => loss * 2, _ => loss };
    }

    /// <summary>
    /// A door or an event taken with the same step as a battle comes first, and nobody follows there. The screen would
    /// wait for that battle for ever, and every page of talk with it.
    /// </summary>
    static void DropEncounter(GameLib app)
    {
        if (app.map_effect_mode == 1) app.map_effect_mode = app.efe_draw_flg = 0;
    }

    /// <summary>Counts a finished walking step and starts a battle when one is due.</summary>
    public void encounter_chk(GameLib app)
    {
        if (app.scr_msg_wait != 0 || app.chr_mov_flg != 0) return;
        var battle = WalkMeters(app, out var steps);
        CountSteps(app, steps, battle);
    }

    bool WalkMeters(GameLib app, out int steps)
    {
        steps = 1;
        var s = app.scr_hensu;
        if (app.scr_flg[SF_ENC_OFF] == 1 || app.map_emy_flg == 0 || app.scr_flg[SF_VEHICLE] is 2 or 5) return false;
        var (x, y) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        var diagonal = x != app.ply_old_x && y != app.ply_old_y;
        if (gctrl_chr_idx_search_sub(app, app.plyIdx, x, y, 4, 0) >= 0) return false;
        var area = AreaUnderLeader(app);
        if (diagonal) steps = StepsBetween(x, app.ply_old_x) + StepsBetween(y, app.ply_old_y);
        if (area < 0 && !OnShip(app))
        {
            if (app.scr_flg[SF_SAFE_STEPS] <= 15) app.scr_flg[SF_SAFE_STEPS] += (sbyte)steps;
            return false;
        }
        app.scr_flg[SF_SAFE_STEPS] = 0;
        if (all_chr_soubi_chk(app, Gear.DinnerBellRing, 0) != 0) s[SV_ENC_FREE] = s[SV_ENC_TRIGGER] = s[SV_ENC_PERIOD] = 0;
        if (s[SV_ENC_FREE] >= 1)
        {
            s[SV_ENC_FREE] -= (short)(diagonal && s[SV_ENC_FREE] > 1 ? 2 : 1);
            steps = 1;
            return false;
        }
        if (app.debBtlFlg != 0)
        {
            steps = 1;
            return false;
        }
        return RunDown(app, ref steps) && StartBattle(app, area);

        static int StepsBetween(int now, int old) => Math.Max(Math.Abs((now - old) / StepUnit), 1);
    }

    /// <summary>Lowers both meters once per step; true when a step found the trigger empty.</summary>
    bool RunDown(GameLib app, ref int steps)
    {
        var (due, loss, s) = (false, LossPerStep(app), app.scr_hensu);
        for (var k = 0; k < steps; k++)
        {
            var trigger = s[SV_ENC_TRIGGER];
            due |= trigger == 0;
            if (trigger == 0) s[SV_ENC_TRIGGER] = -1;
            else if (trigger > 0) s[SV_ENC_TRIGGER] = (short)Math.Max(trigger - loss, 0);
            s[SV_ENC_PERIOD] -= (short)loss;
            if (s[SV_ENC_PERIOD] > 0) continue;
            encounter_init(app);
            steps = k + 1;
        }
        return due;
    }

    bool StartBattle(GameLib app, int area)
    {
        var groups = SeaOr(app, area);
        if (groups is < 0 or >= 63) return false;
        var row = map_monster_group_tbl[groups];
        var group = row[srnd(app) % row.Length];
        if ((app.scr_hensu[SV_ENC_GUARD] != 0 && !monster_lv_chk(app, area)) || all_chr_soubi_chk(app, Gear.DoNotDisturb, 0) != 0) group = -1;
        app.scr_hensu[SV_EVENT_ARG] = group;
        if (group < 0) return false;
        StartFade(app, 22, 24);
        app.map_effect_mode = 1;
        snd_req_sub(app, 28, 1);
        return true;
    }

    void CountSteps(GameLib app, int steps, bool battle)
    {
        Update_Counter(app, SV_CNT_STEPS, steps);
        if (!battle && RunsOut(app, SV_ENC_GUARD, steps))
        {
            var spell = app.encount_off_mode != 0 ? Array.FindIndex(skill_data_tbl, KeepsMonstersAway) : -1;
            set_eat_data(app, spell < 0 ? 0 : 1, spell < 0 ? MightySalt : spell);
            encounter_init(app);
        }
        if (!battle && RunsOut(app, SV_REVEAL_STEPS, steps)) set_eat_data(app, 0, XRaySpecs);
        if (app.scr_flg[SF_VEHICLE] != 0) return;
        for (var i = 0; i < 6; i++)
        {
            int chr = app.scr_hensu[SV_PARTY + i];
            if (chr < 0) continue;
            ref var brave = ref app.scr_hensu[SV_CHR_BP + chr];
            var most = app.scr_hensu[SV_CHR_BP_MAX + chr];
            if (brave < most && chr_amr_chk(app, i, Gear.PilgrimsCoat) != 0) brave = (short)Math.Min(brave + steps, most);
            if (chr_amr_chk(app, i, Gear.PicnicDress) == 0) continue;
            var (hp, full) = (sint_get2(app.scr_hensu, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr), chr_para_get(app, chr, 8));
            if (hp < full) sint_set2(app.scr_hensu, SV_CHR_HP + chr, SV_CHR_HP_HIGH + chr, Math.Min(hp + steps, full));
        }
    }

    const int MightySalt = 33, XRaySpecs = 48;

    /// <summary>Lowers a counted effect; true when it ends now.</summary>
    static bool RunsOut(GameLib app, int variable, int steps)
    {
        ref var left = ref app.scr_hensu[variable];
        if (left < 1) return false;
        left = (short)Math.Max(left - steps, 0);
        return left == 0;
    }
}
