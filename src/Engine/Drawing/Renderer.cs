using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace GameLib.Engine;

public sealed class Renderer : IDisposable
{
    // Indices have 16 bits.
    private const int MaxQuads = 16384;

    private readonly SamplerState smallerToo = new()
    {
        Filter = TextureFilter.LinearMipPoint,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        // Prefers the sharper mipmap: pictures have twice the pixels that most windows show.
        MipMapLevelOfDetailBias = -0.5f,
    };

    private readonly GraphicsDevice device;
    private readonly Effect effect;
    private readonly EffectParameter toDeviceX, toDeviceY, toDeviceW, look, flashColour, maskU, maskV, maskPart;
    private readonly DrawList list = new();
    private readonly short[] indices = new short[MaxQuads * 6];
    private readonly PageTextures textures;
    private readonly BodyPainter bodies;
    private readonly Backdrop backdrop;
    private readonly ShaderRehearsal rehearsal;
    private readonly Queue<LivePicture> drawnOnce = [];
    private Cover cover;
    private bool hasDrawn, isOnPicture;

    public Renderer(GraphicsDevice device)
    {
        this.device = device;
        DeviceCalls.PutBlueFirst();
        effect = LookEffect.Create(device);
        textures = new PageTextures(device);
        bodies = new BodyPainter(device, textures);
        backdrop = new Backdrop(device);
        rehearsal = new ShaderRehearsal(device, effect, smallerToo, bodies);
        EffectParameter Find(string name) => effect.Parameters[name];
        (toDeviceX, toDeviceY, toDeviceW) = (Find("ToDeviceX"), Find("ToDeviceY"), Find("ToDeviceW"));
        (look, flashColour) = (Find("Look"), Find("FlashColour"));
        maskU = Find("MaskU");
        maskV = Find("MaskV");
        maskPart = Find("MaskPart");
        for (var i = 0; i < MaxQuads; i++)
        {
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (var j = 0; j < 6; j++) indices[i * 6 + j] = (short)(i * 4 + corners[j]);
        }
    }

    /// <exception cref="NoSuitableGraphicsDeviceException">The driver refuses a shader, and will do so in every frame.</exception>
    public void Draw(World world)
    {
        try
        {
            DrawAll(world);
        }
        catch (Exception e) when (e is ShaderCompilerException or InvalidOperationException { Message: "Unable to link effect program" })
        {
            throw new NoSuitableGraphicsDeviceException(e.Message, e);
        }
        finally
        {
            // Even if drawing has failed, the window must be the target again, or it can't be shown.
            device.DrawOn(null);
        }
    }

    /// <inheritdoc cref="ShaderRehearsal.Run"/>
    internal bool CompileShaders(int share, int part) => rehearsal.Run(share, part);

    public void Dispose()
    {
        DeviceCalls.ForgetMarks();
        rehearsal.Dispose();
        backdrop.Dispose();
        bodies.Dispose();
        effect.Dispose();
    }

    private void DrawAll(World world)
    {
        textures.BeginFrame();
        var refused = world.Find<Fonts>()?.Atlas.Refused;
        if (drawnOnce.TryDequeue(out var kept)) Settle(kept.Picture.Page);
        world.Find<Fonts>()?.Atlas.BeginFrame();
        // The window must not open with an empty picture.
        SetPatience(world, !hasDrawn);
        var cameras = world.Single<Cameras>().All;
        cover = Cover.Find(world, list);
        // A closed curtain also hides the windows that darken the world behind them.
        var veil = cover.Camera == world.Single<ScreenCamera>().Camera ? float.MinValue : world.Single<Cameras>().VeilDepth;
        var isVeiled = veil > float.MinValue;
        backdrop.BeginFrame(veil);
        // Pictures are drawn first: the screen shows them, and changing the target back to it may clear it.
        for (var i = 0; i < cameras.Count; i++)
        {
            var (camera, target) = (cameras[i], cameras[i].Target);
            camera.IsHidden = cover.Hides(camera);
            if (target is { IsOnce: true, IsDrawn: true }) continue;
            if (camera.IsHidden || target == null && camera.Depth < veil && backdrop.IsFresh)
            {
                bodies.KeepLayers(camera);
                continue;
            }
            // A picture may be kept for long, so nothing may be missing in it, nor be as coarse as a small window allows.
            if (target != null) SetPatience(world, true);
            bodies.DrawLayers(list.Order, camera);
            if (target == null) continue;
            DrawInto(target, world, camera);
            SetPatience(world, !hasDrawn);
            if (target.IsOnce) drawnOnce.Enqueue(target);
        }
        if (isVeiled && !backdrop.IsFresh)
        {
            backdrop.Renew();
            isOnPicture = true;
            DrawOnScreen(world, cameras, float.MinValue, veil);
        }
        device.DrawOn(null);
        isOnPicture = false;
        device.Viewport = new Viewport(0, 0, device.PresentationParameters.BackBufferWidth, device.PresentationParameters.BackBufferHeight);
        if (isVeiled) backdrop.Show();
        DrawOnScreen(world, cameras, veil, float.MaxValue);
        bodies.EndFrame();
        world.Single<Uploads>().IsComplete = !textures.IsLacking && world.Find<Fonts>()?.Atlas.Refused == refused;
        world.Single<Uploads>().Work(world, textures, bodies);
        hasDrawn = true;
        if (!rehearsal.IsOver) Rehearse(world.Find<ShaderHelpers>());
    }

