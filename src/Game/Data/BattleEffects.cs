namespace Velmoria;

// Which clips, effects and voices a battle plays, and when. Chains of effects are rows of content/tables.
public sealed partial class gameSystem
{
    /// <summary>Clips of a party model by number, and their layers.</summary>
    public string[] anime_name_tbl =
    [
        "wait00", "wait01", "dam00", "def00", "skl00", "skl01", "skl02", "ijyo00", "death", "win00", "atk00", "atk01", "atk02",
        "etc00", "etc01", "etc02", "etc03", "etc04", "etc05", "etc06", "etc07", "etc08",
    ];
    public short[] anime_layer_tbl = [0, 1, 1, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2];
    /// <summary>Clips of an enemy model, and their layers.</summary>
    public string[] emy_anime_name_tbl = ["wait00", "wait01", "act00", "act01"];
    public short[] emy_anime_layer_tbl = [0, 1, 0, 1];
    /// <summary>Base and variation clip of each idle mode.</summary>
    public string[] c_ani_name = ["wait00", "wait01", "wait00", "wait01"];
    /// <summary>Clips of which only one may run on a party model.</summary>
    public int[] chk_ani_name_tbl_idx_list = [0, 7, 4, 12, 3];
    /// <summary>Endings of the names of a party model's parts.</summary>
    public string[] anime_obj_name = ["_A", "_B", "_C", "_D", "_E", "_F", "_G", "_H", "_I", "_J", "_K"];
    /// <summary>Parts of the boss of group 180, by enemy slot.</summary>
    public string[] e_anime_obj_name2 = ["boss01_D", "boss01_E", "boss01_A", "boss01_B", "boss01_C"];
    /// <summary>1 for skills carried out with the weapon.</summary>
    public short[] skl_hatudou_motion_type = [.. Enumerable.Range(0, 214).Select(skill => (short)(skill is >= 30 and <= 153 ? 1 : 0))];
    /// <summary>Times in seconds at which the blows of a plain attack land; -1 no second blow.</summary>
    public float[,] btl_atk_snd_req_tbl = { { 0.33f, -1 }, { 0.33f, -1 }, { 0.33f, -1 }, { 0.33f, -1 }, { 0.33f, -1 }, { 0.33f, -1 } };

    /// <summary>Chains for requests in another action mode; the first pair is not requested.</summary>
    public int[][] anime_link_tbl2 = [[999, 0, 247, 0, -1]];
    /// <summary>Effects whose origin moves {effect, kind of origin}.</summary>
    public int[][] mov_efe_tbl = [[234, 0], [217, 3], [999, 0], [209, 0], [199, 0], [999, 1], [999, 0], [24, 0], [30, 1], [56, 1], [65, 1]];

    /// <summary>Effect on every hit of a skill {skill, effect, delay, 1 = delay in steps}.</summary>
    public short[][] ran_efe_draw_tbl =
    [
        [24, 32, 28, 1], [28, 32, 28, 1], [206, 325, 25, 1], [26, 35, 20, 1], [210, 35, 20, 1], [212, 32, 28, 1], [208, 32, 28, 1],
        [220, 78, 10, 1], [222, 79, 10, 1], [224, 80, 10, 1], [235, 85, 10, 1], [225, 80, 10, 1], [229, 82, 10, 1], [399, 476, 10, 1],
        [240, 80, 20, 1], [241, 80, 20, 1], [233, 91, 30, 1], [316, 365, 20, 1], [338, 371, 10, 1], [347, 362, 40, 1], [349, 364, 20, 1],
        [132, 540, 10, 1], [133, 569, 10, 1], [134, 570, 10, 1], [102, 543, 10, 1], [103, 617, 10, 1], [104, 618, 10, 1],
        [51, 518, 10, 1], [52, 623, 10, 1], [53, 624, 10, 1], [226, 81, 10, 1],
    ];
    /// <summary>The same after the last hit; 999 is no skill.</summary>
    public short[][] ran_end_efe_draw_tbl = [[999, 230, 15, 0]];

