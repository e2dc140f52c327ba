namespace Velmoria;

// How enemies and party members on automatic battle choose what to do.
// Enemy behaviour rows (btl_mon_thk_tbl) are rows of content/tables; these are the lists that they name.
public sealed partial class gameSystem
{
    /// <summary>Targeting rows: pairs {chance %, targeting mode}.</summary>
    public sbyte[][] btl_mon_tag_thk_tbl =
    [
        [100, 0], [100, 0], [70, 0, 50, 6, 50, 4, 100, 3], [70, 0, 50, 6, 50, 4, 50, 3, 50, 1, 100, 2],
    ];

    /// <summary>Action lists: pairs {chance %, action}; 0 attacks, 1 flees, 3..7 use skill 1..5 of the monster's set, 8 and 9 its first five or four in turn, 10 the fourth and next time the fifth.</summary>
    public short[][] btl_mon_act_tbl =
    [
        [100, 0], [100, 3], [100, 4], [100, 5], [100, 6], [100, 7], [90, 0, 100, 3], [75, 0, 100, 3], [65, 0, 100, 3], [50, 0, 100, 3],
        [35, 0, 100, 3], [25, 0, 100, 3], [10, 0, 100, 3], [80, 0, 50, 3, 100, 4], [60, 0, 50, 3, 100, 4], [60, 0, 75, 3, 100, 4],
        [50, 0, 50, 3, 100, 4], [40, 0, 66, 3, 100, 4], [30, 0, 50, 3, 100, 4], [20, 0, 75, 3, 100, 4], [10, 0, 60, 3, 100, 4],
        [10, 0, 75, 3, 100, 4], [90, 3, 100, 4], [75, 3, 100, 4], [65, 3, 100, 4], [50, 3, 100, 4], [50, 0, 100, 5], [50, 0, 100, 6],
        [50, 0, 100, 7], [30, 0, 50, 5, 100, 6], [20, 3, 100, 5], [65, 4, 100, 5], [50, 4, 100, 5], [50, 5, 100, 6], [100, 10],
        [30, 0, 50, 3, 100, 10], [34, 3, 50, 4, 100, 5], [34, 5, 50, 6, 100, 7], [100, 8], [100, 9], [30, 0, 57, 3, 100, 1],
        [80, 1, 50, 4, 100, 3], [20, 3, 50, 4, 100, 1], [50, 5, 100, 10], [30, 0, 40, 3, 100, 7], [30, 0, 50, 3, 100, 6],
        [30, 0, 50, 5, 100, 7], [30, 0, 50, 3, 100, 10],
    ];

    /// <summary>Brain type of each character.</summary>
    public int[] chr_brain_idx_tbl = [1, 0, 1, 2, 0, 0, 0, 0];

    /// <summary>Brains, row = type + 3 x tactic: seven pairs {weight, action}.</summary>
    public sbyte[,] job_brain_tbl_sub =
    {
        { 50, 1, 30, 3, 13, 0, 7, 2, 0, 5, 0, 4, 0, 6 },
        { 50, 3, 30, 0, 13, 1, 7, 2, 0, 5, 0, 4, 0, 6 },
        { 38, 3, 38, 1, 14, 0, 10, 2, 0, 5, 0, 4, 0, 6 },
        { 25, 1, 20, 2, 25, 0, 15, 3, 20, 5, 0, 4, 0, 6 },
        { 30, 0, 25, 3, 20, 1, 10, 2, 20, 5, 0, 4, 0, 6 },
        { 25, 0, 20, 3, 25, 1, 15, 2, 20, 5, 0, 4, 0, 6 },
        { 100, 0, 0, 2, 0, 1, 0, 5, 0, 3, 0, 4, 0, 6 },
        { 100, 0, 0, 2, 0, 1, 0, 5, 0, 3, 0, 4, 0, 6 },
        { 100, 0, 0, 2, 0, 1, 0, 5, 0, 3, 0, 4, 0, 6 },
        { 34, 2, 11, 0, 10, 3, 10, 1, 10, 6, 25, 5, 0, 4 },
        { 25, 2, 20, 0, 10, 3, 10, 1, 10, 6, 25, 5, 0, 4 },
        { 30, 2, 15, 0, 10, 3, 10, 1, 10, 6, 25, 5, 0, 4 },
        { 40, 2, 35, 6, 25, 5, 0, 0, 0, 1, 0, 4, 0, 3 },
        { 30, 2, 45, 6, 25, 5, 0, 0, 0, 1, 0, 4, 0, 3 },
        { 35, 2, 40, 6, 25, 5, 0, 0, 0, 1, 0, 4, 0, 3 },
    };

    /// <summary>Status bits and the item that cures each, in order of urgency.</summary>
    public int[] ijyou_tbl = [0x2000, 0x400, 0x800, 0x200, 0x1000, 0x8000], heel_item_tbl = [22, 21, 21, 21, 21, 21];
    /// <summary>Items that restore HP and MP, the smallest first.</summary>
    public int[] hp_heel_item_tbl = [0, 1, 10, 2, 11, 3, 4, 4], sp_heel_item_tbl = [5, 10, 6, 7, 11, 8, 9];
    /// <summary>Healing magic, the smallest first.</summary>
    public int[] hp_heel_item_tbl_num = [0, 4, 7];

    /// <summary>Support magic for the party: skill, status bit that it gives, order of members, flag word (0..3) of the bit.</summary>
    public int[] sup_skill_tbl = [2, 3, 23, 27], sup_chk_para_tbl = [0x2, 0x4, 0x4000, 671088640], sort_mode_tbl = [0, 1, 0, 0], chk_flg_tbl = [2, 2, 0, 0];

    /// <summary>Effect kinds 4..7 lower a parameter: its status bit and counter.</summary>
    public int[] sta_dowm_flg_tbl = [0x10, 0x20, 0x40, 0x80], sta_dowm_tim_flg_tbl = [10, 8, 9, 11];
    /// <summary>Effect kinds 8..15 inflict a status: its bit and counter.</summary>
    public int[] sta_ijyou_flg_tbl = [0x100, 0x200, 0x400, 0x800, 0x1000, 0x2000, 0x4000, 0x8000], sta_ijyou_tim_flg_tbl = [3, 1, 2, 4, 6, 32, 31, 5];
}
