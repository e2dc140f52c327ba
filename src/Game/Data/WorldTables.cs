namespace Velmoria;

// The tables that writers fill: one row per item, skill, monster, place, person and quest in content/tables.
// Read only while playing. Texts come in pairs: x in Japanese, e_x in English, chosen by japan at each reading.
public sealed partial class gameSystem
{
    // --- Items: 0..59 consumables, 60..179 weapons, 180..239 armour, 240..299 accessories, 300..343 key items ---

    /// <summary>Per item {kind bits, weapon type or ring element, use code or cap, who may wear it}; the last only for equipment.</summary>
    [Table(344)] public int[][] item_dat_tbl = null!;
    /// <summary>Per consumable {effect, target, effect flags, amount, skill}; {-1} cannot be used in battle.</summary>
    [Table(60)] public int[][] item_effect_no_tbl = null!;
    /// <summary>Bit n: shop n sells the item.</summary>
    [Table(344)] public int[] item_shop_tbl = null!;
    /// <summary>Buying price in gold; -1 cannot be sold.</summary>
    [Table(344)] public int[] item_price_tbl = null!;
    /// <summary>What a monster holds after it asked for this consumable; -1 never asked for.</summary>
    [Table(60)] public short[] choudai_get_item_tbl = null!;
    /// <summary>Attack of weapon 60 + i.</summary>
    [Table(120)] public short[] wep_str_tbl = null!;
    /// <summary>Defence of armour 180 + i.</summary>
    [Table(60)] public short[] amr_def_tbl = null!;
    /// <summary>Percent added by equipment 60 + i to HP, MP, STR, VIT, INT, SPD, attack, defence.</summary>
    [Table(240, 8)] public short[][] equ_up_stat_tbl = null!;
    [Table(344)] public static string[] item_nam_tbl = null!, e_item_nam_tbl = null!;
    /// <summary>Two lines per item.</summary>
    [Table(688)] public static string[] item_setumei_tbl = null!, e_item_setumei_tbl = null!;

    // --- Skills: 0..29 magic, 30..149 weapon skills, 150..153 limit breaks, 154..213 unisons, 214..403 enemies ---

    /// <summary>
    /// Per skill {cost, element bits, action type, target code, charge, recovery, required level, power,
    /// effect kind, second kind, effect number, three parameters of the kinds}.
    /// </summary>
    [Table(404, 14)] public short[][] skill_data_tbl = null!;
    [Table(404)] public static string[] skill_name_tbl = null!, e_skill_name_tbl = null!;
    /// <summary>Two lines per party skill 0..213; %n%, #n# and *n* are numbers that grow with the family's level.</summary>
    [Table(428)] public static string[] skill_setumei_tbl = null!, e_skill_setumei_tbl = null!;

    // --- Monsters 0..367; the rest of their record is the data file set1_022 ---

    /// <summary>Per monster {model + 256 x colour, size class, scale %, level, leader effect, habitat point or -1}.</summary>
    [Table(368, 6)] public short[][] monster_dat_tbl2 = null!;
    /// <summary>Skill sets of five; a record names its set + 1. -120 is an empty slot.</summary>
    [Table(364, 5)] public short[][] monster_skill_tbl = null!;
    [Table(368)] public static string[] monster_name_tbl = null!, e_monster_name_tbl = null!;
    /// <summary>
    /// Groups 0..149 are rolled {40 %, 26 %, 24 %, 10 %, min, max, limited monster, its limit};
    /// 150..217 are formations of six; 218 is the fallback monster.
    /// </summary>
    [Table(219)] public short[][] monster_group_tbl = null!;
    /// <summary>Behaviour rows: targeting row, then {condition, parameter, action, 0, value, limit}..., -1.</summary>
    [Table(90)] public short[][] btl_mon_thk_tbl = null!;
    /// <summary>What opponents say when a fight turns; line 0 is empty. How it looks: {effect, red, green, blue of the speaker from then on}.</summary>
    [Table] public string[] btl_speech_tbl = null!, e_btl_speech_tbl = null!;
    [Table] public short[][] btl_speech_look_tbl = null!;
    /// <summary>Order of the monster guide by name; -2 and below are headings (heading number = -2 - entry).</summary>
    [Table] public short[] mon_zukan_narabi_tbl = null!, e_mon_zukan_narabi_tbl = null!;
    /// <summary>Where the headings stand in the order.</summary>
    [Table(11)] public short[] mon_zukan_atama_tbl = null!;
    [Table(25)] public short[] e_mon_zukan_atama_tbl = null!;

    // --- Places, persons, quests, help ---

    /// <summary>Name of each location; 0..40 = map number, 41 an empty save file.</summary>
    [Table(42)] public static string[] map_str = null!, e_map_str = null!;
    /// <summary>How one finds each location, in two lines; a world's own say how one comes there from another world.</summary>
    [Table(42)] public static string[][] where_tbl = null!, e_where_tbl = null!;
    /// <summary>Location of each world-map point.</summary>
    [Table(40)] public short[] point_place_tbl = null!;
    /// <summary>Name of each world-map point.</summary>
    [Table(40)] public static string[] mini_map_str = null!, e_mini_map_str = null!;
    /// <summary>Name of each habitat in the monster guide.</summary>
    [Table(52)] public string[] seisoku_point_name = null!, e_seisoku_point_name = null!;
    /// <summary>Names of persons: 0..3 heroes (defaults), 4..7 guests, 8..110 everybody else; the rest is empty.</summary>
    [Table(139)] public static string[] chr_name_tbl = null!, e_chr_name_tbl = null!;
    [Table(134)] public string[] quest_name_tbl = null!, e_quest_name_tbl = null!;
    /// <summary>Three lines per story quest; eight for subquests: client, place, request x3, reward x2, empty.</summary>
    [Table(134)] public string[][] quest_setumei_tbl = null!, e_quest_setumei_tbl = null!;
    /// <summary>What a quest says once it has come further: {quest, flag (1) or variable (0), its number, its least value}; the last row that holds counts.</summary>
    [Table] public short[][] quest_step_tbl = null!;
    /// <summary>Three lines per row; a subquest says them in place of its request.</summary>
    [Table] public string[][] quest_step_text_tbl = null!, e_quest_step_text_tbl = null!;
    /// <summary>Help pages by topic; a line may begin with #strip, $x$, @colour and * (centred).</summary>
    [Table(10)] public static string[][] help = null!, e_help = null!;

    // --- Effects ---

    /// <summary>Chain of effect 510 + row: pairs {effect, delay}, closed by -1; a negative effect comes once per action.</summary>
    [Table(149)] public int[][] anime_link_tbl = null!;
}
