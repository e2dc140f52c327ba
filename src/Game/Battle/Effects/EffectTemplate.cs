/*
 * Turns the text of an effect into a list of statements once, then builds a fresh tree of nodes
 * from that list for a copy. Read parses the lines, prepares the settings of sprays and works out
 * Length, Blow and Endless; Copy walks the statements in order and hangs nodes and behaviours on a
 * root. Other values stay text until Copy asks for them, so a malformed number in a move or a cut
 * throws only there. star2 and SeWait later rely on the child names, the root's clock and the
 * order of sounds set up here.
 */
using System.Globalization;
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>
/// An effect as built from content/effects: one statement a line, its values as name=value. What stands in the battle are
/// copies of it.
/// </summary>
public sealed class EffectTemplate
{
    sealed record Statement(string Word, Dictionary<string, string> Values)
    {
        /// <summary>
        /// The default stands in only for a missing name. A name written without a value is stored
        /// as "", which Has accepts but float.Parse rejects with a FormatException.
        /// </summary>
        public float Number(string name, float otherwise = 0) =>
            Values.TryGetValue(name, out var text) ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;

        /// <summary>
        /// Mirrors x: x=2 in the text becomes -2 in the world.
        /// </summary>
        public Vector3 Point(string x, string y, string z) => new(-Number(x), Number(y), Number(z));

        public string Text(string name) => Values.GetValueOrDefault(name, "");

        /// <summary>
        /// Splits at the first separator: life=0.2..0.5 gives 0.2 and 0.5, while life=0.5 passes
        /// its one number on alone. The text must use the separator the caller names, as size=1..2
        /// read with "&gt;" fails to parse.
        /// </summary>
        public FromTo Pair(string name, FromTo otherwise, string between)
        {
            if (!Values.TryGetValue(name, out var text)) return otherwise;
            var at = text.IndexOf(between, StringComparison.Ordinal);
            return at < 0 ? new(float.Parse(text, CultureInfo.InvariantCulture))
                : new(float.Parse(text.AsSpan(0, at), CultureInfo.InvariantCulture), float.Parse(text.AsSpan(at + between.Length), CultureInfo.InvariantCulture));
        }

        public bool Has(string name) => Values.ContainsKey(name);

        public Colour Tint(int end)
        {
            // Hex colours without a prefix. With ff0000>0000ff, end 0 is the first and end 1 the
            // second; with a single colour the remainder is 0 for both ends, so the tint stays
            // constant.
            var both = Text("tint").Split('>');
            return both[0] == "" ? Colour.White : Colour.Rgb(int.Parse(both[end % both.Length], NumberStyles.HexNumber, CultureInfo.InvariantCulture));
        }
    }

    readonly List<Statement> statements = [];
    /// <summary>
    /// Keyed by statement. Record equality compares the Values dictionaries by reference, so two
    /// identical lines still keep a spray each.
    /// </summary>
    readonly Dictionary<Statement, Spray> sprays = [];

    /// <summary>Seconds until the effect has ended, without its start delay.</summary>
    public float Length { get; private set; }

    /// <summary>Seconds after which its blow has fallen and nobody waits any more; 0 at the end.</summary>
    public float Blow { get; private set; }

    /// <summary>Stays until somebody ends it.</summary>
    public bool Endless { get; private set; }

