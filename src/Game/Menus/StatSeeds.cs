namespace Velmoria;

// Items that raise statistics for good.
public sealed partial class gameSystem
{
    static bool IsSeed(int kind) => kind is >= 31 and <= 37 or 71;

    static string SeedStat(int stat) => stat switch { 0 => Say("stat-seeds.max-hp"), 1 => Say("stat-seeds.max-mp"), _ => stat_label_tbl[stat - 2] };

    static int stat_cap(int stat) => stat == 0 ? 99999 : 9999;

    /// <summary>Uses up to most seeds on a member and returns how many had an effect.</summary>
    int item_raise_stats(GameLib app, int item, int kind, int chr, int most)
    {
        if (!IsHero(chr))
        {
            refuse_guest(app);
            return 0;
        }
        if (!chr_lives(app, chr))
        {
            refuse_use(app);
            return 0;
        }
        // What is worn may double a gain: the line says what the number beside it does.
        var stat = kind is 37 or 71 ? -1 : kind - 31;
        int used = 0, sum = 0, before = stat < 0 ? 0 : get_stat(app, chr, stat, 0);
        while (used < most)
        {
            var raised = kind switch { 37 => raise_all(app, chr, 2, 5, 5), 71 => raise_all(app, chr, 0, 1, 10), _ => raise_one(app, chr, kind - 31) };
            if (raised == 0) break;
            sum += raised;
            used++;
        }
        if (used == 0)
        {
            refuse_seed(app, kind, chr);
            return 0;
        }
        sound(app, SoundEffect);
        var amount = get_str_large_num(app, stat < 0 ? sum : get_stat(app, chr, stat, 0) - before, 1);
        var line = kind switch
        {
            37 => Say("stat-seeds.all-rose", amount),
            71 => Say("stat-seeds.hp-mp-rose", amount),
            _ => Say("stat-seeds.one-rose", SeedStat(stat), amount),
        };
        menu_news(app, line, used_up_line(app, item, used));
        return used;
    }

    int raise_one(GameLib app, int chr, int stat)
    {
        if (get_stat(app, chr, stat, 0) >= stat_cap(stat) || get_stat(app, chr, stat, 2) >= stat_cap(stat)) return 0;
        var amount = 1 + srnd(app) % 3;
        if (stat == 0) amount = 10 + srnd(app) % 5;
        if (stat == 1) amount = 5 + srnd(app) % 4;
        stat_add_set(app, chr, stat, amount, 1);
        return amount;
    }

    /// <summary>Raises statistics first to last by the same amount, each only below its cap.</summary>
    int raise_all(GameLib app, int chr, int first, int last, int amount)
    {
        var room = false;
        for (var stat = first; stat <= last; stat++)
            room |= get_stat(app, chr, stat, 0) < stat_cap(stat) && get_stat(app, chr, stat, 2) < stat_cap(stat);
        if (!room) return 0;
        for (var stat = first; stat <= last; stat++)
            if (get_stat(app, chr, stat, 2) < stat_cap(stat)) stat_add_set(app, chr, stat, amount, 1);
        return amount;
    }

    /// <summary>Tells whether the base value is at its limit or only the sum with what is worn.</summary>
    void refuse_seed(GameLib app, int kind, int chr)
    {
        int first = kind switch { 37 => 2, 71 => 0, _ => kind - 31 }, last = kind switch { 37 => 5, 71 => 1, _ => kind - 31 };
        var baseFull = true;
        for (var stat = first; stat <= last; stat++) baseFull &= get_stat(app, chr, stat, 2) >= stat_cap(stat);
        if (first == last) baseFull &= get_stat(app, chr, first, 0) < stat_cap(first);
        if (!baseFull)
        {
            refuse_full(app);
            return;
        }
        var line = kind switch
        {
            37 => Say("stat-seeds.all-base-parameters-are"),
            71 => Say("stat-seeds.hp-mp-base-parameters"),
            _ => Say("stat-seeds.one-is-at", SeedStat(first)),
        };
        refuse(app, line, Say("common.cannot-use"));
    }
}
