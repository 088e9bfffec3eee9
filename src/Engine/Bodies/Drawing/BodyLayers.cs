using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace GameLib.Engine;

/// <summary>
/// Transparent layers for each camera that sees solid bodies: one for scenery, and one for figures. The edges of bodies with outlines are
/// smoothed.
/// </summary>
internal sealed class BodyLayers : IDisposable
{
    private const int Margin = 4;

    /// <summary>
    /// Layers are as wide and high as a multiple of this plus half of it, in pixels: never a power of two, for which the driver would need
    /// other shaders.
    /// </summary>
    private const int Step = 64;

    /// <summary>For how many frames a layer is kept: some cameras draw only now and then, and a new one costs them milliseconds.</summary>
    private const int Lasting = 30;

    /// <summary>For how many frames a target without a layer is kept: the next window may need one.</summary>
    private const int LastingSpare = 300;

    /// <summary>How much larger than needed an outgrown layer becomes.</summary>
    private const float Spare = 1.2f;

    /// <summary>The share of a figure's height that a floor reflects. The reflection fades in <see cref="Fades"/> steps.</summary>
    private const float Reflected = 0.34f;
    private const int Fades = 7;

    private const string Smoothing = """
        #version 110
        uniform sampler2D ps_s0;
        uniform vec4 ps_uniforms_vec4[2];
        varying vec4 vFrontColor;
        varying vec4 vTexCoord0;
        // Beyond the part that is drawn on there is nothing.
        vec4 read(vec2 at) { return texture2D(ps_s0, min(at, ps_uniforms_vec4[1].xy)); }
        // Opacity counts too, so that dark outlines stand out from the empty background.
        float weigh(vec4 c) { return dot(c, vec4(0.3, 0.6, 0.1, 0.7)); }
        void main()
        {
            vec2 pixel = ps_uniforms_vec4[0].xy;
        #ifdef FINE
            // In a layer with more pixels than are shown, all pixels that a shown one covers count, and along an edge its neighbours too.
            vec2 reach = pixel * ps_uniforms_vec4[0].z;
            vec4 a = read(vTexCoord0.xy - reach), d = read(vTexCoord0.xy + reach);
            vec4 b = read(vTexCoord0.xy + vec2(reach.x, -reach.y)), c = read(vTexCoord0.xy + vec2(-reach.x, reach.y));
            float p = weigh(a), q = weigh(b), r = weigh(c), s = weigh(d);
            vec2 along = vec2(r + s - p - q, p + r - q - s);
            along = clamp(along / (min(abs(along.x), abs(along.y)) + 0.06), -4.0, 4.0) * pixel * 0.4;
            vec4 edge = read(vTexCoord0.xy - along) + read(vTexCoord0.xy + along);
            gl_FragColor = (0.14 * (a + b + c + d) + 0.22 * edge) * vFrontColor;
        #else
            // The lines that are drawn round everything are hardly wider than a pixel, so they are softened on all sides.
            vec2 reach = pixel * 0.5;
            vec4 here = read(vTexCoord0.xy);
            vec4 a = read(vTexCoord0.xy - reach), d = read(vTexCoord0.xy + reach);
            vec4 b = read(vTexCoord0.xy + vec2(reach.x, -reach.y)), c = read(vTexCoord0.xy + vec2(-reach.x, reach.y));
            float m = weigh(here), p = weigh(a), q = weigh(b), r = weigh(c), s = weigh(d);
            float low = min(m, min(min(p, q), min(r, s))), high = max(m, max(max(p, q), max(r, s)));
            float share = clamp((high - low - 0.05) * 5.0, 0.0, 0.75);
            gl_FragColor = mix(here, 0.25 * (a + b + c + d), share) * vFrontColor;
        #endif
        }

        """;

    private readonly GraphicsDevice device;
    private readonly SpriteBatch sprites;
    private readonly Effect effect;
    private readonly Dictionary<Camera, Layer> figures = [], scenery = [];

    /// <summary>Targets that no layer needs at present, and for how many frames they have been idle.</summary>
    private readonly List<(RenderTarget2D Target, int Idle)> spares = [];

    public BodyLayers(GraphicsDevice device)
    {
        (this.device, sprites) = (device, new SpriteBatch(device));
        var file = new EffectFile().AddValues("PixelSize").AddValues("LastPixel");
        file.AddTechnique("Smooth", -1, file.AddPixelShader(Smoothing, 1, "PixelSize", "LastPixel"));
        file.AddTechnique("Fine", -1, file.AddPixelShader(Smoothing.Replace("#version 110", "#version 110\n#define FINE"), 1, "PixelSize", "LastPixel"));
        effect = file.Create(device);
    }

