namespace Velmoria;

// Constant rules of monsters: how each 3D model stands and is touched, difficulty, special numbers.
// A model number is the low byte of a monster's image. The monsters themselves are rows of content/tables.
public sealed partial class gameSystem
{
    static T[] Repeat<T>(int count, T value) => [.. Enumerable.Repeat(value, count)];

    /// <summary>Layout class of a model: 1, 2/4/6 and 8 choose other rows of the flat battle layout.</summary>
    public sbyte[] btl_mon_model_size =
    [
        .. Repeat<sbyte>(11, 0), .. Repeat<sbyte>(7, 1), 2, .. Repeat<sbyte>(6, 0), .. Repeat<sbyte>(4, 1), 4, 0, 1, 1, 0,
        .. Repeat<sbyte>(19, 1), 0, 0, .. Repeat<sbyte>(5, 8),
    ];

    /// <summary>Offset of a model from its battle position, in scene units.</summary>
    public float[][] monster_pos_hosei = ModelOffsets();

    static float[][] ModelOffsets()
    {
        var rows = Rows.Of<float>(60, 3);
        rows[35][1] = rows[47][1] = -0.2f;
        rows[36] = [0.7f, -1.2f, -1f];
        rows[46][1] = 0.25f;
        return rows;
    }

    /// <summary>Effect and extra wait of a plain blow, two entries per model.</summary>
    public short[] btl_mon_atk_efe_dat = [.. Enumerable.Range(0, 120).Select(i => (short)(i % 2 == 0 ? 3 : 0))];

    /// <summary>Icon of a model in the queue and target panel.</summary>
    public int[] mon_icon_tbl =
    [
        .. Enumerable.Range(288, 22), 323, 362, 363, 364, 365, 366, 367, 368, 359, 361, 360, 369, 370, 312, 313, 313, 310, 311,
        310, 311, 321, 321, 320, 322, 322, 322, 322, 372, 343, 345, 371, 373, 374, 344, 344, 313, 344, 344,
    ];

    /// <summary>Width and height in pixels of monster sprites on field maps.</summary>
    public int[] monster_image_size = Repeat(120, 64);

    /// <summary>Height of floating actors, one entry per step.</summary>
    public float[] fuyuu_pos_ofs =
    [
        0.05f, 0.055f, 0.06f, 0.065f, 0.07f, 0.075f, 0.08f, 0.085f, 0.09f, 0.095f,
        0.1f, 0.095f, 0.09f, 0.085f, 0.08f, 0.075f, 0.07f, 0.065f, 0.06f, 0.055f,
    ];

    /// <summary>Models of the parts of the boss of group 180, by enemy slot.</summary>
    public byte[] lboss_parts_mon_no2 = [55, 56, 57, 58, 59];
    /// <summary>Monsters that do not fade out at death; 999 is none.</summary>
    public int[] non_jaaku_mon_tbl = [999];
    /// <summary>Monsters that a random call never brings.</summary>
    public int[] non_syutugen_mon_no =
    [
        29, 49, 81, 200, 211, 212, 213, 214, 215, 216, 218, 219, 220, 221, 222, 223, 225, 226, 227, 228, 229, 230, 282, 296, 305,
        345, 347, 348, 349, 350, 351, 352, 353, 354, 359, 360, 361, 297, 298, 299, 300, 301, 302, 303, 304,
    ];
    /// <summary>Pairs {caller, called monster}; every other caller brings monster 30.</summary>
    public int[][] y_mon_idx_tbl = [[361, 362]];

    // --- Percent by difficulty: easy, normal, hard, expert ---

    /// <summary>HP, MP, mind and magic defence of enemies.</summary>
    public int[] game_lv_late = [60, 100, 150, 200];
    /// <summary>Strength and defence of enemies.</summary>
    public int[] game_lv_def_late = [70, 100, 135, 150];
    /// <summary>Agility of enemies.</summary>
    public int[] game_lv_spd_late = [70, 100, 120, 140];
    /// <summary>Level at which an area counts as weaker than the party.</summary>
    public int[] slv_late = [60, 100, 135, 150];

