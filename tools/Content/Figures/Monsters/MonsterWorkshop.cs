/*
 * Plans and runs the steps that turn the shapes of the bestiary into texture sheets, model texts
 * and preview pictures. Plan reads the looks of persons, the names and the chosen dyes, then hands
 * each shape to Make and each sister to MakeSister. Both fill a Puppet, either from a person's
 * look or through Draw, give it clips from PersonClips or Idle, and build sheet and model from it.
 * WriteColours then dyes the finished sheet for ordinary monsters and sisters, so all colours of a
 * monster share one model.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Figures.Puppets;
using Velmoria.Content.Sheets;
using Velmoria.Content.Tables;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Battle models of all monsters, and the colours in which the monsters' table asks for them.</summary>
public sealed class MonsterWorkshop : IWorkshop
{
    /// <summary>From here on models are bosses with one sheet of their own.</summary>
    const int firstBoss = 35;

    /// <summary>The colour of enemies made of metal.</summary>
    const int metal = 27;

    /// <summary>
    /// Code that each step here names as its own, next to the files that only its shape needs. A
    /// helper missing from these lists could change without the pictures being drawn again.
    /// </summary>
    static readonly string[] common =
    [
        "Figures/Clay", "Figures/Puppets/Clips.cs", "Figures/Puppets/Puppet.cs", "Figures/Puppets/Rehearsal.cs", "Figures/Monsters/MonsterWorkshop.cs", "Figures/Monsters/Dyes.cs", "Sheets/Png.cs",
    ];

    /// <summary>A change to hair redraws persons, one to a beast those in its file; a new row of the bestiary draws itself alone.</summary>
    static string[] CodeOf(Bestiary.Shape shape)
    {
        // Only "unbound" gets wings from Bosses in Make, so only it depends on that file.
        if (shape.Person.Length > 0) return [.. common, "Figures/Puppets/PuppetWorkshop.cs", .. PersonLook.Code, .. shape.Person == "unbound" ? ["Figures/Monsters/Bosses.cs"] : Array.Empty<string>()];
        // The class that declares the drawing method gives the file name: Oddments.Clock leads to
        // Figures/Monsters/Oddments.cs. Such a class must therefore be named like its file. A
        // lambda belongs to a nested class, which has no file of that name.
        var file = shape.Make!.Method.DeclaringType!;
        // Those with a word more to say are written in the bestiary itself.
        string[] own = file.IsNested ? ["Figures/Monsters/Bestiary.cs", "Figures/Monsters/SmallOnes.cs"] : [$"Figures/Monsters/{file.Name}.cs"];
        return [.. common, "Figures/Monsters/Face.cs", "Figures/Things", .. own, .. shape.Number == Pudding ? ["Figures/Monsters/Majesties.cs"] : Array.Empty<string>()];
    }

    /// <summary>Ordinary monsters look to the right, turned a little towards us.</summary>
    static readonly View view = new() { Yaw = -38, Pitch = 7 };

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var people = PersonLook.ReadAll(source, problems);
        // The position in this array is the shape's number, so the table needs a row for each
        // number from 0 up. Only the first 35 names and the sisters can have chosen dyes, since
        // bosses are not dyed.
        var names = new Sheet(source, problems, "tables/models.txt").Numbered(0, Bestiary.All.Length - 1).Select(row => row["name"]).ToArray();
        var dyes = ChosenDye.ReadAll(source, problems, [.. names.Take(firstBoss), .. Bestiary.Sisters.Select(s => s.Name)]);
        Dictionary<int, ChosenDye> Chosen(string shape) => dyes.GetValueOrDefault(shape) ?? [];
        // Writes the chosen dyes as text for the step's Recipe, because they come from a table and
        // show in none of the code files listed.
        static string Recipe(Dictionary<int, ChosenDye> chosen) => string.Join(' ', chosen.Select(c => $"{c.Key} {c.Value.Words}"));
        yield return new Step("look at all monsters", [], [.. common, "Figures/Monsters", "Figures/Things"], LookAt);
        // A sister with a Make is modelled like a monster and can have chosen dyes. One without is
        // a person: it needs the party's clips and a look, and gets an empty set of dyes.
        foreach (var sister in Bestiary.Sisters)
            yield return sister.Make is { } make
                ? new Step($"monster {sister.Name}", [], [.. common, "Figures/Monsters/Face.cs", "Figures/Things/Creatures.cs",
                    $"Figures/Monsters/{make.Method.DeclaringType!.Name}.cs"], bench => MakeSister(bench, sister, null, Chosen(sister.Name))) { Recipe = $"{sister} {Recipe(Chosen(sister.Name))}" }
                : new Step($"monster {sister.Name}", ["figures/party.clips"], [.. common, "Figures/Puppets/PuppetWorkshop.cs", .. PersonLook.Code],
                    bench => MakeSister(bench, sister, people[sister.Person], [])) { Recipe = $"{sister} {people[sister.Person].Recipe}" };
        foreach (var shape in Bestiary.All)
        {
            if (shape.Number == 20) continue; // made with 19, whose sheet it shares
            // The "unbound" has no look of its own but wears that of "nemesis"; Make adds the
            // wings.
            var look = shape.Person.Length > 0 ? people[shape.Person == "unbound" ? "nemesis" : shape.Person] : null;
            yield return new Step($"monster {shape.Number}", shape.Person.Length > 0 ? ["figures/party.clips"] : [], CodeOf(shape),
                bench => Make(bench, shape, look, Chosen(names[shape.Number]))) { Recipe = $"{shape.Points} {shape.Make?.Method.Name} {look?.Recipe} {Recipe(Chosen(names[shape.Number]))}" };
        }
    }

    static void MakeSister(Bench bench, Bestiary.Sister sister, PersonLook? look, Dictionary<int, ChosenDye> chosen)
    {
        var name = $"mon/mon{sister.Of:D2}s{sister.Nth}";
        var puppet = look == null ? new Puppet() : PuppetWorkshop.OfPerson(look, true);
        if (sister.Make is { } make) Draw(puppet, make);
        var clips = look == null ? Idle(puppet, -1) : PersonClips(bench);
        // The fourth value is the size in pixels, kept between 130 and 640: 50 points would give
        // 90 and are raised to 130, 400 would give 720 and are cut to 640.
        var (sheet, models) = puppet.Build(name + "p0", look == null ? view : PuppetWorkshop.PartyView, sister.Points / 106.67f / 1.5f, Math.Clamp(sister.Points * 1.8f, 130, 640), (clips, []));
        using (sheet) Write(bench, sheet, models[0], name, chosen);
    }

    static void Write(Bench bench, SKBitmap sheet, string model, string name, Dictionary<int, ChosenDye> chosen)
    {
        bench.Write($"textures/{name}p0.png", Png.Encode(sheet));
        bench.Write($"models/{name}.model", Encoding.UTF8.GetBytes(model));
        bench.Write($"look/{name.Replace('/', '-')}.png", Rehearsal.Draw(sheet, model));
        WriteColours(bench, sheet, name, chosen);
    }

    /// <summary>
    /// Writes p1 to p15 and p27; the caller has already written p0. The order of the cases decides:
    /// metal comes before all else, then the crowned emperor, then a chosen dye, then the general
    /// one. A dye chosen for colour 27, or for colour 10 of the pudding, therefore has no effect.
    /// </summary>
    static void WriteColours(Bench bench, SKBitmap sheet, string name, Dictionary<int, ChosenDye> chosen, SKBitmap? crowned = null)
    {
        foreach (var color in Enumerable.Range(1, 15).Append(metal))
        {
            using var dyed = color == metal ? Dye.Metal(sheet) : crowned != null && color == Emperor ? Dye.Caramel(crowned)
                : chosen.TryGetValue(color, out var own) ? Dye.Each(sheet, own.Of) : Dye.Sheet(sheet, color);
            bench.Write($"textures/{name}p{color}.png", Png.Encode(dyed));
        }
    }

    /// <summary>Everybody on one picture, each as large as it is beside the others up to a limit.</summary>
    static void LookAt(Bench bench)
    {
        const int cell = 150, columns = 11;
        var shapes = Bestiary.All.Select(s => (s.Make, Name: s.Number.ToString(CultureInfo.InvariantCulture))).Concat(Bestiary.Sisters.Select(s => (s.Make, s.Name))).ToArray();
        // The division rounds up to whole rows: 23 shapes give (23 + 10) / 11 = 3.
        using var look = Png.Blank(columns * cell, (shapes.Length + columns - 1) / columns * cell);
        look.Erase(new SKColor(0x88, 0xA8, 0x88));
        using var canvas = new SKCanvas(look);
        Parallel.For(0, shapes.Length, place =>
        {
            var (make, name) = shapes[place];
            if (make == null) return;
            var figure = Bestiary.Figure(make);
            using var picture = ClayRenderer.Render(figure, Framing.Fit(figure, view, cell - 6, cell - 6) with { Outline = 1.5f });
            // Figures are rendered side by side, but they share one canvas, which must not be
            // drawn on by two threads at once. Persons have no Make and leave their cell empty.
            lock (canvas)
            {
                int x = place % columns * cell, y = place / columns * cell;
                canvas.DrawBitmap(picture, x + 3, y + 3);
                Letters.Draw(canvas, name, SKRect.Create(x + 2, y + 2, 13 * name.Length, 13), 1.5f, SKColors.White, SKColors.White, SKColors.Black);
            }
        });
        canvas.Flush();
        bench.Write("look/bestiary.png", Png.Encode(look));
    }

    static void Make(Bench bench, Bestiary.Shape shape, PersonLook? look, Dictionary<int, ChosenDye> chosen)
    {
        var number = shape.Number;
        var name = number < firstBoss ? $"mon/mon{number:D2}" : $"mon/boss{number - firstBoss:D2}";
        // Bosses have one sheet and no colours, hence no "p0" in its name. MonsterIcons relies on
        // the same names.
        var texture = number < firstBoss ? name + "p0" : name;
        // On the screen a monster stands at one and a half times its model's size; 640 points are 6 units.
        var height = shape.Points / 106.67f / 1.5f;
        var pixels = Math.Clamp(shape.Points * 1.8f, 130, 640);
        (SKBitmap Sheet, string[] Models) made;
        if (look != null)
        {
            // Persons up to 48 look the other way than the party.
            var puppet = PuppetWorkshop.OfPerson(look, number < 49);
            if (shape.Person == "unbound") Bosses.LeafWings(puppet, 1.7f);
            made = puppet.Build(texture, PuppetWorkshop.PartyView, height, pixels, (PersonClips(bench), []));
        }
        else
        {
            var puppet = new Puppet { Raise = number == 36 ? 1.25f : 0 };
            Draw(puppet, shape.Make!);
            // The crown has to be on before Build, to get a place on the sheet, and before Idle,
            // to get its own movement.
            if (number == Pudding) Majesties.Crown(puppet);
            // Crate and barrel are one puppet on one sheet with two sets of clips. Models[0]
            // becomes mon19 and Models[1] mon20.
            made = number == 19
                ? puppet.Build(texture, view, height, pixels, (Idle(puppet, 0), ["inside", "foot_l", "foot_r"]), (Idle(puppet, 1), []))
                : puppet.Build(texture, view, height, pixels, (Idle(puppet, -1), []));
        }
        using var sheet = made.Sheet;
        // The copy must be taken before the crown is wiped, as the emperor's colour is dyed from
        // it. The other colours come from the wiped sheet; their model still has the crown, but it
        // shows nothing.
        using var crowned = number == Pudding ? sheet.Copy() : null;
        if (crowned != null) WipeCrown(sheet, made.Models[0]);
        bench.Write($"textures/{texture}.png", Png.Encode(sheet));
        bench.Write($"models/{name}.model", Encoding.UTF8.GetBytes(made.Models[0]));
        if (number == 19) bench.Write("models/mon/mon20.model", Encoding.UTF8.GetBytes(made.Models[1]));
        bench.Write($"look/{name.Replace('/', '-')}.png", Rehearsal.Draw(sheet, made.Models[^1]));
        if (number < firstBoss) WriteColours(bench, sheet, name, chosen, crowned);
    }

    /// <summary>The only pudding with a crown, by its shape and colour.</summary>
    const int Pudding = 0, Emperor = 10;

    /// <summary>
    /// Clears the crown's rectangle on the sheet. The model must have a "node crown" line with its
    /// "part" line directly below, whose words 1 to 4 are left, top, width and height.
    /// </summary>
    static void WipeCrown(SKBitmap sheet, string model)
    {
        var lines = model.Split('\n');
        var cut = lines[Array.FindIndex(lines, line => line.StartsWith("node crown ", StringComparison.Ordinal)) + 1].Split(' ');
        using var canvas = new SKCanvas(sheet);
        // Clear empties the pixels whatever the paint's colour; ordinary drawing with a
        // transparent paint would leave them as they are.
        using var nothing = new SKPaint { BlendMode = SKBlendMode.Clear };
        canvas.DrawRect(SKRect.Create(int.Parse(cut[1], CultureInfo.InvariantCulture), int.Parse(cut[2], CultureInfo.InvariantCulture),
            int.Parse(cut[3], CultureInfo.InvariantCulture), int.Parse(cut[4], CultureInfo.InvariantCulture)), nothing);
    }

    /// <summary>
    /// Persons take the party's clips, and the two copies add "act00" and "act01", names that Idle
    /// gives to monsters as well. The file must therefore have "wait00" and "atk00".
    /// </summary>
    static Clips PersonClips(Bench bench)
    {
        var clips = new Clips().Read(bench.Source, "figures/party.clips", bench.Problems);
        clips.Copy("wait00", "act00");
        clips.Copy("atk00", "act01");
        return clips;
    }

    /// <summary>
    /// Runs make twice, the second time on a puppet whose figure already contains Face.Asleep, and
    /// keeps that figure as the sleeping one. A drawing method must thus build the same forms at
    /// each call, or the sleeper would not match the waking monster.
    /// </summary>
    static void Draw(Puppet puppet, Action<Puppet> make)
    {
        make(puppet);
        NearSideFirst(puppet);
        var asleep = new Puppet { Figure = { Parts = { Face.Asleep } } };
        make(asleep);
        puppet.Asleep = asleep.Figure;
    }

    /// <summary>Limbs are described as a person sees its own from the front; looking right, the "_l" side is the near one.</summary>
    static void NearSideFirst(Puppet puppet)
    {
        // ToList takes a copy first, since the loop replaces entries of the list it searches.
        foreach (var left in puppet.Joints.Where(j => j.Name.EndsWith("_l", StringComparison.Ordinal)).ToList())
        {
            int i = puppet.Joints.IndexOf(left), k = puppet.Joints.FindIndex(j => j.Name == left.Name[..^1] + "r");
            // Only the orders change hands; both joints stay at their index. The arms of
            // Oddments.Fount start with 6 for "arm_l" and 16 for "arm_r" and end with 16 and 6. A
            // "_l" without a partner is left alone.
            if (k >= 0) (puppet.Joints[i], puppet.Joints[k]) = (left with { Order = puppet.Joints[k].Order }, puppet.Joints[k] with { Order = left.Order });
        }
    }

    /// <summary>
    /// What a monster does while it waits: every joint moves by its own measure. Lid: 0 a crate that opens,
    /// 1 one that was no crate.
    /// </summary>
    static Clips Idle(Puppet puppet, int lid)
    {
        var clips = new Clips();
        const float length = 1.6f;
        // The pose of all joints at a point of the swing, where a turn of 1 is a full wave and
        // gives the same pose as 0. More scales the movement, and 0 is standing still. Width gives
        // way by 0.7 of what height gains: a stretch of 0.1 at the crest makes 0.93 by 1.1.
        Dictionary<string, Bend> At(float turn, float more) => puppet.Joints.ToDictionary(j => j.Name, j =>
        {
            var wave = MathF.Sin((turn + j.Phase) * MathF.Tau);
            // The "or" belongs to the name pattern, so this is true only for these three joints
            // and only with lid 1.
            var hidden = lid == 1 && j.Name is "inside" or "foot_l" or "foot_r" && lid == 1;
            return new Bend(j.Sway * wave * more, 0, j.Lift * wave * more, 1 - j.Stretch * wave * more * 0.7f, 1 + j.Stretch * wave * more, hidden ? 0 : 1);
        });
        void Loop(string name, int layer, string wrap, float more)
        {
            clips.Add(name, layer, wrap, length);
            // Four keys at quarter turns, at 0, 0.4, 0.8 and 1.2 seconds. A loop needs none at
            // 1.6, where it starts again; other clips get a closing one.
            for (var i = 0; i < 4; i++) clips.At(length * i / 4, At(i / 4f, more));
            if (wrap != "loop") clips.At(length, At(1, more));
        }
        Loop("wait00", 0, "loop", 1);
        // A hop with more of everything.
        clips.Add("wait01", 1, "once", 1.1f);
        // Time, height and squeeze: it crouches, leaps at 0.45, lands and stands again. Width is 2
        // - squeeze, so 0.88 high is 1.12 wide. The puppet must have a joint named "body", or
        // reading its pose throws.
        foreach (var (time, y, squeeze) in new[] { (0f, 0f, 1f), (0.2f, 0f, 0.88f), (0.45f, 0.09f, 1.07f), (0.7f, 0f, 0.9f), (1.1f, 0f, 1f) })
        {
            var pose = At(time * 1.8f, 1.5f);
            pose["body"] = pose["body"] with { Y = y, ScaleX = 2 - squeeze, ScaleY = squeeze };
            clips.At(time, pose);
        }
        if (lid < 0)
        {
            // A blow throws it back.
            clips.Add("dam00", 2, "once", 0.45f);
            foreach (var (time, hurt) in new[] { (0f, 0.6f), (0.05f, 1f), (0.2f, 0.9f), (0.45f, 0f) })
            {
                var pose = At(0, 0);
                pose["body"] = new Bend(14 * hurt, -0.03f * hurt, 0, 1 - 0.08f * hurt, 1 + 0.05f * hurt);
                if (hurt > 0) pose[Clips.Lids] = new Bend(0);
                clips.At(time, pose);
            }
            // It has sunk down and breathes slowly.
            clips.Add("sleep", 3, "loop", 3);
            for (var i = 0; i < 4; i++)
            {
                // Breath runs through 0, 0.025, 0 and -0.025, so the height goes 0.86, 0.885,
                // 0.86, 0.835 while the width does the opposite.
                var pose = At(i / 4f, 0.4f);
                var breath = 0.025f * MathF.Sin(i * MathF.PI / 2);
                pose["body"] = pose["body"] with { Angle = -7, ScaleX = 1.06f - breath, ScaleY = 0.86f + breath };
                pose[Clips.Lids] = new Bend(0);
                clips.At(3 * i / 4f, pose);
            }
            Loop("act00", 0, "loop", 1);
            clips.Copy("wait01", "act01");
            return clips;
        }
        clips.Add("act00", 0, "loop", length);
        for (var i = 0; i < 4; i++)
        {
            // Opacity 1 for all brings out the inside and the feet that waiting hides with lid 1.
            var pose = At(i / 4f, 1).ToDictionary(p => p.Key, p => p.Value with { Opacity = 1 });
            // The crate's lid stays open at 38; the other one snaps between 38 and 50 from key to
            // key while its body rocks from -1.5 to 1.5.
            pose["lid"] = new Bend(38 + (lid == 1 ? i % 2 * 12 : 0));
            if (lid == 1) pose["body"] = new Bend(i % 2 * 3 - 1.5f, 0, 0.06f);
            clips.At(length * i / 4, pose);
        }
        clips.Copy("act00", "act01");
        return clips;
    }
}
