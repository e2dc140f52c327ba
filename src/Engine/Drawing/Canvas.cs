using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Velmoria.Engine;

/// <summary>A picture that is drawn once and then shown, as large as is wanted.</summary>
internal sealed class Canvas(GraphicsDevice device) : IDisposable
{
    readonly SpriteBatch brush = new(device);
    RenderTarget2D? picture;
    RenderTargetBinding[] before = [];

    /// <summary>From now on everything is drawn here.</summary>
    public void Begin(int width, int height)
    {
        if (picture?.Width != width || picture.Height != height)
        {
            picture?.Dispose();
            picture = new RenderTarget2D(device, width, height);
        }
        before = device.GetRenderTargets();
        device.SetRenderTarget(picture);
    }

    /// <summary>From now on everything is drawn where it was drawn before.</summary>
    public void End() => device.SetRenderTargets(before);

    public void Show(int width, int height)
    {
        brush.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.LinearClamp);
        brush.Draw(picture, new Rectangle(0, 0, width, height), Color.White);
        brush.End();
    }

    public void Dispose()
    {
        picture?.Dispose();
        brush.Dispose();
    }
}
