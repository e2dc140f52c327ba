/*
 * Takes the actor at the head of the queue through the start of its turn and ends in an action, a
 * lost turn or a swoon. RunTurnStart is made to be called again while numbers are on screen: it
 * returns early until healing and then damage have been shown. Flags in app, chiefly HealingShows
 * and HurtShows in other_flg, keep a repeated pass from rolling, healing or hurting twice. After
 * that, states wear off, LosesTurn looks for a reason not to act, and either BeginAction or
 * EndLostTurn closes the start. The next step is handed on through btl_pha.
 */
using System.Numerics;

namespace Velmoria;

// What happens to an actor before it may act. Damage and healing must be seen first, so the start of a turn may take
// several steps; two bits of other_flg tell what has been done already.
public sealed partial class gameSystem
{
    /// <summary>Party clips.</summary>
    public const int ClipIdle = 0, ClipGuard = 3, ClipRelease = 6, ClipWeak = 7, ClipDeath = 8, ClipVictory = 9;

    /// <summary>Weapon effects that heal at the start of a turn.</summary>
    const int WeaponHealsHp = 7, WeaponHealsMp = 8;

    void RunTurnStart(GameLib app)
    {
        app.btl_com_dat = CommandNone;
        app.cptDrw |= LayerBattleOrders;
        int actor = app.btl_act_que_tbl[0];
        const int cannotMove = 1 << StatusParalysis | 1 << StatusSleep;
        // A hidden actor that can move skips the arkstones, the countdown and the ailments
        // altogether.
        var hidden = (app.btl_chr_flg[actor] & HiddenActor) != 0 && (app.btl_chr_stat[actor] & cannotMove) == 0;
        if (!hidden && (SwoonsAtStart(app, actor) || !AilmentsWereShown(app, actor))) return;

        var lost = false;
        if (!ActsAtOnce(app, actor))
        {
            // Counters run down only on an ordinary turn, so a hidden or prepared actor doesn't
            // use up its states here.
            if ((app.btl_chr_flg[actor] & (HiddenActor | PreparedActor)) == 0) WearOffStates(app, actor);
            lost = LosesTurn(app, actor);
        }
        else BeginComboOf(app, actor);

        app.ply_stat_draw_flg = 1;
        if (lost)
        {
            // The caption reads virus_msg_set to decide whether the log may be cleared, so the
            // flag falls only afterwards.
            CaptionOfLostTurn(app, actor);
            app.virus_msg_set = false;
            EndLostTurn(app, actor);
        }
        else BeginAction(app, actor);
    }

    bool AilmentsWereShown(GameLib app, int actor)
    {
        // Whoever wears Gram is cured and doesn't breathe the mist. Both calls run again on each
        // waiting pass; the cure then finds nothing left, and the mist has its own flag.
        if (IsWearing(app, actor, Gear.Gram)) CureByGram(app, actor);
        else BreatheMist(app, actor);
        // Healing goes first, and while it shows, the && keeps damage from being requested. Once
        // its numbers are gone, both run in the same pass.
        return Regenerates(app, actor) && SuffersAilments(app, actor);
    }

    /// <summary>
    /// Prepared actors never count as being on their first pass, so neither arkstones nor countdown
    /// touch them.
    /// </summary>
    static bool IsFirstPass(GameLib app, int actor) =>
        (app.btl_chr_flg[actor] & PreparedActor) == 0 && (app.other_flg & (HealingShows | HurtShows)) == 0;