    /// <summary>Reads an effect; throws <see cref="FormatException"/> where it can't be one.</summary>
    public static EffectTemplate Read(TextReader text)
    {
        var template = new EffectTemplate();
        while (text.ReadLine() is { } line)
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            var values = new Dictionary<string, string>();
            foreach (var word in words.AsSpan(1))
            {
                var at = word.IndexOf('=', StringComparison.Ordinal);
                // A bare word becomes a flag with an empty value; a name given twice on a line
                // keeps the last value.
                values[at < 0 ? word : word[..at]] = at < 0 ? "" : word[(at + 1)..];
            }
            var statement = new Statement(words[0], values);
            template.statements.Add(statement);
            if (statement.Word == "spray") template.sprays[statement] = ReadSpray(statement);
        }
        template.Endless = template.sprays.Values.Any(s => s.Endless);
        foreach (var spray in template.sprays.Values) template.Length = Math.Max(template.Length, spray.Delay + spray.Length);
        // The latest blow counts; without one the result is 0, which star2 takes as waiting for
        // the end.
        template.Blow = template.statements.Where(s => s.Word == "blow").Select(s => s.Number("at")).DefaultIfEmpty().Max();
        // Shakes, flashes and time statements can outlast the sprays: at=1 for=0.5 stretches
        // Length to at least 1.5. Sounds, moves and trails add nothing.
        foreach (var statement in template.statements)
            if (statement.Word is "shake" or "flash" or "time") template.Length = Math.Max(template.Length, statement.Number("at") + statement.Number("for", 0.05f));
        return template;
    }

    /// <summary>
    /// Ranges are written with "..", courses from start to end with "&gt;". A positive fall pulls
    /// down, hence the minus sign.
    /// </summary>
    static Spray ReadSpray(Statement s) => new()
    {
        Count = (int)s.Number("n", 1), Over = s.Number("over"), Delay = s.Number("at"), Life = s.Pair("life", new(0.5f), ".."), Endless = s.Has("endless"),
        Middle = new(s.Number("x"), s.Number("y")), Area = new(s.Number("wide"), s.Number("high")), Rim = s.Has("rim"), Even = s.Has("even"), Swirl = s.Number("swirl"),
        Speed = s.Pair("speed", default, ".."), Way = s.Pair("way", new(0, 360), ".."), Outward = s.Has("out"), Drag = s.Number("drag"),
        Pull = new(s.Number("wind"), -s.Number("fall")),
        Size = s.Pair("size", new(0.3f), ">"), Tall = s.Pair("tall", new(1), ">"), Vary = s.Number("vary"),
        Angle = s.Pair("angle", default, ".."), Spin = s.Pair("spin", default, ".."), Aimed = s.Has("aimed"), Standing = s.Has("standing"), Upright = s.Has("upright"),
        First = s.Tint(0), Last = s.Tint(1), Opacity = s.Number("alpha", 1), In = s.Number("in", 0.1f), Out = s.Number("fade", 0.5f), Flicker = s.Number("flicker"),
    };

    /// <summary>A new object with all that the effect does, but for what ends it.</summary>
    public Node Copy(gameSystem game, string name, Texture? bits)
    {
        // The spawner puts effects before all actors; a path has to do so itself.
        var front = new Vector3(0, 0, 5);
        // A spray of no particles serves as the clock of the whole effect: star2 reads Time and
        // Alive from the root's Particles to learn when it is over.
        var root = new Node(name) { Particles = new(new Spray { Count = 0, Life = new(Length), Endless = Endless }) };
        var sounds = new List<float>();
        // Drawn once a copy, so that parts with the same number of kinds show the same one.
        var kind = EffectChance.Any();
        for (var i = 0; i < statements.Count; i++)
        {
            var s = statements[i];
            switch (s.Word)
            {
                case "spray":
                    var part = Part("spray", sprays[s]);
                    part.Sheet = Picture(s, i, Colour.White);
                    if (s.Has("surroundings")) part.Add(new Surroundings(game));
                    // Holds the object at the height from ActsFromAbove until the spray is due,
                    // then brings it to the front point within the longest particle life.
                    if (s.Has("thrown")) part.Add(new Move { wait = s.Number("at"), moveTime = sprays[s].Life.To, trigger = front with { Y = game.ActsFromAbove() }, target = front });
                    // The animation divides by columns and rows, so both must be at least 1. It
                    // cuts its frames out of the Sheet set above and rewrites that Sheet's Cut,
                    // which is why parts must not share one.
                    if (s.Has("columns"))
                        part.Add(new EFE_MeshAnime
                        {
                            uvX = (int)s.Number("columns", 1), uvY = (int)s.Number("rows", 1), animeSpeed = s.Number("rate", 30), onceFlg = s.Has("once"),
                        });
                    break;
                case "sound":
                    Part("sound", null).Add(new AudioSource(game) { Sound = (int)s.Number("no") });
                    sounds.Add(s.Number("at"));
                    break;
                case "shake":
                    // star2 finds this node by the name "shake" and starts the camera's shake once
                    // its time runs.
                    Part("shake", new Spray { Count = 0, Delay = s.Number("at"), Life = new(s.Number("for")) });
                    break;
                case "flash":
                    // The name must stay "flush", for star2 looks for that and takes up to three;
                    // the start colour becomes the colour of the flash.
                    Part("flush", new Spray { Count = 0, Delay = s.Number("at"), Life = new(0.05f) }).Particles!.StartColour = s.Tint(0);
                    break;
                case "move":
                    root.Add(new Move
                    {
                        wait = s.Number("at"), moveTime = s.Number("for", 0.4f), drainFlg = s.Has("back") ? 1 : 0, bothTagflg = s.Has("there") ? 1 : 0,
                        trigger = s.Point("x", "y", "z") + front, target = s.Point("tox", "toy", "toz") + front,
                    });
                    break;
                case "trail":
                    var band = Part("trail", null);
                    (band.Trail, band.Sheet, band.Position) = (new(s.Number("for", 0.25f), s.Number("wide", 0.2f)), Picture(s, i, s.Tint(0)), s.Point("x", "y", "z"));
                    break;
                // "blow" and "time" come here too, although Read has already used their times.
                default: EffectScripts.Add(root, game, s.Word, s.Number, s.Text); break;
            }
        }
        // SeWait hands out the delays by position to the nodes with an AudioSource as it meets
        // them, so the list must keep the order in which those were attached. Nothing sounds until
        // its pro_wait and set_vol are set.
        if (sounds.Count > 0) root.Add(new SeWait { wait = [.. sounds] });
        return root;

        Node Part(string called, Spray? spray)
        {
            var part = new Node(called) { Particles = spray == null ? null : new(spray) };
            root.Attach(part);
            return part;
        }

        Sheet Picture(Statement s, int order, Colour colour)
        {
            // A spray or trail needs cut with four whole numbers: left, top, width, height. Kinds
            // lie side by side: with cut=0,64,32,32 and kinds=4, a draw of 10 gives kind 2 and
            // moves the left edge to 64.
            var cut = Array.ConvertAll(s.Text("cut").Split(','), text => int.Parse(text, CultureInfo.InvariantCulture));
            return new() { Texture = bits, Additive = !s.Has("solid"), Order = order, Colour = colour, Cut = new(cut[0] + kind % (int)s.Number("kinds", 1) * cut[2], cut[1], cut[2], cut[3]) };
        }
    }
}
