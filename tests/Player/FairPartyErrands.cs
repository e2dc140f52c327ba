using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

// What the party does for itself between battles: it heals, sleeps and buys.
public sealed partial class FairParty
{
    const int LifeNow = 6, MaxHp = 8, MaxMp = 9, RevivePudding = 19, GlassCloak = 199;

    /// <summary>The sword that somebody tells the party to buy. One in four parties wears nothing else from a smith in the first chapter.</summary>
    const int ToldOf = 61;

    /// <summary>What heals and what gives magic back, the strongest first: item and amount.</summary>
    static readonly (int Item, int Amount)[] healing = [(3, 4600), (2, 2100), (1, 900), (0, 200)], magic = [(8, 900), (7, 500), (6, 250), (5, 100)];

    [GeneratedRegex(@"shop (\d+) equipment")]
    private static partial Regex SmithLine();
    [GeneratedRegex(@"use inn (\d+)")]
    private static partial Regex InnLine();

    /// <summary>The best smith known, what a bed costs, and the cheapest thing that was too dear.</summary>
    int smith = -1, price = 10, wish;

    /// <summary>The cheapest better thing that the smith offered at the last visit, and how many were bought.</summary>
    (int Cheapest, int Pieces) bought;

    void Heal()
    {
        Dress();
        Ask("hp_auto_heal");
        WearBest();
        foreach (var who in Members)
        {
            if (Life(who) == 0 && Use(RevivePudding)) Live(who, Ask("chr_para_get", who, MaxHp) / 2);
            while (Life(who) > 0 && Life(who) * 10 < Ask("chr_para_get", who, MaxHp) * 7 && healing.FirstOrDefault(h => Has(h.Item)) is { Amount: > 0 } food && Use(food.Item)) Live(who, Life(who) + food.Amount);
            while (Saved(SV_CHR_MP + who) * 10 < Ask("chr_para_get", who, MaxMp) * 3 && magic.FirstOrDefault(m => Has(m.Item)) is { Amount: > 0 } drink && Use(drink.Item))
                Put(SV_CHR_MP + who, Math.Min(Saved(SV_CHR_MP + who) + drink.Amount, Ask("chr_para_get", who, MaxMp)));
        }
        // Out of everything: back to the last town, and here again.
        if (Members.Any(who => Life(who) * 10 < Ask("chr_para_get", who, MaxHp) * 4)) Town();
    }

    /// <summary>What the party finds it puts on, by the menu's own button.</summary>
    void WearBest()
    {
        foreach (var who in Members) Ask("saikyou_soubi_set", who, 0);
    }

    int Life(int who) => Ask("chr_para_get", who, LifeNow);

    void Live(int who, int life)
    {
        life = Math.Min(life, Ask("chr_para_get", who, MaxHp));
        Put(SV_CHR_HP + who, life & 0xFFFF);
        Put(SV_CHR_HP_HIGH + who, life >> 16);
    }

    bool Has(int item) => Flag(SF_ITEM_CNT + item) > 0;

    bool Use(int item)
    {
        if (!Has(item)) return false;
        Ask("RemoveItems", item, 1);
        Used(item, 1);
        return true;
    }

    void Arrive()
    {
        place = player.Map;
        var script = string.Join('\n', Directory.GetFiles(Path.Combine(Folders.Repository, "content/scripts"), $"{place:000}-*.script").Select(File.ReadAllText));
        var (known, purse) = (smith, Purse);
        // The Guild sells the rest only when the story is over.
        if (place != 5 && SmithLine().Match(script) is { Success: true } shop) smith = Math.Max(smith, Number(shop.Groups[1].Value)); // who has been in a better town goes there
        else if (!InnLine().IsMatch(script)) return;
        if (InnLine().Match(script) is { Success: true } inn) price = Number(inn.Groups[1].Value);
        Town();
        if (smith != known && bought.Cheapest > 0) Ledger.Smiths.Add((PlaceName(place), purse, bought.Cheapest, bought.Pieces));
    }

    /// <summary>A bed, something for the way, and the cheapest better things first.</summary>
    void Town()
    {
        Purse = Math.Max(0, Purse - price);
        foreach (var who in Members)
        {
            Live(who, int.MaxValue);
            Put(SV_CHR_MP + who, Ask("chr_para_get", who, MaxMp));
        }
        if (smith < 0) return;
        Provide();
        WearBest();
        var offers = new List<(int Price, int Who, int Item)>();
        foreach (var who in Members.Where(who => who < 4))
        {
            offers.AddRange(Enumerable.Range(60 + 30 * who, 30).Where(Sold).Select(item => (Read($"item_price_tbl[{item}]"), who, item)));
            offers.AddRange(Enumerable.Range(180, 60).Where(item => Sold(item) && (Read($"item_dat_tbl[{item}][3]") >> who & 1) != 0).Select(item => (Read($"item_price_tbl[{item}]"), who, item)));
        }
        (wish, bought) = (0, default);
        foreach (var (cost, who, item) in offers.Order())
        {
            if (item != ToldOf && chapter.Name == "chapter-1" && seed % 4 == 0) continue;
            var slot = item < 180 ? 0 : 1;
            var worn = Saved((slot == 0 ? SV_EQ_WEAPON : SV_EQ_ARMOUR) + who);
            if (worn >= 60 && Worth(item) <= Worth(worn)) continue;
            if (bought.Cheapest == 0) bought.Cheapest = cost;
            if (Purse < cost)
            {
                wish = wish == 0 ? cost : wish;
                continue;
            }
            bought.Pieces++;
            Purse += (worn >= 60 ? Math.Max(0, Read($"item_price_tbl[{worn}]")) / 2 : 0) - cost;
            Ask("item_soubi_sub", slot, -1, who, slot == 0 ? 0x1000 + item : item, 0, slot == 0 ? 2 : 1);
        }
    }

    /// <summary>What the smith offers.</summary>
    bool Sold(int item) => (Read($"item_shop_tbl[{item}]") >> smith & 1) != 0;

    /// <summary>Something for the way: who has chosen hard fights takes more.</summary>
    void Provide()
    {
        if (smith < 0) return;
        var (more, reserve) = difficulty >= 2 ? (2, 2) : (1, 4);
        Stock(healing.First(h => Sold(h.Item)).Item, 8 * more);
        Stock(magic.First(m => Sold(m.Item)).Item, 4 * more);
        Stock(RevivePudding, 3 * more);

        void Stock(int item, int pieces)
        {
            var cost = Read($"item_price_tbl[{item}]");
            for (var had = Flag(SF_ITEM_CNT + item); had < pieces && Purse >= cost * reserve; had++)
            {
                Purse -= cost;
                Ask("AddItems", item, 1);
            }
        }
    }

    /// <summary>Attack of a weapon, defence of an armour. Who reads that a cloak doubles what hurts leaves it in the shop.</summary>
    int Worth(int item) => item == GlassCloak ? 0 : item < 180 ? Read($"wep_str_tbl[{item - 60}]") : Read($"amr_def_tbl[{item - 180}]");
}
