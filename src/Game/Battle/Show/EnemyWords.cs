namespace Velmoria;

// What an enemy is about to do, and what it asks for, stands in a word under it as long as somebody chooses an order: whoever falls before its
// first turn would else never have told anybody.
public sealed partial class gameSystem
{
    /// <summary>The word below each, which stays as it was while somebody acts, and whom alone it was meant for.</summary>
    readonly (string? Word, int Meant)[] words_below = new (string?, int)[12];

    void KeepEnemyWords(GameLib app, int idx)
    {
        var (chooses, charges) = (IsAlive(app, idx) && ChoosesCommand(app), IsCharging(app, idx));
        if (chooses) KeepKindWord(app, idx);
        // Who prepares something wears the word until its turn comes: it is for whoever chooses an order meanwhile. In automatic battle
        // the next turn begins with the step that ends the last; and whoever is meant may fall while somebody acts.
        var meant = charges ? OnlyTarget(app, idx) : -1;
        if (chooses || app.btl_pha == BTLPHA_WAIT || meant != words_below[idx].Meant)
        {
            var before = words_below[idx].Word;
            words_below[idx] = (chooses || charges ? WordBelow(app, idx) : null, meant);
            if (before != words_below[idx].Word) state_words[idx].RemoveAll(word => word.Text == before);
        }
        if ((chooses || charges) && words_below[idx].Word is { } word) KeepWord(idx, word, PlainWord);
        if (chooses) KeepAnswers(app, idx);
        if (chooses) KeepWish(app, idx);
        if (charges && IsWideOpen(app, idx)) Explain(app, ref explainedOpening, Say("battle.wide-open-means"));
        if (chooses && IsAsleep(app, idx)) Explain(app, ref explainedDozing, Say("battle.dozing-means"));
        if (chooses && HitsBack(app, idx)) Explain(app, ref explainedCounter, Say("battle.counter-means"));
    }

    /// <summary>What an enemy does next, in a word; null for a plain blow, and as long as chance may decide otherwise.</summary>
    public string? WordBelow(GameLib app, int idx)
    {
        if (IsCharging(app, idx)) return ChargeWord(app, idx);
        if (IsThing(app, idx))
        {
            var enemy = idx - app.btl_ply_max;
            // Whoever leads is worth a blow, whatever it is: that ends its rule.
            if (app.kibako_open_chr_flg[enemy] || (app.btl_chr_flg2[idx] & LeadingActor) != 0) return null;
            return app.btl_emy_no[enemy] > LastBarrel ? Say("state.boulder") : Say("state.luggage");
        }
        if (Dozes(app, idx)) return IsAsleep(app, idx) ? Say("state.dozes") : null;
        return NextWord(app, idx) ?? (app.btl_emy_max > 1 && StillRaisesOthers(app, idx) ? Say("state.raises-others") : null);
    }

    /// <summary>
    /// Who prepares a skill tells whoever chooses next to guard, if it is meant for him too, or to strike, as long as he has a turn for that;
    /// else only that it comes. While one other is meant he reads who: he can't guard for him, but heal him.
    /// </summary>
    string ChargeWord(GameLib app, int idx)
    {
        var row = skill_data_tbl[app.btl_chr_skill[idx]];
        var magic = KindOf(row) == CommandMagic;
        if (IsParty(app, idx)) return magic ? Say("state.charges") : Say("state.charges-blow");
        if (row[SkillType] >= TypeWeaken) return Say("state.charges-plan");
        var chooser = NextToChoose(app);
        var inTime = chooser >= 0 && ActsBefore(app, chooser, idx);
        if (inTime && IsWideOpen(app, idx)) return Say("state.charges-wide-open");
        if (inTime && Threatens(app, idx, chooser)) return magic ? Say("state.charges-magic") : Say("state.charges-at-you");
        var meant = OnlyTarget(app, idx);
        if (chooser < 0 || meant < 0 || meant == chooser) return magic ? Say("state.charges") : Say("state.charges-blow");
        var name = get_chr_name(app, CharacterOf(app, meant));
        return magic ? Say("state.charges-magic-at", name) : Say("state.charges-at", name);
    }