    /// <summary>Battle music {encounter group, music}; every other group plays music 2.</summary>
    public short[,] btl_bgm_bos_tbl = BossMusic();

    static short[,] BossMusic()
    {
        var table = new short[58, 2];
        var row = 0;
        foreach (var group in Enumerable.Range(150, 50).Concat([203, 207, 211, 215, 216, 217, 218, 219]))
        {
            table[row, 0] = (short)group;
            table[row++, 1] = (short)(group is 175 or 180 ? 4 : 3);
        }
        return table;
    }

    // --- Disguises of the crates 218..223, shown until they are opened ---

    public string[] hako_name_tbl = ["自炊のタル", "まさかタル", "しかしてその正体は", "野生のワンルーム", "住まば都", "確タル存在"];
    public string[] e_hako_name_tbl = ["Cooker Barrel", "Unlikely Barrel", "What's Inside?", "Wild Barrel", "Cozy Barrel", "Barrels 'R' Us"];

    // --- Monster guide ---

    public string[] zukan_kasira_str = ["英数", "あ", "か", "さ", "た", "な", "は", "ま", "や", "ら", "わ", ""];
    public string[] e_zukan_kasira_str =
    [
        "A", "B", "C", "D", "E", "F", "G", "H", "I", "J", "K", "L", "M", "N", "O", "P", "Q", "R", "S", "T", "U", "V", "W", "Y", "Z", "",
    ];
    /// <summary>Element names by a record's element: void, light, shadow, special.</summary>
    public string[] zukan_zoku_name_tbl = ["無", "光", "闇", "特"], e_zukan_zoku_name_tbl = ["Void", "Light", "Shadow", "Special"];
    /// <summary>Camera {x, y, z, three angles, field of view}; row 0 when the guide opens.</summary>
    public float[,] zukan_cam_tbl = { { -2.8f, -0.028f, 12, 0, 180, 0, 20 }, { 2.95f, -0.028f, 12, 0, 180, 0, 20 } };
    /// <summary>Camera x and y for each model 0..54.</summary>
    public float[,] zukan_mon_cam_tbl =
    {
        { 0.19f, 0.72f }, { 0.21f, 0.72f }, { 0.06f, 0.72f }, { 0.06f, 0.72f }, { 0.06f, 0.91f }, { 0.19f, 0.95f }, { 0.06f, 0.72f },
        { 0.33f, 0.84f }, { 0.36f, 0.84f }, { 0.06f, 1.02f }, { 0.14f, 0.72f }, { 0.15f, 1.06f }, { 0.37f, 0.93f }, { 0.06f, 1.27f },
        { 0.15f, 0.72f }, { 0.4f, 1.32f }, { 0.36f, 0.72f }, { 0.57f, 0.72f }, { 0.6f, 2.01f },
        { 0.15f, 1.06f }, { 0.15f, 1.06f }, { 0.15f, 1.06f }, { 0.15f, 1.06f }, { 0.15f, 1.06f }, { 0.15f, 1.06f }, { 0.15f, 1.06f },
        { 0.15f, 1.09f }, { 0.3f, 1.09f }, { 0.15f, 1.06f }, { 0.57f, 1.06f }, { 0.15f, 1.06f }, { 0.15f, 0.72f }, { 0.15f, 1.06f },
        { 0.15f, 1.06f }, { 0.15f, 1.26f }, { 0.5f, 2.19f },
        { -0.7f, 5.56f }, { -0.7f, 3.76f }, { 0.41f, 1.75f }, { 0.41f, 1.85f }, { 0.41f, 1.75f }, { 0.41f, 1.85f }, { 0.3f, 1.54f },
        { 0.3f, 1.54f }, { 0.5f, 1.54f }, { 0.06f, 1.4f }, { 0.06f, 1.4f }, { 0.06f, 1.4f }, { 0.06f, 1.4f },
        { 0.3f, 1.06f }, { 0.3f, 1.06f }, { 0.3f, 1.06f }, { 0.3f, 1.06f }, { 0.3f, 1.06f }, { 0.3f, 1.06f },
    };
    /// <summary>Habitats {x, y on the world picture, world}.</summary>
    public short[,] seisoku_point_tbl =
    {
        { 422, 260, 0 }, { 252, 228, 0 }, { 510, 330, 1 }, { 562, 124, 1 }, { 280, 278, 2 }, { 757, 235, 2 }, { 546, 128, 2 }, { 238, 302, 1 },
        { 36, 436, 1 }, { 480, 128, 3 }, { 258, 154, 3 }, { 506, 312, 2 }, { 436, 275, 3 }, { 274, 278, 3 }, { 352, 285, 0 }, { 270, 336, 0 },
        { 490, 270, 0 }, { 700, 306, 2 }, { 412, 334, 0 }, { 422, 290, 0 }, { 252, 188, 0 }, { 519, 256, 1 }, { 362, 174, 2 }, { 598, 241, 2 },
        { 522, 386, 1 }, { 308, 73, 1 }, { 595, 278, 2 }, { 229, 270, 3 }, { 352, 290, 0 }, { 326, 158, 0 }, { 517, 173, 0 }, { 308, 73, 1 },
        { 362, 174, 2 }, { 229, 270, 3 }, { 326, 158, 0 }, { 583, 296, 0 }, { 378, 242, 2 }, { 398, 194, 3 }, { 29, 117, 3 }, { 528, 200, 2 },
        { 288, 200, 2 }, { 466, 248, 2 }, { 336, 216, 0 }, { 436, 330, 2 }, { 78, 99, 0 }, { 352, 158, 3 }, { 500, 340, 0 }, { 488, 306, 3 },
        { 350, 338, 3 }, { 226, 222, 2 }, { 416, 161, 0 }, { 500, 302, 2 },
    };

