/*
 * Takes the actor at the front of btl_act_que_tbl through its turn, one step per call of
 * RunActState. For a prepared skill, CarryOut counts btlaniTime down while it checks and renews
 * the target; BeginSkill then tests the actor, takes the cost through Pay and hands over to
 * AimSkill. Announce has to come first, since it writes skillIdxSta and Attack_Target, which the
 * later methods read. A refusal goes through Fail, which ends nothing by itself, so the caller
 * must return at once. RunBattleMenus drives the lists from which commands are picked.
 */
using System.Numerics;

namespace Velmoria;

// The ready actor acts. A command that it prepared earlier is carried out here: announced, tested, paid for and aimed.
public sealed partial class gameSystem
{
    /// <summary>
    /// CarryOut announces the skill only when btlaniTime stands at exactly this value, and then
    /// counts the same field down to 0 while the caption stays.
    /// </summary>
    const int CommandSteps = 30;

    /// <summary>The ready actor's turn: its prepared command, an enemy's choice, or the party's commands.</summary>
    public void RunActState(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        app.cptDrw |= LayerBattleOrders;
        app.btl_com_dat = CommandNone;
        // The two waits run one after the other: with motion_chg_wait 2 and command_ini_wait_time
        // 3, five calls return and the sixth acts.
        if (app.motion_chg_wait >= 1)
        {
            app.motion_chg_wait--;
            return;
        }
        if (app.command_ini_wait_time >= 1)
        {
            app.command_ini_wait_time--;
            return;
        }
        if (!IsParty(app, actor)) app.btlemyTime = (sbyte)(app.btl_auto_flg ? 2 : 4);
        // Reset before anyone acts, because BeginPursuit goes for keep_Target whenever it is 0 or
        // more.
        app.keep_Target = -1;
        shared_data.back_shake = 0;
        if ((app.btl_chr_flg[actor] & PreparedActor) != 0) CarryOut(app, actor);
        else if (IsParty(app, actor)) CommandMember(app, actor);
        else ChooseEnemyAction(app, actor);
    }

    /// <summary>An unfinished chain of limit breaks goes on without waits and without pay.</summary>
    static bool LaterInChain(GameLib app) => app.bcombo_ply_flg && app.bcombo_num_idx >= 2;

    /// <summary>
    /// The first step announces, each step checks and renews the target, so that one who has fallen
    /// meanwhile is replaced, and the step that brings btlaniTime to 0 begins the skill. From 30
    /// that is the thirtieth call; without shown effects, or later in a chain, it is the first.
    /// </summary>
    void CarryOut(GameLib app, int actor)
    {
        if (app.c_menu_return[1] == 6) app.sftKeyChg2 = 0;
        srnd(app);
        if (app.btlaniTime == CommandSteps) Announce(app, actor);

        var row = skill_data_tbl[app.skillIdxSta];
        app.btl_effect = ShowsSkill;
        app.btl_com_dat = KindOf(row);
        if (app.btl_com_dat == CommandMagic) app.btl_skl_msg_flg = true;
        if (!ReachesAnybody(app, actor, row)) return;
        // Effects 17 to 22 keep the target they were given, even a fallen one. For the others the
        // new target goes into Attack_Target, and ReachesAnybody judges that one in the next step.
        if (row[SkillEffect] is not (>= 17 and <= 22)) RenewTarget(app, actor, row[SkillRange]);

        if (!LaterInChain(app))
        {
            if (!ShowsEffects(app)) app.btlaniTime = 0;
            else if (app.btlaniTime != 0)
            {
                app.btl_moji_flg |= SkillCaptionStays;
                if (--app.btlaniTime != 0) return;
            }
        }
        BeginSkill(app, actor, row);
    }

    /// <summary>Magic or a blow, as protection and the battle's messages tell them apart.</summary>
    static int KindOf(short[] row) => row[SkillType] switch
    {
        2 or 4 => IsPhysical(row) ? CommandSkill : CommandMagic,
        TypeWeaken or TypeSupport => row[SkillElement] == 0 ? CommandSkill : CommandMagic,
        _ => CommandMagic,
    };

    /// <summary>
    /// Sends the battle to the aftermath by overwriting btl_pha, which is why BeginSkill sets
    /// BTLPHA_RUN before its tests and not after them.
    /// </summary>
    void Fail(GameLib app, string line)
    {
        app.attack_hit_flg = false;
        app.other_flg |= CommandFailed;
        app.btl_pha = BTLPHA_AFTERMATH;
        app.skill_act_flg = true;
        btl_msg_log_set2(app, line, 24);
    }

    void FailWithoutTarget(GameLib app) => Fail(app, Say("battle.target-not-found"));

