/*
 * Shows fixed lines of text until a press, then ends the program or hands the window over to
 * another game. Boot empties the stage, puts one camera and one mesh there and silences the sound.
 * Each Frame then rebuilds the text in that mesh and looks for a press. After the handover,
 * frames, focus, pause and closing are passed straight on to the game in Then.
 */
using System.Numerics;

namespace Velmoria.Engine;

/// <summary>
/// A few lines in the middle of an empty window; any key or click closes it. For what has to be said before a game runs, or when none can:
/// it needs nothing but a font.
/// </summary>
public sealed class MessageScreen(Platform platform, params string[] lines) : IGame
{
    // Whoever was just pressing keys would close it unread.
    const int DeafFrames = 20;

    const int Layer = 1;

    readonly Camera camera = new("message") { Layer = Layer, Active = true, Position = new(0, 0, -500) };
    readonly Mesh mesh = new("message") { Layer = Layer, Active = true };
    int frames;
    IGame? running;

    /// <summary>What runs in the window once the message is closed; without it the program ends.</summary>
    public IGame? Then { get; init; }

    public void Boot()
    {
        platform.Stage.Clear();
        platform.Stage.Cameras.Add(camera);
        platform.Stage.Meshes.Add(mesh);
        platform.Sound.Music.Stop();
        platform.Sound.Effects.Stop();
        platform.Sound.Voice.Stop();
    }

    public void Frame()
    {
        if (running != null)
        {
            running.Frame();
            return;
        }
        var input = platform.Input;
        input.Advance();
        var pressed = input.Pointers.Count > 0 && input.Pointers[0].Phase == PointerPhase.Began;
        foreach (var button in Enum.GetValues<Button>()) pressed |= input.WentDown(button);
        Write();
        // A press during the first 20 frames, two thirds of a second at 30 a second, is dropped
        // and not remembered; frame 21 is the first that can close the message.
        if (++frames <= DeafFrames || !pressed) return;
        if (Then == null)
        {
            platform.QuitRequested = true;
            return;
        }
        platform.Stage.Clear();
        // Then boots within this frame, on a stage cleared of the message; its first Frame comes
        // with the next call.
        running = Then;
        running.Boot();
    }

    /// <summary>
    /// Until the next game runs, such calls are dropped, and it isn't told of them later.
    /// </summary>
    public void FocusChanged(bool focused) => running?.FocusChanged(focused);

    public void PauseChanged(bool paused) => running?.PauseChanged(paused);

    public void Closing() => running?.Closing();

    /// <summary>
    /// Laid out anew each frame, so the text follows a change of the window's size. At 1280 by 720
    /// the letters get size 30, and three lines have their baselines at 81, 27 and -27 around the
    /// middle.
    /// </summary>
    void Write()
    {
        camera.View = new Box(0, 0, platform.Width, platform.Height);
        camera.Size = platform.Height / 2f;
        mesh.Clear();
        var size = Math.Clamp(MathF.Round(Math.Min(platform.Width / 42f, platform.Height / 22f)), 10, 48);
        var top = lines.Length * size * 0.9f;
        for (var i = 0; i < lines.Length; i++) Write(lines[i], size, top - i * size * 1.8f);
    }

    void Write(string line, float size, float baseline)
    {
        var fonts = platform.Stage.Fonts.Found;
        var width = 0f;
        // A letter that no font has takes no room here and is skipped below as well, so the line
        // stays centred.
        foreach (var letter in line)
            if (FontOf(letter, out var shape) != null) width += shape.Advance * size / Font.MetricsSize;
        var x = MathF.Round(-width / 2);
        Span<Vector3> corners = stackalloc Vector3[4];
        Span<Vector2> cuts = stackalloc Vector2[4];
        Span<Colour> colours = [Colour.White, Colour.White, Colour.White, Colour.White];
        foreach (var letter in line)
        {
            if (FontOf(letter, out var shape) is not { } font) continue;
            if (font.Draw(letter, size, false, out var glyph))
            {
                // Only the drawn place is rounded to whole pixels; x keeps its fraction, so the
                // errors don't add up along the line.
                float left = MathF.Round(x) + glyph.Left, up = MathF.Round(baseline) - glyph.Top, across = font.Atlas.Width, down = font.Atlas.Height;
                corners[0] = new(left, up, 0);
                corners[1] = new(left + glyph.Width, up, 0);
                corners[2] = new(left + glyph.Width, up - glyph.Height, 0);
                corners[3] = new(left, up - glyph.Height, 0);
                // Glyphs are measured from the top of the atlas, cuts from its bottom. Their order
                // must match that of the corners.
                cuts[0] = new(glyph.X / across, 1 - glyph.Y / down);
                cuts[1] = new((glyph.X + glyph.Width) / across, 1 - glyph.Y / down);
                cuts[2] = new((glyph.X + glyph.Width) / across, 1 - (glyph.Y + glyph.Height) / down);
                cuts[3] = new(glyph.X / across, 1 - (glyph.Y + glyph.Height) / down);
                // Neighbouring letters may come from different fonts, hence an atlas named for
                // each glyph.
                mesh.BeginRun(font.Atlas, false);
                mesh.Add(corners, cuts, colours, 4);
            }
            // Also for a letter without a picture, such as a space.
            x += shape.Advance * size / Font.MetricsSize;
        }

        Font? FontOf(char letter, out GlyphShape shape)
        {
            foreach (var font in fonts)
                if (font.TryGetShape(letter, out shape)) return font;
            shape = default;
            return null;
        }
    }
}
