/*
 * Interrupts a battle with an explanatory board and then lets it go on where it stopped.
 * btl_chart_draw_chk tests a row of chart_chk_tbl and, if the chart is due, puts the battle's
 * phase aside in kepp_btl_pha, switches to BTLPHA_CHART and loads the board's image. Each later
 * call of btl_chart_draw enlarges the board by one step, then has WriteChart fill it from the
 * charts table, and on a tap frees the image and restores the phase. open_chart links the two
 * halves, so opening has to come before drawing.
 */
namespace Velmoria;

// Pictures that explain a part of battles when it first comes up. Each is shown once in a saved game and waits for a tap.
public sealed partial class gameSystem
{
    /// <summary>
    /// ChartSteps belongs with the 20 percent per step in btl_chart_draw: 5 times 20 makes the full
    /// 100.
    /// </summary>
    const int ChartImage = 30, ChartSteps = 5;

    /// <summary>1 when chart chk_no opens now; the battle then waits until it is closed.</summary>
    public int btl_chart_draw_chk(GameLib app, int chk_no)
    {
        const int noPalette = 120;
        var chart = chart_chk_tbl[chk_no];
        if (!IsNew(app, chart)) return 0;
        _setSoftLabel(app, 0, "");
        app.c_menu_return[0] = 0;
        // Saved before it is overwritten. There is one place for it, so a chart opened over
        // another would save BTLPHA_CHART and lose the way back.
        app.kepp_btl_pha = app.btl_pha;
        app.btl_pha = BTLPHA_CHART;
        app.btl_chart_draw_cnt = ChartSteps;
        // The same number picks the row in chart_chk_tbl and the entry in charts, so both must
        // keep the same order.
        open_chart = chk_no;
        Appears(byItself: true, ChartSteps + Unseen); // it can be read once it has grown, and never again
        app.scr_flg[chart[0]] = 1;
        image_ptn_set_name_png(app, "set1", ChartImage, null, -1, chart[2], noPalette);
        return 1;
    }

    /// <summary>
    /// A row holds the index of its flag and then the value at which the chart is still due;
    /// opening sets that flag to 1.
    /// </summary>
    static bool IsNew(GameLib app, int[] chart) => app.scr_flg[chart[0]] == chart[1];

