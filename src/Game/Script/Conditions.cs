/*
 * Works out a condition code inside a message text and stores which message, and at which place,
 * to go on with. RunConditions takes the bracket group by group: ReadTests gives the verdict,
 * ReadTargets stores up to two targets, and msg_if_jyoken receives the index of the chosen one, -1
 * meaning undecided. The readers share one cursor, str_num_idx, and the character that ended the
 * last read, str_end_cod, so they must run in text order.
 */
namespace Velmoria;

// Conditions inside texts: groups of tests, each with the message to go on with at the end of the page.
public sealed partial class gameSystem
{
    int RunConditions(GameLib app, TextPass t)
    {
        if (t.Char(2) != '(') return t.At + 3;
        // Once a target is chosen, later conditions are stepped over, so the first decision stands
        // while msg_if_jyoken is not -1.
        if (!t.Runs || app.msg_if_jyoken != -1) return BehindBracket(t, t.At);
        app.str_num_idx = t.At + 3;
        while (true)
        {
            var holds = ReadTests(app, t);
            if (app.str_end_cod == ':') ReadTargets(app, t);
            if (app.str_end_cod != '#')
            {
                // The last group may use target 1 when it fails. Message 0 means no jump, and
                // clearing the count drops the stored targets: 120:0 goes to 120 when the tests
                // hold and nowhere when they fail.
                var target = holds ? 0 : 1;
                if (target < app.msg_if_jmp_cnt)
                {
                    if (app.msg_if_jmp_lavel[target] != 0) app.msg_if_jyoken = target;
                    else app.msg_if_jmp_cnt = 0;
                }
                return app.str_num_idx;
            }
            // A '#' announces another group, so a failing group only passes on and its second
            // target has no effect.
            if (!holds || app.msg_if_jmp_lavel[0] == 0) continue;
            app.msg_if_jyoken = 0;
            return BehindBracket(t, app.str_num_idx);
        }
    }

    static int BehindBracket(TextPass t, int from)
    {
        var end = t.Text.IndexOf(')', from);
        return end < 0 ? t.Text.Length : end + 1;
    }

    /// <summary>Tests of one group, joined by "&amp;"; true when all hold.</summary>
    bool ReadTests(GameLib app, TextPass t)
    {
        var holds = true;
        do
        {
            msg_cmd_get(app, t.Text, app.str_num_idx, "&:,)");
            // Kept across TestHolds, so that the loop resumes exactly behind this test whatever
            // its helpers do to the shared cursor.
            int next = app.str_num_idx;
            var end = app.str_end_cod;
            // Tests behind a failed one are still evaluated; one without numbers leaves the
            // verdict as it was.
            if (app.msg_num_cnt > 0) holds &= TestHolds(app, app.msg_cmd_str);
            (app.str_num_idx, app.str_end_cod) = (next, end);
        } while (app.str_end_cod is '&' or ',');
        return holds;
    }

    /// <summary>One or two messages: for a group that holds, and for one that fails.</summary>
    void ReadTargets(GameLib app, TextPass t)
    {
        app.msg_if_jmp_cnt = 0;
        do
        {
            var from = app.str_num_idx;
            var number = str_num_get(app, t.Text, from, "#:,)");
            // A lone number stays on the present map, with -1 for place and facing; 5,10,12,2,120
            // means map 5, x 10, y 12, facing 2, message 120.
            int map = app.scr_hensu[SV_MAP_NO], x = -1, y = -1, facing = -1;
            if (app.str_end_cod == ',')
            {
                map = number;
                x = str_num_get(app, t.Text, app.str_num_idx, ",)");
                y = str_num_get(app, t.Text, app.str_num_idx, ",)");
                facing = str_num_get(app, t.Text, app.str_num_idx, ",)");
                from = app.str_num_idx;
                number = str_num_get(app, t.Text, from, "#:,)");
            }
            var k = app.msg_if_jmp_cnt;
            // Further targets are read to move the cursor on, but not stored.
            if (k < 2)
            {
                app.msg_if_jmp_lavel[k] = number;
                app.msg_if_jmp_lavel_adr[k] = (short)(from < t.Text.Length && t.Text[from] == '\'' ? 1 : 0);
                (app.msg_if_jmp_map[k], app.msg_if_jmp_x[k], app.msg_if_jmp_y[k], app.msg_if_jmp_muki[k]) = (map, x, y, facing);
                app.msg_if_jmp_cnt++;
            }
            if (app.str_end_cod != '\0') continue;
            app.str_num_idx = t.Text.Length; // the list never closes
            return;
        } while (app.str_end_cod == ':');
    }

    /// <summary>
    /// DE in a name tests for at least, SE for at most. An unknown name counts as holding, so it
    /// cannot fail its group.
    /// </summary>
    bool TestHolds(GameLib app, string test)
    {
        var n = app.msg_num;
        if (test.StartsWith('H')) hen_calc_chk(app, n[0]);
        switch (test)
        {
            // FON and FOF look at the lowest bit alone: a flag of 2 is off for them, while FEQ
            // compares the whole value.
            case "FON": return (Flag(app, n[0]) & 1) != 0;
            case "FOF": return (Flag(app, n[0]) & 1) == 0;
            case "FEQ": return Flag(app, n[0]) == n[1];
            case "FDE": return Flag(app, n[0]) >= n[1];
            case "FSE": return Flag(app, n[0]) <= n[1];
            case "HEQ": return hensu_chk_data_get(app, n[0], n[1]) == n[1];
            case "HNE": return hensu_chk_data_get(app, n[0], n[1]) != n[1];
            case "HDE": return Variable(app, n[0]) >= n[1];
            case "HSE": return Variable(app, n[0]) <= n[1];
            case "HBIT": return sint_bit_get(app.scr_hensu, n[0], n[1], n[2] + 1) != 0;
            case "IEQ": return HeldInBag(app, n[0], n[1]) == n[2];
            case "IDE": return HeldInBag(app, n[0], n[1]) >= n[2];
            case "ISE": return HeldInBag(app, n[0], n[1]) <= n[2];
            case "IEQ2": return HeldAtAll(app, n[0], n[1]) == n[2];
            case "IDE2": return HeldAtAll(app, n[0], n[1]) >= n[2];
            case "ISE2": return HeldAtAll(app, n[0], n[1]) <= n[2];
            case "GEQ": return sint_get(app.scr_hensu, SV_GOLD) == n[0];
            case "GDE": return sint_get(app.scr_hensu, SV_GOLD) >= n[0];
            case "GSE": return sint_get(app.scr_hensu, SV_GOLD) <= n[0];
            // The unsigned compare also rejects negative numbers; n[0] of 2 reads from
            // SV_SKILL_BITS + 30.
            case "SKLCHK": return (uint)n[0] < 8 && sint_bit_get(app.scr_hensu, SV_SKILL_BITS + 15 * n[0], 15, n[1] + 1) != 0;
            default: return true;
        }
    }

    int ItemNumber(int category, int index) => item_base_tbl[Math.Clamp(category, 0, item_base_tbl.Length - 1)] + index;

    int HeldInBag(GameLib app, int category, int index)
    {
        var item = ItemNumber(category, index);
        // Counts lie in two blocks of flags: item 299 is the last of the first, item 300 the first
        // of the second.
        return Flag(app, item <= 299 ? SF_ITEM_CNT + item : SF_KEY_ITEM_CNT + item - 300);
    }

    int HeldAtAll(GameLib app, int category, int index) => Owned(app, ItemNumber(category, index));
}
