namespace Velmoria;

// What an enemy is about to do, and what it asks for, stands in a word under it as long as somebody chooses an order: whoever falls before its
// first turn would else never have told anybody.
public sealed partial class gameSystem
{
    void KeepEnemyWords(GameLib app, int idx)
    {
        var chooses = IsAlive(app, idx) && ChoosesCommand(app);
        if (chooses) KeepKindWord(app, idx);
        KeepChargeWord(app, idx);
        if (!chooses) return;
        KeepAnswers(app, idx);
        KeepHabit(app, idx);
    }

    /// <summary>What somebody looks like who prepares a skill: a player reads from it whether to guard or to strike.</summary>
    string ChargeWord(GameLib app, int idx)
    {
        var row = skill_data_tbl[app.btl_chr_skill[idx]];
        if (IsWideOpen(app, idx)) return Say("state.charges-wide-open");
        if ((row[SkillElement] & 7) != 0) return Say("state.charges");
        return row[SkillType] < TypeWeaken ? IsParty(app, idx) ? Say("state.charges-blow") : Say("state.charges-at-you") : Say("state.charges-plan");
    }

    /// <summary>A blow breaks off what it prepares. From metal most of them glance off.</summary>
    bool IsWideOpen(GameLib app, int idx) => CanBeBrokenOff(skill_data_tbl[app.btl_chr_skill[idx]]) && (app.btl_chr_flg2[idx] & MetalActor) == 0;

    /// <summary>The word of an enemy that prepares stays until its turn comes: it is for whoever chooses an order meanwhile.</summary>
    void KeepChargeWord(GameLib app, int idx)
    {
        if ((app.btl_chr_flg[idx] & PreparedActor) == 0 || app.act_chr_flg && idx == app.btl_act_que_tbl[0] || IsInstant(app.btl_chr_skill[idx])) return;
        KeepWord(idx, ChargeWord(app, idx), PlainWord);
        if (IsWideOpen(app, idx)) Explain(app, ref explainedOpening, Say("battle.wide-open-means"));
    }

    /// <summary>
    /// Steps for which the player has seen, since the start of the game, what a wide open enemy asks for, one of metal, one that dozes, a swarm and
    /// a leader.
    /// </summary>
    int explainedOpening, explainedMetal, explainedDozing, explainedSwarm, explainedLeader;

    /// <summary>Steps in which a slow reader has read a line.</summary>
    const int ReadIn = 150;

    /// <summary>What unusual enemies are called, by the bits that make them so and by language.</summary>
    readonly Dictionary<(int, bool), string> kindWords = [];

    /// <summary>Whoever chooses an order or a target reads who is a titan, a dwarf, of metal or the leader: a tint alone tells nobody.</summary>
    void KeepKindWord(GameLib app, int idx)
    {
        const int kinds = BigActor | SmallActor | MetalActor | LeadingActor, gold = 0xFFE890, lastThatHelps = 12;
        var kind = app.btl_chr_flg2[idx] & (app.btl_esc_flg ? kinds : LeadingActor);
        if (kind == 0) return;
        if (!kindWords.TryGetValue((kind, japan), out var text)) kindWords[(kind, japan)] = text = KindWord(kind);
        KeepWord(idx, text, gold);
        if ((kind & MetalActor) != 0) Explain(app, ref explainedMetal, Say("battle.metal-means"));
        // Without some leaders the others fare better, as the plate at the top says: nobody should fell those first.
        if ((kind & LeadingActor) != 0 && app.leader_kouka is >= 0 and <= lastThatHelps && explainedLeader < ReadIn && EnemiesLeft(app) > 1)
            Explain(app, ref explainedLeader, Say("battle.leader-means", (japan ? emy_leader_setumei_tbl : e_emy_leader_setumei_tbl)[app.leader_kouka]));
    }

    /// <summary>Whoever chooses a blow, a spell or its target reads what comes back, or does nothing, as long as it is so.</summary>
    void KeepAnswers(GameLib app, int idx)
    {
        // Who is idle, or can't move, stands in his stance for nothing.
        var stance = (app.btl_chr_stat[idx] & NoCounter) == 0 ? CounterStance | SkilledCounterStance : 0;
        Keep(flag_words, app.btl_chr_flg[idx] & (stance | MagicShade | SkillShade | ReflectsMagic | UnhurtActor));
        Keep(flag2_words, app.btl_chr_flg2[idx] & (ReturnsMagic | ReturnsStrikes));

        void Keep(StateWord[] words, int bits)
        {
            if (bits == 0) return;
            foreach (var word in words)
                if ((word.Bits & bits) != 0) KeepWord(idx, word.Text(), GoodWord);
        }
    }

