using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>
/// A driver that draws without a card compiles a shader anew for each kind of texture and way of blending, when it is first used: up to 0.2 s in a
/// screen that opens. This uses one kind after another while the logo is shown, on a picture that nobody sees.
/// </summary>
internal sealed class ShaderRehearsal : IDisposable
{
    /// <summary>Into how many shares the work can be divided.</summary>
    public const int Shares = 5;

    private const int Side = 4, ProgramsEach = 10;

    /// <summary>How long the rehearsal may take in each frame.</summary>
    private const double Milliseconds = 4;

    /// <summary>
    /// A shader that takes longer than this is new to the driver. One that was kept from an earlier start takes far less, even on a busy
    /// machine.
    /// </summary>
    private const double MillisecondsOfNew = 20;

    private static readonly short[] indices = [0, 1, 2, 0, 2, 3];

    private static readonly Kind[] pictures = [Kind.Odd, Kind.Even, Kind.OddWidth, Kind.Odd | Kind.Levels, Kind.Even | Kind.Levels], masked = [Kind.Odd, Kind.Even],
        veils = [Kind.Odd, Kind.Even], beams = [Kind.Odd, Kind.Odd | Kind.Levels, Kind.Even | Kind.Levels];

    /// <summary>The shaders and kinds of textures for clothes, which are moved by bones.</summary>
    private static readonly (ToonEffect.Technique Technique, Kind[] Textures)[] clothes =
    [
        (ToonEffect.Technique.Detailed, [Kind.Even, Kind.OddWidth]),
        (ToonEffect.Technique.Lit, [Kind.Odd, Kind.OddWidth, Kind.Even]),
        (ToonEffect.Technique.Hair, [Kind.OddWidth]),
        (ToonEffect.Technique.Outline, [Kind.Odd, Kind.OddWidth, Kind.Even]),
        (ToonEffect.Technique.Flat, [Kind.Even]),
    ];

    /// <summary>The shaders and kinds of textures for stiff things.</summary>
    private static readonly (ToonEffect.Technique Technique, Kind[] Textures)[] things =
    [
        (ToonEffect.Technique.Lit, [Kind.Odd, Kind.OddWidth, Kind.OddHeight]),
        (ToonEffect.Technique.Hair, [Kind.Odd, Kind.OddWidth]),
        (ToonEffect.Technique.Outline, [Kind.Odd, Kind.OddWidth, Kind.OddHeight]),
        (ToonEffect.Technique.Flat, [Kind.Even, Kind.Odd]),
    ];

    private readonly GraphicsDevice device;
    private readonly Effect effect;
    private readonly SamplerState sampler;
    private readonly BodyPainter painter;
    private readonly DrawVertex[] nothing = new DrawVertex[4];
    private readonly Texture2D?[] textures = new Texture2D?[8];
    private readonly List<Step> steps = [];
    private RenderTarget2D? plain, deep;
    private int next, news;
    private bool isHelped;

    public ShaderRehearsal(GraphicsDevice device, Effect effect, SamplerState sampler, BodyPainter painter)
    {
        (this.device, this.effect, this.sampler, this.painter) = (device, effect, sampler, painter);
        AddFlat();
        AddBodies(clothes, 2);
        AddBodies(clothes, 4);
        AddBodies(things, 0);
        // Veils and lights that lie among solid bodies, on pages without smaller levels.
        foreach (var kind in veils) Add(ProgramOf(ToonEffect.Technique.Flat, 0), () => DrawBody(ToonEffect.Technique.Flat, 0, kind, hasDepth: true));
        // Beams of light are drawn straight onto the screen, which has no depth.
        foreach (var kind in beams) Add(ProgramOf(ToonEffect.Technique.Flat, 0), () => DrawBody(ToonEffect.Technique.Flat, 0, kind, hasDepth: false));
    }

    /// <summary>
    /// A kind of texture, for which a driver compiles shaders of its own: whether its sides are powers of two, and whether it has smaller
    /// levels.
    /// </summary>
    [Flags]
    private enum Kind { Even, OddWidth, OddHeight, Odd, Levels }

    /// <param name="Program">The shader program. Steps of the same one differ only in textures and blending.</param>
    private sealed record Step(int Program, Action Draw);

    public bool IsOver => next == steps.Count;

    /// <summary>Whether the driver seems to know no shaders yet, so that the rest would take seconds.</summary>
    public bool IsFirst => !isHelped && news > 1;

    /// <summary>Does as much as a frame can spare.</summary>
    public void GoOn()
    {
        var start = Stopwatch.GetTimestamp();
        // One slow step may be chance, so the next one tells whether to ask for help.
        while (!IsOver && !IsFirst && (Stopwatch.GetElapsedTime(start).TotalMilliseconds < Milliseconds || news == 1 && !isHelped))
        {
            var begin = Stopwatch.GetTimestamp();
            steps[next++].Draw();
            news = Stopwatch.GetElapsedTime(begin).TotalMilliseconds > MillisecondsOfNew ? news + 1 : 0;
        }
        End();
    }

