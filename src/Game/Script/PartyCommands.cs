namespace Velmoria;

// Commands of texts for the party: rest, joining and leaving, level, equipment.
public sealed partial class gameSystem
{
    /// <summary>A night at an inn, for all members or for the ones that are named behind the first number.</summary>
    void RestParty(GameLib app)
    {
        if (app.scr_yad_flg != 0) return;
        app.scr_yad_flg = 1;
        for (var slot = 0; slot < 6; slot++)
        {
            int c = app.scr_hensu[SV_PARTY + slot];
            if ((uint)c >= 8 || app.msg_num_cnt > 1 && Array.IndexOf(app.msg_num, c, 1, app.msg_num_cnt - 1) < 0) continue;
            sint_set2(app.scr_hensu, SV_CHR_HP + c, SV_CHR_HP_HIGH + c, chr_para_get(app, c, 8));
            app.scr_hensu[SV_CHR_MP + c] = FullMp(app.scr_hensu, c);
            app.scr_hensu[SV_CHR_STATUS + c] = 0;
            app.scr_hensu[SV_CHR_BP + c] = app.scr_hensu[SV_CHR_BP_MAX + c];
            app.scr_hensu[SV_UNISON_WAIT + c] = 0;
        }
    }

    static short FullMp(short[] variables, int c) =>
        (short)(variables[SV_CHR_MP_BASE + c] + variables[SV_CHR_BONUS + 8 + c] + variables[SV_CHR_BONUS2_MP + c]);

    static void LeaveParty(GameLib app, int c)
    {
        var v = app.scr_hensu;
        var slot = Array.IndexOf(v, (short)c, SV_PARTY, 6);
        if (slot < 0) return;
        v[SV_NEWCOMER + c] = 0;
        Array.Copy(v, slot + 1, v, slot, SV_PARTY + 5 - slot);
        v[SV_PARTY + 5] = -1;
        KeepSomebodyUp(v);
    }

    /// <summary>When the only one who stood has gone, the leader gets up.</summary>
    static void KeepSomebodyUp(short[] v)
    {
        for (var i = 0; i < 4 && v[SV_PARTY + i] >= 0; i++)
            if (sint_get2(v, SV_CHR_HP + v[SV_PARTY + i], SV_CHR_HP_HIGH + v[SV_PARTY + i]) >= 1) return;
        if (v[SV_PARTY] >= 0) sint_set2(v, SV_CHR_HP + v[SV_PARTY], SV_CHR_HP_HIGH + v[SV_PARTY], 1);
    }

    void JoinParty(GameLib app, int c)
    {
        var v = app.scr_hensu;
        if ((uint)c >= 8 || Array.IndexOf(v, (short)c, SV_PARTY, 6) >= 0) return;
        var slot = 0;
        while (slot < 6 && v[SV_PARTY + slot] >= 0) slot++;
        if (slot == 6) return;
        v[SV_PARTY + slot] = (short)c;
        TakeUsualTactics(v, c);
        FitIntoBags(app, c);
    }

    /// <summary>What somebody wears who comes into the party counts with what its bags hold.</summary>
    void FitIntoBags(GameLib app, int c)
    {
        if (!IsHero(c)) return;
        var v = app.scr_hensu;
        ReadOnlySpan<int> equipment = [SV_EQ_WEAPON, SV_EQ_ARMOUR, SV_EQ_ACC1, SV_EQ_ACC2];
        foreach (var place in equipment)
        {
            int item = v[place + c];
            if (item == -1 || get_have_item_num(app, item, 0) < 100) continue;
            app.item_chk_cnt = 1;
            item_chk(app, item, 0); // what is worn counts too, and a bag holds 99
        }
    }

    /// <summary>Who joins for the first time fights with all there is; a healer watches over the others, from behind. Whoever comes back keeps the player's orders.</summary>
    static void TakeUsualTactics(short[] v, int c)
    {
        const int healer = 1;
        if (v[SV_NEWCOMER + c] == 0 || v[SV_TACTICS + c] != Pulverize || v[SV_FORMATION + c] != 0) return;
        v[SV_TACTICS + c] = (short)(c == healer ? LifeWatcher : BalancedStrike);
        if (c == healer) v[SV_FORMATION + c] = 1;
    }

    /// <summary>Keeps the party and its formation (0), or brings them back (1).</summary>
    void KeepParty(GameLib app, int mode)
    {
        if (mode is not (0 or 1)) return;
        var v = app.scr_hensu;
        if (mode == 0) v[SV_SPARE_1072] = v[SV_SPARE_1000];
        else v[SV_SPARE_1000] = v[SV_SPARE_1072];
        for (var i = 0; i < 6; i++)
        {
            if (mode == 0) app.scr_flg[SF_KEPT_PARTY + i] = (sbyte)v[SV_PARTY + i];
            else v[SV_PARTY + i] = app.scr_flg[SF_KEPT_PARTY + i];
            var member = v[SV_PARTY + i];
            if (member is < 0 or >= 8) continue;
            if (mode == 0) app.scr_flg[SF_KEPT_PARTY + 6 + i] = (sbyte)v[SV_FORMATION + member];
            else v[SV_FORMATION + member] = app.scr_flg[SF_KEPT_PARTY + 6 + i];
        }
        if (mode == 0) return;
        for (var i = 0; i < 6; i++)
            if (v[SV_PARTY + i] >= 0) FitIntoBags(app, v[SV_PARTY + i]);
        KeepSomebodyUp(v);
    }

    /// <summary>Level of a character: by the strongest of the party (0), by another character (1), or as given.</summary>
    void SetLevel(GameLib app, int c, int mode, int n)
    {
        if ((uint)c >= 8) return;
        var v = app.scr_hensu;
        int now = v[SV_CHR_LEVEL + c], level = n - 1;
        if (mode == 0)
        {
            var highest = now;
            for (var i = 0; i < 6; i++)
                if (v[SV_PARTY + i] is >= 0 and < 8 and var member) highest = Math.Max(highest, v[SV_CHR_LEVEL + member]);
            if (highest <= now || highest + n <= now) return;
            level = Math.Min(highest + n, 998);
        }
        else if (mode == 1) level = (uint)n < 8 ? v[SV_CHR_LEVEL + n] : -1;
        if (level < now || level < 0) return;
        v[SV_CHR_LEVEL + c] = (short)level;
        lvup_dat_set(app, c, 2);
    }

    void Equip(GameLib app, int c, int slot, int item)
    {
        var (category, kind) = slot switch { 1 => (1, 0), 2 => (2, 1), 3 => (3, 2), 8 => (3, 3), _ => (0, -1) };
        if ((uint)c >= 8 || kind < 0) return;
        var bags = IsHero(c) ? 0 : 1; // what a guest wears comes and goes with him
        if (item == 9999) item_soubi_sub(app, kind, 9999, c, -1, 0, bags);
        else item_soubi_sub(app, kind, -1, c, item_base_tbl[category] + item, 0, bags);
    }
}
