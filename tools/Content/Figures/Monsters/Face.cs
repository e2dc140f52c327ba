using System.Numerics;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>Eyes and mouths that monsters share. They look along z.</summary>
static class Face
{
    const string ink = "#2A1C28";

    /// <summary>A figure with this part, which is empty, sleeps: its eyes are drawn shut.</summary>
    public const string Asleep = "asleep";

    public static bool Sleeps(Figure f) => f.Parts.Contains(Asleep);

    /// <summary>A shut eye, in the colour with which its part begins. It is as many bodies as an open one: all else keeps its shade.</summary>
    public static void Lid(Figure f, Vector3 at, float size, string? skin = null)
    {
        var under = f.Clays[f.Shapes.Find(shape => shape.Part == f.Shapes[^1].Part).Clay].Color * 235;
        f.Body().Ball(at, new Vector3(size, size * 1.15f, size * 0.7f), skin ?? $"#{(int)under.X:X2}{(int)under.Y:X2}{(int)under.Z:X2}");
        f.Body().Lock(at + new Vector3(-size, -size * 0.1f, size * 0.3f), at + new Vector3(0, -size * 1.1f, size * 1.3f), at + new Vector3(size, -size * 0.1f, size * 0.3f),
            size * 0.15f, size * 0.13f, ink, at - new Vector3(0, 0, 9), 1, Finish.Cloth);
        f.Body();
    }

    /// <summary>Round white eyes; cross ones have a lid that falls towards the middle.</summary>
    public static void Eyes(Figure f, Vector3 middle, float apart, float size, string? lid = null, string white = "#FFFFFF")
    {
        foreach (var side in new[] { -1, 1 })
        {
            var at = middle + new Vector3(side * apart, 0, 0);
            if (Sleeps(f)) Lid(f, at, size);
            else
            {
                f.Body();
                f.Ball(at, new Vector3(size, size * 1.15f, size * 0.7f), white, Finish.Glow);
                f.Body();
                f.Ball(at + new Vector3(size * 0.05f, -size * 0.06f, size * 0.42f), new Vector3(size * 0.5f, size * 0.64f, size * 0.42f), ink, Finish.Glow);
                f.Body();
                f.Ball(at + new Vector3(-size * 0.14f, size * 0.22f, size * 0.78f), size * 0.19f, "#FFFFFF", Finish.Glow);
            }
            if (lid == null) continue;
            f.Body();
            f.Stick(at + new Vector3(side * size * 0.95f, size * 1.15f, size * 0.2f), at + new Vector3(-side * size * 0.8f, size * 0.62f, size * 0.5f), size * 0.3f, size * 0.34f, lid);
        }
    }

    public static void Dots(Figure f, Vector3 middle, float apart, float size)
    {
        Things.Creatures.Eyes(f, middle, apart, size, Sleeps(f));
        if (Sleeps(f)) f.Body().Body();
    }

    /// <summary>A curved mouth; a negative bend is a frown.</summary>
    public static void Line(Figure f, Vector3 middle, float half, float bend, float thick = 0.035f) =>
        f.Body().Lock(middle - new Vector3(half, 0, 0), middle - new Vector3(0, bend * 2, -0.06f), middle + new Vector3(half, 0, 0), thick,
            thick * 0.8f, ink, middle - new Vector3(0, 0, 9), 1, Finish.Cloth);

    /// <summary>An open mouth, with teeth if it bites.</summary>
    public static void Open(Figure f, Vector3 middle, float half, float high, int teeth = 0)
    {
        f.Body();
        f.Ball(middle, new Vector3(half, high, 0.06f), "#6A2434", Finish.Glow);
        f.Ball(middle - new Vector3(0, high * 0.5f, -0.03f), new Vector3(half * 0.55f, high * 0.4f, 0.05f), "#F08080", Finish.Glow);
        for (var i = 0; i < teeth; i++)
        {
            var x = (i + 0.5f) / teeth * 2 - 1;
            var y = high * 0.85f * MathF.Sqrt(1 - x * x * 0.8f);
            f.Body();
            f.Drum(middle + new Vector3(x * half * 0.85f, y, 0.04f), middle + new Vector3(x * half * 0.85f, y - high * 0.62f, 0.07f), half * 0.7f / teeth, 0.01f, 0.005f, "#FFFFFF", Finish.Glow);
        }
    }
}
