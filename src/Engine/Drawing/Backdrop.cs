using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace GameLib.Engine;

/// <summary>A recent picture of the scene, drawn behind a window that lies over it.</summary>
internal sealed class Backdrop(GraphicsDevice device) : IDisposable
{
    /// <summary>The backdrop is drawn anew once in this many frames.</summary>
    private const int Interval = 3;

    private readonly SpriteBatch sprites = new(device);
    private RenderTarget2D? picture;
    private int age;
    private float depth;

    /// <summary>Whether the last picture will do for this frame.</summary>
    public bool IsFresh { get; private set; }

    /// <param name="veil">The depth of the topmost window's camera; <see cref="float.MinValue"/> without a window.</param>
    public void BeginFrame(float veil)
    {
        var screen = device.PresentationParameters;
        if (picture is { } old && (old.Width != screen.BackBufferWidth || old.Height != screen.BackBufferHeight))
        {
            old.Dispose();
            picture = null;
        }
        // Other things lie behind another window, so they are drawn anew. The texture is kept: making one takes as long as drawing into it.
        if (veil != depth) (depth, age) = (veil, Interval);
        IsFresh = picture != null && ++age < Interval;
    }

    /// <summary>Makes the backdrop the target, to be drawn anew.</summary>
    public void Renew()
    {
        var screen = device.PresentationParameters;
        picture ??= new RenderTarget2D(
            device, screen.BackBufferWidth, screen.BackBufferHeight, false,
            SurfaceFormat.Color, DepthFormat.None, screen.MultiSampleCount, RenderTargetUsage.PreserveContents).Prepared();
        age = 0;
        device.DrawOn(picture);
    }

    public void Show()
    {
        DeviceCalls.BeginDrawing();
        sprites.Begin(SpriteSortMode.Immediate, BlendState.Opaque, SamplerState.PointClamp, DepthStencilState.None, RasterizerState.CullNone);
        sprites.Draw(picture, Microsoft.Xna.Framework.Vector2.Zero, Color.White);
        sprites.End();
    }

    public void Dispose()
    {
        picture?.Dispose();
        sprites.Dispose();
    }
}