    /// <summary>Whom alone an enemy's blow is meant for; -1 for several.</summary>
    int OnlyTarget(GameLib app, int foe)
    {
        var only = -1;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (IsAlive(app, member) && Threatens(app, foe, member)) only = only == -1 ? member : -2;
        return Math.Max(only, -1);
    }

    /// <summary>The member who chooses an order, or will after whatever happens now; -1 for nobody.</summary>
    int NextToChoose(GameLib app)
    {
        if (ChoosesCommand(app)) return app.btl_act_que_tbl[0];
        var next = -1;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (WillChoose(app, member) && (next == -1 || ActsBefore(app, member, next))) next = member;
        return next;
    }

    /// <summary>Whether a member's next turn is for an order, not for a spell begun before, turning round or raging.</summary>
    bool WillChoose(GameLib app, int member) => IsAlive(app, member) && (app.btl_chr_flg[member] & PreparedActor) == 0
        && !CannotAct(app, member) && berserker_chk(app, member) == 0;

    /// <summary>Who can't move, or has to turn round first, spends the next turn on that.</summary>
    static bool CannotAct(GameLib app, int idx) => (app.btl_chr_stat[idx] & UnableStatuses) != 0 || app.btl_chr_vector[idx] != 0;

    /// <summary>A blow breaks off what it prepares. From metal most of them glance off.</summary>
    bool IsWideOpen(GameLib app, int idx) => CanBeBrokenOff(skill_data_tbl[app.btl_chr_skill[idx]]) && (app.btl_chr_flg2[idx] & MetalActor) == 0;

    bool IsCharging(GameLib app, int idx) =>
        (app.btl_chr_flg[idx] & PreparedActor) != 0 && !(app.act_chr_flg && idx == app.btl_act_que_tbl[0]) && !IsInstant(app.btl_chr_skill[idx])
        && !CannotAct(app, idx) && !IsUnableTo(app, idx, KindOf(skill_data_tbl[app.btl_chr_skill[idx]]));

    /// <summary>Steps for which the player has seen what each of these asks for.</summary>
    int explainedOpening, explainedMetal, explainedDozing, explainedSwarm, explainedLeader, explainedCounter, explainedWish;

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
        var stance = HitsBack(app, idx) ? CounterStance | SkilledCounterStance : 0;
        Keep(flag_words, app.btl_chr_flg[idx] & (stance | MagicShade | SkillShade | ReflectsMagic | UnhurtActor));
        Keep(flag2_words, app.btl_chr_flg2[idx] & (ReturnsMagic | ReturnsStrikes));