    /// <summary>Three Arkstones and the countdown may fell the actor.</summary>
    bool SwoonsAtStart(GameLib app, int actor)
    {
        if (!IsFirstPass(app, actor)) return false;
        // Anti-magic goes before anti-skill, and both together still get one roll. The impervious
        // stone is tried only when neither is worn, not when their roll fails.
        var magic = IsWearing(app, actor, Gear.AntiMagicStone);
        if (magic || IsWearing(app, actor, Gear.AntiSkillStone))
        {
            if (Rolls(app, 10))
                return Swoon(app, actor, magic
                    ? Say("battle.anti-magic-arkstones-effects")
                    : Say("battle.anti-skill-arkstones-effects"));
        }
        else if (IsWearing(app, actor, Gear.ImperviousStone) && Rolls(app, 30))
            return Swoon(app, actor, Say("battle.impervious-arkstones-effects-unleashed"));

        if (app.death_set_flg || app.dcounter_chk_flg || (app.btl_chr_flg[actor] & CountdownBit) == 0) return false;
        // stat_counter_reset runs the counter and gives 0 while the state lasts. Its last argument
        // names the word that holds the bit: 0 for btl_chr_stat, 1 to 3 for btl_chr_flg to
        // btl_chr_flg3.
        if (stat_counter_reset(app, actor, StateCounter.Countdown, CountdownBit, 1) == 0) return false;
        app.dcounter_chk_flg = true;
        if (app.btl_esc_flg || IsParty(app, actor)) return Swoon(app, actor, Say("battle.countdown-reached-0"));
        // The great ones only lose a part of their HP.
        app.dcounter_end_flg = true;
        return false;
    }

    /// <summary>
    /// The result is always true, so that SwoonsAtStart can pass it on and RunTurnStart stops.
    /// </summary>
    bool Swoon(GameLib app, int actor, string why)
    {
        RequestEffectAt(app, actor, 143, 0);
        app.btl_pha = BTLPHA_AFTERMATH;
        app.death_set_flg = true;
        btl_msg_log_set2(app, why, 28);
        return true;
    }

