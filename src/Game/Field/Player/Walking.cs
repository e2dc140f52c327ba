namespace Velmoria;

// One walking step: a request becomes a step target on the 15-pixel grid, the target is probed, and the character
// moves toward it in the same call. A blocked step slides round corners before it gives up.
public sealed partial class GameLib
{
    /// <summary>Speed that replaces a leader's own while it slides on ice, pixels per step, 0 none.</summary>
    public short[] ply_spd_chg = new short[2];

    /// <summary>Speed of the leader's last step, -1 none; the partner walks at it.</summary>
    public int old_speed = -1;

    /// <summary>Block being pushed, -1 none, and the steps of the push.</summary>
    public int pshChr = -1;
    public int pshCnt = -1;

    /// <summary>Where a corner slide leads: pixels and direction.</summary>
    public int nuru_xw = -1;
    public int nuru_yw = -1;
    public int nuru_vec;

    /// <summary>1: a leader has moved in this step.</summary>
    public int player_move_flg;

    /// <summary>Blocked steps toward a jump, 0 to 2.</summary>
    public int ply_jmp_cnt;
    public sbyte ply_fal_flg;

    /// <summary>Non-zero: confirm was just used outside the field, so walking stops at the next grid point.</summary>
    public int old_select_out_flg;

    /// <summary>State of a knocked-back monster.</summary>
    public sbyte[] mst_mov_typ = new sbyte[FieldSlots];
}

public sealed partial class gameSystem
{
    /// <summary>Ways round a corner in use, by direction.</summary>
    public short[][][] nuru_chk_tbl = CornerSlides();

    internal static readonly (int X, int Y)[] Toward = [(1, 0), (0, -1), (-1, 0), (0, 1), (1, -1), (-1, -1), (-1, 1), (1, 1)];

    /// <summary>Facing shown while walking in each of the eight directions.</summary>
    static readonly sbyte[] FacingOf = [0, 1, 2, 3, 0, 2, 2, 0];

    static int RoundUp(int v) => (v + StepUnit - 1) / StepUnit * StepUnit;

    static int RoundDown(int v) => v / StepUnit * StepUnit;

    /// <summary>1 while the leader follows a route to a clicked place.</summary>
    public int touch_mov_cel_chk(GameLib app, int num, int movflg) =>
        movflg != 4 && num <= 1 && app.scr_msg_wait == 0 && app.walk.FollowsRoute(app) ? 1 : 0;

    /// <summary>Asks a character to step in a direction; length and speed are pixels. Always 0.</summary>
    public int gctrl_gchr_move(GameLib app, int num, int code, int movesize, int flg, int speed, int chrSiz = 0)
    {
        var leader = num <= 1;
        if (leader) app.player_move_flg = 1;
        app.gchr_spd[num] = (short)speed;
        app.gchr_move_muki[num] = (sbyte)code;

        var (x, y, size) = ((int)app.gchr_x[num], (int)app.gchr_y[num], movesize);
        var routed = touch_mov_cel_chk(app, num, 0) == 1;
        if (routed) (x, y, size) = (x / 30 * 30, y / 30 * 30, 30);
        var under = map_hit_get(app, num, (x + 30) / 60, (y + 30) / 60);
        app.now_worp_hit = 0;
        if (num == app.plyIdx && gctrl_ex_worp_hit_chk(app, num, x, y) == 0) app.now_worp_hit = 1;
        app.nuru_xw = app.nuru_yw = -1;

        FitToGrid(ref size, ref speed, app.move_masu_flg != 0 || routed);
        if (leader)
        {
            app.ply_fmov_muki[num] = (sbyte)code;
            if (num == app.ply_sub_num && app.ply_spd_chg[num] != 0 && PartnerFollows(app)) speed = size = app.ply_spd_chg[num];
        }

        var (dx, dy) = Toward[code];
        var (tx, ty) = (x + dx * size, y + dy * size);
        if ((app.gchr_flg[num] & (ChrFlag.Aligned | ChrFlag.Carried)) != 0 || (leader && app.move_masu_flg == 2))
            (tx, ty) = (dx > 0 ? RoundUp(tx) : RoundDown(tx), dy > 0 ? RoundUp(ty) : RoundDown(ty));
        if (leader && app.ply_spd_chg[num] != 0 && speed % StepUnit != 0) (tx, ty) = (RoundUp(tx), RoundUp(ty));

        var facing = FacingOf[code];
        if ((app.gchr_flg[num] & ChrFlag.FixedFacing) == 0) app.gchr_muki[num] = facing;
        if (speed == 0) return 0;

        // A target between grid points only finishes a move whose grid point was probed before.
        var probe = tx % StepUnit == 0 && ty % StepUnit == 0 ? ProbeStep(app, num, code, tx, ty, speed, under) : 0;
        var (mode, slide) = (0, 0);
        if (Blocked(app, probe)) (probe, mode, slide) = SlideRoundCorner(app, num, code, speed, under, probe, ref tx, ref ty);
        if (app.gchr_char_type[num] == ChrKind.Monster && (probe & CharacterBlock) == 0 && app.gchr_move_type[num] != MoveKind.BlindMonster)
        {
            var met = gctrl_chr_idx_search_sub(app, num, tx, ty, 0, 0);
            if (met == 256 || (met >= 0 && ChrKind.NonSolid(app.gchr_char_type[met]))) probe = app.atrWlk[Terrain.Blocked];
        }

        if ((probe & CharacterBlock) != 0 && !ChrKind.NonSolid(app.gchr_char_type[num])) MeetCharacter(app, num, facing, speed, slide, tx, ty);
        else if (probe < app.atrWlk[Terrain.Blocked] || (app.gchr_flg[num] & ChrFlag.PassesWalls) != 0) AcceptStep(app, num, facing, mode, tx, ty);
        else MeetWall(app, num, tx, ty);
        return 0;
    }

