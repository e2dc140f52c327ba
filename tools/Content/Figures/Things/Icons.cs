/*
 * Builds the pictures for buttons and lists and registers them by name, with a prefix that sets
 * them apart from other things in the same dictionary. A stored delegate draws only when it is
 * run, mostly by combining shared shapes such as Star, Shield or Arrow at different places and
 * colours. Positive z faces the viewer, so a symbol on top of a shape needs the larger z. The
 * Figure holds the state between calls: Body starts a new group, Cut and Stain work on the group
 * begun last, and At places what follows until its matching Back. Reordering calls therefore
 * changes the picture.
 */
using System.Numerics;

namespace Velmoria.Content.Figures.Things;

/// <summary>
/// Small clay pictures for buttons and lists, inside a ball of radius 1 around the origin. Each has one clear outline
/// and one main colour: they are seen at 25 to 68 pixels.
/// </summary>
static class Icons
{
    /// <summary>
    /// Colours shared by several icons; a change here recolours all of their users, while the
    /// literals in the methods stay as they are.
    /// </summary>
    const string gold = "#F8C440", steel = "#D4DCEC", wood = "#A4683C", leather = "#B8743C", paper = "#FFF2D4", red = "#E84C54", blue = "#4C90E8",
        green = "#54B860", violet = "#9C6CE0", ink = "#3C2C48";

    public static void Register(Dictionary<string, Action<Figure, int>> all)
    {
        // Puts "icon-" before the name and drops the step, so an icon looks the same at every
        // step. Adding a name twice keeps the later drawing.
        void Add(string name, Action<Figure> make) => all["icon-" + name] = (f, _) => make(f);
        Add("bag", Bag);
        Add("magic", f => { Book(f, "#6C4CC0"); Star(f, new(0, 0.42f, 0.35f), 0.42f, gold); });
        // The star is set back to z -0.12 while the fist begins around z 0.1 and reaches past 0.5,
        // so the fist stands before it.
        Add("skills", f => { Star(f, new(0, 0.1f, -0.12f), 0.95f, "#F08838"); Fist(f); });
        Add("status", f => Bust(f, "#4C90E8", "#FBD8BC", "#7C4C2C"));
        Add("equip", f => { Plate(f, "#7C9CD0"); });
        Add("options", f => Sliders(f));
        Add("system", f => Gear(f, new(0, 0, 0), 0.72f, "#98A4C0"));
        Add("help", f => Glyph(f, "?", "#58B8E8"));
        Add("quest", Scroll);
        Add("formation", f => { Pawn(f, new(-0.5f, -0.3f, 0.25f), blue); Pawn(f, new(0.5f, -0.3f, 0.25f), green); Pawn(f, new(0, 0.1f, -0.3f), red); });
        Add("title", House);
        Add("upgrade", Anvil);
        // Not a book: everybody took that for the journal.
        Add("save", f => Disk(f, "#5C9CF0"));
        // The arrow runs at z 0.3 to 0.4, clear of the disk's front parts, which end at 0.19.
        Add("load", f => { Disk(f, "#C87830"); Arrow(f, new(0, 0.95f, 0.3f), new(0, 0.0f, 0.4f), "#FFFFFF", 0.14f); });
        Add("cup-maid", f => Cup(f, "#F0A0B8"));
        Add("cup-bronze", f => Cup(f, "#D08848"));
        Add("cup-silver", f => Cup(f, "#D4DCEC"));
        Add("cup-gold", f => Cup(f, gold));
        Add("monsters", f => { Book(f, "#B84858"); Drop(f, new(0, 0.3f, 0.45f), 0.4f, "#58D0B0"); });
        Add("unison", f => { Ring(f, new(-0.3f, 0, 0), 0.46f, "#F06878", 0); Ring(f, new(0.3f, 0, 0.1f), 0.46f, blue, 1); Star(f, new(0, 0, 0.32f), 0.3f, gold); });
        Add("unison-magic", f => { Drop(f, new(-0.36f, -0.1f, 0), 0.6f, "#F06878"); Drop(f, new(0.36f, -0.1f, 0), 0.6f, blue); Star(f, new(0, 0.35f, 0.4f), 0.42f, gold); });
        Add("heal", f => { Heart(f, Vector3.Zero, 1, "#F05878"); Cross(f, new(0, 0.02f, 0.4f), 0.46f, "#FFE04A"); });
        Add("potion", f => Potion(f, "#F05878", null));
        Add("potion-one", f => Potion(f, "#58B8E8", "1"));
        Add("sword", f => Sword(f, steel, gold, red));
        Add("clothes", Clothes);
        Add("keepsakes", Keepsakes);
        Add("ring", f => { f.Body().Ring(new(0, -0.18f, 0), new(0, 0.35f, 1), 0.5f, 0.13f, gold, Finish.Metal); Gem(f, new(0, 0.52f, 0.15f), 0.34f, "#58C8E8"); });
        Add("stone", f => Gem(f, Vector3.Zero, 0.85f, "#C060E0"));
        Add("menu", Menu);
        Add("map", Map);
        Add("light", f => Sun(f));
        Add("shadow", f => Moon(f, "#8C6CD0"));
        Add("void", f => { f.Body().Ball(Vector3.Zero, 0.5f, "#2C2440", Finish.Glass); f.Body().Ring(Vector3.Zero, new(0.25f, 0.9f, 0.3f), 0.82f, 0.1f, "#78C8D8", Finish.Metal); });
        Add("rod", Rod);
        Add("katana", f => Katana(f));
        Add("doll", f => Doll(f));
        Add("log", f => Bubble(f));
        // The second sword is turned half round the vertical, which mirrors its lean so that the
        // two cross, and is set 0.25 back to keep the blades apart. The first At changes nothing
        // itself, but gives the Back in the middle something to undo.
        Add("attack", f => { f.At(Vector3.Zero, turnZ: 0); Sword(f, steel, gold, blue); f.Back().At(new(0, 0, -0.25f), turnY: 180); Sword(f, steel, gold, red); f.Back(); });
        Add("guard", f => Shield(f, "#4C80D0", gold));
        Add("flee", Boot);
        // Triangle starts no body of its own, so Body must come first; without it the triangle
        // would join the gear's group.
        Add("auto", f => { Gear(f, Vector3.Zero, 0.62f, "#58B8A0"); f.Body(); Triangle(f, new(0.03f, 0, 0.3f), 0.3f, "#FFFFFF"); });
        Add("repeat", f => Turn(f, "#F0A040"));
        Add("switch", f => { Arrow(f, new(-0.75f, 0.32f, 0), new(0.8f, 0.32f, 0), red, 0.17f); Arrow(f, new(0.75f, -0.34f, 0), new(-0.8f, -0.34f, 0), blue, 0.17f); });
        // Borrows the figure of another thing by name. At moves it down and turns it to suit the
        // icon, and has to be set before the drawing call.
        Add("board", f => { f.At(new(0, -0.72f, 0), turnY: 35); Thing.Draw(f, "ship"); f.Back(); });
        Add("walking", f => { f.At(new(0, -0.9f, 0)); Thing.Draw(f, "walking-house"); f.Back(); });
        Add("leave", f => Arrow(f, new(0, 0.8f, 0), new(0, -0.85f, 0), green, 0.24f));

        Add("poison", f => { Drop(f, new(0, -0.1f, 0), 0.85f, "#9C54C8"); Skull(f); });
        Add("paralysis", f => Bolt(f, "#FFD838"));
        Add("sleep", f => { Letter(f, "Z", new(-0.26f, -0.24f, 0), 0.92f, "#78A8F0"); Letter(f, "Z", new(0.56f, 0.56f, 0), 0.5f, "#A8C8FF"); });
        Add("confusion", f => Spiral(f, "#F088C0"));
        Add("rage", f => Anger(f));
        Add("idle", f => Snail(f));
        Add("fatigue", f => Weight(f));
        Add("virus", f => Germ(f));
        Add("float", f => Wing(f, "#D8F0FF"));
        Add("dwarf", f => { Mushroom(f); });
        // Three stars about a third of a turn apart. Their y and z factors, -0.32 and 0.66, follow
        // the slope of the tilted ring: measured against its axis (0, 1, 0.45) they nearly cancel,
        // so the stars sit on the ring. Change the axis and these must change too.
        Add("swoon", f => { f.Body().Ring(new(0, 0, 0), new(0, 1, 0.45f), 0.72f, 0.07f, "#F0E4FF"); for (var i = 0; i < 3; i++) Star(f,
            new(MathF.Sin(i * 2.1f) * 0.72f, MathF.Cos(i * 2.1f) * -0.32f, MathF.Cos(i * 2.1f) * 0.66f), 0.34f, gold); });
        Add("steal", f => Hand(f));
        Add("strength", f => Arm(f));
        Add("defence", f => Shield(f, "#68A8E8", steel));
        Add("mind", f => Brain(f));
        Add("speed", Boot);
        Add("hp", f => Heart(f, Vector3.Zero, 0.95f, "#F05878"));
        Add("mp", f => Drop(f, new(0, -0.1f, 0), 0.92f, blue));
        Add("hp-regen", f => { Heart(f, Vector3.Zero, 0.9f, "#58C868"); Cross(f, new(0, 0.02f, 0.36f), 0.3f, "#FFFFFF"); });
        Add("mp-regen", f => { Drop(f, new(0, -0.1f, 0), 0.9f, "#58B8E8"); Cross(f, new(0, -0.25f, 0.5f), 0.3f, "#FFFFFF"); });
        Add("clock", Clock);
        Add("critical", f => { Star(f, Vector3.Zero, 1.0f, red); Star(f, new(0, 0, 0.2f), 0.55f, "#FFE878"); });
        // Three sticks make the crack, each starting where the last one ended. Their z of 0.34 to
        // 0.4 keeps them before the shield's face at 0.2.
        Add("break", f => { Shield(f, "#98A0B4", steel); f.Body(); f.Stick(new(0.1f, 0.75f, 0.34f), new(-0.16f, 0.2f, 0.4f), 0.06f, 0.06f,
            ink); f.Stick(new(-0.16f, 0.2f, 0.4f), new(0.14f, -0.1f, 0.4f), 0.06f, 0.06f, ink); f.Stick(new(0.14f, -0.1f, 0.4f),
            new(-0.06f, -0.6f, 0.34f), 0.06f, 0.05f, ink); });
        Add("exp", f => { Scroll(f); Star(f, new(0, 0, 0.34f), 0.42f, "#58C868"); });
        Add("points", f => Star(f, Vector3.Zero, 1.0f, gold));
        Add("gold", Coins);
        Add("ward-1", f => { Shield(f, "#F4F4FF", "#58B8E8"); Arrow(f, new(-0.4f, 0, 0.45f), new(0.42f, 0, 0.45f), "#58B8E8", 0.1f); });
        Add("ward-2", f => { Shield(f, "#F0D080", "#E87838"); Star(f, new(0, 0, 0.36f), 0.36f, "#E87838"); });
        Add("ward-3", f => { Shield(f, "#B89CE8", "#5C3CA0"); f.Body(); f.Ball(new(0, 0, 0.36f), 0.24f, "#5C3CA0", Finish.Glass); });
        // The loop variables are new in each round, so every stored delegate keeps its own colour
        // although it runs much later.
        foreach (var (name, color) in new[] { ("boss-1", red), ("boss-2", violet), ("boss-3", blue), ("boss-4", green), ("boss-5", "#8088A8") }) Add(name, f => Crown(f, color));
        Add("empty", f => f.Body().Ring(Vector3.Zero, Vector3.UnitZ, 0.55f, 0.07f, "#8088A8"));
        Add("player", f => { f.Body().Drum(new(0, -0.9f, 0), new(0, 0.1f, 0), 0.02f, 0.5f, 0.01f, red); f.Body(); f.Ball(new(0, 0.36f, 0), 0.5f,
            red); f.Body(); f.Ball(new(0, 0.36f, 0.36f), 0.22f, "#FFFFFF"); });
    }

