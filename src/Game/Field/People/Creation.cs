namespace Velmoria;

// Turns the entries of a map's character table into slots and places the leader, the vehicles, the chests
// and the invisible markers. The event script calls it whenever the table's conditions have changed.
public sealed partial class GameLib
{
    /// <summary>1 or 2: the leader is created where a warp sends it; 2 also skips the walk-in.</summary>
    public sbyte worpFlg;

    /// <summary>Target of a warp in pixels (negative = the table's own place), facing and map code (map x 4 + place).</summary>
    public int worpPosX;
    public int worpPosY;
    public short worpMuki;
    public int worpMap;

    /// <summary>1 while a warp within the map is a jump; 2 once it has been made.</summary>
    public int scr_tobi_flg;

    /// <summary>Facing after the running warp.</summary>
    public int worpMuki2;

    /// <summary>Steps of the walk-in after entering a map, and its value one step ago.</summary>
    public sbyte worpWalk;
    public sbyte worpWalkOld;

    /// <summary>Non-zero: the leader is created where the quick snapshot left it.</summary>
    public int continue_flg;
    public int con_mst_flg;
    public int quick_save_flg;
    public int quick_save_cansel;

    /// <summary>1: the next map build creates the leader at the warp target.</summary>
    public short chr_make_pos_typ;

    /// <summary>Field notices waiting to be shown, at most 6.</summary>
    public int eat_keep_max;

    /// <summary>What they announce: kind of name (0 an item) and its number, -1 free.</summary>
    public int[,] eat_keep_data = new int[6, 2];

    /// <summary>1 while a switch of leaders leads to another map.</summary>
    public int ply_chg_flg;
}

public sealed partial class gameSystem
{
    /// <summary>State bits that the think byte 1 to 7 of a table entry adds.</summary>
    static readonly (int Flg, int Flg2)[] ThinkBits =
    [
        (0, 0), (ChrFlag.Frozen, 0), (ChrFlag.Blinking, 0), (ChrFlag.FixedFacing, 0), (ChrFlag.FixedFacing, 8),
        (ChrFlag.FixedFacing | ChrFlag.Frozen, 8), (ChrFlag.NearMark, 0), (ChrFlag.ZoomAlpha, 0),
    ];

    /// <summary>Creates a character from one table entry; positions and sizes are cells.</summary>
    public void gchr_Chara(GameLib app, int num, int x, int y, int image_num, int muki, int char_type, int move_type,
        int char_hp, int char_str, int char_def1, int char_def2, int char_spd, int char_think, int char_dam,
        int char_alp, int char_eve, int char_ang)
    {
        if (!IsFieldCharacter(num)) return;
        var (px, py, facing) = (x * 60, y * 60, muki);
        if (num == app.plyIdx && app.worpFlg != 0) TakeWarpPlace(app, ref px, ref py, ref facing);
        facing &= 3;

        app.gchr_spc[num] = -1;
        if (char_type == ChrKind.Special)
        {
            app.gchr_spc[num] = (sbyte)move_type;
            if (move_type is 5 or 6) (char_type, move_type) = (ChrKind.Block, MoveKind.Standing);
            else if (move_type == SpecialKind.Bomb) (char_type, move_type) = (ChrKind.Liftable, MoveKind.Standing);
            else if (move_type is >= SpecialKind.FirstPowerUp and <= SpecialKind.LastPowerUp or SpecialKind.Hint) (char_type, move_type) = (ChrKind.StepOn, MoveKind.Standing);
            else if (move_type is SpecialKind.Plate or SpecialKind.Hanging) (char_type, move_type) = (ChrKind.StepOn, MoveKind.NeverSteppedOn);
        }
        // Two bytes move the character by up to 100 pixels, or from 101 on only its picture.
        app.gchr_ofs_x[num] = (sbyte)(char_def2 >= 101 ? char_def2 - 100 : 0);
        app.gchr_ofs_y[num] = (sbyte)(char_spd >= 101 ? char_spd - 100 : 0);
        if (char_def2 < 101) px += char_def2;
        if (char_spd < 101) py += char_spd;

        app.gchr_eve[num] = (sbyte)char_eve;
        // Two bits of the last byte are quarter turns, those above them the form in which somebody is found.
        set_character_picture(app, num, (byte)image_num | (char_ang >> 2 & 31) << 8);
        app.gchr_char_type[num] = (sbyte)char_type;
        app.gchr_move_type[num] = (sbyte)move_type;
        (app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]) = (char_str * 60, char_def1 * 60);
        // The byte in which chests keep the name of their place tells of everything else how heavy it is.
        app.gchr_weight[num] = (sbyte)(ChrImage.IsClosedChest(image_num) ? 0 : char_dam);
        app.gchr_hp[num] = (short)(char_hp * 10);
        SetSpawn(app, num, px, py, facing, char_ang & 3);
        ResetMotion(app, num);
        var bits = ThinkBits[char_think & 7];
        app.gchr_flg[num] |= ChrFlag.InUse | bits.Flg;
        app.gchr_flg2[num] |= bits.Flg2;
        if (char_alp is >= 101 and <= 200)
        {
            app.gchr_flg[num] |= ChrFlag.NoShadow;
            char_alp -= 100;
        }
        app.gchr_alpha[num] = (sbyte)(char_alp == 1 ? 0 : char_alp is >= 2 and <= 100 ? char_alp : 100);