    void Announce(GameLib app, int actor)
    {
        const int unisonRests = 3;
        int skill = app.btl_chr_skill[actor];
        var row = skill_data_tbl[skill];
        var party = IsParty(app, actor);
        app.skillIdxSta = skill;
        app.nor_atk_num = 1;
        app.brave_skill_flg = IsUnison(skill);
        if (app.brave_skill_flg && party) app.scr_hensu[SV_UNISON_WAIT + CharacterOf(app, actor)] = unisonRests;
        app.Attack_Target = app.btl_chr_skill_tag[actor];
        if (!party) app.boss_ring_roll_num2 = 10f;
        app.btl_com_dat = KindOf(row);
        // A skill for oneself ignores the stored target. It goes to the partner only if the row
        // asks for it, the actor is a member other than character 0 and a partner is set.
        if (row[SkillRange] == RangeSelf)
        {
            var forPartner = row[SkillValue1] == ForPartner && party && CharacterOf(app, actor) != 0 && app.brave_target_idx[actor] >= 0;
            app.Attack_Target = (short)(forPartner ? app.brave_target_idx[actor] : actor);
        }
        // Enemy slots begin at btl_ply_max, so a missing target becomes the first of them. The
        // lookups by Attack_Target that follow need an index that isn't negative.
        if (app.Attack_Target < 0) app.Attack_Target = (short)app.btl_ply_max;
        if (party) ShowMemberCasting(app, actor, row);
        else ShowEnemyCasting(app, actor, row);

        var name = SkillName(skill);
        // Three weapon skills in a row share one level, stored from 0: the fifth has offset 4,
        // reads entry 4 / 3 = 1, and a stored 2 is shown as 3.
        if (!party)
            name = Say("battle.enemy-announces", emy_name_get(app, actor),
                app.btl_com_dat == CommandMagic ? Say("battle.announced-magic") : Say("battle.announced-skill"), name);
        else if (IsWeaponSkill(skill)) name += Say("battle.level") + get_str_large_num(app, app.scr_hensu[SV_BSKILL_LV + (skill - FirstWeaponSkill) / 3] + 1, 1);
        // The -1 belongs to exactly the case in which BeginSkill clears the log itself: effects
        // are shown and this is no later part of a chain.
        btl_msg_log_set(app, name, "", !ShowsEffects(app) ? 20 : LaterInChain(app) ? 60 : -1);
    }

    /// <summary>False when the command can reach nobody and has failed.</summary>
    bool ReachesAnybody(GameLib app, int actor, short[] row)
    {
        int range = row[SkillRange], type = row[SkillType];
        var atParty = IsParty(app, app.Attack_Target);
        // Position 0 is the front row. Only the party's front is tested; a skill aimed at enemies
        // passes on.
        if (atParty && HitsFront(range))
        {
            var inFront = false;
            for (var member = 0; member < app.btl_ply_max; member++) inFront |= IsAlive(app, member) && app.btl_chr_pos[member] == 0;
            if (!inFront)
            {
                if (IsParty(app, actor)) FailWithoutTarget(app);
                else Fail(app, Say("battle.all-are-in-the-rearguard"));
                return false;
            }
        }
        // The && binds before the ||: ranges 6, 8, 11 and 13 need others unless the type is
        // TypeSupport, while RangeSide needs them only for types 1 and 2.
        var needsOthers = range is 6 or 8 or 11 or 13 && type != TypeSupport || type is 1 or 2 && range == RangeSide;
        // Only a skill turned on the actor's own side can fail here. A lone enemy using such a
        // skill on its side finds a count of 1 and fails; with a second one alive it passes.
        if (app.skillIdxSta >= FirstHeroSkill || !needsOthers || atParty != IsParty(app, actor) || living_chr_get(app, atParty ? 0 : 1) >= 2) return true;
        Fail(app, Say("battle.cannot-target-only-self"));
        return false;
    }

    /// <summary>Who has fallen since the choice is replaced by one who stands where the skill still does what was meant.</summary>
    short StillMeant(GameLib app, int target, int range)
    {
        // Each match replaces target and shares its lane or row, so the comparison stays valid and
        // the last match wins: for a fallen 5 with 6 and 8 alive in its lane, 8. Lanes are
        // searched only among enemies; other ranges leave the choice to target_reset.
        if (!IsAlive(app, target))
        {
            var (first, end) = SideOf(app, target);
            for (var other = first; other < end; other++)
            {
                if (!IsAlive(app, other)) continue;
                if (range is 7 or 8 ? first != 0 && LaneOf(app.btl_chr_area[other]) == LaneOf(app.btl_chr_area[target])
                    : range is 10 or 11 && app.btl_chr_pos[other] == app.btl_chr_pos[target]) target = other;
            }
        }
        return target_reset(app, target, 0);
    }