    /// <summary>
    /// Draws five tapering arms from the centre, 72 degrees apart, the first pointing straight up.
    /// An arm is 0.9 of size long with a tip radius of 0.07, so a star of size 1 reaches 0.97 and
    /// stays within the unit ball. Starts its own body, so callers need not.
    /// </summary>
    internal static void Star(Figure f, Vector3 at, float size, string color)
    {
        f.Body(size * 0.12f);
        for (var i = 0; i < 5; i++)
        {
            var a = i * MathF.Tau / 5;
            f.Stick(at, at + new Vector3(MathF.Sin(a), MathF.Cos(a), 0) * size * 0.9f, size * 0.34f, size * 0.07f, color, Finish.Metal).Facing(Vector3.UnitZ).Flat(0.6f);
        }
    }

    /// <summary>For those among the great who share an icon.</summary>
    static void Crown(Figure f, string color)
    {
        f.Body();
        f.Drum(new(0, 0, -0.14f), new(0, 0, 0.1f), 0.92f, 0.92f, 0.06f, color, Finish.Glass);
        f.Body(0.03f);
        f.Box(new(0, -0.34f, 0.2f), new(0.5f, 0.12f, 0.08f), 0.04f, gold, Finish.Metal);
        for (var i = -1; i <= 1; i++)
        {
            // The outer points lean outwards, from 0.38 to 0.52, and end 0.06 lower than the
            // middle one: tips at 0.30, 0.36 and 0.30. The balls repeat the same sums 0.06 higher,
            // so both lines must change together.
            f.Stick(new(i * 0.38f, -0.3f, 0.2f), new(i * 0.52f, 0.36f - Math.Abs(i) * 0.06f, 0.2f), 0.2f, 0.05f, gold, Finish.Metal).Facing(Vector3.UnitZ).Flat(0.5f);
            f.Ball(new(i * 0.52f, 0.42f - Math.Abs(i) * 0.06f, 0.2f), 0.09f, gold, Finish.Metal);
        }
    }

    /// <summary>
    /// Two tapering sticks run from the lobes to one shared tip. The lobes stand 0.42 of size off
    /// the middle with radius 0.46, so they overlap there and leave no slit.
    /// </summary>
    static void Heart(Figure f, Vector3 at, float size, string color)
    {
        f.Body(size * 0.16f);
        foreach (var side in new[] { -1, 1 })
            f.Stick(at + new Vector3(side * size * 0.42f, size * 0.3f, 0), at + new Vector3(0, -size * 0.72f, 0), size * 0.46f, size * 0.08f, color, Finish.Glass).Facing(Vector3.UnitZ).Flat(0.75f);
    }