    /// <summary>Clears the layer of the camera's figures and makes it the target.</summary>
    /// <param name="area">The area to draw on, in pixels from the lower left.</param>
    /// <param name="scale">How many times finer than the screen it is drawn: more looks better, and takes longer.</param>
    /// <param name="feet">Where figures stand on a polished floor, in pixels from the upper left, sorted from left to right.</param>
    public void BeginFigures(Camera camera, Rect area, float scale, List<Vector2> feet)
    {
        // Figures in pictures are looked at closely, so they get more pixels.
        var layer = Begin(figures, camera, area, scale > 1 && camera.Target != null ? 2 : scale, isSmoothed: true);
        layer.Feet.Clear();
        layer.Feet.AddRange(feet);
    }

    /// <summary>Makes the layer of the camera's scenery the target, empty.</summary>
    /// <inheritdoc cref="BeginFigures"/>
    public void BeginScenery(Camera camera, Rect area, float scale, bool isSmoothed) => Begin(scenery, camera, area, scale, isSmoothed);

    /// <summary>Lays the camera's scenery over the present target, at the viewport's place; false when it has no layer.</summary>
    public bool ShowScenery(Camera camera)
    {
        if (!scenery.TryGetValue(camera, out var layer) || !layer.IsFilled) return false;
        Show(layer, 0);
        return true;
    }

    /// <summary>Lays the camera's figures over the present target, at the viewport's place.</summary>
    /// <param name="polish">How strongly the floor reflects them; 0 for not at all.</param>
    public void ShowFigures(Camera camera, float polish)
    {
        if (figures.TryGetValue(camera, out var layer) && layer.IsFilled) Show(layer, polish);
    }

    public void Paint(Texture2D plain, Color colour)
    {
        sprites.Begin(SpriteSortMode.Immediate, BlendState.Opaque, null, DepthStencilState.None, RasterizerState.CullNone);
        sprites.Draw(plain, new Rectangle(0, 0, device.Viewport.Width, device.Viewport.Height), colour);
        sprites.End();
    }

    /// <summary>Draws nothing, in both ways in which layers are shown, so that the driver compiles their shaders in advance.</summary>
    public void Rehearse(Texture2D layer, float scale)
    {
        BeginCopying();
        sprites.Draw(layer, default(Rectangle), Color.White);
        sprites.End();
        BeginSmoothing(layer, new Rectangle(0, 0, 1, 1), scale);
        sprites.Draw(layer, default(Rectangle), Color.White);
        sprites.End();
    }

    public void Keep(Camera camera)
    {
        if (figures.TryGetValue(camera, out var layer)) layer.IsFilled = true;
        if (scenery.TryGetValue(camera, out layer)) layer.IsFilled = true;
    }

