/*
 * Draws moss, plank ways and belt frames that take the shape of a Patch. The public methods go
 * through patch.Flat, which moves the middle of the patch to the origin, so their callbacks draw
 * straight in map cells. Moss is scattered by Patch.Share plus noise and kept to cells that hold
 * something; planks are laid per rectangle into which the patch is split; the frame follows the
 * outline of the cells. Shadows and dark rims are drawn before what lies on them, so the order of
 * the calls decides what covers what.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Pictures that cover a whole part of some ground, in its shape: what has grown there, or what people have built over it.</summary>
static class Spreads
{
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>
    /// Smooth noise around 0: the four corners of the unit square around the point get hashed
    /// values, which are blended by the eased position inside it. Each layer number gives a pattern
    /// of its own, and the same point and layer give the same value again. Adding 900 keeps corners
    /// down to -900 from turning negative before the cast.
    /// </summary>
    static float Rough(float x, float y, int layer)
    {
        int i = (int)MathF.Floor(x), j = (int)MathF.Floor(y);
        float s = GroundNoise.Ease(x - i), t = GroundNoise.Ease(y - j);
        float at(int a, int b) => GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)(a + 900), (uint)(b + 900)), (uint)layer));
        return float.Lerp(float.Lerp(at(i, j), at(i + 1, j), s), float.Lerp(at(i, j + 1), at(i + 1, j + 1), s), t) - 0.5f;
    }

    /// <summary>Cushions of moss, thick enough to throw a shadow, with flowers between them.</summary>
    public static Flat Mosscushions(Traits t, Patch patch) => patch.Flat(b =>
    {
        SKColor moss = Color(t, "moss", "#93AE48"), light = Color(t, "light", "#DCE27A"), dark = Color(t, "dark", "#4C6A30"), rim = Color(t, "rim", "#33451F");
        var tufts = new List<(float X, float Y, float R, float Edge)>();
        // Tufts start from a grid finer than their own width, so that neighbours overlap into one
        // cushion; the shifts of up to 0.12 hide the rows.
        const float step = 0.27f;
        for (float y = patch.Top; y < patch.Bottom; y += step)
            for (float x = patch.Left; x < patch.Right; x += step)
            {
                float u = x + b.Between(-0.12f, 0.12f), v = y + b.Between(-0.12f, 0.12f), r = b.Between(0.17f, 0.28f);
                // The noise frays the border. On a straight edge Share gives about 0.5; with the
                // first noise at -0.3 and the second at 0 that makes 0.5 - 0.102 = 0.398, just
                // under the limit of 0.4, so no tuft grows there.
                var share = patch.Share(u, v, 0.8f) + 0.34f * Rough(u * 0.9f, v * 0.9f, 7) + 0.16f * Rough(u * 2.3f, v * 2.3f, 8);
                // It grows neither in the air nor into a wall.
                if (share < 0.4f || !patch.IsHeld(u - r, v - r) || !patch.IsHeld(u + r, v - r) || !patch.IsHeld(u - r, v + r) || !patch.IsHeld(u + r, v + r)) continue;
                // Tufts near the border are made smaller. The share is kept with them, because it
                // later decides how light they are and whether they may flower.
                tufts.Add((u, v, r * (share < 0.55f ? 0.82f : 1), share));
            }
        // The test above looks only at the four corners around a tuft, while rims and shadows
        // reach beyond its radius. The clip stays on for the rest of the picture and cuts these
        // off where nothing bears them.
        using var held = patch.Held();
        b.Canvas.ClipPath(held);
        using (var soft = SKImageFilter.CreateDropShadowOnly(0.09f, 0.16f, 0.07f, 0.05f, new SKColor(0x2A, 0x1A, 0x10, 0x90)))
        using (var shadow = new SKPaint { ImageFilter = soft })
        {
            // The layer gathers the discs first, and the filter turns them into one shadow on
            // Restore. Filtered one by one, overlapping shadows would add up to dark blotches.
            b.Canvas.SaveLayer(shadow);
            disc(0.05f, 0.06f, rim);
            b.Canvas.Restore();
        }
        // Each pass covers all tufts before the next begins, so the rim shows around the whole
        // cushion and not as a ring around each tuft.
        disc(0.055f, 0.08f, rim);
        disc(0.02f, 0.06f, dark);
        foreach (var (x, y, r, edge) in tufts)
        {
            var tone = 1 + 0.4f * Rough(x * 0.5f, y * 0.5f, 9) + b.Between(-0.06f, 0.06f);
            SKColor body = FlatBrush.Toned(moss, tone), lit = Mix(body, light, edge < 0.6f ? 0.7f : 0.5f), low = Mix(body, dark, 0.62f);
            // The centre of the gradient lies up and to the left of the tuft, which puts the light
            // there and the low tone at the opposite side.
            using var shade = SKShader.CreateRadialGradient(new SKPoint(x - r * 0.3f, y - r * 0.45f), r * 1.5f, [lit, body, low], [0, 0.5f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade, IsAntialias = true };
            b.Canvas.DrawOval(x, y, r, r * 0.88f, paint);
            for (var i = 0; i < 3; i++)
            {
                using var blade = new SKPath();
                float u = x + b.Between(-0.6f, 0.6f) * r, v = y + b.Between(-0.5f, 0.4f) * r;
                blade.MoveTo(u, v);
                blade.LineTo(u + b.Between(-0.03f, 0.03f), v - 0.065f);
                b.Line(blade, b.Chance() < 0.6f ? lit : low, 0.018f);
            }
        }
        SKColor[] petals = [SKColor.Parse("#FFFFFF"), SKColor.Parse("#FFE27A"), SKColor.Parse("#F7B0C4")];
        foreach (var (x, y, _, edge) in tufts)
        {
            // Flowers keep together, each kind in its place.
            if (edge < 0.62f || Rough(x * 0.8f, y * 0.8f, 11) < 0.12f || b.Chance() > 0.42f) continue;
            // The factor 2.99 keeps the index within 0 to 2 even when the clamp gives 1. Noise of
            // 0 gives 0.5 and so 1.495, the second colour. The low frequency of 0.25 lets
            // neighbours share a colour.
            var petal = petals[(int)(2.99f * Math.Clamp(Rough(x * 0.25f, y * 0.25f, 12) * 1.6f + 0.5f, 0, 1))];
            Blossom(b, x, y, b.Between(0.05f, 0.075f), petal);
        }

        void disc(float more, float down, SKColor color)
        {
            using var paint = new SKPaint { Color = color, IsAntialias = true };
            foreach (var (x, y, r, _) in tufts) b.Canvas.DrawOval(x, y + down, r + more, r * 0.92f + more, paint);
        }
    });

    /// <summary>
    /// Blends from a at 0 to b at 1 and keeps the alpha of a. The amount has to stay within 0 to 1,
    /// or the casts to byte would no longer hold the result.
    /// </summary>
    static SKColor Mix(SKColor a, SKColor b, float much) =>
        new((byte)float.Lerp(a.Red, b.Red, much), (byte)float.Lerp(a.Green, b.Green, much), (byte)float.Lerp(a.Blue, b.Blue, much), a.Alpha);

    static void Blossom(FlatBrush b, float x, float y, float r, SKColor petal)
    {
        using var flower = new SKPath();
        for (var i = 0; i < 5; i++)
        {
            var (dx, dy) = FlatBrush.Round(i / 5f, r);
            flower.AddCircle(x + dx, y + dy * 0.85f, r * 0.72f);
        }
        // The same path serves for the shadow and the petals, so it has to be moved back by
        // exactly as much before the second fill.
        flower.Offset(0.015f, 0.04f);
        b.Fill(flower, new SKColor(0x2C, 0x40, 0x1C, 0x90));
        flower.Offset(-0.015f, -0.04f);
        b.Fill(flower, petal);
        using var eye = new SKPath();
        eye.AddCircle(x, y, r * 0.55f);
        // Only the yellow petal has a blue part below 0x90 (0x7A); it gets an orange eye, as a
        // yellow one would hardly show on it.
        b.Fill(eye, petal.Blue < 0x90 ? SKColor.Parse("#E89A3C") : SKColor.Parse("#F2C040"));
    }

    /// <summary>Planks laid across a way, by somebody in a hurry: no two are alike, some are broken, and a rope runs along them from peg to peg.</summary>
    public static Flat Gangway(Traits t, Patch patch) => patch.Flat(b =>
    {
        // Works on a copy, since the cells of each rectangle are taken out until none are left and
        // patch.Cells must stay whole for others.
        var left = new HashSet<(int X, int Y)>(patch.Cells);
        var ways = new List<SKRectI>();
        while (left.Count > 0)
        {
            var way = CellShapes.Largest(left);
            ways.Add(way);
            left.ExceptWith(CellShapes.Cells(way));
        }
        // The rectangle that was taken first is now drawn last, so its planks lie over the ends of
        // the others.
        ways.Reverse();
        foreach (var way in ways) Planks(b, t, patch, way);
    });

    static void Planks(FlatBrush b, Traits t, Patch patch, SKRectI way)
    {
        SKColor wood = Color(t, "wood", "#B88A60"), dark = Color(t, "dark", "#3A2A2A"), rope = Color(t, "rope", "#E6CF9C");
        var area = patch.Area;
        // An end on the border of the area counts as a way that goes on beyond the picture. At the
        // top or bottom border the planks follow each other downwards unless the rectangle is
        // wider than 3: one 3 wide and 2 high has length 2 and wide 3, one 4 wide runs sideways.
        bool atTop = way.Top == area.Y, atBottom = way.Bottom == area.Y + area.Height, atLeft = way.Left == area.X, atRight = way.Right == area.X + area.Width;
        // Towards a way out, whatever its shape.
        var lies = atTop || atBottom ? way.Width > 3 : atLeft || atRight || way.Width > way.Height;
        float length = lies ? way.Width : way.Height, wide = lies ? way.Height : way.Width;
        bool goesOnBefore = lies ? atLeft : atTop, goesOnAfter = lies ? atRight : atBottom;
        b.Canvas.Save();
        // From here on the origin is the middle of the beginning end. Positions are given as along
        // and across, and point swaps them for ways that run downwards.
        b.Canvas.Translate(lies ? way.Left : way.Left + wide / 2, lies ? way.Top + wide / 2 : way.Top);
        var phase = b.Between(0, 6);
        // Between the walls of a way out it can't swing.
        float free(float at)
        {
            // Takes nine samples, 0.4 apart, and counts those with held ground half a cell beyond
            // both sides. Half of them or fewer give 0 before easing; seven of nine give 2 * 0.778
            // - 1 = 0.556. So the freedom to swing grows gradually on leaving the walls.
            var room = 0f;
            for (var i = -4; i <= 4; i++)
            {
                // Samples past an end are counted at that end again; the 0.01 keeps the last one
                // inside the last cell.
                var along = Math.Clamp(at + i * 0.4f, 0, length - 0.01f);
                bool isFree(float across) => lies ? patch.IsHeld(way.Left + along, way.Top + across) : patch.IsHeld(way.Left + across, way.Top + along);
                if (isFree(-0.5f) && isFree(wide + 0.5f)) room += 1 / 9f;
            }
            return GroundNoise.Ease(Math.Clamp(2 * room - 1, 0, 1));
        }
        // The swing grows with the width: 0.2 + 0.14 * 2 = 0.48 cells to either side for a free
        // way 2 wide. Ways shorter than 4 stay straight.
        float middle(float at) => length < 4 ? 0 : free(at) * (0.2f + 0.14f * wide) * MathF.Sin(phase + at * 0.62f);
        // Half the width of the planks. In the open, a way one cell wide grows from 0.47 to 0.56,
        // while wider ones shrink to 0.43 of their width.
        float half(float at) => wide * float.Lerp(0.47f, wide > 1 ? 0.43f : 0.56f, free(at)) + 0.07f * MathF.Sin(at * 1.7f + phase);
        SKPoint point(float at, float across) => lies ? new(at, across) : new(across, at);

        // Two beams carry them.
        for (var side = -1; side <= 1; side += 2)
        {
            using var beam = new SKPath();
            for (var at = 0.1f; at < length; at += 0.2f)
            {
                var p = point(at, middle(at) + side * half(at) * 0.72f);
                if (at < 0.2f) beam.MoveTo(p);
                else beam.LineTo(p);
            }
            b.Line(beam, dark, 0.2f);
            b.Line(beam, FlatBrush.Toned(wood, 0.55f), 0.13f);
        }
        // The loop has no step of its own: both the skipped and the laid plank must move at
        // forward, or it would not end.
        for (var at = goesOnBefore ? 0 : 0.08f; at < length - 0.05f;)
        {
            // The last plank is cut to what is left of the length. Where the way goes on it may
            // reach 0.2 further, so that no gap shows at the border.
            var thick = MathF.Min(b.Between(0.27f, 0.44f), length - at + (goesOnAfter ? 0.2f : 0));
            // Distance to the nearest open end. An end that goes on counts as 9, which keeps it
            // out of the tests against 1.4, so planks there are not thinned out.
            var end = MathF.Min(goesOnBefore ? 9 : at, goesOnAfter ? 9 : length - at - thick);
            var gap = b.Between(0.03f, 0.08f) + (b.Chance() < 0.09f ? 0.16f : 0);
            if (end < 1.4f && b.Chance() < 0.25f && length > 4)
            {
                // Towards an open end more and more of them are missing.
                at += thick + gap;
                continue;
            }
            float mid = middle(at + thick / 2), from = mid - half(at) + b.Between(-0.17f, 0.12f), to = mid + half(at) + b.Between(-0.12f, 0.17f);
            var broken = b.Chance() < (end < 1.4f ? 0.45f : 0.14f);
            // A broken plank loses an eighth to three tenths of the full width at one side only.
            if (broken && b.Chance() < 0.5f) from += b.Between(0.25f, 0.6f) * wide / 2;
            else if (broken) to -= b.Between(0.25f, 0.6f) * wide / 2;
            // Between walls the ragged ends are held 0.04 inside the rectangle, so they don't lie
            // on the walls.
            if (free(at + thick / 2) == 0) (from, to) = (MathF.Max(from, 0.04f - wide / 2), MathF.Min(to, wide / 2 - 0.04f));
            Plank(b, wood, dark, at, at + thick, from, to, b.Between(-0.05f, 0.05f), broken, point);
            at += thick + gap;
        }
        // Pegs and their rope, which sags between them.
        if (length > 4)
            for (var side = -1; side <= 1; side += 2)
            {
                const float apart = 2.3f;
                SKPoint peg(float at) => point(at, middle(at) + side * (half(at) + 0.2f));
                for (var at = 0.5f; at < length; at += apart)
                {
                    // The last peg has no partner within the length and so starts no rope; about
                    // one span in seven is left without one as well.
                    if (at + apart < length && b.Chance() > 0.14f)
                    {
                        using var line = new SKPath();
                        // The control point of the sag. For a way that lies, side * side is 1, so
                        // both ropes are pulled down by 0.12 and another 0.16 below; otherwise
                        // each is pushed outwards by 0.2. The curve itself reaches only half as
                        // far as this point.
                        SKPoint p = peg(at), q = peg(at + apart), sag = point(at + apart / 2, middle(at + apart / 2) + side * (half(at + apart / 2) + 0.2f + (lies ? 0.12f * side : 0.2f)));
                        if (lies) sag.Y += 0.16f;
                        line.MoveTo(p.X, p.Y - 0.1f);
                        line.QuadTo(sag.X, sag.Y, q.X, q.Y - 0.1f);
                        line.Offset(0.05f, 0.1f);
                        b.Line(line, new SKColor(0x10, 0x14, 0x24, 0x70), 0.07f);
                        line.Offset(-0.05f, -0.1f);
                        b.Line(line, dark, 0.085f);
                        b.Line(line, rope, 0.05f);
                    }
                    // Drawn after the rope that starts here and the one that ended here, so the
                    // peg covers both ends.
                    Peg(b, peg(at), wood, dark, rope);
                }
            }
        b.Canvas.Restore();
    }

    static void Peg(FlatBrush b, SKPoint at, SKColor wood, SKColor dark, SKColor rope)
    {
        b.Spot(at.X + 0.08f, at.Y + 0.1f, 0.2f, 0.12f, new SKColor(0x10, 0x14, 0x24, 0x90), 0.4f);
        using var post = new SKPath();
        post.MoveTo(at.X, at.Y + 0.06f);
        post.LineTo(at.X, at.Y - 0.2f);
        b.Line(post, dark, 0.2f);
        b.Line(post, FlatBrush.Toned(wood, 0.82f), 0.14f);
        using var top = new SKPath();
        top.AddOval(new SKRect(at.X - 0.07f, at.Y - 0.26f, at.X + 0.07f, at.Y - 0.15f));
        b.Fill(top, FlatBrush.Toned(wood, 1.3f));
        using var knot = new SKPath();
        knot.MoveTo(at.X - 0.08f, at.Y - 0.1f);
        knot.LineTo(at.X + 0.08f, at.Y - 0.08f);
        b.Line(knot, rope, 0.05f);
    }

    /// <summary>
    /// Lays one plank between begin and end along the way and from and to across it. The turn
    /// slants it around its own middle: at 0.05, a point 1 cell from the middle moves 0.05 along
    /// the way.
    /// </summary>
    static void Plank(FlatBrush b, SKColor wood, SKColor dark, float begin, float end, float from, float to, float turn, bool broken, Func<float, float, SKPoint> point)
    {
        var color = FlatBrush.Toned(wood, b.Between(0.78f, 1.14f));
        SKPoint at(float along, float across) => point(along + turn * (across - (from + to) / 2), across);
        using var plank = new SKPath();
        plank.MoveTo(at(begin, from));
        plank.LineTo(at(begin, to));
        // Three points at the quarters make the end jagged. The other end runs from 3 down to 1,
        // because the contour is on its way back there and would otherwise cross itself.
        if (broken)
            for (var i = 1; i < 4; i++) plank.LineTo(at(begin + (end - begin) * i / 4, to + (i % 2 == 0 ? 0.09f : -0.1f)));
        plank.LineTo(at(end, to));
        plank.LineTo(at(end, from));
        if (broken)
            for (var i = 3; i > 0; i--) plank.LineTo(at(begin + (end - begin) * i / 4, from + (i % 2 == 0 ? -0.07f : 0.08f)));
        plank.Close();
        plank.Offset(0.06f, 0.1f);
        b.Fill(plank, new SKColor(0x10, 0x14, 0x24, 0x78));
        plank.Offset(-0.06f, -0.1f);
        // The line comes before the fill, which covers its inner half and leaves a dark border of
        // 0.03.
        b.Line(plank, dark, 0.06f);
        b.Fill(plank, color);
        b.Canvas.Save();
        // Keeps grain and light edge within the jagged ends. The clip is lifted again before the
        // nails.
        b.Canvas.ClipPath(plank, antialias: true);
        for (var i = 0; i < 4; i++)
        {
            var along = begin + (end - begin) * (0.18f + 0.22f * i) + b.Between(-0.02f, 0.02f);
            using var grain = new SKPath();
            float first = b.Between(from, to - 0.3f);
            grain.MoveTo(at(along, first));
            grain.LineTo(at(along + b.Between(-0.02f, 0.02f), MathF.Min(to, first + b.Between(0.3f, 1.2f))));
            b.Line(grain, FlatBrush.Toned(color, 0.78f), 0.02f);
        }
        using var edge = new SKPath();
        edge.MoveTo(at(begin + 0.02f, from));
        edge.LineTo(at(begin + 0.02f, to));
        b.Line(edge, FlatBrush.Toned(color, 1.25f), 0.035f);
        b.Canvas.Restore();
        foreach (var across in (float[])[from + 0.16f, to - 0.16f])
        {
            using var nail = new SKPath();
            var p = at((begin + end) / 2, across);
            nail.AddCircle(p.X, p.Y, 0.026f);
            b.Fill(nail, dark);
        }
    }

    /// <summary>The brass frame of a moving floor, with the rollers at both ends of which it comes up and goes down again.</summary>
    public static Flat Beltframe(Traits t, Patch patch) => patch.Flat(b =>
    {
        SKColor brass = Color(t, "brass", "#D9A648"), dark = Color(t, "dark", "#2A2840");
        using var outline = CellShapes.Outline(patch.Cells);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.05f);
        using (var shadow = new SKPaint { Color = new SKColor(0x20, 0x1C, 0x38, 0x80), Style = SKPaintStyle.Stroke, StrokeWidth = 0.26f, MaskFilter = soft, IsAntialias = true })
        {
            b.Canvas.Translate(0.03f, 0.07f);
            b.Canvas.DrawPath(outline, shadow);
            b.Canvas.Translate(-0.03f, -0.07f);
        }
        b.Line(outline, dark, 0.2f);
        b.Line(outline, brass, 0.14f);
        // The thin highlight is the same outline moved up a little; the canvas has to be moved
        // back so that the screws sit on the corners.
        b.Canvas.Translate(0, -0.025f);
        b.Line(outline, FlatBrush.Toned(brass, 1.3f), 0.035f);
        b.Canvas.Translate(0, 0.025f);
        foreach (var (x, y) in patch.Cells.OrderBy(c => (c.Y, c.X)))
            foreach (var (i, j) in ((int, int)[])[(0, 0), (1, 0), (0, 1), (1, 1)])
            {
                // Screws where the frame has a corner of a cell.
                var around = 0;
                // Counts the cells that meet in this corner: k runs through upper left, upper
                // right, lower left and lower right. Four means the corner lies inside and no
                // frame passes; on a straight edge it is two, and a screw is set.
                for (var k = 0; k < 4; k++)
                    if (patch.Cells.Contains((x + i - 1 + k % 2, y + j - 1 + k / 2))) around++;
                if (around == 4) continue;
                using var screw = new SKPath();
                screw.AddCircle(x + i, y + j, 0.055f);
                b.Fill(screw, dark);
                screw.Reset();
                screw.AddCircle(x + i - 0.008f, y + j - 0.012f, 0.035f);
                b.Fill(screw, FlatBrush.Toned(brass, 1.35f));
            }
    });
}
