/*
 * Closes an action by turning the rows of req_dam_tbl into HP, MP and power. btl_act_end sets the
 * next phase, has ApplyRows empty the table through ApplyRow, then may start an answer to the
 * attack and clears the marks of the action. ApplyRow works on the battle arrays and copies a
 * member's values to the saved ones in scr_hensu, so the two must change together. Hits also go
 * through Startle and Interrupt, which end sleep, confusion and charging.
 */
namespace Velmoria;

// The end of an action: whatever waits in the damage rows is applied, in their order. A chain of limit breaks keeps them to its end.
public sealed partial class gameSystem
{
    /// <summary>Applies the waiting rows and ends the action. Mode 1, for the damage of a turn's start, keeps the marks of the action.</summary>
    public void btl_act_end(GameLib app, int mode)
    {
        // Set before the rows are applied, because btl_tuigeki_chk may put another phase in its
        // place; the test further down relies on that.
        app.btl_pha = BTLPHA_TURN_END;
        var chained = app.bcombo_ply_flg && app.bcombo_num_idx < app.bcombo_num_max;
        // With 1 of 3 links done the rows stay in the table and nobody loses HP yet; at 3 of 3, or
        // without a chain, they are applied.
        if (!chained)
        {
            var followUp = ApplyRows(app);
            app.dam_req_idx_max = 0;
            app.stan_chk_dam_idx = -1;
            if (followUp >= 0) btl_tuigeki_chk(app, followUp);
            LetMembersBend(app);
            // If a follow-up has changed the phase, the marks stay for it, and the btl_act_end
            // after that one clears them.
            if (mode != 1 && app.btl_pha == BTLPHA_TURN_END) ClearActionState(app);
        }
        else if (mode != 1) ClearActionState(app);
        app.ply_stat_draw_flg = 1;
    }