    /// <summary>Frees the layers of cameras that have seen no body for a while.</summary>
    public void EndFrame()
    {
        EndFrame(figures);
        EndFrame(scenery);
        for (var i = spares.Count - 1; i >= 0; i--)
        {
            spares[i] = spares[i] with { Idle = spares[i].Idle + 1 };
            if (spares[i].Idle <= LastingSpare) continue;
            spares[i].Target.Dispose();
            spares.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (var layer in figures.Values.Concat(scenery.Values)) layer.Target?.Dispose();
        foreach (var (target, _) in spares) target.Dispose();
        sprites.Dispose();
        effect.Dispose();
    }

    private void Show(Layer layer, float polish)
    {
        var (part, scale) = (layer.Part, layer.Scale);
        var drawn = new Rectangle(0, 0, (int)(part.Width * scale), (int)(part.Height * scale));
        DeviceCalls.BeginDrawing();
        if (layer.IsSmoothed) BeginSmoothing(layer.Target!, drawn, scale);
        else BeginCopying();
        if (polish > 0) Mirror(layer, polish);
        sprites.Draw(layer.Target, part, drawn, Color.White);
        sprites.End();
    }

    private void BeginCopying() =>
        sprites.Begin(SpriteSortMode.Immediate, BlendState.AlphaBlend, SamplerState.PointClamp, DepthStencilState.None, RasterizerState.CullNone);

    /// <param name="layer">What is shown next.</param>
    /// <param name="drawn">The part of it that was drawn on.</param>
    /// <param name="scale">Its pixels for each that is shown.</param>
    private void BeginSmoothing(Texture2D layer, Rectangle drawn, float scale)
    {
        effect.Parameters["PixelSize"].SetValue(new Microsoft.Xna.Framework.Vector4(1f / layer.Width, 1f / layer.Height, scale * 0.3f, 0));
        effect.Parameters["LastPixel"].SetValue(new Microsoft.Xna.Framework.Vector4((drawn.Width - 0.5f) / layer.Width, (drawn.Height - 0.5f) / layer.Height, 0, 0));
        effect.CurrentTechnique = effect.Techniques[scale > 1 ? "Fine" : "Smooth"];
        sprites.Begin(SpriteSortMode.Immediate, BlendState.AlphaBlend, SamplerState.LinearClamp, DepthStencilState.None, RasterizerState.CullNone, effect);
    }

    private void EndFrame(Dictionary<Camera, Layer> layers)
    {
        foreach (var (camera, layer) in layers)
        {
            layer.Idle = layer.IsFilled ? 0 : layer.Idle + 1;
            if (layer.Idle > Lasting)
            {
                spares.Add((layer.Target!, 0));
                layers.Remove(camera);
            }
            layer.IsFilled = false;
        }
    }

    private Layer Begin(Dictionary<Camera, Layer> layers, Camera camera, Rect area, float scale, bool isSmoothed)
    {
        if (!layers.TryGetValue(camera, out var layer)) layers[camera] = layer = new Layer();
        var size = camera.PixelArea.Size;
        var whole = new Rectangle(0, 0, (int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
        var around = new Rectangle((int)area.X, (int)(whole.Height - area.Top), (int)area.Width + 1, (int)area.Height + 1);
        around.Inflate(Margin, Margin);
        around = new Rectangle(around.X & ~1, around.Y & ~1, (around.Width + 3) & ~1, (around.Height + 3) & ~1);
        var part = layer.Part = Rectangle.Intersect(whole, around);
        layer.Scale = scale;
        layer.IsSmoothed = isSmoothed;
        layer.IsFilled = true;
        // Only as large as the bodies have needed so far: clearing and smoothing cost as much as drawing.
        var (width, height) = (RoundUp(part.Width * scale), RoundUp(part.Height * scale));
        if (layer.Target is not { } target || target.Width < width || target.Height < height)
        {
            if (layer.Target is { } outgrown)
            {
                (width, height) = (Grow(outgrown.Width, width, whole.Width * scale), Grow(outgrown.Height, height, whole.Height * scale));
                spares.Add((outgrown, 0));
            }
            layer.Target = TakeSpare(width, height)
                ?? new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24, 0, RenderTargetUsage.PreserveContents).Prepared();
        }
        device.DrawOn(layer.Target);
        device.Clear(Color.Transparent);
        device.Viewport = new Viewport((int)(-part.X * scale), (int)(-part.Y * scale), (int)(whole.Width * scale), (int)(whole.Height * scale));
        return layer;
    }

    /// <summary>Draws each figure upside down below its feet. The floor belongs to it up to halfway to the next one.</summary>
    private void Mirror(Layer layer, float polish)
    {
        var (part, feet) = (layer.Part, layer.Feet);
        var left = part.Left;
        for (var i = 0; i < feet.Count; i++)
        {
            var right = i + 1 < feet.Count ? Math.Clamp((int)(feet[i].X + feet[i + 1].X) / 2, left, part.Right) : part.Right;
            Mirror(layer, polish, left, right, (int)feet[i].Y);
            left = right;
        }
    }

    /// <summary>Draws what stands between two columns upside down below a row, fading with the distance.</summary>
    private void Mirror(Layer layer, float polish, int left, int right, int floor)
    {
        var (part, scale) = (layer.Part, layer.Scale);
        var strip = (int)(part.Height * Reflected / Fades);
        for (var i = 0; i < Fades; i++)
        {
            var from = floor - (i + 1) * strip;
            if (from < part.Top || from + strip > part.Bottom) continue;
            var source = new Rectangle((int)((left - part.Left) * scale), (int)((from - part.Top) * scale), (int)((right - left) * scale), (int)(strip * scale));
            var strength = polish * (1 - (float)i / Fades);
            sprites.Draw(
                layer.Target, new Rectangle(left, floor + i * strip, right - left, strip), source,
                Color.White * strength, 0, default, SpriteEffects.FlipVertically, 0);
        }
    }

    /// <summary>A spare target that is large enough, but not so large that clearing it would cost more than a new one.</summary>
    private RenderTarget2D? TakeSpare(int width, int height)
    {
        var at = spares.FindIndex(spare => spare.Target.Width >= width && spare.Target.Height >= height
            && spare.Target.Width * spare.Target.Height <= width * height * 3 / 2);
        if (at < 0) return null;
        var target = spares[at].Target;
        spares.RemoveAt(at);
        return target;
    }

    /// <summary>
    /// The new length of a side that may have become too short. It gets room to spare: bodies that outgrow their layer are moving, and will
    /// soon need more again.
    /// </summary>
    private static int Grow(int had, int needed, float whole) =>
        needed <= had ? had : Math.Max(needed, Math.Min(RoundUp(needed * Spare), RoundUp(whole)));

    private static int RoundUp(float size) => ((int)size + Step / 2) / Step * Step + Step / 2;

    private sealed class Layer
    {
        public RenderTarget2D? Target;

        /// <summary>The part of the camera's picture that the layer covers, in pixels.</summary>
        public Rectangle Part;
        public float Scale;
        public bool IsSmoothed, IsFilled;

        /// <summary>Where figures stand on a polished floor.</summary>
        public readonly List<Vector2> Feet = [];

        /// <summary>For how many frames nobody has needed it.</summary>
        public int Idle;
    }
}
