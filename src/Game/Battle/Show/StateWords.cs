using Velmoria.Engine;

namespace Velmoria;

// Whatever changes how somebody fights says so in a word beside the body: "STR up", "Poisoned", "Stops magic". The words come from
// comparing each actor with what it was a step ago, so that no skill, item or piece of equipment can forget to tell.
public sealed partial class gameSystem
{
    const int StateWordSteps = 34, MostWords = 3, Swarm = 4, GoodWord = 0xB8FFB0, BadWord = 0xFFC0B4, PlainWord = White;

    /// <summary>What an actor was when it was last looked at.</summary>
    struct SeenState
    {
        public int Status, Flags, Flags2, Flags3, Changes;
        public bool Lives;
    }

    /// <summary>A state, the word that tells of it, and whether one wishes for it.</summary>
    readonly record struct StateWord(int Bits, Func<string> Text, bool Good);

    static readonly StateWord[] status_words =
    [
        new(1 << StatusIdle, () => Say("state.idle"), false),
        new(1 << StatusPoison, () => Say("state.poison"), false),
        new(1 << StatusParalysis, () => Say("state.paralysis"), false),
        new(1 << StatusSleep, () => Say("state.sleep"), false),
        new(1 << StatusFatigue, () => Say("state.fatigue"), false),
        new(1 << StatusVirus, () => Say("state.virus"), false),
        new(1 << StatusFloat, () => Say("state.float"), true),
        new(1 << StatusConfusion, () => Say("state.confusion"), false),
        new(1 << StatusRage, () => Say("state.rage"), false),
    ];

    static readonly StateWord[] flag_words =
    [
        new(MagicShade, () => Say("state.stops-magic"), true),
        new(SkillShade, () => Say("state.stops-skills"), true),
        new(ReflectsMagic, () => Say("state.reflects-magic"), true),
        new(UnhurtActor, () => Say("state.unhurt"), true),
        new(CounterStance | SkilledCounterStance, () => Say("state.counters"), true),
        new(FastActor | HurriedActor, () => Say("state.faster"), true),
        new(RevivesOnce, () => Say("state.revives"), true),
        new(CountdownBit, () => Say("state.countdown"), false),
    ];

    static readonly StateWord[] flag2_words =
    [
        new(ReturnsMagic, () => Say("state.reflects-magic"), true),
        new(ReturnsStrikes, () => Say("state.reflects-blows"), true),
        new(MagicWard, () => Say("state.magic-ward"), true),
        new(PhysicalWard, () => Say("state.physical-ward"), true),
        new(BerserkActor | FrenziedActor, () => Say("state.berserk"), true),
        new(ShrunkActor, () => Say("state.shrunk"), false),
        new(CastsFree, () => Say("state.casts-free"), true),
    ];

    static readonly StateWord[] flag3_words = [new(HealsSlowly | HealsQuickly, () => Say("state.regenerates"), true)];

    static readonly string[] parameter_names = ["SPD", "STR", "DEF", "INT"];

    readonly SeenState[] seen_states = new SeenState[12];

    /// <summary>The words that stand beside each body, oldest first.</summary>
    public readonly List<(string Text, int Colour, int Left)>[] state_words = [.. Enumerable.Range(0, 12).Select(_ => new List<(string, int, int)>())];

    /// <summary>Says a word beside a body; one that stands there already only stays longer.</summary>
    void SayState(int idx, string text, int colour)
    {
        var words = state_words[idx];
        words.RemoveAll(word => word.Text == text);
        if (words.Count == MostWords) words.RemoveAt(0);
        words.Add((text, colour, StateWordSteps));
    }

    /// <summary>What somebody looks like who prepares a skill: a player reads from it whether to guard or to strike.</summary>
    string ChargeWord(GameLib app, int idx)
    {
        var row = skill_data_tbl[app.btl_chr_skill[idx]];
        if (CanBeBrokenOff(row)) return Say("state.charges-wide-open");
        if ((row[SkillElement] & 7) != 0) return Say("state.charges");
        return row[SkillType] < TypeWeaken ? IsParty(app, idx) ? Say("state.charges-blow") : Say("state.charges-at-you") : Say("state.charges-plan");
    }

