/*
 * Sets up a game without a window for the drawing tests, on a temporary folder that serves both as
 * content and as private folder. Tests write their pictures, data and models into it, make
 * requests between Begin and End, and read the results from the game or with Place. The platform
 * and the game are static fields of Wk, so a new desk replaces the one before and two can't be
 * used side by side.
 */
using System.Buffers.Binary;
using Velmoria.Engine;

namespace Velmoria.Tests.Render;

/// <summary>A game object that is ready to draw, with pictures and models of the test's own making.</summary>
public sealed class DrawingDesk : IDisposable
{
    /// <summary>
    /// Paths are made by joining strings, so the slash at the end is needed.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-draw-").FullName + "/";

    public DrawingDesk(int width = 1136, int height = 640, bool japanese = true)
    {
        foreach (var part in (ReadOnlySpan<string>)["textures", "models", "data"]) Directory.CreateDirectory(folder + part);
        // The platform has to be in place before the game is made and g2d_init asks for the
        // screen's size.
        Wk.platform = new Platform { PrivateFolder = folder, ContentFolder = folder, Japanese = japanese, Width = width, Height = height };
        Wk.game_system = Game = new gameSystem();
        Array.Fill(Game.shared_data.all_img, -1);
        Game.g2d_init(Game.screen_width, Game.screen_height);
        Begin();
    }

    public gameSystem Game { get; }
    public GameLib App => Game.gameLibWork;
    public Platform Platform => Wk.platform;

    /// <summary>
    /// Starts a step. Objects marked for deletion in the step before go here, so a test calls it
    /// again to see them vanish.
    /// </summary>
    public void Begin()
    {
        GSYS.deleteSceneObject(0, -1);
        Game.req_init();
        Game.g2d_req_init(1);
    }

    public void End()
    {
        Game.req_flush(1);
        Game.req_end();
    }

    /// <summary>The head of a PNG is all that a run without a window reads.</summary>
    public void Picture(string name, int width, int height) => File.WriteAllBytes($"{folder}textures/{name}.png", Png(width, height));

    public void Data(string name, byte[] bytes) => File.WriteAllBytes($"{folder}data/{name}.bin", bytes);

    public void Model(string name, string text) => File.WriteAllText($"{folder}models/{name}.model", text);

    /// <summary>
    /// Has only the signature, the length of the first chunk, and width and height at bytes 16 and
    /// 20 with the high byte first; there are no pixels, so nothing could decode it.
    /// </summary>
    public static byte[] Png(int width, int height)
    {
        var png = new byte[64];
        ((ReadOnlySpan<byte>)[0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10, 0, 0, 0, 13]).CopyTo(png);
        BinaryPrimitives.WriteInt32BigEndian(png.AsSpan(16), width);
        BinaryPrimitives.WriteInt32BigEndian(png.AsSpan(20), height);
        return png;
    }

    /// <summary>Left, top, right and bottom of a request in logical points.</summary>
    public (float, float, float, float) Place(int request)
    {
        // Corners 0 and 2 lie opposite each other. draw_ofx is the margin beside the logical
        // screen and is taken off x alone.
        var v = Game.req_vert[request];
        return (v[0].X - Game.draw_ofx, v[0].Y, v[2].X - Game.draw_ofx, v[2].Y);
    }

    public void Dispose() => Directory.Delete(folder, true);
}