    /// <summary>Whole grid steps, walked in equal parts: speed 7 becomes three times 5, speed 20 twice 15.</summary>
    static void FitToGrid(ref int size, ref int speed, bool keepSize)
    {
        if (speed == 0 || size == 0)
        {
            speed = size = 0;
            return;
        }
        if (speed == size) speed = size = RoundUp(speed);
        if (keepSize) return;
        size = RoundUp(speed);
        speed = size / ((speed - 1 + size) / speed);
    }

    int ProbeStep(GameLib app, int num, int code, int tx, int ty, int speed, int under)
    {
        var probe = mov_hit_chk(app, num, tx, ty, code, 0);
        // A dash out of a partial wall could jump over the rest of it: its half step must be free as well.
        if (speed <= StepUnit || under <= app.atrWlk[Terrain.LastWall] || probe >= app.atrWlk[Terrain.Blocked]) return probe;
        var half = nuru_chk_tbl[code][0];
        probe = mov_hit_chk(app, num, RoundDown(app.gchr_x[num] + half[0]), RoundDown(app.gchr_y[num] + half[1]), code, 0);
        return probe < app.atrWlk[Terrain.Blocked] ? probe : CharacterBlock;
    }

    (int Probe, int Mode, int Slide) SlideRoundCorner(GameLib app, int num, int code, int speed, int under, int probe, ref int tx, ref int ty)
    {
        if (num == app.plyIdx && app.ply_hit_mst != 0)
        {
            app.ply_hit_mst = 0;
            return (probe, 0, 0);
        }
        // Who walks up to somebody means to face him; who only grazes him slips past, as round any corner.
        if (num == app.plyIdx && (probe & CharacterBlock) != 0 && code <= 3 && app.gchr_stp_cnt[num] < Pushing && !app.walk.IsOn && !PartnerFollows(app)
            && NearestToSight(app, code) is >= 0 and var met && SeenFrom(app, num, met, code).Aside == 0) return (probe, 0, 0);
        var slide = chr_nuru_move_chk(app, num, code, speed);
        if (slide == 0 && FindWayRound(app, num, code, probe)) slide = 1;
        if (slide == 0) return (probe, 0, 0);
        if (IsSlippery(app, under)) return (CharacterBlock, 0, 0);
        (tx, ty) = (app.nuru_xw, app.nuru_yw);
        var mode = num <= 1 && speed > StepUnit && (probe & ~CharacterBlock) >= app.atrWlk[Terrain.Blocked] ? 2 : 0;
        app.move_add_muki = (sbyte)app.nuru_vec;
        if ((app.gchr_flg[num] & (ChrFlag.Aligned | ChrFlag.FixedFacing | ChrFlag.Carried)) == 0) app.gchr_muki[num] = (sbyte)(app.nuru_vec & 3);
        return (slide == 2 ? CharacterBlock : 3, mode, slide);
    }