        void Keep(StateWord[] words, int bits)
        {
            foreach (var word in words)
                if ((word.Bits & bits) != 0) KeepWord(idx, word.Text(), GoodWord);
        }
    }

    /// <summary>Whoever has taken a fancy to something in the bag would leave with it, and thank for it.</summary>
    void KeepWish(GameLib app, int idx)
    {
        int wish = app.emy_req_use_item[idx - app.btl_ply_max];
        if (wish < 0 || get_have_item_num(app, wish) == 0) return;
        KeepWord(idx, Say("state.wants", ItemName(wish)), PlainWord);
        Explain(app, ref explainedWish, Say("battle.wish-means"));
    }

    /// <summary>Who is idle, or can't move, stands in his stance for nothing.</summary>
    static bool HitsBack(GameLib app, int idx) => (app.btl_chr_flg[idx] & (CounterStance | SkilledCounterStance)) != 0 && (app.btl_chr_stat[idx] & NoCounter) == 0;

    string? NextWord(GameLib app, int idx)
    {
        // What was prepared in vain costs the next turn.
        if (OnlyStrikes(app, idx) || MayDoNothing(app, idx) || (app.btl_chr_flg[idx] & PreparedActor) != 0) return null;
        if (NextForcedSkill(app, idx) is >= 0 and var forced) return WordOf(app, idx, forced);
        string? next = null;
        var actions = NextActions(app, idx);
        for (var i = 1; i < actions.Length; i += 2)
        {
            var word = WordOf(app, idx, SkillBy(app, idx - app.btl_ply_max, actions[i]));
            if (i > 1 && word != next) return null;
            next = word;
        }
        return next;
    }

    /// <summary>Metal may run away, and so may whom its leader lets, or idle.</summary>
    static bool MayDoNothing(GameLib app, int idx)
    {
        const int companionsIdle = 13, companionsFlee = 17;
        return CannotAct(app, idx) || (app.btl_chr_flg2[idx] & MetalActor) != 0
            || app.leader_kouka is companionsIdle or companionsFlee && (app.btl_chr_flg2[idx] & LeadingActor) == 0;
    }

    short[] SkillsOf(GameLib app, int enemy) => app.btl_emy_skill[enemy - SideOf(app, enemy).First];

    const int DozesOff = 323;

    /// <summary>Whether an enemy is one that sleeps until somebody hits it.</summary>
    bool Dozes(GameLib app, int enemy) => SkillsOf(app, enemy)[0] == DozesOff;

    /// <summary>One that was hurt dozes no longer.</summary>
    bool IsAsleep(GameLib app, int enemy) => Dozes(app, enemy) && app.btl_chr_hp[enemy] >= app.btl_chr_hp_max[enemy];

    /// <summary>Nobody is left but luggage and those who doze, and whom nobody is about to wake.</summary>
    bool OnlySleepersAreLeft(GameLib app)
    {
        var sleeps = false;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            if (!IsAlive(app, idx) || IsThing(app, idx)) continue;
            if (!IsAsleep(app, idx) || IsMeant(app, idx)) return false;
            sleeps = true;
        }
        return sleeps;
    }

    /// <summary>The same, once the party has had a turn to wake somebody.</summary>
    bool SleepersAreLeftBehind(GameLib app) => app.btl_chr_turn.AsSpan(0, app.btl_ply_max).ContainsAnyExcept((short)0) && OnlySleepersAreLeft(app);

    /// <summary>Whether a member has just struck at an enemy, even if he missed, or still prepares something for it.</summary>
    static bool IsMeant(GameLib app, int enemy)
    {
        if (app.btl_com_dat != CommandNone && app.Attack_Target == enemy && IsParty(app, app.btl_act_que_tbl[0])) return true;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (IsAlive(app, member) && (app.btl_chr_flg[member] & PreparedActor) != 0 && app.btl_chr_skill_tag[member] == enemy) return true;
        return false;
    }

    /// <summary>The word for a skill that a player would like to forestall; none for a stance in which an enemy stands already, or a call that nobody can answer.</summary>
    string? WordOf(GameLib app, int idx, int skill)
    {
        if (skill < 0 || skill_data_tbl[skill] is var row && app.btl_chr_sp_write[idx] < row[SkillCost]) return null;
        if ((app.btl_chr_flg2[idx] & ShrunkActor) != 0 && KindOf(row) == CommandSkill) return null;
        return row[SkillEffect] switch
        {
            Does.HealByShare => EnemiesLeft(app) > 1 ? Say("state.heals-others") : Say("state.heals-itself"),
            Does.Call or Does.CallOnce when HasRoom(app) => Say("state.calls-others"),
            Does.Grow => Say("state.grows"),
            Does.CounterStance when (app.btl_chr_flg[idx] & (CounterStance | SkilledCounterStance)) == 0 && (app.btl_chr_stat[idx] & NoCounter) == 0 => Say("state.will-counter"),
            Does.StrikeReturn when (app.btl_chr_flg2[idx] & ReturnsStrikes) == 0 => Say("state.will-reflect"),
            _ when row[SkillType] != TypeWeaken => null,
            StatusSleep => Say("state.lulls"),
            StatusParalysis => Say("state.paralyses"),
            StatusConfusion or Does.ConfuseAndTire => Say("state.confuses"),
            StatusPoison => Say("state.poisons"),
            StatusFatigue => Say("state.tires"),
            Does.Shrink => Say("state.shrinks"),
            _ => null,
        };
    }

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