    /// <summary>Draws the open chart and closes it on a tap.</summary>
    public void btl_chart_draw(GameLib app)
    {
        const int width = 1024, height = 512, prompt = 281;
        // The count runs from 5 to 0, so zoom goes 0, 20, 40, 60, 80, 100. The first call draws
        // nothing. Taking off half the zoomed size keeps the centre at 480, 320: at 100 the corner
        // is at -32, 64.
        var zoom = 100 - 20 * app.btl_chart_draw_cnt;
        if (zoom > 0) SprReq(image_texture(ChartImage), 480 - zoom * width / 200, 320 - zoom * height / 200, -1, 0, 0, 0, 0, 0, zoom, zoom);
        if (app.btl_chart_draw_cnt > 0)
        {
            // Returning here keeps text and taps out until the board has its full size.
            app.btl_chart_draw_cnt--;
            return;
        }
        WriteChart(app);
        key_whole_screen(KEY_DIR_0);
        // The integer divisions make the prompt sink from 506 to 510 and jump back every 20 ticks:
        // at sysTim 47 it is 506 + 11 - 10 = 507.
        draw_ptn_sub(app, prompt, 904, 506 + app.sysTim / 4 - app.sysTim / 20 * 5, 100, 100, 0);
        if ((app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_0)) == 0) return;
        // Copied before the next line clears it.
        app.sftKeyChg = app.sftKeyNum;
        app.sftKeyNum = 0;
        image_delete(app, ChartImage);
        app.not_flip_cnt = 1;
        app.btl_pha = app.kepp_btl_pha;
        Appears();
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
        text(app, chart.Title(), 480, 92, Golden, CentredShadow);
        for (var i = 0; i < chart.Entries.Length; i++)
        {
            var entry = chart.Entries[i];
            // The first five entries fill the left column, the next five the right: entry 7 of a
            // long list stands at x 500, y 168 + 76 * 2 = 320. An eleventh would cover entry 5.
            int x = i < rows ? left : 500, y = 168 + perRow * (i % rows);
            int width = get_ptn_width(app, entry.Picture), height = get_ptn_height(app, entry.Picture);
            // Percent at which the longer side fills the square: a 124 by 62 pattern in a square
            // of 62 gets 50. The inner 1 prevents a division by zero for an empty pattern.
            var scale = picture * entry.Size / Math.Max(Math.Max(width, height), 1);
            draw_ptn_sub(app, entry.Picture, x + (picture - width * scale / 100) / 2, y + (picture - height * scale / 100) / 2, scale, scale, 0);
            set_font_type2(letters + 2);
            text(app, entry.Name(), x + picture + 14, y + 4, Golden);
            set_font_type2(letters);
            text(app, entry.Line(), x + picture + 14, y + letters + 14, White);
        }
    }

    /// <summary>
    /// Texts are functions so that Say runs at each drawing, not once when the static table is
    /// built.
    /// </summary>
    sealed record Chart(Func<string> Title, ChartEntry[] Entries);

    /// <summary>
    /// Size is a percentage of the square. Above 100 the picture juts out evenly on all sides, as
    /// its offset turns negative; the titan at 125 and the dwarf at 60 share one pattern this way.
    /// </summary>
    sealed record ChartEntry(int Picture, Func<string> Name, Func<string> Line, int Size = 100);

    static readonly Chart[] charts =
    [
        new(() => Say("chart.it-is-your-turn"),
        [
            new(157, () => Say("chart.attack"), () => Say("chart.attack.how")),
            new(100, () => Say("chart.skills"), () => Say("chart.skills.how")),
            new(99, () => Say("chart.magic"), () => Say("chart.magic.how")),
            new(115, () => Say("chart.unison"), () => Say("chart.unison.how")),
            new(161, () => Say("chart.again"), () => Say("chart.again.how")),
            new(98, () => Say("chart.items"), () => Say("chart.items.how")),
            new(158, () => Say("chart.guard"), () => Say("chart.guard.how")),
            new(160, () => Say("chart.auto"), () => Say("chart.auto.how")),
            new(159, () => Say("chart.flee"), () => Say("chart.flee.how")),
        ]),
        new(() => Say("chart.limit-break"),
        [
            new(157, () => Say("chart.a-hard-blow-can"), () => Say("chart.a-hard-blow-can.how")),
            new(100, () => Say("chart.then-you-act-again"), () => Say("chart.then-you-act-again.how")),
            new(161, () => Say("chart.it-may-go-on"), () => Say("chart.it-may-go-on.how")),
            new(158, () => Say("chart.all-damage-counts-at"), () => Say("chart.all-damage-counts-at.how")),
        ]),
        new(() => Say("chart.unison"),
        [
            new(115, () => Say("chart.two-magics-become-one"), () => Say("chart.two-magics-become-one.how")),
            new(99, () => Say("chart.both-partners-must-know"), () => Say("chart.both-partners-must-know.how")),
            new(160, () => Say("chart.it-takes-time-from"), () => Say("chart.it-takes-time-from.how")),
            new(157, () => Say("chart.a-hit-can-interrupt"), () => Say("chart.a-hit-can-interrupt.how")),
        ]),
        new(() => Say("chart.things-in-the-way"),
        [
            new(307, () => Say("chart.crates"), () => Say("chart.crates.how")),
            new(309, () => Say("chart.boulders"), () => Say("chart.boulders.how")),
            new(308, () => Say("chart.barrels"), () => Say("chart.barrels.how")),
            new(159, () => Say("chart.you-need-not-break"), () => Say("chart.you-need-not-break.how")),
        ]),
        new(() => Say("chart.unusual-enemies"),
        [
            new(288, () => Say("chart.titan"), () => Say("chart.titan.how"), 125),
            new(288, () => Say("chart.dwarf"), () => Say("chart.dwarf.how"), 60),
            new(158, () => Say("chart.metal"), () => Say("chart.metal.how")),
            new(157, () => Say("chart.leader"), () => Say("chart.leader.how")),
        ]),
    ];
}