        SettleByKind(app, num, px, py, facing, char_dam);
        gchr_hig_get(app, num, app.gchr_x[num], app.gchr_y[num]);
    }

    static void TakeWarpPlace(GameLib app, ref int px, ref int py, ref int facing)
    {
        (app.scr_hensu[SV_ENTRY_X], app.scr_hensu[SV_ENTRY_Y], app.scr_hensu[SV_ENTRY_DIR]) = ((short)px, (short)py, (short)facing);
        if (app.worpPosX >= 0) (px, py, facing) = (app.worpPosX, app.worpPosY, app.worpMuki);
        if (app.worpFlg == 2)
        {
            NeedNotWalkIn(app);
            app.quick_save_flg = 2;
        }
        app.worpFlg = 0;
    }

    static void SetSpawn(GameLib app, int num, int px, int py, int facing, int turns)
    {
        SetPosition(app, num, px, py);
        (app.gchr_make_x[num], app.gchr_make_y[num]) = ((short)px, (short)py);
        app.gchr_muki[num] = app.gchr_move_muki[num] = app.gchr_make_muki[num] = (sbyte)facing;
        app.gchr_ang[num] = app.gchr_make_ang[num] = (sbyte)turns;
    }

    static void SetPosition(GameLib app, int num, int px, int py)
    {
        app.gchr_x[num] = app.gchr_object_x[num] = app.gchr_old_x[num] = (short)px;
        app.gchr_y[num] = app.gchr_object_y[num] = app.gchr_old_y[num] = (short)py;
    }

    static void ResetMotion(GameLib app, int num)
    {
        app.gchr_ptn_cnt[num] = app.gchr_think_cnt[num] = app.gchr_stp_cnt[num] = app.gchr_act_cnt[num] = app.gchr_muki_chg[num] = 0;
        app.gchr_out_cnt[num] = app.gchr_dam_cnt[num] = app.gchr_rot_cnt[num] = 0;
        app.gchr_atr_type[num] = 1;
        app.gchr_spd[num] = 12;
        app.gchr_bas_spd[num] = 8;
        app.gchr_dmg[num] = -1;
        app.gchr_bef_z[num] = app.gchr_z[num] = app.gchr_object_z[num] = app.gchr_old_z[num] = app.gchr_make_z[num] = app.gchr_add_z[num] = 0;
        app.gchr_add_pru[num] = app.gchr_add_pru_cnt[num] = app.gchr_rot_add_frame[num] = app.gchr_rot_add_frame_add[num] = app.gchr_rot_add[num] = 0;
        app.gchr_talk_flg[num] = -1;
        app.gchr_read[num] = false;
        if (app.lets_by == num) app.lets_by = -1;
        if (app.hint_passed == num) app.hint_passed = -1;
        app.gchr_ang_idx[num] = app.gchr_blend_add_cnt[num] = 0;
    }

    void SettleByKind(GameLib app, int num, int px, int py, int facing, int char_dam)
    {
        int image = app.gchr_image_num[num], kind = app.gchr_char_type[num], move = app.gchr_move_type[num];
        if (num == app.plyIdx) PlaceLeader(app, num, px, py, facing);
        else if (num <= 1 && PartyIsApart(app)) PlaceWaitingLeader(app, num);
        else if ((num, image) is (1, MooredShip) or (3, 36))
        {
            var mode = num == 1 ? 0 : 1;
            SetSpawn(app, num, world_ride_pos_get(app, mode, 0), world_ride_pos_get(app, mode, 1), world_ride_pos_get(app, mode, 2) & 3, 0);
            if (num == 1) app.gchr_flg[num] |= ChrFlag.Frozen;
        }
        else if ((num, image) is (2, ParkedAirship))
            SetSpawn(app, num, app.scr_hensu[SV_AIRSHIP_X], app.scr_hensu[SV_AIRSHIP_Y], app.scr_flg[SF_AIRSHIP_DIR] & 3, 0);
        else if (ChrImage.IsClosedChest(image)) RegisterChest(app, num, char_dam);
        // What can be carried away is remembered like a block that was pushed.
        else if (kind == ChrKind.Block || app.gchr_weight[num] % 10 != 0) sp_chr_req(app, num);
        else if (kind == ChrKind.Marker) MakeMarker(app, num, move);
        else if (kind == 12) return;
        else if (move == MoveKind.Floor) mov_flor_init(app, num);
        else if (move is >= MoveKind.RunsBack and <= MoveKind.Stops)
        {
            app.gchr_hp[num] = 1;
            app.gchr_bas_spd[num] = app.gchr_spd[num] = 6;
        }
    }

    static void MakeMarker(GameLib app, int num, int move)
    {
        app.gchr_flg2[num] = 2;
        if (move == 0) app.worp_chr_idx = num;
        else if (move == 1) app.mst_chr_idx = Math.Min(app.mst_chr_idx, num);
        else if (move == 2) app.obj_chr_idx = Math.Min(app.obj_chr_idx, num);
        else return;
        app.gchr_flg[num] |= ChrFlag.Hidden;
        app.gchr_char_type[num] = ChrKind.StepOn;
        app.gchr_move_type[num] = MoveKind.Standing;
    }

    /// <summary>The leader comes from a snapshot, from a warp with a short walk in, or from its entry.</summary>
    void PlaceLeader(GameLib app, int num, int px, int py, int facing)
    {
        var s = app.scr_hensu;
        app.con_mst_flg = 0;
        if (app.continue_flg != 0)
        {
            SetSpawn(app, num, s[SV_QSAVE_X], s[SV_QSAVE_Y], s[SV_QSAVE_DIR] & 3, 0);
            (app.gchr_make_x[num], app.gchr_make_y[num]) = (s[SV_QSAVE_MAKE_X], s[SV_QSAVE_MAKE_Y]);
            app.continue_flg = app.quick_save_cansel = 0;
            app.con_mst_flg = 1;
            (app.ply_old_x, app.ply_old_y) = (app.gchr_x[num], app.gchr_y[num]);
        }
        else if (app.worpWalk != 0)
        {
            var (dx, dy) = Toward[facing];
            var cells = app.worpWalk / 4;
            SetPosition(app, num, px - dx * 60 * cells, py - dy * 60 * cells);
        }
        SettleLeader(app, num);
    }

    /// <summary>What hangs on the leader's place follows it there.</summary>
    void SettleLeader(GameLib app, int num)
    {
        var s = app.scr_hensu;
        if (s[SV_MAP_NO] <= 3) (s[SV_WORLD_X], s[SV_WORLD_Y]) = (app.gchr_x[num], app.gchr_y[num]);
        app.gchr_hp[num] = 1;
        (s[SV_QSAVE_X], s[SV_QSAVE_Y], s[SV_QSAVE_DIR]) = (app.gchr_x[num], app.gchr_y[num], app.gchr_muki[num]);
        (s[SV_QSAVE_MAKE_X], s[SV_QSAVE_MAKE_Y]) = (app.gchr_make_x[num], app.gchr_make_y[num]);
        chara_worp(app, app.gchr_object_x[num], app.gchr_object_y[num], app.gchr_muki[num]);
        app.gchr_flg[num] |= ChrFlag.AlwaysActs | ChrFlag.ActsAlive;
        s[SV_LEADER_DIR] = app.gchr_muki[num];
        gctrl_play_make(app, num);
    }

    /// <summary>Puts a leader onto the walking grid and notes where it entered the map.</summary>
    public void gctrl_play_make(GameLib app, int num)
    {
        var (px, py) = app.chr_make_pos_typ == 1 && app.worpPosX >= 0 ? (app.worpPosX, app.worpPosY) : (app.gchr_x[num], app.gchr_y[num]);
        app.chr_make_pos_typ = 0;
        SetPosition(app, num, RoundDown(px), RoundDown(py));
        (app.gchr_make_x[num], app.gchr_make_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        if (num == app.plyIdx) app.ply_sub_num = PartyIsApart(app) ? 1 - num : GameLib.Nobody;
        SetFinePosition(app, num);
        app.ply_fmov_muki[num] = app.gchr_muki[num];
        app.scr_hensu[SV_LEADER_MAP + num] = MapCode(app);
        // Who goes on with a saved game has not entered the map here: whoever falls comes back to where he did.
        if (app.con_mst_flg == 0) (app.scr_hensu[SV_LEADER_X + num], app.scr_hensu[SV_LEADER_Y + num]) = (app.gchr_x[num], app.gchr_y[num]);
    }

    /// <summary>Fills the monster and object spawn ranges from the table entries that hold now.</summary>
    public void sub_mst_make_ctrl(GameLib app)
    {
        app.mst_chr_cnt = app.makMstCnt;
        FillRange(app, app.mst_chr_idx, app.makMstCnt, app.makMstIdx);
    }

    public void sub_obj_make_ctrl(GameLib app)
    {
        app.obj_chr_cnt = app.makObjCnt;
        FillRange(app, app.obj_chr_idx, app.makObjCnt, app.makObjIdx);
    }

    void FillRange(GameLib app, int first, int count, int[] entries)
    {
        for (var i = 0; i < count && first + i < GameLib.FieldSlots; i++)
        {
            var (slot, entry) = (first + i, entries[i]);
            var waiting = (app.gchr_flg2[slot] & 2) != 0;
            if ((app.gchr_flg[slot] & ChrFlag.InUse) != 0 && !waiting)
            {
                if (entry != 0) continue;
                app.gchr_flg[slot] = ChrFlag.InUse | ChrFlag.Hidden;
                app.gchr_flg2[slot] = 2;
                app.gchr_char_type[slot] = ChrKind.StepOn;
                app.map_rewrite_flg = 1;
            }
            else if (waiting && entry != 0)
            {
                app.gchr_flg[slot] = app.gchr_flg2[slot] = 0;
                int At(int offset) => get_byte_code(app, entry + offset);
                gchr_Chara(app, slot, At(4), At(5), At(1), At(2), At(3) >> 4, At(3) & 15, At(6), At(7), At(8), At(9), At(10), At(11), At(12), 0, -1, 0);
            }
        }
    }

    /// <summary>Hands control to the other party leader.</summary>
    public void ply_main_chg(GameLib app)
    {
        var s = app.scr_hensu;
        var (leaving, coming) = (app.plyIdx, 1 - app.plyIdx);
        if (s[SV_LEADER_LOCK] != 0 || app.ply_sub_num > 1) return;
        if (app.continue_flg == 0 && s[SV_LEADER_MAP] != s[SV_LEADER_MAP + 1])
        {
            app.gamPha = GAMPHA_MAP_LOADING;
            app.continue_flg = 2;
            return;
        }
        s[SV_LEADER_MAP + leaving] = MapCode(app);
        if (s[SV_PARTY + leaving] is 0 or 1) s[SV_LEADER_HP + s[SV_PARTY + leaving]] = app.gchr_hp[leaving];
        (s[SV_LEADER_STAY_X + leaving], s[SV_LEADER_STAY_Y + leaving]) = (app.gchr_object_x[leaving], app.gchr_object_y[leaving]);
        if (s[SV_LEADER_MAP] != s[SV_LEADER_MAP + 1])
        {
            s[SV_TRANSFER_REQ] = TransferWarp;
            app.worpMap = s[SV_LEADER_MAP + coming];
            app.continue_flg = 2;
            app.ply_chg_flg = 1;
        }
        if ((s[SV_PLY_STATE] & LeaderState.Apart) != 0) app.gchr_muki[leaving] = 3;
        else ExchangeLeaders(app);
        app.gchr_spd[coming] = (short)StepUnit;
        app.ply_sub_num = leaving;
        s[SV_CTRL_LEADER] = (short)coming;
        app.plyIdx = coming;
        app.led_in = app.joy & DEF_KEY_MOVE; // held for the one who leaves: it moves the other off no plate
        FollowWithView(app, coming);
        gctrl_char_view_change(app, coming);
        app.cptDrw |= LayerParty;
        app.ply_hit_mst = app.ply_jmp_cnt = 0;
        for (var i = 0; i < 2; i++)
            if (s[SV_LEADER_STAY_X + i] < app.scr_min_x || s[SV_LEADER_STAY_X + i] >= app.scr_max_x ||
                s[SV_LEADER_STAY_Y + i] < app.scr_min_y || s[SV_LEADER_STAY_Y + i] >= app.scr_max_y) app.next_sroll_init = 3;
    }

    /// <summary>Leaders that walk together change places and facings.</summary>
    void ExchangeLeaders(GameLib app)
    {
        var (x, y, facing) = (app.gchr_object_x[0], app.gchr_object_y[0], app.gchr_muki[0]);
        SetPosition(app, 0, app.gchr_object_x[1], app.gchr_object_y[1]);
        SetPosition(app, 1, x, y);
        app.gchr_muki[0] = app.gchr_move_muki[0] = app.gchr_muki[1];
        app.gchr_muki[1] = app.gchr_move_muki[1] = facing;
        for (var i = 0; i < 2; i++)
        {
            chr_height_set(app, i);
            SetFinePosition(app, i);
            app.ply_fmov_muki[i] = app.gchr_muki[i];
        }
    }

    /// <summary>Queues a field notice about an item (mode 0) or a skill; a seventh one is dropped.</summary>
    public void set_eat_data(GameLib app, int mode, int idx)
    {
        if (app.eat_keep_max >= 6) return;
        (app.eat_keep_data[app.eat_keep_max, 0], app.eat_keep_data[app.eat_keep_max, 1]) = (mode, idx);
        app.eat_keep_max++;
    }

    public void eat_data_init(GameLib app)
    {
        app.eat_keep_max = 0;
        for (var i = 0; i < 6; i++) app.eat_keep_data[i, 0] = app.eat_keep_data[i, 1] = -1;
    }

    /// <summary>Takes the ground height under each corner of the box at its step target.</summary>
    public void chr_height_set(GameLib app, int num)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            var (px, py) = Corner(app, num, corner, app.gchr_object_x[num], app.gchr_object_y[num]);
            if (NearMap(app, px, py)) app.gchr_height[num][corner] = (sbyte)CellHeight(app, px / 60, py / 60);
        }
    }
}
