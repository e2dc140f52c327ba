using Velmoria.Engine;

namespace Velmoria.Tests.Render;

/// <summary>What only shows in a window. ./test provides a virtual display where there is none.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (!Device.HasDisplay()) Skip = "needs a display";
    }
}

public sealed class WindowTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-window-").FullName + "/";

    public void Dispose() => Directory.Delete(folder, true);

    Platform NewPlatform() => new() { PrivateFolder = folder, ContentFolder = folder };

    /// <summary>Draws with a game object of its own in every frame.</summary>
    sealed class Canvas(Platform platform, Action<gameSystem> draw) : IGame
    {
        gameSystem game = null!;

        public void Boot()
        {
            Wk.platform = platform;
            Wk.game_system = game = new gameSystem();
            game.g2d_init(game.screen_width, game.screen_height);
        }

        public void Frame()
        {
            game.req_init();
            game.g2d_req_init(1);
            draw(game);
            game.req_flush(1);
            game.req_end();
        }

        public void FocusChanged(bool focused) { }
    }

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
            for (var channel = 0; channel < 3; channel++)
                Assert.True(Math.Abs(pixel[channel] - ((rgb >> (16 - 8 * channel)) & 255)) <= 1, $"({x}, {y}) is {Convert.ToHexString(pixel)}, not {rgb:X6}");
        }
    });

    /// <summary>2 x 2 pixels, red, green, blue and nothing: unscaled pictures must fall on whole pixels.</summary>
    const string Dots = "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACCAYAAABytg0kAAAAE0lEQVR42mP4z8DwHwyBNIhgAAA/0gX7f+ZqKwAAAABJRU5ErkJggg==";
}
