namespace Velmoria;

// Everything that stands on a field map is one slot, 0..179, in these parallel arrays: the two party
// leaders, people, monsters, chests, blocks, floor pieces and vehicles. Slots at or above eveChrCnt are
// unused. Positions are pixels of the 60-pixel map grid and name the top-left corner of the box.
public sealed partial class GameLib
{
    /// <summary>Slots of a field map.</summary>
    public const int FieldSlots = 180;

    /// <summary>Size of the collision box in pixels, always whole cells.</summary>
    public int[] gchr_atr_size_x = new int[FieldSlots];
    public int[] gchr_atr_size_y = new int[FieldSlots];

    /// <summary>State bits (see <see cref="ChrFlag"/>); the whole word is 0 for a free slot.</summary>
    public int[] gchr_flg = new int[FieldSlots];

    /// <summary>0; 2 = placeholder of a spawn range; 8 = scripted moves may turn a fixed facing.</summary>
    public int[] gchr_flg2 = new int[FieldSlots];

    /// <summary>Where the character is now, pixels.</summary>
    public short[] gchr_x = new short[FieldSlots];
    public short[] gchr_y = new short[FieldSlots];

    /// <summary>Height above the ground, 1/4096 pixel.</summary>
    public int[] gchr_z = new int[FieldSlots];

    /// <summary>Step target at the end of the previous field step, pixels.</summary>
    public short[] gchr_old_x = new short[FieldSlots];
    public short[] gchr_old_y = new short[FieldSlots];

    /// <summary>Jump code of a running scripted jump: height row x 10 + hops left; 0 = none.</summary>
    public int[] gchr_old_z = new int[FieldSlots];

    /// <summary>Where the current step ends, pixels; equal to gchr_x, gchr_y while standing.</summary>
    public short[] gchr_object_x = new short[FieldSlots];
    public short[] gchr_object_y = new short[FieldSlots];

    /// <summary>Vertical speed of a running jump, 1/4096 pixel per step.</summary>
    public int[] gchr_object_z = new int[FieldSlots];

    /// <summary>Position at the start of the slot's own step, pixels.</summary>
    public short[] gchr_bef_x = new short[FieldSlots];
    public short[] gchr_bef_y = new short[FieldSlots];

    /// <summary>Turning while in the air: 0 none, 1 clockwise, other values counter-clockwise.</summary>
    public int[] gchr_bef_z = new int[FieldSlots];

    /// <summary>Sideways shake: offset in pixels and cycles left.</summary>
    public short[] gchr_add_pru = new short[FieldSlots];
    public sbyte[] gchr_add_pru_cnt = new sbyte[FieldSlots];

    /// <summary>Spin request (0 none) and the facing at which the spin stops.</summary>
    public sbyte[] gchr_rot_add = new sbyte[FieldSlots];
    public sbyte[] gchr_rot_muki = new sbyte[FieldSlots];

    /// <summary>Which picture is shown, 0..108; 0 draws nothing.</summary>
    public sbyte[] gchr_image_num = new sbyte[FieldSlots];

    /// <summary>Whoever has clothes of his own: the number of his picture; he walks like the townsperson in gchr_image_num. 0: nobody special.</summary>
    public byte[] gchr_own_look = new byte[FieldSlots];

    /// <summary>Another form of the same picture, which somebody takes for a while: he sits, kneels, lies or holds something up. 0: he stands and walks.</summary>
    public byte[] gchr_form = new byte[FieldSlots];

    /// <summary>Kind of character (see <see cref="ChrKind"/>).</summary>
    public sbyte[] gchr_char_type = new sbyte[FieldSlots];

    /// <summary>Facing: 0 right, 1 up, 2 left, 3 down.</summary>
    public sbyte[] gchr_muki = new sbyte[FieldSlots];

    /// <summary>Direction of the current move request: as the facing, and 4..7 for the diagonals.</summary>
    public sbyte[] gchr_move_muki = new sbyte[FieldSlots];

    /// <summary>How the slot moves by itself (see <see cref="MoveKind"/>).</summary>
    public sbyte[] gchr_move_type = new sbyte[FieldSlots];

    /// <summary>1 from creation; 2 for a straight walker that has stopped.</summary>
    public sbyte[] gchr_atr_type = new sbyte[FieldSlots];

