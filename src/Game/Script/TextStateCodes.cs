/*
 * Applies the codes in a message text that change flags, variables, items, gold and coins. Each
 * handler first reads its numbers, which also yields the position it returns, and changes
 * something only if t.Runs is set and its guard on GameLib lets it. Gains of gold and coins go
 * through Receive, while losses are booked directly.
 */
namespace Velmoria;

// Text codes that change the saved game: flags, variables, items, money.
public sealed partial class gameSystem
{
    int WriteFlag(GameLib app, TextPass t, int value)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs || !ActsNow(ref app.mes_flg_cnt, ref app.mes_flg_bit)) return next;
        // A value of 0 or more is fixed by the caller; a negative one means the second number of
        // the list.
        scr_flg_set(app, t.Numbers[0], value >= 0 ? value : t.Numbers[1]);
        app.chrMakChk = true;
        return next;
    }

    int AddToFlag(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs || !ActsNow(ref app.mes_flg_cnt, ref app.mes_flg_bit)) return next;
        // The guard must come first: unlike a plain write, a sum carried out twice would add
        // twice.
        scr_flg_set(app, t.Numbers[0], Flag(app, t.Numbers[0]) + t.Numbers[1]);
        app.chrMakChk = true;
        return next;
    }

    int WriteVariable(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs || !ActsNow(ref app.mes_hen_cnt, ref app.mes_hen_bit)) return next;
        scr_hensu_set(app, t.Numbers[0], t.Numbers[1]);
        app.chrMakChk = true;
        return next;
    }

    int AddToVariable(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs || !ActsNow(ref app.mes_hen_cnt, ref app.mes_hen_bit)) return next;
        scr_hensu_set(app, t.Numbers[0], Variable(app, t.Numbers[0]) + t.Numbers[1]);
        app.chrMakChk = true;
        return next;
    }

    int ChangeItems(GameLib app, TextPass t, int mode)
    {
        var list = ReadList(app, t, 2, out var next);
        // The short form has just two digits from offset 2, which give the item directly, with a
        // count of 1.
        if (!list) next = t.At + 4;
        if (!t.Runs || !(mode == 1 ? ActsNow(ref app.item_set_cnt, ref app.item_set_flg) : ActsNow(ref app.item_clr_cnt, ref app.item_clr_flg)))
            return next;
        if (!list)
        {
            GiveOrTake(app, t.Fixed(2, 2), mode, 1);
            return next;
        }
        // The clamp keeps the category inside item_base_tbl; the item is the category's base plus
        // the number within it.
        var category = Math.Clamp(t.Numbers[0], 0, item_base_tbl.Length - 1);
        var item = item_base_tbl[category] + t.Numbers[1];
        app.item_col_idx2 = get_item_icon(item);
        app.item_col_idx = category + 10;
        GiveOrTake(app, item, mode, t.NumberCount >= 3 ? t.Numbers[2] : 1);
        return next;
    }

    /// <summary>Carries out item_chk for a script; what it gives may wait for room.</summary>
    void GiveOrTake(GameLib app, int item, int mode, int count)
    {
        if (mode == 1 && count > 0 && (item > 0 || app.scr_hensu[SV_GIVE_ITEM] == 0)) Receive(app, item, count);
        else
        {
            // item_chk takes no count as an argument, so the count must be in item_chk_cnt before
            // the call.
            app.item_chk_cnt = count;
            app.scr_flg[SF_ITEM_RESULT] = (sbyte)item_chk(app, item, mode);
        }
    }

    int AddGold(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs || app.mes_gold_flg != 0) return next;
        app.mes_gold_flg = 1;
        if (t.Numbers[0] > 0) Receive(app, GoldGift, t.Numbers[0]);
        else hen_gold_add(app, t.Numbers[0]);
        return next;
    }

    int AddCoins(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs || app.mes_medal_flg != 0) return next;
        app.mes_medal_flg = 1;
        var count = t.Numbers[0];
        // Holding at least one of item 336 doubles the gain, 50 to 100, and the doubled count also
        // goes to code_put_work.
        if (count > 0) Receive(app, CoinGift, app.code_put_work[0] = get_have_item_num(app, 336, 1) >= 1 ? 2 * count : count);
        else
        {
            app.scr_hensu[SV_COINS] = (short)Math.Max(app.scr_hensu[SV_COINS] + count, 0);
            // The count is zero or negative here, so subtracting it raises the total: -30 adds 30,
            // up to MostCounted.
            sint_set(app.scr_hensu, SV_CNT_COINS_SPENT, Math.Min(sint_get(app.scr_hensu, SV_CNT_COINS_SPENT) - count, MostCounted));
        }
        return next;
    }
}