    void RenewTarget(GameLib app, int actor, int range)
    {
        var chosen = app.Attack_Target;
        var target = StillMeant(app, chosen, range);
        // The aim is worked out anew only for a member whose chosen enemy has fallen. A negative
        // answer from OpenTo keeps the target of AimOfSkill.
        if (!IsAlive(app, chosen) && !IsParty(app, chosen) && IsParty(app, actor))
        {
            target = AimOfSkill(app, target);
            if (OpenTo(app, target, blow: false) is >= 0 and var open) target = (short)open;
        }
        app.Attack_Target = target_reset(app, target, 0);
        // selUse counts within a side: with btl_ply_max 4, enemy slot 6 becomes 2, and member slot
        // 2 stays 2.
        if (!IsParty(app, actor)) app.selUse = app.Attack_Target - (IsParty(app, app.Attack_Target) ? 0 : app.btl_ply_max);
    }

    /// <summary>Who is helpless or out of its mind, or too small for a blow, begins with what it has prepared, and fails.</summary>
    static bool IsUnableTo(GameLib app, int actor, int kind)
    {
        // These three flags stop both kinds of command, being shrunk only a CommandSkill, so
        // KindOf decides whether a shrunk actor gets through.
        const int forcedToAttack = BerserkActor | FrenziedActor | IgnoresRows;
        return Has(app, actor, StatusHelpless) || (app.btl_chr_flg2[actor] & forcedToAttack) != 0 || (app.btl_chr_flg2[actor] & ShrunkActor) != 0 && kind == CommandSkill;
    }

    /// <summary>
    /// The order matters: an actor that is unable fails before Pay and loses nothing, and AimSkill
    /// sees only commands that Pay has let through.
    /// </summary>
    void BeginSkill(GameLib app, int actor, short[] row)
    {
        var party = IsParty(app, actor);
        app.not_flip_cnt = 2;
        if (ShowsEffects(app) && !LaterInChain(app)) btl_msg_log_clear(app);
        app.btlaniTime = 0;
        app.btl_moji_flg = app.moji_time = 0;
        app.btl_pha = BTLPHA_RUN;
        if (IsUnableTo(app, actor, app.btl_com_dat))
        {
            Fail(app, Say("battle.unable-to-use"));
            return;
        }
        if (!Pay(app, actor, row)) return;
        if (party && !app.repeat_flg) CountUse(app, actor, app.skillIdxSta);
        if (row[SkillEffect] != Does.Flee)
        {
            AimSkill(app, actor, row);
            return;
        }
        app.btl_pha = BTLPHA_FLEE;
        // A weapon skill leaves Pay before the MP are saved, so they are saved here, ahead of the
        // flight.
        if (party) app.scr_hensu[SV_CHR_MP + CharacterOf(app, actor)] = (short)app.btl_chr_sp[actor];
        app.other_flg |= SkillWasUsed;
    }

    void CountUse(GameLib app, int member, int skill)
    {
        // Up to 153 a skill counts as a weapon skill and earns experience; from 154 on it counts
        // as a unison and earns none here.
        Update_Counter(app, skill < FirstWeaponSkill ? SV_CNT_MAGIC : skill <= 153 ? SV_CNT_SKILLS : SV_CNT_UNISONS, 1);
        if (skill is >= FirstWeaponSkill and <= 153) bskill_exp_add(app, member, skill);
    }

    /// <summary>Takes the skill's cost; false when the actor can't pay and the command has failed.</summary>
    bool Pay(GameLib app, int actor, short[] row)
    {
        int skill = app.skillIdxSta, cost = row[SkillCost];
        var party = IsParty(app, actor);
        // A unison has its own rules. A repeated one goes on below, where repeat_flg keeps it from
        // paying again.
        if (app.brave_skill_flg && !app.repeat_flg) return PayUnison(app, actor, cost);
        // Weapon skills cost BP on both sides, but ace_shouhi_sp_get works out the cost for
        // members only. Past this line enemies pay nothing.
        if (IsWeaponSkill(skill)) return app.repeat_flg || PayPower(app, actor, party ? ace_shouhi_sp_get(app, actor, cost, skill) : cost);
        if (!party) return true;

        cost = ace_shouhi_sp_get(app, actor, cost, skill);
        if (!app.repeat_flg)
        {
            app.btl_keep_sp = app.btl_chr_sp_write[actor];
            if (!app.bcombo_ply_flg)
            {
                if (app.btl_keep_sp < cost)
                {
                    btl_msg_log_clear(app);
                    Fail(app, Say("battle.insufficient-mp"));
                    return false;
                }
                TakeMp(app, actor, cost);
            }
        }
        app.scr_hensu[SV_CHR_MP + CharacterOf(app, actor)] = (short)app.btl_chr_sp[actor];
        return true;
    }