    /// <summary>Shift of the picture only, pixels.</summary>
    public sbyte[] gchr_ofs_x = new sbyte[FieldSlots];
    public sbyte[] gchr_ofs_y = new sbyte[FieldSlots];

    /// <summary>Where and how the slot was created, pixels, facing and quarter turns.</summary>
    public short[] gchr_make_x = new short[FieldSlots];
    public short[] gchr_make_y = new short[FieldSlots];
    public sbyte[] gchr_make_muki = new sbyte[FieldSlots];
    public sbyte[] gchr_make_ang = new sbyte[FieldSlots];

    /// <summary>Launch speed of the next hop of a scripted jump, 1/4096 pixel per step.</summary>
    public int[] gchr_make_z = new int[FieldSlots];

    /// <summary>Speed of the current step, pixels per logic step, and the base speed.</summary>
    public short[] gchr_spd = new short[FieldSlots];
    public short[] gchr_bas_spd = new short[FieldSlots];

    /// <summary>Animation count 0..23; six counts show one frame.</summary>
    public sbyte[] gchr_ptn_cnt = new sbyte[FieldSlots];

    /// <summary>Direction of the last accepted step, diagonals as right or left.</summary>
    public sbyte[] gchr_old_move = new sbyte[FieldSlots];

    /// <summary>Steps that the slot still waits before it thinks or follows a push.</summary>
    public sbyte[] gchr_think_cnt = new sbyte[FieldSlots];

    /// <summary>Steps before the slot may act, and before it turns.</summary>
    public sbyte[] gchr_act_cnt = new sbyte[FieldSlots];
    public sbyte[] gchr_muki_chg = new sbyte[FieldSlots];

    /// <summary>The party has stepped on it, and its event has begun: clicks lead round it from now on.</summary>
    public bool[] gchr_read = new bool[FieldSlots];

    /// <summary>Event number from the character table; names the lasting balloon over the head.</summary>
    public sbyte[] gchr_eve = new sbyte[FieldSlots];

    /// <summary>Rolls left, roll direction (1 forward, 2 back, 0 none) and rotation in quarter turns.</summary>
    public sbyte[] gchr_ang_cnt = new sbyte[FieldSlots];
    public sbyte[] gchr_ang_idx = new sbyte[FieldSlots];
    public sbyte[] gchr_ang = new sbyte[FieldSlots];

    /// <summary>Steps per quarter turn of a spin or jump, and the running count.</summary>
    public sbyte[] gchr_rot_add_frame = new sbyte[FieldSlots];
    public sbyte[] gchr_rot_add_frame_add = new sbyte[FieldSlots];

    /// <summary>Height change still to do and its part per step, 1/4096 pixel.</summary>
    public int[] gchr_add_z = new int[FieldSlots];
    public int[] gchr_add_zspd = new int[FieldSlots];

    /// <summary>Blocked steps in a row, at most 80.</summary>
    public sbyte[] gchr_stp_cnt = new sbyte[FieldSlots];

    /// <summary>Hit points on the field; 0 marks a straight walker that has stopped.</summary>
    public short[] gchr_hp = new short[FieldSlots];
    public short[] gchr_hp_max = new short[FieldSlots];

    /// <summary>Glowing copies drawn over the character, and their strength in percent.</summary>
    public sbyte[] gchr_blend_add_cnt = new sbyte[FieldSlots];
    public sbyte[] gchr_blend_add_num = new sbyte[FieldSlots];

    /// <summary>Speed of a lifted or thrown character, 1/32 pixel or whole pixels per step.</summary>
    public int[] gchr_spd_x = new int[FieldSlots];
    public int[] gchr_spd_y = new int[FieldSlots];

    /// <summary>Handling of a field monster: -1 untouched, 0 once it was carried or thrown.</summary>
    public short[] gchr_dmg = new short[FieldSlots];

    /// <summary>Gathered knock-back.</summary>
    public short[] gchr_dam_acm = new short[FieldSlots];

    /// <summary>Row of a moving floor in its table.</summary>
    public short[] gchr_think_val = new short[FieldSlots];

    /// <summary>Partner slot that never blocks this one while <see cref="ChrFlag.NoHitPair"/> is set.</summary>
    public sbyte[] gchr_bur_chr = new sbyte[FieldSlots];

    /// <summary>Facing shown while talking, -1 none.</summary>
    public sbyte[] gchr_talk_flg = new sbyte[FieldSlots];

