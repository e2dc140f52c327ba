namespace Velmoria;

// Constant rules of items, shops and weapons. The items themselves are rows of content/tables.
public sealed partial class gameSystem
{
    /// <summary>First item of each category: consumables, weapons, armour, accessories, key items; the last closes the list.</summary>
    public short[] item_base_tbl = [0, 60, 180, 240, 300, 450];

    /// <summary>HP restored by use code 1..8.</summary>
    public short[] item_heal_hp_add_tbl = [200, 900, 2100, 4600, 14000, 3000, 9000, 20000];
    /// <summary>MP restored by use code 9..13.</summary>
    public short[] item_heal_mp_add_tbl = [100, 250, 500, 900, 1500];
    /// <summary>HP and MP restored by use code 14..19.</summary>
    public int[][] item_heal_hmp_add_tbl = [[2000, 4500, 15000, 15000, 5000, 38000], [200, 500, 1200, 1200, 450, 2600]];
    /// <summary>Brave points given by use code 66..69.</summary>
    public short[] item_skill_gage_add_tbl = [50, 200, 500, 999];

    /// <summary>First save variable of each equipment slot: weapon, armour, two accessories.</summary>
    public int[] soubi_idx_tbl = [514, 522, 530, 466];
    /// <summary>Kind of each equipment slot.</summary>
    public int[] soubi_type_tbl = [0, 1, 2, 3], soubi_type_tbl2 = [0, 1, 2, 3];
    /// <summary>Kind bit that an item needs for a slot kind.</summary>
    public int[] item_type_tbl = [1, 2, 4, 4];
    /// <summary>Item group of each tab of the item menu.</summary>
    public int[] item_grp_tbl = [0, 1, 2, 3, 4];

    /// <summary>Gifts {item, change of trust of characters 1, 2, 3}.</summary>
    public short[,] pre_item_para_chg_tbl = { { 49, 5, 1, -5 }, { 50, -5, 5, 1 }, { 51, 1, -5, 5 }, { 52, 20, 20, 20 } };

    /// <summary>Exchange shop, pairs {price in coins, item}; the last 16 pairs show once the game is cleared.</summary>
    public short[] item_guild_shop_tbl =
    [
        10, 319, 6, 4, 8, 9, 12, 12, 18, 14, 40, 18, 10, 20, 26, 24, 36, 25, 6, 26, 3, 27, 10, 32, 20, 53, 80, 48, 120, 49,
        120, 50, 120, 51, 160, 77, 160, 107, 160, 137, 160, 167, 160, 222, 160, 223, 160, 224, 160, 225, 160, 226, 350, 243,
        200, 244, 200, 245, 300, 246, 900, 247, 400, 249, 400, 251, 800, 252, 200, 253, 400, 254, 500, 255, 550, 256,
        1000, 259, 700, 261, 500, 272, 500, 273, 1000, 277, 1100, 278, 600, 279, 1200, 280, 900, 284, 500, 286, 1200, 291,
        1100, 292, 1400, 297, 1800, 298, 2100, 299,
        15, 39, 15, 40, 15, 41, 15, 42, 20, 43, 20, 44, 800, 78, 800, 108, 800, 138, 800, 168, 1000, 233, 1200, 234,
        1700, 235, 1800, 236, 1900, 250, 2000, 260,
    ];

    // --- Weapons ---

    /// <summary>Weapon types each character may use; the first is its own.</summary>
    public sbyte[][] chr_soubi_wep_tbl = [[0, 0, 0], [1, 1, 1], [2, 2, 2], [3, 3, 3], [4, 4, 4], [5, 5, 5], [0, 0, 0], [0, 0, 0]];
    /// <summary>The 30 weapon ranks of a type by rising attack.</summary>
    public int[] wep_atk_upper_idx = [0, 1, 11, 21, 22, 2, 17, 23, 3, 12, 24, 4, 13, 5, 6, 7, 14, 18, 25, 8, 26, 9, 15, 19, 10, 16, 20, 27, 28, 29];
    /// <summary>How many of those ranks a weapon out of crate 211 + i can have.</summary>
    public int[] wep_takara_max = [5, 10, 15, 20, 25, 30];
    /// <summary>Effect of a plain blow by party member.</summary>
    public short[] buki_effect_no_tbl = [259, 260, 261, 262, 3, 3];

