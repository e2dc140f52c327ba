using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>What a scene does to the story or to where the party stands; all else of it is left out.</summary>
abstract record Deed(Line Line);

/// <summary>The first way whose condition holds.</summary>
sealed record Fork(Line Line, List<(When? When, List<Deed> Deeds)> Ways) : Deed(Line);

/// <summary>The player answers, or chance does.</summary>
sealed record Choice(Line Line, List<List<Deed>> Ways) : Deed(Line);

sealed record Noting(Line Line, Fact Fact, int Value, bool Adds = false) : Deed(Line);

/// <summary>A place from now on has its mark on the world map, and a feather leads there.</summary>
sealed record Showing(Line Line, int Map) : Deed(Line);

/// <summary>The leader is moved: to a cell, or by so many cells.</summary>
sealed record Moving(Line Line, int X, int Y, bool Relative) : Deed(Line);

/// <summary>Ends the scene elsewhere.</summary>
sealed record Leaving(Line Line, int Map, int Cell) : Deed(Line);

/// <summary>The party goes on in two halves, the second one from a cell.</summary>
sealed record Parting(Line Line, int Cell) : Deed(Line);

/// <summary>Both halves are where the player is.</summary>
sealed record Meeting(Line Line) : Deed(Line);

/// <summary>The credits.</summary>
sealed record Ending(Line Line) : Deed(Line);

sealed record Closing(Line Line) : Deed(Line);

/// <summary>A fight that has to be won: who loses it starts again from the last save.</summary>
sealed record Fight(Line Line) : Deed(Line);

static class Deeds
{
    public static IEnumerable<Deed> All(IEnumerable<Deed> deeds) => deeds.SelectMany(deed => deed switch
    {
        Fork fork => fork.Ways.SelectMany(w => All(w.Deeds)).Prepend(deed),
        Choice choice => choice.Ways.SelectMany(All).Prepend(deed),
        _ => [deed],
    });

    /// <summary>Without notes that decide about nothing, and without the questions that lead only to them.</summary>
    /// <param name="goesOn">something follows behind these deeds, which an early end would leave out</param>
    public static List<Deed> Pruned(List<Deed> deeds, IReadOnlySet<Fact> decisive, bool goesOn = false)
    {
        var kept = new List<Deed>();
        for (var i = deeds.Count - 1; i >= 0; i--)
        {
            var follows = goesOn || kept.Count > 0;
            var deed = deeds[i] switch
            {
                Noting noting when !decisive.Contains(noting.Fact) => null,
                Fork fork => fork with { Ways = [.. fork.Ways.Select(w => (w.When, Pruned(w.Deeds, decisive, follows)))] },
                Choice choice => choice with { Ways = [.. choice.Ways.Select(w => Pruned(w, decisive, follows))] },
                var other => other,
            };
            if (deed is null || All([deed]).All(d => d is Fork or Choice || d is Closing && !follows)) continue;
            kept.Insert(0, deed);
        }
        return kept;
    }
}
