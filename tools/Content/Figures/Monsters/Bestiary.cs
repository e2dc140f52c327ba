using Velmoria.Content.Figures.Puppets;

namespace Velmoria.Content.Figures.Monsters;

/// <summary>
/// All monster shapes by the number of their model. Points is the height on the screen of a monster at full size.
/// A person stands for itself: the second word is a name in content/figures.
/// </summary>
static partial class Bestiary
{
    public sealed record Shape(int Number, int Points, Action<Puppet>? Make, string Person = "");

    public static readonly Shape[] All =
    [
        new(0, 76, SmallOnes.Pudding), new(1, 84, SmallOnes.Mushroom), new(2, 72, SmallOnes.Hedgehog), new(3, 110, SmallOnes.Bat),
        new(4, 92, SmallOnes.Moomie), new(5, 100, SmallOnes.Squid), new(6, 104, SmallOnes.Bee), new(7, 84, SmallOnes.Frog),
        new(8, 104, SmallOnes.Fish), new(9, 118, SmallOnes.Ghost), new(10, 96, SmallOnes.Sprout), new(11, 132, SmallOnes.Umbrella),
        new(12, 142, SmallOnes.Bear), new(13, 150, SmallOnes.Armour), new(14, 160, SmallOnes.Bird), new(15, 124, SmallOnes.Owl),
        new(16, 118, SmallOnes.Soldier), new(17, 190, SmallOnes.Dragon), new(18, 320, SmallOnes.Teddy), new(19, 66, SmallOnes.Barrel),
        new(20, 66, SmallOnes.Barrel), new(21, 62, SmallOnes.Rock), new(22, 92, LaterOnes.Mouse), new(23, 92, LaterOnes.Cat),
        new(24, 86, LaterOnes.Crab), new(25, 156, LaterOnes.Tree), new(26, 118, LaterOnes.Wolf), new(27, 116, LaterOnes.Lizard),
        new(28, 130, LaterOnes.Snowman), new(29, 200, LaterOnes.Whale), new(30, 96, LaterOnes.Lantern), new(31, 164, LaterOnes.Golem),
        new(32, 150, LaterOnes.Scarecrow), new(33, 92, LaterOnes.Glove), new(34, 116, LaterOnes.Kettle),
        new(35, 340, null, "nemesis"), new(36, 620, Bosses.Nameless), new(37, 390, null, "unbound"), new(38, 172, null, "volcan"),
        new(39, 172, null, "alex"), new(40, 176, null, "coralie"), new(41, 330, SmallOnes.GreatUmbrella), new(42, 200, Bosses.Can),
        new(43, 370, LaterOnes.AncientWhale), new(44, 250, SmallOnes.Intruder), new(45, 370, Bosses.Door), new(46, 360, Bosses.Knot),
        new(47, 140, null, "volcan-guard"), new(48, 380, Bosses.Machine), new(49, 200, null, "rust"), new(50, 300, null, "guardian"),
        new(51, 390, Bosses.City), new(52, 168, null, "martha"), new(53, 164, null, "thyme"), new(54, 164, null, "lilium"),
    ];

    /// <summary>The code by which ordinary monsters look as they do, for pictures that show some of them.</summary>
    public static readonly string[] Code =
    [
        "Figures/Clay", "Figures/People", "Figures/Puppets", "Figures/Things", "Figures/FieldWorkshop.cs",
        "Figures/Monsters/Bestiary.cs", "Figures/Monsters/Face.cs", "Figures/Monsters/SmallOnes.cs", "Figures/Monsters/LaterOnes.cs",
    ];

    public static Figure Figure(int number) => Figure(All[number].Make!);

    public static Figure Figure(Action<Puppet> make)
    {
        var puppet = new Puppet();
        make(puppet);
        return puppet.Figure;
    }
}
