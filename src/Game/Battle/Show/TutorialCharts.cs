namespace Velmoria;

// Pictures that explain a part of battles when it first comes up. Each is shown once in a saved game and waits for a tap.
public sealed partial class gameSystem
{
    const int ChartImage = 30, ChartSteps = 5;

    /// <summary>1 when chart chk_no opens now; the battle then waits until it is closed.</summary>
    public int btl_chart_draw_chk(GameLib app, int chk_no)
    {
        const int noPalette = 120;
        var chart = chart_chk_tbl[chk_no];
        if (app.scr_flg[chart[0]] != chart[1]) return 0;
        _setSoftLabel(app, 0, "");
        app.c_menu_return[0] = 0;
        app.kepp_btl_pha = app.btl_pha;
        app.btl_pha = BTLPHA_CHART;
        app.btl_chart_draw_cnt = ChartSteps;
        open_chart = chk_no;
        app.scr_flg[chart[0]] = 1;
        image_ptn_set_name_png(app, "set1", ChartImage, null, -1, chart[2], noPalette);
        return 1;
    }

    /// <summary>Draws the open chart and closes it on a tap.</summary>
    public void btl_chart_draw(GameLib app)
    {
        const int width = 1024, height = 512, prompt = 281;
        var zoom = 100 - 20 * app.btl_chart_draw_cnt;
        if (zoom > 0) SprReq(image_texture(ChartImage), 480 - zoom * width / 200, 320 - zoom * height / 200, -1, 0, 0, 0, 0, 0, zoom, zoom);
        if (app.btl_chart_draw_cnt > 0)
        {
            app.btl_chart_draw_cnt--;
            return;
        }
        WriteChart(app);
        key_whole_screen(KEY_DIR_0);
        draw_ptn_sub(app, prompt, 904, 506 + app.sysTim / 4 - app.sysTim / 20 * 5, 100, 100, 0);
        if ((app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_0)) == 0) return;
        app.sftKeyChg = app.sftKeyNum;
        app.sftKeyNum = 0;
        image_delete(app, ChartImage);
        app.not_flip_cnt = 1;
        app.btl_pha = app.kepp_btl_pha;
    }

    /// <summary>The chart on the screen.</summary>
    int open_chart;

    /// <summary>Writes title and entries on the board: two columns, each entry with the picture that the battle shows for it.</summary>
    void WriteChart(GameLib app)
    {
        const int rows = 5;
        var chart = charts[open_chart];
        // A short list stands in the middle, a bit larger.
        var (left, perRow, picture, letters) = chart.Entries.Length > rows ? (40, 76, 62, 20) : (170, 92, 76, 22);
        set_font_type2(30);
        text(app, japan ? chart.Japanese : chart.English, 480, 92, BonusYellow, CentredShadow);
        for (var i = 0; i < chart.Entries.Length; i++)
        {
            var entry = chart.Entries[i];
            int x = i < rows ? left : 500, y = 168 + perRow * (i % rows);
            int width = get_ptn_width(app, entry.Picture), height = get_ptn_height(app, entry.Picture);
            var scale = picture * entry.Size / Math.Max(Math.Max(width, height), 1);
            draw_ptn_sub(app, entry.Picture, x + (picture - width * scale / 100) / 2, y + (picture - height * scale / 100) / 2, scale, scale, 0);
            set_font_type2(letters + 2);
            text(app, japan ? entry.Japanese : entry.English, x + picture + 14, y + 4, BonusYellow);
            set_font_type2(letters);
            text(app, japan ? entry.JapaneseLine : entry.EnglishLine, x + picture + 14, y + letters + 14, White);
        }
    }

    sealed record Chart(string English, string Japanese, ChartEntry[] Entries);

    sealed record ChartEntry(int Picture, string English, string EnglishLine, string Japanese, string JapaneseLine, int Size = 100);

    static readonly Chart[] charts =
    [
        new("It is your turn!", "あなたのターンです！",
        [
            new(157, "Attack", "Strikes one enemy. Free of charge.", "攻撃", "敵１体を攻撃する。いつでも無料。"),
            new(100, "Skills", "Tricks of the weapon. They use BP.", "ビートスキル", "武器の技。ＢＰを使う。"),
            new(99, "Magic", "Needs MP, and a moment to cast.", "魔法", "ＭＰを使い、発動まで少しかかる。"),
            new(115, "Unison", "Two cast as one, later in the story.", "ユニゾン", "２人で唱える。物語が進むと使える。"),
            new(161, "Again", "Repeats the last command.", "もう一度", "前と同じ行動をくり返す。"),
            new(98, "Items", "Heals, cures, revives, annoys.", "アイテム", "回復、治療、復活、いやがらせ。"),
            new(158, "Guard", "Halves the damage until next turn.", "防御", "次のターンまでダメージ半減。"),
            new(160, "Auto", "Everybody follows their tactics.", "オート", "全員が作戦どおりに戦う。"),
            new(159, "Flee", "Costs a little gold, and pride.", "逃走", "お金とプライドを少し落とす。"),
        ]),
        new("Limit break!", "ブレイク！！",
        [
            new(157, "A hard blow can break an enemy", "Skills and magic do it. The harder, the better.", "強い一撃は敵をブレイクする", "技や魔法で起こる。強いほど起こりやすい。"),
            new(100, "Then you act again at once", "Choose one of two skills before the ring closes.", "すぐにもう一度行動できる", "輪が閉じる前に、２つの技から１つを選ぼう。"),
            new(161, "It may go on and on", "Up to five times, as long as your luck holds.", "さらに続くこともある", "運が続くかぎり、５回までつながる。"),
            new(158, "All damage counts at the end", "Until then, enemies only look worried.", "ダメージは最後にまとめて入る", "それまで敵は、ただ不安そうにしている。"),
        ]),
        new("Unison", "ユニゾン",
        [
            new(115, "Two magics become one", "Pairs are made in the Unison menu.", "２つの魔法がひとつになる", "組み合わせはユニゾンのメニューで決める。"),
            new(99, "Both partners must know their part", "Each needs the element of the own magic.", "２人とも自分の魔法が必要", "それぞれの属性を使えること。"),
            new(160, "It takes time, from both", "They step forward when the spell is ready.", "２人ぶんの時間がかかる", "準備ができると、そろって前に出る。"),
            new(157, "A hit can interrupt it", "Keep the enemies busy meanwhile.", "攻撃されると中断する", "そのあいだ、敵の気をそらしておこう。"),
        ]),
        new("Things in the way", "じゃまな物たち",
        [
            new(307, "Crates", "Some hold treasure. Some hold air.", "木箱", "宝が入っている箱も、空気が入っている箱もある。"),
            new(309, "Boulders", "Very hard. A critical hit or a Pickaxe helps.", "岩", "とても固い。クリティカルかつるはしが効く。"),
            new(308, "Barrels", "Some of them hit back.", "タル", "なぐり返してくるタルもある。"),
            new(159, "You need not break them", "The battle is won without it.", "壊さなくてもいい", "残っていても戦闘には勝てる。"),
        ]),
        new("Unusual enemies", "変わった敵たち",
        [
            new(288, "Titan", "Huge, strong, and worth the trouble.", "デカ", "大きくて強い。そのぶん実入りもいい。", 125),
            new(288, "Dwarf", "Small and quick.", "ミニ", "小さくてすばやい。", 60),
            new(158, "Metal", "Hardly feels a thing. Pays enormously.", "かちん", "ほとんど効かないが、経験値は莫大。"),
            new(157, "Leader", "Helps all its companions. Beat it first!", "隊長", "仲間みんなを強くする。まず隊長から！"),
        ]),
    ];
}
