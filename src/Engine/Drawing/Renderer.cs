using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace GameLib.Engine;

/// <summary>Brings what the cameras of a world see onto the screen.</summary>
public sealed class Renderer : IDisposable
{
    // Indices have 16 bits.
    private const int maxQuads = 16384;

    /// <summary>In pixels of height.</summary>
    private const int smallWindow = 900;

    private static readonly SamplerState smallerToo = new()
    {
        Filter = TextureFilter.LinearMipPoint,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        // The sharper neighbour: pictures have twice the pixels that most windows show.
        MipMapLevelOfDetailBias = -0.5f,
    };

    private readonly GraphicsDevice device;
    private readonly Effect effect;
    private readonly EffectParameter toDeviceX, toDeviceY, look, flashColour, maskU, maskV, maskPart;
    private readonly DrawList list = new();
    private readonly short[] indices = new short[maxQuads * 6];
    private readonly HashSet<PicturePage> broken = [];

    public Renderer(GraphicsDevice device)
    {
        this.device = device;
        effect = LookEffect.Create(device);
        EffectParameter Find(string name) => effect.Parameters[name];
        (toDeviceX, toDeviceY) = (Find("ToDevice0"), Find("ToDevice1"));
        (look, flashColour) = (Find("Look"), Find("FlashColour"));
        (maskU, maskV, maskPart) = (Find("MaskU"), Find("MaskV"), Find("MaskPart"));
        for (var i = 0; i < maxQuads; i++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (var j = 0; j < 6; j++) indices[i * 6 + j] = (short)(i * 4 + corners[j]);
        }
    }

    /// <summary>Whether the window shows pictures at about half their size or less.</summary>
    private bool IsSmall => device.PresentationParameters.BackBufferHeight <= smallWindow;

    /// <summary>How many separate draws the last frame took.</summary>
    public int BatchCount { get; private set; }

