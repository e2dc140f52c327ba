/*
 * Runs lifting, throwing, putting down, jumping and falling on the field as a state machine kept
 * in ply_act_flg, ply_act_num and the bits of SV_PLY_STATE. ply_act_chk picks an action code for
 * the action key, ply_act_init sets the target and speed, and ply_act_go then moves one character
 * by one step per call. Flights and put-downs close with ply_act_end, which clears the action
 * first, so that ComeToRest can start a fall from the same landing. A fall sinks into its target,
 * then EndFall sends an object to where it was made or a leader to its entry point, and
 * TellsOfFall posts the event for it.
 */
namespace Velmoria;

// What a leader does to others and to itself: lift, throw, put down, jump, fall, and walk apart from the partner.
// One action runs at a time; ply_act_go moves whoever takes part in it once a step.
public sealed partial class GameLib
{
    /// <summary>Running action (see <see cref="LeaderAct"/>), -1 none; the slot it moves, -1 none.</summary>
    public int ply_act_flg = -1;
    /// <summary>
    /// Keeps the slot of the load after lifting has ended and ply_act_flg is -1 again; ThrowCheck
    /// and CarryOnHead find the load by it.
    /// </summary>
    public int ply_act_num = -1;

    /// <summary>What a leader carried when it began to fall, -1 nothing.</summary>
    public int old_ply_act_num = -1;

    /// <summary>Steps since the phase of the action began; at 40 it ends where it should.</summary>
    public int ply_act_time_out;

    /// <summary>Target and highest point of the action: x, y for objects, then for each leader.</summary>
    public short[] ply_act_mov_pos = new short[6];
    /// <summary>
    /// FlyStraight sets the y entry to 0 at the highest point, and that 0 marks the way down.
    /// </summary>
    public short[] ply_act_mov_sub = new short[6];

    /// <summary>Steps of a sideways jump, less one, and steps taken.</summary>
    public int ply_act_ach_max;
    public sbyte ply_act_ach_cnt;

    /// <summary>Half the distance to the middle of a hole, and how deep a character has sunk.</summary>
    public int inhala_dis;
    /// <summary>
    /// Starts at -1 and is raised before use, so a fall sinks through 0 to 10 in eleven steps
    /// before EndFall.
    /// </summary>
    public short chr_eve_fal_siz = -1;

    /// <summary>1 while the ground under a landed object is looked at.</summary>
    public sbyte lif_thw_flg;

    /// <summary>Set when the leader's fall ends.</summary>
    public sbyte separate_flg;

    /// <summary>The event that tells of a fall, 0 none; and the map on which each of these came last.</summary>
    public int fall_untold;
    /// <summary>
    /// Key is the event, value the map number.
    /// </summary>
    public readonly Dictionary<int, int> fall_told_on = [];
    /// <summary>
    /// EndFall puts 2 here when the leader under control has fallen and the partner doesn't follow.
    /// </summary>
    public sbyte mapEV_clr_cansel;
}

/// <summary>Values of <see cref="GameLib.ply_act_flg"/>.</summary>
static class LeaderAct
{
    /// <summary>
    /// Not each code becomes a running action: ply_act_init turns Throw and Jump into Straight or
    /// Arc, and carries out Split at once without touching ply_act_flg.
    /// </summary>
    public const int LiftPartner = 2, LiftObject = 3, PullDown = 4, Throw = 5, Straight = 6, Arc = 7, Split = 8, PutDown = 9, Jump = 10, Fall = 11;
    public const int Refused = 100;
}

/// <summary>Bits of <see cref="gameSystem.SV_PLY_STATE"/>.</summary>
static class LeaderState
{
    /// <summary>The leaders neither part nor change.</summary>
    public const int Bound = 0x1;
    /// <summary>
    /// Set by a split or when a thrown partner lands; cleared when leader 0 reaches for the
    /// partner, or by a fall that rejoins them.
    /// </summary>
    public const int Apart = 0x2;

    /// <summary>What the leader under control carries on its head.</summary>
    public const int CarriesPartner = 0x4, CarriesObject = 0x8, Carries = CarriesPartner | CarriesObject;

    /// <summary>Carries, and a bit that old saved games may hold beside it.</summary>
    public const int Loaded = Carries | 0x400;
    /// <summary>
    /// LandOnTarget tells a leader's own jump from a throw by Jumps. StartFlight doesn't set it, so
    /// whoever starts a jump has to.
    /// </summary>
    public const int Jumps = 0x10, Falls = 0x20;

    /// <summary>The second leader fell while the first one was falling.</summary>
    public const int BothFall = 0x1000;

    /// <summary>The leaders don't change, nor does a fall bring them together.</summary>
    public const int StaysApart = 0x40;

    /// <summary>Leaders who are apart walk and fall together.</summary>
    public const int Follows = 0x80;

