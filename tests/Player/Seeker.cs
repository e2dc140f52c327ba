namespace Velmoria.Player;

/// <summary>Looks for the way on without having read it: tries one thing after another, the most promising first, and remembers what each has done.</summary>
sealed class Seeker
{
    const int FirstPoints = 198;

    readonly PlayFile play;
    readonly Traveller player;
    readonly Random chance;
    readonly Atlas atlas;

    /// <summary>What is moved here does something in the right order, perhaps.</summary>
    Riddle riddle = new();
    bool puzzles;

    /// <summary>A friend was asked since the story went on.</summary>
    bool asked;

    public Seeker(PlayFile play, Random chance)
    {
        (this.play, player, this.chance) = (play, play.Traveller, chance);
        atlas = new Atlas(player);
        player.Answer = () => 1 + chance.Next(3);
    }

    /// <summary>Shows the next step of the story to somebody who has tried everything; false when nobody can.</summary>
    public Func<Seeker, bool> AsksFriend { get; init; } = _ => false;

    /// <summary>Hears of every act.</summary>
    public Action<string> Tell { get; init; } = _ => { };

    /// <summary>How often the last thing had been tried before: many times, and there is nothing new.</summary>
    public int Tries { get; private set; }

    /// <summary>The story went on: everything may be new.</summary>
    public void Turn()
    {
        atlas.Turn();
        (asked, puzzles, riddle) = (false, false, new());
    }

    /// <summary>Somebody else has led the party on: what it did before may do something now.</summary>
    public void Forget()
    {
        atlas.Forget();
        (puzzles, riddle) = (false, new());
    }

    /// <summary>Reads, fights and answers.</summary>
    public void Settle(int time = 4) => player.Read([.. Enumerable.Range(0, 8).Select(_ => time <= 3 ? time : 1 + chance.Next(3))]);

    /// <summary>One thing worth a try; false when there is none.</summary>
    public bool Try()
    {
        player.Land();
        if (((puzzles ? Puzzle() : null) ?? atlas.Choose()) is not { } choice) return false;
        if (choice is { Lost: false, Price: >= Atlas.Again } && !puzzles && Puzzle() is { } turn) (choice, puzzles) = (turn, true);
        if (choice.GivesUp && !asked)
        {
            asked = true;
            if (AsksFriend(this)) return true;
            if (atlas.Choose() is not { } other) return false;
            choice = other;
        }
        Tries = atlas.Tried(choice.Aim);
        Tell($"map {player.Map} {player.Here}: {choice.Act} {choice.Key} at {choice.At} for {choice.Aim}, time {Tries + 1}, price {choice.Price}{(choice.Lost ? ", lost" : "")}");
        var (map, state, looks, sailed) = (player.Map, State(play), player.Looks(), false);
        try
        {
            if (choice.Act == Atlas.Act.Enter)
            {
                player.Go(choice.At, choice.Facing, "a door");
                if (player.Map != map || Math.Abs(player.Here.X - choice.At.X) + Math.Abs(player.Here.Y - choice.At.Y) > 2) atlas.Take(choice.Key);
            }
            else if (choice.Act == Atlas.Act.Step) player.Go(choice.At, 3, "a spot");
            else if (choice.Act == Atlas.Act.Sail) sailed = player.Sail(choice.At) || player.Fly(choice.At);
            else player.Address(choice.At);
        }
        catch (PlayError e) when (!e.Message.Contains("never ends"))
        {
            // Somebody in the way, or a thing that only looks near; there is always another time.
            Tell(e.Message);
            if (e.Message.StartsWith("held up", StringComparison.Ordinal)) atlas.LookAround(atlas.Here());
            if (choice.Aim != choice.Key) atlas.Try(choice.Aim, false);
        }
        player.LetGo();
        var answered = player.Answered;
        var answer = choice.Answer > 0 ? choice.Answer : choice.Act == Atlas.Act.Enter ? 1 + chance.Next(2) : 1 + Math.Max(0, atlas.Tried(choice.Key)) % 3;
        Settle(answer);
        if (choice.Act is Atlas.Act.Look or Atlas.Act.Step) atlas.Ask(choice.Key, choice.Act == Atlas.Act.Look ? answer : 0);
        if (choice.Act == Atlas.Act.Look)
            // Who asks nothing this time takes every answer.
            for (var given = 1; given <= 2; given++)
                if (given == answer || player.Answered == answered) riddle.See(state, (choice.Key, given), State(play));
        if (choice.Act == Atlas.Act.Look && player.Map == map && player.Looks() != looks) atlas.Mended(choice.Key);
        // Who has lost to somebody comes back at once, a little stronger.
        if (!sailed && player.Fair?.TriesAgain != true) atlas.Try(choice.Key, player.Answered > answered);
        if (choice.Act != Atlas.Act.Enter && State(play) != state) atlas.Changed(choice.Key);
        return true;
    }

    /// <summary>The next thing to try with the lock that something belongs to which has moved here.</summary>
    Atlas.Choice? Puzzle() =>
        riddle.Moved is { } moved && riddle.Next(State(play), atlas.Deeds(moved)) is var (whom, answer) && atlas.Choose(whom) is { } choice
            ? choice.Key == whom ? choice with { Answer = answer } : choice : null;

    /// <summary>What the riddles of the maps count: how far something was moved, what one holds in one's hand, how the points of the trams lie.</summary>
    internal static string State(PlayFile play) =>
        string.Join(' ', Enumerable.Range(202, 44).Select(n => play.Read($"scr_hensu[{n}]")).Concat(Enumerable.Range(FirstPoints, 3).Select(n => play.Read($"scr_flg[{n}]"))));
}
