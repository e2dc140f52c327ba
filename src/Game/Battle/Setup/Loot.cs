/*
 * Rolls the contents of crates and rocks and the quality of a weapon won from an enemy.
 * get_kibako_item_set stores an item and whether it is there for each enemy slot; get_takara_set
 * reads that pair when the object gives up its loot. btl_wep_get works apart from them:
 * RollEffects leaves modes and levels in the slot_param arrays of app, and the weapon's record is
 * built from these.
 */
namespace Velmoria;

// What crates and rocks hold is settled before the battle begins, and a battle fought again holds the same.
public sealed partial class GameLib
{
    /// <summary>The battle is being built again after a defeat.</summary>
    public sbyte btl_retry_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Settles what the crate or rock in enemy slot idx holds.</summary>
    public void get_kibako_item_set(GameLib app, int idx)
    {
        var big = (app.btl_chr_flg2[app.btl_ply_max + idx] & BigActor) != 0;
        var (item, holds) = (int)app.btl_emy_no[idx] switch
        {
            >= FirstCrate and < FirstCrate + ObjectKinds and var crate => CrateLoot(app, crate - FirstCrate, big),
            >= FirstRock and < FirstRock + ObjectKinds and var rock => RockLoot(app, rock - FirstRock, big),
            _ => (-1, false),
        };
        // In a retry the rolls just made are dropped and the pair kept from the first attempt is
        // copied, so the two _kp arrays have to outlive a defeat.
        if (app.btl_retry_flg == 0)
        {
            app.takara_item_idx_kp[idx] = (short)item;
            app.takara_kara_flg_kp[idx] = holds;
        }
        app.takara_item_idx[idx] = app.takara_item_idx_kp[idx];
        app.takara_kara_flg[idx] = app.takara_kara_flg_kp[idx];
    }

    (int Item, bool Holds) CrateLoot(GameLib app, int kind, bool big)
    {
        // Doubling favours the end of the list: for a big crate 300 becomes 600, and a roll from
        // 500 up is cut to 999.
        var roll = srnd(app) % 1000 * (big ? 2 : 1);
        var item = srnd(app) % 100 < 10 ? CrateWeapon(app, kind) : LootAt(takara_tbl[kind], Math.Min(roll, 999));
        return (item, srnd(app) % 100 < kara_percent[kind]);
    }

    (int Item, bool Holds) RockLoot(GameLib app, int kind, bool big)
    {
        var roll = srnd(app) % 500 * (big ? 2 : 1);
        return (LootAt(iwa_tbl[kind], Math.Min(roll, 499)), srnd(app) % 100 < iwa_kara_percent[kind]);
    }

    /// <summary>The item a roll falls on in a list of items and weights.</summary>
    public static int LootAt(short[] list, int roll)
    {
        // The list alternates item and weight. With {5, 300, 8, 700} a roll of 299 gives 5 and 300
        // gives 8; a roll not below the sum of the weights gives -1.
        for (var i = 0; i < list.Length; i += 2)
        {
            roll -= list[i + 1];
            if (roll < 0) return list[i];
        }
        return -1;
    }

    /// <summary>The stronger a weapon, the rarer: order n comes with weight 1/n.</summary>
    int CrateWeapon(GameLib app, int kind)
    {
        // Draws again until accepted: order 4 passes one time in four. Order 0 passes unchecked,
        // as it would divide by zero, so it is as likely as order 1.
        int order;
        do order = srnd(app) % wep_takara_max[kind];
        while (order != 0 && srnd(app) % order != 0);
        return 60 + 30 * (srnd(app) % 4) + wep_atk_upper_idx[order];
    }

