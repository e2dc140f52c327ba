namespace Velmoria;

// Who stands against the party: up to six monsters of the encounter's group, then perhaps crates and rocks. One crate in four has a tenant.
public sealed partial class GameLib
{
    /// <summary>How many crates and rocks may join at this place.</summary>
    public sbyte emy_takara_num, emy_iwa_num;
}

public sealed partial class gameSystem
{
    public const int FirstCrate = 211, FirstRock = 225, ObjectKinds = 6;

    const int FirstFixedGroup = 150, EnemySlots = 6, SpareMonster = 30;

    /// <summary>Rolls encounter group tbl_idx into now_monster_group_tbl.</summary>
    public void now_monster_set(GameLib app, int tbl_idx)
    {
        var crateChance = 15 * all_chr_soubi_chk(app, Gear.BarrelRing, 0) + 10;
        var rockChance = 15 * all_chr_soubi_chk(app, Gear.BoulderRing, 0) + 12;
        if (app.scr_hensu[SV_EVENT_ARG] is 98 or 99) crateChance = 100;
        if (app.scr_hensu[SV_EVENT_ARG] is 100 or 101) rockChance = 100;

        var slots = app.now_monster_group_tbl;
        Array.Clear(app.mst_no_keep_tbl);
        Array.Fill(slots, (short)-1);
        Array.Fill(app.mon_set_area_tbl, (short)-1);
        var group = monster_group_tbl[tbl_idx];
        if (tbl_idx >= FirstFixedGroup)
        {
            group.CopyTo(slots, 0);
            return;
        }
        var (filled, kinds) = RollMonsters(app, group);
        if (kinds >= EnemySlots || filled >= EnemySlots) return;

        var objects = 0;
        if (crateChance >= 100 || filled > 1)
        {
            var kind = haichi_kibako_idx(app);
            for (var i = 0; i < app.emy_takara_num; i++)
                if (srnd(app) % 100 < crateChance && kind >= 0 && filled < EnemySlots)
                {
                    slots[filled++] = (short)(LowerKind(app, kind) + (Rolls(app, 25) ? FirstBarrel : FirstCrate));
                    kinds++;
                    objects++;
                }
        }
        if (kinds >= EnemySlots || filled >= EnemySlots || (filled <= 1 && rockChance < 100)) return;
        var rock = haichi_iwa_idx(app);
        for (var i = 0; i < app.emy_iwa_num; i++)
            if (srnd(app) % 100 < rockChance && rock >= 0 && filled < EnemySlots && objects <= 3)
            {
                slots[filled++] = (short)(FirstRock + LowerKind(app, rock));
                objects++;
            }
    }

    /// <summary>Slots filled, and different monsters among them.</summary>
    (int Filled, int Kinds) RollMonsters(GameLib app, short[] group)
    {
        int least = group[4], most = group[5], special = group[6], specialMost = group[7];
        // Nobody who walks alone is beaten up by a crowd.
        if (player_num_get(app) == 1) (least, most) = (Math.Min(least, 1), Math.Min(most, 2));
        var count = least == most ? most : least + srnd(app) % (most - least + 1);
        int filled = 0, kinds = 0, specials = 0;
        for (var draws = 1; filled < count; draws++)
        {
            var monster = group[(srnd(app) % 100) switch { < 40 => 0, < 66 => 1, < 90 => 2, _ => 3 }];
            var limited = monster == special && specialMost >= 0;
            if (monster >= 0 && !(limited && specials >= specialMost))
            {
                if (Array.IndexOf(app.mst_no_keep_tbl, monster, 0, kinds) < 0) app.mst_no_keep_tbl[kinds++] = monster;
                app.now_monster_group_tbl[filled++] = monster;
                if (limited) specials++;
            }
            if (draws <= 200) continue;
            // The group has nobody left to send.
            app.now_monster_group_tbl[0] = SpareMonster;
            return (Math.Max(filled, 1), kinds);
        }
        return (filled, kinds);
    }

    /// <summary>Rolls how good a crate may be at the leader's place, -1 none; sets how many may join.</summary>
    public int haichi_kibako_idx(GameLib app) => ObjectKind(app, 53, 54, out app.emy_takara_num);

    /// <summary>The same for rocks.</summary>
    public int haichi_iwa_idx(GameLib app) => ObjectKind(app, 54, 53, out app.emy_iwa_num);

    int ObjectKind(GameLib app, int richArea, int bareArea, out sbyte tries)
    {
        tries = 0;
        var area = AreaUnderLeader(app);
        if (OnShip(app)) area = LeaderCell(app) is var (x, y) ? sea_monster_group_get(app, x, y) : -1;
        if (area is < 0 or >= 63) return -1;
        tries = (sbyte)(area == richArea ? 5 : 1);
        var best = area == richArea ? 5 : area == bareArea ? -1 : BestObjectKind(area);
        return best < 1 ? best : LowerKind(app, best);
    }

    static int BestObjectKind(int area) => area switch
    {
        0 or 1 or 2 or 19 or 20 or 25 or 48 => -1,
        <= 5 or (>= 21 and <= 24) => 0,
        <= 8 or (>= 26 and <= 29) or 50 => 1,
        <= 11 or (>= 30 and <= 33) or 51 => 2,
        <= 14 or (>= 34 and <= 37) or 49 => 3,
        >= 38 and <= 43 => 4,
        _ => 5,
    };

    /// <summary>A kind stays with 75 %, else the next lower one gets its chance.</summary>
    int LowerKind(GameLib app, int kind)
    {
        while (kind > 0 && srnd(app) % 100 >= 75) kind--;
        return kind;
    }
}
