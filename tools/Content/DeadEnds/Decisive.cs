using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>
/// Which facts decide where the party can go and how the story runs, out of thousands that only change what people say: those
/// behind doors and people in narrow places, behind scenes that lead away or take the story on, and whatever decides about these.
/// </summary>
static class Decisive
{
    /// <summary>What happens, and what must hold for it.</summary>
    readonly record struct Effect(Fact? Changes, HashSet<Fact> Needs);

    public static HashSet<Fact> Facts(IReadOnlyCollection<Site> sites, IReadOnlySet<Fact> story)
    {
        var decisive = new HashSet<Fact>(story);
        var effects = new List<Effect>();
        foreach (var site in sites)
        {
            foreach (var one in site.People)
            {
                IEnumerable<Fact> needs = one.When?.Facts ?? [];
                if ((one.Blocks || one.Floats) && site.Parts(one)) decisive.UnionWith(needs);
                Walk(one.Scene, [.. needs], effects, one.IsStep);
            }
            decisive.UnionWith(site.Stones.SelectMany(s => s.When?.Facts ?? []));
            decisive.UnionWith(site.Doors.SelectMany(d => d.When?.Facts ?? []));
            foreach (var scene in site.Events.Select(e => e.Scene).Append(site.Entering).Append(site.Opening)) Walk(scene, [], effects, false);
        }
        var before = 0;
        while (before != decisive.Count)
        {
            before = decisive.Count;
            foreach (var effect in effects.Where(e => e.Changes is not { } fact || decisive.Contains(fact))) decisive.UnionWith(effect.Needs);
        }
        return decisive;
    }

    static void Walk(List<Deed> scene, HashSet<Fact> needs, List<Effect> effects, bool isStep)
    {
        foreach (var deed in scene)
            switch (deed)
            {
                case Fork fork:
                    // Who comes to a later way has been refused by those before it.
                    var asked = new HashSet<Fact>(needs);
                    foreach (var (when, deeds) in fork.Ways)
                    {
                        asked.UnionWith(when?.Facts ?? []);
                        Walk(deeds, [.. asked], effects, isStep);
                    }
                    break;
                case Choice choice:
                    foreach (var way in choice.Ways) Walk(way, needs, effects, isStep);
                    break;
                case Noting noting: effects.Add(new Effect(noting.Fact, noting.Adds ? [.. needs, noting.Fact] : needs)); break;
                case Leaving or Ending or Parting or Meeting: effects.Add(new Effect(null, needs)); break;
                case Moving when isStep: effects.Add(new Effect(null, needs)); break;
            }
    }
}