    /// <summary>
    /// Steps until each hit of a multi-hit skill shows its damage: {skill, -1, first, step} or {skill, one value per hit}.
    /// </summary>
    public short[][] ran_dam_draw_wait =
    [
        [24, 20, 25, 30, 35, 40], [26, 60, 70, 80, 90], [28, 20, 25, 30, 35, 40, 45, 50, 55],
        [30, 10, 20], [31, 10, 20], [32, 10, 20], [39, 12, 24, 36], [40, 12, 24, 36], [41, 12, 24, 36],
        [179, 20, 28, 36, 44, 52, 60], [193, 20, 26, 32, 38, 44, 50, 56, 62], [206, 25, 33, 41, 49, 57, 65],
        [220, 10, 18, 26, 34], [222, 10, 18, 26, 34], [224, 10, 18, 26, 34], [240, 20, 28, 36], [241, 20, 28, 36, 44],
        [247, -1, 20, 5], [365, -1, 20, 5], [338, -1, 10, 6], [347, 40, 60], [349, -1, 20, 6],
        [132, -1, 10, 4], [133, -1, 10, 4], [134, -1, 10, 4], [96, 10, 18, 26], [97, 10, 18, 26], [98, 10, 18, 26],
        [102, -1, 10, 5], [103, -1, 10, 5], [104, -1, 10, 5], [51, -1, 10, 4], [52, -1, 10, 4], [53, -1, 10, 4],
        [57, -1, 10, 1], [58, -1, 10, 1], [59, -1, 10, 1], [182, -1, 20, 5], [198, -1, 20, 4],
        [208, 28, 34, 40, 46, 52, 58, 64, 70], [210, 20, 28, 36, 44, 52, 60], [212, 28, 33, 38, 43, 48, 53, 58, 63, 68, 73],
        [235, 10, 18, 26], [229, 10, 20], [225, 10, 18, 26, 34], [226, 10, 18, 26, 34, 42],
        [111, -1, 12, 3], [112, -1, 12, 3], [113, -1, 12, 3], [117, -1, 10, 2], [118, -1, 10, 2], [119, -1, 10, 2],
        [344, 15, 19, 23, 27, 31, 35, 39, 43], [399, 10, 18, 26, 34, 42], [152, -1, 20, 4], [363, 25, 33, 41, 49, 57, 65, 73],
    ];

    /// <summary>
    /// Voices by situation: ten pairs {first voice, count}, characters 0..3 and six bosses.
    /// 0 start, 1 attack, 2 help for another, 3 magic, 4 weapon skill, 5 victory, 6 hurt, 7 defeat, 8 help for oneself,
    /// 9 and 10 unison partners, 11 great skills.
    /// </summary>
    public int[,] btl_voi_start_tbl =
    {
        { 0, 2, 19, 2, 38, 2, 57, 2, 76, 1, 77, 1, 82, 1, 88, 1, 89, 1, 94, 1 },
        { 2, 3, 21, 3, 40, 3, 59, 3, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 94, 0 },
        { 5, 1, 24, 1, 43, 1, 62, 1, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 94, 0 },
        { 6, 2, 25, 2, 44, 2, 63, 2, 78, 1, 79, 1, 84, 2, 90, 1, 91, 1, 95, 0 },
        { 6, 2, 25, 2, 44, 2, 63, 2, 78, 1, 79, 1, 84, 2, 90, 1, 91, 1, 95, 0 },
        { 13, 2, 31, 2, 50, 2, 69, 2, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 95, 1 },
        { 9, 1, 27, 1, 46, 1, 65, 1, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 94, 0 },
        { 15, 2, 33, 2, 52, 2, 71, 2, 80, 1, 81, 1, 86, 1, 92, 1, 93, 1, 94, 0 },
        { 4, 1, 23, 1, 42, 1, 61, 1, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 94, 0 },
        { 17, 1, 35, 1, 54, 1, 73, 1, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 94, 0 },
        { 18, 1, 36, 1, 55, 1, 74, 1, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 94, 0 },
        { 8, 1, 96, 1, 97, 1, 98, 1, 76, 0, 77, 0, 82, 0, 88, 0, 89, 0, 94, 0 },
    };
    /// <summary>Pairs {monster, speaker 4..9}.</summary>
    public int[] boss_voi_tbl_idx = [4, 4, 6, 5, 16, 4, 3, 6, 5, 6, 17, 6, 0, 7, 1, 8, 2, 8, 29, 9];
}
