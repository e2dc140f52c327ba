/*
 * Runs the panel that asks who receives a skill, and carries out the cast. skill_target_ctrl runs
 * once per step on the use_item_num, use_item_chr and item_use_mode set beforehand, and moves the
 * cursor, closes the panel or calls skill_cast. A heal or cure costs MP only when skill_help
 * reports a change. use_item_wait_cnt then holds the panel once the remaining MP no longer pay for
 * another cast.
 */
namespace Velmoria;

// Casting a skill from the menu on party members. The skills screen prepares the panel.
public sealed partial class gameSystem
{
    // What works in the field.
    const int TypeHeal = 10, CureAll = 19, CureOne = 20, HealPercent = 59, MakeFloat = 133, KeepMonstersAway = 250;

    /// <summary>One step of the panel that asks who gets the spell.</summary>
    void skill_target_ctrl(GameLib app)
    {
        // From 20, target_quiet swallows presses for four steps while it counts down to 16; after
        // that a press closes the panel.
        if (app.use_item_wait_cnt != 0)
        {
            if (!target_quiet(app) && (app.joyTrg & (_KEY_DIR_SOFT1 | _KEY_DIR_SELECT | _KEY_DIR_1)) != 0) skill_target_close(app);
            return;
        }
        var button = target_button(app);
        var chosen = button is >= 0 and < 6 || (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (button is >= 0 and < 6) sel_ctrl_init(app, 1, app.selUse = button, app.selMax);
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0 || chosen && app.item_use_mode == 6 && app.selUse != 1) skill_target_close(app);
        else if (chosen) skill_cast(app);
        else
        {
            app.selUse = sel_ctrl(app);
            return;
        }
        app.cptDrw |= LayerParty;
    }

    void skill_target_close(GameLib app)
    {
        sound(app, SoundConfirm);
        Appears(); // the list
        app.use_item_num = app.use_item_chr = -1;
        app.use_item_wait_cnt = 0;
        app.item_use_mode = 0;
        app.mnuFlg &= ~MenuSkillTarget;
        efe_all_reset(app);
        if (app.selMnu == EntryStatus) return;
        app.show_chr_sel = 1;
        app.sub_cock_draw_cancel_flg = 0;
    }

    static bool KeepsMonstersAway(short[] skill) => skill[SkillEffect] == KeepMonstersAway || skill[SkillEffect2] == KeepMonstersAway;

    void skill_cast(GameLib app)
    {
        app.joy_wait = 3;
        Appears(unseen: 4);
        int skill = app.use_item_num, caster = app.use_item_chr;
        if (skill < 0 || caster < 0) return;
        var row = skill_data_tbl[skill];
        var cost = ace_shouhi_sp_get(app, get_party_idx(app, caster), row[SkillCost], skill);
        ref var mp = ref app.scr_hensu[SV_CHR_MP + app.scr_hensu[SV_PARTY + app.show_chr]];
        if (KeepsMonstersAway(row))
        {
            mp = (short)Math.Max(mp - cost, 0);
            Update_Counter(app, SV_CNT_MAGIC, 1);
            field_effect_start(app, SV_ENC_GUARD, EventMonstersKeptAway);
            // field_effect_start clears this mode for SV_ENC_GUARD, so the mark for a skill must
            // be set after the call.
            app.encount_off_mode = 1;
            return;
        }
        var heal = heel_hp_damage_get(app, chr_para_get(app, caster, 4), skill, 0);
        var helped = false;
        // Range 0 helps only the member under the cursor; otherwise |= still calls skill_help for
        // the later slots after one success.
        if (row[SkillRange] == 0) helped = skill_help(app, row, heal, app.scr_hensu[SV_PARTY + app.selUse]);
        else
            for (var slot = 0; slot < app.player_max; slot++) helped |= skill_help(app, row, heal, app.scr_hensu[SV_PARTY + slot]);
        if (!helped)
        {
            if (heal == 0 && row[SkillEffect] is CureAll or CureOne or MakeFloat) refuse_use(app);
            else refuse_full(app);
            return;
        }
        sound(app, SoundHeal);
        Update_Counter(app, SV_CNT_MAGIC, 1);
        mp = (short)Math.Max(mp - cost, 0);
        // With 7 MP and a cost of 4, the 3 left can't pay again and the wait starts; with 8 the
        // panel stays ready.
        app.use_item_wait_cnt = (short)(mp < cost && app.dialogFlg == 0 ? 20 : 0);
    }

    /// <summary>Applies a spell to one member; false when it changed nothing.</summary>
    bool skill_help(GameLib app, short[] skill, int heal, int chr)
    {
        if (chr < 0) return false;
        ref var status = ref app.scr_hensu[SV_CHR_STATUS + chr];
        var before = status;
        // One cast lifts one ailment, 0x400 before 0x200, so a member with both needs two.
        if (skill[SkillEffect] == CureOne || skill[SkillEffect2] == CureOne)
            status &= (short)((status & 0x400) != 0 ? ~0x400 : ~0x200);
        // 0x2000 alone doesn't trigger this cure but goes with the rest: 0x6200 becomes 0x4000,
        // which keeps the float.
        if ((skill[SkillEffect] == CureAll || skill[SkillEffect2] == CureAll) && (status & 0x9E00) != 0) status &= 0x4000;
        if (skill[SkillEffect] == MakeFloat)
        {
            status ^= 0x4000;
            app.scr_hensu[SV_CHR_KEEP_FLOAT + chr] = (short)((status & 0x4000) != 0 ? 5 : 0);
        }
        if (skill[SkillEffect] == HealPercent) heal = chr_para_get(app, chr, 8) * skill[SkillPower] / 100;
        // A changed status counts as help even when HP were full or the member is down.
        return skill[SkillType] == TypeHeal && heal > 0 && chr_lives(app, chr) && hp_add(app, chr, heal) || status != before;
    }
}