    public void Draw(World world)
    {
        BatchCount = 0;
        world.Find<Fonts>()?.Atlas.Trim();
        device.Viewport = new Viewport(0, 0, device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight);
        device.Clear(Color.Black);
        var cameras = world.Single<Cameras>().All;
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            var area = camera.PixelArea;
            if (area.Width < 1 || area.Height < 1) continue;
            device.Viewport = ToViewport(area);
            if (camera.Background is { } colour && camera.Viewport == Rect.Unit) device.Clear(new Color(colour.X, colour.Y, colour.Z, 1));
            // Solid bodies, with a depth of their own, are drawn here: below all that is flat.
            list.Build(world, camera);
            DrawFlat(camera);
        }
    }

    public void Dispose() => effect.Dispose();

    private static Vector4 Column(in Matrix4x4 m, int i) => new(m[0, i], m[1, i], m[2, i], m[3, i]);

    private Viewport ToViewport(Rect area)
    {
        var (left, right) = ((int)MathF.Round(area.X), (int)MathF.Round(area.Right));
        var (bottom, top) = ((int)MathF.Round(area.Y), (int)MathF.Round(area.Top));
        return new Viewport(left, device.PresentationParameters.BackBufferHeight - top, right - left, top - bottom);
    }

    private void DrawFlat(Camera camera)
    {
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = smallerToo;
        device.SamplerStates[1] = SamplerState.LinearClamp;
        var toDevice = camera.ToDevice();
        toDeviceX.SetValue(Column(toDevice, 0));
        toDeviceY.SetValue(Column(toDevice, 1));
        // Pages that are new in this frame unpack side by side.
        foreach (var batch in list.Batches) batch.Page.Prepare();
        foreach (var batch in list.Batches)
        {
            if (TextureOf(batch.Page) is not { } texture) continue;
            UseLook(batch, toDevice);
            device.Textures[0] = texture;
            for (var drawn = 0; drawn < batch.QuadCount; drawn += maxQuads)
            {
                var count = Math.Min(maxQuads, batch.QuadCount - drawn);
                device.DrawUserIndexedPrimitives(
                    PrimitiveType.TriangleList, list.VertexArray, (batch.FirstQuad + drawn) * 4, count * 4, indices, 0, count * 2, DrawVertex.Declaration);
                BatchCount++;
            }
        }
    }

    private void UseLook(in DrawBatch batch, in Matrix4x4 toDevice)
    {
        var isPlain = batch.Look.IsPlain && batch.Shape == null;
        effect.CurrentTechnique = effect.Techniques[isPlain ? 0 : 1];
        if (!isPlain)
        {
            var (grey, strength, flash, colour) = batch.Look;
            var mask = batch.Shape?.Shape is { } shape ? TextureOf(shape.Page) : null;
            look.SetValue(new Vector4(grey, strength, flash, mask == null ? 0 : 1));
            flashColour.SetValue(colour);
            if (mask != null) UseMask(batch.Shape!, batch.Shape!.Shape!, toDevice);
            effect.CurrentTechnique.Passes[0].Apply();
            device.Textures[1] = mask;
        }
        else effect.CurrentTechnique.Passes[0].Apply();
    }

    /// <summary>Leads from a pixel of the target back to the mask's area, and on to the picture on its page.</summary>
    private void UseMask(Mask mask, Picture shape, Matrix4x4 toDevice)
    {
        var viewport = device.Viewport;
        var bottom = device.PresentationParameters.BackBufferHeight - viewport.Y - viewport.Height;
        var toPixel = mask.Object.ToWorld * toDevice
            * Matrix4x4.CreateScale(viewport.Width / 2f, viewport.Height / 2f, 1)
            * Matrix4x4.CreateTranslation(viewport.X + viewport.Width / 2f, bottom + viewport.Height / 2f, 0);
        if (!Matrix4x4.Invert(toPixel, out var fromPixel)) return;
        var (area, region, page) = (mask.Area, shape.Region, shape.Page);
        var toPage = fromPixel
            * Matrix4x4.CreateTranslation(-area.X, -area.Top, 0)
            * Matrix4x4.CreateScale(region.Width / area.Width / page.Width, -region.Height / area.Height / page.Height, 1)
            * Matrix4x4.CreateTranslation((float)region.X / page.Width, (float)region.Y / page.Height, 0);
        maskU.SetValue(new Vector4(toPage.M11, toPage.M21, toPage.M41, 0));
        maskV.SetValue(new Vector4(toPage.M12, toPage.M22, toPage.M42, 0));
        // Half a pixel within, so that no neighbour on the page shines in.
        maskPart.SetValue(new Vector4(
            (region.X + 0.5f) / page.Width, (region.Y + 0.5f) / page.Height, (region.Right - 0.5f) / page.Width, (region.Bottom - 0.5f) / page.Height));
    }

    private Texture2D? TextureOf(PicturePage page)
    {
        if (page.DeviceTexture is Texture2D { IsDisposed: false } texture && texture.GraphicsDevice == device && (IsSmall || texture.Width == page.Width))
        {
            if (!page.Changed.IsEmpty) Upload(page, texture);
            return texture;
        }
        if (broken.Contains(page)) return null;
        try
        {
            // Pages that go on changing hold letters, which are always shown at their own size.
            var hasSmaller = page.Changed.IsEmpty;
            texture = hasSmaller && IsSmall && page.Smaller.Length > 0 ? CreateHalf(page) : Create(page, hasSmaller);
            page.DeviceTexture?.Dispose();
            page.DeviceTexture = texture;
            page.Changed = default;
            page.ReleasePixels();
            return texture;
        }
        catch (Exception exception)
        {
            broken.Add(page);
            Log.Error("A page of pictures can't be shown", exception);
            return null;
        }
    }

    private Texture2D Create(PicturePage page, bool hasSmaller)
    {
        var texture = new Texture2D(device, page.Width, page.Height, hasSmaller, SurfaceFormat.Color);
        texture.SetData(0, null, page.Pixels, 0, page.Pixels.Length);
        var levels = hasSmaller ? page.Smaller : [];
        for (var i = 0; i < levels.Length; i++) texture.SetData(i + 1, null, levels[i], 0, levels[i].Length);
        return texture;
    }

    /// <summary>A quarter of the work, for windows in which nobody would see the rest.</summary>
    private Texture2D CreateHalf(PicturePage page)
    {
        var texture = new Texture2D(device, Math.Max(1, page.Width / 2), Math.Max(1, page.Height / 2), true, SurfaceFormat.Color);
        var levels = page.Smaller;
        for (var i = 0; i < levels.Length; i++) texture.SetData(i, null, levels[i], 0, levels[i].Length);
        return texture;
    }

    /// <summary>Sends the changed rows whole: they lie in one piece.</summary>
    private static void Upload(PicturePage page, Texture2D texture)
    {
        var rows = new Microsoft.Xna.Framework.Rectangle(0, page.Changed.Y, page.Width, page.Changed.Height);
        texture.SetData(0, rows, page.Pixels, rows.Y * page.Width * 4, rows.Height * page.Width * 4);
        page.Changed = default;
    }
}
