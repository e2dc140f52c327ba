/*
 * Models things that characters hold up, and some that lie or float near them, and turns their
 * names into picture numbers. The table all ties names to builder methods; a row's place decides
 * form and facing, so a row put in between moves the numbers of those after it. Number and Look
 * turn a name into a number, Make builds the Figure for a form and step, and Draw adds a thing to
 * a Figure already begun. Builders add shapes in the present frame and close with Back what they
 * open with At. Body starts a new piece, which later shapes join.
 */
using System.Numerics;

namespace Velmoria.Content.Figures;

/// <summary>Things of the story as the leader holds them up when he receives them. Whatever else he gets has an icon in the menus, which does for that.</summary>
static class HeldThings
{
    /// <summary>
    /// Colours that more than one thing uses; a change here recolours all of them.
    /// </summary>
    const string paper = "#FFF4DC", ink = "#4A3A58", linen = "#D4B484", gold = "#F2C45A", red = "#D8504A", wood = "#8C5C3C";

    /// <summary>Three stand on one form: facing down, left and up.</summary>
    static readonly (string Items, Action<Figure> Make)[] all =
    [
        ("Guild Card, Sailing Licence, Lost-Property Form, Name Tag", Card), ("Old Photograph", Photograph), ("Velmorian Chronicle, Blank Diary, Cookery Book", Book),
        ("Moss Pillow", Pillow), ("Grey Feather, Feather", Feather), ("First Leaf", Leaf),
        ("Left Twin Seal", f => HalfSeal(f, -1)), ("Right Twin Seal", f => HalfSeal(f, 1)), ("twin seal, coin", Disc), ("Lap Counter", Counter), ("Dew Amulet", Amulet), ("Parcel", Parcel),
        ("Stock Orb, Unison Orb, Mimosa Orb, Lullaby Orb, Gardener's Orb, Banker's Orb, Hearth Orb, Thief Orb", Orb), ("Clockwork Heart", Heart), ("Yggdrasil Twig", Twig),
        // These aren't in any bag: scenes say "hold WHO map".
        ("map", f => Map(f, false)), ("bitten map", f => Map(f, true)), ("bottle", Bottle),
        ("rudder", Rudder), ("cut book", CutBook),
        // Not held either: somebody weeps.
        ("tears", Tears),
        ("pudding", Pudding), ("letter", Letter), ("cushion", Cushion),
        // What there are many kinds of goes by its last word.
        ("gummy", Gummies), ("honey", Honey), ("seed", Seed),
        ("tea", Tea), ("herb", Herb), ("needle", Needle),
        ("blue wool", f => Wool(f, "#7CA8E4")), ("red wool", f => Wool(f, "#EC7468")), ("golden wool", f => Wool(f, "#F4C448")),
        // In somebody's hair, after a long sleep.
        ("moss", Moss),
        // Not held at all: it is seen above whoever says so.
        ("zzz", Snore),
        ("dark lantern", f => Lantern(f, false)), ("lit lantern", f => Lantern(f, true)), ("fishing rod", f => FishingRod(f, 1)),
        ("sack", Sack), ("fishing rod to the left", f => FishingRod(f, -1)), ("empty sack", EmptySack), ("burning stick", BurningStick),
        ("tin", Tin), ("basket", Basket), ("plate", f => Plate(f, false)), ("fish", f => Plate(f, true)), ("stamp", Stamp), ("bun", Bun), ("canvas", Canvas), ("feather duster", Duster),
        // On the ground or in the air: what somebody has trodden into a carpet, what a duster raises, and what ice leaves behind.
        ("mud", Mud), ("dust", Dust), ("puddle", Puddle), ("steam", Steam),
        ("egg", Egg), ("dumplings", Dumplings), ("Leather Coat", LongCoat),
        ("low cushion", LowCushion), ("jelly", Jelly), ("pumpkin", Pumpkin),
        // On the table and the chair in the Temple of Rime.
        ("ice umbrella", IceUmbrella), ("lid", Lid), ("taken card", TakenCard),
        ("rope", Rope), ("sausage", Sausage), ("cabbage", Cabbage), ("laurel", SoupyLaurel), ("hat", FullHat), ("fork", TiedFork),
        ("shears", Shears), ("bitten apple", BittenApple),
        ("page", Page), ("grey dress", GreyDress), ("face", f => Finds.PlasterFace(f, 0)), ("waiting face", f => Finds.PlasterFace(f, 1)),
        ("jam map", JamMap), ("key", Key), ("Sailor Bear", Bear),
        ("clover", Clover), ("Airship Whistle", Whistle),
    ];

    /// <summary>The picture that has them as its forms, from 1 on.</summary>
    public const int Picture = 251;

    /// <summary>
    /// One string for each row, in table order: a row for several items yields them together, still
    /// joined by commas.
    /// </summary>
    public static IEnumerable<string> Names => all.Select(one => one.Items);

    /// <summary>
    /// Divides by three and rounds up, so a last form with only one or two rows counts as well: 7
    /// rows give (7 + 2) / 3 = 3 forms.
    /// </summary>
    public static int Forms => (all.Length + 2) / 3;

    public static Figure Make(int form, int step)
    {
        var f = new Figure();
        // Lifts the thing to where it is held, so that builders can put its middle near zero.
        // FishingRod takes the same 1.1 off again to count from the ground.
        f.At(new(0, 1.1f, 0));
        // form counts from 0 here, while Number counts from 1. step / 2 picks the row: steps 0 and
        // 1 give the first of the form, 2 and 3 the second, 4 and 5 the third. Where the table
        // ends before its last form is full, Math.Min repeats the last row instead of reading past
        // the end.
        all[Math.Min(3 * form + step / 2, all.Length - 1)].Make(f);
        f.Back();
        return f;
    }

    /// <summary>How scenes name the picture of an item: form and facing, behind the numbers of all items. 0: its icon does.</summary>
    public static int Number(string item)
    {
        // Look takes the thousand off again with % 1000, so what is added to it below has to stay
        // under 1000.
        const int first = 1000;
        // The whole name goes first, so that "bitten map" finds its own row and not that of "map".
        // Only if there is none does the last word count, after a space or a hyphen: "Lemon Gummy"
        // ends up at "gummy".
        var i = Find(item) is >= 0 and var own ? own : Find(item.Split(' ', '-')[^1]);
        // Each form takes four numbers, of which 1 to 3 are used for facings, and its first row
        // has 3. "Feather" is in row 4, counted from 0: form 4 / 3 + 1 = 2, facing 3 - 1 = 2,
        // together 1000 + 8 + 2 = 1010. Look splits this again with / 4 and % 4.
        return i < 0 ? 0 : first + 4 * (i / 3 + 1) + 3 - i % 3;
    }

    /// <summary>
    /// Compares with each name of a row, split at comma and space, without regard to capitals. The
    /// first row that fits wins, and none gives -1: Number turns that into 0, but Draw uses the
    /// result as an index, so it needs a name that stands in the table as a whole.
    /// </summary>
    static int Find(string name) => Array.FindIndex(all, one => one.Items.Split(", ").Contains(name, StringComparer.OrdinalIgnoreCase));

    /// <summary>Adds one by its name to a figure, in its present frame.</summary>
    public static void Draw(Figure f, string item) => all[Find(item)].Make(f);

    /// <summary>What lies on a map goes by its name, "look held-fishing-rod", and has a number as finds do; 0 for another name.</summary>
    public static int Look(string name) =>
        name.StartsWith("held-", StringComparison.Ordinal) && Number(name[5..].Replace('-', ' ')) % 1000 is > 0 and var picture ? Picture | picture / 4 << 8 | picture % 4 + 1 << 16 : 0;

    static void Card(Figure f)
    {
        // Sizes are halves: the card reaches 0.62 to each side and its front lies at z 0.05. What
        // is printed on it is centred on that plane, so half of its thickness stands out and
        // shows.
        f.Box(Vector3.Zero, new(0.62f, 0.42f, 0.05f), 0.05f, paper);
        f.Body().Box(new(0, 0.3f, 0.05f), new(0.6f, 0.09f, 0.03f), 0.02f, red);
        f.Body().Ball(new(-0.34f, -0.06f, 0.05f), new Vector3(0.15f, 0.18f, 0.03f), "#4C78C8");
        for (var i = 0; i < 3; i++) f.Body().Box(new(0.18f, 0.08f - i * 0.15f, 0.05f), new(0.28f, 0.025f, 0.02f), 0.01f, ink);
    }

