using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>What falls, grows and gathers on the ground: leaves below their tree, flowers in clumps, puddles, shells.</summary>
static class Drifts
{
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>A place that lies the nearer to the middle the more there are.</summary>
    static (float X, float Y) Near(FlatBrush b, float wide, float high)
    {
        float turn = b.Chance() * MathF.Tau, far = (b.Chance() + b.Chance()) / 2;
        far = far * far * 1.3f + 0.1f * b.Chance();
        return (MathF.Cos(turn) * far * wide, MathF.Sin(turn) * far * high);
    }

    /// <summary>Leaves that have come down from the tree above them.</summary>
    public static Flat Leaves(Traits t) => new(4, 2.4f, b =>
    {
        SKColor one = Color(t, "leaf", "#E8915A"), other = Color(t, "leaf2", "#F2B05E");
        var size = t.Size("size", 0.11f);
        b.Spot(0, 0, 1.5f, 0.8f, FlatBrush.Toned(one, 0.7f).WithAlpha(40), 0.1f);
        for (var i = t.Number("count", 52); i > 0; i--)
        {
            var (x, y) = Near(b, 1.85f, 1.05f);
            Leaf(b, x, y, size * b.Between(0.75f, 1.25f), FlatBrush.Toned(b.Chance() < 0.5f ? one : other, b.Between(0.86f, 1.08f)));
        }
    }) { Loose = true };

    internal static void Leaf(FlatBrush b, float x, float y, float size, SKColor color)
    {
        b.Canvas.Save();
        b.Canvas.Translate(x, y);
        b.Canvas.Scale(1, 0.8f);
        b.Canvas.RotateDegrees(b.Chance() * 360);
        using var leaf = new SKPath();
        leaf.MoveTo(-size, 0);
        leaf.QuadTo(-size * 0.1f, -size * 0.95f, size, 0);
        leaf.QuadTo(-size * 0.1f, size * 0.95f, -size, 0);
        leaf.Close();
        b.Canvas.Translate(0.012f, 0.03f);
        b.Fill(leaf, new SKColor(0x20, 0x18, 0x30, 0x48));
        b.Canvas.Translate(-0.012f, -0.03f);
        b.Fill(leaf, color);
        b.Canvas.Restore();
    }

    /// <summary>Flowers that stand together in a darker green: many in the middle, a few around.</summary>
    public static Flat Bloom(Traits t) => new(t.Size("wide", 3), t.Size("wide", 3) * 0.62f, b =>
    {
        SKColor petal = Color(t, "petal", "#FFFDF2"), eye = Color(t, "eye", "#F4C84A"), green = Color(t, "green", "#3E8A3E");
        float size = t.Size("size", 0.085f), half = t.Size("wide", 3) * 0.44f, deep = half * 0.5f, tilt = b.Between(-0.25f, 0.25f);
        (float X, float Y) place(float much)
        {
            var (x, y) = Near(b, half * much, deep * much);
            return (x, y + tilt * x * 0.5f);
        }
        for (var i = 0; i < 5; i++)
        {
            var (x, y) = place(0.6f);
            b.Spot(x, y + 0.06f, half * b.Between(0.35f, 0.5f), deep * b.Between(0.4f, 0.55f), green.WithAlpha(64), 0.3f);
        }
        var count = half * half * 11;
        for (var i = 0; i < count * 1.3f; i++)
        {
            var (x, y) = place(0.96f);
            using var blade = new SKPath();
            blade.MoveTo(x, y);
            blade.LineTo(x + b.Between(-0.06f, 0.06f), y - b.Between(0.1f, 0.17f));
            b.Line(blade, FlatBrush.Toned(green, b.Between(0.8f, 1.25f)).WithAlpha(200), 0.032f);
        }
        foreach (var (x, y) in Enumerable.Range(0, (int)count).Select(_ => place(1)).OrderBy(p => p.Y).ToList())
        {
            var r = size * b.Between(0.65f, 1.25f);
            using var flower = new SKPath();
            flower.AddOval(new SKRect(x - r, y - r * 0.8f + 0.04f, x + r, y + r * 0.8f + 0.04f));
            b.Fill(flower, new SKColor(0x18, 0x30, 0x28, 0x58));
            flower.Reset();
            for (var k = 0; k < 5; k++)
            {
                var (u, v) = FlatBrush.Round(k / 5f, r * 0.6f);
                flower.AddCircle(x + u, y + v * 0.85f, r * 0.48f);
            }
            b.Fill(flower, FlatBrush.Toned(petal, b.Between(0.9f, 1)));
            flower.Reset();
            flower.AddCircle(x, y, r * 0.34f);
            b.Fill(flower, eye);
        }
    }) { Loose = true };

