/*
 * Carries out an item's effect on one target, driven by the flag bits and the amount in the item's
 * table row. ResolveItem runs for one target index and branches on the target's state: an absent
 * target may show a miss, a fallen one goes to UseOnFallen, a living one to UseStatusItem or
 * UseRecoveryItem. What is shown goes through dam_draw_req, and btl_pha tells the battle loop what
 * comes next. Leaving btl_pha unchanged makes the same item resolve once more, which the full
 * restoration of a fallen target relies on.
 */
namespace Velmoria;

// A used item reaches its target.
public sealed partial class gameSystem
{
    /// <summary>What an item does in battle: bits of column 2 of its row; column 3 is an amount.</summary>
    const int ItemHealsHp = 1 << 0, ItemHealsMp = 1 << 1, ItemCuresVirus = 1 << 5, ItemEndsShrinking = 1 << 6, ItemEnrages = 1 << 7, ItemIdles = 1 << 8,
        ItemRevives = 1 << 9, ItemBringsLuck = 1 << 16, ItemFillsAll = 1 << 19, ItemFloats = 1 << 21, ItemBreaksRocks = 1 << 23, ItemGivesPower = 1 << 29,
        ItemRestoresAll = 1 << 30;

    void ResolveItem(GameLib app, int idx)
    {
        // itemIdx is a position in the carried list, not an item number; the number found there
        // picks the table row.
        var item = app.have_item_list[app.itemIdx];
        int flags = item_effect_no_tbl[item][ItemKinds], amount = item_effect_no_tbl[item][ItemAmount];
        // Party members come first in the index range, so an enemy's own arrays start at idx -
        // btl_ply_max. The party test must stay in front, or that index would be negative.
        if (!IsParty(app, idx) && app.emy_req_use_item[idx - app.btl_ply_max] == item) app.btl_chr_flg3[idx] |= GiftReceived;
        app.attack_hit_flg = true;
        if (!IsReal(app, idx) && (flags & ItemBreaksRocks) == 0)
        {
            // The hits of items that strike were queued when they were thrown.
            if (skill_data_tbl[app.skillIdxSta][SkillType] is not (1 or 2)) Miss(app, idx, 10, 0);
            app.btl_pha = BTLPHA_AFTERMATH;
        }
        else if (!IsAlive(app, idx)) UseOnFallen(app, idx, flags, amount);
        else
        {
            app.dam_draw_position = 0;
            app.btl_pha = BTLPHA_AFTERMATH;
            // A btl_damage_point of -1 means no amount was prepared. Items that fill, restore or
            // break rocks work without one, so they are sent to the recovery branch even then.
            if (app.btl_damage_point == -1 && (flags & (ItemFillsAll | ItemRestoresAll | ItemBreaksRocks)) == 0) UseStatusItem(app, idx, flags, amount);
            else UseRecoveryItem(app, idx, item, flags, amount);
        }
    }

    void Miss(GameLib app, int idx, int time, int wait) => dam_draw_req(app, idx, 0, RowHp, time, wait);

    void UseOnFallen(GameLib app, int idx, int flags, int amount)
    {
        // An item with both bits skips this branch and revives by its own amount below.
        if ((flags & ItemRestoresAll) != 0 && (flags & ItemRevives) == 0)
        {
            // The state stays: alive now, the target gets the rest in the next step.
            revival_set(app, idx, 100);
            dam_draw_req(app, idx, app.btl_chr_sp_max[idx], RowMp, 20, 8);
            return;
        }
        // If revival is barred, the item has no effect here, but the phase still moves on.
        if ((flags & ItemRevives) != 0 && (app.btl_chr_flg3[idx] & NoRevival) == 0)
        {
            revival_set(app, idx, amount);
            btl_msg_log_clear(app);
            app.btl_chr_flg[app.btl_act_que_tbl[0]] &= ~UsesItem;
        }
        app.btl_pha = BTLPHA_AFTERMATH;
    }

