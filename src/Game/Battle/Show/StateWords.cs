namespace Velmoria;

// Whatever changes how somebody fights says so in a word beside the body: "STR up", "Poisoned", "Stops magic". The words come from
// comparing each actor with what it was a step ago, so that no skill, item or piece of equipment can forget to tell.
public sealed partial class gameSystem
{
    const int StateWordSteps = 34, MostWords = 3, WordsBesideMember = 2, Swarm = 4, GoodWord = 0xB8FFB0, BadWord = 0xFFC0B4, PlainWord = White;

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

    /// <summary>Says a word beside a body; one that stands there already only stays longer. Beside a member there is room for two: the next wait.</summary>
    void SayState(int idx, string text, int colour)
    {
        var words = state_words[idx];
        words.RemoveAll(word => word.Text == text);
        if (!IsParty(gameLibWork, idx) && words.Count == MostWords) words.RemoveAt(0);
        words.Add((text, colour, StateWordSteps));
    }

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

    /// <summary>Nothing was said before a battle, and what somebody brings along is no news.</summary>
    void ForgetStateWords(GameLib app)
    {
        foreach (var words in state_words) words.Clear();
        Array.Clear(wordsAway);
        lines_read.Clear();
        app.btl_lingers = app.btl_said = "";
        app.btl_announced = -1;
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
}