    /// <summary>Special kind: -1 none, 2 one-way gate, 5 or 6 a die (see <see cref="SpecialKind"/>).</summary>
    public sbyte[] gchr_spc = new sbyte[FieldSlots];

    /// <summary>Opacity in percent, 100 opaque.</summary>
    public sbyte[] gchr_alpha = new sbyte[FieldSlots];

    /// <summary>Steps left of a damage blink, of being busy and of being knocked back.</summary>
    public sbyte[] gchr_dam_cnt = new sbyte[FieldSlots];
    public sbyte[] gchr_mtk_cnt = new sbyte[FieldSlots];
    public sbyte[] gchr_out_cnt = new sbyte[FieldSlots];

    /// <summary>Weight; a last digit other than 0 means that it can be lifted.</summary>
    public sbyte[] gchr_weight = new sbyte[FieldSlots];

    /// <summary>Step counter of a leader's spin.</summary>
    public sbyte[] gchr_rot_cnt = new sbyte[FieldSlots];

    /// <summary>Ground height 0..15 under each corner: top-left, top-right, bottom-left, bottom-right.</summary>
    public sbyte[][] gchr_height = Rows.Of<sbyte>(FieldSlots, 4);

    /// <summary>Unused by every rule; kept because tools read the slots as a whole.</summary>
    public short[] gchr_stat_idx = new short[FieldSlots];
    public short[] gchr_str = new short[FieldSlots];
    public short[] gchr_def = new short[FieldSlots];
    public short[] gchr_change = new short[FieldSlots];
    public short[] gchr_wait_cnt = new short[FieldSlots];

    /// <summary>The last slot stands for nobody where a second leader is asked for.</summary>
    public const int Nobody = FieldSlots - 1;

    /// <summary>Stands for no character in events and on belts.</summary>
    public const short NoCharacter = 200;

    /// <summary>Slot of the leader under control, 0 or 1, and of the other one, or <see cref="Nobody"/>.</summary>
    public int plyIdx;
    public int ply_sub_num;

    /// <summary>Slot that turned to the leader for a talk, -1 none.</summary>
    public int gchr_talk_id = -1;

    /// <summary>First slot of the monster and object spawn ranges (FieldSlots for none) and their lengths.</summary>
    public int mst_chr_idx = FieldSlots;
    public int mst_chr_cnt;
    public int obj_chr_idx = FieldSlots;
    public int obj_chr_cnt;

    /// <summary>Fine position of the two leaders, 16.16 fixed-point pixels, and its direction.</summary>
    public int[] ply_fmov_x = new int[2];
    public int[] ply_fmov_y = new int[2];
    public sbyte[] ply_fmov_muki = new sbyte[2];
}

/// <summary>Pictures of slots that mean something to the rules: opened, a chest takes the picture after its own.</summary>
public static class ChrImage
{
    public const int Chest = 56, FineChest = 58, LastTouchable = 61, LanternLights = 105;

    public static bool IsClosedChest(int image) => image is Chest or FineChest;
}

/// <summary>Bits of <see cref="GameLib.gchr_flg"/>.</summary>
public static class ChrFlag
{
    public const int InUse = 0x1;

    /// <summary>Nothing happens when a step ends: no events, no scripted moves.</summary>
    public const int NoArrival = 0x2;
    public const int Aligned = 0x8;

    /// <summary>Neither drawn, nor met, nor found.</summary>
    public const int Hidden = 0x10;
    public const int NotDrawn = 0x20;
    public const int Frozen = 0x40;
    public const int FixedFacing = 0x80;
    public const int Blinking = 0x100;
    public const int ClearedOnArrival = 0x200;

    /// <summary>Carried by a conveyor; on a standing leader: one step back.</summary>
    public const int Carried = 0x400;
    public const int Sliding = 0x800;
    public const int AlwaysActs = 0x2000;
    public const int ActsAlive = 0x4000;

    /// <summary>The leader stands on a floor character.</summary>
    public const int OnFloor = 0x8000;
    public const int FullRate = 0x10000;
    public const int NoHitPair = 0x20000;
    public const int PassesWalls = 0x40000;
    public const int Chasing = 0x100000;
    public const int NearMark = 0x200000;
    public const int ZoomAlpha = 0x400000;
    public const int KnockedBack = 0x1000000;
    public const int StopsOnPit = 0x2000000;
    public const int KnockedNoCount = 0x4000000;
    public const int RefusesEvents = 0x20000000;
    public const int NoShadow = 0x40000000;
}