    /// <summary>Names of weapon effects 1..24.</summary>
    public string[] add_para_name =
    [
        "ＳＴＲアップ", "ＶＩＴアップ", "ＩＮＴアップ", "ＳＰＤアップ", "ＨＰアップ", "ＭＰアップ", "ＨＰリジェネ", "ＭＰリジェネ",
        "ＥＸＰアップ", "ＳＰアップ", "ＧＯＬＤアップ", "毒付与", "麻痺付与", "睡眠付与", "疲労付与", "憤怒付与", "怠惰付与", "混乱付与",
        "ぷち付与", "カウントダウン", "ブレイク", "気絶", "盗む", "クリティカル",
    ];
    public string[] e_add_para_name =
    [
        "STR up", "VIT up", "INT up", "SPD up", "HP up", "MP up", "HP Regeneration", "MP Regeneration",
        "Experience up", "SP up", "Gold up", "Poison", "Paralysis", "Sleep", "Fatigue", "Rage", "Idle", "Confusion",
        "Dwarf", "Countdown", "Break", "Swoon", "Steal", "Critical",
    ];
    /// <summary>Effects that the customise screen can filter by.</summary>
    public int[] wep_para_use_tbl = [1, 2, 3, 4, 5, 6, 7, 8, 12, 13, 14, 15, 16, 17, 18, 19, 20, 22, 23, 24];
    /// <summary>Chances in percent that decide how many effect slots of a found weapon stay empty.</summary>
    public int[] slot_rnd_tbl = [50, 80, 95, 100];
    /// <summary>Pairs {threshold, used} for effects 1..24. The used marks are written while a weapon is rolled.</summary>
    public int[] slot_param_mode_rnd_tbl =
    [
        5, 0, 10, 0, 15, 0, 20, 0, 25, 0, 30, 0, 40, 0, 50, 0, 55, 0, 60, 0, 65, 0, 75, 0,
        80, 0, 85, 0, 90, 0, 95, 0, 100, 0, 105, 0, 110, 0, 115, 0, 120, 0, 123, 0, 128, 0, 135, 0,
    ];

    // --- Loot of the crates 211..216 and rocks 225..230: pairs {item, weight} ---

    public short[][] takara_tbl =
    [
        [1, 200, 6, 200, 21, 170, 22, 120, 23, 120, 26, 90, 15, 60, 39, 30, 249, 10],
        [2, 200, 7, 200, 28, 170, 30, 120, 29, 120, 48, 90, 9, 60, 41, 30, 263, 10],
        [2, 200, 7, 200, 19, 170, 32, 120, 53, 120, 10, 90, 16, 60, 40, 30, 256, 10],
        [3, 200, 8, 200, 33, 170, 16, 120, 10, 120, 20, 90, 17, 60, 42, 30, 258, 10],
        [3, 200, 8, 200, 17, 170, 49, 110, 50, 110, 51, 110, 24, 60, 43, 30, 266, 10],
        [4, 200, 9, 200, 12, 170, 18, 120, 14, 120, 44, 90, 25, 60, 46, 30, 260, 10],
    ];
    /// <summary>Chance in percent that a crate holds anything.</summary>
    public short[] kara_percent = [95, 95, 95, 95, 95, 95];
    public short[][] iwa_tbl =
    [
        [34, 350, 35, 40, 275, 40, 276, 40, 36, 10, 303, 10, 323, 10],
        [34, 330, 35, 50, 284, 40, 292, 40, 36, 20, 303, 10, 323, 10],
        [34, 280, 35, 80, 277, 40, 278, 40, 36, 30, 303, 20, 324, 10],
        [34, 260, 35, 90, 279, 40, 291, 40, 36, 40, 303, 20, 324, 10],
        [34, 220, 35, 110, 299, 40, 273, 40, 36, 50, 303, 30, 325, 10],
        [34, 220, 35, 120, 282, 30, 290, 30, 36, 60, 303, 30, 326, 10],
    ];
    /// <summary>Chance in percent that a rock holds anything.</summary>
    public short[] iwa_kara_percent = [70, 70, 60, 60, 50, 50];
}
