/*
 * Draws in a real window and compares the picture that comes back, byte by byte or within one step
 * of rounding. A test writes its PNG files into a temporary folder, which the platform uses for
 * both its private files and its content, and gives a WindowHost a Canvas with the drawing code.
 * Each Step of the host shows one frame, and Picture returns four bytes per pixel. The bodies run
 * through WindowThread.Run, and the two attributes skip their tests where there is no display.
 */
using Velmoria.Engine;

namespace Velmoria.Tests.Render;

/// <summary>What only shows in a window. ./test provides a virtual display where there is none.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    /// <summary>
    /// Setting Skip here, when the attribute is built, reports the test as skipped instead of
    /// letting it fail without a window.
    /// </summary>
    public WindowFactAttribute()
    {
        if (!Device.HasDisplay()) Skip = "needs a display";
    }
}

public sealed class WindowTheoryAttribute : TheoryAttribute
{
    public WindowTheoryAttribute()
    {
        if (!Device.HasDisplay()) Skip = "needs a display";
    }
}

public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// The closing slash matters, because the paths below are made by plain concatenation.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-window-").FullName + "/";

    public void Dispose() => Directory.Delete(folder, true);

    Platform NewPlatform() => new() { PrivateFolder = folder, ContentFolder = folder };

    /// <summary>Draws with a game object of its own in every frame.</summary>
    sealed class Canvas(Platform platform, Action<gameSystem> draw) : IGame
    {
        gameSystem game = null!;

        public void Boot()
        {
            // Wk is shared by the whole process, so each Canvas puts its own platform and game
            // there before anything is drawn.
            Wk.platform = platform;
            Wk.game_system = game = new gameSystem();
            game.g2d_init(game.screen_width, game.screen_height);
        }

        public void Frame()
        {
            // The order is fixed: clear the requests, open a layer, draw, close the layer, then
            // end the queue.
            game.req_init();
            game.g2d_req_init(1);
            draw(game);
            game.req_flush(1);
            game.req_end();
        }

        public void FocusChanged(bool focused) { }
    }

    /// <summary>A PNG of noise whose rows are stored in each of the five ways in turn; the checksums stay empty.</summary>
    static byte[] Noise(int width, int height, out byte[] pixels)
    {
        pixels = new byte[width * height * 4];
        new Random(5).NextBytes(pixels);
        // Opaque pixels replace the background entirely, so the noise can be compared without any
        // blending.
        for (var i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        using var data = new MemoryStream();
        // The packed stream has to be closed before data is read, or its last bytes would be
        // missing; data itself stays open.
        using (var packed = new System.IO.Compression.ZLibStream(data, System.IO.Compression.CompressionLevel.Fastest, true))
            for (var y = 0; y < height; y++)
            {
                // Each row starts with its filter type, 0 to 4: none, left, up, average and Paeth.
                // The predictions come from the unfiltered pixels, with 0 beyond the edges, and
                // the cast to byte lets differences wrap at 256.
                packed.WriteByte((byte)(y % 5));
                for (var i = 0; i < width * 4; i++)
                {
                    var at = y * width * 4 + i;
                    int left = i < 4 ? 0 : pixels[at - 4], up = y == 0 ? 0 : pixels[at - width * 4], corner = i < 4 || y == 0 ? 0 : pixels[at - width * 4 - 4];
                    // Of equally near ones the first counts.
                    var nearest = new[] { left, up, corner }.MinBy(n => Math.Abs(n - (left + up - corner)));
                    packed.WriteByte((byte)(pixels[at] - (y % 5) switch { 1 => left, 2 => up, 3 => (left + up) / 2, 4 => nearest, _ => 0 }));
                }
            }
        var file = new List<byte> { 0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10 };
        var all = data.ToArray();
        // Width and height are written as single bytes, so neither may exceed 255. The 8 and 6
        // stand for 8 bits per channel and RGBA.
        Chunk("IHDR", [0, 0, 0, (byte)width, 0, 0, 0, (byte)height, 8, 6, 0, 0, 0]);
        // The data is split in two so that a reader has to join the parts before unpacking.
        Chunk("IDAT", all[..(all.Length / 2)]);
        Chunk("IDAT", all[(all.Length / 2)..]);
        Chunk("IEND", []);
        return [.. file];

        void Chunk(string name, byte[] content)
        {
            var length = new byte[4];
            System.Buffers.Binary.BinaryPrimitives.WriteInt32BigEndian(length, content.Length);
            file.AddRange([.. length, .. System.Text.Encoding.ASCII.GetBytes(name), .. content, 0, 0, 0, 0]);
        }
    }

    [WindowFact]
    public void Every_pixel_of_a_picture_arrives() => WindowThread.Run(() =>
    {
        const int width = 61, height = 23;
        Directory.CreateDirectory(folder + "textures");
        File.WriteAllBytes(folder + "textures/noise.png", Noise(width, height, out var pixels));
        var platform = NewPlatform();
        using var host = new WindowHost(platform, new Canvas(platform, game =>
        {
            // At 1136 x 640 one logical point is one pixel. The picture must be there in the very
            // first frame, as only one is shown.
            game.makeTexture_png(3, "noise", 1);
            game.SprReq(3, 70, 10, -1, 0, 0, 0, 0, 0, 100, 100);
        }), "test", 1136, 640);
        host.Step();
        var picture = host.Picture();
        // The sprite stands at (70, 10), and logical x 0 is column 88, so row y starts at pixel (y
        // + 10) * 1136 + 158.
        for (var y = 0; y < height; y++)
            Assert.Equal(pixels.AsSpan(y * width * 4, width * 4), picture.AsSpan(((y + 10) * 1136 + 70 + 88) * 4, width * 4));
    });

    [WindowFact]
    public void Nobody_waits_for_a_damaged_picture() => WindowThread.Run(() =>
    {
        // The 8 bytes of the signature and the 25 of the IHDR chunk: the size can be read, but no
        // pixel data follows.
        const int head = 33;
        Directory.CreateDirectory(folder + "textures");
        File.WriteAllBytes(folder + "textures/torn.png", Noise(8, 8, out _)[..head]);
        var platform = NewPlatform();
        var textures = platform.Stage.Textures;
        using var host = new WindowHost(platform, new Canvas(platform, _ => { }), "Torn", 64, 64);
        host.Step();
        // The second round expects the same damaged picture again, which must not leave anyone
        // waiting either.
        for (var time = 0; time < 2; time++)
        {
            textures.Expect(textures.Load("torn")!);
            Assert.True(NobodyWaits(host, textures));
        }
    });

    /// <summary>Shows pictures until no texture is expected any more.</summary>
    static bool NobodyWaits(WindowHost host, Textures textures) => SpinWait.SpinUntil(() =>
    {
        host.Step();
        return !textures.Awaited;
    }, 300_000);

    /// <summary>A large one holds up the others; one of them is drawn all the same, and the graphics memory lets go of it in a pause.</summary>
    [WindowFact]
    public void A_picture_that_was_drawn_before_its_turn_comes_again_after_a_pause() => WindowThread.Run(() =>
    {
        Directory.CreateDirectory(folder + "textures");
        using (var large = new SkiaSharp.SKBitmap(8192, 4096, SkiaSharp.SKColorType.Gray8, SkiaSharp.SKAlphaType.Opaque))
        using (var file = File.Create(folder + "textures/large.png"))
            large.Encode(file, SkiaSharp.SKEncodedImageFormat.Png, 0);
        File.WriteAllBytes(folder + "textures/small.png", Noise(8, 8, out _));
        var platform = NewPlatform();
        var textures = platform.Stage.Textures;
        var draws = false;
        using var host = new WindowHost(platform, new Canvas(platform, game =>
        {
            if (!draws) return;
            game.makeTexture_png(3, "small", 1);
            game.SprReq(3, 70, 10, -1, 0, 0, 0, 0, 0, 100, 100);
        }), "Early", 64, 64);
        host.Step();
        // The small picture is expected only once nobody waits for the large one any more.
        textures.Expect(textures.Load("large")!);
        Assert.True(NobodyWaits(host, textures), "the large one doesn't set out");
        textures.Expect(textures.Load("small")!);
        // Exactly one frame draws the small picture. Drawing stops before the pause, so later
        // frames cannot fetch it by using it, and the wait at the end has to finish without that
        // help.
        draws = true;
        host.Step();
        draws = false;
        host.Minimise(true);
        host.Step();
        host.Minimise(false);
        Assert.True(NobodyWaits(host, textures));
    });

    [WindowFact]
    public void Colours_and_blending_arrive_in_the_picture() => WindowThread.Run(() =>
    {
        Directory.CreateDirectory(folder + "textures");
        File.WriteAllBytes(folder + "textures/dots.png", Convert.FromBase64String(Dots));
        var platform = NewPlatform();
        using var host = new WindowHost(platform, new Canvas(platform, game =>
        {
            game.fillRectRGB(0, 0, 960, 640, unchecked((int)0xff204060));
            game.fillRectRGB(10, 10, 20, 20, unchecked((int)0x80ffffff));
            // Mode 1 adds colours: 0x204060 plus 0x404040 is 0x6080a0. It has to be 0 again before
            // the dots, which would otherwise be added to the background.
            game.shared_data.alpha_mode = 1;
            game.fillRectRGB(40, 10, 20, 20, unchecked((int)0xff404040));
            game.shared_data.alpha_mode = 0;
            game.makeTexture_png(3, "dots", 1);
            game.SprReq(3, 70, 10, -1, 0, 0, 0, 0, 0, 100, 100);
        }), "test", 1136, 640);
        host.Step();
        var picture = host.Picture();
        (int X, int Y, int Rgb)[] expected =
        [
            (-88, 0, 0x204060), (1047, 639, 0x204060), // the side areas too
            (10, 10, 0x90a0b0), (29, 29, 0x90a0b0), (30, 29, 0x204060),
            (40, 10, 0x6080a0),
            (70, 10, 0xff0000), (71, 10, 0x00ff00), (70, 11, 0x0000ff), (71, 11, 0x204060),
        ];
        foreach (var (x, y, rgb) in expected)
        {
            var pixel = picture.AsSpan((y * 1136 + x + 88) * 4, 3);
            // Channel 0 is red, the highest of the three bytes in rgb. A difference of 1 is
            // allowed for rounding in the blending.
            for (var channel = 0; channel < 3; channel++)
                Assert.True(Math.Abs(pixel[channel] - ((rgb >> (16 - 8 * channel)) & 255)) <= 1, $"({x}, {y}) is {Convert.ToHexString(pixel)}, not {rgb:X6}");
        }
    });

    /// <summary>2 x 2 pixels, red, green, blue and nothing: unscaled pictures must fall on whole pixels.</summary>
    const string Dots = "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAYAAABytg0kAAAAE0lEQVR42mP4z8DwHwyBNIhgAAA/0gX7f+ZqKwAAAABJRU5ErkJggg==";
}