    /// <summary>A map change leaves the views as they are.</summary>
    public const int KeepsViews = 0x800;
}

public sealed partial class gameSystem
{
    /// <summary>
    /// Place of a character's x in ply_act_mov_pos and ply_act_mov_sub: leader 0 gets 2, leader 1
    /// gets 4, and objects share 0. Only one object can therefore have a target at a time.
    /// </summary>
    static int ActorIndex(int num) => num <= 1 ? 2 * num + 2 : 0;

    /// <summary>The action that the action key starts on a target: a code, 100 refused, -1 nothing.</summary>
    public int ply_act_chk(GameLib app, int num)
    {
        // With something on the head the key means throwing, whatever num is; lifting is left to
        // leader 0.
        if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.Carries) != 0) return ThrowCheck(app);
        if (app.plyIdx != 0) return -1;
        int act;
        if (num == 1)
        {
            if (chr_dis_get(app, 0, 1, 0) > PartnerReach || Math.Abs(app.gchr_x[0] - app.gchr_x[1]) >= 60) return -1;
            app.scr_hensu[SV_PLY_STATE] &= ~LeaderState.Apart;
            // Rounds the angle to the nearest quarter turn: 50 gives (1 + 1) / 2 = 1, and 320
            // gives (7 + 1) / 2 = 4, which the mask brings back to 0.
            var facing = (sub_deg_get(app, app.gchr_x[0], app.gchr_y[0], app.gchr_x[1], app.gchr_y[1]) / 45 + 1) / 2 & 3;
            app.gchr_muki[0] = app.gchr_move_muki[0] = app.ply_fmov_muki[0] = (sbyte)facing;
            act = LeaderAct.LiftPartner;
        }
        else if (app.gchr_char_type[num] != ChrKind.Person) act = LeaderAct.LiftObject;
        else return -1;
        // Facing 1, the target is first drawn down towards the leader; PullDown then starts the
        // lift itself.
        return app.gchr_muki[0] == 1 ? LeaderAct.PullDown : act;
    }

    int ThrowCheck(GameLib app)
    {
        ply_status_init(app);
        var load = app.ply_act_num;
        if (load < 0) return LeaderAct.Refused;
        // The last decimal digit of the weight picks the reach, so weight 23 uses entry 3.
        int reach = ply_act_kyori_tbl[Math.Abs(app.gchr_weight[load] % 10)];
        // Tries up to three landings: the full reach, for objects the same reach with an offset of
        // one step unit back, and for the partner a reach of 0. The throw is refused only when all
        // that apply fail.
        if (chr_throw_chk(app, load, reach, 0) < 1 && (load < 2 || chr_throw_chk(app, load, reach, -StepUnit) < 1) &&
            (load != app.ply_sub_num || chr_throw_chk(app, load, 0, 0) < 1)) return LeaderAct.Refused;
        // Cleared before the flight, or ply_act_go would take a thrown partner for one still
        // carried and leave it waiting.
        app.scr_hensu[SV_PLY_STATE] &= ~LeaderState.Loaded;
        return LeaderAct.Throw;
    }

    /// <summary>Starts an action of a character.</summary>
    public void ply_act_init(GameLib app, int num, int act)
    {
        var leader = app.plyIdx;
        int state = app.scr_hensu[SV_PLY_STATE];
        // Comes before the checks below, so a start that is turned down also lengthens the key
        // wait.
        shared_data.syswindow_key_on_wait += 4;
        // A carried partner doesn't jump by itself; CarryOnHead takes it along with the leader.
        if (num == app.ply_sub_num && act == LeaderAct.Jump && (state & LeaderState.CarriesPartner) != 0) return;
        if (num == leader && app.gchr_hp[num] == 0) return;
        app.ply_act_time_out = 0;
        game_q_save_flg = Math.Max(game_q_save_flg, 1); // kept with the next free step
        var at = ActorIndex(num);
        switch (act)
        {
            case LeaderAct.LiftPartner or LeaderAct.LiftObject:
                if ((state & LeaderState.Carries) != 0) return;
                app.scr_hensu[SV_PLY_STATE] |= (short)(act == LeaderAct.LiftPartner ? LeaderState.CarriesPartner : LeaderState.CarriesObject);
                (app.ply_act_flg, app.ply_act_num) = (act, num);
                app.ply_act_mov_pos[at] = (short)(app.gchr_object_x[leader] + app.gchr_atr_size_x[leader] / 2);
                app.ply_act_mov_pos[at + 1] = (short)(app.gchr_object_y[leader] + 8);
                // Speeds count 32nds of a pixel, since GlideOntoHead divides by 32: 320 is 10
                // pixels a step along the line from the feet of the lifted one to the leader's
                // head.
                chr_spd_set(app, num, sub_deg_get(app, app.gchr_object_x[num] + app.gchr_atr_size_x[num] / 2,
                    app.gchr_object_y[num] + app.gchr_atr_size_y[num] - 1, app.ply_act_mov_pos[at], app.ply_act_mov_pos[at + 1]), 320);
                for (var i = 0; i < 2; i++) app.ply_fmov_muki[i] = app.gchr_muki[i];
                break;
            case LeaderAct.PullDown:
                (app.ply_act_flg, app.ply_act_num) = (act, num);
                app.gchr_flg[num] |= ChrFlag.Frozen;
                // Only the y is needed here. A target 40 high is drawn down to 10 pixels above the
                // leader's y before the lift sets its own goal.
                app.ply_act_mov_pos[at + 1] = (short)(app.gchr_object_y[leader] - app.gchr_atr_size_y[num] / 4);
                break;
            case LeaderAct.Throw or LeaderAct.Jump:
                StartFlight(app, num, act == LeaderAct.Jump);
                break;
            case LeaderAct.Split:
                SplitParty(app);
                break;
            case LeaderAct.PutDown:
                // The slot to move is still in ply_act_num from the lift.
                app.ply_act_flg = act;
                break;
            case LeaderAct.Fall:
                StartFall(app, num);
                break;
        }
    }

    /// <summary>
    /// Needs the landing point in ply_act_mov_pos beforehand; it only works out how to get there.
    /// Even facings fly an arc sideways, odd ones go straight up and then down.
    /// </summary>
    void StartFlight(GameLib app, int num, bool jump)
    {
        var (leader, at) = (app.plyIdx, ActorIndex(num));
        shared_data.syswindow_key_on_wait = Math.Max(shared_data.syswindow_key_on_wait, 22);
        snd_req_sub(app, 26, 1);
        var facing = app.gchr_muki[leader] & 3;
        var targetX = app.ply_act_mov_pos[at];
        if ((facing & 1) == 0)
        {
            app.ply_act_flg = LeaderAct.Arc;
            app.ply_act_ach_cnt = 0;
            var way = Math.Abs(app.gchr_x[num] - targetX);
            // Longer throws take more steps: 200 pixels fall in the 180 class, so the count is 6
            // and the speed 200 / 6 = 33 when thrower and load share an x.
            app.ply_act_ach_max = jump ? 4 : way >= 240 ? 7 : way >= 180 ? 6 : 5;
            app.gchr_spd_x[num] = (targetX - app.gchr_object_x[leader]) / app.ply_act_ach_max;
            return;
        }
        app.ply_act_flg = LeaderAct.Straight;
        // A partner whose landing point is within 8 pixels of the leader on both axes is only let
        // down beside him, so it gets the low hop of 15 pixels.
        var beside = !jump && num == app.ply_sub_num && Math.Abs(targetX - app.gchr_x[leader]) <= 8 &&
                     Math.Abs(app.ply_act_mov_pos[at + 1] - app.gchr_y[leader]) <= 8;
        var low = facing == 3 || beside;
        app.ply_act_mov_sub[at] = app.gchr_x[leader];
        app.ply_act_mov_sub[at + 1] = (short)(app.gchr_y[leader] - (low ? 15 : jump ? 90 : 135));
        app.gchr_spd_y[num] = low ? -5 : -10;
    }

    /// <summary>
    /// Packs map and place into one number: map 5 and place 2 give 5 * 4 + 2 = 22. Only the low six
    /// bits of the map number are kept.
    /// </summary>
    static short MapCode(GameLib app) => (short)((app.scr_hensu[SV_MAP_NO] & 0x3F) << 2 | (ushort)app.scr_hensu[SV_PLACE_NO]);

    static void SplitParty(GameLib app)
    {
        app.scr_hensu[SV_PLY_STATE] |= LeaderState.Apart;
        app.scr_hensu[SV_LEADER_MAP] = app.scr_hensu[SV_LEADER_MAP + 1] = MapCode(app);
        var other = app.ply_sub_num;
        if (other > 1) return;
        var member = app.scr_hensu[SV_PARTY + other];
        // Hit points are filed by party member, the position below by slot; the two differ when
        // the members have changed places.
        if (member is 0 or 1) app.scr_hensu[SV_LEADER_HP + member] = app.gchr_hp[other];
        app.scr_hensu[SV_LEADER_STAY_X + other] = app.gchr_object_x[other];
        app.scr_hensu[SV_LEADER_STAY_Y + other] = app.gchr_object_y[other];
    }

    void StartFall(GameLib app, int num)
    {
        var leader = num <= 1;
        // Asking again for a fall that already runs would reset its depth and timer.
        if (num == app.ply_act_num && app.ply_act_flg == LeaderAct.Fall) return;
        shared_data.sys_key_req_wait = 15;
        if (leader && app.ply_act_flg == LeaderAct.Fall)
        {
            if (num != app.ply_act_num) app.scr_hensu[SV_PLY_STATE] |= LeaderState.BothFall;
            (app.chr_eve_pos_x, app.chr_eve_pos_y) = (app.chr_eve_pos_fall_x[num], app.chr_eve_pos_fall_y[num]);
        }
        else sound(app, SoundConfirm);
        var at = ActorIndex(num);
        (app.ply_act_mov_pos[at], app.ply_act_mov_pos[at + 1]) = (app.chr_eve_pos_x, app.chr_eve_pos_y);
        app.ply_act_flg = LeaderAct.Fall;
        chr_spd_set(app, num, sub_deg_get(app, app.gchr_x[num], app.gchr_y[num], app.chr_eve_pos_x, app.chr_eve_pos_y), StepUnit * 32);
        app.draw_fall_line = 0;
        Array.Clear(app.draw_fall_line_fall);
        app.chr_eve_fal_siz = -1;
        // Half the distance must be below this on the first step, so a hole 200 or more pixels
        // away starts the sinking at once.
        app.inhala_dis = 100;
        if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.BothFall) == 0)
        {
            // Has to come before the next line, which overwrites the slot of the load with that of
            // the faller.
            app.old_ply_act_num = (app.scr_hensu[SV_PLY_STATE] & LeaderState.CarriesObject) != 0 ? app.ply_act_num : -1;
            app.ply_act_num = num;
            app.scr_hensu[SV_PLY_STATE] |= LeaderState.Falls;
        }
        else if (num != app.plyIdx) app.ply_act_num = num;
        else app.scr_hensu[SV_PLY_STATE] |= LeaderState.Falls;
    }

    static void Place(GameLib app, int num, int x, int y)
    {
        // The drawn and the object position are set together, and for leaders the fine position
        // too, so that no later step starts from a stale one.
        app.gchr_x[num] = app.gchr_object_x[num] = (short)x;
        app.gchr_y[num] = app.gchr_object_y[num] = (short)y;
        if (num <= 1) SetFinePosition(app, num);
    }

    /// <summary>What a character carries stands on its head.</summary>
    static void CarryOnHead(GameLib app, int num)
    {
        var load = app.ply_act_num;
        if (load < 0 || load == num || num != app.plyIdx || (app.scr_hensu[SV_PLY_STATE] & LeaderState.Carries) == 0) return;
        // In these actions the load moves by itself, and setting it on the head would undo its
        // step.
        if (app.ply_act_flg is LeaderAct.LiftPartner or LeaderAct.LiftObject or LeaderAct.PutDown) return;
        // A carrier 48 high at y 200 puts its load at 200 - 48 + 8 = 160.
        Place(app, load, app.gchr_x[num], app.gchr_y[num] - app.gchr_atr_size_y[num] + 8);
    }

    /// <summary>Moves a character through the running action: 0 goes on or ended, 1 waits, 2 an event began where it landed.</summary>
    public int ply_act_go(GameLib app, int num)
    {
        int state = app.scr_hensu[SV_PLY_STATE];
        if (num == app.plyIdx && app.gchr_hp[num] == 0) return 1;
        // Counts calls, even those that wait below, so two characters in one action bring the
        // limit of 40 nearer twice as fast.
        app.ply_act_time_out++;
        if (num >= 3 && (state & LeaderState.Jumps) != 0) return 1;
        if (num != app.plyIdx && (state & LeaderState.BothFall) != 0) return 1;
        // The partner rides on the jumping leader's head and is placed by CarryOnHead during the
        // leader's own call.
        if (app.ply_act_flg is LeaderAct.Straight or LeaderAct.Arc && num == app.ply_sub_num && (state & LeaderState.CarriesPartner) != 0) return 1;
        var result = app.ply_act_flg switch
        {
            LeaderAct.LiftPartner or LeaderAct.LiftObject => GlideOntoHead(app, num),
            LeaderAct.PullDown => PullDown(app, num),
            LeaderAct.Straight => FlyStraight(app, num),
            LeaderAct.Arc => FlyArc(app, num),
            LeaderAct.PutDown => PutDown(app, num),
            LeaderAct.Fall => FallStep(app, num),
            _ => 0,
        };
        CarryOnHead(app, num);
        return result;
    }

    /// <summary>
    /// Ends without ply_act_end, because ply_act_num and the Carries bits must outlive the lift for
    /// as long as the load is carried.
    /// </summary>
    static int GlideOntoHead(GameLib app, int num)
    {
        var at = ActorIndex(num);
        var (w, h) = (app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
        var (goalX, goalY) = (app.ply_act_mov_pos[at] - w / 2, app.ply_act_mov_pos[at + 1] - h + 1);
        var (wayX, wayY) = (goalX - app.gchr_x[num], goalY - app.gchr_y[num]);
        if (Math.Abs(wayX) <= 8 && Math.Abs(wayY) <= 8)
        {
            Place(app, num, goalX, goalY);
            app.gchr_spd_x[num] = app.gchr_spd_y[num] = 0;
            app.ply_act_flg = -1;
            return 0;
        }
        var (stepX, stepY) = (app.gchr_spd_x[num] / 32, app.gchr_spd_y[num] / 32);
        // An axis already within 8 pixels waits for the other one. One whose speed rounds to 0
        // jumps to its goal, or the lift would never finish.
        var x = Math.Abs(wayX) <= 8 ? app.gchr_x[num] : stepX == 0 ? goalX : app.gchr_x[num] + stepX;
        var y = Math.Abs(wayY) <= 8 ? app.gchr_y[num] : stepY == 0 ? goalY : app.gchr_y[num] + stepY;
        Place(app, num, x, y);
        return 0;
    }

    int PullDown(GameLib app, int num)
    {
        if (app.gchr_y[num] < app.ply_act_mov_pos[ActorIndex(num) + 1]) Place(app, num, app.gchr_x[num], app.gchr_y[num] + 10);
        else
        {
            app.ply_act_flg = num == 1 ? LeaderAct.LiftPartner : LeaderAct.LiftObject;
            ply_act_init(app, num, app.ply_act_flg);
        }
        return 0;
    }

    int FlyStraight(GameLib app, int num)
    {
        var at = ActorIndex(num);
        int y = app.gchr_y[num] + app.gchr_spd_y[num];
        // Sideways drift is held to 16 pixels a step; what is left at the end is made up by
        // LandOnTarget.
        var x = app.gchr_x[num] + Math.Clamp(app.ply_act_mov_pos[at] - app.gchr_x[num], -16, 16);
        var late = app.ply_act_time_out > 40;
        ref var top = ref app.ply_act_mov_sub[at + 1];
        if (top != 0)
        {
            if (late || y <= top)
            {
                y = top;
                top = 0;
                app.ply_act_time_out = 0;
                // Turns the speed round for the way down: a throw facing 1 rises at 10 and sinks
                // at 5, while one facing 3 rises at 5 and sinks at 10.
                app.gchr_spd_y[num] = app.gchr_muki[app.plyIdx] == 1 ? -app.gchr_spd_y[num] / 2 : -2 * app.gchr_spd_y[num];
            }
            Place(app, num, x, y);
            return 0;
        }
        Place(app, num, x, y);
        return late || y >= app.ply_act_mov_pos[at + 1] ? LandOnTarget(app, num) : 0;
    }

    int FlyArc(GameLib app, int num)
    {
        // Counts 5, 6 and 7 use rows 1 to 3, and a jump with its 4 uses row 0. The entries are
        // changes of y, and the last one repeats if the steps outrun the row.
        var arc = ply_act_ach_tbl[app.ply_act_ach_max is >= 5 and <= 7 ? app.ply_act_ach_max - 4 : 0];
        Place(app, num, app.gchr_x[num] + app.gchr_spd_x[num], app.gchr_y[num] + arc[Math.Min((int)app.ply_act_ach_cnt, arc.Length - 1)]);
        app.ply_act_ach_cnt++;
        return app.ply_act_time_out <= 40 && app.ply_act_ach_cnt <= app.ply_act_ach_max ? 0 : LandOnTarget(app, num);
    }

    int LandOnTarget(GameLib app, int num)
    {
        var at = ActorIndex(num);
        // Sets the exact target, which takes away the rounding of the speed and the extra step of
        // an arc: 7 steps of 33 make 231 for a way of 200.
        Place(app, num, app.ply_act_mov_pos[at], app.ply_act_mov_pos[at + 1]);
        app.ply_act_time_out = 0;
        if (num != app.plyIdx) (ranUp, app.ply_hit_mv_cnt) = (true, 1); // who still holds the key in which he threw doesn't mean the pit
        // Read before ply_act_end, which clears Jumps for the leader under control.
        int state = app.scr_hensu[SV_PLY_STATE];
        ply_act_end(app, num);
        if (app.gchr_char_type[num] == ChrKind.Monster)
        {
            if (app.gchr_dmg[num] == -1) app.gchr_dmg[num] = 0;
        }
        else if (app.gchr_char_type[num] == ChrKind.Person)
        {
            // A leader's own jump ends here without a look at the ground; a thrown partner goes on
            // to ComeToRest and may fall.
            if ((state & LeaderState.Jumps) != 0) return (state & LeaderState.Apart) != 0 ? 1 : 0;
            app.scr_hensu[SV_PLY_STATE] |= LeaderState.Apart;
            ply_main_chg(app);
        }
        else if (app.gchr_spc[num] == SpecialKind.Bomb)
        {
            Burst(app, num);
            return 0;
        }
        return ComeToRest(app, num, true);
    }

    int PutDown(GameLib app, int num)
    {
        // Sinks to the leader's own y, at 5 pixels a step for things with no speed of their own.
        int ground = app.gchr_object_y[app.plyIdx], speed = app.gchr_spd[num] == 0 ? 5 : app.gchr_spd[num];
        Place(app, num, app.gchr_x[num], app.gchr_y[num] + speed);
        if (app.ply_act_time_out <= 40 && app.gchr_y[num] < ground) return 0;
        app.ply_act_time_out = 0;
        Place(app, num, app.gchr_x[num], ground);
        // Must be read now, as ply_act_end clears the bit.
        var carriedObject = (app.scr_hensu[SV_PLY_STATE] & LeaderState.CarriesObject) != 0;
        ply_act_end(app, num);
        if (app.gchr_char_type[num] == ChrKind.Monster)
        {
            if (app.gchr_dmg[num] == -1) app.gchr_dmg[num] = 0;
            return 0;
        }
        if (app.gchr_char_type[num] == ChrKind.Person) return 0;
        // Mode 0 stores all special objects, this one included, so ComeToRest is told not to save
        // again.
        if (carriedObject) chr_lift_save(app, 0, 0, num, 0);
        return ComeToRest(app, num, false);
    }

    int GroundUnderLanded(GameLib app, int num, int facing)
    {
        app.gchr_move_muki[num] = (sbyte)facing;
        // Raised only around talk_chk and lowered straight after, so that other calls of it don't
        // see the flag.
        app.lif_thw_flg = 1;
        var ground = talk_chk(app, num, app.gchr_x[num], app.gchr_y[num], facing, 3);
        app.lif_thw_flg = 0;
        return ground;
    }

    /// <summary>Something came down: it falls on, starts the event of what it hit, or stays and is remembered.</summary>
    int ComeToRest(GameLib app, int num, bool save)
    {
        var under = squ_hit_chk(app, num, app.gchr_object_x[num], app.gchr_object_y[num], 2);
        if (under == app.worp_chr_idx) under = -1;
        // The slot test comes first and keeps -1 from being used as an index.
        var onGround = under < 2 || app.gchr_move_type[under] == MoveKind.Floor;
        var besideTarget = !onGround && app.squ_hit_cnt <= 1 && app.gchr_muki[under] == 127 && chr_succes_chk(app, num, under, 0) == 0;
        if (onGround || besideTarget)
        {
            int facing = onGround && app.ply_sub_num <= 1 ? app.gchr_muki[app.ply_sub_num] : app.gchr_muki[app.plyIdx];
            var ground = GroundUnderLanded(app, num, facing);
            if (ground >= 0 && ground <= app.atrWlk[Terrain.LastPit] && app.gchr_char_type[num] != ChrKind.Monster)
            {
                // ply_act_end has already run, so the fall takes over as the running action and
                // the next ply_act_go continues with FallStep.
                ply_act_init(app, num, LeaderAct.Fall);
                if (num == 1) app.map_name_pha = 0;
                return 0;
            }
        }
        else if (map_floor_chk(app, num, app.gchr_object_x[num], app.gchr_object_y[num], app.gchr_muki[num], 2) == 0)
        {
            if (app.gchr_char_type[num] == ChrKind.Monster) app.scr_hensu[SV_CONTACT_KIND] = 4;
            // Set before the event check and taken back if no event begins; with one begun it
            // stays, and the object isn't saved.
            app.scr_hensu[SV_BUMP_CHR] = (short)num;
            if (Scr_event_go_chk_sub(app, under, 0)) return 2;
            app.scr_hensu[SV_BUMP_CHR] = 0;
        }
        if (save && app.gchr_char_type[num] != ChrKind.Person) chr_lift_save(app, 0, 0, num, 1);
        return 0;
    }

    int FallStep(GameLib app, int num)
    {
        var (at, leader) = (ActorIndex(num), num <= 1);
        var (tx, ty) = (app.ply_act_mov_pos[at], app.ply_act_mov_pos[at + 1]);
        // Two leaders may fall in turn through the same fields, so each brings back its own line
        // first.
        if (leader) app.draw_fall_line = app.draw_fall_line_fall[num];
        var distance = Math.Abs(tx - app.gchr_x[num]) + Math.Abs(ty - app.gchr_y[num]);
        // Goes on while at least 34 pixels remain, the distance shrinks and no line is set. A step
        // that brings no gain, such as one past the hole, ends the approach: half distances of 30
        // and then 30 start the sinking.
        var nearing = app.ply_act_time_out <= 40 && distance >= 34 && distance / 2 < app.inhala_dis && app.draw_fall_line == 0;
        app.inhala_dis = distance / 2;
        if (nearing)
        {
            Place(app, num, app.gchr_object_x[num] + app.gchr_spd_x[num] / 32, app.gchr_object_y[num] + app.gchr_spd_y[num] / 32);
            return 0;
        }
        if (num != app.ply_act_num && !(leader && (app.scr_hensu[SV_PLY_STATE] & LeaderState.BothFall) != 0)) return 0;

        app.ply_act_time_out = 0;
        var load = TakenAlong(app, num);
        // Taken before the faller is moved, so that the load keeps its height above it all the way
        // down.
        var loadAbove = load >= 0 ? app.gchr_y[load] - app.gchr_y[num] : 0;
        // A line other than 0 also marks the sinking phase and keeps later steps from returning to
        // the approach.
        app.draw_fall_line = ty + app.gchr_atr_size_y[num] + 2;
        if (leader) app.draw_fall_line_fall[num] = app.draw_fall_line;
        app.chr_eve_fal_siz++;
        Place(app, num, tx, ty + app.chr_eve_fal_siz);
        if (load >= 0) Place(app, load, tx, ty + loadAbove + app.chr_eve_fal_siz);
        if (app.chr_eve_fal_siz >= 10) EndFall(app, num);
        return 0;
    }

    /// <summary>What falls together with leader 0, -1 nothing; a carried monster lets go.</summary>
    static int TakenAlong(GameLib app, int num)
    {
        int state = app.scr_hensu[SV_PLY_STATE];
        if (num != 0 || (state & LeaderState.Carries) == 0) return -1;
        // The partner counts only if no object was remembered when the fall began; otherwise that
        // object is the load.
        var load = (state & LeaderState.CarriesPartner) != 0 && app.old_ply_act_num == -1 ? 1 : app.old_ply_act_num;
        if (load < 0 || app.gchr_char_type[load] != ChrKind.Monster) return load;
        if (app.gchr_dmg[load] == -1) app.gchr_dmg[load] = 0;
        return app.old_ply_act_num = -1;
    }

    void EndFall(GameLib app, int num)
    {
        var controlled = num == app.plyIdx;
        ply_act_end(app, num);
        if (controlled) app.separate_flg = 1;
        if (controlled || num > 1) app.fall_untold = controlled ? EventFell : EventThingFell;
        // Objects, and leaders whose partner doesn't follow, return alone. Otherwise both leaders
        // get their entry points as made and stay positions before the map is entered again.
        if (num > 1 || !PartnerFollows(app))
        {
            if (controlled) app.mapEV_clr_cansel = 2;
            worp_pos_para_set(app, num);
            return;
        }
        for (var i = 0; i < 2; i++)
        {
            app.gchr_make_x[i] = app.scr_hensu[SV_LEADER_STAY_X + i] = app.scr_hensu[SV_LEADER_X + i];
            app.gchr_make_y[i] = app.scr_hensu[SV_LEADER_STAY_Y + i] = app.scr_hensu[SV_LEADER_Y + i];
        }
        worp_pos_para_set(app, app.plyIdx);
        // Makes the request even if worp_pos_para_set left early because of a negative party
        // entry.
        ReturnToEntry(app, app.plyIdx);
    }

    /// <summary>Ends the action of a character.</summary>
    public void ply_act_end(GameLib app, int num)
    {
        shared_data.syswindow_key_on_wait += 2;
        if (num == app.plyIdx)
        {
            if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.Jumps) != 0) app.joy_wait = 3;
            app.scr_hensu[SV_PLY_STATE] &= ~(LeaderState.Jumps | LeaderState.Falls);
            // A load in this field survives the leader's jump, since only the leader's own slot is
            // cleared.
            if (app.ply_act_num == num) app.ply_act_num = -1;
        }
        else
        {
            // Anyone else who ends an action is off the leader's head, so the carry bits go; from
            // slot 3 up the fall bit goes too.
            app.scr_hensu[SV_PLY_STATE] &= (short)(num >= 3 ? ~(LeaderState.Loaded | LeaderState.Falls) : ~LeaderState.Loaded);
            app.ply_act_num = -1;
        }
        app.gchr_spd_x[num] = app.gchr_spd_y[num] = 0;
        chr_height_set(app, num);
        app.gchr_flg[num] &= ~ChrFlag.Frozen;
        app.ply_act_flg = -1;
        app.worpWalk = app.worpWalkOld = 0;
    }

    /// <summary>Brings a fallen character back: objects to where they were made, leaders to where they entered the map.</summary>
    public void worp_pos_para_set(GameLib app, int num)
    {
        var leader = num <= 1;
        if (leader && app.scr_hensu[SV_PARTY + num] < 0) return;
        if (num == app.old_ply_act_num) app.old_ply_act_num = -1;
        app.makParCnt = 0;
        // Works once: the request is used up even when StaysApart keeps the leaders apart.
        if (app.scr_hensu[SV_FALL_REJOIN] != 0)
        {
            app.scr_hensu[SV_FALL_REJOIN] = 0;
            if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.StaysApart) == 0) app.scr_hensu[SV_PLY_STATE] &= ~LeaderState.Apart;
        }
        app.ply_ent_flg = 0;
        if (!leader)
        {
            gctrl_chara_worp(app, num, app.gchr_make_x[num], app.gchr_make_y[num], app.gchr_muki[num]);
            sp_chr_hensu_set(app, num);
            return;
        }
        app.ply_ent_flg = 3;
        CheckReturn(app, num);
        FallDamage(app, num);
        // The partner who follows pays for the fall as well; num ^ 1 is the other leader.
        if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.Follows) != 0) FallDamage(app, num ^ 1);
        app.cptDrw |= LayerParty;
        // The leader under control enters the map again, while the other one is just set down at
        // its own entry point.
        if (num == app.plyIdx) ReturnToEntry(app, num);
        else gctrl_chara_worp(app, num, app.scr_hensu[SV_LEADER_X + num], app.scr_hensu[SV_LEADER_Y + num], app.gchr_muki[num]);
        sp_chr_hensu_set(app, num);
    }

    /// <summary>Another game begins: nobody has told its player of a fall.</summary>
    static void ForgetFalls(GameLib app)
    {
        app.fall_untold = 0;
        app.fall_told_on.Clear();
    }

    /// <summary>A fall is over in a blink: the first one on a map is told, or one would stand elsewhere, or find a jar in its old place, and not know why.</summary>
    bool TellsOfFall(GameLib app)
    {
        // While any of these holds, fall_untold is left as it is, so the message waits instead of
        // being lost.
        if (app.fall_untold == 0 || app.ply_ent_flg != 0 || app.scr_hensu[SV_EVENT_REQ] != 0 || app.scr_hensu[SV_EVENT_CODE] != 0 || Scr_lock_chk(app)) return false;
        var (told, map) = (app.fall_untold, app.scr_hensu[SV_MAP_NO]);
        app.fall_untold = 0;
        // Only the last map is kept for each event: falls on maps 5, 5, 8 and 5 are told the
        // first, third and fourth time.
        if (app.fall_told_on.GetValueOrDefault(told, -1) == map) return false;
        app.fall_told_on[told] = map;
        PostEvent(app, told);
        return true;
    }

    static void FallDamage(GameLib app, int num)
    {
        var member = app.scr_hensu[SV_PARTY + num];
        if (member is not (0 or 1)) return;
        // Costs a twentieth of the maximum but leaves at least 1: with a maximum of 130 the loss
        // is 6, and a leader with 4 keeps 1.
        app.gchr_hp[num] = (short)Math.Max(app.gchr_hp[num] - app.scr_hensu[SV_LEADER_HP_MAX + member] / 20, 1);
    }

    /// <summary>Asks for the map to be entered again where the leader entered it; no walk-in follows.</summary>
    static void ReturnToEntry(GameLib app, int num)
    {
        (app.worpPosX, app.worpPosY) = (app.scr_hensu[SV_LEADER_X + num], app.scr_hensu[SV_LEADER_Y + num]);
        (app.worpMuki, app.worpMap, app.worpFlg) = (app.gchr_muki[num], app.scr_hensu[SV_LEADER_MAP + num], 2);
        app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
        app.local_map_jmp = -1;
    }

    /// <summary>Remembers where moved objects stand: mode 1 only num, 0 all of them.</summary>
    public void chr_lift_save(GameLib app, int map, int pla, int num, int mode)
    {
        // Entries of 0 or less, or beyond the field slots, name no object on the field and are
        // passed over.
        for (var i = 0; i < SpecialCount(app); i++)
            if (app.scr_hensu[SV_SPC_CHR + i] is > 0 and < GameLib.FieldSlots and var slot && (mode == 0 || slot == num)) SaveSpecial(app, i, slot);
    }

    /// <summary>1 when two characters lie on each other to within 33 pixels.</summary>
    public int chr_succes_chk(GameLib app, int num, int idx, int mod)
    {
        // A size below 1 counts as a half of 30, so characters without a size still have a middle.
        static int Half(int size) => size < 1 ? 30 : (size - 1) / 2;
        var dx = app.gchr_x[num] + Half(app.gchr_atr_size_x[num]) - app.gchr_x[idx] - Half(app.gchr_atr_size_x[idx]);
        var dy = app.gchr_y[num] + Half(app.gchr_atr_size_y[num]) - app.gchr_y[idx] - Half(app.gchr_atr_size_y[idx]);
        // Adds both axes: two characters of equal size that are 20 apart in x and 13 in y give 33
        // and touch; with 14 in y they don't.
        return Math.Abs(dx) + Math.Abs(dy) < 34 ? 1 : 0;
    }
}