    /// <summary>The word of an enemy that prepares stays until its turn comes: it is for whoever chooses an order meanwhile.</summary>
    void KeepChargeWord(GameLib app, int idx)
    {
        if (IsParty(app, idx) || (app.btl_chr_flg[idx] & PreparedActor) == 0 || app.act_chr_flg && idx == app.btl_act_que_tbl[0] || IsInstant(app.btl_chr_skill[idx])) return;
        KeepWord(idx, ChargeWord(app, idx), PlainWord);
        if (CanBeBrokenOff(skill_data_tbl[app.btl_chr_skill[idx]])) Explain(app, ref explainedOpening, Say("battle.wide-open-means"));
    }

    /// <summary>
    /// Steps for which the player has seen, since the start of the game, what a wide open enemy asks for, one of metal, one that dozes, a swarm and
    /// a leader.
    /// </summary>
    int explainedOpening, explainedMetal, explainedDozing, explainedSwarm, explainedLeader;

    /// <summary>Steps in which a slow reader has read a line.</summary>
    const int ReadIn = 150;

    void KeepWord(int idx, string text, int colour)
    {
        const int lastSteps = 2;
        var words = state_words[idx];
        for (var i = 0; i < words.Count; i++)
            if (words[i].Text == text)
            {
                words[i] = words[i] with { Left = Math.Max(words[i].Left, lastSteps) };
                return;
            }
        if (words.Count < MostWords) SayState(idx, text, colour);
    }

    /// <summary>What unusual enemies are called, by the bits that make them so and by language.</summary>
    readonly Dictionary<(int, bool), string> kindWords = [];