/// <summary>Values of <see cref="GameLib.gchr_char_type"/>.</summary>
public static class ChrKind
{
    public const int Person = 0, Monster = 1, StepOn = 2, Liftable = 3, Block = 4, Special = 5, Marker = 13;

    /// <summary>Kinds that one walks over instead of into: 2, 9, 11 and 12.</summary>
    public static bool NonSolid(int kind) => kind is 2 or 9 or 11 or 12;
}

/// <summary>Values of <see cref="GameLib.gchr_spc"/> beside the dice.</summary>
public static class SpecialKind
{
    public const int Bomb = 7, FirstPowerUp = 8, LastPowerUp = 12, Plate = 13, Hint = 14, Hanging = 15;
}

/// <summary>Values of <see cref="GameLib.gchr_move_type"/>.</summary>
public static class MoveKind
{
    public const int None = 0, Standing = 1, Floor = 5, Big = 9;

    /// <summary>Straight walkers, by what a wall does to them.</summary>
    public const int RunsBack = 10, TurnsBack = 11, Vanishes = 12, Stops = 13;
    public const int BlindMonster = 14;

    /// <summary>Things to step on: one whose event needs no row in the map's table, and one that has none at all.</summary>
    public const int PostsEvent = 16, NeverSteppedOn = 17;
}

public sealed partial class gameSystem
{
    /// <summary>Pixels of one walking step: a quarter of a cell.</summary>
    public static int StepUnit => 60 / cel_move_cnt;

    /// <summary>True when the slot holds a character that is there for everybody.</summary>
    public bool gchr_chk_life(GameLib app, int num) => (app.gchr_flg[num] & (ChrFlag.InUse | ChrFlag.Hidden)) == ChrFlag.InUse;

    /// <summary>Takes the height of the cell at a point for all four corners.</summary>
    public void gchr_hig_get(GameLib app, int num, int x, int y) => Array.Fill(app.gchr_height[num], (sbyte)CellHeight(app, x / 60, y / 60));

    /// <summary>Height 0..15 of a cell; 0 outside the map.</summary>
    public static int CellHeight(GameLib app, int mx, int my) =>
        (uint)mx < 256u && (uint)my < 256u ? app.map_dat_height[mx][my] & 0xF : 0;

    /// <summary>Advances the animation and starts it again where the picture set has no further frame.</summary>
    public void gchr_ptn_add(GameLib app, int num, int add)
    {
        int set = app.image_ptn[app.gchr_image_num[num]];
        if (set < 0 || (app.gchr_flg[num] & ChrFlag.Frozen) != 0) return;
        var count = (app.gchr_ptn_cnt[num] + (add << (app.gchr_flg[num] >> 24 & 1))) % 24;
        app.gchr_ptn_cnt[num] = chr_ptn_tbl[set][app.gchr_muki[num] * 4 + count / 6] == -1 ? (sbyte)0 : (sbyte)count;
    }

    public void gchr_cnt_ctrl(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlag.NotDrawn) == 0) gchr_ptn_add(app, num, 1);
    }

    /// <summary>Puts a character back to where and how it was created.</summary>
    public void gchr_Reset(GameLib app, int num)
    {
        app.gchr_x[num] = app.gchr_old_x[num] = app.gchr_object_x[num] = app.gchr_make_x[num];
        app.gchr_y[num] = app.gchr_old_y[num] = app.gchr_object_y[num] = app.gchr_make_y[num];
        app.gchr_muki[num] = app.gchr_move_muki[num] = app.gchr_make_muki[num];
        app.gchr_ang[num] = app.gchr_make_ang[num];
    }

    /// <summary>Carries a leader's new pixel position over into its fine position.</summary>
    public void gctrl_play_pos_set(GameLib app, int num)
    {
        if (num is not (0 or 1)) return;
        SetFinePosition(app, num);
        gchr_hig_get(app, num, app.gchr_x[num], app.gchr_y[num]);
    }

    public void gctrl_play_muki_set(GameLib app, int num)
    {
        if (num is 0 or 1) app.ply_fmov_muki[num] = app.gchr_muki[num];
    }

    static void SetFinePosition(GameLib app, int num)
    {
        app.ply_fmov_x[num] = (ushort)app.gchr_x[num] << 16;
        app.ply_fmov_y[num] = (ushort)app.gchr_y[num] << 16;
    }
}
