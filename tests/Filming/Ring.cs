/*
 * Steers a battle of the running game by pressing buttons and by writing straight into its state.
 * The constructor passes the title, equips a party and enters the battle; Play then carries out
 * one named move at a time and reports its steps through seen. Between orders, Until steps the
 * game through the caller's callback until a condition holds. All moves share one battle, so they
 * must be played one after the other, and what one leaves behind is cleared by Cure before most of
 * the others.
 */
using Velmoria.Engine;

namespace Velmoria.Filming;

/// <summary>A battle that does as it is told: one move after the other, nobody falls.</summary>
sealed class Ring
{
    /// <summary>
    /// Most bounds a wait: 3600 steps are two minutes at 30 a second. The skill numbers are split
    /// here: 150 to 153 belong to one hero each, 154 to 213 are unisons, and monsters begin at 214.
    /// </summary>
    const int Foe = 4, Most = 3600, Patient = 9_999_999, FirstMonsterSkill = 214, FirstHeroSkill = 150, FirstUnison = 154;
    const int Prepared = 1 << 2, UnisonLeader = 1 << 5, UnisonPartner = 1 << 4, SureCriticals = 1 << 29;

    readonly Action step;
    /// <summary>
    /// Once Play has set it, it stays set, and Refresh fills everybody up before the steps of Until
    /// and of Play's last loop.
    /// </summary>
    bool tireless;

    public Ring(Action step, int group, int members, int level, int map)
    {
        this.step = step;
        step();
        for (var i = 0; Game.gameLibWork.gamPha != gameSystem.GAMPHA_TITLE; i++)
        {
            // A is down for two steps of each twenty, so the game meets new presses and not one
            // long one.
            if (i % 20 == 0) Wk.platform.Input.Press(Button.A);
            if (i % 20 == 2) Wk.platform.Input.Release(Button.A);
            step();
        }
        // The loop may end while A is still down.
        Wk.platform.Input.Release(Button.A);
        Game.game_data_init(App);
        for (var i = 0; i < members; i++)
        {
            App.scr_hensu[gameSystem.SV_PARTY + i] = (short)i;
            App.scr_hensu[gameSystem.SV_CHR_LEVEL + i] = (short)level;
            Game.lvup_dat_set(App, i, 1);
            // What the shops on the way sell.
            var rank = Math.Clamp(level / 6, 0, 10);
            // Each member has a block of 30 weapons from 60 on: at level 60 the rank is 10, and
            // member 2 gets 60 + 60 + 10 = 130.
            App.scr_hensu[gameSystem.SV_EQ_WEAPON + i] = (short)(60 + 30 * i + rank);
            // Armour rises by four for each rank and stops at rank 6: at level 60 member 0 gets
            // 204 and the others 205.
            App.scr_hensu[gameSystem.SV_EQ_ARMOUR + i] = (short)(180 + 4 * Math.Min(rank, 6) + (i == 0 ? 0 : 1));
        }
        App.scr_hensu[gameSystem.SV_STORY_STEP] = 200;
        App.scr_hensu[gameSystem.SV_MAP_NO] = (short)map;
        // Writing the phase asks for the change; the field has to be reached before the battle is
        // asked for in the same way.
        App.gamPha = gameSystem.GAMPHA_MAP_CHANGE;
        Until(() => App.gamPha == gameSystem.GAMPHA_FIELD);
        App.scr_hensu[gameSystem.SV_EVENT_ARG] = (short)group;
        // Groups of the story are fought as the story does: nobody flees, nobody is a titan.
        if (group >= 150) App.scr_hensu[gameSystem.SV_FACILITY_PHASE] = 1;
        App.gamPha = gameSystem.GAMPHA_BTL_INI;
        Until(() => App.gamPha == gameSystem.GAMPHA_BTL);
    }

