using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>How things stand after a part of a scene.</summary>
/// <param name="Written">the bits of what has changed in the game</param>
/// <param name="Map">where the party is sent, -1 when it stays</param>
/// <param name="Half">where the other half of the party is sent; one of the next two when it isn't</param>
/// <param name="Known">places that got their mark on the world map, one bit for each map</param>
/// <param name="Fight">the last fight that had to be won for it</param>
readonly record struct Outcome(UInt128 Game, UInt128 Written, int Cell, int Map = -1, ulong Known = 0, bool Over = false, int Half = Outcome.Stays, Line? Fight = null)
{
    public const int Stays = -1, Meets = -2;
}

/// <summary>Plays a scene in every way in which it can go: all answers, all turns of chance, and all that depends on a bag or a purse.</summary>
sealed class ScenePlayer(Memory memory, Site site)
{
    public List<Outcome> Play(List<Deed> scene, Outcome before)
    {
        List<Outcome> now = [before];
        foreach (var deed in scene)
        {
            if (now.TrueForAll(o => o.Over)) break;
            var next = new List<Outcome>();
            foreach (var outcome in now)
                if (outcome.Over) next.Add(outcome);
                else Play(deed, outcome, next);
            now = next.Count > 1 ? [.. next.Distinct()] : next;
        }
        return now;
    }

    void Play(Deed deed, Outcome at, List<Outcome> next)
    {
        switch (deed)
        {
            case Fork fork:
                foreach (var (when, deeds) in fork.Ways)
                {
                    var holds = when == null ? true : when.Holds(memory, at.Game);
                    if (holds != false) next.AddRange(Play(deeds, at));
                    if (holds == true) return;
                }
                next.Add(at);
                break;
            case Choice choice:
                foreach (var way in choice.Ways) next.AddRange(Play(way, at));
                break;
            case Noting { Adds: true } noting: next.Add(at with { Game = memory.Raise(at.Game, noting.Fact, noting.Value), Written = at.Written | memory.Mask(noting.Fact) }); break;
            case Noting noting: next.Add(Note(at, noting.Fact, noting.Value)); break;
            case Showing showing: next.Add(at with { Known = at.Known | 1UL << showing.Map }); break;
            case Moving moving:
                var to = site.Cell(moving.X, moving.Y) + (moving.Relative ? at.Cell : 0);
                next.Add(to >= 0 && to < site.Footing.Cells ? at with { Cell = to } : at);
                break;
            case Leaving leaving when leaving.Map == site.Map.Number: next.Add(at with { Cell = leaving.Cell, Over = true }); break;
            case Leaving leaving: next.Add(at with { Map = leaving.Map, Cell = leaving.Cell, Over = true }); break;
            case Parting parting: next.Add(at with { Half = parting.Cell }); break;
            case Meeting: next.Add(at with { Half = Outcome.Meets }); break;
            // The first time, the cleared game begins on a map of its own; later the party comes onto this one anew.
            case Ending:
                next.Add((memory.Recall(at.Game, World.Cleared) == 0 ? Note(at, World.Cleared, 1) with { Map = World.AfterCredits } : at with { Map = site.Map.Number }) with { Over = true });
                break;
            case Closing: next.Add(at with { Over = true }); break;
            case Fight fight: next.Add(at with { Fight = fight.Line }); break;
        }
    }

    Outcome Note(Outcome at, Fact fact, int value) => at with { Game = memory.Note(at.Game, fact, value), Written = at.Written | memory.Mask(fact) };
}
