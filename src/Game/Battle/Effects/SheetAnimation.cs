using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>Steps through the pictures of a sheet, or lets it run upward, while the particles of its object play.</summary>
public sealed class EFE_MeshAnime : Behaviour
{
    /// <summary>Plays once and keeps the last picture; scrolls instead of stepping.</summary>
    public bool onceFlg, offsetAnimeYFlg;

    /// <summary>Heights a second; pictures a second; columns and rows; seconds before the start, as written; and the clock.</summary>
    public float offsetSpd = 1, animeSpeed = 30;
    public int uvX, uvY;
    public float delay, delayBck, timer;

    /// <summary>Place of the picture that is kept, zero for none.</summary>
    public Vector2 initOffset;

    /// <summary>The shown part of the picture, from its bottom left, in shares of its size.</summary>
    public Vector2 offset, scale;
    Box whole;

    protected override void Start()
    {
        whole = Owner.Sheet?.Cut ?? default;
        (offset, scale) = (Vector2.Zero, Vector2.Zero);
        delayBck = delay;
        Show();
    }

    protected override void Frame(float seconds)
    {
        if (delay <= 0) timer += seconds;
        else delay -= seconds;
        if (offsetAnimeYFlg)
        {
            offset.Y += seconds * offsetSpd;
            if (offset.Y > 1) offset.Y = 0;
            scale = Vector2.One;
        }
        else if (Owner.Particles is { Playing: true, Alive: true })
        {
            int frames = uvX * uvY, frame = (int)(timer * animeSpeed) % frames;
            offset = new(frame % uvX / (float)uvX, 1 - 1f / uvY - frame / uvX / (float)uvY);
            if (onceFlg)
            {
                if (initOffset == Vector2.Zero && frame == frames - 1) initOffset = offset;
                if (initOffset != Vector2.Zero) offset = initOffset;
            }
            scale = new(1f / uvX, 1f / uvY);
        }
        else
        {
            (offset, scale, initOffset) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
            (timer, delay) = (0, delayBck);
        }
        Show();
    }

    void Show()
    {
        if (Owner.Sheet is not { } sheet) return;
        var top = 1 - offset.Y - scale.Y;
        sheet.Cut = new(whole.X + offset.X * whole.Width, whole.Y + top * whole.Height, scale.X * whole.Width, scale.Y * whole.Height);
    }
}
