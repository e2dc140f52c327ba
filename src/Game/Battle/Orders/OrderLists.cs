/*
 * Opens the list for the order just taken, or goes straight to the target when semi_auto_flg marks
 * a repeat. OpenOrderList resets the list state in app and fills the list, then lets RepeatSkill
 * or RepeatItem look for the remembered entry through StoredPlace. A choice made by hand arrives
 * in battle_skill_chosen instead, and both ways to a skill's target end in AimPrepared. selBtl
 * must already hold the order, because StoredPlace and battle_skill_chosen read it.
 */
namespace Velmoria;

// The lists behind the orders: skills, unisons, spells and items. A repeated order skips its list when it can still be carried out.
public sealed partial class gameSystem
{
    void OpenOrderList(GameLib app, int actor, int order)
    {
        const int battleItems = 1, weaponSkills = 3, unisons = 5;
        var character = CharacterOf(app, actor);
        app.itemIdx = app.itemIdxSta = 0;
        app.selSubMnu = 0;
        app.selGrp = 0;
        app.selPos = 0;
        app.selSys = 1;
        app.have_item_list_max = 0;
        app.player_max = (sbyte)player_num_get(app);
        app.use_item_num = -1;
        app.show_chr = (sbyte)actor;
        app.nor_atk_num = 1;
        slide_init(app);
        btl_msg_log_clear(app);
        switch (order)
        {
            case OrderSkill:
                app.menu_title = "Skill";
                app.item_show_mode = weaponSkills;
                use_skill_list_set(app, -1, character, 5);
                break;
            case OrderUnison:
                app.menu_title = "Unison";
                app.item_show_mode = unisons;
                use_skill_list_set(app, 0, character, 7);
                break;
            case OrderMagic:
                app.menu_title = Say("battle.magic-title");
                app.item_show_mode = ShowMagic;
                use_zoku_set(app, character, 0);
                OpenSpells(app, character);
                break;
            case OrderItem:
                app.menu_title = "Item";
                app.item_show_mode = battleItems;
                HasBattleItem(app, 0);
                break;
        }
        // A unison is not repeated: it falls through to the end, where its list opens for a choice
        // by hand.
        if (app.semi_auto_flg && order != OrderUnison)
        {
            var repeats = order == OrderItem ? RepeatItem(app, actor) : RepeatSkill(app, actor);
            if (order != OrderItem)
            {
                // The remembered row is cut to the list: with 5 entries a stored 9 becomes 4. The
                // inner Max keeps the upper bound at 0 for an empty list, since Clamp throws when
                // its maximum is below its minimum.
                app.itemIdx = Math.Clamp(skl_pos_dat_get(app, actor), 0, Math.Max(app.have_item_list_max - 1, 0));
                app.itemIdxSta = bitem_idx_start_get(app, order);
            }
            // Kept before the early return, so that a skipped list has its place noted as well.
            KeepListPlace(app);
            if (repeats) return;
        }
        // A repeat that failed goes on as an ordinary choice. After one that succeeded the flag
        // stays set.
        app.semi_auto_flg = false;
        KeepListPlace(app);
        OpenFrom(app, order == OrderItem ? BTLPHA_ITEM_MENU : BTLPHA_SKILL_MENU);
    }

    static void KeepListPlace(GameLib app) => (app.itemIdxKeep, app.itemIdxStaKeep) = (app.itemIdx, app.itemIdxSta);

    /// <summary>Shows the first element; for a repeated spell the one that has it.</summary>
    void OpenSpells(GameLib app, int character)
    {
        // Each tab has to be opened before it is searched. The tab that matches stays open, and
        // RepeatSkill then searches it again.
        for (var tab = 0; tab < app.use_zoku_max && app.semi_auto_flg; tab++)
        {
            skill_element_open(app, tab);
            if (StoredPlace(app, character) >= 0) return;
        }
        // Also reached when no tab had the spell, and then replaces the last one tried.
        skill_element_open(app, 0);
    }

    /// <summary>Where the list holds what the character used last, -1 when it doesn't.</summary>
    int StoredPlace(GameLib app, int character) => have_item_list_idx_get(app, app.scr_hensu[SV_SEMI_AUTO_DAT + character], app.selBtl);

    bool RepeatSkill(GameLib app, int actor)
    {
        var character = CharacterOf(app, actor);
        var place = StoredPlace(app, character);
        // Every refusal comes before the first write, so the caller can still open the list as
        // usual.
        if (place < 0) return false;
        int skill = app.have_item_list[place];
        var row = skill_data_tbl[skill];
        // A skill whose lowest three element bits are all 0 is paid from bp, any other from sp.
        var points = (row[SkillElement] & 7) == 0 ? app.btl_chr_bp_write[actor] : app.btl_chr_sp_write[actor];
        if (row[SkillEffect] == Does.Revive && !AnybodyToRevive(app) || skill_use_chk(app, character, skill, points, 1) != 0) return false;
        SkipList(app, BTLPHA_SKILL_MENU);
        app.btl_com_dat = CommandMagic;
        app.skillIdxSta = skill;
        app.not_flip_cnt = 1;
        AimPrepared(app, actor, skill);
        return true;
    }