    /// <summary>Puts a weapon won from an enemy into the bag, its plus level and effects rolled; its place, -1 without room.</summary>
    public int btl_wep_get(GameLib app, int item_no, int emy_lv, int rare)
    {
        // RollEffects fills only the slots it rolls; without clearing, the others would carry the
        // last weapon's effects into this record.
        Array.Clear(app.slot_param_mode);
        Array.Clear(app.slot_param_lv);
        var range = emy_lv > 201 ? 100 : Math.Max(emy_lv / 2, 1);
        var plus = 0;
        if (srnd(app) % 100 < 20)
        {
            // Without the ring a plus of n is accepted with chance 1/n, so 1 passes at once; a
            // check result of 1 raises that to 3/n.
            do plus = srnd(app) % range + 1;
            while (srnd(app) % plus > 2 * all_chr_soubi_chk(app, Gear.CraftsmansRing, 1));
        }
        var effects = Math.Max(EffectCount(app), rare);
        RollEffects(app, Math.Min(effects, 4), range, rare);

        var record = new short[9];
        record[0] = (short)(5 * rare + plus);
        for (var slot = 0; slot < 4; slot++)
        {
            record[1 + 2 * slot] = app.slot_param_mode[slot];
            record[2 + 2 * slot] = app.slot_param_lv[slot];
        }
        return add_have_wep_item(app, item_no, 0, record);
    }

    int EffectCount(GameLib app)
    {
        if (all_chr_soubi_chk(app, Gear.SlotStone, 1) != 0) return 4 - srnd(app) % 3;
        var count = 0;
        while (srnd(app) % 100 >= slot_rnd_tbl[count]) count++; // the last chance is certain
        return count;
    }

    /// <summary>
    /// Odd entries of the chance table mark the kinds already taken, even ones are rising
    /// thresholds. A repeated kind is rolled again without using up a slot.
    /// </summary>
    void RollEffects(GameLib app, int count, int range, int rare)
    {
        const int kinds = 24, swoon = 22;
        var chances = slot_param_mode_rnd_tbl;
        for (var kind = 0; kind < kinds; kind++) chances[2 * kind + 1] = 0;
        var forced = all_chr_soubi_chk(app, Gear.CraftsmansRing, 1) != 0 ? srnd(app) % kinds : -1;
        for (var slot = 0; slot < count;)
        {
            var roll = srnd(app) % chances[2 * kinds - 2];
            var kind = 0;
            while (kind != forced && chances[2 * kind] <= roll) kind++;
            forced = -1;
            if (chances[2 * kind + 1] != 0) continue;
            chances[2 * kind + 1] = 1;

            int level, rarity;
            do
            {
                // At least 11, or 2 after the division, so rarity is 1 or more and the modulo
                // below cannot divide by zero.
                level = 4 * rare + 11 + srnd(app) % range;
                if (kind + 1 == swoon) level /= 4;
                rarity = kind + 1 == swoon ? level - 1 : level - 10;
            }
            while (srnd(app) % rarity > 2 * all_chr_soubi_chk(app, Gear.CraftsmansRing, 1));
            app.slot_param_mode[slot] = (short)(kind + 1);
            app.slot_param_lv[slot++] = (short)(kind + 1 == swoon ? Math.Min(level, 25) : level);
        }
    }

    /// <summary>Mode 0 marks the crate or rock idx as broken; mode 1 hands out what it held.</summary>
    public void get_takara_set(GameLib app, int idx, int mode)
    {
        const int lineTime = 40;
        if (mode == 0)
        {
            app.btl_chr_flg[idx] |= BlownOff;
            return;
        }
        // Here idx counts all actors, party first, while the loot arrays count enemies from 0.
        var enemy = idx - app.btl_ply_max;
        int item = app.takara_item_idx[enemy];
        var rock = app.btl_emy_no[enemy] >= FirstRock;
        if ((app.takara_kara_flg[enemy] || app.turuhasi_flg) && item >= 0)
        {
            var suffix = rock ? Say("battle.unearthed") : Say("battle.found");
            btl_msg_log_set(app, ItemName(item), suffix, lineTime);
            // The message has appeared by now even if there is no room and the item is lost.
            if (IsWeapon(item) || RoomFor(app, item) > 0) Receive(app, item, 1);
        }
        else
        {
            btl_msg_log_set2(app, rock ? Say("battle.nothing-unearthed") : Say("battle.it-was-empty"), lineTime);
        }
        app.moji_time = lineTime;
        app.kaiwa_flg = true;
    }
}