    /// <summary>Lets <see cref="GoOn"/> continue with shaders that are new to the driver.</summary>
    public void Resume() => isHelped = true;

    /// <summary>
    /// Compiles one part of a share, all in one go. A driver without a card finds a kept shader again only if it was the first that was
    /// compiled for its program on a device, and if the shaders of other programs before it were the same.
    /// </summary>
    /// <param name="share">A number below <see cref="Shares"/>.</param>
    /// <param name="part">The number of the part. Each needs a new device.</param>
    /// <returns>Whether there was anything left to do.</returns>
    public bool Run(int share, int part)
    {
        var seen = new Dictionary<int, int>();
        var wasBusy = false;
        foreach (var step in steps)
        {
            if (step.Program / ProgramsEach != share) continue;
            var before = seen.GetValueOrDefault(step.Program);
            seen[step.Program] = before + 1;
            if (before != part) continue;
            step.Draw();
            wasBusy = true;
        }
        End();
        return wasBusy;
    }

    public void Dispose()
    {
        foreach (ref var texture in textures.AsSpan())
        {
            texture?.Dispose();
            texture = null;
        }
        plain?.Dispose();
        deep?.Dispose();
        (plain, deep) = (null, null);
    }

    /// <summary>Makes the window the target again before the other targets are disposed.</summary>
    private void End()
    {
        device.DrawOn(null);
        if (IsOver) Dispose();
    }

    private static int ProgramOf(ToonEffect.Technique technique, int bones) => (2 + bones / 2) * ProgramsEach + (int)technique;

    private void Add(int program, Action draw) => steps.Add(new Step(program, draw));

    private void AddBodies((ToonEffect.Technique Technique, Kind[] Textures)[] surfaces, int boneCount)
    {
        foreach (var (technique, textures) in surfaces)
        {
            foreach (var texture in textures)
                Add(ProgramOf(technique, boneCount), () => DrawBody(technique, boneCount, texture | Kind.Levels, hasDepth: true));
        }
    }

    private void AddFlat()
    {
        foreach (var kind in pictures)
        {
            Add(0, () => DrawFlat(0, kind, BlendState.AlphaBlend, sampler));
            Add(ProgramsEach, () => DrawFlat(1, kind, BlendState.AlphaBlend, sampler));
        }
        foreach (var kind in masked) Add(ProgramsEach, () => DrawFlat(1, kind, BlendState.AlphaBlend, sampler, mask: Kind.Odd));
        // Pictures of the whole window.
        Add(0, () => DrawFlat(0, Kind.Odd, BlendState.Opaque, SamplerState.PointClamp));
        Add(0, () => DrawFlat(0, Kind.Odd, BlendState.Opaque, sampler));
        for (var scale = 1; scale <= 2; scale++)
        {
            var pixels = scale;
            Add(ProgramsEach + scale, () => DrawLayer(pixels));
        }
    }

    private void DrawFlat(int technique, Kind texture, BlendState blend, SamplerState by, Kind? mask = null)
    {
        Begin(hasDepth: false);
        device.BlendState = blend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        (device.SamplerStates[0], device.SamplerStates[1]) = (by, sampler);
        effect.CurrentTechnique = effect.Techniques[technique];
        effect.CurrentTechnique.Passes[0].Apply();
        device.Textures[0] = Find(texture);
        device.Textures[1] = mask is { } shape ? Find(shape) : null;
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, nothing, 0, nothing.Length, indices, 0, 2, DrawVertex.Declaration);
    }

    private void DrawLayer(int scale)
    {
        Begin(hasDepth: false);
        painter.RehearseLayer(Find(Kind.Odd), scale);
    }

    private void DrawBody(ToonEffect.Technique technique, int boneCount, Kind texture, bool hasDepth)
    {
        // The driver finds a kept shader again only if the same was drawn before it.
        DrawFlat(0, Kind.Even, BlendState.AlphaBlend, sampler);
        Begin(hasDepth);
        painter.Rehearse(technique, boneCount, Find(texture));
    }

    private void Begin(bool hasDepth) => device.DrawOn(hasDepth ? deep ??= CreateTarget(DepthFormat.Depth24) : plain ??= CreateTarget(DepthFormat.None));

    private RenderTarget2D CreateTarget(DepthFormat depth) =>
        new RenderTarget2D(device, Side, Side, false, SurfaceFormat.Color, depth, 0, RenderTargetUsage.PreserveContents).Prepared();

    private Texture2D Find(Kind kind)
    {
        ref var texture = ref textures[(int)kind];
        return texture ??= new Texture2D(
            device, Side - (kind.HasFlag(Kind.OddWidth) ? 1 : 0), Side - (kind.HasFlag(Kind.OddHeight) ? 1 : 0), kind.HasFlag(Kind.Levels), SurfaceFormat.Color).Prepared();
    }
}
