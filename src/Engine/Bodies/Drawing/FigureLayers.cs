/*
 * Draws figures apart from the rest of the picture, so that their edges can be smoothed before
 * they are laid over it. For each camera, Begin makes a cleared layer the render target and the
 * caller draws into it; once the caller has set the destination target again, Show lays the used
 * part on top. EndFrame closes the round: it frees layers that had no Begin since the last call
 * and lowers the flag of the others. A layer's target is kept from frame to frame while its size
 * stays the same.
 */
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace GameLib.Engine;

/// <summary>A transparent layer for each camera that sees figures, laid over the picture with smooth edges.</summary>
internal sealed class FigureLayers : IDisposable
{
    private const int margin = 4;

    /// <summary>
    /// Blurs only along an edge, so its outline stays sharp. With empty pixels on the left and
    /// opaque white (weight 1.7) on the right, along is (0, -3.4) / 0.06, clamped to -4; times 0.2,
    /// the two samples lie 0.8 pixels above and below.
    /// </summary>
    private const string smoothing = """
        #version 110
        uniform sampler2D ps_s0;
        uniform vec4 ps_uniforms_vec4[1];
        varying vec4 vFrontColor;
        varying vec4 vTexCoord0;
        // Opacity counts too, so that dark outlines stand out from what is empty.
        float weigh(vec4 c) { return dot(c, vec4(0.3, 0.6, 0.1, 0.7)); }
        float at(float x, float y) { return weigh(texture2D(ps_s0, vTexCoord0.xy + vec2(x, y) * ps_uniforms_vec4[0].xy)); }
        void main()
        {
            vec2 pixel = ps_uniforms_vec4[0].xy;
            vec4 here = texture2D(ps_s0, vTexCoord0.xy);
            float m = weigh(here), a = at(-0.5, -0.5), b = at(0.5, -0.5), c = at(-0.5, 0.5), d = at(0.5, 0.5);
            float low = min(m, min(min(a, b), min(c, d))), high = max(m, max(max(a, b), max(c, d)));
            // Along the edge: across the way in which brightness grows.
            vec2 along = vec2(c + d - a - b, a + c - b - d);
            along = clamp(along / (min(abs(along.x), abs(along.y)) + 0.06), -4.0, 4.0) * pixel;
            vec4 soft = 0.5 * (texture2D(ps_s0, vTexCoord0.xy - along * 0.2) + texture2D(ps_s0, vTexCoord0.xy + along * 0.2));
            gl_FragColor = (high - low > 0.08 ? soft : here) * vFrontColor;
        }

        """;

    private readonly GraphicsDevice device;
    private readonly SpriteBatch sprites;
    private readonly Effect effect;
    private readonly Dictionary<Camera, Layer> layers = [];

    public FigureLayers(GraphicsDevice device)
    {
        (this.device, sprites) = (device, new SpriteBatch(device));
        var file = new EffectFile().AddValues("PixelSize");
        // The -1 means no vertex shader of its own: SpriteBatch's stays in place and supplies the
        // colour and texture coordinate.
        file.AddTechnique("Smooth", -1, file.AddPixelShader(smoothing, 1, "PixelSize"));
        effect = file.Create(device);
    }

    /// <summary>Makes the camera's layer the target, empty.</summary>
    /// <param name="area">What will be drawn on, in pixels from the lower left.</param>
    /// <param name="isFine">Draws four pixels for each that is shown, in place of smoothing: better, and dearer.</param>
    public void Begin(Camera camera, Rect area, bool isFine)
    {
        var size = camera.PixelArea.Size;
        var scale = isFine ? 2 : 1;
        // Rounds up before scaling, so both sides remain multiples of the scale: 800.5 becomes
        // 801, or 1602 when fine.
        var (width, height) = ((int)MathF.Ceiling(size.X) * scale, (int)MathF.Ceiling(size.Y) * scale);
        area = new Rect(area.X * scale, area.Y * scale, area.Width * scale, area.Height * scale);
        if (!layers.TryGetValue(camera, out var layer)) layers[camera] = layer = new Layer();
        if (layer.Target == null || layer.Target.Width != width || layer.Target.Height != height)
        {
            layer.Target?.Dispose();
            layer.Target = new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24);
        }
        // Flips y, since the area counts from below and textures from above. With a height of 600
        // and an upper edge at 350, top is 246.
        var (left, top) = ((int)area.X - margin, (int)(height - area.Top) - margin);
        // On whole pixels of the screen.
        (left, top) = (left / scale * scale, top / scale * scale);
        // Three margins, because one is used up on the near side; the rest covers the far side and
        // what the casts and rounding cut off.
        var (across, down) = (((int)area.Width + 3 * margin) / scale * scale, ((int)area.Height + 3 * margin) / scale * scale);
        layer.Part = Rectangle.Intersect(new Rectangle(0, 0, width, height), new Rectangle(left, top, across, down));
        (layer.Scale, layer.IsFilled) = (scale, true);
        device.SetRenderTarget(layer.Target);
        device.Clear(Color.Transparent);
    }

    /// <summary>Lays the camera's figures over the present target, at the viewport's place.</summary>
    public void Show(Camera camera)
    {
        // Without a Begin since the last EndFrame, the layer still holds an old picture.
        if (!layers.TryGetValue(camera, out var layer) || !layer.IsFilled) return;
        var (target, part, scale) = (layer.Target!, layer.Part, layer.Scale);
        effect.Parameters["PixelSize"].SetValue(new Microsoft.Xna.Framework.Vector4(1f / target.Width, 1f / target.Height, 0, 0));
        sprites.Begin(
            SpriteSortMode.Immediate, BlendState.AlphaBlend, SamplerState.LinearClamp, DepthStencilState.None, RasterizerState.CullNone, scale > 1 ? null : effect);
        // At scale 2 each screen pixel falls between four texels, so linear filtering averages
        // them; this needs a Part on even pixels.
        sprites.Draw(target, new Rectangle(part.X / scale, part.Y / scale, part.Width / scale, part.Height / scale), part, Color.White);
        sprites.End();
    }

    /// <summary>Frees the layers of cameras that have seen no figure in this frame.</summary>
    public void EndFrame()
    {
        foreach (var (camera, layer) in layers)
        {
            if (!layer.IsFilled)
            {
                layer.Target?.Dispose();
                // Dictionary permits removal during enumeration, though not adding.
                layers.Remove(camera);
            }
            layer.IsFilled = false;
        }
    }

    public void Dispose()
    {
        foreach (var layer in layers.Values) layer.Target?.Dispose();
        sprites.Dispose();
        effect.Dispose();
    }

    private sealed class Layer
    {
        public RenderTarget2D? Target;
        /// <summary>
        /// In the layer's own pixels, from the upper left; figures drawn outside it are not shown.
        /// </summary>
        public Rectangle Part;
        public int Scale;
        public bool IsFilled;
    }
}