    /// <summary>Goes on to the target as if the list had been open: a cancel opens it.</summary>
    void SkipList(GameLib app, int list)
    {
        // Two states are pushed, the order panel and then the list, because the caller moves
        // btl_pha on to the target afterwards.
        PushState(app);
        app.btl_pha = list;
        PushState(app);
        app.b_menu_act_time = app.b_menu_act_time_now = 3;
        app.sftKeyChg = 3;
        app.sftKeyChg2 = 0;
        app.selUse = 0;
        app.tag_set_flg = false;
    }

    /// <summary>Notes the skill for the member and opens the choice of its target.</summary>
    void AimPrepared(GameLib app, int actor, int skill)
    {
        app.btl_chr_flg[actor] |= PreparedActor;
        app.btl_chr_skill[actor] = (short)skill;
        app.tag_set_flg = false;
        var helps = skill_data_tbl[skill][SkillType] is TypeHealing or TypeSupport;
        app.btl_pha = helps ? BTLPHA_ALLY_TARGET : BTLPHA_ENEMY_TARGET;
        fast_tag_set(app, helps ? 0 : 1);
        if (!helps) AimWhereMeant(app);
    }

    bool RepeatItem(GameLib app, int actor)
    {
        var place = StoredPlace(app, CharacterOf(app, actor));
        if (place < 0) return false;
        int item = app.have_item_list[place], use = item_dat_tbl[item][ItemUse];
        var effect = item_effect_no_tbl[item];
        // Checked before itemIdx is set, so a refused item leaves the cursor on the first row.
        if (!battle_item_useful(app, item)) return false;
        app.itemIdx = place;
        app.itemIdxSta = bitem_idx_start_get(app, 0);
        SkipList(app, BTLPHA_ITEM_MENU);
        app.btl_com_dat = CommandItem;
        var strikes = use == UseAttacks;
        // Only an attacking item hands on a skill number; for others 0 clears what an earlier
        // command left.
        app.skillIdxSta = strikes ? effect[ItemSkill] : 0;
        app.btl_pha = strikes ? BTLPHA_ENEMY_TARGET : BTLPHA_ALLY_TARGET;
        fast_tag_set_sub(app, strikes ? 1 : 0, 0, effect[ItemRange]);
        return true;
    }

    /// <summary>A skill was taken from the list: if it can be used, its target is chosen next.</summary>
    void battle_skill_chosen(GameLib app)
    {
        if (app.itemIdx < 0 || app.itemIdx >= app.have_item_list_max) return;
        int actor = app.btl_act_que_tbl[0], character = CharacterOf(app, actor), entry = app.have_item_list[app.itemIdx];
        var unison = app.selBtl == OrderUnison;
        // An empty unison slot holds 0, which would give skill -1 below.
        if (unison && entry == 0) return;
        // A unison entry holds the skill number plus 1 in its low 12 bits and the partner above
        // them: 0x3005 is skill 4 with partner 3.
        var skill = unison ? (entry & 0xFFF) - 1 : entry;
        var effect = skill_data_tbl[skill][SkillEffect];
        if (effect == Does.Revive && !AnybodyToRevive(app) || effect == Does.Flee && !app.btl_esc_flg) return;
        // Each character has six slots, so row 3 of character 2 lies at offset 15. Other skills
        // store 0.
        var pair = unison ? app.scr_hensu[SV_UNISON_PAIR + 6 * character + app.itemIdx] : (short)0;
        if (!app.bcombo_ply_flg && !CanUse(app, actor, character, skill, entry, pair)) return;

        PushState(app);
        sound(app, SoundConfirm);
        app.skillIdxSta = skill;
        app.selUse = 0;
        app.btl_com_dat = CommandMagic;
        app.btl_chr_brave_skl_pt[actor] = pair;
        app.not_flip_cnt = 1;
        app.sftKeyChg2 = 0;
        if (unison) app.brave_target_idx[actor] = (short)btl_narabi_idx_get(app, entry >> 12);
        AimPrepared(app, actor, skill);
        // Has to follow AimPrepared, which decides between allies and enemies.
        if (app.btl_pha == BTLPHA_ALLY_TARGET) btl_alpha_pos_reset(app);
    }

    /// <summary>
    /// A check result of 0 means usable. For a unison the high byte of pair is tested on the
    /// character and the low byte on the partner: 0x0205 asks 2 of the one and 5 of the other. A
    /// number in none of the three groups is refused.
    /// </summary>
    bool CanUse(GameLib app, int actor, int character, int skill, int entry, int pair)
    {
        if (skill < FirstWeaponSkill) return skill_use_chk(app, character, skill, app.btl_chr_sp_write[actor], 1) == 0;
        if (IsWeaponSkill(skill)) return skill_use_chk(app, character, skill, app.btl_chr_bp_write[actor], 1) == 0;
        return IsUnison(skill) && brave_skill_use_chk(app, entry, 0) == 0
            && chr_zoku_chk(app, character, pair >> 8 & 0xFF) != 0 && chr_zoku_chk(app, entry >> 12 & 15, pair & 0xFF) != 0;
    }
}
