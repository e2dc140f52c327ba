using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.Puppets;

/// <summary>
/// A figure taken apart: every part that hangs on a joint is photographed alone from the side, and the pictures are
/// packed on one sheet with a model file that puts them together again.
/// </summary>
sealed class Puppet
{
    /// <summary>Sway, Lift and Stretch say how much the joint moves by itself when the puppet stands; Phase shifts it in time.</summary>
    public sealed record Joint(string Name, string Parent, Vector3 At, int Order, float Sway = 0, float Lift = 0, float Stretch = 0, float Phase = 0)
    {
        /// <summary>The parts of the figure that hang here; by itself the one with the same name.</summary>
        public string[] Shows { get; init; } = [Name];
    }

    public Figure Figure { get; init; } = new();

    /// <summary>The same figure with its eyes shut. Lids lie over whatever looks different then; a clip shows them.</summary>
    public Figure? Asleep { get; set; }
    public List<Joint> Joints { get; } = [];

    /// <summary>Starts a part: the shapes that follow hang on this joint.</summary>
    public Figure Part(string name, Vector3 at, int order, float sway = 0, float lift = 0, float stretch = 0, float phase = 0, string parent = "body", float join = 0)
    {
        Joints.Add(new Joint(name, Joints.Count == 0 ? "-" : parent, at, order, sway, lift, stretch, phase));
        return Figure.Part(name, join);
    }

    /// <summary>Height of the feet above the ground, in units of the scene, for what hangs in the air.</summary>
    public float Raise { get; init; }

    /// <summary>Turns the finished puppet to the other side.</summary>
    public bool Mirrored { get; init; }

    /// <summary>
    /// Builds the sheet and one model for each set of clips; a model leaves out joints that "without" names.
    /// Height is that of the whole figure in units of the scene.
    /// </summary>
    public (SKBitmap Sheet, string[] Models) Build(string texture, View view, float height, float pixelsHigh, params (Clips Clips, string[] Without)[] models)
    {
        var tall = Framing.Of(Figure, view with { Scale = 100 }, 0);
        var scale = pixelsHigh / (tall.Height / 100f);
        var size = height / pixelsHigh;
        view = view with { Scale = scale, Samples = 2, Outline = Math.Max(1.4f, pixelsHigh / 110) };

        var cuts = new (SKBitmap? Picture, SKPointI Foot)[Joints.Count];
        var lids = new (SKBitmap? Picture, SKPointI Foot)[Joints.Count];
        Parallel.For(0, Joints.Count, i =>
        {
            if (Joints[i].Shows.Length == 0) return;
            cuts[i] = Cut(view with { Only = Joints[i].Shows });
            if (Asleep != null && cuts[i].Picture is { } open && Joints[i].Shows.All(Asleep.Parts.Contains)) lids[i] = LidsOf(Asleep, view with { Only = Joints[i].Shows }, open, cuts[i].Foot);
        });
        for (var i = 0; i < lids.Length; i++)
        {
            if (lids[i].Picture == null) continue;
            Joints.Add(new Joint(Joints[i].Name + Clips.Lids, Joints[i].Name, Joints[i].At, Joints[i].Order));
            cuts = [.. cuts, lids[i]];
        }
        var places = Pack(cuts.Select(c => c.Picture == null ? SKSizeI.Empty : new SKSizeI(c.Picture.Width, c.Picture.Height)).ToArray(), out var wide, out var high);

        var sheet = Png.Blank(wide, high);
        using (var canvas = new SKCanvas(sheet))
        {
            for (var i = 0; i < Joints.Count; i++)
                if (cuts[i].Picture is { } picture) canvas.DrawBitmap(picture, places[i].X, places[i].Y);
            canvas.Flush();
        }
        var texts = models.Select(m => Write(texture, view, size, cuts, places, m.Clips, m.Without)).ToArray();
        foreach (var (picture, _) in cuts) picture?.Dispose();
        return (sheet, texts);
    }