    /// <summary>Fights to the end: in automatic battle, or as somebody who takes a moment for each choice and only strikes.</summary>
    public void Fight(bool auto, Action<int> seen)
    {
        const int decides = 20, aims = 14;
        int waited = 0, state = 0;
        for (var i = 0; App.gamPha == gameSystem.GAMPHA_BTL; i++)
        {
            seen(i);
            var members = Enumerable.Range(0, App.btl_ply_max).ToArray();
            // Life of the whole party in percent, where less than zero counts as zero: 300 of 1200
            // are 25. The sums are long because a hundred times the life of a refreshed party does
            // not fit into an int.
            worst = Math.Min(worst, 100 * members.Sum(m => (long)Math.Max(App.btl_chr_hp[m], 0)) / Math.Max(1, members.Sum(m => (long)App.btl_chr_hp_max[m])));
            // Kept while the phase lasts, since Outcome is read after the fight.
            beaten |= App.btl_pha == gameSystem.BTLPHA_DEFEAT;
            if (i > 9000) throw new InvalidOperationException("the fight does not end");
            if (auto && App.battle_flg) App.btl_auto_flg_keep = true;
            (waited, state) = App.btl_pha == state ? (waited + 1, state) : (0, App.btl_pha);
            // Steps to wait before A is pressed: 20 on a member's turn, 14 at the choice of an
            // enemy. In other states nothing is pressed while battle_flg is set, and 30 steps are
            // waited when it is not.
            var chooses = state == gameSystem.BTLPHA_ACT && MembersTurn() ? decides : state == gameSystem.BTLPHA_ENEMY_TARGET ? aims : App.battle_flg ? int.MaxValue : 30;
            if (state == gameSystem.BTLPHA_CHART) chooses = 4;
            // In automatic battle only explanations are answered by the first half; the second
            // half presses in both kinds of fight once battle_flg is off.
            if (waited >= chooses && (!auto || state == gameSystem.BTLPHA_CHART) || waited >= 30 && !App.battle_flg)
            {
                Wk.platform.Input.Press(Button.A);
                // Counting from 0 again lets go of A in the next step, as no wait is shorter than
                // 4.
                waited = 0;
            }
            else Wk.platform.Input.Release(Button.A);
            step();
        }
    }

    /// <summary>How a whole fight ended, and how little life the party had at its worst.</summary>
    public string Outcome => $"{(beaten ? ", lost" : ", won")}, at worst with {worst}% of the HP";
    long worst = 100;
    bool beaten;

    static gameSystem Game => Wk.game_system!;
    public GameLib App => Game.gameLibWork;

    /// <summary>
    /// The condition is tested first, so nothing is stepped when it already holds. A wait that goes
    /// on too long throws, with the state in the message, and the caller can try another move.
    /// </summary>
    void Until(Func<bool> reached)
    {
        for (var i = 0; !reached(); i++)
        {
            if (i > Most) throw new InvalidOperationException($"stuck: phase {App.gamPha}, state {App.btl_pha}, skill {App.skillIdxSta}, message {App.moji_time}");
            Refresh();
            PassChart(i);
            step();
        }
    }

    /// <summary>Explanations are closed at once.</summary>
    void PassChart(int i)
    {
        // Pressed in one step of four, so that each press is a new one. Otherwise A is let go, so
        // nobody can hold it through Until.
        if (App.btl_pha == gameSystem.BTLPHA_CHART && i % 4 == 0) Wk.platform.Input.Press(Button.A);
        else Wk.platform.Input.Release(Button.A);
    }

    /// <summary>
    /// The first of the queue belongs to the party and has no order yet. Indices below btl_ply_max
    /// are the party, those from there up to btl_chr_max the enemies.
    /// </summary>
    bool MembersTurn() => App.btl_pha == gameSystem.BTLPHA_ACT && App.command_ini_wait_time == 0 && App.btl_act_que_tbl[0] < App.btl_ply_max
        && (App.btl_chr_flg[App.btl_act_que_tbl[0]] & Prepared) == 0;

    /// <summary>Everybody is well and rich.</summary>
    void Refresh()
    {
        if (!tireless) return;
        for (var idx = 0; idx < App.btl_chr_max; idx++)
        {
            // The enemies are filled up too, so that a move does not end the battle for either
            // side.
            App.btl_chr_hp[idx] = App.btl_chr_hp_write[idx] = App.btl_chr_hp_max[idx] = Patient;
            App.btl_chr_sp[idx] = App.btl_chr_sp_write[idx] = App.btl_chr_sp_max[idx] = 999;
            App.btl_chr_bp_write[idx] = 999;
            if (idx >= App.btl_ply_max) continue;
            // The place in the battle is not the number of the character: SV_PARTY tells who
            // stands there, and these points are kept by character.
            var character = App.scr_hensu[gameSystem.SV_PARTY + idx];
            App.scr_hensu[gameSystem.SV_CHR_BP + character] = App.scr_hensu[gameSystem.SV_CHR_BP_MAX + character] = 999;
        }
    }