    void ClearActionState(GameLib app)
    {
        // An actor whose action didn't take place keeps its preparation.
        if ((app.other_flg & NoAction) == 0) ForgetPreparation(app, app.btl_act_que_tbl[0]);
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            app.btl_chr_flg[idx] &= ~(StrikingActor | UsesItem);
            app.btl_chr_flg2[idx] &= ~LinkedActor;
        }
        app.other_flg &= ~CriticalStrike;
        nor_atk_flg_reset(app);
        app.boss_ring_roll_num2 = 1f;
    }

    static void ForgetPreparation(GameLib app, int idx)
    {
        app.btl_chr_flg[idx] &= ~PreparedActor;
        app.btl_chr_flg2[idx] &= ~ChargingActor;
    }

    /// <summary>Gives the actor whose answer to the attack must be looked at, -1 none.</summary>
    int ApplyRows(GameLib app)
    {
        var followUp = -1;
        var counters = false;
        // Order matters: at 40 HP, a row of -50 fells the target and a later +30 is skipped; the
        // other way round it would end with 20. The whole table is searched, and a target of -1
        // marks an empty row.
        for (var number = 0; number < app.req_dam_tbl.Length; number++)
        {
            var row = app.req_dam_tbl[number];
            if (row[HitTarget] == -1) continue;
            int target = row[HitTarget], kind = row[HitKind];
            ApplyRow(app, target, kind, app.req_dam_tbl_num[number]);
            // Both kinds of strike need the attack command here, since the pattern binds before
            // the &&. It comes after ApplyRow, so the search sees the HP that is left.
            if (kind is RowStrike or RowCriticalStrike && app.btl_com_dat == CommandAttack) FindFollowUp(app, target, ref followUp, ref counters);
            row[HitTarget] = -1;
            row[HitSource] = row[HitKind] = 0;
            app.req_dam_tbl_num[number] = 0;
        }
        return followUp;
    }

    /// <summary>
    /// Somebody blown off counts as down even with HP left, so ordinary rows pass by.
    /// </summary>
    static bool IsDown(GameLib app, int idx) => !IsAlive(app, idx) || (app.btl_chr_flg[idx] & BlownOff) != 0;

    void ApplyRow(GameLib app, int idx, int kind, int amount)
    {
        var character = IsParty(app, idx) ? CharacterOf(app, idx) : -1;
        // MP loss and RowPowerAlways come before the test for the fallen and so reach them too.
        // The loss has only a lower limit: 5 MP and -8 give 0.
        if (kind == RowMpLoss)
        {
            app.btl_chr_sp_write[idx] = app.btl_chr_sp[idx] = Math.Max(app.btl_chr_sp[idx] + amount, 0);
            if (character >= 0) app.scr_hensu[SV_CHR_MP + character] = (short)app.btl_chr_sp[idx];
            return;
        }
        if (kind == RowPowerAlways)
        {
            GainSavedPower(app, idx, amount);
            return;
        }
        if (IsDown(app, idx)) return;
        if (kind == RowMp) app.btl_chr_sp_write[idx] = app.btl_chr_sp[idx] = Math.Clamp(app.btl_chr_sp[idx] + amount, 0, app.btl_chr_sp_max[idx]);
        else if (kind == RowPower) GainSavedPower(app, idx, amount);
        else ApplyHp(app, idx, kind, amount);

        if (!IsAlive(app, idx))
        {
            // HP is already 0 here; raising it to 1 instead of calling btl_death_set is what keeps
            // the target standing. Members' saved HP is written afterwards, so it gets the final
            // value.
            if (kind == RowLeavesOne || IsWearing(app, idx, Gear.ImperviousStone)) app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = 1;
            else btl_death_set(app, idx, 0);
        }
        if (character < 0) return;
        SetCurrentHp(app, character, app.btl_chr_hp[idx]);
        app.scr_hensu[SV_CHR_MP + character] = (short)app.btl_chr_sp[idx];
    }

    /// <summary>
    /// Adds to the saved gauge first and then copies the result to the battle value, so both agree.
    /// Enemies have no saved gauge and are passed over.
    /// </summary>
    void GainSavedPower(GameLib app, int idx, int amount)
    {
        if (!IsParty(app, idx)) return;
        var character = CharacterOf(app, idx);
        chr_bskill_gauge_add(app, character, amount);
        app.btl_chr_bp_write[idx] = app.scr_hensu[SV_CHR_BP + character];
    }

    void ApplyHp(GameLib app, int idx, int kind, int amount)
    {
        var most = app.btl_chr_hp_max[idx];
        // Added as long so that a huge amount can't wrap round: 30 of 100 HP with +90 gives 100,
        // with -50 gives 0.
        app.btl_chr_hp[idx] = (int)Math.Clamp((long)app.btl_chr_hp[idx] + amount, 0, most);
        // Such an enemy is filled up again after each row, so damage can't fell it.
        if (!IsParty(app, idx) && (app.scr_hensu[SV_EVENT_ARG] == DamageChallenge || IsUnmoved(app, idx))) app.btl_chr_hp[idx] = most;
        if (amount < 0)
        {
            // Startle must run before btl_chr_hp_write is updated below, as it tests the HP from
            // before this hit. An amount of 0 disturbs nobody.
            if ((app.other_flg & HurtShows) == 0) Startle(app, idx);
            if (kind != RowLeavesOne) Interrupt(app, idx);
            // A hit makes the enemy forget its wish; LeaveWithGift reads the same entry and gives
            // nothing for -1.
            if (IsParty(app, idx)) app.non_dam_flg = false;
            else app.emy_req_use_item[idx - app.btl_ply_max] = -1;
        }
        app.btl_chr_hp_write[idx] = app.btl_chr_hp[idx];
    }

    /// <summary>A hit wakes the sleeping, clears confused heads, and turns actors back to the fight.</summary>
    void Startle(GameLib app, int idx)
    {
        // Either status is enough to try ending both, each unless its own flag holds it.
        if (Has(app, idx, StatusSleep) || Has(app, idx, StatusConfusion))
        {
            if ((app.btl_chr_flg[idx] & StaysAsleep) == 0) End(StatusSleep);
            if ((app.btl_chr_flg[idx] & StaysConfused) == 0) End(StatusConfusion);
        }
        if ((app.btl_chr_flg[idx] & StaysTurned) == 0 && app.btl_chr_hp_write[idx] >= 1 && app.btl_chr_vector[idx] != 0) TurnBack(app, idx);

        void End(int status)
        {
            // The status bit and its counter go together; a counter left running would belong to a
            // status that has ended.
            btl_stat_flg_set(app, idx, 1 << status, 1);
            stat_counter_set(app, idx, statusWork[status - StatusIdle].Counter, 0, 0);
        }
    }

    /// <summary>Whether a hit breaks the skill off while it is prepared.</summary>
    static bool CanBeBrokenOff(short[] skill) => skill[SkillEffect] == Does.Breakable || skill[SkillEffect2] == Does.Breakable;

    /// <summary>A hit breaks off what the actor was charging, and opens barrels.</summary>
    void Interrupt(GameLib app, int idx)
    {
        if ((app.btl_chr_flg2[idx] & ChargingActor) != 0)
        {
            ForgetPreparation(app, idx);
            SayState(idx, Say("state.breaks-off"), PlainWord);
            if (IsParty(app, idx)) EndCharge(app, idx);
            else EndKeptEffect(ref app.btl_efe_obj_id_emy[idx - app.btl_ply_max]);
            // The pair is undone from the leader's side: the partner is found through
            // brave_target_idx, so that entry is emptied last.
            if ((app.btl_chr_flg2[idx] & UnisonLeader) != 0)
            {
                app.btl_chr_flg2[idx] &= ~UnisonLeader;
                if (app.brave_target_idx[idx] is >= 0 and var partner) app.btl_chr_flg2[partner] &= ~UnisonPartner;
                app.brave_target_idx[idx] = -1;
            }
        }
        hako_break_chk(app, idx);
    }

    /// <summary>The weak bend over, the healed stand up again.</summary>
    void LetMembersBend(GameLib app)
    {
        for (var idx = 0; idx < app.btl_ply_max && idx < app.btl_chr_max; idx++)
        {
            if (app.btl_chr_hp_write[idx] < 1 || (app.btl_chr_flg[idx] & FrozenActor) != 0) continue;
            var character = CharacterOf(app, idx);
            var healthy = IsHealthy(app, idx);
            // Only the idle and weak clips are exchanged, so a member in the middle of another
            // clip isn't cut short.
            if (cobj_ani_type[character] == ClipIdle && !healthy) btl_animation_req(character, ClipWeak, 0, 0);
            else if (cobj_ani_type[character] == ClipWeak && healthy) btl_animation_req(character, ClipIdle, 0, 0);
        }
    }

    /// <summary>Forgets the hits of a normal attack.</summary>
    public void nor_atk_flg_reset(GameLib app)
    {
        Array.Clear(app.nor_atk_hit_flg);
        Array.Clear(app.nor_atk_cri_flg);
    }

    /// <summary>1 when both actors are on the same side.</summary>
    public int chr_grp_chk(GameLib app, int idx, int idx2) => IsParty(app, idx) == IsParty(app, idx2) ? 1 : 0;
}
