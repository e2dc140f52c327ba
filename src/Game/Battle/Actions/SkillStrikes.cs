/*
 * Works out a whole volley at once and hands each number and effect its delay. StrikeTargets first
 * copies the target list and rolls criticals once per target, then empties the list; StrikeOne
 * puts back those it strikes. For each hit it takes the whole copied list or one living target
 * drawn at random, then passes through reflection, damage and swoon. The Volley goes by ref
 * through these steps so that delays and number style last from hit to hit, while ran_cr_flg and
 * dam_keep_tbl keep what is known of each target.
 */
namespace Velmoria;

// Skills whose hits are worked out at the moment they begin: random hits over a range, and those that strike all targets with
// every hit. The presentation then shows each hit after its delay.
public sealed partial class gameSystem
{
    /// <summary>
    /// Targets beyond the tenth are left out of the volley.
    /// </summary>
    const int MostCollected = 10;

    /// <summary>How the present hits show: a critical makes all later numbers large.</summary>
    struct Volley
    {
        /// <summary>
        /// Wait is the delay of the present hit, Later what a critical adds to it.
        /// </summary>
        public int Actor, Hit, Hits, Wait, Later, Kind;
        public short[] Row;
    }

    /// <summary>Works out all hits on the target list, which then holds only those who were struck.</summary>
    void StrikeTargets(GameLib app, int actor, short[] row)
    {
        Array.Fill(tag_idx, -1);
        Array.Fill(tag_idx2, -1);
        Array.Fill(grs_idx, -1);
        Array.Clear(ran_cr_flg);
        // The running damage survives while bcombo_ply_flg is set, so overkill goes on counting
        // from the earlier strikes.
        if (!app.bcombo_ply_flg) Array.Clear(app.dam_keep_tbl);
        var volley = new Volley { Actor = actor, Row = row, Hits = skl_atk_num_get(app, app.skillIdxSta, app.btl_chr_hp_write[actor], app.btl_keep_sp, 0) };
        app.dam_draw_position = (sbyte)(volley.Hits == 2 ? 5 : 0);
        // This must come before btl_target_reset, which clears the list being read.
        var collected = CollectTargets(app, actor);
        btl_target_reset(app);

        for (; volley.Hit < volley.Hits; volley.Hit++)
        {
            volley.Wait = ShowsEffects(app) ? skill_draw_dam_wait_get(app, app.skillIdxSta, volley.Hit, volley.Hits) : 0;
            var struck = collected;
            // Types 1 and 2 strike everyone with each hit: 3 targets and 4 hits make 12 strikes.
            // The other types make 4, each on a fresh draw.
            if (row[SkillType] is 1 or 2) Array.Copy(tag_idx2, tag_idx, collected);
            else (tag_idx[0], struck) = (DrawTarget(app, collected), 1);
            for (var i = 0; i < struck; i++) StrikeOne(app, tag_idx[i], ref volley);
            NextNumberPlace(app);
        }
        app.dam_draw_position = 0;
    }

    int CollectTargets(GameLib app, int actor)
    {
        var collected = 0;
        for (var i = 0; i < app.tag_set_idx_max && collected < MostCollected; i++)
        {
            int target = app.btl_tag_set_tbl[i];
            if (target < 0) continue;
            // Entries aren't compared, so a target listed twice is struck twice per hit, or drawn
            // twice as often.
            tag_idx2[collected++] = target;
            skl_critical_chk(app, actor, target);
            ran_cr_flg[target] = (byte)(app.atk_critical_flg ? 1 : 0);
            app.dam_req_idx = (sbyte)target;
        }
        return collected;
    }

    int DrawTarget(GameLib app, int collected)
    {
        var lives = false;
        for (var i = 0; i < collected; i++) lives |= IsAlive(app, tag_idx2[i]);
        // Without this the loop below would not end when all have fallen, and an empty list would
        // divide by zero.
        if (!lives) return SideOf(app, app.Attack_Target).First;
        int target;
        do target = tag_idx2[srnd(app) % collected];
        while (!IsAlive(app, target));
        return target;
    }

    void StrikeOne(GameLib app, int target, ref Volley volley)
    {
        if (target_set_chk(app, target) == 0) target = btl_target_set(app, target);
        app.attack_hit_flg = true;
        app.other_flg &= ~CriticalStrike;
        app.renkei_atk_clr_flg[target] = false;
        nor_atk_flg_reset(app);
        if (reflect_chk(app, target) != 0)
        {
            app.btl_ref_draw_time[target] = 3;
            // The target is on the list already; only the damage and effects turn to the actor.
            // Its critical flag is 0 unless it was collected itself.
            target = volley.Actor;
        }
        if (volley.Row[SkillType] is not (TypeWeaken or TypeSupport))
        {
            HurtOne(app, target, ref volley);
            TrySwoon(app, target, volley.Row);
        }
        skl_ran_efe_req(app, volley.Wait, target, volley.Hit, volley.Hits);
    }