    /// <summary>
    /// Takes the same cost from both counts, so a difference between them stays: 40 and 35 less 10
    /// are 30 and 25. Nothing stops at 0 here; the callers test btl_chr_sp_write first.
    /// </summary>
    static void TakeMp(GameLib app, int member, int cost)
    {
        app.btl_chr_sp_write[member] -= cost;
        app.btl_chr_sp[member] -= cost;
        app.non_ep_use_flg = false;
    }

    /// <summary>Both partners pay, in a chain too.</summary>
    bool PayUnison(GameLib app, int actor, int cost)
    {
        // Each partner owes the full cost of the row. A negative partner is ruled out first,
        // before it serves as an index. The tests all precede TakeMp: at cost 20, partners with 50
        // and 15 both keep what they have.
        int partner = app.brave_target_idx[actor];
        if (partner < 0 || app.btl_chr_sp_write[actor] < cost || app.btl_chr_sp_write[partner] < cost)
        {
            btl_msg_log_clear(app);
            Fail(app, Say("battle.insufficient-mp-for-unison"));
            return false;
        }
        if (Has(app, partner, StatusParalysis) || Has(app, partner, StatusSleep) || (app.btl_chr_flg2[partner] & ShrunkActor) != 0 || app.btl_chr_vector[partner] != 0)
        {
            btl_msg_log_clear(app);
            Fail(app, Say("battle.unable-due-to-status"));
            return false;
        }
        app.btl_keep_sp = app.btl_chr_sp_write[actor];
        foreach (var member in (ReadOnlySpan<int>)[actor, partner])
        {
            TakeMp(app, member, cost);
            app.scr_hensu[SV_CHR_MP + CharacterOf(app, member)] = (short)app.btl_chr_sp[member];
        }
        return true;
    }

    bool PayPower(GameLib app, int actor, int cost)
    {
        app.btl_keep_bp = app.btl_chr_bp_write[actor];
        if (app.bcombo_ply_flg) return true;
        // The apron is asked before the BP are compared, so an actor with 0 BP can still use a
        // skill of cost 3 if the roll succeeds: the cost becomes 0, and 0 < 0 is false. A free
        // skill skips roll and message.
        if (cost != 0 && IsWearing(app, actor, Gear.ApprenticeApron) && Rolls(app, 20))
        {
            item_kouka_msg_set(app, Gear.ApprenticeApron, 1);
            cost = 0;
        }
        if (app.btl_keep_bp < cost)
        {
            btl_msg_log_clear(app);
            Fail(app, Say("battle.insufficient-bp"));
            return false;
        }
        app.btl_chr_bp_write[actor] -= cost;
        if (IsParty(app, actor)) chr_bskill_gauge_add(app, CharacterOf(app, actor), -cost);
        return true;
    }

    void AimSkill(GameLib app, int actor, short[] row)
    {
        const int knocksOut = 56;
        int effect = row[SkillEffect], range = row[SkillRange];
        if (effect == Does.BlowAway && row[SkillEffect2] == knocksOut) TryKnockOut(app);
        // skl_target_set needs the chosen target, so Attack_Target is emptied only afterwards. The
        // loop then takes the first entry that isn't negative and is alive; the two revive effects
        // accept a fallen one too.
        skl_target_set(app, app.Attack_Target, range);
        app.Attack_Target = -1;
        for (var i = 0; i < app.tag_set_idx_max && app.Attack_Target < 0; i++)
            if (app.btl_tag_set_tbl[i] is >= 0 and var target && (IsAlive(app, target) || effect is Does.Revive or Does.ReviveToo)) app.Attack_Target = target;
        if (app.Attack_Target < 0)
        {
            FailWithoutTarget(app);
            return;
        }
        var atOnce = StrikesAtOnce(row);
        if (!atOnce) tag_req_wait_set(app, app.Attack_Target);
        if (ShowsEffects(app) || HurriesEffects(app)) ShowSkill(app, actor, row);
        // Holds only while the targets are struck and goes back to 0 below, so that strikes queued
        // later don't take it over.
        if (HurriesEffects(app)) app.btl_hurried_blow = HurriedBlow(row[SkillLook]);
        if (atOnce) StrikeTargets(app, actor, row);
        app.btl_hurried_blow = 0;
        if (effect is Does.CallOnce or Does.Call && !IsParty(app, actor)) CallEnemy(app, actor, row);
        ChooseMarked(app, effect);
        shared_data.wait_ofs = 0;
        app.skill_act_flg = true;
        // For a member the test ends at once, which keeps actor - btl_ply_max from becoming a
        // negative index.
        if (IsParty(app, actor) || (app.monster_dat_tbl[actor - app.btl_ply_max][MonsterFlags] & TraitSkillsUncounted) == 0) app.other_flg |= SkillWasUsed;
    }

