namespace Velmoria;

// What damage rows do once they are seen: the first shown step of a row moves HP, MP and the battle gauge, so that bars fall with
// the numbers, and counts hits and records. Runs right after the numbers were drawn (BattleStep.cs).
public sealed partial class GameLib
{
    /// <summary>A changed status of the actor is announced.</summary>
    public short[] btl_chr_stat_chg_flg = new short[12];

    /// <summary>Damage of all the hits that are counted together, over several turns.</summary>
    public long btl_combo_dam;

    /// <summary>A new record in the damage challenge was noted.</summary>
    public bool btl_tw_flg_set;
}

public sealed partial class gameSystem
{
    /// <summary>The row is seen in this step: it has waited, and its target still stands.</summary>
    static bool RowShows(GameLib app, short[] row) => RowIsOpen(row) && row[HitDelay] == 0 && IsAlive(app, row[HitTarget]);

    static bool RowIsOpen(short[] row) => row[HitTarget] != -1 && row[HitTime] != -1;

    void CountShownDamage(GameLib app)
    {
        app.draw_dam_num_chk = false;
        for (var number = 0; number < app.dam_req_idx_max; number++)
        {
            var row = app.req_dam_tbl[number];
            if (!RowIsOpen(row)) continue;
            app.draw_dam_num_chk = true;
            if (RowShows(app, row))
            {
                CountRow(app, row, app.req_dam_tbl_num[number]);
                PassStep(app, number, row);
            }
            else if (IsAlive(app, row[HitTarget])) row[HitDelay]--;
            else
            {
                row[HitTime] = row[HitFullTime] = -1;
                row[HitDelay] = 0;
            }
        }
        if (app.draw_dam_num_chk) return;
        for (var idx = 0; idx < app.btl_chr_max; idx++)
            if (app.btl_chr_hp_write[idx] > 0) app.btl_chr_stat_chg_flg[idx] = 0;
    }

    void CountRow(GameLib app, short[] row, int amount)
    {
        int target = row[HitTarget], kind = row[HitKind];
        if (kind == RowFlash) return;
        if (amount < 0) CountDamage(app, row, -amount);
        else if (amount > 0 && row[HitShown] == 0) Recover(app, target, kind, amount);
        else if (amount == 0 && kind == RowOverkill && row[HitTime] == 0 && IsParty(app, app.btl_act_que_tbl[0])) RewardOverkill(app, app.btl_act_que_tbl[0]);

        var least = IsWearing(app, target, Gear.ImperviousStone) ? 1 : 0;
        app.btl_chr_hp_write[target] = Math.Clamp(app.btl_chr_hp_write[target], least, Math.Max(app.btl_chr_hp_max[target], least));
    }

    /// <summary>A step of the row's time is over; at its end the row is free again.</summary>
    static void PassStep(GameLib app, int number, short[] row)
    {
        if (row[HitKind] == RowFlash)
        {
            row[HitTarget] = -1;
            row[HitKind] = 0;
            app.req_dam_tbl_num[number] = 0;
        }
        if (app.btl_auto_flg && app.req_dam_tbl_num[number] < 0 && row[HitTime] == 2) row[HitTime] = 0;
        row[HitTime]--;
        row[HitShown]++;
        if (row[HitTime] >= 0) return;
        row[HitTime] = -1;
        row[HitDelay] = row[HitShown] = 0;
        foreach (var digit in app.btl_dam_moji[number]) (digit[0], digit[1], digit[2]) = (-1, -1, 0);
    }

    void CountDamage(GameLib app, short[] row, int damage)
    {
        int target = row[HitTarget], kind = row[HitKind];
        var party = IsParty(app, target);
        if (!party && kind != RowSilent)
        {
            Update_Counter(app, SV_CNT_DAMAGE_DEALT, damage);
            app.btl_damage_max = Math.Max(app.btl_damage_max, damage);
        }
        if (row[HitShown] != 0) return;
        if (party && kind != RowSilent) Update_Counter(app, SV_CNT_DAMAGE_TAKEN, damage);
        if (kind is not (RowLeavesOne or RowMpLoss or RowReturned)) CountShownHit(app, row[HitSource]);
        LowerGauges(app, target, kind, damage);
    }

