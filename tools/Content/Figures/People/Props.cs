/*
 * Builds the thing a person holds out of simple shapes, chosen by the first word of the holds
 * feature. Held reads two colours, sets a tilted frame at the grip, adds the shapes of one case
 * and leaves the frame again. Coordinates in a case are relative to the grip, with y up and z
 * towards the viewer. A case that sets a further frame with At leaves it with Back before its
 * break, so that the Back at the end meets the outer one.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.People;

/// <summary>Small things that people hold while they talk.</summary>
public sealed partial class Person
{
    /// <summary>The middle of the grip; things stand upright in it. "holds cup #colour #colour".</summary>
    void Held(Vector3 at)
    {
        // Color counts only words with a #, so the thing's name is skipped. With a single colour
        // given, the second keeps its default.
        var color = look.Color("holds", "#C89858");
        var other = look.Color("holds", "#F4EAD0", 1);
        const string gold = "#F0C050", wood = "#8A5A38", paper = "#FBF4E0", ink = "#2C2430";
        f.Part("held");
        // Seen a little from the side, so that flat things show their thickness.
        f.At(at, turnY: -14, turnZ: 9);
        // A word that matches no case, or none at all, adds no shape, and the frame is still left
        // below. Reading the .people file checks the feature's name but not this word, so a new
        // thing needs only a new case.
        switch (look.Word("holds"))
        {
            case "bun":
                f.Ball(new(0, 0.1f, 0.03f), new Vector3(0.2f, 0.15f, 0.17f), color);
                f.Ball(new(-0.16f, 0.18f, 0.08f), 0.09f, color).Cut();
                f.Body();
                f.Ball(new(0.03f, 0.16f, 0.05f), new Vector3(0.15f, 0.1f, 0.14f), other);
                break;
            case "loaf":
                f.Stick(new(-0.1f, -0.3f, 0), new(0.06f, 0.46f, 0), 0.11f, 0.1f, color);
                // Four slanting stripes on the crust, each 0.14 higher and 0.035 further right to
                // follow the lean of the loaf: the last runs from (0.005, 0.36) to (0.145, 0.42).
                for (var i = 0; i < 4; i++) f.Stick(new(-0.1f + i * 0.035f, -0.06f + i * 0.14f, 0.1f), new(0.04f + i * 0.035f, 0.0f + i * 0.14f, 0.1f), 0.03f, 0.02f, other);
                break;
            case "cup":
                f.Drum(new(0, -0.08f, 0), new(0, 0.22f, 0), 0.14f, 0.18f, 0.03f, color, Finish.Glass);
                f.Body();
                // The drink ends at 0.225, just above the cup's rim at 0.22; any lower and it
                // would be hidden inside.
                f.Drum(new(0, 0.2f, 0), new(0, 0.225f, 0), 0.15f, 0.15f, 0, other);
                f.Body();
                f.Ring(new(-0.2f, 0.07f, 0), Vector3.UnitZ, 0.08f, 0.025f, color, Finish.Glass);
                break;
            case "ladle":
                f.Stick(new(0, -0.35f, 0), new(0, 0.42f, 0), 0.032f, 0.032f, wood);
                f.Body(0.03f);
                f.Ball(new(0, 0.52f, 0.06f), new Vector3(0.16f, 0.14f, 0.12f), color, Finish.Metal);
                f.Ball(new(0, 0.55f, 0.16f), new Vector3(0.12f, 0.1f, 0.08f), other, Finish.Metal).Cut();
                break;
            case "spanner":
                f.Box(new(0, 0.08f, 0), new(0.045f, 0.36f, 0.03f), 0.02f, color, Finish.Metal);
                f.Ball(new(0, 0.48f, 0), new Vector3(0.14f, 0.14f, 0.05f), color, Finish.Metal);
                // The opening of the jaw: 0.1 wide, open at the top because it reaches 0.72 while
                // the head ends at 0.62, and deeper than the head so that it goes right through.
                f.Box(new(0, 0.6f, 0), new(0.05f, 0.12f, 0.2f), 0, color, Finish.Metal).Cut();
                break;
            case "hammer":
                f.Stick(new(0, -0.35f, 0), new(0, 0.42f, 0), 0.04f, 0.035f, wood);
                f.Body();
                f.Box(new(0, 0.46f, 0), new(0.2f, 0.09f, 0.09f), 0.03f, color, Finish.Metal);
                break;
            case "flask":
                f.Ball(new(0, 0.12f, 0), 0.2f, color, Finish.Glass);
                f.Stick(new(0, 0.2f, 0), new(0, 0.46f, 0), 0.065f, 0.06f, other, Finish.Glass);
                f.Body();
                f.Drum(new(0, 0.44f, 0), new(0, 0.55f, 0), 0.07f, 0.08f, 0.01f, wood);
                break;
            case "flower":
                f.Stick(new(0, -0.3f, 0), new(0, 0.34f, 0), 0.022f, 0.02f, "#5C9C4C");
                f.Body();
                f.Lock(new(0, 0.02f, 0), new(0.16f, 0.12f, 0), new(0.26f, 0.04f, 0), 0.06f, 0.01f, "#5C9C4C", new(0, 0, -3), 0.5f, Finish.Leaf).Leaf();
                f.Body();
                // Seven petals at steps of 0.898, a seventh of a full turn (7 * 0.898 = 6.286), on
                // a circle of 0.13 around the heart at height 0.42. Another number of petals needs
                // another step.
                for (var i = 0; i < 7; i++) f.Ball(new(MathF.Sin(i * 0.898f) * 0.13f, 0.42f + MathF.Cos(i * 0.898f) * 0.13f, 0.04f), new Vector3(0.075f, 0.075f, 0.04f), color);
                f.Body();
                f.Ball(new(0, 0.42f, 0.08f), 0.075f, other);
                break;
            case "sprout":
                f.Drum(new(0, -0.1f, 0), new(0, 0.14f, 0), 0.13f, 0.18f, 0.02f, color);
                f.Body();
                f.Drum(new(0, 0.12f, 0), new(0, 0.15f, 0), 0.15f, 0.15f, 0, "#5C4030");
                f.Body();
                f.Stick(new(0, 0.12f, 0), new(0, 0.34f, 0), 0.022f, 0.02f, "#6CB058");
                foreach (var side in new[] { -1, 1 }) f.Lock(new(0, 0.33f, 0), new(side * 0.12f, 0.46f, 0.02f), new(side * 0.25f, 0.42f, 0), 0.08f, 0.01f, "#7CC860", new(0, 0, -3), 0.5f, Finish.Leaf).Leaf();
                break;
            case "lantern":
                f.Drum(new(0, -0.16f, 0), new(0, -0.1f, 0), 0.16f, 0.16f, 0.01f, ink, Finish.Metal);
                f.Body();
                f.Drum(new(0, -0.1f, 0), new(0, 0.24f, 0), 0.13f, 0.13f, 0.02f, color, Finish.Glow);
                f.Body();
                // The flame sits at the front of the glass: it reaches z 0.15, beyond the glass's
                // radius of 0.13, and so stays visible.
                f.Ball(new(0, 0.05f, 0.12f), new Vector3(0.06f, 0.1f, 0.03f), "#FFFBE0", Finish.Glow);
                f.Body();
                f.Drum(new(0, 0.24f, 0), new(0, 0.36f, 0), 0.18f, 0.05f, 0.01f, ink, Finish.Metal);
                f.Ring(new(0, 0.44f, 0), Vector3.UnitZ, 0.09f, 0.02f, ink, Finish.Metal);
                break;
            case "watch":
                // A drum stands along y, and the quarter turn about x brings its flat side to the
                // front. The hands further down are given in the grip's frame, hence the Back
                // before them.
                f.At(new(0, 0.16f, 0.04f), turnX: 90);
                f.Drum(new(0, -0.04f, 0), new(0, 0.04f, 0), 0.2f, 0.2f, 0.02f, color, Finish.Metal);
                f.Body();
                f.Drum(new(0, 0.03f, 0), new(0, 0.05f, 0), 0.155f, 0.155f, 0, paper);
                f.Back().Body();
                f.Stick(new(0, 0.16f, 0.1f), new(0, 0.28f, 0.1f), 0.016f, 0.012f, ink);
                f.Stick(new(0, 0.16f, 0.1f), new(0.08f, 0.12f, 0.1f), 0.016f, 0.012f, ink);
                f.Body();
                f.Ring(new(0, 0.4f, 0.03f), Vector3.UnitZ, 0.05f, 0.02f, color, Finish.Metal);
                break;
            case "duster":
                f.Stick(new(0, -0.36f, 0), new(0, 0.16f, 0), 0.032f, 0.03f, wood);
                f.Body(0.04f);
                // Six tufts at steps of 1.047, a sixth of a turn. They spread 0.2 sideways but
                // only 0.14 in depth, and start at 0.14, below the stick's end at 0.16, so that no
                // gap shows.
                for (var i = 0; i < 6; i++) f.Lock(new(0, 0.14f, 0), new(MathF.Sin(i * 1.047f) * 0.2f, 0.3f, MathF.Cos(i * 1.047f) * 0.14f), new(MathF.Sin(i * 1.047f) * 0.17f, 0.6f, MathF.Cos(i * 1.047f) * 0.1f), 0.11f, 0.02f, color, new(0, 0.3f, 0), 0.8f, Finish.Cloth).Leaf();
                break;
            case "book":
                f.Box(new(0.02f, 0.14f, 0.06f), new(0.2f, 0.27f, 0.06f), 0.015f, color);
                f.Body();
                // The pages are smaller than the cover but shifted to the right: their edge lies
                // at 0.05 + 0.185 = 0.235 against the cover's 0.22, so they stick out on that side
                // only.
                f.Box(new(0.05f, 0.14f, 0.06f), new(0.185f, 0.25f, 0.045f), 0, paper);
                f.Body();
                f.Box(new(0.02f, 0.2f, 0.122f), new(0.1f, 0.05f, 0.008f), 0, other);
                break;
            case "letter":
                f.Box(new(0, 0.2f, 0.03f), new(0.27f, 0.18f, 0.014f), 0.01f, other);
                f.Body();
                f.Stick(new(-0.25f, 0.36f, 0.05f), new(0, 0.2f, 0.055f), 0.012f, 0.012f, "#B8A888");
                f.Stick(new(0.25f, 0.36f, 0.05f), new(0, 0.2f, 0.055f), 0.012f, 0.012f, "#B8A888");
                f.Body();
                // The seal takes the first colour and the paper the second. It covers the point
                // where the two lines of the flap meet.
                f.Ball(new(0, 0.19f, 0.06f), new Vector3(0.055f, 0.055f, 0.02f), color, Finish.Glass);
                break;
            case "fish":
                f.Ball(new(0, 0.22f, 0.03f), new Vector3(0.13f, 0.3f, 0.08f), color, Finish.Glass);
                f.Body();
                foreach (var side in new[] { -1, 1 }) f.Lock(new(0, -0.04f, 0.03f), new(side * 0.06f, -0.16f, 0.03f), new(side * 0.2f, -0.24f, 0.03f), 0.06f, 0.02f, color, new(0, 0, -3), 0.5f, Finish.Glass);
                f.Body();
                f.Ball(new(-0.05f, 0.38f, 0.1f), 0.035f, paper);
                f.Body();
                f.Ball(new(-0.055f, 0.38f, 0.13f), 0.018f, ink);
                break;
            case "onion":
                f.Ball(new(0, 0.12f, 0.04f), new Vector3(0.19f, 0.17f, 0.18f), color, Finish.Glass);
                f.Join = 0.1f;
                f.Stick(new(0, 0.26f, 0.04f), new(0.02f, 0.42f, 0.04f), 0.04f, 0.012f, color, Finish.Glass);
                break;
            case "gear":
                f.At(new(0, 0.18f, 0.04f), turnX: 90);
                f.Drum(new(0, -0.04f, 0), new(0, 0.04f, 0), 0.19f, 0.19f, 0.01f, color, Finish.Metal);
                // Eight teeth at steps of 0.785, an eighth of a turn. Their middles stand at 0.21,
                // just outside the wheel's 0.19, and they reach inwards to 0.17, so that they are
                // joined to it.
                for (var i = 0; i < 8; i++) f.Box(new(MathF.Sin(i * 0.785f) * 0.21f, 0, MathF.Cos(i * 0.785f) * 0.21f), new(0.04f, 0.04f, 0.04f), 0.01f, color, Finish.Metal);
                // The hole runs from -0.1 to 0.1, beyond both faces of the wheel at 0.04, so that
                // it goes right through.
                f.Drum(new(0, -0.1f, 0), new(0, 0.1f, 0), 0.07f, 0.07f, 0, ink).Cut();
                f.Back();
                break;
            case "quill":
                // A feather: a vane on both sides of its shaft.
                f.At(new(0, -0.24f, 0.06f), turnZ: -12);
                f.Stick(new(0, 0, 0), new(0, 0.96f, 0), 0.016f, 0.01f, other);
                f.Body();
                f.Ball(new(0, 0.66f, 0), new Vector3(0.12f, 0.34f, 0.022f), color);
                // Two notches in the vane, the left one starting at 0.38 and the right one at 0.5,
                // so that they do not face each other.
                foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.05f, 0.44f + side * 0.06f, 0), new(side * 0.2f, 0.4f + side * 0.06f, 0), 0.006f, 0.04f, color).Cut();
                f.Body();
                f.Stick(new(0, 0.3f, 0.02f), new(0, 0.94f, 0.022f), 0.014f, 0.008f, other);
                f.Back();
                break;
            case "drawing":
                // A sheet with a cat on it.
                f.Box(new(0, 0.24f, 0.03f), new(0.25f, 0.3f, 0.012f), 0.01f, other);
                f.Body();
                // The layers rise towards the viewer: the sheet ends at z 0.042, the cat at 0.055
                // and its eyes at 0.065. Anything added to the drawing must come further forward
                // than what it lies on, or it disappears.
                f.Ball(new(0, 0.25f, 0.045f), new Vector3(0.14f, 0.12f, 0.01f), color);
                foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.08f, 0.31f, 0.045f), new(side * 0.125f, 0.42f, 0.045f), 0.04f, 0.008f, color);
                f.Body();
                foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.055f, 0.27f, 0.057f), new Vector3(0.016f, 0.022f, 0.008f), ink);
                break;
            case "yarn":
                f.Ball(new(0, 0.13f, 0.04f), 0.21f, color);
                for (var i = 0; i < 5; i++)
                {
                    f.Body(0.01f);
                    // Each strand winds about another tilted axis, brought to length 1 like the
                    // unit axes of the other rings. It reaches 0.222 from the middle and the ball
                    // 0.21, so it stands out a little. Strands 0, 2 and 4 have the first colour.
                    f.Ring(new(0, 0.13f, 0.04f), Vector3.Normalize(new Vector3(MathF.Sin(i * 1.3f), 0.6f, MathF.Cos(i * 1.3f) * 0.5f)), 0.2f, 0.022f, i % 2 == 0 ? color : other);
                }
                f.Body();
                f.Stick(new(-0.2f, -0.14f, 0.1f), new(0.24f, 0.5f, 0.06f), 0.018f, 0.018f, gold, Finish.Metal);
                f.Stick(new(0.2f, -0.14f, 0.02f), new(-0.24f, 0.5f, 0), 0.018f, 0.018f, gold, Finish.Metal);
                break;
            case "coin":
                f.At(new(0, 0.24f, 0.04f), turnX: 90);
                // The coin is gold whatever colours the person's line gives.
                f.Drum(new(0, -0.025f, 0), new(0, 0.025f, 0), 0.16f, 0.16f, 0.01f, gold, Finish.Metal);
                f.Body();
                f.Ring(new(0, 0.025f, 0), Vector3.UnitY, 0.11f, 0.014f, "#C89028", Finish.Metal);
                f.Back();
                break;
            case "telescope":
                f.Stick(new(0.06f, -0.22f, 0), new(0, 0.08f, 0.03f), 0.1f, 0.1f, color, Finish.Metal);
                f.Body();
                f.Stick(new(0, 0.08f, 0.03f), new(-0.06f, 0.32f, 0.06f), 0.078f, 0.078f, other, Finish.Metal);
                f.Body();
                f.Stick(new(-0.06f, 0.32f, 0.06f), new(-0.11f, 0.52f, 0.08f), 0.058f, 0.058f, color, Finish.Metal);
                break;
            case "megaphone":
                f.At(new(-0.02f, 0.2f, 0.04f), turnZ: 66);
                f.Drum(new(0, -0.2f, 0), new(0, 0.34f, 0), 0.06f, 0.24f, 0.01f, color);
                // This disc of 0.3 is wider than the horn, which opens to 0.24, and begins at 0.26
                // of its length, so that Stain takes in the whole rim up to the end at 0.34.
                f.Drum(new(0, 0.26f, 0), new(0, 0.36f, 0), 0.3f, 0.3f, 0, other).Stain();
                f.Back();
                break;
            case "stamp":
                f.Ball(new(0, 0.3f, 0.03f), 0.09f, wood);
                f.Stick(new(0, 0.02f, 0.03f), new(0, 0.26f, 0.03f), 0.045f, 0.04f, wood);
                f.Body();
                f.Box(new(0, -0.08f, 0.03f), new(0.14f, 0.07f, 0.1f), 0.02f, color);
                break;
            case "keys":
                f.Ring(new(0, 0.08f, 0.05f), Vector3.UnitZ, 0.13f, 0.022f, color, Finish.Metal);
                for (var i = -1; i <= 1; i++)
                {
                    f.Body();
                    // The middle key hangs down to -0.34 and the outer two to -0.29, spread 0.16
                    // to each side, so that they fan out from the ring.
                    var down = new Vector3(i * 0.16f, -0.34f + Math.Abs(i) * 0.05f, 0.08f);
                    f.Stick(new(i * 0.06f, -0.02f, 0.07f), down, 0.022f, 0.02f, i == 0 ? other : color, Finish.Metal);
                    f.Box(down + new Vector3(0.045f, 0.03f, 0), new(0.045f, 0.035f, 0.014f), 0, i == 0 ? other : color, Finish.Metal);
                }
                break;
            case "doll":
                f.Ball(new(0, -0.08f, 0.04f), new Vector3(0.12f, 0.15f, 0.1f), other);
                f.Body();
                f.Ball(new(0, 0.15f, 0.05f), 0.16f, color);
                foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.11f, 0.3f, 0.04f), 0.065f, color);
                f.Body();
                // At 0.06 to the side the head's surface lies at about z 0.198, so eyes at 0.2 are
                // half sunk into it. A larger head needs them further forward.
                foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.06f, 0.15f, 0.2f), 0.025f, ink, Finish.Glass);
                break;
        }
        f.Back();
    }
}