    /// <summary>Starts an effect on an actor and remembers it as the one to wait for.</summary>
    public void RequestEffectAt(GameLib app, int idx, int effect, int wait)
    {
        // Has to come first, as the request reads the position from app.efe_pos.
        efe_pos_set(app, idx, 0);
        app.battle_efe_idx = (short)effect_request(effect, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], idx + 1, wait, 1f, Vector3.Zero, Vector3.Zero);
    }

    void CureByGram(GameLib app, int actor)
    {
        // Shrinking is a bit of btl_chr_flg2 and not a status, so btl_statu_reset doesn't cover
        // it: it is tested, cleared and grown back separately.
        var shrunk = (app.btl_chr_flg2[actor] & ShrunkActor) != 0;
        if ((app.btl_chr_stat[actor] & CurableStatuses) == 0 && !shrunk) return;
        btl_statu_reset(app, actor, CurableStatuses);
        if (shrunk)
        {
            app.btl_chr_flg2[actor] &= ~ShrunkActor;
            GrowBack(app, actor);
        }
        btl_msg_log_set(app, Say("battle.gram-cures"), "", 20);
    }

    /// <summary>
    /// The kept scale is a factor and the request takes percent: 1.25 becomes 125.
    /// </summary>
    void GrowBack(GameLib app, int actor) => btl_chr_scale_req_set(app, actor, (int)(app.btl_chr_scale_kp[actor, 0] * 100), 30, 10);

    void BreatheMist(GameLib app, int actor)
    {
        // The flag holds until ForgetAction, so waiting passes don't expose the member to the mist
        // again.
        if (app.kiri_kouka_set_flg || !IsParty(app, actor)) return;
        app.kiri_kouka_set_flg = true;
        Breathe(app.eizoku_doku_flg, StatusPoison, StateCounter.Poison);
        Breathe(app.eizoku_virus_flg, StatusVirus, StateCounter.Virus);
        Breathe(app.eizoku_taida_flg, StatusIdle, StateCounter.Idle);
        Breathe(app.eizoku_hirou_flg, StatusFatigue, StateCounter.Fatigue);

        void Breathe(bool mist, int status, int counter)
        {
            if (!mist || (app.btl_chr_stat[actor] & 1 << status) != 0) return;
            // Lowered first because kyoutuu_stat_set answers through it: if it is still down
            // afterwards, the status didn't take, and neither counter nor message is set.
            app.attack_hit_flg = false;
            kyoutuu_stat_set(app, actor, status, 0, 100, 0, 0);
            if (!app.attack_hit_flg) return;
            stat_counter_set(app, actor, counter, NeverEnds, NeverEnds);
            btl_msg_log_set(app, Say("battle.abnormal-status-due-to"), "", 20);
        }
    }

    bool NumbersShow(GameLib app) => EffectRuns(app) || app.draw_dam_num_chk;

    /// <summary>False while healing must be waited for.</summary>
    bool Regenerates(GameLib app, int actor)
    {
        const int healingLeader = 12;
        int hpLevel = WeaponEffect(app, actor, WeaponHealsHp), mpLevel = WeaponEffect(app, actor, WeaponHealsMp);
        var led = app.leader_kouka == healingLeader && !IsParty(app, actor);
        // A level of -1 means that the weapon has no such effect. With no source of healing at
        // all, nothing needs waiting for.
        if ((app.btl_chr_flg3[actor] & (HealsSlowly | HealsQuickly)) == 0 && !led && hpLevel == -1 && mpLevel == -1) return true;
        // Damage comes after healing, so healing is already over. Without this line the actor
        // would be healed again while its damage shows.
        if ((app.other_flg & HurtShows) != 0) return true;
        if ((app.other_flg & HealingShows) != 0)
        {
            if (NumbersShow(app)) return false;
            app.other_flg &= ~HealingShows;
            btl_act_end(app, 1);
            // Set after btl_act_end, so that the turn start goes on whatever phase that call
            // leaves.
            app.btl_pha = BTLPHA_TURN_START;
            return true;
        }
        if ((app.btl_chr_flg[actor] & PreparedActor) != 0) return true;

        var wait = 0;
        var most = app.btl_chr_hp_max[actor];
        // Slow healing wins when both bits are set. With neither set, the test of the bit below
        // prevents any healing.
        var state = (app.btl_chr_flg3[actor] & HealsSlowly) != 0 ? HealsSlowly : HealsQuickly;
        if (stat_counter_reset(app, actor, StateCounter.Healing, state, 3) == 0 && (app.btl_chr_flg3[actor] & state) != 0)
            Heal(most / (state == HealsSlowly ? 10 : 4), 0);
        // Multiplied as long, since level times HP could exceed an int. Level 5 of 2,000 HP heals
        // 100.
        if (hpLevel != -1) Heal((int)((long)hpLevel * most / 100), 0);
        if (mpLevel != -1) Heal(mpLevel * app.btl_chr_sp_max[actor] / 100, 1);
        if (led) Heal(most / 10, 0);
        // wait has grown if anything was requested, and then the turn must stand still until the
        // numbers are gone.
        return wait == 0;

        void Heal(int amount, int kind)
        {
            app.other_flg |= HealingShows;
            app.btl_damage_point = amount;
            // Several numbers follow each other with delays of 6, 16 and 26.
            dam_draw_req(app, actor, amount, kind, 14, wait + 6);
            wait += 10;
        }
    }

    /// <summary>False while damage must be waited for, and when the actor fell by it.</summary>
    bool SuffersAilments(GameLib app, int actor)
    {
        const int leavesOne = 8;
        // HurtShows must be tested as well: the ailment or dcounter_end_flg that caused the damage
        // may be gone by the time its numbers are waited for.
        if ((app.btl_chr_stat[actor] & (1 << StatusPoison | 1 << StatusFatigue)) == 0 && !app.dcounter_end_flg && (app.other_flg & HurtShows) == 0) return true;
        if ((app.other_flg & HurtShows) != 0)
        {
            if (NumbersShow(app)) return false;
            btl_act_end(app, 1);
            app.other_flg &= ~HurtShows;
            // Whoever still lives goes straight on with its turn in this pass. Otherwise the turn
            // ends, and NoAction marks that nothing was done.
            if (IsAlive(app, actor))
            {
                app.btl_pha = BTLPHA_TURN_START;
                return true;
            }
            app.btl_pha = BTLPHA_TURN_END;
            app.other_flg |= NoAction;
            return false;
        }
        if ((app.btl_chr_flg[actor] & PreparedActor) != 0) return true;

        var wait = 0;
        var requested = false;
        // Survives stands first so that the counter runs even when no damage follows. The 2 HP are
        // a precondition of PoisonDamage: with 1 HP its upper limit would be 0, below the lower
        // one, and Math.Clamp would throw.
        if (Survives(StatusPoison, StateCounter.Poison) && app.btl_chr_hp_write[actor] >= 2)
        {
            SayState(actor, Say("state.poison"), BadWord);
            Hurt(PoisonDamage(app, actor), leavesOne, 8);
        }
        if (app.dcounter_end_flg)
        {
            // A tenth of the maximum, at least 1. With 3,000 at most and 200 left, 300 is cut to
            // 199.
            var amount = Math.Max(app.btl_chr_hp_max[actor] / 10, 1);
            if (app.btl_chr_hp_write[actor] < amount) amount = app.btl_chr_hp_write[actor] - 1;
            Hurt(amount, leavesOne, 8 + wait);
            app.dcounter_end_flg = false;
            btl_msg_log_set2(app, Say("battle.damage-count-reached-0"), 28);
            // Despite its name this protects any message of the turn start: BeginAction doesn't
            // clear the log while it is set.
            app.virus_msg_set = true;
        }
        // Fatigue drains MP instead of HP, so an actor without any is spared, though its counter
        // has run.
        if (Survives(StatusFatigue, StateCounter.Fatigue) && app.btl_chr_sp[actor] != 0)
        {
            SayState(actor, Say("state.fatigue"), BadWord);
            Hurt(FatigueDrain(app, actor), 20, 8 + wait);
        }
        return !requested;

        // The bit is read after the counter has run, so a state that ends on this turn does no
        // more harm.
        bool Survives(int status, int counter) =>
            stat_counter_reset(app, actor, counter, 1 << status, 0) == 0 && (app.btl_chr_stat[actor] & 1 << status) != 0;

        void Hurt(int amount, int kind, int delay)
        {
            app.other_flg |= HurtShows;
            // Losses are negative here and in the request, healing is positive. Each loss moves
            // the next one back by 5, so three start at 8, 13 and 18.
            app.btl_damage_point = -amount;
            dam_draw_req(app, actor, -amount, kind, 14, delay);
            requested = true;
            wait += 5;
        }
    }

    /// <summary>A fifth of all HP, in the story's battles a twentieth; never the last one.</summary>
    static int PoisonDamage(GameLib app, int actor)
    {
        var percent = app.btl_esc_flg ? 20 : 5;
        // The long keeps large HP from overflowing. Of 1,000 HP, 20 percent are 200; an actor with
        // 150 left loses 149.
        var amount = (int)Math.Min((long)app.btl_chr_hp_max[actor] * percent / 100, 9_999);
        return Math.Clamp(amount, 1, app.btl_chr_hp_write[actor] - 1);
    }

    static int FatigueDrain(GameLib app, int actor)
    {
        var party = IsParty(app, actor);
        // The first match counts, so a big actor of size 3 loses 25 percent, not 33. The share is
        // taken from the maximum, not from what is left: a member with 80 loses 12. A share that
        // rounds down to 0 becomes 1.
        var percent = party ? 15
            : !app.btl_esc_flg ? 10
            : app.btl_chr_size[actor] == SizeGiant || (app.btl_chr_flg2[actor] & BigActor) != 0 ? 25
            : app.btl_chr_size[actor] == 3 ? 33 : 50;
        return Math.Clamp(app.btl_chr_sp_max[actor] * percent / 100, 1, party ? 999 : 9_999);
    }

    /// <summary>Prepared and hidden actors go on, unless they can't move or only announce something.</summary>
    bool ActsAtOnce(GameLib app, int actor)
    {
        const int cannotMove = 1 << StatusParalysis | 1 << StatusSleep;
        // An actor with its back turned has to go through LosesTurn, which turns it round.
        if ((app.btl_chr_flg[actor] & (HiddenActor | PreparedActor)) == 0 || app.btl_chr_vector[actor] != 0) return false;
        if ((app.btl_chr_flg[actor] & PreparedActor) == 0) return true;
        // An announced skill is sent through LosesTurn too, where ReasonToIdle speaks its name and
        // spends the turn on it.
        return (app.btl_chr_stat[actor] & cannotMove) == 0 && skill_data_tbl[app.btl_chr_skill[actor]][SkillEffect] != AnnouncedSkill;
    }

    /// <summary>Each state of the actor may end, in a fixed order.</summary>
    void WearOffStates(GameLib app, int actor)
    {
        const int inStatus = 0, inFlags = 1, inFlags2 = 2, inFlags3 = 3;
        if (Ends(StateCounter.Float, 1 << StatusFloat, inStatus))
        {
            btl_fuyuu_pos_reset(app, actor);
            // Floating is marked in two words. Ends is given only the status, so the flag is
            // cleared by hand.
            app.btl_chr_flg2[actor] &= ~FloatingActor;
        }
        Ends(StateCounter.Reflect, ReflectsMagic, inFlags);
        Ends(StateCounter.Shade, MagicShade | SkillShade, inFlags);
        Ends(StateCounter.Unhurt, UnhurtActor, inFlags);
        // Both kinds of speed share one counter, but only the end of FastActor is paid for with
        // fatigue.
        if ((app.btl_chr_flg[actor] & HurriedActor) != 0) Ends(StateCounter.Speed, HurriedActor, inFlags);
        else if (Ends(StateCounter.Speed, FastActor, inFlags))
        {
            kyoutuu_stat_set(app, actor, StatusFatigue, 0, 200, 0, 0);
            btl_msg_log_set2(app, Say("battle.fatigued"), 30);
        }
        Ends(StateCounter.Frenzy, BerserkActor | FrenziedActor, inFlags2);
        Ends(StateCounter.FourfoldAttacks, FourfoldAttacks, inFlags2);
        Ends(StateCounter.CounterStance, CounterStance | SkilledCounterStance, inFlags);
        Ends(StateCounter.Return, ReturnsMagic | ReturnsStrikes, inFlags2);
        Ends(StateCounter.Ward, PhysicalWard | MagicWard, inFlags2);
        Ends(StateCounter.FreeCasting, CastsFree, inFlags2);
        Ends(StateCounter.Fending, FendingActor, inFlags3);
        // The tint is taken back only if frenzy doesn't need it. Frenzy is dealt with above, so
        // when both end on one turn the colour does return.
        if (Ends(StateCounter.DoubledDamage, DoubledDamage, inFlags) && (app.btl_chr_flg2[actor] & BerserkActor) == 0)
            btl_chr_color_req_set(app, actor, 255, 255, 255, 30, 0);
        Ends(StateCounter.Strength, ChangedParameter << 1, inStatus);
        Ends(StateCounter.Defence, ChangedParameter << 2, inStatus);
        Ends(StateCounter.Agility, ChangedParameter << 0, inStatus);
        Ends(StateCounter.Mind, ChangedParameter << 3, inStatus);
        if (Ends(StateCounter.Shrinking, ShrunkActor, inFlags2)) GrowBack(app, actor);
        // The Virus acts only on a turn on which it hasn't just ended.
        if ((app.btl_chr_stat[actor] & 1 << StatusVirus) != 0 && !Ends(StateCounter.Virus, 1 << StatusVirus, inStatus)) SpreadVirus(app, actor);
        Ends(StateCounter.Confusion, 1 << StatusConfusion, inStatus);
        // While the actor is idle, the && keeps the counter of rage from running at all.
        if ((app.btl_chr_stat[actor] & 1 << StatusIdle) == 0 && Ends(StateCounter.Rage, 1 << StatusRage, inStatus))
        {
            kyoutuu_stat_set(app, actor, StatusIdle, 0, 200, 0, 0);
            RequestEffectAt(app, actor, 296, 0);
        }

        bool Ends(int counter, int bits, int word)
        {
            var now = word switch
            {
                inStatus => app.btl_chr_stat[actor],
                inFlags => app.btl_chr_flg[actor],
                inFlags2 => app.btl_chr_flg2[actor],
                _ => app.btl_chr_flg3[actor],
            };
            // The bits are tested first, so the counter of a state the actor doesn't have is left
            // alone.
            return (now & bits) != 0 && stat_counter_reset(app, actor, counter, bits, word) != 0;
        }
    }

    /// <summary>The Virus weakens its host or looks for the next one.</summary>
    void SpreadVirus(GameLib app, int actor)
    {
        if (Rolls(app, 50))
        {
            rand_ijyou_set(app, actor, 0);
            return;
        }
        var draw = srnd(app);
        // The draw stays on the host's own side. With 3 party slots of 8 in all, a draw of 12
        // gives slot 0 for a member and 3 + 12 % 5 = 5 for an enemy.
        var target = IsParty(app, actor) ? draw % app.btl_ply_max : app.btl_ply_max + draw % (app.btl_chr_max - app.btl_ply_max);
        // A fallen or infected target, the host itself included, ends the attempt without a second
        // draw.
        if (app.btl_chr_hp_write[target] < 1 || (app.btl_chr_stat[target] & 1 << StatusVirus) != 0) return;
        app.attack_hit_flg = false;
        kyoutuu_stat_set(app, target, StatusVirus, 0, 100, 0, 0);
        if (!app.attack_hit_flg) return;
        var name = NameOf(app, target);
        btl_msg_log_set2(app, IsParty(app, target) ? Say("battle.virus-infected-friend", name) : Say("battle.virus-infected-enemy", name), 30);
        app.virus_msg_set = true;
    }

    bool LosesTurn(GameLib app, int actor)
    {
        var lost = false;
        // Both are checked, so both counters run. If both hold, sleep has the last word, as Lose
        // clears the two caption bits before setting its own.
        if (Holds(StatusParalysis, StateCounter.Paralysis)) Lose(6, CaptionParalysis);
        if (Holds(StatusSleep, StateCounter.Sleep)) Lose(6, CaptionSleep);
        if (lost) return true;
        if (app.btl_chr_vector[actor] != 0)
        {
            SayState(actor, Say("state.turns-round"), PlainWord);
            TurnBack(app, actor);
            app.btl_pha = BTLPHA_TURN_END;
            // chr_hanten_reset_flg tells EndLostTurn that the actor only turned round, so a
            // prepared action keeps its effect.
            app.mahi_sleep_flg = app.chr_hanten_reset_flg = lost = true;
        }
        else if (ReasonToIdle(app, actor) is var (name, what, steps, shown))
        {
            btl_msg_log_set(app, name, what, shown);
            Lose(steps, 0);
        }
        // Reached by those who turned round or idle as well, but not by the paralysed or sleeping,
        // who have returned above.
        BeginComboOf(app, actor);
        return lost;

        bool Holds(int status, int counter) =>
            (app.btl_chr_stat[actor] & 1 << status) != 0 && stat_counter_reset(app, actor, counter, 1 << status, 0) == 0;

        void Lose(int steps, int caption)
        {
            app.btl_pha = BTLPHA_TURN_END;
            app.mahi_sleep_flg = lost = true;
            // The cast limits steps to 127; the values used here go up to 30.
            app.btlaniTime = (sbyte)steps;
            app.moji_time = steps;
            app.btl_moji_flg = app.btl_moji_flg & ~(CaptionParalysis | CaptionSleep) | caption;
        }
    }

    /// <summary>Why an actor that could move doesn't: who, what, steps of the turn and of the message.</summary>
    (string Name, string What, int Steps, int Shown)? ReasonToIdle(GameLib app, int actor)
    {
        const int idleLeader = 13;
        if (IsParty(app, actor))
        {
            if (chr_soubi_chk(app, actor, Gear.VNeckSweater) != 0 && Rolls(app, 15)) return ("", Say("battle.too-embarrassed-to-move"), 30, 30);
            if (chr_soubi_chk(app, actor, Gear.OblivionPoncho) != 0 && Rolls(app, 20)) return ("", Say("battle.forgot-how-to-fight"), 30, 30);
            return null;
        }
        var enemy = actor - app.btl_ply_max;
        // Without agility the search ends here: numbers from FirstCrate to 223 stand still with a
        // message, others act and are spared the reasons below.
        if (app.btl_chr_agl[actor] == 0)
            return app.btl_emy_no[enemy] is >= FirstCrate and <= 223
                ? (emy_name_get(app, actor), Say("battle.is-remaining-absolutely-still"), 25, 30)
                : null;
        // The leader whose effect this is never plays hooky itself.
        if (app.leader_kouka == idleLeader && (app.btl_chr_flg2[actor] & LeadingActor) == 0 && Rolls(app, 50))
            return ("", Say("battle.enemy-is-playing-hooky"), 30, 30);
        if ((app.btl_chr_flg[actor] & PreparedActor) == 0 || skill_data_tbl[app.btl_chr_skill[actor]][SkillEffect] != AnnouncedSkill) return null;
        var skill = SkillName(app.btl_chr_skill[actor]);
        return (Say("battle.name-speaks", emy_name_get(app, actor)), skill, 25, 25);
    }

    void CaptionOfLostTurn(GameLib app, int actor)
    {
        var paralysed = (app.btl_moji_flg & CaptionParalysis) != 0;
        if (!paralysed && (app.btl_moji_flg & CaptionSleep) == 0) return;
        if (!app.virus_msg_set) btl_msg_log_clear(app); // what the one before did is no cause
        SayOutcome(app, NameOf(app, actor) + (paralysed ? Say("battle.cannot-move-due-to") : Say("battle.is-asleep")));
        if (!IsParty(app, actor)) return;
        var name = get_chr_name(app, CharacterOf(app, actor));
        // Kept for party members only. BeginAction looks at it on a later turn and has
        // ShowWhatLingers deal with it.
        app.btl_lingers = paralysed
            ? Say("battle.missed-by-paralysis", name, CureOf(app, StatusParalysis)) : Say("battle.missed-by-sleep", name, CureOf(app, StatusSleep));
    }

    /// <summary>Says what an ailment does to an actor. Line 2 may tell that the Virus has just brought it: the cause moves up, above what comes of it.</summary>
    void SayOutcome(GameLib app, string line)
    {
        var cause = app.btl_msg_log_time2 != 0 ? app.btl_msg_log_tbl2 : "";
        btl_msg_log_set(app, cause == "" ? line : cause, "", 30);
        if (cause != "") btl_msg_log_set2(app, line, 30);
    }

    void EndLostTurn(GameLib app, int actor)
    {
        // Three cases: a prepared actor held back loses its kept effect, and a leader its unison;
        // one that only turned round keeps them; an unprepared member leaves its guard.
        var prepared = (app.btl_chr_flg[actor] & PreparedActor) != 0;
        if (prepared && !app.chr_hanten_reset_flg)
        {
            if (!IsParty(app, actor)) EndKeptEffect(ref app.btl_efe_obj_id_emy[actor - app.btl_ply_max]);
            else
            {
                RestingClip(app, actor);
                EndKeptEffect(ref app.btl_efe_obj_id[CharacterOf(app, actor)]);
                if ((app.btl_chr_flg2[actor] & UnisonLeader) != 0) EndUnison(app, actor);
            }
        }
        else if (!prepared && IsParty(app, actor)) LeaveGuard(app, actor);
        // Comes last, because LeaveGuard above still reads GuardingActor from this word.
        app.btl_chr_flg[actor] &= PreparedActor | KeptByChoice;
    }

    /// <summary>Stands upright when healthy, else bent.</summary>
    public void RestingClip(GameLib app, int actor) => btl_animation_req(CharacterOf(app, actor), IsHealthy(app, actor) ? ClipIdle : ClipWeak, 0, 0);

    void LeaveGuard(GameLib app, int actor)
    {
        if ((app.btl_chr_flg[actor] & GuardingActor) != 0)
        {
            btl_obj_animation_req_clear(app, CharacterOf(app, actor)); // whom poison has just hurt would go back on guard
            RestingClip(app, actor);
        }
        LetMembersBend(app); // the turn's start may have brought or ended an ailment
    }

    void BeginAction(GameLib app, int actor)
    {
        Array.Clear(app.stat_icon_draw_time);
        // Set before the branches below, since BeginUnison replaces it with its own phase.
        app.btl_pha = BTLPHA_ACT;
        app.btlaniTime = 30;
        app.moji_time = 30;
        if (IsParty(app, actor))
        {
            LeaveGuard(app, actor);
            semi_auto_msg_get(app, actor);
        }
        if (!app.virus_msg_set) btl_msg_log_clear(app);
        app.virus_msg_set = false;
        if ((app.btl_chr_flg[actor] & PreparedActor) == 0)
        {
            app.btl_menu_move_time = 3;
            // What lingers goes first, then what is prepared, and only then what was said.
            if (IsParty(app, actor) && app.btl_lingers.Length == 0 && !ShowWhatIsPrepared(app)) ShowWhatWasSaid(app);
        }
        else if ((app.btl_chr_flg2[actor] & UnisonLeader) != 0 && app.brave_target_idx[actor] >= 0) BeginUnison(app, actor, app.brave_target_idx[actor]);
        ShowWhatLingers(app);
    }

    /// <summary>The pair steps forward, one voice after the other.</summary>
    void BeginUnison(GameLib app, int leader, int partner)
    {
        // Animations and voices go by character, movements by slot, so both numbers are needed.
        int first = CharacterOf(app, leader), second = CharacterOf(app, partner);
        btl_animation_req(first, ClipGuard, 0, 0);
        btl_animation_req(second, ClipGuard, 0, 0);
        btl_chr_trans_req_set(app, leader, new Vector3(-6.7f, -0.28f, 0.9f), 10, 5, 0);
        btl_chr_trans_req_set(app, partner, new Vector3(-6.7f, -0.98f, 1.5f), 10, 5, 0);
        if (HasVoices(VoiceUnisonLeader, first)) voice_req(FirstVoiceOf(VoiceUnisonLeader, first));
        if (HasVoices(VoiceUnisonPartner, second))
        {
            // The partner's line waits 25 steps so that the voices don't overlap. It is the second
            // line of the set when character 0 leads, else the first.
            app.voice_req_dat = (short)(FirstVoiceOf(VoiceUnisonPartner, second) + (first == 0 ? 1 : 0));
            app.voice_req_wait = 25;
        }
        app.btl_pha = BTLPHA_UNISON_START;
        // Runs the first step of the new phase at once instead of leaving it to the next call.
        RunUnisonStart(app);
    }
}