    /// <summary>Whoever chooses an order or a target reads who is a titan, a dwarf, of metal or the leader: a tint alone tells nobody.</summary>
    void KeepKindWord(GameLib app, int idx)
    {
        const int kinds = BigActor | SmallActor | MetalActor | LeadingActor, gold = 0xFFE890, lastThatHelps = 12;
        var kind = app.btl_chr_flg2[idx] & (app.btl_esc_flg ? kinds : LeadingActor);
        if (IsParty(app, idx) || kind == 0 || !IsAlive(app, idx) || !ChoosesCommand(app)) return;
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
        if (IsParty(app, idx) || !IsAlive(app, idx) || !ChoosesCommand(app)) return;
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
        if (IsParty(app, idx) || !IsAlive(app, idx) || !ChoosesCommand(app)) return;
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

    /// <summary>Nothing was said before a battle, and what somebody brings along is no news.</summary>
    void ForgetStateWords(GameLib app)
    {
        foreach (var words in state_words) words.Clear();
        lines_read.Clear();
        app.btl_lingers = "";
        for (var idx = 0; idx < seen_states.Length; idx++) seen_states[idx] = StateOf(app, idx);
    }

    static SeenState StateOf(GameLib app, int idx) => new()
    {
        Status = app.btl_chr_stat[idx],
        Flags = app.btl_chr_flg[idx],
        Flags2 = app.btl_chr_flg2[idx],
        Flags3 = app.btl_chr_flg3[idx],
        Changes = (byte)app.btl_chr_add_agl[idx] | (byte)app.btl_chr_add_str[idx] << 8 | (byte)app.btl_chr_add_def[idx] << 16 | (byte)app.btl_chr_add_mnd[idx] << 24,
        Lives = IsAlive(app, idx),
    };

    void TellNewStates(GameLib app, int idx)
    {
        var (before, now) = (seen_states[idx], StateOf(app, idx));
        seen_states[idx] = now;
        if (!now.Lives || !before.Lives) return;
        Tell(status_words, before.Status, now.Status);
        Tell(flag_words, before.Flags, now.Flags);
        Tell(flag2_words, before.Flags2, now.Flags2);
        Tell(flag3_words, before.Flags3, now.Flags3);
        if (before.Changes != now.Changes) TellChanges(app, idx, before.Changes, now.Changes);

        void Tell(StateWord[] words, int was, int isNow)
        {
            if (was == isNow) return;
            foreach (var word in words)
                if ((was & word.Bits) == 0 && (isNow & word.Bits) != 0) SayState(idx, word.Text(), word.Good ? GoodWord : BadWord);
        }
    }

    /// <summary>Names the parameters that rose and those that fell, each in one line. What wears off at the start of a turn is no news.</summary>
    void TellChanges(GameLib app, int idx, int before, int now)
    {
        var wearsOff = app.btl_com_dat == CommandNone;
        Tell(static names => Say("state.up", names), GoodWord, static (was, amount) => amount > was && amount > 0);
        Tell(static names => Say("state.down", names), BadWord, static (was, amount) => amount < was && amount < 0);
        if (!wearsOff) Tell(static names => Say("state.normal", names), PlainWord, static (was, amount) => amount != was && amount == 0);

        void Tell(Func<string, string> say, int colour, Func<int, int, bool> counts)
        {
            var names = Enumerable.Range(0, parameter_names.Length).Where(parameter => counts((sbyte)(before >> 8 * parameter), (sbyte)(now >> 8 * parameter)))
                .Select(parameter => parameter_names[parameter]).ToArray();
            if (names.Length == 0) return;
            SayState(idx, say(names.Length == parameter_names.Length ? Say("state.all") : string.Join(' ', names)), colour);
        }
    }

    /// <summary>Where words of enemies lie in this step.</summary>
    readonly List<Box> wordsDrawn = [];

    /// <summary>Members have room on their right, where no number falls, up to the buttons of the orders; enemies have it at their feet.</summary>
    void DrawStateWords(GameLib app)
    {
        const int lineHeight = 28, besideMember = 72, edge = 10, margin = 6, most = 80, gap = 4;
        if (app.btl_start_mov || app.btl_pha == BTLPHA_START) ForgetStateWords(app);
        var (awake, dozes) = (0, false);
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (IsAlive(app, idx) && !IsThing(app, idx)) (awake, dozes) = (awake + 1, dozes || IsAsleep(app, idx));
        if (awake >= Swarm && !dozes) Explain(app, ref explainedSwarm, Say("battle.swarm-means"));
        // There they lie on the body, below its face.
        var (room, lower) = ChoosesCommand(app) ? (FirstOrderX + 2 * screen_ofx, 16) : (screen_width - edge, 0);
        wordsDrawn.Clear();
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            TellNewStates(app, idx);
            KeepKindWord(app, idx);
            KeepChargeWord(app, idx);
            KeepAnswers(app, idx);
            KeepHabit(app, idx);
            var words = state_words[idx];
            if (words.Count == 0) continue;
            set_font_type2(24);
            var middle = MiddleOf(app, idx);
            var party = IsParty(app, idx);
            var widest = 0;
            foreach (var word in words) widest = Math.Max(widest, str_getWidth(word.Text));
            int Left(int width) => Math.Clamp((int)middle.X + (party ? besideMember : -width / 2), edge, Math.Max((party ? room : screen_width - edge) - width, edge));
            var y = party ? (int)middle.Y + lower - lineHeight * words.Count / 2 : BelowFeet(app, idx, lineHeight * words.Count);
            var block = new Box(Left(widest) - margin, y, widest + 2 * margin, lineHeight * words.Count);
            // Neighbours stand close: the words of the second make room to the side, or go above those of the first.
            foreach (var other in wordsDrawn)
            {
                if (party || other.X >= block.Right || block.X >= other.Right || other.Y >= block.Bottom || block.Y >= other.Bottom) continue;
                var aside = block.X < other.X ? other.X - gap - block.Right : other.Right + gap - block.X;
                block = Math.Abs(aside) <= most && block.X + aside >= 0 ? block with { X = block.X + aside } : block with { Y = other.Y - block.Height };
            }
            if (!party) wordsDrawn.Add(block);
            (y, var shift) = ((int)block.Y, (int)block.X + margin - Left(widest));
            for (var i = 0; i < words.Count; i++, y += lineHeight)
            {
                var (text, colour, left) = words[i];
                var width = str_getWidth(text);
                var x = Left(width) + shift;
                setColor(0);
                fillRect_half(x - margin - screen_ofx, y - screen_ofy, width + 2 * margin, lineHeight - 1, 70);
                __setColor(app, colour);
                drawString_sub(app, text, x - screen_ofx, y + 2 - screen_ofy, 0);
                words[i] = (text, colour, left - 1);
            }
            words.RemoveAll(static word => word.Left <= 0);
        }
    }

    /// <summary>Where an enemy's words begin: under its feet, or on them where another one stands there, whose face and bar they would cover.</summary>
    static int BelowFeet(GameLib app, int idx, int height)
    {
        const int bar = 30; // of life, above the head
        var body = app.btl_chr_body[idx];
        var feet = Math.Min((int)(body.Y + body.Height), FootOfStage - height);
        for (var other = (int)app.btl_ply_max; other < app.btl_chr_max; other++)
        {
            var before = app.btl_chr_body[other];
            if (other != idx && IsAlive(app, other) && before.X < body.Right && before.Right > body.X && before.Y - bar < feet + height && before.Bottom > feet + height)
                return feet - height;
        }
        return feet;
    }
}
