using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>
/// A driver that draws without a card compiles a shader anew for each kind of texture and way of blending, when it is first used: up to 80 ms in a
/// screen that opens. This uses one kind after another in the first frames, where the window is about to be painted over.
/// </summary>
internal sealed class ShaderRehearsal(GraphicsDevice device, Effect effect, SamplerState sampler)
{
    private static readonly short[] indices = [0, 1, 2, 0, 2, 3];

    /// <summary>Sides that are a power of two are a kind of their own.</summary>
    private static readonly (int Width, int Height)[] sizes = [(4, 4), (4, 3), (3, 4), (3, 3)];

    private readonly DrawVertex[] nothing = new DrawVertex[4];
    private int step;

    public bool IsOver => step == sizes.Length * 4;

    public void GoOn()
    {
        var (size, kind) = (sizes[step % sizes.Length], step / sizes.Length);
        step++;
        using var texture = new Texture2D(device, size.Width, size.Height, kind == 1, SurfaceFormat.Color).Prepared();
        device.BlendState = kind == 3 ? BlendState.Opaque : BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = kind == 3 ? SamplerState.PointClamp : sampler;
        device.SamplerStates[1] = SamplerState.LinearClamp;
        effect.CurrentTechnique = effect.Techniques[kind == 2 ? 1 : 0];
        effect.CurrentTechnique.Passes[0].Apply();
        device.Textures[0] = texture;
        device.Textures[1] = null;
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, nothing, 0, nothing.Length, indices, 0, 2, DrawVertex.Declaration);
    }
}