    /// <summary>
    /// Here size is half the length of a bar, not the whole: 0.46 gives a cross 0.92 wide. Both
    /// bars share one body and one centre.
    /// </summary>
    internal static void Cross(Figure f, Vector3 at, float size, string color)
    {
        f.Body();
        f.Box(at, new(size, size * 0.34f, size * 0.25f), size * 0.1f, color);
        f.Box(at, new(size * 0.34f, size, size * 0.25f), size * 0.1f, color);
    }

    /// <summary>
    /// The point rises further above the given place than the ball hangs below it, so callers pass
    /// a slightly low position. With size 0.92 at y -0.1 the drop runs from about -0.85 to 0.85.
    /// </summary>
    static void Drop(Figure f, Vector3 at, float size, string color)
    {
        f.Body(size * 0.3f);
        f.Ball(at + new Vector3(0, -size * 0.16f, 0), size * 0.66f, color, Finish.Glass);
        f.Stick(at, at + new Vector3(0, size * 0.98f, 0), size * 0.4f, size * 0.05f, color, Finish.Glass);
    }

    /// <summary>
    /// The two cones overlap by 0.02 of size around the widest part, which closes the seam. The
    /// position goes into At, so the turn of 22 degrees is about the gem's own axis and the heights
    /// are local.
    /// </summary>
    static void Gem(Figure f, Vector3 at, float size, string color)
    {
        f.Body();
        f.At(at, turnY: 22);
        f.Drum(new(0, size * 0.2f, 0), new(0, size * 0.62f, 0), size * 0.95f, size * 0.55f, 0.01f, color, Finish.Glass);
        f.Drum(new(0, -size * 0.95f, 0), new(0, size * 0.22f, 0), 0.03f, size * 0.95f, 0.01f, color, Finish.Glass);
        f.Back();
    }

    /// <summary>
    /// Tilt is a choice rather than an angle: 0 leans the axis to x -0.15 and 1 to 0.15, so a pair
    /// with 0 and 1 leans opposite ways.
    /// </summary>
    static void Ring(Figure f, Vector3 at, float radius, string color, int tilt) =>
        f.Body().Ring(at, new Vector3(tilt * 0.3f - 0.15f, 0.2f, 1), radius, 0.13f, color, Finish.Metal);

    static void Bag(Figure f)
    {
        f.Body(0.2f);
        f.Ball(new(0, -0.22f, 0), new Vector3(0.78f, 0.7f, 0.6f), leather);
        f.Drum(new(0, 0.2f, 0), new(0, 0.66f, 0), 0.3f, 0.44f, 0.06f, leather);
        f.Body();
        // The neck widens upwards and is about 0.35 in radius at this height, so a ring of 0.37
        // lies round it like a cord.
        f.Ring(new(0, 0.36f, 0), Vector3.UnitY, 0.37f, 0.09f, gold, Finish.Metal);
        f.Body();
        f.Box(new(0, -0.18f, 0.56f), new(0.24f, 0.2f, 0.07f), 0.05f, "#8C5428");
        f.Ball(new(0, -0.3f, 0.66f), 0.08f, gold, Finish.Metal);
    }

    static void Book(Figure f, string cover)
    {
        foreach (var side in new[] { -1, 1 })
        {
            // Both halves turn about the spine at x 0, in opposite directions, so their inner
            // edges stay together. Back inside the loop keeps the second turn from adding to the
            // first.
            f.At(new(0, -0.25f, 0), turnY: side * 14);
            f.Body();
            f.Box(new(side * 0.46f, 0, -0.1f), new(0.5f, 0.62f, 0.05f), 0.04f, cover);
            f.Body();
            f.Box(new(side * 0.42f, 0, 0.0f), new(0.42f, 0.54f, 0.08f), 0.05f, paper);
            // The lines of writing are stains with a half depth of 1, far more than the page is
            // thick, so they show on its surface wherever that lies. They must follow the paper
            // box before another Body begins.
            for (var i = 0; i < 3; i++) f.Box(new(side * 0.44f, -0.02f - i * 0.17f, 0), new(0.27f, 0.025f, 1), 0, "#C8A888").Stain();
            f.Back();
        }
    }

    internal static void Fist(Figure f)
    {
        f.Body(0.08f);
        f.Box(new(0, -0.05f, 0.3f), new(0.34f, 0.28f, 0.2f), 0.14f, "#FBD0A8", Finish.Skin);
        // Four fingers 0.175 apart, from x -0.26 to 0.265. A body for each keeps them from running
        // into one block.
        for (var i = 0; i < 4; i++)
        {
            f.Body(0.02f);
            f.Stick(new(-0.26f + i * 0.175f, 0.16f, 0.44f), new(-0.26f + i * 0.175f, -0.1f, 0.54f), 0.1f, 0.1f, "#FBD0A8", Finish.Skin);
        }
        f.Body(0.02f);
        f.Stick(new(-0.32f, -0.2f, 0.5f), new(0.08f, -0.2f, 0.6f), 0.1f, 0.09f, "#FBD0A8", Finish.Skin);
        f.Body();
        f.Drum(new(0, -0.68f, 0.25f), new(0, -0.34f, 0.28f), 0.26f, 0.28f, 0.05f, red);
    }

    static void Bust(Figure f, string coat, string skin, string hair)
    {
        f.Body(0.1f);
        f.Stick(new(-0.4f, -0.62f, 0), new(0.4f, -0.62f, 0), 0.4f, 0.4f, coat);
        f.Body();
        f.Ball(new(0, 0.2f, 0.05f), 0.52f, skin, Finish.Skin);
        f.Body(0.05f);
        f.Ball(new(0, 0.32f, -0.04f), new Vector3(0.6f, 0.56f, 0.56f), hair, Finish.Hair);
        // Opens the hair in front of the face. The hair has its own body, so this cut leaves the
        // skin beneath alone; moved up into the head's group, it would take the face away.
        f.Ball(new(0, -0.1f, 0.62f), new Vector3(0.9f, 0.5f, 0.5f), hair, Finish.Hair).Cut();
        Creatures.Eyes(f, new(0, 0.14f, 0.54f), 0.2f, 0.075f);
    }