    /// <summary>Rain that has stayed, with the sky in it.</summary>
    public static Flat Puddle(Traits t) => new(2.6f, 1.5f, b =>
    {
        SKColor sky = Color(t, "sky", "#8FC4EC"), cloud = Color(t, "cloud", "#FFFFFF"), wet = Color(t, "wet", "#7A5A3C");
        float wide = b.Between(0.8f, 1.05f), high = b.Between(0.36f, 0.48f);
        using var shore = new SKPath();
        const int points = 28;
        float a = b.Chance() * MathF.Tau, c = b.Chance() * MathF.Tau;
        for (var i = 0; i < points; i++)
        {
            var turn = i * MathF.Tau / points;
            var r = 1 + 0.14f * MathF.Sin(2 * turn + a) + 0.09f * MathF.Sin(3 * turn + c);
            if (i == 0) shore.MoveTo(MathF.Cos(turn) * r * wide, MathF.Sin(turn) * r * high);
            else shore.LineTo(MathF.Cos(turn) * r * wide, MathF.Sin(turn) * r * high);
        }
        shore.Close();
        b.Line(shore, wet.WithAlpha(60), 0.2f);
        b.Line(shore, wet.WithAlpha(120), 0.08f);
        b.Fill(shore, sky);
        b.Canvas.Save();
        b.Canvas.ClipPath(shore, antialias: true);
        b.Spot(-wide * 0.2f, -high * 0.9f, wide * 1.3f, high * 0.8f, FlatBrush.Toned(sky, 0.62f).WithAlpha(150), 0.2f);
        for (var i = 0; i < 4; i++) b.Spot(wide * (0.05f + 0.2f * i - 0.2f), high * (0.15f + 0.12f * (i % 2)), wide * 0.24f, high * 0.26f, cloud.WithAlpha(190), 0.55f);
        b.Canvas.Restore();
    });

    /// <summary>Shells and a starfish where the tide left them.</summary>
    public static Flat Shells(Traits t) => new(2, 1.4f, b =>
    {
        SKColor[] colors = [Color(t, "one", "#FFF2E6"), Color(t, "two", "#F6B6A6"), Color(t, "three", "#E8D0A8")];
        for (var i = 0; i < 6; i++)
        {
            var (x, y) = Near(b, 0.85f, 0.55f);
            var r = b.Between(0.07f, 0.12f);
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            b.Canvas.RotateDegrees(b.Between(-70, 70));
            b.Spot(0.02f, 0.05f, r * 1.4f, r, new SKColor(0x50, 0x38, 0x40, 0x70), 0.5f);
            using var fan = new SKPath();
            fan.MoveTo(0, r * 0.8f);
            fan.CubicTo(-r * 1.6f, -r * 0.2f, -r * 0.8f, -r, 0, -r);
            fan.CubicTo(r * 0.8f, -r, r * 1.6f, -r * 0.2f, 0, r * 0.8f);
            fan.Close();
            var color = colors[i % 3];
            b.Fill(fan, color);
            for (var k = -1; k <= 1; k++)
            {
                using var rib = new SKPath();
                rib.MoveTo(0, r * 0.7f);
                rib.LineTo(k * r * 0.6f, -r * 0.7f);
                b.Line(rib, FlatBrush.Toned(color, 0.78f), 0.014f);
            }
            b.Canvas.Restore();
        }
        if (b.Chance() < 0.6f)
        {
            using var star = new SKPath();
            var (x, y) = Near(b, 0.5f, 0.3f);
            var turn = b.Chance();
            for (var i = 0; i < 10; i++)
            {
                var (u, v) = FlatBrush.Round(turn + i / 10f, i % 2 == 0 ? 0.2f : 0.075f);
                if (i == 0) star.MoveTo(x + u, y + v * 0.8f);
                else star.LineTo(x + u, y + v * 0.8f);
            }
            star.Close();
            b.Spot(x + 0.02f, y + 0.05f, 0.2f, 0.14f, new SKColor(0x50, 0x38, 0x40, 0x60), 0.4f);
            b.Line(star, Color(t, "star", "#E8785C"), 0.05f);
            b.Fill(star, Color(t, "star", "#E8785C"));
        }
    });

    /// <summary>A shoal below the surface.</summary>
    public static Flat Shoal(Traits t) => new(4, 2.4f, b =>
    {
        var dark = Color(t, "color", "#1E4A7A").WithAlpha(84);
        var turn = b.Between(-25, 25);
        for (var i = t.Number("count", 13); i > 0; i--)
        {
            var (x, y) = Near(b, 1.6f, 0.8f);
            var r = b.Between(0.13f, 0.2f);
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            b.Canvas.RotateDegrees(turn + b.Between(-9, 9));
            using var fish = new SKPath();
            fish.MoveTo(r, 0);
            fish.QuadTo(0, -r * 0.62f, -r * 0.8f, 0);
            fish.LineTo(-r * 1.3f, -r * 0.36f);
            fish.LineTo(-r * 1.15f, 0);
            fish.LineTo(-r * 1.3f, r * 0.36f);
            fish.LineTo(-r * 0.8f, 0);
            fish.QuadTo(0, r * 0.62f, r, 0);
            fish.Close();
            b.Fill(fish, dark);
            b.Canvas.Restore();
        }
    });

    /// <summary>Sun that falls between leaves.</summary>
    public static Flat Sunspots(Traits t) => new(t.Size("wide", 4), t.Size("wide", 4) * 0.6f, b =>
    {
        var sun = Color(t, "color", "#FFF3B0");
        var half = t.Size("wide", 4) * 0.42f;
        b.Spot(0, 0, half, half * 0.55f, sun.WithAlpha(50), 0.1f);
        for (var i = half * half * 5; i > 0; i--)
        {
            var (x, y) = Near(b, half, half * 0.52f);
            var r = b.Between(0.1f, 0.36f);
            b.Spot(x, y, r, r * 0.66f, sun.WithAlpha((byte)b.Between(60, 130)), 0.66f);
        }
    }) { Loose = true };
}
