namespace Velmoria;

// What the battle screen shows over the scene: numbers, icons, keys, charts, and a few of its texts.
public sealed partial class gameSystem
{
    /// <summary>Bounce of a damage number, of its digits, and rise of a parameter label, per step.</summary>
    public sbyte[] dam_move = [0, 10, 21, 26, 30, 24, 18, 9, 0, 5, 9, 4, 0, 2, 0];
    public sbyte[] dam_move2 = [12, 24, 27, 30, 23, 16, 8, 0, 3, 6, 2, 0, 1, 0, 0];
    public sbyte[] up_move = [-2, -4, 1, 6, 13, 20, 28, 36, 48, 55, 62];

    /// <summary>Status bits and icons of raised and lowered agility, strength, defence, mind.</summary>
    public int[] stat_up_flg_list = [0x1, 0x2, 0x4, 0x8], stat_down_flg_list = [0x10, 0x20, 0x40, 0x80], stat_icon_list = [247, 245, 246, 248];
    /// <summary>Ailment bits in the order of their icons.</summary>
    public int[] stat_darw_list = [0x200, 0x400, 0x800, 0x1000, 0x8000, 0x2000, 0x10000, 0x100, 0x4000];
    public short[] stat_darw_icon_tbl = [124, 125, 126, 130, 127, 131, 128, 129, 132];
    /// <summary>Icons of weapon effects 1..24.</summary>
    public int[] para_icon_tbl =
    [
        136, 137, 138, 139, 140, 141, 142, 143, 351, 352, 353, 124, 125, 126, 130, 128, 129, 127, 133, 144, 331, 134, 135, 145,
    ];

    /// <summary>Power up to which a skill shows 1..10 stars: physical, magic.</summary>
    public short[] skl_iryoku_tbl = [200, 300, 420, 530, 650, 750, 850, 1000, 1200, 9999];
    public short[] mag_iryoku_tbl = [300, 500, 700, 950, 1200, 1500, 1800, 2200, 3000, 9999];
    /// <summary>First magic of each element and the one after its last.</summary>
    public int[][] skl_st_end = [[0, 10], [10, 20], [20, 30]];

    /// <summary>Battle state entered by each entry of the command menu.</summary>
    public short[] btl_pha_tbl = [7, 9, 9, 2, 9, 8, 32, 2, 49];
    /// <summary>Virtual keys of the command buttons.</summary>
    public int[][] b_key_tbl = [[15, 16, 17, 18, 19, 20, 21, 22], [23]];
    /// <summary>Enemy areas in the cells of the target panel.</summary>
    public int[] b_chk_area = [4, 5, 7, 8, 10, 11];
    public int[] tag_ani = [0, 1, 2, 1];
    /// <summary>Key bits replaced by those of the second list during battles.</summary>
    public long[] tag_chg_key_tbl = [1L << 18, 1L << 19, 1L << 20, 1L << 21], tag_chg_key_tbl2 = [1L << 14, 1L << 15, 1L << 16, 1L << 17];
    /// <summary>Tutorial charts {flag, value at which it shows, picture}.</summary>
    public int[][] chart_chk_tbl = [[114, 0, 70], [115, 0, 71], [116, 0, 72], [117, 0, 73], [118, 0, 74]];

    // Work of skills that hit several random targets: targets, order of hits, candidate areas, critical marks.
    public int[] tag_idx = Repeat(11, -1), tag_idx2 = Repeat(10, -1), grs_idx = Repeat(6, -1);
    public byte[] ran_cr_flg = new byte[10];

    // --- Texts ---

    /// <summary>Choices after a defeat.</summary>
    public string[] retry_str = ["この戦闘の始めから再挑戦", "タイトルへ戻る"], e_retry_str = ["Retry", "Return to title"];
    /// <summary>Ailments that a Virus can bring out.</summary>
    public string[] ran_ijyou_str = ["混乱", "麻痺", "睡眠", "毒", "疲労", "怠惰"];
    public string[] e_ran_ijyou_str = ["Confusion", "Paralysis", "Sleep", "Poison", "Fatigue", "Idle"];
    /// <summary>Element names by number: light, shadow, void, special.</summary>
    public string[] zoku_name_tbl = ["光属性", "闇属性", "無属性", "特　殊"], e_zoku_name_tbl = ["Light", "Shadow", "Void", "Special"];

    /// <summary>Limit breaks on the status screen, five lines for each hero.</summary>
    public string[] trust_skl_str =
    [
        "敵単体に対し、大地を揺るがす", "ほどの大きな一撃を繰り出す。", "どんな鎧も、この一撃の前では", "ただの薄紙に等しい。", "威力：３５００％",
        "敵全体に対し、怒りの攻撃を", "くらわせる。叱られた気分も残る。", "味方全員のＨＰ、ＭＰ、ＢＰを", "全回復し、憤怒以外の異常も治す。", "威力：１８００％",
        "敵全体に対し、大地を揺るがして", "刀の嵐を見舞う。数え終わる前に", "勝負がついているのが理想。", "５～８回攻撃、威力：５００％", "（数えるのは本人だけ）",
        "敵全体に対し、巨大なムームーを", "空から落とす。ふかふかだが重い。", "驚いた敵から、持ち物を", "すべて盗む。", "威力：２０００％",
    ];
    public string[] e_trust_skl_str =
    [
        "Single Enemy: Attacks with a large", "earth-shaking strike.", "No armour ever made will notice", "it was there. Strength: 3500％", "",
        "All Enemies: A raging attack.", "Also restores all HP, MP, BP and", "cures all ailments but rage.", "Strength: 1800％", "(They will feel told off.)",
        "All Enemies: Shakes ground and", "foe with a storm of the blade.", "5-8 hits. Strength: 500％ each.", "Only the lady herself", "is able to count them.",
        "All Enemies: A Gigantic Moomie falls", "from the sky. Soft, but heavy.", "Startled enemies drop all they have.", "Strength: 2000％", "",
    ];
}