    static void Plate(Figure f, string color)
    {
        f.Body(0.12f);
        f.Ball(new(0, 0.12f, 0), new Vector3(0.62f, 0.62f, 0.42f), color, Finish.Metal);
        f.Drum(new(0, -0.72f, 0), new(0, 0, 0), 0.5f, 0.46f, 0.06f, color, Finish.Metal).Flat(0.75f);
        // The neck hole, from y 0.42 upwards. Its half depth of 0.7 exceeds the chest's 0.42, so
        // it goes right through. The shoulders come in later bodies and are not cut.
        f.Ball(new(0, 0.82f, 0.05f), new Vector3(0.3f, 0.4f, 0.7f), color, Finish.Metal).Cut();
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Ball(new(side * 0.68f, 0.4f, 0), new Vector3(0.3f, 0.26f, 0.32f), gold, Finish.Metal);
        }
        f.Body();
        f.Ball(new(0, 0.06f, 0.42f), 0.13f, red, Finish.Glass);
        // The belt's radii and its Flat value are a little larger than those of the waist, so it
        // lies just outside; resizing the waist means resizing the belt.
        f.Drum(new(0, -0.42f, 0), new(0, -0.28f, 0), 0.52f, 0.51f, 0.02f, "#8C5428").Flat(0.77f);
    }

    /// <summary>
    /// Disc and teeth are proportional to size, but the thickness stays at 0.16. The teeth span
    /// 0.76 to 1.28 of size, rooted inside the disc at 0.92. The full radius is therefore larger
    /// than size: 0.72 reaches about 0.92.
    /// </summary>
    static void Gear(Figure f, Vector3 at, float size, string color)
    {
        f.Body(0.04f);
        f.Drum(at + new Vector3(0, 0, -0.16f), at + new Vector3(0, 0, 0.16f), size * 0.92f, size * 0.92f, 0.05f, color, Finish.Metal);
        for (var i = 0; i < 8; i++)
        {
            f.At(at, turnZ: i * 45);
            f.Box(new(0, size * 1.02f, 0), new(size * 0.2f, size * 0.26f, 0.16f), 0.05f, color, Finish.Metal);
            f.Back();
        }
        // The hole comes last because it has to pierce the finished disc. It runs from -1 to 1 in
        // z, well beyond the thickness on both sides.
        f.Drum(at + new Vector3(0, 0, -1), at + new Vector3(0, 0, 1), size * 0.38f, size * 0.38f, 0, color).Cut();
    }

    static void Sliders(Figure f)
    {
        string[] colors = [red, gold, "#58B8E8"];
        for (var i = 0; i < 3; i++)
        {
            var y = 0.55f - i * 0.55f;
            f.Body();
            f.Stick(new(-0.78f, y, 0), new(0.78f, y, 0), 0.1f, 0.1f, "#B8C0D4", Finish.Metal);
            f.Body();
            // The knobs stand at x -0.32, 0.34 and -0.08 from top to bottom, so that the three
            // rails look set differently.
            f.Ball(new(i == 1 ? 0.34f : -0.32f + i * 0.12f, y, 0.08f), 0.25f, colors[i], Finish.Glass);
        }
    }

    /// <summary>
    /// Strokes a letter as a line through points, scaled by size about the given place. Only "Z"
    /// and "1" have cases; whatever else is passed, the "?" from Glyph included, gets the question
    /// mark's curve without its dot.
    /// </summary>
    internal static void Letter(Figure f, string letter, Vector3 at, float size, string color)
    {
        Vector3[] points = letter switch
        {
            "Z" => [new(-0.5f, 0.6f, 0), new(0.5f, 0.6f, 0), new(-0.5f, -0.6f, 0), new(0.5f, -0.6f, 0)],
            "1" => [new(-0.3f, 0.3f, 0), new(0.05f, 0.6f, 0), new(0.05f, -0.6f, 0)],
            _ => [new(-0.42f, 0.32f, 0), new(-0.3f, 0.66f, 0), new(0.05f, 0.78f, 0), new(0.38f, 0.6f, 0), new(0.42f, 0.28f, 0), new(0.2f, 0.02f, 0), new(0.02f, -0.18f, 0), new(0, -0.36f, 0)],
        };
        f.Body(0.04f * size);
        // Starts at 1 because each stick joins a point to the one before: four points make three
        // strokes. Sharing the end points closes the corners.
        for (var i = 1; i < points.Length; i++) f.Stick(at + points[i - 1] * size, at + points[i] * size, 0.16f * size, 0.16f * size, color);
    }

    static void Glyph(Figure f, string letter, string color)
    {
        Letter(f, letter, new(0, 0.1f, 0), 1.05f, color);
        f.Body();
        // The dot's top is at -0.54, and the curve above ends near -0.45 with its stroke included,
        // which leaves a narrow gap. It is drawn for whichever letter is given.
        f.Ball(new(0, -0.74f, 0), 0.2f, color);
    }

    static void Scroll(Figure f)
    {
        f.Body();
        f.Box(new(0, 0, 0), new(0.52f, 0.62f, 0.05f), 0.03f, paper);
        // The fourth line is shorter and moved left by the same amount: -0.12 - 0.22 and 0 - 0.34
        // both start at -0.34, so the left margin stays straight.
        for (var i = 0; i < 4; i++) f.Box(new(i == 3 ? -0.12f : 0, 0.36f - i * 0.22f, 0), new(i == 3 ? 0.22f : 0.34f, 0.03f, 1), 0, "#A87C5C").Stain();
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            f.Stick(new(-0.56f, side * 0.68f, 0.04f), new(0.56f, side * 0.68f, 0.04f), 0.15f, 0.15f, "#F0D8A4");
            f.Body();
            f.Stick(new(-0.74f, side * 0.68f, 0.04f), new(0.74f, side * 0.68f, 0.04f), 0.08f, 0.08f, red);
        }
    }

    /// <summary>
    /// The given place is neither foot nor head: the figure reaches 0.55 below it and 0.54 above.
    /// </summary>
    static void Pawn(Figure f, Vector3 at, string color)
    {
        f.Body(0.06f);
        f.Drum(at + new Vector3(0, -0.55f, 0), at + new Vector3(0, 0.1f, 0), 0.36f, 0.12f, 0.05f, color);
        f.Ball(at + new Vector3(0, 0.28f, 0), 0.26f, color);
    }

    static void House(Figure f)
    {
        f.Body();
        f.Box(new(0, -0.32f, 0), new(0.58f, 0.46f, 0.4f), 0.03f, paper);
        f.Body();
        // The roof starts at 0.08, a little below the wall's top at 0.14, so no gap shows under
        // the eaves.
        f.Wedge(new(0, 0.08f, 0), 0.86f, 0.76f, 0.52f, 0.03f, red);
        f.Body();
        f.Box(new(0, -0.44f, 0.42f), new(0.19f, 0.33f, 0.03f), 0.02f, wood);
    }

    static void Anvil(Figure f)
    {
        f.Body(0.1f);
        f.Box(new(0.05f, -0.1f, 0), new(0.6f, 0.18f, 0.26f), 0.05f, "#6C7488", Finish.Metal);
        f.Stick(new(-0.5f, -0.06f, 0), new(-0.92f, 0.0f, 0), 0.17f, 0.05f, "#6C7488", Finish.Metal);
        f.Box(new(0.05f, -0.42f, 0), new(0.26f, 0.2f, 0.2f), 0.04f, "#6C7488", Finish.Metal);
        f.Box(new(0.05f, -0.72f, 0), new(0.48f, 0.12f, 0.28f), 0.04f, "#6C7488", Finish.Metal);
        // The hammer is built upright round its own head and then leaned over by this placement.
        // Back must come before the star, which is given in the icon's own coordinates.
        f.At(new(0.18f, 0.42f, 0.1f), turnZ: -34);
        f.Body();
        f.Stick(new(0, 0, 0), new(0, 0.78f, 0), 0.07f, 0.08f, wood);
        f.Body();
        f.Box(new(0, 0, 0), new(0.34f, 0.17f, 0.17f), 0.04f, steel, Finish.Metal);
        f.Back();
        Star(f, new(-0.46f, 0.38f, 0.2f), 0.24f, "#FFE050");
    }

    static void Disk(Figure f, string color)
    {
        f.Body(0.02f);
        // The front is at z 0.12. Shutter and label start at 0.10 and the notch at 0.15, inside
        // what lies behind them, while the lines on the label start exactly at its face, 0.16. A
        // thicker disk needs all of these moved forward.
        f.Box(new(0, 0, 0), new(0.84f, 0.84f, 0.12f), 0.09f, color);
        f.Body(0.02f);
        f.Box(new(0.06f, 0.54f, 0.13f), new(0.44f, 0.28f, 0.03f), 0.03f, steel, Finish.Metal);
        f.Box(new(0.26f, 0.54f, 0.17f), new(0.1f, 0.18f, 0.02f), 0.01f, "#3A4460");
        f.Body(0.02f);
        f.Box(new(0, -0.34f, 0.13f), new(0.6f, 0.42f, 0.03f), 0.03f, "#FFF8E8");
        foreach (var y in (float[])[-0.16f, -0.36f, -0.56f]) f.Box(new(0, y, 0.17f), new(0.42f, 0.03f, 0.01f), 0, "#C8A878");
    }

    internal static void Arrow(Figure f, Vector3 from, Vector3 to, string color, float thick)
    {
        // The two ends must differ, since normalising a zero vector yields NaN in every coordinate
        // that follows.
        var along = Vector3.Normalize(to - from);
        f.Body(0.02f);
        f.Stick(from, to - along * thick * 2.2f, thick, thick, color).Facing(Vector3.UnitZ).Flat(0.7f);
        // The head starts 2.8 thicknesses before the tip and the shaft ends at 2.2, so they
        // overlap. From y 0.8 to -0.85 with thickness 0.24, the head begins near -0.18 and the
        // shaft stops near -0.32. Keep the arrow longer than 2.8 times its thickness.
        f.Drum(to - along * thick * 2.8f, to, thick * 2.3f, 0.02f, 0.01f, color).Facing(Vector3.UnitZ).Flat(0.5f);
    }

    static void Cup(Figure f, string color)
    {
        foreach (var side in new[] { -1, 1 }) f.Body().Ring(new(side * 0.56f, 0.38f, 0), Vector3.UnitZ, 0.22f, 0.07f, color, Finish.Metal);
        f.Body(0.08f);
        f.Drum(new(0, 0, 0), new(0, 0.8f, 0), 0.26f, 0.58f, 0.05f, color, Finish.Metal);
        // A rounded bottom for the bowl, in the same body, joining it to the stem below.
        f.Ball(new(0, 0.06f, 0), new Vector3(0.44f, 0.34f, 0.44f), color, Finish.Metal);
        f.Stick(new(0, -0.1f, 0), new(0, -0.6f, 0), 0.12f, 0.12f, color, Finish.Metal);
        f.Body();
        f.Drum(new(0, -0.88f, 0), new(0, -0.56f, 0), 0.46f, 0.34f, 0.04f, "#6C4830");
        Star(f, new(0, 0.34f, 0.5f), 0.24f, "#FFFFFF");
    }

    static void Potion(Figure f, string color, string? letter)
    {
        f.Body(0.14f);
        f.Ball(new(0, -0.28f, 0), 0.62f, color, Finish.Glass);
        f.Drum(new(0, 0.1f, 0), new(0, 0.62f, 0), 0.2f, 0.2f, 0.03f, "#D8F0F8", Finish.Glass);
        f.Body();
        f.Drum(new(0, 0.56f, 0), new(0, 0.9f, 0), 0.19f, 0.23f, 0.04f, wood);
        f.Ring(new(0, 0.52f, 0), Vector3.UnitY, 0.24f, 0.06f, "#D8F0F8", Finish.Glass);
        // A null letter leaves the bottle plain. At z 0.6 the strokes lie close to the front of
        // the glass, whose radius is 0.62.
        if (letter != null) Letter(f, letter, new(0.04f, -0.28f, 0.6f), 0.55f, "#FFFFFF");
    }

    static void Sword(Figure f, string blade, string guard, string grip)
    {
        f.At(new(-0.1f, -0.1f, 0), turnZ: -45);
        f.Body();
        f.Box(new(0, 0.42f, 0), new(0.15f, 0.55f, 0.06f), 0.02f, blade, Finish.Metal);
        // A second placement within the tilted one, so the point follows the blade. The next Back
        // drops only this inner one, and the one at the end drops the tilt. The point starts at
        // 0.95, just under the blade's top at 0.97.
        f.At(new(0, 0.95f, 0)).Wedge(Vector3.Zero, 0.15f, 0.24f, 0.06f, 0.01f, blade, Finish.Metal);
        f.Back();
        // The groove has to be stained before the next Body, while the blade is still the current
        // group.
        f.Box(new(0, 0.4f, 0), new(0.035f, 0.5f, 1), 0, "#A8B4D0", Finish.Metal).Stain();
        f.Body();
        f.Stick(new(-0.34f, -0.16f, 0), new(0.34f, -0.16f, 0), 0.1f, 0.1f, guard, Finish.Metal);
        f.Body();
        f.Stick(new(0, -0.2f, 0), new(0, -0.58f, 0), 0.09f, 0.09f, grip);
        f.Body();
        f.Ball(new(0, -0.68f, 0), 0.14f, guard, Finish.Metal);
        f.Back();
    }

    static void Katana(Figure f)
    {
        f.At(Vector3.Zero, turnZ: -45);
        f.Body();
        // Three points give the curve of the blade, bulging to x 0.16 in the middle, while the
        // thickness falls from 0.11 to 0.05.
        f.Lock(new(0, -0.3f, 0), new(0.16f, 0.4f, 0), new(-0.1f, 1.1f, 0), 0.11f, 0.05f, steel, new(0, 0, -9), 0.5f, Finish.Metal);
        f.Body();
        f.Drum(new(0, -0.36f, 0), new(0, -0.28f, 0), 0.22f, 0.22f, 0.01f, gold, Finish.Metal);
        f.Body();
        f.Stick(new(0, -0.36f, 0), new(-0.06f, -0.95f, 0), 0.1f, 0.1f, "#B83050");
        // The wraps move left by 0.015 for each step of 0.17 down, following the slant of the
        // grip.
        for (var i = 0; i < 3; i++) f.Ball(new(-0.01f - i * 0.015f, -0.5f - i * 0.17f, 0.08f), new Vector3(0.05f, 0.05f, 0.06f), paper).Stain();
        f.Back();
    }

    static void Rod(Figure f)
    {
        f.At(Vector3.Zero, turnZ: -40);
        f.Body();
        f.Stick(new(0, -1.0f, 0), new(0, 0.3f, 0), 0.085f, 0.1f, wood);
        f.Body();
        // The ring's lower edge crosses y 0.28 and the stick ends at 0.3, so the two meet.
        f.Ring(new(0, 0.62f, 0), Vector3.UnitZ, 0.34f, 0.085f, gold, Finish.Metal);
        f.Body();
        f.Ball(new(0, 0.62f, 0.02f), 0.22f, "#58C8F0", Finish.Glass);
        f.Back();
    }

    /// <summary>Head and body of a stuffed friend; ears and face are his own.</summary>
    internal static void Plush(Figure f, string body, bool cheers = false)
    {
        const string plush = "#F4E0C4";
        f.Body(0.05f);
        f.Ball(new(0, -0.5f, 0), new Vector3(0.38f, 0.44f, 0.32f), body);
        foreach (var side in new[] { -1, 1 })
        {
            // Cheering lifts the hands from y -0.42 to 0.1 and further out; shoulders and legs do
            // not change.
            f.Stick(new(side * 0.28f, -0.3f, 0.05f), cheers ? new(side * 0.78f, 0.1f, 0.1f) : new(side * 0.62f, -0.42f, 0.1f), 0.12f, 0.13f, plush);
            f.Stick(new(side * 0.18f, -0.8f, 0.05f), new(side * 0.24f, -0.95f, 0.2f), 0.13f, 0.13f, plush);
        }
        f.Body(0.04f);
        f.Ball(new(0, 0.25f, 0), 0.54f, plush);
    }

    static void Doll(Figure f)
    {
        Plush(f, "#E86880", true);
        Creatures.Eyes(f, new(0, 0.22f, 0.52f), 0.2f, 0.085f);
        // Not a bear: it stands for an octopus and a tortoise as well. A patch and a wisp of wool do for all.
        f.Body();
        f.Ball(new(0.3f, 0.52f, 0.3f), new Vector3(0.2f, 0.17f, 0.14f), "#58A8D8");
        // Three tufts start at 0.74, inside the head, whose top is at 0.79, so they appear to grow
        // from it. The middle one is 0.05 taller.
        foreach (var side in new[] { -1, 0, 1 }) f.Stick(new(side * 0.05f, 0.74f, 0), new(side * 0.2f, 0.98f - 0.05f * MathF.Abs(side), 0), 0.06f, 0.05f, "#E86880");
    }

    /// <summary>Armour on its stand, and a cap on top: coats, caps and costumes share it.</summary>
    static void Clothes(Figure f)
    {
        // Lowers everything by 0.2, since breastplate and cap together would otherwise stand too
        // high for the icon.
        f.At(new(0, -0.2f, 0));
        Plate(f, "#E8A848");
        f.Body(0.05f);
        f.Ball(new(0, 0.78f, 0.05f), new Vector3(0.42f, 0.4f, 0.4f), "#F4F0FF");
        // Removes the cap's ball below y 0.68 and leaves a dome; the brim follows at 0.7 to cover
        // the edge. The breastplate belongs to earlier bodies and stays whole.
        f.Box(new(0, 0.38f, 0), new(1, 0.3f, 1), 0, paper).Cut();
        f.Body();
        f.Ball(new(0, 0.7f, 0.22f), new Vector3(0.5f, 0.09f, 0.4f), "#B8B4E0");
        f.Back();
    }

    /// <summary>A box with a star for a lock: keys, orbs, cards and whatever else one keeps for good are in it.</summary>
    static void Keepsakes(Figure f)
    {
        f.At(new(0, -0.05f, 0), turnX: 16);
        f.Body(0.05f);
        f.Box(new(0, -0.4f, 0), new(0.82f, 0.36f, 0.42f), 0.1f, "#C8743C");
        Bands();
        f.Body(0.05f);
        f.Drum(new(-0.84f, 0.06f, 0), new(0.84f, 0.06f, 0), 0.46f, 0.46f, 0.08f, "#DC8C4C");
        // Takes away the barrel below y 0.02, leaving the rounded lid. The chest is in the body
        // before and is not touched.
        f.Box(new(0, -0.44f, 0), new(1, 0.46f, 1), 0, "#C8743C").Cut();
        Bands();
        Star(f, new(0, -0.04f, 0.56f), 0.4f, gold);
        f.Back();

        // Paints both straps on the current body only, so it is called once for the chest and once
        // for the lid, each time before another Body begins. The half sizes of 1 carry the straps
        // over the whole height and depth.
        void Bands()
        {
            foreach (var side in new[] { -1, 1 }) f.Box(new(side * 0.56f, 0, 0), new(0.1f, 1, 1), 0, gold, Finish.Metal).Stain();
        }
    }

    static void Menu(Figure f)
    {
        for (var i = 0; i < 4; i++)
        {
            f.Body();
            // The remainder picks the column and the whole-number division the row, so i must stay
            // an integer: 3 gives x 0.45 and y -0.45.
            f.Box(new(i % 2 * 0.9f - 0.45f, 0.45f - i / 2 * 0.9f, 0), new(0.36f, 0.36f, 0.14f), 0.1f, "#FFF2D4");
        }
    }

    static void Map(Figure f)
    {
        for (var i = -1; i <= 1; i++)
        {
            // Alternate turns fold the sheet in a zigzag. A panel turned by 20 degrees is about
            // 0.56 wide seen from the front, a little more than the spacing of 0.54, so the edges
            // meet.
            f.At(new(i * 0.54f, 0, 0), turnY: i == 0 ? 20 : -20);
            f.Body();
            f.Box(Vector3.Zero, new(0.3f, 0.62f, 0.03f), 0.01f, i == 0 ? "#F4DCA8" : "#FFF0CC");
            if (i == -1) f.Ball(new(0.02f, 0.12f, 0), new Vector3(0.2f, 0.28f, 1), "#78B868").Stain();
            if (i == 0) f.Ball(new(0, -0.2f, 0), new Vector3(0.2f, 0.22f, 1), "#68A8D8").Stain();
            f.Back();
        }
        f.Body();
        // The cross is drawn after the panels' placements are undone, so it lies level at z 0.1.
        f.Stick(new(0.42f, 0.3f, 0.1f), new(0.66f, 0.02f, 0.1f), 0.055f, 0.055f, red);
        f.Stick(new(0.66f, 0.3f, 0.1f), new(0.42f, 0.02f, 0.1f), 0.055f, 0.055f, red);
    }

    static void Sun(Figure f)
    {
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8;
            var way = new Vector3(MathF.Sin(a), MathF.Cos(a), 0);
            f.Body();
            // Rays begin at 0.6, outside the disc's radius of 0.52, so a gap remains between them.
            f.Drum(way * 0.6f, way * 0.98f, 0.17f, 0.02f, 0.01f, "#FFB030");
        }
        f.Body();
        f.Ball(Vector3.Zero, 0.52f, "#FFE060", Finish.Glass);
    }

    static void Moon(Figure f, string color)
    {
        f.Body();
        f.Ball(Vector3.Zero, new Vector3(0.86f, 0.86f, 0.36f), color, Finish.Glass);
        // A second ball, off to the upper right and much deeper than the first, cuts right through
        // and leaves a crescent. The star then fills the hollow.
        f.Ball(new(0.46f, 0.26f, 0), new Vector3(0.68f, 0.68f, 2), color).Cut();
        Star(f, new(0.42f, 0.3f, 0), 0.3f, "#FFE890");
    }

    static void Bubble(Figure f)
    {
        f.Body(0.04f);
        f.Box(new(0, 0.16f, 0), new(0.84f, 0.56f, 0.16f), 0.15f, "#FFFFFF");
        // The tail starts at y -0.3, inside the box that ends at -0.4, and shares its body, so it
        // grows out of the bubble.
        f.Lock(new(-0.3f, -0.3f, 0), new(-0.4f, -0.6f, 0), new(-0.62f, -0.84f, 0), 0.2f, 0.02f, "#FFFFFF", new(0, 0, -9), 0.6f, Finish.Cloth);
        for (var i = 0; i < 3; i++) f.Box(new(i == 2 ? -0.2f : 0, 0.42f - i * 0.26f, 0.2f), new(i == 2 ? 0.36f : 0.56f, 0.06f, 0.1f), 0.04f, "#5878C0").Stain();
    }

    static void Shield(Figure f, string color, string rim)
    {
        // Draws a box with a wedge turned point down beneath it, overlapping by 0.1 at full size.
        // Outline and offsets follow size, but the thickness does not.
        void Form(float size, string c, float z)
        {
            f.Body(0.1f * size);
            f.Box(new(0, 0.38f * size, z), new(0.74f * size, 0.42f * size, 0.12f), 0.09f, c, Finish.Metal);
            f.At(new(0, 0.06f * size, z), turnZ: 180).Wedge(Vector3.Zero, 0.75f * size, 0.98f * size, 0.12f, 0.05f, c, Finish.Metal);
            f.Back();
        }
        Form(1, rim, -0.05f);
        // The smaller field spans z -0.04 to 0.20 and the rim ends at 0.07, so the field stands
        // out and the rim shows all round it.
        Form(0.74f, color, 0.08f);
    }

    static void Boot(Figure f)
    {
        f.Body(0.1f);
        f.Stick(new(0.2f, 0.62f, 0), new(0.14f, -0.36f, 0), 0.3f, 0.28f, "#C8783C");
        f.Stick(new(0.12f, -0.42f, 0), new(-0.5f, -0.5f, 0), 0.28f, 0.26f, "#C8783C");
        // Colours everything below y -0.68 as the sole. It must come after both leg and foot,
        // which share this body.
        f.Box(new(0, -0.92f, 0), new(2, 0.24f, 2), 0, "#5C3828").Stain();
        // Cuts off the rounded end of the leg at y 0.62, which leaves a flat top for the boot.
        f.Drum(new(0.2f, 0.62f, 0), new(0.2f, 1.2f, 0), 0.4f, 0.4f, 0, wood).Cut();
        for (var i = 0; i < 3; i++)
        {
            f.Body();
            f.Lock(new(0.24f, 0.06f - i * 0.12f, 0.28f), new(0.6f, 0.4f - i * 0.14f, 0.34f), new(1.0f - i * 0.1f, 0.62f - i * 0.32f, 0.3f), 0.13f, 0.03f, "#FFFFFF", new(0, 0, -9), 0.5f, Finish.Cloth);
        }
    }

    /// <summary>
    /// Adds a single shape to the current body, so the caller starts one first. The point lies a
    /// full size to the right and the base 0.7 of it to the left.
    /// </summary>
    static void Triangle(Figure f, Vector3 at, float size, string color) =>
        f.Drum(at - new Vector3(size * 0.7f, 0, 0), at + new Vector3(size, 0, 0), size, 0.02f, 0.01f, color).Facing(Vector3.UnitZ).Flat(0.4f);

    static void Turn(Figure f, string color)
    {
        f.Body();
        f.Ring(Vector3.Zero, Vector3.UnitZ, 0.62f, 0.17f, color);
        // Opens a gap in the ring before the arrowhead is added. The box covers 0.2 to 1.2 from
        // the centre, wider than the band of 0.45 to 0.79. The turn is undone next, as the
        // arrowhead has plain coordinates.
        f.At(Vector3.Zero, turnZ: -45).Box(new(0, 0.7f, 0), new(0.3f, 0.5f, 1), 0, color).Cut();
        f.Back().Body();
        f.Drum(new(-0.16f, 0.66f, 0), new(0.42f, 0.6f, 0), 0.42f, 0.02f, 0.01f, color).Facing(Vector3.UnitZ).Flat(0.4f);
    }

    /// <summary>
    /// Placed for the front of the poison drop, with fixed numbers; move or resize that drop and
    /// these must follow.
    /// </summary>
    static void Skull(Figure f)
    {
        f.Body(0.06f);
        f.Ball(new(0, -0.12f, 0.5f), new Vector3(0.34f, 0.3f, 0.2f), "#FFFFFF");
        f.Box(new(0, -0.42f, 0.52f), new(0.17f, 0.12f, 0.12f), 0.05f, "#FFFFFF");
        f.Body();
        foreach (var side in new[] { -1, 1 }) f.Ball(new(side * 0.14f, -0.13f, 0.68f), new Vector3(0.1f, 0.11f, 0.06f), ink);
    }

    static void Bolt(Figure f, string color)
    {
        f.Body();
        // Three strokes whose ends overlap slightly, so the zigzag has no breaks; only the last
        // one tapers to a point.
        f.Stick(new(0.26f, 0.76f, 0), new(-0.32f, 0.02f, 0), 0.2f, 0.2f, color).Facing(Vector3.UnitZ).Flat(0.7f);
        f.Stick(new(-0.32f, 0.04f, 0), new(0.32f, 0.04f, 0), 0.19f, 0.19f, color).Facing(Vector3.UnitZ).Flat(0.7f);
        f.Stick(new(0.32f, 0.06f, 0), new(-0.22f, -0.9f, 0), 0.19f, 0.03f, color).Facing(Vector3.UnitZ).Flat(0.7f);
    }

    static void Spiral(Figure f, string color)
    {
        f.Body(0.04f);
        var before = Vector3.Zero;
        for (var i = 1; i <= 18; i++)
        {
            // 18 steps of 0.72 radians make a little over two turns. The radius grows by 0.046 a
            // step to 0.83, about 0.4 a turn, more than the stroke's width of 0.23, so the coils
            // stay apart.
            var a = i * 0.72f;
            var next = new Vector3(MathF.Cos(a), MathF.Sin(a), 0) * i * 0.046f;
            f.Stick(before, next, 0.115f, 0.115f, color);
            before = next;
        }
    }

    static void Anger(Figure f)
    {
        // One bent stroke is mirrored into the four corners by its signs; the bend lies nearest
        // the centre.
        foreach (var (sx, sy) in new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) })
        {
            f.Body(0.04f);
            f.Lock(new(sx * 0.22f, sy * 0.86f, 0), new(sx * 0.24f, sy * 0.24f, 0), new(sx * 0.86f, sy * 0.22f, 0), 0.17f, 0.15f, red, new(0, 0, -9), 0.8f, Finish.Cloth);
        }
    }

    static void Snail(Figure f)
    {
        f.Body(0.08f);
        f.Stick(new(-0.75f, -0.6f, 0), new(0.8f, -0.62f, 0), 0.2f, 0.08f, "#F4D8A0");
        f.Stick(new(-0.7f, -0.55f, 0), new(-0.72f, 0, 0), 0.18f, 0.17f, "#F4D8A0");
        f.Body();
        f.Stick(new(-0.66f, 0.05f, 0.05f), new(-0.52f, 0.42f, 0.05f), 0.05f, 0.08f, "#F4D8A0");
        f.Stick(new(-0.78f, 0.05f, 0.05f), new(-0.88f, 0.42f, 0.05f), 0.05f, 0.08f, "#F4D8A0");
        f.Body();
        f.Ball(new(0.2f, -0.05f, 0), new Vector3(0.56f, 0.56f, 0.34f), "#C87848", Finish.Glass);
        f.Ring(new(0.2f, -0.05f, 0.3f), Vector3.UnitZ, 0.26f, 0.07f, "#8C4C2C").Stain();
    }

    static void Weight(Figure f)
    {
        f.Body();
        f.Ring(new(0, 0.56f, 0), Vector3.UnitZ, 0.24f, 0.1f, "#70788C", Finish.Metal);
        f.Body();
        // The block reaches up to 0.46 and hides the bottom of the ring, which then looks like a
        // handle.
        f.Drum(new(0, -0.82f, 0), new(0, 0.46f, 0), 0.86f, 0.5f, 0.08f, "#70788C", Finish.Metal).Flat(0.6f);
        Letter(f, "Z", new(0, -0.24f, 0.48f), 0.5f, "#FFFFFF");
    }

    static void Germ(Figure f)
    {
        f.Body(0.1f);
        f.Ball(Vector3.Zero, 0.6f, "#88C848");
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8;
            // Spikes begin at 0.5, inside the ball's radius of 0.6, so they join it, and thicken
            // towards the tip.
            f.Stick(new Vector3(MathF.Sin(a), MathF.Cos(a), 0) * 0.5f, new Vector3(MathF.Sin(a), MathF.Cos(a), 0.1f) * 0.9f, 0.09f, 0.13f, "#88C848");
        }
        Creatures.Eyes(f, new(0, 0.1f, 0.58f), 0.2f, 0.1f);
        f.Body();
        f.Ball(new(0, -0.2f, 0.55f), new Vector3(0.16f, 0.07f, 0.08f), "#3C5820");
    }

    static void Wing(Figure f, string color)
    {
        for (var i = 0; i < 4; i++)
        {
            f.Body();
            // Later feathers lie 0.06 nearer the viewer and end lower, with tips at y 0.72, 0.30,
            // -0.12 and -0.54, so they overlap like a fan.
            f.Lock(new(-0.6f, -0.4f - i * 0.06f, i * 0.06f), new(-0.2f + i * 0.1f, 0.8f - i * 0.28f, i * 0.06f),
                new(0.82f - i * 0.06f, 0.72f - i * 0.42f, i * 0.06f), 0.24f, 0.08f, color, new(0, 0, -9), 0.4f, Finish.Cloth);
        }
    }

    static void Mushroom(Figure f)
    {
        f.Body(0.05f);
        f.Drum(new(0, -0.82f, 0), new(0, 0.1f, 0), 0.3f, 0.26f, 0.1f, paper);
        Creatures.Eyes(f, new(0, -0.36f, 0.28f), 0.12f, 0.06f);
        f.Body();
        f.Ball(new(0, 0.06f, 0), new Vector3(0.86f, 0.68f, 0.8f), red);
        // Cuts the cap flat at y 0.04. The stem has its own body and reaches to 0.1, so it
        // survives the cut and ends inside the cap.
        f.Box(new(0, -0.96f, 0), new(2, 1, 2), 0, red).Cut();
        foreach (var (x, y, r) in new[] { (-0.34f, 0.34f, 0.19f), (0.24f, 0.48f, 0.15f), (0.48f, 0.18f, 0.14f), (0.0f, 0.16f, 0.12f) })
            f.Ball(new(x, y, 0.6f), new Vector3(r, r, 0.6f), "#FFFFFF").Stain();
    }

    static void Hand(Figure f)
    {
        f.Body(0.08f);
        f.Box(new(0, -0.28f, 0), new(0.42f, 0.4f, 0.16f), 0.14f, "#5C4C8C");
        for (var i = 0; i < 4; i++)
        {
            f.Body(0.03f);
            // Roots are 0.22 apart and tips 0.28, so the fingers spread. Height falls off from
            // 1.4, which makes the second the longest at 0.57 and the last the shortest at 0.43.
            f.Stick(new(-0.33f + i * 0.22f, 0, 0), new(-0.42f + i * 0.28f, 0.62f - Math.Abs(i - 1.4f) * 0.12f, 0.1f), 0.12f, 0.11f, "#5C4C8C");
        }
        f.Body(0.03f);
        f.Stick(new(0.34f, -0.4f, 0.05f), new(0.8f, -0.05f, 0.12f), 0.13f, 0.11f, "#5C4C8C");
        f.Body();
        f.Drum(new(0, -0.1f, 0.14f), new(0, -0.1f, 0.24f), 0.26f, 0.26f, 0.03f, gold, Finish.Metal).Facing(Vector3.UnitY);
    }

    static void Arm(Figure f)
    {
        // A dumbbell: everybody's arm looks odd when small.
        f.At(Vector3.Zero, turnZ: 28);
        f.Body();
        f.Stick(new(-0.5f, 0, 0), new(0.5f, 0, 0), 0.11f, 0.11f, steel, Finish.Metal);
        foreach (var side in new[] { -1, 1 })
        {
            f.Body();
            // The large plate ends at 0.64, where the small one begins. The outermost edge is
            // about 0.94 from the centre, so the bar can be tilted freely within the unit ball.
            f.Drum(new(side * 0.4f, 0, 0), new(side * 0.64f, 0, 0), 0.56f, 0.56f, 0.07f, red, Finish.Metal);
            f.Body();
            f.Drum(new(side * 0.64f, 0, 0), new(side * 0.86f, 0, 0), 0.38f, 0.38f, 0.06f, "#B83040", Finish.Metal);
        }
        f.Back();
    }

    static void Brain(Figure f)
    {
        // A lamp: the mind lights up.
        f.Body(0.1f);
        f.Ball(new(0, 0.22f, 0), 0.64f, "#FFE878", Finish.Glass);
        // The neck reaches up into the bulb and shares its body, so the glass is one piece; the
        // socket below starts a new one.
        f.Drum(new(0, -0.5f, 0), new(0, -0.1f, 0), 0.28f, 0.4f, 0.04f, "#FFE878", Finish.Glass);
        f.Body();
        f.Drum(new(0, -0.9f, 0), new(0, -0.46f, 0), 0.2f, 0.3f, 0.05f, "#8890A8", Finish.Metal);
        Star(f, new(0, 0.2f, 0.6f), 0.25f, "#F08830");
    }

    static void Clock(Figure f)
    {
        f.Body();
        f.Drum(new(0, 0, -0.14f), new(0, 0, 0.14f), 0.86f, 0.86f, 0.06f, gold, Finish.Metal);
        f.Body();
        f.Drum(new(0, 0, 0), new(0, 0, 0.2f), 0.66f, 0.66f, 0.02f, "#FFFFFF");
        f.Body();
        // The hands lie at z 0.26, above the white face that ends at 0.2.
        f.Stick(new(0, 0, 0.26f), new(0, 0.46f, 0.26f), 0.07f, 0.06f, ink);
        f.Stick(new(0, 0, 0.26f), new(0.32f, -0.14f, 0.26f), 0.07f, 0.06f, red);
    }

    static void Coins(Figure f)
    {
        // Coins in a pile are 0.26 apart and 0.22 thick, so a thin gap separates them: three on
        // the left, two on the right and nearer the viewer.
        foreach (var (x, y, z) in new[] { (-0.34f, -0.62f, 0f), (-0.34f, -0.36f, 0f), (-0.34f, -0.1f, 0f), (0.38f, -0.62f, 0.2f), (0.38f, -0.36f, 0.2f) })
        {
            f.Body();
            f.Drum(new(x, y - 0.11f, z), new(x, y + 0.11f, z), 0.46f, 0.46f, 0.04f, gold, Finish.Metal);
        }
        f.At(new(0.2f, 0.5f, 0.1f), turnX: -20).Body();
        f.Drum(new(0, 0, -0.08f), new(0, 0, 0.08f), 0.42f, 0.42f, 0.03f, "#FFD860", Finish.Metal);
        f.Back();
        // Drawn after Back, so the star faces straight ahead and does not share the coin's tilt;
        // its place is worked out separately and must move with the coin.
        Star(f, new(0.2f, 0.52f, 0.24f), 0.2f, "#E89830");
    }
}