    void CountShownHit(GameLib app, int attacker)
    {
        if (app.skl_combo_draw_num_sub == 0) app.btl_combo_dam = 0;
        app.skl_combo_draw_num_sub = Math.Min(app.skl_combo_draw_num_sub + 1 + ExtraHits(app, attacker), 999);
        app.skl_combo_num_flg = true;
        app.dam_draw_num++;
        if (!IsParty(app, app.btl_act_que_tbl[0]) || app.skl_combo_draw_num_sub <= app.skl_combo_draw_num_max) return;
        app.skl_combo_draw_num_max = app.skl_combo_draw_num_sub;
        Update_Counter(app, SV_CNT_COMBO, app.skl_combo_draw_num_sub);
    }

    void LowerGauges(GameLib app, int idx, int kind, int damage)
    {
        const long mostCounted = 999_999_999;
        ref var hp = ref app.btl_chr_hp_write[idx];
        if (kind is RowMp or RowMpLoss) app.btl_chr_sp_write[idx] = Math.Max(app.btl_chr_sp_write[idx] - damage, 0);
        else if (kind == RowPowerOrMp) app.btl_chr_bp_write[idx] = Math.Max(app.btl_chr_bp_write[idx] - damage, 0);
        else if (kind != RowPower && hp > 0)
        {
            hp -= damage;
            if (hp < 1)
            {
                if (kind == RowLeavesOne || IsWearing(app, idx, Gear.ImperviousStone)) hp = 1;
                else if (idx == app.btl_act_que_tbl[0] && app.bcombo_ply_flg) app.bcombo_num_idx = app.bcombo_num_max;
            }
        }
        if (!IsParty(app, idx) && app.scr_hensu[SV_EVENT_ARG] == DamageChallenge)
        {
            app.btl_total_dam += damage;
            CountChallenge(app);
            hp = app.btl_chr_hp_max[idx];
        }
        // The sum is what the acting side deals, and not what it gets back.
        if (kind == RowLeavesOne || IsParty(app, idx) == IsParty(app, app.btl_act_que_tbl[0])) return;
        // What is no hit adds to the hits that are being counted, not to those of long ago.
        if (app.skl_combo_draw_num_sub == 0) app.btl_combo_dam = app.btl_total_dam2;
        app.btl_combo_dam = Math.Min(app.btl_combo_dam + damage, mostCounted);
        app.btl_total_dam2 = Math.Min(app.btl_total_dam2 + damage, mostCounted);
    }

    void Recover(GameLib app, int idx, int kind, int amount)
    {
        ref int hp = ref app.btl_chr_hp_write[idx], mp = ref app.btl_chr_sp_write[idx];
        if (kind is RowMp or RowPowerOrMp) mp = Math.Min(mp + amount, app.btl_chr_sp_max[idx]);
        else if (kind == RowPower) bpw_gauge_add(app, idx, amount);
        else if (hp > 0) hp = (int)Math.Min((long)hp + amount, app.btl_chr_hp_max[idx]);
    }

    /// <summary>Beating a beaten enemy gives back a twentieth of MP and battle gauge.</summary>
    void RewardOverkill(GameLib app, int idx)
    {
        var character = CharacterOf(app, idx);
        var points = Math.Min(app.btl_chr_sp_max[idx] / 20, app.btl_chr_sp_max[idx] - app.btl_chr_sp_write[idx]);
        if (points > 0)
        {
            app.btl_chr_sp_write[idx] += points;
            app.btl_chr_sp[idx] += points;
            app.scr_hensu[SV_CHR_MP + character] = (short)app.btl_chr_sp[idx];
        }
        GainPower(app, idx, Math.Max(app.scr_hensu[SV_CHR_BP_MAX + character] / 20, 1));
    }

    /// <summary>The damage challenge keeps its record and marks what has been reached.</summary>
    void CountChallenge(GameLib app)
    {
        var total = app.btl_total_dam;
        if (total <= slong_get(app.scr_hensu, SV_CNT_GAZILLION_DMG)) return;
        slong_set(app.scr_hensu, SV_CNT_GAZILLION_DMG, total);
        if (total > 99_999_999) app.scr_flg[SF_CHALLENGE_GREAT] = 1;
        app.scr_flg[SF_CHALLENGE_RECORD] = 1;
        trophy_data_chk(app, SV_CNT_GAZILLION_DMG);
        for (var step = 0; step < 4 && !app.btl_tw_flg_set; step++)
        {
            var milestone = step switch { 0 => 10_000_000, 1 => 50_000_000, 2 => 100_000_000, _ => 500_000_000 };
            if (total < milestone || app.scr_flg[SF_CHALLENGE_STEP + step] != 0 || app.sys_save[SYS_CHALLENGE_STEP + step] != 0) continue;
            app.scr_flg[SF_CHALLENGE_STEP + step] = 1;
            app.btl_tw_flg_set = true;
        }
    }
}