    /// <summary>Steps until the move has been played; "attack 0" is a plain blow of an actor, a number a skill.</summary>
    public void Play(string move, Action<int> seen)
    {
        if (move is "fight" or "auto")
        {
            Fight(move == "auto", seen);
            return;
        }
        if (move == "result")
        {
            // An easy win, and the screen which follows it.
            Until(MembersTurn);
            for (var idx = App.btl_ply_max; idx < App.btl_chr_max; idx++) App.btl_chr_hp[idx] = App.btl_chr_hp_write[idx] = 1;
            for (var i = 0; i < 4; i++) gameSystem.sint_set(App.scr_hensu, gameSystem.SV_CHR_NEXT_EXP + 2 * i, 1);
            // Each of the 64 counters is put one below the table's entry for its level, so a
            // single point more reaches it.
            for (var i = 0; i < 8 * 8; i++) App.scr_hensu[gameSystem.SV_ELEM_POINTS + i] = (short)(Game.ply_next_skill_lv[Math.Clamp((int)App.scr_hensu[gameSystem.SV_ELEM_LEVEL + i], 0, 98)] - 1);
            Fight(true, i =>
            {
                if (App.btl_pha == gameSystem.BTLPHA_RESULT) seen(i);
            });
            return;
        }
        if (move == "turn")
        {
            Turn(seen);
            return;
        }
        tireless = true;
        Until(MembersTurn);
        // Only now, on a member's turn, since the move before may still be at work until then.
        Cure();
        if (move == "aim")
        {
            // The choice of an enemy, as the first order of the panel opens it.
            for (var i = 0; App.btl_pha != gameSystem.BTLPHA_ENEMY_TARGET && i < 200; i++)
            {
                // The panel gets 15 steps before the first press, which lasts for two.
                if (i % 20 == 15) Wk.platform.Input.Press(Button.A);
                if (i % 20 == 17) Wk.platform.Input.Release(Button.A);
                step();
            }
            for (var i = 0; i < 14; i++) step();
            seen(0);
            Wk.platform.Input.Press(Button.B);
            step();
            Wk.platform.Input.Release(Button.B);
            return;
        }
        if (move == "wait")
        {
            for (var i = 0; i < 16; i++)
            {
                step();
                Until(MembersTurn);
            }
            seen(0);
            return;
        }
        if (move.StartsWith("ailment", StringComparison.Ordinal))
        {
            // Everybody has that ailment for two seconds.
            for (var idx = 0; idx < App.btl_chr_max; idx++)
            {
                // The number after the word is a bit: "ailment3" adds 1 << 3, which is 8.
                App.btl_chr_stat[idx] |= 1 << int.Parse(move.AsSpan(7));
                if (idx < App.btl_ply_max) Game.RestingClip(App, idx);
            }
            for (var i = 0; i < 60; i++)
            {
                PassChart(i);
                step();
                seen(i);
            }
            return;
        }
        // With four members, "attack0" to "attack3" are the party and "attack4" is the first
        // enemy.
        if (move.StartsWith("attack", StringComparison.Ordinal)) Strike(int.Parse(move.AsSpan(6)));
        else if (move.StartsWith("critical", StringComparison.Ordinal))
        {
            var actor = int.Parse(move.AsSpan(8));
            // Has to come after Cure, which clears these flags, and before the blow is prepared.
            App.btl_chr_flg2[actor] |= SureCriticals;
            Strike(actor);
        }
        else Use(move);
        for (var i = 0; i < Most; i++)
        {
            seen(i);
            // The first four steps do not count, because the state in which the move begins can
            // look like its end.
            if (i > 3 && App.btl_pha is gameSystem.BTLPHA_WAIT or gameSystem.BTLPHA_EVENT_RULES) return;
            if (i > 3 && MembersTurn()) return;
            if (App.gamPha != gameSystem.GAMPHA_BTL) throw new InvalidOperationException("the battle has ended");
            Refresh();
            PassChart(i);
            step();
        }
        throw new InvalidOperationException($"no end: state {App.btl_pha}, effect {App.btl_effect}, waits for {Game.req_efe_idx}, message {App.moji_time}, clock {App.btlaniTime}, moves {App.chr_move_flg}");
    }

    /// <summary>The blow which brings a master below half its life, and what the master makes of it.</summary>
    void Turn(Action<int> seen)
    {
        Until(MembersTurn);
        // So much life that no blow takes the other half, too.
        for (var idx = App.btl_ply_max; idx < App.btl_chr_max; idx++)
        {
            App.btl_chr_hp_max[idx] = Patient;
            // 4,999,999 of 9,999,999 remain, so a blow of any size leaves less than half.
            App.btl_chr_hp[idx] = App.btl_chr_hp_write[idx] = Patient / 2;
        }
        Strike(0);
        Until(() => App.btl_pha == gameSystem.BTLPHA_EVENT_ACTION);
        // Shows at least 75 steps, two and a half seconds, and more for as long as the action
        // lasts.
        for (var i = 0; i < 75 || App.btl_pha == gameSystem.BTLPHA_EVENT_ACTION; i++)
        {
            seen(i);
            step();
        }
    }