    /// <summary>A blow may send the target off the field instead of hurting it further.</summary>
    void TryKnockOut(GameLib app)
    {
        int target = app.Attack_Target;
        if (!Rolls(app, 20) || !app.btl_esc_flg || app.dam_keep_tbl[target] >= app.btl_chr_hp[target]) return;
        app.jyogai_flg = true;
        if (IsParty(app, target) || GSYS.cobj_data_obj[ModelSlot(app, target)] is not { } model) return;
        var place = model.WorldPosition;
        // Both requests start from the place read above, so the second lowers the enemy to -7
        // without moving it back again: from Z 40 both aim at 25.
        btl_chr_trans_req_set(app, target, new Vector3(place.X, 0, place.Z - 15), field_of_view, 15, 45);
        btl_chr_trans_req_set(app, target, new Vector3(place.X, -7, place.Z - 15), field_of_view, 1, 60);
    }

    /// <summary>Two effects pick one actor by chance.</summary>
    void ChooseMarked(GameLib app, int effect)
    {
        const int locksMember = 180;
        if (effect == Does.StrongOnMarked && app.tag_set_idx_max > 0) app.dam_up_tag_idx = app.btl_tag_set_tbl[srnd(app) % app.tag_set_idx_max];
        if (effect != locksMember) return;
        // The loop below draws until it meets a member with HP and would not end if nobody stood.
        // Both must therefore read the same btl_chr_hp_write.
        var stands = false;
        for (var member = 0; member < app.btl_ply_max; member++) stands |= app.btl_chr_hp_write[member] >= 1;
        if (!stands) return;
        do app.kp_tag_lock_idx = (sbyte)(srnd(app) % app.btl_ply_max);
        while (app.btl_chr_hp_write[app.kp_tag_lock_idx] < 1);
    }

    /// <summary>The item and skill lists of a battle, with their way back.</summary>
    public void RunBattleMenus(GameLib app)
    {
        const int unisonChart = 2;
        if (app.selBtl == OrderUnison && btl_chart_draw_chk(app, unisonChart) != 0) return;
        app.btl_auto_chg_flg = false;
        app.sftKeyChg2 = 0;
        app.cptDrw |= LayerBattleMenu;
        if (app.menu_act_time != 0) return;
        // Closing waits until the list stands still; a battle_semi_auto_trg of 2 does the same as
        // the keys.
        if (((app.joyTrg & (_KEY_DIR_SOFT1 | _KEY_DIR_SOFT2)) != 0 || app.battle_semi_auto_trg == 2) && app.menu_pos_spd_x == 0)
        {
            CloseBattleMenu(app);
            return;
        }
        if (app.btl_pha == BTLPHA_ITEM_MENU) menu_item_ctrl(app);
        else menu_skill_ctrl(app);
        // The controls above may have changed btl_pha, so it is read again: the layer is hidden
        // only when a target is to be chosen next.
        if (app.btl_pha is not (BTLPHA_ALLY_TARGET or BTLPHA_ENEMY_TARGET)) return;
        KeepListPlace(app);
        app.tag_area_draw_wait = TapsWait;
        app.not_flip_cnt = 2;
        app.cptDrw &= ~LayerBattleMenu;
    }

    void CloseBattleMenu(GameLib app)
    {
        sound(app, SoundConfirm);
        app.battle_semi_auto_trg = 0;
        PopState(app);
        app.sftKeyChg = app.sftKeyChg2 = 0;
        if (app.ret_btl_pha_idx == 0) order_cursor(app, app.selBtl);
        app.skillIdxSta = 0;
        // Without these flags RunActState gives the member its commands again instead of carrying
        // out one that was only half chosen.
        app.btl_chr_flg[app.btl_act_que_tbl[0]] &= ~(PreparedActor | UsesItem);
        app.item_show_mode = 0;
        app.ply_stat_draw_flg = 1;
        app.selSys = 0;
        app.cptDrw &= ~LayerBattleMenu;
        app.not_flip_cnt = 2;
        (app.itemIdx, app.itemIdxSta) = (app.itemIdxKeep, app.itemIdxStaKeep);
    }
}