    static void Photograph(Figure f)
    {
        f.Box(Vector3.Zero, new(0.6f, 0.48f, 0.04f), 0.03f, "#F4E8CC");
        f.Body().Box(new(0, 0.02f, 0.04f), new(0.5f, 0.36f, 0.02f), 0.01f, "#B08C5C");
        // The same sitter twice, mirrored by side. The head ends at 0.08 - 0.13 = -0.05 and the
        // shoulders begin at -0.18 + 0.14 = -0.04, so they just touch.
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.18f, 0.08f, 0.06f), new Vector3(0.13f, 0.13f, 0.03f), "#5C4028");
            f.Body().Ball(new(side * 0.18f, -0.18f, 0.06f), new Vector3(0.15f, 0.14f, 0.03f), "#7C5C38");
        }
    }

    static void Book(Figure f)
    {
        f.At(Vector3.Zero, 0, -24, 6);
        f.Box(Vector3.Zero, new(0.46f, 0.6f, 0.14f), 0.04f, "#7C4C98", Finish.Leather);
        // The block of pages is moved 0.04 to the right and ends at 0.48, where the cover ends at
        // 0.46. This strip of 0.02 is what one sees of the paper; on the left the cover hides it.
        f.Body().Box(new(0.04f, 0, 0), new(0.44f, 0.54f, 0.11f), 0.02f, paper);
        f.Body().Box(new(0, 0, 0.13f), new(0.44f, 0.58f, 0.02f), 0.03f, "#7C4C98", Finish.Leather);
        f.Body().Ball(new(0, 0.1f, 0.15f), new Vector3(0.18f, 0.18f, 0.03f), gold, Finish.Metal);
        f.Back();
    }

    /// <summary>
    /// Finds.Pillow draws with this too, for the pillow in its bed, so a change of shape shows in
    /// both places. It opens no frame of its own; the caller places it.
    /// </summary>
    public static void Pillow(Figure f)
    {
        f.Ball(Vector3.Zero, new Vector3(0.66f, 0.42f, 0.26f), "#C0E078", Finish.Wool).Rough(0.03f, 8);
        foreach (var (x, y) in ((float, float)[])[(-0.56f, 0.3f), (0.56f, 0.3f), (-0.56f, -0.3f), (0.56f, -0.3f)]) f.Ball(new(x, y, 0), 0.15f, "#98C858", Finish.Wool);
        f.Body().Ball(new(0.2f, 0.1f, 0.26f), 0.07f, "#FFE07C");
        f.Body().Ball(new(-0.22f, -0.1f, 0.26f), 0.06f, "#FFFFFF");
    }

    static void Feather(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, -32);
        f.Lock(new(-0.04f, -0.56f, 0), new(0.2f, 0.1f, 0), new(-0.04f, 0.8f, 0), 0.27f, 0.05f, "#B8BCCC", new(0, 0, -9), 0.2f, Finish.Cloth).Leaf();
        // Three wedges are cut from the edge of the vane, wider outside than inside. They come
        // before the next Body call, so they notch the vane and leave the quill whole.
        foreach (var (x, y, side) in ((float, float, int)[])[(0.2f, -0.12f, 1), (0.25f, 0.3f, 1), (-0.08f, 0.02f, -1)]) f.Stick(new(x, y, 0), new(x + side * 0.3f, y + 0.16f, 0), 0.02f, 0.07f, "#B8BCCC").Cut();
        f.Body().Lock(new(-0.08f, -0.95f, 0.05f), new(0.2f, 0.1f, 0.07f), new(0, 0.62f, 0.05f), 0.04f, 0.02f, "#F4F0FF", new(0, 0, -9), 1, Finish.Cloth);
        f.Back();
    }

    static void Leaf(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, 40);
        f.Lock(new(0, -0.6f, 0), new(0, 0, 0.08f), new(0, 0.66f, 0), 0.42f, 0.03f, "#F2B63C", new(0, 0, 9), 0.18f, Finish.Leaf).Leaf();
        f.Body().Stick(new(0, -0.9f, 0.03f), new(0, 0.4f, 0.12f), 0.035f, 0.015f, "#A8682C");
        f.Back();
    }

    static void Gummies(Figure f)
    {
        // The two lower ones, with y below zero, come 0.1 forward and the upper one goes 0.1 back,
        // so it lies behind them.
        foreach (var (x, y, color) in ((float, float, string)[])[(-0.3f, -0.14f, "#F06078"), (0.3f, -0.1f, "#58B860"), (0.02f, 0.24f, "#F8B83C")])
            f.Body().Ball(new(x, y, y < 0 ? 0.1f : -0.1f), new Vector3(0.27f, 0.24f, 0.24f), color, Finish.Glass);
    }

    /// <summary>Turned out of its mould, and not quite steady.</summary>
    static void Jelly(Figure f)
    {
        const string green = "#58C878";
        f.Body(0.08f).Drum(new(0, -0.44f, 0), new(0.05f, 0.3f, 0), 0.48f, 0.3f, 0.1f, green, Finish.Glass);
        for (var i = 0; i < 8; i++)
        {
            var out_ = new Vector3(MathF.Sin(i * MathF.Tau / 8), 0, MathF.Cos(i * MathF.Tau / 8));
            // Ribs round the jelly, 45 degrees apart, from 0.5 out at the foot to 0.27 at the top.
            // Their upper ends have the same shift of 0.05 as the top of the drum, so they lean
            // the way it does.
            f.Stick(out_ * 0.5f - new Vector3(0, 0.36f, 0), out_ * 0.27f + new Vector3(0.05f, 0.3f, 0), 0.13f, 0.09f, green, Finish.Glass);
        }
    }

    /// <summary>A wreath that has been in a soup, and drips.</summary>
    static void SoupyLaurel(Figure f)
    {
        const int leaves = 14;
        for (var i = 0; i < leaves; i++)
        {
            var turn = i * MathF.Tau / leaves;
            // Gives a point of the wreath: turn + more is the angle from the top, far the distance
            // from the middle, and 0.72 presses the circle into an oval.
            Vector3 Way(float more, float far) => new(MathF.Sin(turn + more) * far, MathF.Cos(turn + more) * far * 0.72f, 0.04f);
            // A leaf spans 0.55 radians, while the next one starts after a fourteenth of a turn,
            // about 0.45. Neighbours therefore overlap by 0.1 and the wreath closes; with fewer
            // leaves, gaps would open.
            f.Body().Lock(Way(0, 0.44f), Way(0.3f, 0.56f), Way(0.55f, 0.56f), 0.1f, 0.03f, i % 2 == 0 ? "#5CA04C" : "#7FC064", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
            if (i % 4 == 1) f.Body().Ball(Way(0, 0.46f) + new Vector3(0, 0, 0.1f), 0.07f, red);
        }
        foreach (var (x, y) in ((float, float)[])[(-0.26f, -0.62f), (0.04f, -0.78f), (0.3f, -0.58f)]) f.Body().Ball(new(x, y, 0.05f), new Vector3(0.05f, 0.08f, 0.05f), gold, Finish.Glass);
    }

    /// <summary>It was passed round.</summary>
    static void FullHat(Figure f)
    {
        const string felt = "#5C6CA8";
        f.At(new(0, -0.1f, 0), 12);
        f.Body().Drum(new(0, -0.42f, 0), new(0, 0.06f, 0), 0.36f, 0.4f, 0.08f, felt, Finish.Wool);
        f.Body().Drum(new(0, 0.04f, 0), new(0, 0.1f, 0), 0.64f, 0.66f, 0.03f, felt, Finish.Wool);
        f.Body().Ring(new(0, -0.02f, 0), Vector3.UnitY, 0.4f, 0.05f, red);
        // The hat has its brim above its crown, and the gold piles up in it along a spiral: piece
        // 0 in the middle at height 0.3, piece 6 at a distance of 0.3 and a height of 0.18. Steps
        // of 2.4 radians keep the pieces from lying in a row.
        for (var i = 0; i < 7; i++) f.Body().Ball(new(MathF.Sin(i * 2.4f) * 0.05f * i, 0.3f - i * 0.02f, MathF.Cos(i * 2.4f) * 0.05f * i), new Vector3(0.14f, 0.09f, 0.12f), gold, Finish.Metal);
        f.Back();
    }

    /// <summary>By a thread, to somebody's finger.</summary>
    static void TiedFork(Figure f)
    {
        const string silver = "#D4DCEC";
        f.At(Vector3.Zero, 0, 0, -14);
        f.Body().Stick(new(0, 0.12f, 0), new(0, -0.62f, 0), 0.06f, 0.075f, silver, Finish.Metal);
        f.Body().Box(new(0, 0.18f, 0), new(0.2f, 0.06f, 0.05f), 0.03f, silver, Finish.Metal);
        foreach (var x in (float[])[-0.16f, 0, 0.16f]) f.Body().Stick(new(x, 0.2f, 0), new(x, 0.62f, 0), 0.05f, 0.035f, silver, Finish.Metal);
        f.Body().Lock(new(0, -0.5f, 0.08f), new(-0.3f, -0.72f, 0.08f), new(-0.5f, -0.4f, 0.08f), 0.045f, 0.045f, red, new(0, 0, 9), 1, Finish.Wool);
        f.Body().Ring(new(0, -0.46f, 0), Vector3.UnitY, 0.08f, 0.045f, red);
        f.Back();
    }

    static void Shears(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, -20);
        // Blade and handle are mirrored for each side and begin close to x 0, where the golden
        // ball in front covers the place at which the four sticks meet.
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Stick(new(side * 0.04f, -0.04f, 0), new(side * 0.26f, 0.7f, 0), 0.1f, 0.04f, "#D4DCEC", Finish.Metal);
            f.Body().Stick(new(side * 0.04f, -0.08f, 0), new(side * 0.3f, -0.62f, 0), 0.08f, 0.1f, red);
        }
        f.Body().Ball(new(0, -0.04f, 0.08f), 0.1f, gold, Finish.Metal);
        f.Back();
    }

    static void BittenApple(Figure f)
    {
        f.Body().Ball(Vector3.Zero, new Vector3(0.44f, 0.42f, 0.4f), red, Finish.Silk);
        f.Ball(new(0.26f, -0.04f, 0.42f), 0.24f, "#FFF0C4").Cut();
        // Same centre as the cut, but a radius of 0.29 instead of 0.24, so the colour of the flesh
        // covers the hollow and a rim of 0.05 around it. It has to be a stain: a solid ball of
        // this size would fill the bite again.
        f.Ball(new(0.26f, -0.04f, 0.42f), 0.29f, "#FFF0C4").Stain();
        f.Body().Stick(new(0, 0.34f, 0), new(0.08f, 0.62f, 0), 0.045f, 0.04f, wood);
        f.Body().Ball(new(0.26f, 0.56f, 0), new Vector3(0.18f, 0.07f, 0.08f), "#6FA84A", Finish.Leaf);
    }

    static void Pumpkin(Figure f)
    {
        // One body for eight balls that overlap: their centres are about 0.21 apart and their
        // radius is 0.26, so only furrows are left between the ribs.
        f.Body(0.04f);
        for (var i = 0; i < 8; i++) f.Ball(new(MathF.Sin(i * MathF.Tau / 8) * 0.28f, -0.08f, MathF.Cos(i * MathF.Tau / 8) * 0.28f), new Vector3(0.26f, 0.38f, 0.26f), "#F08C30", Finish.Silk);
        f.Body().Stick(new(0, 0.22f, 0), new(0.1f, 0.5f, 0.04f), 0.08f, 0.06f, "#6C8C3C");
    }

    static void Honey(Figure f)
    {
        f.Drum(new(0, -0.42f, 0), new(0, 0.2f, 0), 0.4f, 0.4f, 0.1f, "#F2A82C", Finish.Glass);
        f.Body().Drum(new(0, 0.2f, 0), new(0, 0.4f, 0), 0.34f, 0.36f, 0.03f, red);
        f.Body().Box(new(0, -0.1f, 0.39f), new(0.2f, 0.14f, 0.03f), 0.03f, paper);
    }

    static void Tea(Figure f)
    {
        f.Drum(new(0, -0.36f, 0), new(0, 0.24f, 0), 0.3f, 0.4f, 0.05f, "#FBF6EA", Finish.Silk);
        f.Body().Ring(new(0.44f, -0.04f, 0), Vector3.UnitZ, 0.17f, 0.06f, "#FBF6EA", Finish.Silk);
        // The tea ends at 0.27, a little above the rim at 0.24, because the drum of the cup would
        // cover anything lower. Its radius of 0.34 leaves the edge of the cup, 0.4, to be seen
        // around it.
        f.Body().Drum(new(0, 0.2f, 0), new(0, 0.27f, 0), 0.34f, 0.34f, 0.02f, "#A8642C");
        f.Body().Ring(new(0, -0.02f, 0), Vector3.UnitY, 0.36f, 0.03f, red);
    }

    /// <summary>A round tin of biscuits; the top one looks over the edge.</summary>
    static void Tin(Figure f)
    {
        f.Drum(new(0, -0.4f, 0), new(0, 0.12f, 0), 0.5f, 0.5f, 0.04f, "#4C88C0", Finish.Metal);
        f.Body().Ring(new(0, 0.12f, 0), Vector3.UnitY, 0.5f, 0.04f, gold, Finish.Metal);
        f.Body().Ring(new(0, -0.34f, 0), Vector3.UnitY, 0.5f, 0.04f, gold, Finish.Metal);
        f.Body().Ball(new(0, -0.12f, 0.47f), new Vector3(0.2f, 0.16f, 0.06f), paper);
        foreach (var (x, turn) in ((float, float)[])[(-0.2f, -18), (0.16f, 14)])
        {
            f.At(new(x, 0.26f, 0), 62, 0, turn);
            f.Body().Drum(new(0, -0.04f, 0), new(0, 0.04f, 0), 0.26f, 0.26f, 0.03f, "#E0A050").Rough(0.01f, 12);
            // Four dark dots in a square: i % 2 chooses the side and the whole-number i / 2 the
            // row, so i = 0 lies at (-0.1, -0.09) and i = 3 at (0.1, 0.09). Their height of 0.05
            // lets them stand out of the biscuit, which ends at 0.04.
            for (var i = 0; i < 4; i++) f.Body().Ball(new((i % 2 - 0.5f) * 0.2f, 0.05f, (i / 2 - 0.5f) * 0.18f), 0.04f, "#6C3C28");
            f.Back();
        }
    }

    /// <summary>A plate, as it is shown to somebody; or with a fried fish on it, and lemon.</summary>
    static void Plate(Figure f, bool fish)
    {
        // Tipped by 52, so that the top can be seen. The fish and the lemon are laid out flat
        // within this frame and tip together with the plate.
        f.At(Vector3.Zero, 52);
        f.Drum(new(0, -0.05f, 0), new(0, 0.03f, 0), 0.4f, 0.62f, 0.03f, "#FBF6EA", Finish.Silk);
        f.Body().Ring(new(0, 0.05f, 0), Vector3.UnitY, 0.57f, 0.035f, red);
        if (fish)
        {
            f.Body(0.04f).Ball(new(-0.06f, 0.12f, 0), new Vector3(0.36f, 0.1f, 0.17f), "#DFA050");
            f.Lock(new(0.26f, 0.12f, 0), new(0.4f, 0.13f, 0), new(0.5f, 0.13f, 0), 0.05f, 0.16f, "#C88438", new(0, 9, 0), 0.4f);
            f.Body().Ball(new(-0.28f, 0.21f, -0.04f), 0.035f, ink);
            f.Body().Drum(new(0.14f, 0.1f, 0.3f), new(0.14f, 0.14f, 0.3f), 0.13f, 0.13f, 0.01f, "#FFE45C");
        }
        f.Back();
    }

    /// <summary>Let down on a rope, with a biscuit in it.</summary>
    static void Basket(Figure f)
    {
        const string straw = "#D8A860", dark = "#A87840";
        f.Drum(new(0, -0.44f, 0), new(0, 0, 0), 0.34f, 0.46f, 0.06f, straw, Finish.Wool);
        // The hoops follow the wall as it widens: heights -0.36, -0.19 and -0.02 with radii 0.37,
        // 0.415 and 0.46, each a little outside the wall at that height.
        for (var i = 0; i < 3; i++) f.Body().Ring(new(0, -0.36f + i * 0.17f, 0), Vector3.UnitY, 0.37f + i * 0.045f, 0.035f, i == 2 ? straw : dark, Finish.Wool);
        foreach (var side in (int[])[-1, 1]) f.Body().Lock(new(side * 0.44f, 0, 0), new(side * 0.4f, 0.4f, 0), new(0, 0.56f, 0), 0.035f, 0.035f, dark, new(0, 0, -9), 1, Finish.Wool);
        f.Body().Stick(new(0, 0.54f, 0), new(0.03f, 0.95f, 0), 0.03f, 0.03f, "#F2E2BC", Finish.Wool);
        f.At(new(0, 0.1f, 0.06f), 66);
        f.Body().Drum(new(0, -0.04f, 0), new(0, 0.04f, 0), 0.27f, 0.27f, 0.03f, "#E8B060").Rough(0.01f, 12);
        f.Back();
    }

    static void Herb(Figure f)
    {
        // Five stalks from one bunch: i spreads them to both sides and i * i lowers the outer
        // ones, with tips at 0.5, 0.45 and 0.3. i % 2 is -1 for i = -1, but the test against 0
        // still sorts odd from even.
        for (var i = -2; i <= 2; i++)
            f.Body().Lock(new(i * 0.05f, -0.4f, 0), new(i * 0.15f, 0.1f, 0.04f), new(i * 0.27f, 0.5f - i * i * 0.05f, 0), 0.11f, 0.02f, i % 2 == 0 ? "#8CB8E8" : "#6CA878", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
        f.Body().Ring(new(0, -0.28f, 0), Vector3.UnitY, 0.13f, 0.05f, red);
    }

    /// <summary>With a thread of Lulumi's colour.</summary>
    static void Needle(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, -40);
        f.Stick(new(0, -0.9f, 0), new(0, 0.5f, 0), 0.04f, 0.11f, "#D8E0F0", Finish.Metal);
        f.Body().Ring(new(0, 0.66f, 0), Vector3.UnitZ, 0.17f, 0.08f, "#D8E0F0", Finish.Metal);
        f.Back();
        // The thread lies outside the turned frame, so its first point has to match the tilted
        // eye: 0.66 up the needle, turned by 40 degrees, is about (0.42, 0.51). Whoever changes
        // the tilt has to move the thread as well.
        Vector3[] thread = [new(0.44f, 0.54f, 0), new(0.66f, 0.3f, 0), new(0.62f, -0.04f, 0), new(0.36f, -0.24f, 0), new(0.3f, -0.52f, 0), new(0.56f, -0.76f, 0)];
        for (var i = 1; i < thread.Length; i++) f.Body().Stick(thread[i - 1], thread[i], 0.07f, 0.07f, "#F0609C", Finish.Wool);
    }

    /// <summary>Higher than what a hand holds: below it one sees the sleeper's face.</summary>
    static void Snore(Figure f)
    {
        f.At(new(0, 0.9f, 0));
        f.Ball(Vector3.Zero, new Vector3(0.98f, 0.8f, 0.05f), "#FFFFFF");
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.42f, -0.16f, 0.2f), (0.26f, 0.1f, 0.34f)])
        {
            // The order makes the letter: across the top, down the slant to the lower left, across
            // the foot. z 0.1 puts the strokes before the bubble, which reaches only 0.05 forward.
            Vector3[] corners = [new(x - size, y + size, 0.1f), new(x + size, y + size, 0.1f), new(x - size, y - size, 0.1f), new(x + size, y - size, 0.1f)];
            for (var i = 1; i < corners.Length; i++) f.Body().Stick(corners[i - 1], corners[i], 0.07f, 0.07f, "#4C58B8");
        }
        f.Back();
    }

    static void Seed(Figure f)
    {
        f.Ball(new(0, -0.2f, 0), new Vector3(0.26f, 0.32f, 0.22f), "#B8803C");
        foreach (var side in (int[])[-1, 1])
            f.Body().Lock(new(0, 0.1f, 0), new(side * 0.16f, 0.4f, 0.04f), new(side * 0.42f, 0.46f, 0), 0.15f, 0.03f, "#6CC058", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
    }

    static void Disc(Figure f)
    {
        f.Drum(new(0, 0, -0.06f), new(0, 0, 0.06f), 0.54f, 0.54f, 0.03f, gold, Finish.Metal);
        f.Body().Ring(new(0, 0, 0.07f), Vector3.UnitZ, 0.4f, 0.04f, "#B07C2C", Finish.Metal);
        f.Body().Ball(new(0, 0, 0.06f), new Vector3(0.18f, 0.18f, 0.05f), red);
    }

    /// <summary>The other half belongs to somebody else.</summary>
    static void HalfSeal(Figure f, int side)
    {
        // For side 1 the box covers x from -1.6 to 0 and takes away the left half; for -1 it takes
        // the right one. At 0.8 up and down it is larger than the seal's radius of 0.6, so nothing
        // is left over at the edge.
        void Halve() => f.Box(new(-side * 0.8f, 0, 0), new(0.8f, 0.8f, 0.4f), 0, gold).Cut();
        // The half that is left lies wholly on one side of zero. This moves it back by 0.24
        // towards the middle and tilts the two halves opposite ways.
        f.At(new(-side * 0.24f, 0, 0), 0, 0, side * 8);
        f.Body().Drum(new(0, 0, -0.06f), new(0, 0, 0.06f), 0.6f, 0.6f, 0.03f, gold, Finish.Metal);
        // Called once after each of the three pieces, since a cut works on the body that is being
        // built: with a single call at the end, the disc and the ring would stay whole.
        Halve();
        f.Body().Ring(new(0, 0, 0.07f), Vector3.UnitZ, 0.45f, 0.04f, "#B07C2C", Finish.Metal);
        Halve();
        f.Body().Ball(new(0, 0, 0.06f), new Vector3(0.2f, 0.2f, 0.05f), red);
        Halve();
        f.Back();
    }

    /// <summary>Whoever runs presses its knob with the thumb, once a lap.</summary>
    static void Counter(Figure f)
    {
        f.Drum(new(0, -0.1f, -0.1f), new(0, -0.1f, 0.06f), 0.6f, 0.6f, 0.04f, red, Finish.Metal);
        f.Body().Drum(new(0, -0.1f, 0.06f), new(0, -0.1f, 0.1f), 0.48f, 0.48f, 0.02f, "#FFFFFF");
        f.Body().Stick(new(0, 0.46f, -0.02f), new(0, 0.64f, -0.02f), 0.12f, 0.12f, "#C8D0E0", Finish.Metal);
        f.Body().Ball(new(0, 0.74f, -0.02f), new Vector3(0.2f, 0.1f, 0.14f), gold, Finish.Metal);
        // Both hands start from the middle of the face, (0, -0.1), and lie at z 0.14, before the
        // face, which ends at 0.1.
        f.Body().Stick(new(0, -0.1f, 0.14f), new(0.2f, 0.18f, 0.14f), 0.055f, 0.04f, ink);
        f.Body().Stick(new(0, -0.1f, 0.14f), new(-0.16f, -0.02f, 0.14f), 0.055f, 0.05f, ink);
    }

    static void Amulet(Figure f)
    {
        f.Ring(new(0, 0.3f, 0), Vector3.UnitZ, 0.42f, 0.035f, gold, Finish.Metal);
        f.Body().Lock(new(0, 0, 0.06f), new(0, -0.24f, 0.08f), new(0, -0.46f, 0.06f), 0.1f, 0.26f, "#58C8E8", new(0, 0, -9), 1, Finish.Glass);
        // No Body call, so that this ball and the lock above it make one drop, narrow at the top
        // with 0.1 and round at the foot with 0.27.
        f.Ball(new(0, -0.4f, 0.06f), 0.27f, "#58C8E8", Finish.Glass);
    }

    static void Parcel(Figure f)
    {
        f.At(Vector3.Zero, 14, -28);
        f.Box(Vector3.Zero, new(0.5f, 0.38f, 0.4f), 0.05f, "#D0A068");
        // Both ribbons are 0.02 larger than the parcel in the directions in which they go round
        // it, and so lie on its faces. With the same size they would vanish in the cardboard.
        f.Body().Box(Vector3.Zero, new(0.08f, 0.4f, 0.42f), 0.01f, red);
        f.Body().Box(Vector3.Zero, new(0.52f, 0.4f, 0.08f), 0.01f, red);
        f.Body().Ball(new(-0.14f, 0.46f, 0), new Vector3(0.17f, 0.1f, 0.1f), red);
        f.Ball(new(0.14f, 0.46f, 0), new Vector3(0.17f, 0.1f, 0.1f), red);
        f.Back();
    }

    static void Orb(Figure f)
    {
        f.Ball(new(0, 0.06f, 0), 0.46f, "#B890F0", Finish.Glass);
        f.Body().Ring(new(0, -0.36f, 0), Vector3.UnitY, 0.26f, 0.08f, gold, Finish.Metal);
        f.Body().Ball(new(-0.16f, 0.24f, 0.38f), 0.08f, "#FFFFFF");
    }

    static void Heart(Figure f)
    {
        // Both halves end in the same point, (0, -0.52), and share one body, so that they run
        // together into the tip of the heart.
        foreach (var side in (int[])[-1, 1]) f.Lock(new(side * 0.24f, 0.2f, 0), new(side * 0.34f, -0.1f, 0), new(0, -0.52f, 0), 0.3f, 0.08f, "#D88C4C", new(0, 0, -9), 0.7f, Finish.Metal);
        f.Body().Ring(new(0, 0.02f, 0.24f), Vector3.UnitZ, 0.17f, 0.05f, gold, Finish.Metal);
        f.Body().Ball(new(0, 0.02f, 0.24f), 0.07f, red);
    }

    static void Map(Figure f, bool bitten)
    {
        f.At(Vector3.Zero, 0, 0, 5);
        f.Box(Vector3.Zero, new(0.66f, 0.56f, 0.04f), 0.03f, paper);
        // The bites sit along the upper edge, which lies at 0.56. They have to come before the
        // next Body call, so that they take from the paper alone.
        if (bitten) foreach (var (x, y) in ((float, float)[])[(-0.5f, 0.58f), (-0.16f, 0.5f), (0.2f, 0.54f), (0.54f, 0.6f)]) f.Ball(new(x, y, 0), 0.24f, paper).Cut();
        f.Body().Ball(new(-0.26f, -0.12f, 0.04f), new Vector3(0.26f, 0.3f, 0.02f), "#7CC070");
        f.Body().Ball(new(0.3f, -0.24f, 0.04f), new Vector3(0.24f, 0.2f, 0.02f), "#68B8E0");
        for (var i = 0; i < 4; i++) f.Body().Ball(new(-0.3f + i * 0.2f, -0.2f + i * 0.1f, 0.06f), 0.045f, red);
        // Left out of the bitten map, because a bite reaches into its place: (0.3, 0.42) belongs
        // to the gold spot and is only 0.16 away from the bite at (0.2, 0.54), whose radius is
        // 0.24.
        if (!bitten) f.Body().Ball(new(0.34f, 0.3f, 0.05f), new Vector3(0.15f, 0.15f, 0.02f), gold);
        f.Back();
    }

    /// <summary>By Lulumi: the sea, a cat, and two towers with dinner.</summary>
    static void JamMap(Figure f)
    {
        const string jam = "#C83448";
        f.At(Vector3.Zero, 0, 0, -5);
        f.Box(Vector3.Zero, new(0.66f, 0.56f, 0.04f), 0.03f, paper);
        for (var i = 0; i < 3; i++) f.Body().Lock(new(-0.54f, -0.38f + i * 0.13f, 0.05f), new(-0.3f, -0.26f + i * 0.13f, 0.05f), new(0.02f, -0.4f + i * 0.13f, 0.05f), 0.04f, 0.04f, jam, new(0, 0, 9), 0.6f, Finish.Glass);
        f.Body().Ball(new(-0.3f, 0.22f, 0.05f), new Vector3(0.18f, 0.15f, 0.03f), jam, Finish.Glass);
        // No Body call, so the ears grow out of the head, each narrowing from 0.06 to a point of
        // 0.02.
        foreach (var side in (int[])[-1, 1]) f.Stick(new(-0.3f + side * 0.11f, 0.3f, 0.05f), new(-0.3f + side * 0.15f, 0.44f, 0.05f), 0.06f, 0.02f, jam, Finish.Glass);
        foreach (var x in (float[])[0.22f, 0.44f]) f.Body().Box(new(x, 0.1f, 0.05f), new(0.06f, 0.26f, 0.03f), 0.03f, jam, Finish.Glass);
        f.Back();
    }

    static void Bottle(Figure f)
    {
        f.At(new(0, -0.56f, 0));
        Finds.Bottle(f);
        f.Back();
    }

    /// <summary>It is never held: it lies on the ground, as far below a hand as that is.</summary>
    static void Rudder(Figure f)
    {
        // Make lifts by 1.1 and this lowers by 0.98, which leaves the middle of the blade 0.12
        // above the ground.
        f.At(new(0, -0.98f, 0), 0, 24);
        f.Box(new(-0.2f, 0, 0), new(0.46f, 0.07f, 0.34f), 0.05f, wood);
        foreach (var z in (float[])[-0.12f, 0.12f]) f.Body().Box(new(-0.2f, 0.075f, z), new(0.46f, 0.01f, 0.014f), 0.005f, "#5C3828");
        f.Body().Stick(new(0.2f, 0.05f, 0), new(0.86f, 0.05f, 0), 0.07f, 0.055f, "#B8844C");
        foreach (var x in (float[])[-0.48f, 0.06f]) f.Body().Box(new(x, 0.03f, 0), new(0.045f, 0.08f, 0.36f), 0.02f, "#8C8494", Finish.Metal);
        f.Back();
    }

    static void Tears(Figure f)
    {
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.62f, -0.56f, 0.24f), (-0.06f, -0.34f, 0.3f), (0.4f, -0.74f, 0.2f)])
        {
            f.Body(0.1f).Ball(new(x, y, 0), size, "#6CC0F8", Finish.Glass);
            // Tapers from 0.7 of the ball's radius to 0.02 and shares its body, which gives the
            // drop its tip: for size 0.3 that lies 0.72 above the centre. Each tear starts a body
            // of its own, so they don't run together.
            f.Stick(new(x, y, 0), new(x + 0.06f, y + size * 2.4f, 0), size * 0.7f, 0.02f, "#6CC0F8", Finish.Glass);
        }
    }

    /// <summary>Open, and a page has been cut out of it with a ruler.</summary>
    static void CutBook(Figure f)
    {
        f.At(new(0, 0, 0), 20);
        foreach (var side in (int[])[-1, 1])
        {
            // Each half turns by 14 the opposite way, so the open book makes a shallow V. This
            // frame is opened and closed once for each side, inside the one that tips the whole
            // book.
            f.At(Vector3.Zero, 0, side * -14);
            f.Body().Box(new(side * 0.48f, 0, -0.06f), new(0.5f, 0.6f, 0.04f), 0.03f, "#7C4C98", Finish.Leather);
            f.Body().Box(new(side * 0.46f, 0, 0.02f), new(0.44f, 0.54f, 0.05f), 0.02f, paper);
            // The left page has five lines, from 0.36 down to -0.36. The gap in the right one is a
            // dark box laid on the paper and not a hole: it reaches z 0.1, the paper only 0.07.
            if (side < 0)
                for (var i = 0; i < 5; i++) f.Body().Box(new(-0.46f, 0.36f - i * 0.18f, 0.08f), new(0.32f, 0.03f, 0.01f), 0.01f, ink);
            else f.Body().Box(new(0.52f, 0, 0.06f), new(0.3f, 0.42f, 0.04f), 0.01f, "#3C2C48");
            f.Back();
        }
        f.Back();
    }

    /// <summary>For two: it has two wooden spoons.</summary>
    static void Pudding(Figure f)
    {
        f.At(new(0, -0.3f, 0));
        f.Drum(new(0, -0.05f, 0), new(0, 0.02f, 0), 0.5f, 0.62f, 0.03f, "#F4F0FF");
        f.Drum(new(0, 0.02f, 0), new(0, 0.52f, 0), 0.46f, 0.32f, 0.06f, "#FFDC74");
        // The sauce begins at 0.48, below the top of the pudding at 0.52, and with 0.36 is wider
        // than the pudding is there, so it closes over the edge.
        f.Body().Drum(new(0, 0.48f, 0), new(0, 0.58f, 0), 0.36f, 0.31f, 0.05f, "#A8501C", Finish.Glass);
        foreach (var side in (int[])[-1, 1])
        {
            f.Stick(new(side * 0.46f, 0.04f, 0.2f), new(side * 0.78f, 0.62f, 0.2f), 0.045f, 0.04f, wood);
            f.Body().Ball(new(side * 0.82f, 0.72f, 0.2f), new Vector3(0.12f, 0.16f, 0.06f), wood);
        }
        f.Back();
    }

    static void Letter(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, -7);
        f.Box(Vector3.Zero, new(0.6f, 0.4f, 0.04f), 0.03f, paper);
        // The lines run from the two upper corners to one point, (0, -0.04), and make the flap.
        // The seal after them is centred 0.02 lower and covers the place where they meet.
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.56f, 0.36f, 0.05f), new(0, -0.04f, 0.05f), 0.022f, 0.022f, ink);
        f.Body().Ball(new(0, -0.06f, 0.05f), new Vector3(0.12f, 0.12f, 0.04f), red);
        f.Back();
    }

    /// <summary>Mimosa's, worn on both sides.</summary>
    static void Cushion(Figure f)
    {
        f.Ball(Vector3.Zero, new Vector3(0.62f, 0.5f, 0.24f), "#C8605A", Finish.Wool);
        foreach (var (x, y) in ((float, float)[])[(-0.5f, 0.38f), (0.5f, 0.38f), (-0.5f, -0.38f), (0.5f, -0.38f)]) f.Ball(new(x, y, 0), 0.13f, gold, Finish.Wool);
        f.Body().Box(new(0.1f, 0.06f, 0.22f), new(0.17f, 0.14f, 0.03f), 0.03f, "#F0A890", Finish.Wool);
    }

    /// <summary>It sticks to a forehead.</summary>
    static void Stamp(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, -8);
        f.Box(Vector3.Zero, new(0.27f, 0.21f, 0.03f), 0.02f, paper);
        f.Body().Box(new(0, 0, 0.03f), new(0.2f, 0.14f, 0.02f), 0.01f, red);
        f.Body().Ball(new(0, 0, 0.05f), new Vector3(0.07f, 0.07f, 0.02f), gold);
        f.Back();
    }

    /// <summary>It has a clover for a hat, and a face.</summary>
    static void Bun(Figure f)
    {
        f.Ball(new(0, -0.12f, 0), new Vector3(0.64f, 0.4f, 0.46f), "#E0AC68").Rough(0.015f, 5);
        f.Ball(new(0, -0.42f, 0), new Vector3(0.58f, 0.14f, 0.42f), "#F6DCA8").Stain();
        for (var i = 0; i < 3; i++)
        {
            var a = i * MathF.Tau / 3;
            // i = 0 points upwards, to height 0.33, and the other two lie to the sides at 0.225:
            // three leaves a third of a turn apart, on a circle pressed from 0.12 to 0.07 in
            // height.
            f.Body().Ball(new(MathF.Sin(a) * 0.12f, 0.26f + MathF.Cos(a) * 0.07f, 0.2f), new Vector3(0.11f, 0.08f, 0.08f), "#5CA84C");
        }
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.22f, -0.04f, 0.44f), new Vector3(0.085f, 0.1f, 0.04f), ink);
            f.Body().Stick(new(side * 0.13f, -0.22f, 0.46f), new(0, -0.28f, 0.46f), 0.04f, 0.04f, ink);
        }
    }

    /// <summary>An empty chair by a window.</summary>
    static void Canvas(Figure f)
    {
        f.Box(Vector3.Zero, new(0.66f, 0.56f, 0.05f), 0.02f, wood);
        // The painting is built in layers: the ground here, then the window and its light at z
        // 0.07, then the chair at 0.09, so that each lies on the one before.
        f.Body().Box(new(0, 0, 0.04f), new(0.58f, 0.48f, 0.03f), 0.01f, "#C89C74");
        f.Body().Box(new(-0.26f, 0.14f, 0.07f), new(0.22f, 0.24f, 0.02f), 0.01f, "#FFF2B0");
        f.Body().Ball(new(0.02f, -0.34f, 0.07f), new Vector3(0.42f, 0.09f, 0.02f), "#F4D890");
        foreach (var x in (float[])[0.14f, 0.4f]) f.Body().Stick(new(x, -0.1f, 0.09f), new(x, -0.36f, 0.09f), 0.03f, 0.03f, ink);
        f.Body().Box(new(0.27f, -0.09f, 0.09f), new(0.17f, 0.035f, 0.02f), 0.01f, ink);
        f.Body().Box(new(0.4f, 0.12f, 0.09f), new(0.035f, 0.2f, 0.02f), 0.01f, ink);
    }

    /// <summary>For the amber door: its fire is lit by two, and looks it.</summary>
    static void Lantern(Figure f, bool lit)
    {
        const string iron = "#5C5070";
        f.At(new(0, -0.1f, 0));
        f.Ring(new(0, 0.74f, 0), Vector3.UnitZ, 0.2f, 0.045f, iron, Finish.Metal);
        f.Body().Drum(new(0, 0.34f, 0), new(0, 0.56f, 0), 0.46f, 0.14f, 0.03f, iron, Finish.Metal);
        // lit changes colour and finish together; the flames further down depend on it as well, so
        // the dark lantern has none.
        f.Body().Drum(new(0, -0.34f, 0), new(0, 0.34f, 0), 0.32f, 0.32f, 0.03f, lit ? "#FFD468" : "#9CB0C4", lit ? Finish.Glow : Finish.Glass);
        f.Body().Drum(new(0, -0.48f, 0), new(0, -0.34f, 0), 0.44f, 0.4f, 0.03f, iron, Finish.Metal);
        foreach (var x in (float[])[-0.33f, 0.33f]) f.Body().Stick(new(x, -0.36f, 0.1f), new(x, 0.36f, 0.1f), 0.04f, 0.04f, iron, Finish.Metal);
        // The flames are at z 0.36, just before the glass with its radius of 0.32. The factors
        // bend them: from 0.12 out to 0.156 in the middle and in to 0.072 at the tip, so the two
        // lean towards each other.
        if (lit) foreach (var x in (float[])[-0.12f, 0.12f]) f.Body().Lock(new(x, -0.2f, 0.36f), new(x * 1.3f, 0, 0.36f), new(x * 0.6f, 0.24f, 0.36f), 0.12f, 0.02f, "#F07028", new(0, 0, -9), 1, Finish.Glow);
        f.Back();
    }

    /// <summary>Tied up, so that no leaf gets out.</summary>
    static void Sack(Figure f)
    {
        f.Ball(new(0, -0.16f, 0), new Vector3(0.52f, 0.46f, 0.36f), linen, Finish.Wool).Rough(0.05f, 4);
        // Neck and frill go on in the body of the sack. It narrows to 0.15 at height 0.4 and opens
        // again to 0.3 above, and the red string at 0.38 lies round the narrowest place.
        f.Drum(new(0, 0.2f, 0), new(0, 0.4f, 0), 0.22f, 0.15f, 0.06f, linen, Finish.Wool);
        f.Drum(new(0, 0.4f, 0), new(0, 0.6f, 0), 0.15f, 0.3f, 0.05f, linen, Finish.Wool);
        f.Body().Ring(new(0, 0.38f, 0), Vector3.UnitY, 0.17f, 0.055f, red);
        f.Body().Box(new(0.12f, -0.2f, 0.34f), new(0.15f, 0.13f, 0.03f), 0.03f, "#A08058");
    }

    /// <summary>It hangs down flat, with its mouth open and its patch on the same side.</summary>
    static void EmptySack(Figure f)
    {
        f.Lock(new(0, 0.34f, 0), new(0.05f, 0, 0.03f), new(-0.04f, -0.36f, 0), 0.34f, 0.42f, linen, new(0, 0, -9), 0.3f, Finish.Wool).Rough(0.05f, 4);
        // The open mouth is a dark, flat ball set on the front, not a hollow.
        f.Body().Ball(new(0, 0.56f, 0.12f), new Vector3(0.3f, 0.1f, 0.08f), "#6C5436");
        foreach (var x in (float[])[-0.2f, 0.02f]) f.Body().Stick(new(x, 0.36f, 0.13f), new(x * 1.3f, -0.34f, 0.14f), 0.02f, 0.02f, "#A8885C");
        f.Body().Box(new(0.2f, -0.3f, 0.14f), new(0.13f, 0.11f, 0.03f), 0.03f, "#A08058");
        f.Body().Lock(new(0.3f, 0.44f, 0.1f), new(0.5f, 0.3f, 0.1f), new(0.5f, -0.1f, 0.1f), 0.04f, 0.04f, red, new(0, 0, -9));
    }

    /// <summary>With which lamps are lit.</summary>
    static void BurningStick(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, -16);
        f.Stick(new(0, -1, 0), new(0, 0.4f, 0), 0.05f, 0.05f, wood);
        f.Body().Lock(new(0, 0.4f, 0), new(0.06f, 0.7f, 0), new(-0.04f, 1, 0), 0.2f, 0.02f, "#FF8830", new(0, 0, -9), 1, Finish.Glow);
        f.Body().Ball(new(0, 0.52f, 0.16f), new Vector3(0.09f, 0.14f, 0.06f), "#FFF0A0", Finish.Glow);
        f.Back();
    }

    /// <summary>It is never held up: an angler has it in his hands as a thing of the map.</summary>
    static void FishingRod(Figure f, int side)
    {
        // Takes back the 1.1 of Make, so heights count from the ground: the rod goes from 0.5 to
        // 2.7 and the line on to 3. side mirrors it for its two rows in the table.
        f.At(new(0, -1.1f, 0));
        f.Stick(new(side * 0.15f, 0.5f, 0), new(side * 0.62f, 2.7f, 0), 0.06f, 0.03f, "#B8844C");
        f.Body().Stick(new(side * 0.62f, 2.7f, 0), new(side * 0.78f, 3, 0), 0.025f, 0.02f, "#E8E4F4");
        f.Back();
    }

    static void Key(Figure f)
    {
        f.At(Vector3.Zero, turnZ: -45);
        f.Body(0.03f);
        f.Ring(new(0, 0.56f, 0), Vector3.UnitZ, 0.3f, 0.12f, gold, Finish.Metal);
        f.Stick(new(0, 0.24f, 0), new(0, -0.92f, 0), 0.1f, 0.1f, gold, Finish.Metal);
        // Each bit begins at x 0.02, inside the shaft with its radius of 0.1, and ends at 2 * wide
        // + 0.02: 0.38 for the lower one, 0.3 for the upper.
        foreach (var (up, wide) in ((float, float)[])[(-0.82f, 0.18f), (-0.54f, 0.14f)]) f.Box(new(wide + 0.02f, up, 0), new(wide, 0.08f, 0.08f), 0.02f, gold, Finish.Metal);
        f.Back();
    }

    /// <summary>Lulumi's friend, as she carries him in her arm.</summary>
    static void Bear(Figure f)
    {
        Things.Icons.Plush(f, "#58B8A0");
        // This loop stays apart from that of the eyes. Each eye begins a new body, and a pale ball
        // drawn after it would join the eye instead of the plush.
        foreach (var side in (int[])[-1, 1]) f.Ball(new(side * 0.42f, 0.68f, -0.05f), 0.22f, "#F4E0C4");
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.2f, 0.28f, 0.5f), 0.085f, ink, Finish.Glass);
        f.Body().Ball(new(0, 0.1f, 0.55f), new Vector3(0.08f, 0.055f, 0.05f), "#C86070");
    }

    static void Twig(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, -28);
        f.Stick(new(0, -0.85f, 0), new(0, 0.7f, 0), 0.07f, 0.035f, wood);
        f.Body().Lock(new(0, 0.1f, 0), new(0.24f, 0.3f, 0.04f), new(0.52f, 0.26f, 0), 0.12f, 0.02f, "#7CC858", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
        f.Body().Lock(new(0, 0.42f, 0), new(-0.2f, 0.64f, 0.04f), new(-0.46f, 0.62f, 0), 0.12f, 0.02f, "#7CC858", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
        f.Back();
    }

    static void Duster(Figure f)
    {
        f.At(new(0, -0.1f, 0), 0, 0, -24);
        f.Body().Stick(new(0, -0.9f, 0), new(0, 0, 0), 0.06f, 0.06f, wood);
        // i * i sets the outer feathers back and lowers their tips: 0.86 in the middle, 0.8 beside
        // it and 0.62 outside. The two colours alternate, so that neighbours can be told apart.
        for (var i = -2; i <= 2; i++)
            f.Body().Lock(new(i * 0.03f, -0.1f, -0.03f * i * i), new(i * 0.2f, 0.3f, 0), new(i * 0.24f, 0.86f - 0.06f * i * i, 0), 0.13f, 0.12f, i % 2 == 0 ? "#F0A0B8" : "#F8C0D0", new(0, 0, 9), 0.7f);
        f.Body().Ring(new(0, -0.08f, 0.02f), Vector3.UnitY, 0.1f, 0.06f, gold, Finish.Metal);
        f.Back();
    }

    /// <summary>Somebody went to the right here, and through everything before.</summary>
    static void Mud(Figure f)
    {
        const string mud = "#74441E", tread = "#4E2C12";
        f.At(new(0, -0.72f, 0), 40);
        f.Body(0.1f).Ball(new(0.44f, 0, 0), new Vector3(0.42f, 0.04f, 0.38f), mud);
        // Joins the ball before it to make one sole, from x -0.28 on. The heel after it has a body
        // of its own and ends at -0.4, so a gap of 0.12 is left between them.
        f.Ball(new(0.06f, 0, 0.02f), new Vector3(0.34f, 0.04f, 0.28f), mud);
        f.Body().Box(new(-0.6f, 0, 0.02f), new(0.2f, 0.04f, 0.28f), 0.04f, mud);
        foreach (var x in (float[])[0, 0.24f, 0.48f]) f.Box(new(x, 0, 0), new(0.05f, 0.2f, 0.2f), 0, tread).Stain();
        f.Back();
    }

    /// <summary>One end of it, wound up, with a knot that nobody lets go of.</summary>
    static void Rope(Figure f)
    {
        const string hemp = "#E2BC78", shade = "#B88A4C";
        // Three coils, each 0.05 further to the right and 0.1 further forward than the last, the
        // middle one darker so that they can be told apart.
        for (var i = 0; i < 3; i++) f.Body().Ring(new(i * 0.05f - 0.05f, 0.02f, i * 0.1f - 0.1f), Vector3.UnitZ, 0.42f, 0.09f, i == 1 ? shade : hemp, Finish.Wool);
        f.Body().Lock(new(0.36f, -0.2f, 0.16f), new(0.6f, -0.5f, 0.16f), new(0.5f, -0.86f, 0.16f), 0.085f, 0.085f, hemp, new(0, 0, 9), 1, Finish.Wool);
        f.Body().Ball(new(0.5f, -0.84f, 0.18f), 0.15f, shade, Finish.Wool);
    }

    /// <summary>In a bun, with mustard.</summary>
    static void Sausage(Figure f)
    {
        f.At(Vector3.Zero, 20, 0, 14);
        foreach (var y in (float[])[-0.14f, 0.14f]) f.Body().Ball(new(0, y, -0.06f), new Vector3(0.62f, 0.2f, 0.26f), "#E8B468");
        f.Body().Lock(new(-0.74f, 0.06f, 0.14f), new(0, -0.04f, 0.2f), new(0.74f, 0.06f, 0.14f), 0.15f, 0.15f, "#B4482C", new(0, 0, -9), 1, Finish.Silk);
        // Mustard in a zigzag: even pieces rise from -0.06 to 0.06 and odd ones fall back, each
        // 0.18 long in x. Piece 0 ends at (-0.36, 0.06), which is where piece 1 begins, and the
        // last one ends at 0.54.
        for (var i = 0; i < 6; i++) f.Body().Stick(new(i * 0.18f - 0.54f, i % 2 * 0.12f - 0.06f, 0.34f), new(i * 0.18f - 0.36f, 0.06f - i % 2 * 0.12f, 0.34f), 0.035f, 0.035f, "#FFD840");
        f.Back();
    }

    /// <summary>It grows where it is.</summary>
    static void Cabbage(Figure f)
    {
        f.At(new(0, -0.5f, 0));
        f.Ball(Vector3.Zero, new Vector3(0.42f, 0.4f, 0.4f), "#B8E07C");
        for (var i = 0; i < 5; i++)
        {
            // SinCos gives the sine first, so x is the sine and z the cosine. The leaves go round
            // in steps of 72 degrees, and the 0.3 radians keep the first from standing exactly in
            // front.
            var (x, z) = MathF.SinCos(i * MathF.Tau / 5 + 0.3f);
            f.Body(0.02f).Ball(new(x * 0.34f, -0.16f, z * 0.3f), new Vector3(0.32f, 0.34f, 0.22f), i % 2 == 0 ? "#5CA848" : "#7CC058", Finish.Leaf).Rough(0.03f, 6);
        }
        f.Back();
    }

    /// <summary>It flies up on both sides of somebody.</summary>
    static void Dust(Figure f)
    {
        const string dust = "#E8DCC2";
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.06f);
            foreach (var (x, y, size) in ((float, float, float)[])[(0.42f, -0.76f, 0.2f), (0.74f, -0.66f, 0.29f), (0.62f, -0.34f, 0.22f), (0.84f, -0.16f, 0.15f)]) f.Ball(new(side * x, y, 0), size, dust, Finish.Wool);
            // side * 0.1 breaks the mirror: the loose puff hangs at 0.14 on one side and at 0.34
            // on the other.
            f.Body().Ball(new(side * 0.72f, 0.24f + side * 0.1f, 0), 0.11f, dust, Finish.Wool);
        }
    }

    static void Puddle(Figure f)
    {
        const string water = "#58B4F8";
        f.At(new(0, -0.66f, 0), 34);
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.12f, 0.06f, 0.84f), (0.66f, 0.42f, 0.3f), (-0.86f, -0.4f, 0.13f)]) f.Body().Ball(new(x, 0, z), new Vector3(size, 0.03f, size * 0.62f), water, Finish.Silk);
        f.Body().Ball(new(-0.32f, 0.04f, -0.12f), new Vector3(0.3f, 0.02f, 0.08f), "#FFFFFF");
        f.Back();
    }

    /// <summary>As small as those that stick in a sundae, beside the middle of a plate.</summary>
    static void IceUmbrella(Figure f)
    {
        f.At(new(0.26f, -0.3f, 0), 0, 0, -18);
        // The cone closes at 0.56 and the stick goes on to 0.62, so that its tip looks out above.
        f.Drum(new(0, 0.3f, 0), new(0, 0.56f, 0), 0.34f, 0.02f, 0.02f, "#9ADCF6", Finish.Glass);
        f.Body().Stick(new(0, 0, 0), new(0, 0.62f, 0), 0.03f, 0.03f, "#E4F7FF", Finish.Glass);
        f.Back();
    }

    /// <summary>It keeps somebody's supper warm.</summary>
    static void Lid(Figure f)
    {
        f.Ball(new(-0.52f, 0.2f, 0), new Vector3(0.56f, 0.42f, 0.5f), "#E8B85C", Finish.Metal);
        f.Body().Ball(new(-0.52f, 0.66f, 0), 0.1f, red);
    }

    /// <summary>It leans on the chair of somebody who will be back.</summary>
    static void TakenCard(Figure f)
    {
        f.At(new(0.2f, 0.3f, 0), 0, 0, 8);
        f.Box(Vector3.Zero, new(0.42f, 0.28f, 0.04f), 0.03f, paper);
        f.Body().Box(new(0, 0, 0.05f), new(0.3f, 0.05f, 0.01f), 0, red);
        f.Back();
    }

    static void Steam(Figure f)
    {
        const int bends = 9;
        foreach (var (x, low) in ((float, float)[])[(-0.5f, -0.5f), (0, -0.2f), (0.5f, -0.6f)])
        {
            // Gives a point of a wisp, which climbs 0.13 with each step and swings 0.12 to either
            // side. Nine sticks use points 0 to 9, each beginning where the last one ended.
            Vector3 At(int step) => new(x + 0.12f * MathF.Sin(step * 0.9f), low + step * 0.13f, 0);
            f.Body(0.08f);
            for (var i = 0; i < bends; i++) f.Stick(At(i), At(i + 1), 0.11f - i * 0.008f, 0.1f - i * 0.008f, "#FFFFFF", Finish.Silk);
        }
    }

    /// <summary>It lies to the right of whoever has laid it.</summary>
    static void Egg(Figure f) => f.Ball(new(0.72f, -0.5f, 0.3f), new Vector3(0.17f, 0.22f, 0.17f), "#FFF4DC", Finish.Silk);

    /// <summary>Below somebody small.</summary>
    static void LowCushion(Figure f)
    {
        f.Ball(new(0, -0.72f, 0), new Vector3(0.8f, 0.24f, 0.4f), "#C8605A", Finish.Wool);
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.8f, -0.72f, 0.1f), 0.09f, gold, Finish.Wool);
    }

    /// <summary>A lock from a Moomie's coat.</summary>
    static void Wool(Figure f, string color)
    {
        f.Body(0.1f).Ball(new(0, -0.1f, 0), new Vector3(0.44f, 0.3f, 0.3f), color, Finish.Wool).Rough(0.05f, 7);
        // The tufts join the body of the first ball and make one flock; only the curl after them
        // is a piece of its own.
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.4f, -0.12f, 0.2f), (0.4f, -0.08f, 0.22f), (-0.16f, 0.18f, 0.22f), (0.2f, 0.2f, 0.2f)]) f.Ball(new(x, y, 0.04f), size, color, Finish.Wool).Rough(0.05f, 7);
        f.Body().Lock(new(0.4f, 0, 0.1f), new(0.76f, 0.2f, 0.1f), new(0.62f, 0.44f, 0.1f), 0.07f, 0.03f, color, new(0, 0, -9), 1, Finish.Wool);
    }

    static void Moss(Figure f)
    {
        f.Body(0.08f);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.34f, 0, 0.2f), (-0.06f, 0.08f, 0.26f), (0.24f, 0.02f, 0.2f)]) f.Ball(new(x, y, 0), new Vector3(size, size * 0.7f, 0.14f), "#5CA03C", Finish.Wool).Rough(0.05f, 9);
        foreach (var x in (float[])[-0.2f, 0.08f]) f.Body().Stick(new(x, 0.1f, 0.08f), new(x * 1.3f, 0.42f, 0.08f), 0.03f, 0.045f, "#A8D060");
    }

    static void Dumplings(Figure f)
    {
        // Plate closes its tipped frame before it returns, so the dumplings are placed along the
        // axes of the caller's frame: their y is true height, not distance from the plate.
        Plate(f, false);
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.26f, 0.1f, 0), (0.26f, 0.1f, 0), (0, 0.3f, -0.1f), (0, 0.02f, 0.26f)])
            f.Body().Ball(new(x, y, z), new Vector3(0.23f, 0.19f, 0.2f), "#F4DCA8", Finish.Silk);
    }

    /// <summary>On its hanger, and longer than most people.</summary>
    static void LongCoat(Figure f)
    {
        const string leather = "#8A5230", seam = "#5C3420";
        f.Body().Drum(new(0, -0.95f, 0), new(0, 0.5f, 0), 0.5f, 0.3f, 0.06f, leather, Finish.Leather);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Stick(new(side * 0.28f, 0.42f, 0), new(side * 0.58f, -0.4f, 0), 0.14f, 0.12f, leather, Finish.Leather);
            f.Body().Ball(new(side * 0.14f, 0.4f, 0.28f), new Vector3(0.12f, 0.16f, 0.06f), seam);
        }
        f.Body().Box(new(0, -0.28f, 0.44f), new(0.025f, 0.62f, 0.06f), 0.01f, seam);
        // Going down, each button comes 0.03 further forward, because the coat widens from 0.3 at
        // the top to 0.5 at the hem.
        for (var i = 0; i < 3; i++) f.Body().Ball(new(0.1f, 0.1f - i * 0.28f, 0.44f + i * 0.03f), 0.055f, gold, Finish.Metal);
        f.Body().Ring(new(0, 0.7f, 0), Vector3.UnitZ, 0.12f, 0.035f, gold, Finish.Metal);
    }

    /// <summary>The last one of a book.</summary>
    static void Page(Figure f)
    {
        f.At(Vector3.Zero, 0, 0, 6);
        f.Box(Vector3.Zero, new(0.42f, 0.56f, 0.03f), 0.02f, paper);
        // The fifth line is shorter but keeps the margin: -0.12 - 0.18 = -0.3 is the left edge of
        // the others too, and it ends at 0.06 instead of 0.3.
        for (var i = 0; i < 5; i++) f.Body().Box(new(i == 4 ? -0.12f : 0, 0.34f - i * 0.16f, 0.04f), new(i == 4 ? 0.18f : 0.3f, 0.028f, 0.02f), 0.01f, ink);
        f.Back();
    }

    /// <summary>On its hanger: what everybody in Lilium City wears as soon as a little lady does.</summary>
    static void GreyDress(Figure f)
    {
        const string grey = "#A9A4BC", dark = "#7C7894";
        f.Body(0.05f).Drum(new(0, -0.85f, 0), new(0, 0, 0), 0.62f, 0.24f, 0.05f, grey, Finish.Cloth);
        // Top and skirt meet at height 0 with the same radius, 0.24, and share one body. The belt,
        // with 0.25, lies on this seam.
        f.Drum(new(0, 0, 0), new(0, 0.5f, 0), 0.24f, 0.3f, 0.06f, grey, Finish.Cloth);
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.26f, 0.42f, 0), new(side * 0.56f, 0.02f, 0), 0.14f, 0.16f, grey, Finish.Cloth);
        f.Body().Ring(new(0, 0, 0), Vector3.UnitY, 0.25f, 0.05f, dark, Finish.Silk);
        f.Body().Ball(new(0, 0.4f, 0.3f), new Vector3(0.2f, 0.09f, 0.06f), "#FFFFFF", Finish.Silk);
        f.Body().Ring(new(0, 0.7f, 0), Vector3.UnitZ, 0.12f, 0.035f, gold, Finish.Metal);
    }

    static void Clover(Figure f)
    {
        const string green = "#4CB048", pale = "#B4E488";
        f.Body().Lock(new(0, 0, -0.08f), new(0.06f, -0.5f, -0.08f), new(0.3f, -0.92f, -0.08f), 0.05f, 0.06f, green, new(0, 0, 9));
        for (var leaf = 0; leaf < 4; leaf++)
        {
            // Quarter turns from 45 degrees on, so the leaves stand crosswise and the stalk hangs
            // down between the lower two. Each leaf is built pointing upwards, and its frame does
            // the turning.
            f.At(new(0, 0.14f, 0), turnZ: 45 + 90 * leaf);
            f.Body(0.05f);
            // Two sticks from one foot that widen from 0.07 to 0.22 as they part: they make the
            // two lobes of a leaf, with the notch between them.
            foreach (var side in (int[])[-1, 1]) f.Stick(new(0, 0.1f, 0), new(side * 0.17f, 0.5f, 0), 0.07f, 0.22f, green, Finish.Leaf).Facing(Vector3.UnitZ).Flat(0.4f);
            foreach (var side in (int[])[-1, 1]) f.Stick(new(0, 0.4f, 0.12f), new(side * 0.2f, 0.3f, 0.12f), 0.07f, 0.07f, pale).Stain();
            f.Back();
        }
    }

    /// <summary>With its pea, on a ribbon.</summary>
    static void Whistle(Figure f)
    {
        const string silver = "#D4DCEC";
        f.At(Vector3.Zero, 0, 0, 12);
        f.Body(0.04f).Drum(new(-0.18f, -0.14f, -0.2f), new(-0.18f, -0.14f, 0.2f), 0.42f, 0.42f, 0.06f, silver, Finish.Metal);
        // The mouthpiece joins the body of the round chamber. Its upper edge, 0.13 + 0.14 = 0.27,
        // is nearly level with the top of the chamber, -0.14 + 0.42 = 0.28, so the one runs on
        // into the other.
        f.Box(new(0.3f, 0.13f, 0), new(0.5f, 0.14f, 0.18f), 0.04f, silver, Finish.Metal);
        f.Body().Box(new(0.12f, 0.26f, 0), new(0.1f, 0.06f, 0.14f), 0.01f, ink);
        f.Body().Ball(new(-0.18f, -0.14f, 0.2f), new Vector3(0.17f, 0.17f, 0.04f), gold, Finish.Metal);
        f.Body().Lock(new(-0.56f, 0.06f, 0), new(-0.8f, 0.5f, 0), new(-0.3f, 0.76f, 0), 0.06f, 0.06f, red, new(0, 0, -9), 1, Finish.Cloth);
        f.Back();
    }
}
