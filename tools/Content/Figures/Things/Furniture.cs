/*
 * Models things that stand in towns, houses and dungeons, and enters them by name in a table of
 * modelling methods. Register fills the table; a caller runs an entry with an empty figure and a
 * step, which opens a chest or door, presses a switch, moves a flame or turns up a number, while
 * many entries ignore it. Shapes up to the next Body() form one piece, and cuts and stains work on
 * that piece, so the order of calls matters. At opens a turned or shifted frame that Back must
 * close. Flame and Pot are shared by several things here, and eyes come from Creatures.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.Things;

/// <summary>Chests, switches, lights, signs and other things on the ground. One unit is a map cell.</summary>
static class Furniture
{
    const string wood = "#A86C3C", darkWood = "#7C4C2C", gold = "#F2C048", iron = "#8C94A8", stone = "#A8A8B4", flame = "#FFB038";

    /// <summary>
    /// Setting by index replaces an entry of the same name without an error, so a name used twice
    /// keeps the later model.
    /// </summary>
    public static void Register(Dictionary<string, Action<Figure, int>> all)
    {
        // Only step 1 shows the chest open; any other number shows it closed. Both chests share
        // one model and differ in colour.
        all["chest"] = (f, step) => Chest(f, step == 1, wood, darkWood, gold);
        all["golden-chest"] = (f, step) => Chest(f, step == 1, "#C83C50", "#8C2440", gold);
        all["switch"] = Switch;
        all["crate"] = Crate;
        all["barrel"] = Barrel;
        all["torch"] = (f, _) => Torch(f);
        all["lamp"] = (f, _) => Lamp(f);
        all["candles"] = (f, _) => Candles(f);
        all["brazier"] = (f, _) => Brazier(f);
        all["sign"] = (f, _) => Sign(f);
        all["pillar"] = (f, _) => Pillar(f);
        all["mailbox"] = (f, _) => Mailbox(f);
        all["door"] = Door;
        all["stump"] = (f, _) => Stump(f);
        all["campfire"] = Campfire;
        all["lanternlights"] = (f, step) => LanternLights(f, step);
        all["roadlight"] = (f, step) =>
        {
            f.Ball(new(0, 0.98f, 0.02f), new Vector3(0.15f, 0.175f, 0.15f), "#FFA03E", Finish.Glow);
            // The bright core lies in front of the larger light and grows in height by 0.008 a
            // step, which makes the light flicker while its outline stays.
            f.Ball(new(0, 0.98f, 0.1f), new Vector3(0.08f, 0.1f + 0.008f * step, 0.08f), "#FFE9A8", Finish.Glow);
        };
        all["flame"] = (f, step) => Flame(f, Vector3.Zero, 0.9f, step);
        all["boulder"] = (f, _) => f.Ball(new(0, 0.36f, 0), new Vector3(0.43f, 0.38f, 0.4f), stone, Finish.Leaf).Rough(0.035f, 6);
        all["pot"] = (f, _) => Pot(f, "#C87848");
        all["bush"] = (f, _) =>
        {
            f.Join = 0.08f;
            // One large ball with three smaller ones around and above it; as a single piece they
            // make one uneven bush.
            foreach (var (x, y, z, r) in new[] { (0f, 0.3f, 0f, 0.34f), (-0.22f, 0.24f, 0.08f, 0.24f), (0.22f, 0.24f, 0.08f, 0.25f), (0.04f, 0.48f, -0.05f, 0.24f) })
                f.Ball(new(x, y, z), r, "#58A848", Finish.Leaf).Rough(0.025f, 14);
            f.Body();
            // The berries belong to a new piece and lie towards the front, where they show.
            foreach (var (x, y, z) in new[] { (-0.2f, 0.42f, 0.26f), (0.16f, 0.34f, 0.34f), (0.06f, 0.58f, 0.17f) }) f.Ball(new(x, y, z), 0.05f, "#F05C60", Finish.Glass);
        };
        // Two colours only: step 0 is blue, and any other step is red.
        all["crystal"] = (f, step) => Crystal(f, step == 0 ? "#60C0F0" : "#F06878");
        all["bookcase"] = (f, _) => Bookcase(f);
        all["pottree"] = (f, _) =>
        {
            // The pot is built first, with its own pieces; the trunk starts at 0.5, inside its
            // mouth, so that no gap shows.
            Pot(f, "#D8A878");
            f.Body(0.05f);
            f.Stick(new(0, 0.5f, 0), new(0, 0.8f, 0), 0.05f, 0.04f, darkWood);
            f.Body();
            f.Ball(new(0, 0.98f, 0), 0.32f, "#4C9C58", Finish.Leaf).Rough(0.025f, 14);
        };
        all["scarecrow"] = (f, _) => Scarecrow(f);
        all["grave"] = (f, _) =>
        {
            f.Box(new(0, 0.36f, 0), new(0.28f, 0.36f, 0.09f), 0.05f, stone);
            f.Ball(new(0, 0.7f, 0), new Vector3(0.28f, 0.24f, 0.09f), stone);
            f.Body();
            f.Box(new(0, 0.04f, 0.05f), new(0.38f, 0.06f, 0.2f), 0.03f, "#8C8C9C");
            f.Box(new(0, 0.6f, 0.09f), new(0.03f, 0.15f, 0.02f), 0.01f, "#6C6C80");
            f.Box(new(0, 0.64f, 0.09f), new(0.11f, 0.03f, 0.02f), 0.01f, "#6C6C80");
        };
        all["banner"] = (f, _) => Banner(f);
        all["vase"] = (f, _) => Vase(f);
        all["telescope"] = (f, _) => Telescope(f);
        all["leaf"] = (f, _) =>
        {
            // This gold hides the paler one of the class within the leaf only.
            const string gold = "#F0B840", vein = "#FFE9A0";
            // The leaf is centred on the origin, from -0.42 to 0.5 with its stalk down to -0.62,
            // and does not stand on the ground like the other things.
            f.Lock(new(0, -0.42f, 0), new(0.06f, 0, 0), new(0, 0.5f, 0), 0.3f, 0.02f, gold, new(0, 0, 3), 0.2f, Finish.Leaf).Leaf();
            f.Body().Stick(new(0, -0.62f, 0.04f), new(0.02f, 0.34f, 0.08f), 0.035f, 0.015f, vein);
        };
        all["plasterface"] = (f, _) => Plasterface(f);
        all["statue"] = (f, _) => Statue(f);
        all["stall"] = (f, _) => Stall(f);
        all["bench"] = (f, _) => Bench(f);
        all["well"] = (f, _) => Well(f);
        all["board"] = (f, _) => Board(f);
        all["dice"] = Dice;
    }

    static void Chest(Figure f, bool open, string body, string dark, string trim)
    {
        f.Body();
        f.Box(new(0, 0.18f, 0), new(0.42f, 0.18f, 0.28f), 0.03f, body);
        // The hollow reaches from 0.15 to above the rim at 0.36, so a floor and walls of 0.06
        // remain. A closed chest needs none, because the lid hides it.
        if (open) f.Box(new(0, 0.35f, 0), new(0.36f, 0.2f, 0.22f), 0.01f, "#3C2030").Cut();
        // The bands are far deeper than they need to be, since a stain shows only where it meets
        // the chest.
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * 0.3f, 0.2f, 0), new(0.045f, 0.4f, 0.5f), 0, trim, Finish.Metal).Stain();
        f.Box(new(0, 0.02f, 0), new(1, 0.045f, 1), 0, dark).Stain();
        // The origin moves to the upper back edge, which makes it the hinge: -112 degrees lifts
        // the front of the lid and lays it back. Everything up to Back() turns with it.
        f.At(new(0, 0.36f, -0.28f), turnX: open ? -112 : 0);
        f.Body();
        f.Drum(new(-0.42f, 0, 0.26f), new(0.42f, 0, 0.26f), 0.26f, 0.26f, 0.03f, body);
        // Takes away the lower half of the drum and leaves a rounded lid. The lid must be a piece
        // of its own by now, or this cut would go through the chest below as well.
        f.Box(new(0, -0.3f, 0.28f), new(1, 0.3f, 1), 0, dark).Cut();
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * 0.3f, 0, 0), new(0.045f, 1, 1), 0, trim, Finish.Metal).Stain();
        f.Body();
        // The latch sits at the front of the lid, inside its frame, and so swings up with it.
        f.Box(new(0, open ? 0.02f : -0.02f, 0.53f), new(0.075f, 0.1f, 0.03f), 0.02f, trim, Finish.Metal);
        f.Back();
        // Whoever sees it open has taken what was in it.
        if (open) f.Body().Box(new(0, 0.3f, 0), new(0.35f, 0.03f, 0.21f), 0, "#3C2030");
    }

    static void Switch(Figure f, int step)
    {
        // Step 0 is the raised button, and any step above it a pressed one, lowered from 0.22 to
        // 0.1 and glowing.
        var pressed = step > 0;
        f.Drum(new(0, 0, 0), new(0, 0.08f, 0), 0.44f, 0.4f, 0.02f, "#8890A4");
        f.Body();
        // Step 2 is the brightest green and step 3 lies between it and the resting green, which
        // step 1 and any number above 3 get. Steps 1, 2, 3 and 1 thus make a flash that fades.
        f.Drum(new(0, 0.04f, 0), new(0, pressed ? 0.1f : 0.22f, 0), 0.3f, 0.27f, 0.03f,
            pressed ? step == 2 ? "#A8F4B0" : step == 3 ? "#78E488" : "#58D070" : "#E85858", pressed ? Finish.Glow : Finish.Glass);
    }

    static void Crate(Figure f, int step)
    {
        f.Box(new(0, 0.37f, 0), new(0.36f, 0.36f, 0.36f), 0.02f, "#C08C54");
        f.Body();
        // Four planks around the bottom and four around the top. Each is 0.4 long to either side,
        // the 0.36 of the crate plus a plank's own thickness, so they meet at the corners.
        foreach (var y in new[] { 0.07f, 0.67f })
            foreach (var side in new[] { -1, 1 })
            {
                f.Box(new(0, y, side * 0.36f), new(0.4f, 0.06f, 0.04f), 0.015f, wood);
                f.Box(new(side * 0.36f, y, 0), new(0.04f, 0.06f, 0.4f), 0.015f, wood);
            }
        foreach (var x in new[] { -1, 1 })
            foreach (var z in new[] { -1, 1 }) f.Box(new(x * 0.36f, 0.37f, z * 0.36f), new(0.05f, 0.36f, 0.05f), 0.015f, wood);
        f.Body();
        // The slanting plank is on the front face only.
        f.Stick(new(-0.28f, 0.12f, 0.37f), new(0.28f, 0.62f, 0.37f), 0.05f, 0.05f, wood);
    }

    static void Barrel(Figure f, int step)
    {
        f.Body(0.02f);
        // Two cones, the lower widening and the upper narrowing, meet at radius 0.35 for the
        // belly. They overlap from 0.36 to 0.4 so that no seam opens between them.
        f.Drum(new(0, 0, 0), new(0, 0.4f, 0), 0.28f, 0.35f, 0.02f, "#B87C48");
        f.Drum(new(0, 0.36f, 0), new(0, 0.78f, 0), 0.35f, 0.28f, 0.02f, "#B87C48");
        // Sinks the lid by 0.04 below the rim at 0.78; the rest of the cut only passes through
        // air.
        f.Drum(new(0, 0.74f, 0), new(0, 0.9f, 0), 0.22f, 0.22f, 0, "#8C5830").Cut();
        f.Body();
        // At both heights the staves are about 0.304 wide, so hoops of radius 0.315 stand out a
        // little. A change to the cones needs new radii here.
        foreach (var (y, r) in new[] { (0.14f, 0.315f), (0.64f, 0.315f) }) f.Ring(new(0, y, 0), Vector3.UnitY, r, 0.035f, iron, Finish.Metal);
    }

    internal static void Flame(Figure f, Vector3 at, float size, int step)
    {
        // The sway repeats every three steps: -0.1, 0 and 0.1 times size. Callers may pass a
        // running number, or a fixed one for a still flame.
        var sway = (step % 3 - 1) * 0.1f * size;
        f.Body();
        // The middle point moves against the sway and the tip with it, so the flame bends like an
        // S instead of leaning over stiffly.
        f.Lock(at, at + new Vector3(-sway, 0.4f * size, 0), at + new Vector3(sway, 0.95f * size, 0), 0.26f * size, 0.02f, "#FF7830", at - new Vector3(0, 0, 9), 1, Finish.Glow);
        f.Lock(at + new Vector3(0.13f * size, 0, 0), at + new Vector3(0.26f * size, 0.3f * size, 0),
            at + new Vector3(0.16f * size - sway, 0.62f * size, 0), 0.15f * size, 0.02f, "#FF7830", at - new Vector3(0, 0, 9), 1, Finish.Glow);
        f.Body();
        // The inner flames are smaller and each lies further to the front, at 0.2 and 0.36 times
        // size, or the outer one would cover them. They are therefore made to be seen from the
        // front.
        f.Lock(at + new Vector3(0, 0.02f, 0.2f * size), at + new Vector3(-sway, 0.3f * size, 0.2f * size),
            at + new Vector3(sway * 0.6f, 0.62f * size, 0.2f * size), 0.16f * size, 0.02f, flame, at - new Vector3(0, 0, 9), 1, Finish.Glow);
        f.Body();
        // The innermost core does not sway at all.
        f.Lock(at + new Vector3(0, 0.02f, 0.36f * size), at + new Vector3(0, 0.18f * size, 0.36f * size),
            at + new Vector3(0, 0.34f * size, 0.36f * size), 0.09f * size, 0.02f, "#FFF0A0", at - new Vector3(0, 0, 9), 1, Finish.Glow);
    }

    static void Torch(Figure f)
    {
        f.Stick(new(0, 0, 0), new(0, 0.72f, 0), 0.05f, 0.06f, darkWood);
        f.Body();
        f.Drum(new(0, 0.68f, 0), new(0, 0.84f, 0), 0.08f, 0.15f, 0.02f, iron, Finish.Metal);
        // Step 1 means no sway: the torch has a single picture, with its flame upright.
        Flame(f, new(0, 0.86f, 0), 0.46f, 1);
    }

    static void Lamp(Figure f)
    {
        f.Drum(new(0, 0, 0), new(0, 0.1f, 0), 0.2f, 0.13f, 0.02f, "#4C5068", Finish.Metal);
        f.Stick(new(0, 0, 0), new(0, 0.95f, 0), 0.05f, 0.04f, "#4C5068", Finish.Metal);
        f.Body();
        f.Ball(new(0, 1.12f, 0), 0.17f, "#FFE48C", Finish.Glow);
        f.Body();
        // The cap begins at 1.24 and the cup below ends at 1.0, while the light reaches from 0.95
        // to 1.29, so both hold it and it doesn't float.
        f.Drum(new(0, 1.24f, 0), new(0, 1.38f, 0), 0.24f, 0.05f, 0.02f, "#4C5068", Finish.Metal);
        f.Drum(new(0, 0.94f, 0), new(0, 1.0f, 0), 0.08f, 0.15f, 0.02f, "#4C5068", Finish.Metal);
    }

    static void Candles(Figure f)
    {
        f.Drum(new(0, 0, 0), new(0, 0.07f, 0), 0.2f, 0.14f, 0.02f, gold, Finish.Metal);
        f.Stick(new(0, 0, 0), new(0, 0.6f, 0), 0.045f, 0.035f, gold, Finish.Metal);
        f.Stick(new(-0.26f, 0.62f, 0), new(0.26f, 0.62f, 0), 0.035f, 0.035f, gold, Finish.Metal);
        for (var i = -1; i <= 1; i++)
        {
            f.Body();
            f.Drum(new(i * 0.26f, 0.64f, 0), new(i * 0.26f, 0.88f + (i == 0 ? 0.08f : 0), 0), 0.06f, 0.055f, 0.01f, "#FFF8E8");
            // The flame follows its candle, the middle one 0.08 higher. The steps 0, 1 and 2 bend
            // the outer flames to opposite sides and keep the middle one straight.
            Flame(f, new(i * 0.26f, 0.92f + (i == 0 ? 0.08f : 0), 0), 0.2f, i + 1);
        }
    }

    static void Brazier(Figure f)
    {
        for (var i = 0; i < 3; i++)
        {
            // 2.094 radians are a third of a turn, which spaces the three legs evenly; the 0.4
            // turns the whole tripod so that no leg points straight to the front.
            var a = i * 2.094f + 0.4f;
            f.Stick(new(MathF.Sin(a) * 0.26f, 0, MathF.Cos(a) * 0.26f), new(MathF.Sin(a) * 0.1f, 0.46f, MathF.Cos(a) * 0.1f), 0.045f, 0.045f, "#4C4C60", Finish.Metal);
        }
        f.Body();
        // The bowl starts at 0.42, below the upper ends of the legs at 0.46, so they reach into
        // it.
        f.Drum(new(0, 0.42f, 0), new(0, 0.62f, 0), 0.16f, 0.34f, 0.03f, "#5C5C74", Finish.Metal);
        Flame(f, new(0, 0.6f, 0), 0.72f, 2);
    }

    static void Sign(Figure f)
    {
        f.Stick(new(0, 0, 0), new(0, 1.0f, 0), 0.055f, 0.05f, darkWood);
        f.Body();
        f.Box(new(0.03f, 0.76f, 0.07f), new(0.36f, 0.17f, 0.04f), 0.02f, "#C8945C");
        f.Wedge(new(0, 0, 0), 0.01f, 0.01f, 0.01f, 0, wood);
        f.Body();
        // Two strokes stand for writing, the second ending at 0.08 instead of 0.2. At depth 0.115
        // they lie half out of the board, whose front is at 0.11.
        for (var i = 0; i < 2; i++) f.Stick(new(-0.2f, 0.82f - i * 0.12f, 0.115f), new(0.2f - i * 0.12f, 0.82f - i * 0.12f, 0.115f), 0.018f, 0.018f, "#6C4428");
    }

    static void Pillar(Figure f)
    {
        f.Box(new(0, 0.07f, 0), new(0.32f, 0.07f, 0.32f), 0.02f, stone);
        // The shaft narrows from 0.23 to 0.2. It begins inside the base and ends at 1.05, just
        // where the top slab starts, so all three heights depend on each other.
        f.Drum(new(0, 0.1f, 0), new(0, 1.05f, 0), 0.23f, 0.2f, 0.02f, "#C4C4CE");
        f.Body();
        f.Box(new(0, 1.12f, 0), new(0.3f, 0.07f, 0.3f), 0.02f, stone);
    }

    static void Mailbox(Figure f)
    {
        f.Stick(new(0, 0, 0), new(0, 0.55f, 0), 0.055f, 0.055f, darkWood);
        f.Body();
        // The drum lies along the depth, its round end to the front at 0.24; the slot below is
        // placed just before that end.
        f.Drum(new(0, 0.72f, -0.24f), new(0, 0.72f, 0.24f), 0.22f, 0.22f, 0.02f, "#D84848");
        f.Body();
        f.Box(new(0, 0.74f, 0.245f), new(0.12f, 0.025f, 0.02f), 0.01f, "#4C2028");
        f.Box(new(0.24f, 0.9f, 0.02f), new(0.02f, 0.14f, 0.02f), 0.01f, gold, Finish.Metal);
    }

    static void Door(Figure f, int step)
    {
        f.Box(new(0, 0.62f, -0.02f), new(0.46f, 0.62f, 0.08f), 0.03f, "#8C8498");
        f.Drum(new(0, 1.1f, -0.1f), new(0, 1.1f, 0.06f), 0.46f, 0.46f, 0.03f, "#8C8498");
        // The opening begins under the ground at -0.12 and is deeper than the frame, so neither a
        // sill nor a back wall is left. The drum after it rounds the top in the same way as the
        // frame.
        f.Box(new(0, 0.5f, 0), new(0.34f, 0.62f, 0.5f), 0, "#241828").Cut();
        f.Drum(new(0, 1.08f, -0.6f), new(0, 1.08f, 0.6f), 0.34f, 0.34f, 0, "#241828").Cut();
        f.Body();
        // A dark sheet behind the opening, a piece of its own because the cuts above would
        // otherwise have to spare it. It is what one sees through the open door.
        f.Box(new(0, 0.66f, -0.09f), new(0.4f, 0.66f, 0.02f), 0, "#2C2038");
        // The origin moves to the left edge of the opening, so the leaf turns about its hinges: 76
        // degrees in step 1, closed in any other step. Leaf parts are therefore measured from the
        // hinge, with the middle at 0.33.
        f.At(new(-0.33f, 0, 0), turnY: step == 1 ? -76 : 0);
        f.Body();
        f.Box(new(0.33f, 0.54f, 0), new(0.32f, 0.55f, 0.04f), 0.01f, wood);
        f.Drum(new(0.33f, 1.08f, -0.04f), new(0.33f, 1.08f, 0.04f), 0.32f, 0.32f, 0.01f, wood);
        // Three thin dark lines at 0.14, 0.33 and 0.52 part the leaf into planks. They must come
        // before the knob's Body(), or they would miss the wood.
        for (var i = 0; i < 3; i++) f.Box(new(0.14f + i * 0.19f, 0.6f, 0), new(0.012f, 1, 0.2f), 0, darkWood).Stain();
        f.Body();
        f.Ball(new(0.56f, 0.56f, 0.07f), 0.045f, gold, Finish.Metal);
        f.Back();
    }

    static void Stump(Figure f)
    {
        f.Body(0.06f);
        f.Drum(new(0, 0, 0), new(0, 0.36f, 0), 0.34f, 0.28f, 0.03f, "#8A5C3C");
        for (var i = 0; i < 4; i++)
            f.Stick(new(MathF.Sin(i * 1.6f) * 0.24f, 0.1f, MathF.Cos(i * 1.6f) * 0.24f),
                new(MathF.Sin(i * 1.6f) * 0.42f, 0.02f, MathF.Cos(i * 1.6f) * 0.42f), 0.09f, 0.05f, "#8A5C3C");
        // The stain begins at 0.35 and the stump ends at 0.36, so the pale wood shows on the cut
        // face and hardly on the bark. The ring must follow, as it is drawn onto that pale wood.
        f.Box(new(0, 0.4f, 0), new(0.25f, 0.05f, 0.25f), 0, "#E4BC84").Stain();
        f.Ring(new(0, 0.365f, 0), Vector3.UnitY, 0.12f, 0.02f, "#B88450").Stain();
    }

    static void Campfire(Figure f, int step)
    {
        for (var i = 0; i < 7; i++)
        {
            f.Body();
            // Seven times 0.898 radians is a full turn, so the stones close the circle evenly. It
            // is flatter in depth, 0.3 against 0.36.
            f.Ball(new(MathF.Sin(i * 0.898f) * 0.36f, 0.05f, MathF.Cos(i * 0.898f) * 0.3f), new Vector3(0.1f, 0.08f, 0.09f), stone);
        }
        // The logs start a third of a turn apart, and their upper ends go 0.06 past the middle to
        // the other side, so that they lean across each other.
        for (var i = 0; i < 3; i++) f.Stick(new(MathF.Sin(i * 2.09f) * 0.26f, 0.06f, MathF.Cos(i * 2.09f) * 0.2f), new(-MathF.Sin(i * 2.09f) * 0.06f, 0.24f, 0), 0.06f, 0.05f, darkWood);
        Flame(f, new(0, 0.14f, 0.05f), 0.62f, step);
    }

    static void Pot(Figure f, string clay)
    {
        f.Body(0.04f);
        f.Ball(new(0, 0.28f, 0), new Vector3(0.29f, 0.28f, 0.29f), clay);
        f.Drum(new(0, 0.46f, 0), new(0, 0.56f, 0), 0.17f, 0.22f, 0.02f, clay);
        // Opens the neck from 0.5 up through the rim at 0.56; the hollow is only as deep as one
        // can see into it.
        f.Drum(new(0, 0.5f, 0), new(0, 0.7f, 0), 0.14f, 0.16f, 0, "#5C3428").Cut();
        // With radius 1 the band is much wider than the pot and so reaches its surface all the way
        // round, between 0.26 and 0.34.
        f.Drum(new(0, 0.26f, 0), new(0, 0.34f, 0), 1, 1, 0, "#F0D8A8").Stain();
    }

    static void Crystal(Figure f, string color)
    {
        // Each entry holds x, depth, height, lean in degrees and thickness; the first is the tall
        // upright one in the middle.
        foreach (var (x, z, h, lean, r) in new[] { (0f, 0f, 1.0f, 0f, 0.17f), (-0.2f, 0.05f, 0.6f, 16f, 0.12f), (0.2f, 0.08f, 0.68f, -18f, 0.13f), (0.06f, 0.2f, 0.4f, -6f, 0.1f) })
        {
            // A frame for each crystal makes it lean about its own foot. Back() at the end of the
            // turn is needed, or the next one would stand on this one's slant.
            f.At(new(x, 0, z), turnZ: lean);
            f.Body();
            // The shaft goes up to 0.8 of the height and the tip begins at 0.78, so they overlap.
            // The twist depends on x, 27 degrees at -0.2 and 63 at 0.2, which shows the edges of
            // each from another side.
            f.Box(new(0, h * 0.4f, 0), new(r, h * 0.4f, r), 0.01f, color, Finish.Glass).Twist(45 + x * 90);
            f.Drum(new(0, h * 0.78f, 0), new(0, h, 0), r * 1.1f, 0.015f, 0.004f, color, Finish.Glass);
            f.Back();
        }
    }

    static void Bookcase(Figure f)
    {
        f.Box(new(0, 0.6f, 0), new(0.46f, 0.6f, 0.17f), 0.015f, darkWood);
        // The two shelves are hollows from 0.13 to 0.51 and from 0.63 to 1.01, open to the front
        // with the back wall left standing.
        foreach (var y in new[] { 0.32f, 0.82f }) f.Box(new(0, y, 0.16f), new(0.39f, 0.19f, 0.12f), 0, "#3C2420").Cut();
        string[] colors = ["#C84848", "#4878B8", "#D8A848", "#58985C", "#8C5CA8", "#D8D0B8"];
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 8; i++)
            {
                f.Body();
                // Half the height of a book, in four sizes from 0.13 to 0.166. Book 1 in the lower
                // row gives 7 % 4 = 3 and so the tallest. The largest reaches 0.462, still below
                // the shelf's top at 0.51.
                var high = 0.13f + (i * 7 + row * 3) % 4 * 0.012f;
                // Adding the half height puts each book with its foot on the shelf at 0.13 or
                // 0.63. The lower row begins with colour 0 and the upper with colour 2, so equal
                // colours do not stand above each other.
                f.Box(new(-0.34f + i * 0.095f, 0.13f + row * 0.5f + high, 0.08f), new(0.04f, high, 0.08f), 0.01f, colors[(i + row * 2) % 6]);
            }
    }

    static void Scarecrow(Figure f)
    {
        f.Stick(new(0, 0, 0), new(0, 0.9f, 0), 0.04f, 0.04f, darkWood);
        f.Stick(new(-0.4f, 0.7f, 0), new(0.4f, 0.7f, 0), 0.035f, 0.035f, darkWood);
        f.Body(0.04f);
        f.Drum(new(0, 0.34f, 0), new(0, 0.78f, 0), 0.2f, 0.15f, 0.03f, "#4C7CA8");
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.1f, 0.72f, 0), new(side * 0.32f, 0.69f, 0), 0.08f, 0.09f, "#4C7CA8");
        f.Body();
        f.Ball(new(0, 0.97f, 0), 0.18f, "#E8C888");
        // The eyes are measured from the scarecrow's own head, just at its front, since no frame
        // is open here. Eyes() starts new pieces, so the hat needs a Body() afterwards.
        Creatures.Eyes(f, new(0, 0.99f, 0.17f), 0.07f, 0.022f);
        f.Body();
        f.Drum(new(0, 1.06f, 0), new(0, 1.1f, 0), 0.34f, 0.32f, 0.01f, "#C89848");
        f.Drum(new(0, 1.08f, 0), new(0, 1.28f, 0), 0.18f, 0.08f, 0.03f, "#C89848");
    }

    static void Banner(Figure f)
    {
        f.Stick(new(0, 0, -0.03f), new(0, 1.26f, -0.03f), 0.04f, 0.035f, gold, Finish.Metal);
        f.Ball(new(0, 1.3f, -0.03f), 0.07f, gold, Finish.Metal);
        f.Stick(new(-0.28f, 1.18f, 0), new(0.28f, 1.18f, 0), 0.03f, 0.03f, gold, Finish.Metal);
        f.Body();
        f.Box(new(0, 0.74f, 0.02f), new(0.26f, 0.42f, 0.02f), 0.01f, "#3C8C5C");
        // Cuts a notch into the lower edge of the cloth, which ends at 0.32. The frame serves this
        // one shape and is closed at once, while the cloth stays the current piece.
        f.At(new(0, 0.28f, 0.02f)).Wedge(Vector3.Zero, 0.2f, 0.16f, 0.5f, 0, "#3C8C5C").Cut();
        f.Back();
        f.Ball(new(0, 0.82f, 0.05f), new Vector3(0.13f, 0.2f, 0.2f), "#F4E8B0").Stain();
        // A line in the colour of the cloth itself: it shows only across the pale oval, splitting
        // it in two, and so has to come after it.
        f.Box(new(0, 0.8f, 0), new(0.02f, 0.24f, 1), 0, "#3C8C5C").Stain();
    }

    static void Vase(Figure f)
    {
        f.Body(0.04f);
        f.Ball(new(0, 0.24f, 0), new Vector3(0.2f, 0.23f, 0.2f), "#6CA0D8", Finish.Glass);
        f.Drum(new(0, 0.4f, 0), new(0, 0.52f, 0), 0.09f, 0.13f, 0.01f, "#6CA0D8", Finish.Glass);
        string[] colors = ["#F06880", "#FFD858", "#F4F4FF", "#F09048", "#B078E0"];
        for (var i = 0; i < 5; i++)
        {
            // The flowers stand in a fan: x runs from -0.26 to 0.26, the middle one is highest at
            // 0.86 and the outer ones are at 0.7. Every second one is 0.08 further forward so that
            // they don't lie in one plane.
            var at = new Vector3((i - 2) * 0.13f, 0.86f - Math.Abs(i - 2) * 0.08f, i % 2 * 0.08f);
            f.Body();
            f.Stick(new(0, 0.48f, 0), at, 0.02f, 0.015f, "#4C9850");
            // 1.257 radians are a fifth of a turn, which sets five petals around the flower's
            // middle. The pale heart lies in front of them.
            for (var p = 0; p < 5; p++) f.Ball(at + new Vector3(MathF.Cos(p * 1.257f) * 0.06f, MathF.Sin(p * 1.257f) * 0.06f, 0.02f), 0.05f, colors[i]);
            f.Ball(at + new Vector3(0, 0, 0.06f), 0.035f, "#FFF0A0");
        }
    }

    static void Telescope(Figure f)
    {
        // Three legs, a third of a turn apart, meet in one point at 0.62 under the slanting tube.
        for (var i = 0; i < 3; i++) f.Stick(new(MathF.Sin(i * 2.094f) * 0.3f, 0, MathF.Cos(i * 2.094f) * 0.3f), new(0, 0.62f, 0), 0.035f, 0.035f, darkWood);
        f.Body();
        f.Stick(new(0.24f, 0.5f, 0.12f), new(-0.3f, 1.06f, -0.1f), 0.07f, 0.1f, gold, Finish.Metal);
        f.Body();
        f.Drum(new(-0.26f, 1.02f, -0.09f), new(-0.38f, 1.14f, -0.13f), 0.14f, 0.15f, 0.01f, "#4C5CA0", Finish.Metal);
    }

    /// <summary>A painted face that has come out of its frame. It looks at whoever comes by.</summary>
    static void Plasterface(Figure f)
    {
        const string ink = "#4A3540", lips = "#B04A50";
        // The face is a flat oval, only 0.12 deep to each side. The features follow its curve and
        // lie further back towards the edge: eyes at 0.11, cheeks at 0.085.
        f.Ball(new(0, 0.5f, 0), new Vector3(0.42f, 0.5f, 0.12f), "#FBF3E2");
        f.Body(0.03f).Ball(new(0, 0.44f, 0.12f), new Vector3(0.06f, 0.11f, 0.05f), "#F2DCC4");
        foreach (var side in new[] { -1, 1 })
        {
            f.Body().Ball(new(side * 0.17f, 0.58f, 0.11f), new Vector3(0.06f, 0.09f, 0.03f), ink);
            f.Body().Ball(new(side * 0.27f, 0.4f, 0.085f), new Vector3(0.08f, 0.05f, 0.03f), "#F0A090");
            f.Body().Stick(new(side * 0.1f, 0.75f, 0.09f), new(side * 0.26f, 0.72f, 0.07f), 0.025f, 0.018f, "#9A6A48");
        }
        // The mouth is two strokes that meet in the lowest point, 0.22, and end at 0.27, which
        // makes a smile. The second adds no Body(), so both stay one piece.
        f.Body().Stick(new(-0.11f, 0.27f, 0.11f), new(0, 0.22f, 0.12f), 0.025f, 0.025f, lips);
        f.Stick(new(0, 0.22f, 0.12f), new(0.11f, 0.27f, 0.11f), 0.025f, 0.025f, lips);
    }

    static void Statue(Figure f)
    {
        f.Box(new(0, 0.14f, 0), new(0.44f, 0.14f, 0.36f), 0.03f, "#9C9CAC");
        f.Body(0.05f);
        f.Drum(new(0, 0.26f, 0), new(0, 1.05f, 0), 0.32f, 0.16f, 0.04f, "#C8CCD8");
        f.Ball(new(0, 1.26f, 0.02f), 0.23f, "#C8CCD8");
        f.Ball(new(0, 1.25f, -0.07f), new Vector3(0.28f, 0.3f, 0.24f), "#B4B8C8");
        // The arms run from the shoulders to hands only 0.03 from the middle, so they look folded
        // in front of the chest.
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.18f, 0.98f, 0.02f), new(side * 0.03f, 0.82f, 0.24f), 0.075f, 0.06f, "#C8CCD8");
        // The last argument closes the eyes.
        Creatures.Eyes(f, new(0, 1.26f, 0.24f), 0.08f, 0.035f, true);
    }

    static void Stall(Figure f)
    {
        f.Box(new(0, 0.24f, 0.06f), new(0.78f, 0.24f, 0.26f), 0.02f, wood);
        f.Body();
        f.Box(new(0, 0.5f, 0.08f), new(0.84f, 0.03f, 0.32f), 0.01f, "#D8A868");
        string[] fruit = ["#E84848", "#F0A030", "#78B848", "#E84848", "#9060C0", "#F0D048"];
        for (var i = 0; i < 6; i++)
            for (var j = 0; j < 2; j++)
            {
                f.Body();
                // Two rows of six, each kind in its own column. The counter's top is at 0.53 and
                // the fruit's middle at 0.6 with radius 0.1, so it sinks in slightly and does not
                // seem to hover.
                f.Ball(new(-0.62f + i * 0.25f, 0.6f, 0.0f + j * 0.2f), 0.1f, fruit[i], Finish.Glass);
            }
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.76f, 0.4f, -0.1f), new(side * 0.76f, 1.3f, -0.1f), 0.035f, 0.035f, darkWood);
        // Tips the awning down to the front. The posts are placed before this and stay upright.
        f.At(new(0, 1.22f, 0.04f), turnX: 24);
        for (var i = 0; i < 7; i++)
        {
            f.Body();
            // Seven strips, 0.26 apart and 0.13 to 0.14 in radius, touch each other and make the
            // cloth. Even ones are red, so both edges are too; Squash flattens the round sticks to
            // about a third.
            f.Stick(new(-0.78f + i * 0.26f, 0, -0.4f), new(-0.78f + i * 0.26f, 0, 0.36f), 0.13f, 0.14f, i % 2 == 0 ? "#D84848" : "#FFF8EC").Squash(1, 1, 0.35f);
        }
        f.Back();
    }

    static void Bench(Figure f)
    {
        foreach (var side in new[] { -1, 1 }) f.Box(new(side * 0.58f, 0.17f, 0), new(0.05f, 0.17f, 0.18f), 0.02f, "#5C6070", Finish.Metal);
        f.Body();
        // Three slats for the seat, and two more above them for the back, set behind at -0.22.
        for (var i = 0; i < 3; i++) f.Box(new(0, 0.36f, -0.12f + i * 0.14f), new(0.72f, 0.03f, 0.055f), 0.015f, "#C08C54");
        for (var i = 0; i < 2; i++) f.Box(new(0, 0.56f + i * 0.16f, -0.22f), new(0.72f, 0.055f, 0.025f), 0.015f, "#C08C54");
        // A forgotten doll.
        f.Body(0.03f);
        // The doll's positions are written out around x = 0.26, with no frame of its own; to move
        // it, change that number in all the lines down to its eyes.
        f.Ball(new(0.26f, 0.48f, 0), new Vector3(0.1f, 0.13f, 0.09f), "#7C5CC0");
        f.Stick(new(0.2f, 0.42f, 0.08f), new(0.16f, 0.38f, 0.24f), 0.045f, 0.045f, "#FBDCCB");
        f.Stick(new(0.32f, 0.42f, 0.08f), new(0.36f, 0.38f, 0.24f), 0.045f, 0.045f, "#FBDCCB");
        f.Body();
        f.Ball(new(0.26f, 0.72f, 0.02f), 0.14f, "#FBDCCB", Finish.Skin);
        f.Ball(new(0.26f, 0.76f, -0.04f), 0.155f, "#F08CA8", Finish.Hair);
        foreach (var side in new[] { -1, 1 })
            f.Lock(new(0.26f + side * 0.12f, 0.82f, -0.02f), new(0.26f + side * 0.32f, 0.84f, 0), new(0.26f + side * 0.26f, 0.56f, 0.04f), 0.055f,
                0.02f, "#F08CA8", new(0.26f, 0.7f, 0));
        Creatures.Eyes(f, new(0.26f, 0.71f, 0.155f), 0.055f, 0.02f);
    }

    static void Well(Figure f)
    {
        f.Drum(new(0, 0, 0), new(0, 0.42f, 0), 0.5f, 0.47f, 0.04f, stone).Rough(0.012f, 16);
        // The shaft is cut from above the rim down to 0.2 and no further, so it has a floor that
        // one sees as the water.
        f.Drum(new(0, 0.2f, 0), new(0, 0.6f, 0), 0.36f, 0.36f, 0, "#3C6C9C").Cut();
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.46f, 0.3f, 0), new(side * 0.46f, 1.1f, 0), 0.045f, 0.045f, darkWood);
        f.Body();
        f.Stick(new(-0.46f, 0.92f, 0), new(0.46f, 0.92f, 0), 0.05f, 0.05f, wood);
        // The roof is turned a quarter so that its ridge runs from post to post. Back() has to
        // follow before the bucket, which belongs to the unturned frame.
        f.At(Vector3.Zero, turnY: 90).Wedge(new(0, 1.06f, 0), 0.4f, 0.32f, 0.62f, 0.02f, "#C85040");
        f.Back().Body();
        f.Drum(new(0, 0.52f, 0), new(0, 0.7f, 0), 0.1f, 0.13f, 0.01f, "#C08C54");
    }

    static void Board(Figure f)
    {
        foreach (var side in new[] { -1, 1 }) f.Stick(new(side * 0.5f, 0, 0), new(side * 0.5f, 1.0f, 0), 0.05f, 0.05f, darkWood);
        f.Body();
        f.Box(new(0, 0.7f, 0.04f), new(0.56f, 0.32f, 0.04f), 0.02f, "#C8945C");
        // The paler field is a stain right through the board, and leaves a rim of about 0.08 in
        // the darker wood.
        f.Box(new(0, 0.7f, 0), new(0.48f, 0.25f, 1), 0, "#DEB478").Stain();
        f.Body();
        // Each note has its middle, half width, half height and colour; they differ so that the
        // board looks used. Depth 0.085 lets them stand out just a little from the board's front
        // at 0.08.
        foreach (var (x, y, w, h, c) in new[] { (-0.28f, 0.76f, 0.13f, 0.14f, "#FFF8E8"), (0.04f, 0.7f, 0.12f, 0.17f, "#FFFFFF"),
            (0.32f, 0.78f, 0.1f, 0.11f, "#FFE890"), (0.3f, 0.54f, 0.12f, 0.07f, "#D8ECFF") })
            f.Box(new(x, y, 0.085f), new(w, h, 0.008f), 0.004f, c);
        f.Body();
        f.Wedge(new(0, 1.02f, 0.02f), 0.66f, 0.16f, 0.12f, 0.02f, "#B85040");
    }

    /// <summary>One, two or three; the same on top and in front, so that one can read it from above.</summary>
    static void Dice(Figure f, int step)
    {
        // The middle of the die becomes the origin, so a face lies 0.38 away in each direction. At
        // height 0.42 the die's underside is 0.04 above the ground.
        f.At(new(0, 0.42f, 0));
        f.Box(Vector3.Zero, new(0.38f, 0.38f, 0.38f), 0.07f, "#FFF8EC");
        // Puts the same dot on the front and on the top. On the front y counts downwards, on the
        // top towards the viewer, so the two patterns join up over the edge. As stains, the dots
        // need the box to be the current piece.
        void Dot(float x, float y)
        {
            f.Ball(new(x, -y, 0.38f), 0.1f, "#D84848").Stain();
            f.Ball(new(x, 0.38f, y), 0.1f, "#D84848").Stain();
        }
        // Step 0 gives the middle dot alone, step 1 the two in the corners, and step 2 all three;
        // the number shown is thus step + 1.
        if (step != 1) Dot(0, 0);
        if (step > 0)
        {
            Dot(-0.2f, -0.2f);
            Dot(0.2f, 0.2f);
        }
        f.Back();
    }

    /// <summary>What burns on a lantern post that "waits" (Yard.LanternPost); the post itself belongs to the map.</summary>
    static void LanternLights(Figure f, int step)
    {
        // Two lights hang at the sides and one above them in the middle; the posts' lanterns must
        // be at the same places.
        foreach (var (x, y) in ((float, float)[])[(-0.34f, 1.32f), (0.34f, 1.32f), (0, 1.74f)])
        {
            f.Body().Ball(new(x, y, 0.02f), new Vector3(0.125f, 0.16f, 0.12f), "#FF9E3A", Finish.Glow);
            // With each step the bright core rises by 0.012 and grows by 0.008 in half height; in
            // step 2 it is 0.024 higher than at first. The orange light around it keeps its size.
            f.Ball(new(x, y - 0.03f + 0.012f * step, 0.1f), new Vector3(0.07f, 0.09f + 0.008f * step, 0.06f), "#FFF0B8", Finish.Glow);
        }
    }
}