    /// <summary>
    /// Who dozes, heals, calls the others, grows or is about to hit back does so from its first turn on, or falls before anybody knows.
    /// So whoever chooses reads it at once; one that was hurt dozes no longer.
    /// </summary>
    void KeepHabit(GameLib app, int idx)
    {
        if (IsThing(app, idx))
        {
            var enemy = idx - app.btl_ply_max;
            if (!app.kibako_open_chr_flg[enemy]) KeepWord(idx, app.btl_emy_no[enemy] > LastBarrel ? Say("state.boulder") : Say("state.luggage"), PlainWord);
            return;
        }
        if (Dozes(app, idx))
        {
            if (!IsAsleep(app, idx)) return;
            KeepWord(idx, Say("state.dozes"), PlainWord);
            Explain(app, ref explainedDozing, Say("battle.dozing-means"));
            return;
        }
        var skills = SkillsOf(app, idx);
        var habit = skills[0] < 0 || !StillUsesFirstSkill(app, idx) ? null : HabitOf(app, idx, skill_data_tbl[skills[0]][SkillEffect]);
        if (habit == null && app.btl_emy_max > 1 && StillRaisesOthers(app, idx)) habit = Say("state.raises-others");
        for (var i = 0; i < skills.Length && habit == null; i++)
            if (skills[i] >= 0) habit = AilmentOf(skill_data_tbl[skills[i]]);
        if (habit != null) KeepWord(idx, habit, PlainWord);
    }

    short[] SkillsOf(GameLib app, int enemy) => app.btl_emy_skill[enemy - SideOf(app, enemy).First];

    /// <summary>Whether an enemy is one that sleeps until somebody hits it.</summary>
    bool Dozes(GameLib app, int enemy)
    {
        const int dozesOff = 323;
        return SkillsOf(app, enemy)[0] == dozesOff;
    }

    /// <summary>One that was hurt dozes no longer.</summary>
    bool IsAsleep(GameLib app, int enemy) => Dozes(app, enemy) && app.btl_chr_hp[enemy] >= app.btl_chr_hp_max[enemy];

    /// <summary>The word for a skill that takes turns from those it hits, or hurts them beyond the battle.</summary>
    static string? AilmentOf(short[] skill)
    {
        if (skill[SkillType] > TypeWeaken) return null;
        if (Gives(StatusSleep)) return Say("state.lulls");
        if (Gives(StatusParalysis)) return Say("state.paralyses");
        if (Gives(StatusConfusion) || Gives(Does.ConfuseAndTire) || Gives(Does.ConfuseTireIdle)) return Say("state.confuses");
        return Gives(StatusPoison) ? Say("state.poisons") : Gives(StatusFatigue) ? Say("state.tires") : null;

        bool Gives(int effect) => skill[SkillEffect] == effect || skill[SkillEffect2] == effect;
    }

    /// <summary>The word for what an enemy does with its first skill, none for a stance in which it stands already.</summary>
    static string? HabitOf(GameLib app, int idx, int does) => does switch
    {
        Does.HealByShare => Say("state.heals-others"),
        Does.Call or Does.CallOnce => Say("state.calls-others"),
        Does.Grow => Say("state.grows"),
        Does.CounterStance when (app.btl_chr_flg[idx] & (CounterStance | SkilledCounterStance)) == 0 && (app.btl_chr_stat[idx] & NoCounter) == 0 => Say("state.will-counter"),
        Does.StrikeReturn when (app.btl_chr_flg2[idx] & ReturnsStrikes) == 0 => Say("state.will-reflect"),
        _ => null,
    };

    /// <summary>
    /// Says what a word below an enemy asks for, when no other line stands there, until a slow reader has read it:
    /// whoever chooses at once reads the rest before the next order. Lists have their own lines in that place.
    /// </summary>
    void Explain(GameLib app, ref int seen, string line)
    {
        const int stands = 2;
        if (seen >= ReadIn || !ChoosesCommand(app) || app.btl_pha is BTLPHA_SKILL_MENU or BTLPHA_ITEM_MENU || app.btl_hint_time > 0 && app.btl_hint != line) return;
        if (app.btl_hint_time < stands) seen++; // several enemies may ask for the same
        (app.btl_hint, app.btl_hint_time) = (line, stands);
    }

    static string KindWord(int kind)
    {
        (int Bit, string Name)[] names =
            [(BigActor, Say("chart.titan")), (SmallActor, Say("chart.dwarf")), (MetalActor, Say("chart.metal")), (LeadingActor, Say("chart.leader"))];
        return string.Join(japan ? "・" : ", ", names.Where(name => (kind & name.Bit) != 0).Select(name => name.Name));
    }
}