    string Write(string texture, View view, float size, (SKBitmap? Picture, SKPointI Foot)[] cuts, SKPointI[] places, Clips clips, string[] without)
    {
        without = [.. without, .. without.Select(name => name + Clips.Lids)];
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"texture {texture}\nsize {size:0.######}\n\nnode shadow - 0 0\n");
        if (Mirrored || Raise != 0) text.Append(CultureInfo.InvariantCulture, $"node whole - 0 {Raise:0.###} 0 {(Mirrored ? -1 : 1)} 1\n");
        for (var i = 0; i < Joints.Count; i++)
        {
            var joint = Joints[i];
            if (without.Contains(joint.Name)) continue;
            var at = Seen(joint.At, view);
            var root = joint.Parent == "-";
            var parent = root ? Vector2.Zero : Seen(Joints.First(j => j.Name == joint.Parent).At, view);
            var below = root && (Mirrored || Raise != 0) ? "whole" : joint.Parent;
            text.Append(CultureInfo.InvariantCulture, $"node {joint.Name} {below} {(at.X - parent.X) * size:0.####} {(at.Y - parent.Y) * size:0.####}\n");
            var (picture, foot) = cuts[i];
            if (picture == null) continue;
            // The joint's place inside the cut, counted from its top left.
            float x = foot.X + at.X, y = foot.Y - at.Y;
            text.Append(CultureInfo.InvariantCulture, $"part {places[i].X} {places[i].Y} {picture.Width} {picture.Height} {x:0.#} {y:0.#} {joint.Order}\n");
        }
        clips.Write(text, [.. Joints.Select(j => j.Name).Except(without)]);
        return text.ToString();
    }

    /// <summary>Where a point is seen, in pixels from the foot, y upward.</summary>
    static Vector2 Seen(Vector3 point, View view)
    {
        var p = Vector3.Transform(point, view.Turn) * view.Scale;
        return new Vector2(p.X, p.Y);
    }

    /// <summary>The picture of one part, no larger than it must be, and where the figure's foot lies from its corner.</summary>
    (SKBitmap?, SKPointI) Cut(View view)
    {
        var box = Framing.Of(Figure, view);
        if (box.Width <= 0) return (null, default);
        box.Inflate(4, 4);
        var foot = new SKPointI(-box.Left, -box.Top);
        return (ClayRenderer.Render(Figure, view with { Width = box.Width, Height = box.Height, FootX = foot.X, FootY = foot.Y }), foot);
    }

    /// <summary>What of a part looks different with shut eyes, with a rim around it.</summary>
    static (SKBitmap?, SKPointI) LidsOf(Figure asleep, View view, SKBitmap open, SKPointI foot)
    {
        const int unseen = 24;
        using var shut = ClayRenderer.Render(asleep, view with { Width = open.Width, Height = open.Height, FootX = foot.X, FootY = foot.Y });
        using var different = Png.Blank(open.Width, open.Height);
        using var canvas = new SKCanvas(different);
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        var box = SKRectI.Empty;
        for (var y = 0; y < open.Height; y++)
            for (var x = 0; x < open.Width; x++)
            {
                SKColor was = open.GetPixel(x, y), now = shut.GetPixel(x, y);
                if (Math.Abs(was.Red - now.Red) + Math.Abs(was.Green - now.Green) + Math.Abs(was.Blue - now.Blue) + Math.Abs(was.Alpha - now.Alpha) <= unseen) continue;
                var around = SKRectI.Create(x - 1, y - 1, 3, 3);
                canvas.DrawBitmap(shut, around, around, copy);
                box = box.IsEmpty ? around : SKRectI.Union(box, around);
            }
        if (box.IsEmpty) return default;
        canvas.Flush();
        var lids = new SKBitmap();
        different.ExtractSubset(lids, box);
        return (lids, new SKPointI(foot.X - box.Left, foot.Y - box.Top));
    }

    /// <summary>Rows of parts, the tall ones first, on the smallest sheet whose sides are powers of two.</summary>
    static SKPointI[] Pack(SKSizeI[] sizes, out int wide, out int high)
    {
        var places = new SKPointI[sizes.Length];
        var order = Enumerable.Range(0, sizes.Length).OrderByDescending(i => sizes[i].Height).ThenBy(i => i).ToArray();
        for (wide = 128; ; wide *= 2)
        {
            int x = 2, y = 2, row = 0;
            foreach (var i in order)
            {
                if (x + sizes[i].Width + 2 > wide)
                {
                    (x, y, row) = (2, y + row + 2, 0);
                }
                places[i] = new SKPointI(x, y);
                x += sizes[i].Width + 2;
                row = Math.Max(row, sizes[i].Height);
            }
            high = 128;
            while (high < y + row + 2) high *= 2;
            if (high <= wide && sizes.Max(s => s.Width) + 4 <= wide || wide >= 4096) return places;
        }
    }
}

/// <summary>How much room a figure takes in a view, in pixels from its foot.</summary>
static class Framing
{
    public static SKRectI Of(Figure figure, View view, float rim = 1)
    {
        const int room = 200;
        const float coarse = 16;
        var photo = new Photograph(figure, view with { Width = room, Height = room, Scale = coarse, FootX = room / 2f, FootY = room * 0.75f, Samples = 1, Outline = 0, Ground = 0 }, shapeOnly: true);
        var box = photo.Bounds();
        if (box.Width <= 0) return SKRectI.Empty;
        var grow = view.Scale / coarse;
        return new SKRectI((int)MathF.Floor((box.Left - room / 2f - rim) * grow), (int)MathF.Floor((box.Top - room * 0.75f - rim) * grow),
            (int)MathF.Ceiling((box.Right - room / 2f + rim) * grow), (int)MathF.Ceiling((box.Bottom - room * 0.75f + rim) * grow));
    }

    /// <summary>The view that shows a whole figure as large as a picture allows.</summary>
    public static View Fit(Figure figure, View view, int width, int height, float rim = 3)
    {
        var box = Of(figure, view with { Scale = 100 }, 0.5f);
        var scale = Math.Min((width - 2 * rim) / Math.Max(1, box.Width), (height - 2 * rim) / Math.Max(1, box.Height));
        return view with { Width = width, Height = height, Scale = 100 * scale, FootX = width / 2f - box.MidX * scale, FootY = height / 2f - box.MidY * scale };
    }
}