    void HurtOne(GameLib app, int target, ref Volley volley)
    {
        const int mayMiss = 145;
        var row = volley.Row;
        var damage = PowerOfHit(app, btl_damage_get(app, volley.Actor, target, app.btl_com_dat == CommandMagic ? 1 : 0), row);
        if (ace_shade_chk(app, target) != 0 || (app.btl_chr_flg[target] & (HiddenActor | FrozenActor)) != 0) damage = 0;
        if (row[SkillEffect] == mayMiss)
        {
            app.attack_hit_flg = true;
            if (srnd(app) % 100 > row[SkillValue2]) damage = 0;
        }
        // Only real damage can be critical; misses and healing keep the delay and style left by
        // the strike before.
        if (damage >= 1) damage = AddCritical(app, target, damage, ref volley);

        app.rand_dam_req_flg = true;
        app.btl_damage_point = dam_draw_req_sub(app, target, damage, volley.Wait + volley.Later, volley.Kind);
        app.rand_dam_req_flg = false;
        if (non_death_chk(app, target) == 0)
        {
            // Losses are negative, so this adds them up. With 300 HP, hits of 200 and 150 reach
            // 350 and count one overkill; each further damaging hit adds another.
            app.dam_keep_tbl[target] -= app.btl_damage_point;
            if (app.btl_chr_hp[target] <= app.dam_keep_tbl[target]) app.over_kill_num[target]++;
        }
        // A hit that did nothing neither feeds the combo nor confuses.
        if (app.btl_damage_point == 0) return;
        skl_combo_num_add(app, volley.Actor);
        if (IsReal(app, target) && row[SkillEffect] == StatusConfusion)
            kyoutuu_stat_set(app, target, StatusConfusion, 0, row[SkillValue2], volley.Wait + volley.Later + 3, 1);
    }

    int PowerOfHit(GameLib app, int damage, short[] row)
    {
        const int lucky = 143, atRandom = 112;
        app.btl_damage_point = damage;
        if (damage < 2) return damage;
        int power = row[SkillPower];
        long scaled;
        if (row[SkillEffect] == lucky)
        {
            scaled = (long)damage * power;
            if (srnd(app) % 100 < row[SkillValue2])
            {
                // Value 3 multiplies here, whereas PowerOf takes it as the new power: damage 100,
                // power 80 and value 3 of 2 give 160.
                scaled *= row[SkillValue3];
                btl_msg_log_set(app, Say("battle.damage-up"), "", 30);
            }
        }
        else if (row[SkillEffect] == atRandom) scaled = (long)damage * (power + srnd(app) % (row[SkillValue3] + 1));
        else scaled = (long)damage * bskill_pw_get(app, app.skillIdxSta, power, 0);
        // Small hits can fall to 0, as 2 at 40 % does. The cap at half of int.MaxValue leaves room
        // for the half that a critical adds.
        damage = (int)Math.Min(scaled / 100, int.MaxValue / 2);
        if (damage >= 2) app.ran_dam_flg = true;
        return damage;
    }

    /// <summary>An actor struck critically suffers from every hit; the flash shows with the first.</summary>
    int AddCritical(GameLib app, int target, int damage, ref Volley volley)
    {
        const int flashSteps = 8;
        volley.Later = 0;
        if (ran_cr_flg[target] == 0) return damage;
        if (ran_cr_flg[target] == 1)
        {
            ran_critical_flash_req(app, volley.Wait);
            if (app.atk_critical_flg)
            {
                // 0 means no critical, 1 one still to be shown, 2 one already shown; at 2 the half
                // is still added but the flash isn't repeated.
                ran_cr_flg[target] = 2;
                dam_draw_req(app, target, 0, RowCritical, 4, volley.Wait);
            }
        }
        volley.Later = flashSteps;
        volley.Kind = RowCriticalStrike;
        return damage + damage / 2;
    }

    void TrySwoon(GameLib app, int target, short[] row)
    {
        // Tried after each hit, so a volley of several hits gives several chances.
        if (row[SkillEffect] != Does.Swoon || !IsVulnerable(app, target) || !Rolls(app, row[SkillValue2])) return;
        app.btlaniTime = 0;
        app.dam_ani_time = 0;
        btl_death_set(app, target, 0);
        // The log is emptied first so that the swoon message stands alone.
        btl_msg_log_clear(app);
        TellSwoon(app, 30);
    }
}