    /// <summary>Turns a picture that won't be drawn again from a target into a plain texture, which is shown faster without a graphics card.</summary>
    private static void Settle(PicturePage page)
    {
        if (DeviceCalls.DrawsWithoutCard && page.DeviceTexture is RenderTarget2D { IsDisposed: false } target) page.DeviceTexture = target.ToTexture();
    }

    private void Rehearse(ShaderHelpers? helpers)
    {
        if (helpers is { AreBusy: true }) return;
        if (rehearsal.IsFirst) rehearsal.Resume();
        rehearsal.GoOn();
        if (rehearsal.IsFirst && DeviceCalls.DrawsWithoutCard) helpers?.Start();
    }

    /// <summary>Chooses between waiting for new pictures and letters, and drawing them a frame or two later.</summary>
    private void SetPatience(World world, bool isPatient)
    {
        isPatient |= world.IsPatient;
        textures.IsPatient = isPatient;
        world.Find<Fonts>()?.Atlas.IsPatient = isPatient;
    }

    /// <summary>Draws what the cameras from one depth up to another see, and black where there are none.</summary>
    private void DrawOnScreen(World world, IReadOnlyList<Camera> cameras, float from, float to)
    {
        var isCovered = from > float.MinValue;
        for (var i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].Target != null || cameras[i].IsHidden || cameras[i].Depth < from || cameras[i].Depth >= to) continue;
            // No need to clear when the lowest camera paints over everything.
            if (!isCovered && !PaintsAll(cameras[i])) device.Clear(Color.Black);
            isCovered = true;
            DrawOnScreen(world, cameras[i]);
        }
        if (!isCovered) device.Clear(Color.Black);
    }

    private static bool PaintsAll(Camera camera) => camera.Background != null && camera.Viewport == Rect.Unit;

    private void DrawOnScreen(World world, Camera camera)
    {
        var area = camera.PixelArea;
        if (area.Width < 1 || area.Height < 1) return;
        device.Viewport = ToViewport(area);
        if (camera.Background is { } colour)
        {
            var ground = new Color(colour.X, colour.Y, colour.Z, 1);
            if (PaintsAll(camera)) device.Clear(ground);
            else bodies.Paint(ground);
        }
        DrawSeen(world, camera);
    }

    private void DrawInto(LivePicture picture, World world, Camera camera)
    {
        device.DrawOn(bodies.TargetOf(picture));
        isOnPicture = true;
        device.Clear(camera.Background is { } colour ? new Color(colour) : Color.Transparent);
        DrawSeen(world, camera);
    }

    /// <summary>Solid bodies, which have a depth of their own, are drawn below everything flat.</summary>
    private void DrawSeen(World world, Camera camera)
    {
        var isCovered = camera == cover.Camera;
        if (!isCovered) bodies.Draw(list.Order, camera);
        list.Build(world, camera, isCovered ? cover.Entry : 0);
        DrawFlat(camera);
    }

    private static Vector4 Column(in Matrix4x4 m, int i) => new(m[0, i], m[1, i], m[2, i], m[3, i]);

    private Viewport ToViewport(Rect area)
    {
        var (left, right) = ((int)MathF.Round(area.X), (int)MathF.Round(area.Right));
        var (bottom, top) = ((int)MathF.Round(area.Y), (int)MathF.Round(area.Top));
        return new Viewport(left, device.PresentationParameters.BackBufferHeight - top, right - left, top - bottom);
    }

    private void DrawFlat(Camera camera)
    {
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        // A texture can't be sampled in two ways at once, and a picture may lie on the same page as its mask.
        device.SamplerStates[1] = smallerToo;
        var toDevice = camera.ToDevice();
        toDeviceX.SetValue(Column(toDevice, 0));
        toDeviceY.SetValue(Column(toDevice, 1));
        toDeviceW.SetValue(Column(toDevice, 3));
        // Pages that are new in this frame are unpacked in parallel.
        foreach (var batch in list.Batches) batch.Page.Prepare();
        foreach (var batch in list.Batches)
        {
            // New letters may be sent to a texture in use, and a live picture may still be unfinished. Either would make the driver begin to draw, so
            // this must come first.
            if (!batch.Page.Changed.IsEmpty || batch.Page.DeviceTexture is RenderTarget2D) DeviceCalls.BeginDrawing();
            var isExact = IsExact(batch, toDevice);
            device.SamplerStates[0] = isExact ? SamplerState.PointClamp : smallerToo;
            if (textures.Ready(batch.Page) is not { } texture) continue;
            UseLook(batch, toDevice);
            device.Textures[0] = texture;
            for (var drawn = 0; drawn < batch.QuadCount; drawn += MaxQuads)
            {
                var count = Math.Min(MaxQuads, batch.QuadCount - drawn);
                device.DrawUserIndexedPrimitives(
                    PrimitiveType.TriangleList, list.VertexArray, (batch.FirstQuad + drawn) * 4, count * 4, indices, 0, count * 2, DrawVertex.Declaration);
            }
        }
    }

    /// <summary>Whether a picture of the whole window is shown as it is: then no pixel needs its neighbours, which saves half of the work.</summary>
    private bool IsExact(in DrawBatch batch, in Matrix4x4 toDevice)
    {
        const float rounding = 1e-4f;
        var viewport = device.Viewport;
        if (!batch.Look.IsOpaque || batch.QuadCount != 1 || batch.Page.Width != viewport.Width || batch.Page.Height != viewport.Height) return false;
        var corners = list.Vertices.Slice(batch.FirstQuad * 4, 4);
        return IsAt(corners[0], new(-1, -1), new(0, 1), toDevice) && IsAt(corners[2], new(1, 1), new(1, 0), toDevice);

        static bool IsAt(in DrawVertex corner, Vector2 place, Vector2 uv, in Matrix4x4 toDevice)
        {
            var at = Vector4.Transform(new Vector4(corner.Position, 1), toDevice);
            return Vector2.Distance(new Vector2(at.X, at.Y), place) < rounding && Vector2.Distance(corner.Uv, uv) < rounding;
        }
    }

    private void UseLook(in DrawBatch batch, in Matrix4x4 toDevice)
    {
        var isPlain = batch.Look.IsPlain && batch.Shape == null;
        device.BlendState = batch.Look.IsOpaque ? BlendState.Opaque : BlendState.AlphaBlend;
        effect.CurrentTechnique = effect.Techniques[isPlain ? 0 : 1];
        if (!isPlain)
        {
            var (grey, strength, flash, colour, _) = batch.Look;
            var mask = batch.Shape?.Shape is { } shape ? textures.Of(shape.Page, isFlat: true) : null;
            look.SetValue(new Vector4(grey, strength, flash, mask == null ? 0 : 1));
            flashColour.SetValue(colour);
            if (mask != null) UseMask(batch.Shape!, batch.Shape!.Shape!, toDevice);
            effect.CurrentTechnique.Passes[0].Apply();
            device.Textures[1] = mask;
        }
        else
        {
            effect.CurrentTechnique.Passes[0].Apply();
        }
    }

    /// <summary>Computes the way from a pixel of the target to the mask's area, and from there to the picture on its page.</summary>
    private void UseMask(Mask mask, Picture shape, Matrix4x4 toDevice)
    {
        var viewport = device.Viewport;
        // The device counts a window's pixels from below, and a picture's from above.
        var (bottom, up) = isOnPicture ? (viewport.Y, -1) : (device.PresentationParameters.BackBufferHeight - viewport.Y - viewport.Height, 1);
        var toPixel = mask.Object.ToWorld * toDevice
            * Matrix4x4.CreateScale(viewport.Width / 2f, up * viewport.Height / 2f, 1)
            * Matrix4x4.CreateTranslation(viewport.X + viewport.Width / 2f, bottom + viewport.Height / 2f, 0);
        if (!Matrix4x4.Invert(toPixel, out var fromPixel)) return;
        var (area, region, page) = (mask.Area, shape.Region, shape.Page);
        var toPage = fromPixel
            * Matrix4x4.CreateTranslation(-area.X, -area.Top, 0)
            * Matrix4x4.CreateScale(region.Width / area.Width / page.Width, -region.Height / area.Height / page.Height, 1)
            * Matrix4x4.CreateTranslation((float)region.X / page.Width, (float)region.Y / page.Height, 0);
        maskU.SetValue(new Vector4(toPage.M11, toPage.M21, toPage.M41, 0));
        maskV.SetValue(new Vector4(toPage.M12, toPage.M22, toPage.M42, 0));
        // Half a pixel inward, so that neighbours on the page don't bleed in.
        maskPart.SetValue(new Vector4(
            (region.X + 0.5f) / page.Width, (region.Y + 0.5f) / page.Height, (region.Right - 0.5f) / page.Width, (region.Bottom - 0.5f) / page.Height));
    }
}