    void UseStatusItem(GameLib app, int idx, int flags, int amount)
    {
        // The first matching bit wins, so an item with several applies one effect. A reviving item
        // does nothing to a living target, yet still reaches the last line, which clears UsesItem
        // for the actor at the head of the queue.
        if ((flags & ItemRevives) != 0) { }
        else if ((flags & ItemFloats) != 0) SetFloating(app, idx, (app.btl_chr_flg2[idx] & FloatingActor) == 0);
        else if ((flags & ItemBringsLuck) != 0)
        {
            // The bonus grows by 25 and stops at 100: 50 becomes 75, while 90 would give 115 and
            // becomes 100.
            app.rare_percentage_up = (short)Math.Min(app.rare_percentage_up + 25, 100);
            btl_target_reset(app);
        }
        else if ((flags & ItemEnrages) != 0) kyoutuu_stat_set(app, idx, StatusRage, 0, amount, 0, 1);
        else if ((flags & ItemIdles) != 0) kyoutuu_stat_set(app, idx, StatusIdle, 0, amount, 0, 1);
        else if ((flags & ItemEndsShrinking) != 0) EndShrinking(app, idx);
        else if ((flags & ItemCuresVirus) != 0)
        {
            btl_stat_flg_set(app, idx, 1 << StatusVirus, 1);
            stat_counter_set(app, idx, StateCounter.Virus, 0, 0);
        }
        else btl_statu_reset(app, idx, amount);
        app.btl_chr_flg[app.btl_act_que_tbl[0]] &= ~UsesItem;
    }

    void UseRecoveryItem(GameLib app, int idx, int item, int flags, int amount)
    {
        const int firstOfBoth = 14;
        var prepared = app.btl_damage_point;
        if ((flags & ItemHealsMp) != 0)
        {
            var both = (flags & ItemHealsHp) != 0;
            // For items that heal both, the prepared amount is the MP part and the HP part comes
            // from a table. Column 2 of the item's data starts at 14 for these, so 14 reads entry
            // 0 and 16 reads entry 2.
            if (both) dam_draw_req(app, idx, item_heal_hmp_add_tbl[0][item_dat_tbl[item][2] - firstOfBoth], RowHp, 10, 0);
            dam_draw_req(app, idx, prepared, RowMp, 20, both ? 8 : 0);
        }
        else if ((flags & ItemGivesPower) != 0) dam_draw_req(app, idx, prepared, RowPower, 20, 0);
        else if ((flags & ItemFillsAll) != 0)
        {
            Fill(app, idx);
            // A nonzero amount also fills a party member's battle gauge, and gives an enemy
            // nothing beyond HP and MP. Zero changes parameters 1 and 2 instead.
            if (amount != 0)
            {
                if (IsParty(app, idx)) dam_draw_req(app, idx, app.scr_hensu[SV_CHR_BP_MAX + CharacterOf(app, idx)], RowPower, 20, 16);
            }
            else
                for (var parameter = 1; parameter <= 2; parameter++)
                    para_chg_dat_set(app, idx, 25, 0, parameter, 5, 5, RowRaised + parameter, 50, 1);
        }
        else if ((flags & ItemRestoresAll) != 0)
        {
            Fill(app, idx);
            btl_statu_reset(app, idx, CurableStatuses);
            EndShrinking(app, idx);
        }
        else if ((flags & ItemBreaksRocks) != 0) SwingPickaxe(app, idx);
        else dam_draw_req(app, idx, prepared, RowHp, 20, 0);
    }

    void Fill(GameLib app, int idx)
    {
        dam_draw_req(app, idx, app.btl_chr_hp_max[idx], RowHp, 10, 0);
        app.dam_draw_position = 0;
        dam_draw_req(app, idx, app.btl_chr_sp_max[idx], RowMp, 20, 8);
    }

    void SwingPickaxe(GameLib app, int idx)
    {
        // The party test protects the enemy index. Enemy numbers from FirstRock up to, but not
        // including, FirstRock + ObjectKinds can be broken; other targets get a miss.
        if (IsParty(app, idx) || app.btl_emy_no[idx - app.btl_ply_max] is not (>= FirstRock and < FirstRock + ObjectKinds))
        {
            Miss(app, idx, 10, 10);
            return;
        }
        app.btlaniTime = 0;
        app.dam_ani_time = 0;
        app.attack_hit_flg = app.turuhasi_flg = true;
        btl_death_set(app, idx, 0);
        btl_msg_log_set2(app, Say("battle.broke-the-boulder"), 60);
    }
}
