using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Velmoria.Engine;

/// <summary>A picture that is kept, and shown as large as the window is.</summary>
internal sealed class Canvas(GraphicsDevice device) : IDisposable
{
    readonly SpriteBatch brush = new(device);
    RenderTarget2D? picture;

    /// <summary>From now on everything is drawn here, until the picture is shown.</summary>
    public void Begin(int width, int height)
    {
        if (picture?.Width != width || picture.Height != height)
        {
            picture?.Dispose();
            picture = new RenderTarget2D(device, width, height);
        }
        device.SetRenderTarget(picture);
    }

    public void Show(int width, int height)
    {
        device.SetRenderTarget(null);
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
