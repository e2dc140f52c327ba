/*
 * Plans the steps that make the party's battle models and their shadow. Each member takes two: one
 * draws the figure in pieces and keeps a model text without clips; the other reads that result
 * back, appends clips and writes the finished model with a rehearsal picture. The second names the
 * first in After because it needs those outputs. The shadow has no clips and goes straight through
 * Write.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.Puppets;

/// <summary>Battle models: the party, its shadow, and monsters.</summary>
public sealed class PuppetWorkshop : IWorkshop
{
    /// <summary>
    /// The place in this list becomes the file number, from cha/cha00 for izayoi on, so inserting a
    /// name renumbers those behind it.
    /// </summary>
    static readonly string[] party = ["izayoi", "ratona", "kazane", "lulumi", "alex", "mireille", "nemesis", "elda"];
    static readonly string[] common = ["Figures/Clay", "Figures/Puppets/Puppet.cs", "Sheets/Png.cs"];
    static readonly string[] moving = ["Figures/Puppets/Clips.cs", "Figures/Puppets/Rehearsal.cs", "Figures/Puppets/PuppetWorkshop.cs"];

    /// <summary>Bodies take long to draw and seldom change; how they move is added in a moment.</summary>
    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var people = PersonLook.ReadAll(source, problems);
        for (var i = 0; i < party.Length; i++)
        {
            // Declared inside the loop so that each step's function keeps its own values; i is one
            // variable for the whole loop.
            var (look, name) = (people[party[i]], "cha/cha" + i.ToString("D2", CultureInfo.InvariantCulture));
            var body = "body of " + party[i];
            yield return new Step(body, [], [.. common, .. PersonLook.Code], bench =>
            {
                // Height and pixels grow by the same factor, so a pixel measures the same for
                // every build: a child gets 0.616 units from 220 pixels, which is 0.0028, like 0.7
                // / 250.
                var (sheet, models) = OfPerson(look).Build(name, PartyView, 0.7f * Tall(look), 250 * Tall(look), (new Clips(), []));
                bench.Write($"textures/{name}.png", Png.Encode(sheet));
                bench.Write("work/body.model", Encoding.UTF8.GetBytes(models[0]));
                sheet.Dispose();
            })
            { Recipe = look.Recipe };
            // The shared clips come first, because a later file can use their poses and replace
            // both poses and clips.
            string[] files = ["figures/party.clips", .. source.Find("figures", party[i] + ".clips")];
            yield return new Step("model " + name, files, moving, bench =>
            {
                var clips = new Clips();
                foreach (var file in files) clips.Read(bench.Source, file, bench.Problems);
                var text = new StringBuilder(Encoding.UTF8.GetString(bench.Read(body, "work/body.model")));
                // The names are gathered before anything is appended; taken from the node lines,
                // they include lids and the shadow node.
                clips.Write(text, [.. text.ToString().Split('\n').Where(line => line.StartsWith("node ", StringComparison.Ordinal)).Select(line => line.Split(' ')[1])]);
                bench.Write($"models/{name}.model", Encoding.UTF8.GetBytes(text.ToString()));
                using var sheet = SKBitmap.Decode(bench.Read(body, $"textures/{name}.png"));
                bench.Write($"look/{name.Replace('/', '-')}.png", Rehearsal.Draw(sheet, text.ToString()));
            })
            { After = [body] };
        }
        yield return new Step("model cha/S", [], common, Shadow);
    }

    static float Tall(PersonLook look) => look.Word("build") switch { "tall" => 1.06f, "child" => 0.88f, _ => 1 };

    /// <summary>Party members look to the left, turned a little towards us.</summary>
    internal static View PartyView => new() { Yaw = 46, Pitch = 4 };

    internal static Puppet OfPerson(PersonLook look, bool mirrored = false)
    {
        var straight = new Pose { Arm = Vector2.Zero, Elbow = Vector2.Zero, Out = new(5, 5) };
        var (figure, at) = Person.MakeJointed(look, Body.Field(look), straight, 150);
        // Both figures get the same look, pose and size argument: lids are cut wherever the two
        // pictures differ, so another difference would end up in them.
        var puppet = new Puppet { Figure = figure, Asleep = Person.MakeJointed(look, Body.Field(look), straight, 150, Eyes.Closed).Figure, Mirrored = mirrored };
        void Hang(string name, string parent, int order, params string[] shows) =>
            puppet.Joints.Add(new Puppet.Joint(name, parent, at[name], order) { Shows = shows });
        // Naming no parts gives an empty list, so the root has no picture; the body's shapes hang
        // on the chest.
        Hang("body", "-", 0);
        Hang("chest", "body", 20, "body", "trim", "capelet");
        Hang("head", "chest", 30, "head");
        Hang("cape", "chest", 4, "cape");
        // Higher orders are drawn later: 24 lies over the chest and under the head, 3 behind even
        // the cape.
        Hang("scarf", "chest", look.Has("scarf") ? 24 : 3, "scarf");
        Hang("skirt", "body", 18, "skirt");
        foreach (var (side, limb, arm) in new[] { ("_l", 8, 6), ("_r", 14, 36) })
        {
            Hang("leg" + side, "body", limb + 1, "leg" + side);
            Hang("shin" + side, "leg" + side, limb, "shin" + side);
            Hang("arm" + side, "chest", arm, "arm" + side);
            Hang("hand" + side, "arm" + side, arm + 2, "hand" + side);
        }
        // 37 falls between the right arm at 36 and its hand at 38, so the hand is drawn over the
        // weapon.
        if (at.ContainsKey("weapon")) Hang("weapon", "hand_r", 37, "weapon");
        return puppet;
    }

    /// <summary>
    /// Writes the first model only and disposes the sheet, which the caller can't use afterwards.
    /// </summary>
    internal static void Write(Bench bench, string name, string texture, (SKBitmap Sheet, string[] Models) made)
    {
        var png = Png.Encode(made.Sheet);
        bench.Write($"textures/{texture}.png", png);
        bench.Write($"models/{name}.model", Encoding.UTF8.GetBytes(made.Models[0]));
        bench.Write($"look/{name.Replace('/', '-')}.png", Rehearsal.Draw(made.Sheet, made.Models[0]));
        made.Sheet.Dispose();
    }

    /// <summary>A dark oval that stands upright, since the camera looks level.</summary>
    static void Shadow(Bench bench)
    {
        using var sheet = Png.Blank(128, 32);
        using (var canvas = new SKCanvas(sheet))
        {
            new Brush(canvas, 128, 32).Glow(64, 16, 60, 14, new SKColor(0x14, 0x0C, 0x28, 150), 0.55f);
            canvas.Flush();
        }
        Write(bench, "cha/S", "cha/S", (sheet, ["texture cha/S\nsize 0.005\n\nnode oval - 0 0\npart 0 0 128 32 64 16\n"]));
    }
}