    void AcceptStep(GameLib app, int num, int facing, int mode, int tx, int ty)
    {
        if (num == app.plyIdx && app.gchr_move_type[num] == MoveKind.None) (app.ply_old_x, app.ply_old_y) = (app.gchr_x[num], app.gchr_y[num]);
        app.gchr_old_move[num] = (sbyte)facing;
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)tx, (short)ty);
        chr_height_set(app, num);
        gctrl_gchr_move_add(app, num, mode, -1);
        CarryOnHead(app, num);
    }

    /// <summary>Half a second: who pushes for so long means to get past what is in his way, or into it.</summary>
    const int Pushing = 15;

    static void CountBlocked(GameLib app, int num)
    {
        if (app.gchr_stp_cnt[num] < 80) app.gchr_stp_cnt[num]++;
    }

    static void StopWalker(GameLib app, int num)
    {
        app.gchr_move_type[num] = MoveKind.Standing;
        app.gchr_hp[num] = 0;
        app.gchr_flg[num] &= ~(ChrFlag.FixedFacing | ChrFlag.StopsOnPit);
    }

    void EndKnockBack(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlag.KnockedNoCount) == 0 && app.gchr_move_type[num] != MoveKind.Big) app.gchr_out_cnt[num] = 16;
        app.gchr_flg[num] &= ~(ChrFlag.Frozen | 0x80000 | ChrFlag.KnockedBack | ChrFlag.KnockedNoCount);
        app.mst_mov_typ[num] = 0;
    }

    void MeetWall(GameLib app, int num, int tx, int ty)
    {
        switch (app.gchr_move_type[num])
        {
            case MoveKind.RunsBack:
                RunBack(app, num);
                return;
            case MoveKind.TurnsBack:
                app.gchr_move_muki[num] = (sbyte)((app.gchr_move_muki[num] + 2) & 3);
                return;
            case MoveKind.Vanishes:
                app.gchr_flg[num] |= ChrFlag.Hidden;
                app.map_rewrite_flg = 1;
                return;
            case MoveKind.Stops:
                app.gchr_atr_type[num] = 2;
                StopWalker(app, num);
                return;
        }
        CountBlocked(app, num);
        if (num == app.plyIdx) LeaderMeetsWall(app, tx, ty);
        else if ((app.gchr_flg[num] & ChrFlag.KnockedBack) != 0)
        {
            EndKnockBack(app, num);
            app.gchr_dam_acm[num] = 0;
        }
    }

    /// <summary>The third push in a row against the same obstacle tries to jump over it.</summary>
    void LeaderMeetsWall(GameLib app, int tx, int ty)
    {
        var leader = app.plyIdx;
        app.movKey = 0;
        if (app.worpWalk != 0)
        {
            app.worpWalk = app.worpWalkOld = 1;
            app.player_walk_end_flg |= 4;
            return;
        }
        if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.Jumps) != 0) return;
        if (++app.ply_jmp_cnt <= 2) return;
        app.ply_jmp_cnt = 0;
        var facing = app.gchr_muki[leader] & 3;
        if (ply_jump_chk_sub(app, tx, ty, facing, 0) < 1) return;
        var carries = (app.scr_hensu[SV_PLY_STATE] & LeaderState.CarriesPartner) != 0;
        app.gchr_muki[leader] = (sbyte)facing;
        app.scr_hensu[SV_PLY_STATE] |= LeaderState.Jumps;
        app.gchr_flg[leader] |= ChrFlag.Frozen;
        if (carries && app.ply_act_num >= 0) app.gchr_muki[app.ply_act_num] = app.gchr_move_muki[app.ply_act_num] = (sbyte)facing;
        ply_status_init(app);
        ply_act_init(app, leader, LeaderAct.Jump);
    }

    /// <summary>A walker that runs one way starts again from the far end of its way.</summary>
    void RunBack(GameLib app, int num)
    {
        var back = (app.gchr_move_muki[num] + 2) & 3;
        var (x, y) = (app.gchr_object_x[num], app.gchr_object_y[num]);
        while (hit_chk(app, x, y, back, 60) == 0 && CellCode(app, app.hitX / 60, app.hitY / 60) < app.atrWlk[Terrain.Blocked]) (x, y) = (app.hitX, app.hitY);
        app.gchr_x[num] = app.gchr_object_x[num] = x;
        app.gchr_y[num] = app.gchr_object_y[num] = y;
        gctrl_chr_idx_search_sub(app, num, x, y, 1, 0);
    }

    void MeetCharacter(GameLib app, int num, int facing, int speed, int slide, int tx, int ty)
    {
        if (app.gchr_hp[num] < 1) return;
        CountBlocked(app, num);
        if (num == app.plyIdx)
        {
            LeaderMeetsCharacter(app, facing, speed, slide);
            return;
        }
        if ((app.gchr_flg[num] & ChrFlag.KnockedBack) != 0)
        {
            EndKnockBack(app, num);
            return;
        }
        if (app.gchr_move_type[num] is < MoveKind.RunsBack or > MoveKind.Stops) return;
        if (app.gchr_move_type[num] == MoveKind.TurnsBack)
        {
            // Waits to be spoken to: whoever stands in his way would hear the same words again and again.
            app.gchr_move_muki[num] = (sbyte)((app.gchr_move_muki[num] + 2) & 3);
            return;
        }
        var met = gctrl_chr_idx_search_sub(app, num, tx, ty, 1, 0);
        if (IsFieldCharacter(met))
        {
            if (app.gchr_char_type[met] == ChrKind.Block) StopWalker(app, num);
            if (app.gchr_hp[met] >= 1)
            {
                app.scr_hensu[SV_BUMP_CHR] = (short)met;
                Scr_event_go_chk_sub(app, num, 0);
            }
        }
        if (app.gchr_move_type[num] == MoveKind.Stops) StopWalker(app, num);
    }

    void LeaderMeetsCharacter(GameLib app, int facing, int speed, int slide)
    {
        var leader = app.plyIdx;
        app.movKey = 0;
        if (app.worpWalk >= 1) app.worpWalk = app.worpWalkOld = 0;
        var toward = slide == 2 ? app.nuru_vec : app.gchr_move_muki[leader];
        var met = talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], toward, 1);
        if (met > 1 && app.gchr_move_type[met] == MoveKind.TurnsBack && app.gchr_stp_cnt[leader] >= Pushing) app.lets_by = met;
        if (met < 0 || (app.gchr_flg[leader] & (ChrFlag.Frozen | ChrFlag.FixedFacing)) != 0 || leader != 0) return;
        var carries = (app.scr_hensu[SV_PLY_STATE] & LeaderState.Carries) != 0;
        if (app.gchr_char_type[met] == ChrKind.Monster && app.gchr_hp[met] >= 1)
        {
            if (!carries && char_atr_chk(app, 0, toward, met)) return;
            if (app.gchr_stp_cnt[met] == 0 || app.gchr_out_cnt[met] != 0 || app.gchr_move_type[met] == MoveKind.Big) return;
            app.gchr_muki[met] = (sbyte)((app.gchr_muki[0] + ((srnd(app) & 1) != 0 ? 1 : 3)) & 3);
            app.gchr_flg[met] |= ChrFlag.Carried;
            app.gchr_stp_cnt[met] = 0;
        }
        else if (!carries && app.gchr_char_type[met] == ChrKind.Block && app.gchr_move_muki[0] <= 3 && app.gchr_muki[met] != 0)
            PushBlock(app, met, facing, Math.Min(speed, StepUnit));
    }

    /// <summary>Leader and block move one cell together; the block waits a step so that they never overlap.</summary>
    void PushBlock(GameLib app, int block, int facing, int speed)
    {
        var (ex, ey) = Toward[facing];
        var (bx, by) = (app.gchr_x[block] + speed * ex, app.gchr_y[block] + speed * ey);
        if ((app.pshChr != -1 && app.pshChr != block) || Blocked(app, mov_hit_chk(app, block, bx, by, facing, 0)))
        {
            app.pshCnt = app.pshChr = -1;
            return;
        }
        if (app.pshChr == -1) snd_req_sub(app, 19, 1);
        // One click is one push: nothing pulls a block back that went too far.
        app.walk.Stop();
        app.player_walk_end_flg |= 2;
        var across = ey == 0 ? app.gchr_y[block] : app.gchr_x[block];
        foreach (var num in (ReadOnlySpan<int>)[0, block])
        {
            var (x, y) = (app.gchr_x[num], app.gchr_y[num]);
            if (num == 0 && ey == 0) y = across;
            else if (num == 0) x = across;
            app.gchr_old_move[num] = (sbyte)facing;
            (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)(x + 60 * ex), (short)(y + 60 * ey));
            (app.gchr_x[num], app.gchr_y[num]) = ((short)(x + speed * ex), (short)(y + speed * ey));
            app.gchr_think_cnt[num] = 1;
            app.gchr_spd[num] = (short)speed;
            chr_height_set(app, num);
        }
        SetFinePosition(app, 0);
        app.pshChr = block;
        if (app.pshCnt < 0) app.pshCnt = speed == 0 ? 1 : 60 / speed;
    }

    /// <summary>
    /// Takes one part of the way to the step target: 255 still moving, 2 arrived, 0 arrived and halted because an event
    /// or a hole lies ahead. mode 1 looks for slippery ground on arrival, 2 drops what the step went too far;
    /// eve is the move list that drives the character, -1 none.
    /// </summary>
    public int gctrl_gchr_move_add(GameLib app, int num, int mode, int eve)
    {
        int speed = app.gchr_spd[num];
        if (eve == -1)
        {
            if (num == app.plyIdx)
            {
                player_old_mov = 2;
                app.old_speed = speed;
            }
            else if (num == app.ply_sub_num && num <= 1 && app.move_chr_cnt == 0
                && (app.scr_hensu[SV_PLY_STATE] & (LeaderState.Bound | LeaderState.Apart)) == 0 && !Scr_lock_chk(app))
                speed = app.old_speed == -1 ? StepUnit / 2 : app.old_speed;
            if (num <= 1 && app.ply_spd_chg[num] != 0) speed = app.ply_spd_chg[num];
        }
        if (num == app.pshChr && app.gchr_think_cnt[num] != 0)
        {
            app.gchr_think_cnt[num]--;
            return 255;
        }
        if (num == app.plyIdx && eve == -1) return WalkFine(app, num, speed, mode);

        var arrived = StepWholePixels(app, num, speed);
        if (num <= 1) SetFinePosition(app, num);
        if (eve == -1 && !arrived && num == app.ply_sub_num) app.old_speed = -1;
        if (eve == -1 && arrived && app.gchr_char_type[num] == ChrKind.Block && (app.gchr_flg[num] & ChrFlag.StopsOnPit) != 0 &&
            !nul_floor_chk(app, app.gchr_x[num], app.gchr_y[num])) StopWalker(app, num);
        return arrived ? 2 : 255;
    }

    /// <summary>Moves each axis toward the step target; true when both are there.</summary>
    static bool StepWholePixels(GameLib app, int num, int speed)
    {
        var (dx, dy) = (app.gchr_object_x[num] - app.gchr_x[num], app.gchr_object_y[num] - app.gchr_y[num]);
        app.gchr_x[num] += (short)Math.Clamp(dx, -speed, speed);
        app.gchr_y[num] += (short)Math.Clamp(dy, -speed, speed);
        return app.gchr_x[num] == app.gchr_object_x[num] && app.gchr_y[num] == app.gchr_object_y[num];
    }

    /// <summary>The leader walks in 16.16 fixed point, so that a diagonal is not faster than a straight line.</summary>
    int WalkFine(GameLib app, int num, int speed, int mode)
    {
        var (targetX, targetY) = (app.gchr_object_x[num] << 16, app.gchr_object_y[num] << 16);
        var (dx, dy) = (targetX - app.ply_fmov_x[num], targetY - app.ply_fmov_y[num]);
        var part = speed << 16;
        if (dx != 0 && dy != 0) part = Math.Max(part / 4 * 3, 0xC000);
        var (shownX, shownY) = (app.ply_fmov_x[num] + Math.Clamp(dx, -part, part), app.ply_fmov_y[num] + Math.Clamp(dy, -part, part));
        app.ply_fmov_x[num] += Math.Sign(dx) * part;
        app.ply_fmov_y[num] += Math.Sign(dy) * part;
        (app.gchr_x[num], app.gchr_y[num]) = ((short)(shownX / 65536), (short)(shownY / 65536));

        if (shownX != targetX || shownY != targetY)
        {
            shared_data.sys_window_flg |= 0x10;
            NoteSlipperyGround(app, num, app.gchr_x[num], app.gchr_y[num]);
            RepeatForPartner(app, num, speed);
            return 255;
        }
        if (mode == 2) SetFinePosition(app, num);
        app.player_walk_end_flg |= 4;
        if (app.scr_hensu[SV_FLOOR_OFF] == 0 && app.scr_msg_wait == 0 && !Scr_lock_chk(app)) app.dmg_yuka_chk = 1;

        var result = 2;
        if (app.ply_fmov_x[num] != targetX || app.ply_fmov_y[num] != targetY) result = ContinueStep(app, num, part, Math.Sign(dx), Math.Sign(dy));
        if (result == 255)
        {
            RepeatForPartner(app, num, speed);
            return 255;
        }
        SetFinePosition(app, num);
        if (mode == 1) NoteSlipperyGround(app, num, app.gchr_x[num], app.gchr_y[num]);
        return result;
    }

    void RepeatForPartner(GameLib app, int num, int speed)
    {
        if (!PartnerFollows(app)) return;
        app.chr_ind_spd = speed;
        app.chr_ind_muki = app.ply_fmov_muki[num];
    }

    void NoteSlipperyGround(GameLib app, int num, int x, int y)
    {
        if (app.atrWlk[Terrain.LastSlippery] < 1) return;
        var ground = talk_chk(app, num, x, y, app.ply_fmov_muki[num], 3);
        if (ground > app.atrWlk[Terrain.LastPit] && ground <= app.atrWlk[Terrain.LastSlippery] && !spike_chk(app)) srip_spc_key_set(app);
    }

    /// <summary>
    /// A diagonal step ends between two grid points. While the same direction stays held the leader walks on
    /// without a stop: 255 walks on, 2 does not, 0 stops before something that would start an event or a fall.
    /// </summary>
    int ContinueStep(GameLib app, int num, int part, int signX, int signY)
    {
        int direction = app.ply_fmov_muki[num];
        if (HeldDirection(app, num) != direction) return 2;
        var (x, y) = (app.ply_fmov_x[num], app.ply_fmov_y[num]);
        var (aheadX, aheadY) = (OnGrid((x + signX * part) / 65536, signX), OnGrid((y + signY * part) / 65536, signY));

        var met = talk_chk(app, num, aheadX, aheadY, direction, 0);
        if (met >= 0 && Scr_event_go_chk_sub(app, met, 1)) return 0;
        if (map_fal_chk(app, num)) return 0;
        if (app.atrWlk[Terrain.LastPit] >= 1 && GroundAt(app, num, aheadX, aheadY, direction) is var ground && ground >= 0
            && ground <= app.atrWlk[Terrain.LastPit]) return 0;

        if (Blocked(app, mov_hit_chk(app, num, aheadX, aheadY, direction, 1))) return 2;
        if (direction >= 4)
        {
            var half = nuru_chk_tbl[direction][0];
            if (Blocked(app, mov_hit_chk(app, num, RoundDown(app.gchr_x[num] + half[0]), RoundDown(app.gchr_y[num] + half[1]), direction, 1))) return 2;
        }
        if (!Scr_lock_chk(app) && (app.old_select_out_flg != 0 || (app.plyIdx == 1 && (app.joyTrg & ActionKeys) != 0))) return 2;

        (app.gchr_x[num], app.gchr_y[num]) = ((short)(x / 65536), (short)(y / 65536));
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)OnGrid(x / 65536, signX), (short)OnGrid(y / 65536, signY));
        chr_height_set(app, num);
        app.player_walk_end_flg &= ~4;
        shared_data.sys_window_flg |= 0x10;
        CountFirmStep(app);
        NoteSlipperyGround(app, num, aheadX, aheadY);
        return 255;

        static int OnGrid(int v, int sign) => sign > 0 ? RoundUp(v) : sign < 0 ? RoundDown(v) : v;
    }

    int HeldDirection(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlag.Carried) != 0) return -1;
        return key_vect_get(app.walk.IsOn && (app.joy & DEF_KEY_MOVE) == 0 ? app.walk.Keys(this, app, app.gchr_spd[num]) : app.joy);
    }

    /// <summary>Looks for a way round a corner: 0 none, 1 to nuru_xw, nuru_yw, 2 a monster is met there.</summary>
    public int chr_nuru_move_chk(GameLib app, int num, int vec, int speed)
    {
        if (app.walk.FollowsRoute(app) || app.gchr_char_type[num] != ChrKind.Person ||
            (app.gchr_flg[num] & (ChrFlag.Carried | ChrFlag.PassesWalls)) != 0 || app.worpWalkOld > 0 || app.ply_fal_flg > 1 ||
            (app.scr_hensu[SV_PLY_STATE] & LeaderState.Follows) != 0) return 0;
        app.nuru_vec = 0;
        var free = false;
        var rows = nuru_chk_tbl[vec];
        for (var i = speed > StepUnit ? 0 : 2; i < rows.Length; i++)
        {
            var row = rows[i];
            if (row[0] != -1)
            {
                if (free) continue;
                (app.nuru_xw, app.nuru_yw, app.nuru_vec) = (RoundDown(app.gchr_x[num] + row[0]), RoundDown(app.gchr_y[num] + row[1]), row[2]);
                if (i == 0) continue;
                var met = LookRoundCorner(app, num, out free);
                if (met >= 0) return met;
            }
            else if (row[1] == -2)
            {
                // A dash against a wall still takes the half step in front of it.
                var half = mov_hit_chk(app, num, app.nuru_xw, app.nuru_yw, vec, 0);
                if (half >= 0 && !Blocked(app, half)) return 1;
            }
            else if (free) return 1;
        }
        return 0;
    }

    /// <summary>
    /// Who goes on pushing against the ground's edge means to get past it: puts a step to the side where the way opens soon into nuru_xw and nuru_yw. On the
    /// worlds, whose coasts are painted into the water, that is up to a cell away; elsewhere he must meet a corner only. It may be that of a door before him, but never the
    /// frame of a way that leads elsewhere.
    /// </summary>
    bool FindWayRound(GameLib app, int num, int way, int probe)
    {
        if (num != app.plyIdx || way > 3 || (probe & CharacterBlock) != 0 || app.gchr_stp_cnt[num] < Pushing || app.scr_flg[SF_VEHICLE] != 0 || app.walk.IsOn
            || (app.gchr_flg[num] & (ChrFlag.Carried | ChrFlag.PassesWalls)) != 0 || app.worpWalkOld > 0 || PartnerFollows(app) || HalfEntered(app) >= 0) return false;
        var onWorld = app.scr_hensu[SV_MAP_NO] <= 3;
        var (dx, dy) = Toward[way];
        int x = RoundDown(app.gchr_x[num]), y = RoundDown(app.gchr_y[num]);
        Span<bool> open = [true, true];
        for (var far = StepUnit; far <= (onWorld ? 60 : 45); far += StepUnit)
            for (var side = 0; side < 2; side++)
            {
                var sign = side == 0 ? 1 : -1;
                var (sx, sy) = (dx == 0 ? sign : 0, dy == 0 ? sign : 0);
                open[side] = open[side] && Fits(x + sx * far, y + sy * far);
                if (!open[side] || !Fits(x + sx * far + dx * StepUnit, y + sy * far + dy * StepUnit)) continue;
                if (Elsewhere(x + sx * far + dx * 60, y + sy * far + dy * 60)) return false;
                (app.nuru_xw, app.nuru_yw, app.nuru_vec) = (x + sx * StepUnit, y + sy * StepUnit, dx == 0 ? 1 - sign : 2 + sign);
                return true;
            }
        return false;

        bool Fits(int px, int py) => squ_hit_chk(app, num, px, py, 0) < 0 && !Elsewhere(px, py) && StandsOnGround(app, num, px, py);

        bool Elsewhere(int px, int py) => gctrl_worp_idx_search(app, num, px, py) is >= 0 and var met && (onWorld || (app.worp_muki[met] & 3) != way);
    }

    /// <summary>Nobody means to get past a wall, or along an edge, into the pit beside it.</summary>
    bool StandsOnGround(GameLib app, int num, int x, int y) => land_hit_chk(app, num, x, y) != 0
        && nul_floor_chk(app, x, y) && nul_floor_chk(app, x + 59, y) && nul_floor_chk(app, x, y + 59) && nul_floor_chk(app, x + 59, y + 59);

    /// <summary>Would the way be open after this sidestep? An answer of 0 or 2 ends the search, -1 goes on.</summary>
    int LookRoundCorner(GameLib app, int num, out bool free)
    {
        free = false;
        var (x, y) = (app.nuru_xw, app.nuru_yw);
        if (app.gchr_move_muki[num] <= 3)
        {
            var (dx, dy) = Toward[app.gchr_move_muki[num]];
            (x, y) = (x + dx * StepUnit, y + dy * StepUnit);
        }
        if (land_hit_chk(app, num, x, y) == 0) return -1;
        var met = squ_hit_chk(app, num, x, y, 0);
        if (met < 0)
        {
            if (gctrl_ex_worp_hit_chk(app, num, x, y) == 0) return 0;
            free = true;
            return -1;
        }
        if (app.gchr_char_type[met] == ChrKind.Block || app.scr_flg[SF_NO_SAVE] != 0) return 0;
        if (app.gchr_image_num[met] != 1) return -1;
        return app.gchr_char_type[met] == ChrKind.Monster && char_atr_chk(app, app.plyIdx, app.nuru_vec, met) ? 2 : 0;
    }

    /// <summary>Do two characters stand at the same height, and (unless muki is 9999) within reach in a direction?</summary>
    public bool char_atr_chk(GameLib app, int num, int muki, int chk) =>
        app.gchr_height[num][app.gchr_muki[num] & 3] == app.gchr_height[chk][app.gchr_muki[chk] & 3] &&
        (muki == 9999 || chr_wid_range_chk(app, num, chk, muki, 8) == 1);

    /// <summary>1 when the box of num, widened in a direction (above 7: all round), overlaps that of trg.</summary>
    public int chr_wid_range_chk(GameLib app, int num, int trg, int vec, int siz)
    {
        var (left, top) = ((int)app.gchr_x[num], (int)app.gchr_y[num]);
        var (right, bottom) = Corner(app, num, 3, left, top);
        if (vec is 0 or 4 or 7 or > 7) right += siz;
        if (vec is 1 or 4 or 5 or > 7) top -= siz;
        if (vec is 2 or 5 or 6 or > 7) left -= siz;
        if (vec is 3 or 6 or 7 or > 7) bottom += siz;
        var (right2, bottom2) = Corner(app, trg, 3, app.gchr_x[trg], app.gchr_y[trg]);
        return left < right2 && right > app.gchr_x[trg] && top < bottom2 && bottom > app.gchr_y[trg] ? 1 : 0;
    }

    /// <summary>Direction 0..7 of the held direction keys; the automatic direction when there is none.</summary>
    public int key_vect_get(long key)
    {
        var (up, down, right, left) = ((key & _KEY_DIR_UP) != 0, (key & _KEY_DIR_DOWN) != 0, (key & _KEY_DIR_RIGHT) != 0, (key & _KEY_DIR_LEFT) != 0);
        if (up && left) return 5;
        if (left && down) return 6;
        if (up && right) return 4;
        if (down && right) return 7;
        return left ? 2 : right ? 0 : up ? 1 : down ? 3 : gameLibWork.jidou_muki;
    }

    /// <summary>Direction from one point to another in whole degrees: 0 right, 90 up, 180 left, 270 down.</summary>
    public short sub_deg_get(GameLib app, int x1, int y1, int x2, int y2)
    {
        var square = (long)(x1 - x2) * (x1 - x2) + (long)(y1 - y2) * (y1 - y2);
        if (square == 0) return 0;
        var sine = Math.Abs((long)y2 - y1) * 65535 / (long)Math.Sqrt(square);
        var angle = 90;
        for (var i = 0; i < 90; i++)
            if (sine >= sin90_tbl[i] && sine <= sin90_tbl[i + 1])
            {
                angle = sine > sin90_tbl[i] ? i + 1 : i;
                break;
            }
        if (y1 > y2) return (short)(x1 < x2 ? angle : 180 - angle);
        return (short)(x1 > x2 ? 180 + angle : (360 - angle) % 360);
    }

    /// <summary>Forgets the way of the last throw or jump.</summary>
    public void ply_status_init(GameLib app)
    {
        Array.Clear(app.oldMapX);
        Array.Clear(app.oldMapY);
        Array.Clear(app.ply_act_mov_sub);
    }
}