    /// <summary>
    /// Takes back what Use, "critical" and "ailment" have set; without it a sure critical would
    /// still hold for the next move.
    /// </summary>
    void Cure()
    {
        for (var idx = 0; idx < App.btl_chr_max; idx++)
        {
            App.btl_chr_stat[idx] = 0;
            App.btl_chr_flg[idx] = 0;
            App.btl_chr_flg2[idx] = 0;
            App.btl_chr_vector[idx] = 0;
            foreach (var change in (short[][])[App.btl_chr_add_agl, App.btl_chr_add_str, App.btl_chr_add_def, App.btl_chr_add_mnd]) change[idx] = 0;
        }
        App.bcombo_ply_flg = false;
    }

    /// <summary>
    /// Swaps two places, so nobody is lost: 2, 0, 5, 1 with actor 5 becomes 5, 0, 2, 1. The actor
    /// must be in the queue, or the index of -1 throws.
    /// </summary>
    void ComesFirst(int actor)
    {
        var queue = App.btl_act_que_tbl;
        var at = Array.IndexOf(queue, (short)actor);
        (queue[0], queue[at]) = (queue[at], queue[0]);
    }

    void Strike(int actor)
    {
        ComesFirst(actor);
        Game.btl_data_ini(App);
        if (actor < App.btl_ply_max)
        {
            App.btl_pha = gameSystem.BTLPHA_ACT;
            Game.btl_attack_dat_set(App);
            App.Attack_Target = (short)Game.nor_atk_tag_set(App, actor, App.btl_ply_max);
            return;
        }
        var enemy = actor - App.btl_ply_max;
        // These tables are the game's own and are not put back here, so monsters that share them
        // go on in this way in later moves.
        Game.btl_mon_thk_tbl[App.btl_mst_thk[enemy]] = new short[7]; // it only strikes
        Game.btl_mon_act_tbl[0] = [100, 0];
        App.btl_pha = gameSystem.BTLPHA_ACT;
    }

    /// <summary>"SKILL" or "SKILL@ACTOR".</summary>
    void Use(string move)
    {
        var parts = move.Split('@');
        var skill = int.Parse(parts[0]);
        // Without "@" the number tells the actor: 214 is the first enemy's, 152 hero 2's, 100
        // gives (100 - 30) / 30 = 2, and those below 30 and the unisons go to member 1.
        var actor = parts.Length > 1 ? int.Parse(parts[1])
            : skill >= FirstMonsterSkill ? App.btl_ply_max
            : skill is >= FirstHeroSkill and < FirstUnison ? skill - FirstHeroSkill
            : skill is >= 30 and < FirstHeroSkill ? (skill - 30) / 30 : 1;
        // In a smaller party member 0 steps in: with two members skill 100 falls to 0. An actor
        // given by "@" is taken as it is.
        actor = actor < App.btl_ply_max || skill >= FirstMonsterSkill || parts.Length > 1 ? actor : 0;
        ComesFirst(actor);
        Game.btl_data_ini(App);
        var helps = Game.skill_data_tbl[skill][gameSystem.SkillType] is 10 or 11;
        var party = actor < App.btl_ply_max;
        App.btl_chr_flg[actor] |= Prepared;
        App.btl_chr_skill[actor] = (short)skill;
        // Helping skills go to the first of the actor's own side, others to the first of the other
        // side. For a monster that does not help, the next line corrects the target to 0.
        App.btl_chr_skill_tag[actor] = (sbyte)(helps == party ? party ? 0 : actor : App.btl_ply_max);
        if (!party && !helps) App.btl_chr_skill_tag[actor] = 0;
        if (skill is >= FirstUnison and < FirstMonsterSkill)
        {
            // A unison needs two members: actor 0 is joined by 1, anybody else by 0.
            var partner = actor == 0 ? 1 : 0;
            App.brave_target_idx[actor] = (short)partner;
            App.btl_chr_flg2[actor] |= UnisonLeader;
            App.btl_chr_flg2[partner] |= UnisonPartner;
        }
        // Comes last, when skill, target and partner are all in place for the game to read.
        App.btl_pha = gameSystem.BTLPHA_TURN_START;
    }
}