    // --- Enemy leaders and the party's leader ---

    /// <summary>What an enemy leader brings into a battle, by leader effect.</summary>
    public static string[] emy_leader_setumei_tbl =
    [
        "物理攻撃ダメージアップ", "物理で受けるダメージダウン", "魔法攻撃ダメージアップ", "魔法で受けるダメージダウン", "全ての攻撃ダメージアップ",
        "全ての受けるダメージダウン", "物理で受けるダメージが０に", "魔法で受けるダメージが０に", "ＳＰＤがアップ", "状態異常無効化",
        "通常攻撃回避率アップ", "クリティカル率アップ", "毎ターンＨＰが自動回復", "ときどき仲間がサボる", "仲間が眠くなる", "仲間を萎えさせる",
        "仲間を怒らせる", "仲間の逃走確率アップ", "隊長が倒れると全能力アップ",
    ];
    public static string[] e_emy_leader_setumei_tbl =
    [
        "Physical attack damage up", "Physical damage received down", "Magical attack damage up", "Magical damage received down",
        "All attack damage up", "All damage received down", "Physical damage received 0", "Magical damage received 0", "SPD up",
        "No abnormal status", "Normal attack evasion rate up", "Critical rate up", "Auto-restore each turn",
        "Occasionally, companion plays hooky", "Companion becomes sleepy", "Weakens a companion", "Enrages a companion",
        "Companion flee rate up", "All parameters up if leader is defeated",
    ];
    /// <summary>Bonus of a party of four or more, by the character in front.</summary>
    public static string[] jinkei_setumei_tbl =
    [
        "味方のＳＰＤが１０％アップ", "魔法のＭＰ消費量が１０％ダウン", "味方のＳＴＲが１０％アップ", "味方のＶＩＴが１０％アップ", "", "", "", "",
    ];
    public static string[] e_jinkei_setumei_tbl =
    [
        "All Allies: SPD 10％ up", "All Allies: Magic MP cost 10％ down", "All Allies: STR 10％ up", "All Allies: VIT 10％ up", "", "", "", "",
    ];
}
