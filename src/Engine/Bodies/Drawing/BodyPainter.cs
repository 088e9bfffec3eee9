using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace GameLib.Engine;

/// <summary>
/// Draws the solid bodies that a camera sees. Scenery and figures are first drawn on layers of their own, so that the screen needs no depth
/// buffer: without a graphics card it is filled much faster that way.
/// </summary>
internal sealed class BodyPainter(GraphicsDevice device, PageTextures textures) : IDisposable
{
    private const float OutlinePixels = 1.6f;

    /// <summary>How many times finer than the screen one or two figures are drawn without a graphics card.</summary>
    private const float OfPair = 1.5f;

    /// <summary>How many times finer than the screen a few figures are drawn without a graphics card.</summary>
    private const float OfFew = 1.25f;
    private const int Few = 4;

    /// <summary>What drawing even the smallest figure costs, as a share of what a large one costs.</summary>
    private const float LeastFigure = 0.25f;

    /// <summary>How many times finer than the screen bodies are drawn with a graphics card.</summary>
    private const float WithCard = 2;

    /// <summary>With more figures than this, none gets the finest detail.</summary>
    private const int Crowd = 3;

    /// <summary>Pixels that a unit of a figure must cover for the finest and for the middle level of detail.</summary>
    private const float Finest = 400, Middle = 210, MiddleInCrowd = 300;

    private readonly SamplerState smooth = new()
    {
        Filter = TextureFilter.LinearMipPoint,
        AddressU = TextureAddressMode.Clamp,
        AddressV = TextureAddressMode.Clamp,
        MipMapLevelOfDetailBias = -0.3f,
    };

    private readonly ToonEffect effect = new(device);
    private readonly BodyLayers layers = new(device);
    private readonly List<Seen> seen = [];
    private readonly List<Vector2> feet = [];
    private readonly Texture2D white = Plain(device, Color.White);

    /// <summary>The texture for lit surfaces that have none. It is transparent, since opacity makes them glow.</summary>
    private readonly Texture2D dull = Plain(device, new Color(255, 255, 255, 0));

    private readonly record struct Seen(Solid Solid, DeviceMesh Mesh, int Level, float Pixels, float Scale, Vector4 Tint);

    /// <summary>Draws what a camera sees of scenery and figures onto its layers.</summary>
    public void DrawLayers(DrawOrder order, Camera camera)
    {
        var view = new BodyView(camera);
        // Scenery that is nothing but beams of light needs no layer. Places are finished pictures without outlines, whose edges are smooth already.
        if (Collect(order, camera, view, false) is { } sceneryArea && Sees(WritesDepth))
        {
            var isDrawn = Sees(HasOutline);
            layers.BeginScenery(camera, sceneryArea, isDrawn && !DeviceCalls.DrawsWithoutCard ? WithCard : 1, isDrawn);
            DrawSeen(view);
        }
        if (Collect(order, camera, view, true) is not { } area) return;
        var count = MeasureFigures();
        if (count > Crowd)
        {
            for (var i = 0; i < seen.Count; i++)
                seen[i] = seen[i] with { Level = Math.Max(seen[i].Level, seen[i].Pixels > (count > Few ? MiddleInCrowd : Middle) ? 1 : 2) };
        }
        FindFeet(view);
        layers.BeginFigures(camera, area, !DeviceCalls.DrawsWithoutCard ? WithCard : count <= 2 ? OfPair : count <= Few ? OfFew : 1, feet);
        DrawSeen(view);
    }

    /// <summary>Leaves a camera's layers as they are, for a frame in which the camera draws nothing.</summary>
    public void KeepLayers(Camera camera) => layers.Keep(camera);

    /// <summary>Lays the scenery and then the figures over the present target.</summary>
    public void Draw(DrawOrder order, Camera camera)
    {
        var view = new BodyView(camera);
        if (!layers.ShowScenery(camera) && Collect(order, camera, view, false) != null) DrawSeen(view);
        layers.ShowFigures(camera, view.Light.Polish);
    }

    /// <summary>Fills only the viewport, which clearing can't do.</summary>
    public void Paint(Color colour) => layers.Paint(white, colour);

    public RenderTarget2D TargetOf(LivePicture picture)
    {
        if (picture.Picture.Page.DeviceTexture is RenderTarget2D { IsDisposed: false } target && target.GraphicsDevice == device) return target;
        var (width, height) = ((int)picture.Size.X, (int)picture.Size.Y);
        // A picture that is drawn only once is shown at many sizes, and needs mipmaps so as not to look jagged. Without a graphics card it becomes a
        // texture later, which gets mipmaps of its own.
        target = new RenderTarget2D(
            device, width, height, picture.IsOnce && !DeviceCalls.DrawsWithoutCard,
            SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents).Prepared();
        picture.Picture.Page.DeviceTexture = target;
        return target;
    }

    public void EndFrame() => layers.EndFrame();

    /// <summary>Draws nothing, so that the driver compiles the shader in advance.</summary>
    /// <param name="texture">The kind of texture; for the technique that has a detail, that of the detail.</param>
    public void Rehearse(ToonEffect.Technique technique, int boneCount, Texture2D texture)
    {
        UseSolidStates();
        if (technique == ToonEffect.Technique.Flat) UseVeilStates();
        effect.Apply(technique, boneCount);
        var isDetailed = technique == ToonEffect.Technique.Detailed;
        device.Textures[0] = isDetailed ? dull : texture;
        device.Textures[1] = isDetailed ? texture : null;
        device.RasterizerState = RasterizerState.CullNone;
        device.DrawUserPrimitives(PrimitiveType.TriangleList, new BodyVertex[3], 0, 1, BodyVertex.Declaration);
    }

    /// <inheritdoc cref="Rehearse"/>
    public void RehearseLayer(Texture2D texture, float scale) => layers.Rehearse(texture, scale);

    public void Dispose()
    {
        layers.Dispose();
        effect.Dispose();
        white.Dispose();
        dull.Dispose();
    }

    private bool Sees(Predicate<SurfaceLook> isMeant)
    {
        foreach (var one in seen)
        {
            foreach (var surface in one.Solid.Surfaces)
            {
                if (isMeant(surface.Look))
                    return true;
            }
        }
        return false;
    }

    private static bool WritesDepth(SurfaceLook look) => look is <= SurfaceLook.Plain or SurfaceLook.Hole;

    private static bool HasOutline(SurfaceLook look) => look <= SurfaceLook.Hair;

    /// <summary>
    /// A texture of one colour. It is of the same kind as most textures of clothes, or the driver would have to compile shaders of its own
    /// for it.
    /// </summary>
    private static Texture2D Plain(GraphicsDevice device, Color colour)
    {
        const int side = 3;
        var texture = new Texture2D(device, side, side, true, SurfaceFormat.Color).Prepared();
        texture.Fill(0, Enumerable.Repeat(colour.PackedValue, side * side).ToArray());
        texture.Fill(1, [colour.PackedValue]);
        return texture;
    }

    /// <summary>Finds the figures or the scenery within the view, and the part of the picture that they fill.</summary>
    private Rect? Collect(DrawOrder order, Camera camera, in BodyView view, bool ofFigures)
    {
        seen.Clear();
        Rect? all = null;
        foreach (ref readonly var entry in order.Solids)
        {
            var solid = entry.Solid;
            if ((entry.Layers & camera.Layers) == 0 || solid.Rig != null != ofFigures) continue;
            var mesh = DeviceMeshOf(solid.Mesh);
            solid.Follow();
            if (AreaOf(solid, mesh, view) is not { } area) continue;
            all = all is { } before ? before.Around(area) : area;
            var place = (solid.Rig?.Object ?? solid.Object).ToWorld;
            var scale = new Vector3(place.M21, place.M22, place.M23).Length();
            var distance = camera.IsPerspective ? MathF.Max(0.1f, Vector3.Dot(place.Translation - view.Eye, view.Forward)) : 1;
            var pixels = view.PixelsAtOne * scale / distance;
            seen.Add(new Seen(solid, mesh, pixels > Finest ? 0 : pixels > Middle ? 1 : 2, pixels, scale, order.TintOf(entry)));
        }
        return all;
    }

    /// <summary>
    /// What drawing all figures in view costs, counted in large figures: small ones fill fewer pixels. The parts of a figure follow each
    /// other in the list.
    /// </summary>
    private float MeasureFigures()
    {
        var count = 0f;
        for (var i = 0; i < seen.Count; i++)
        {
            if (i == 0 || seen[i].Solid.Rig != seen[i - 1].Solid.Rig)
                count += Math.Clamp(seen[i].Pixels * seen[i].Pixels / (Finest * Finest), LeastFigure, 1);
        }
        return count;
    }

    /// <summary>Finds where on a polished floor each figure stands: below the bone that carries all others.</summary>
    private void FindFeet(in BodyView view)
    {
        feet.Clear();
        if (view.Light.Polish <= 0) return;
        for (var i = 0; i < seen.Count; i++)
        {
            if (seen[i].Solid.Rig is { } rig && (i == 0 || rig != seen[i - 1].Solid.Rig))
                feet.Add(view.PixelOf(rig.Bones[0].Position with { Y = view.Light.Floor }));
        }
        feet.Sort(static (one, other) => one.X.CompareTo(other.X));
    }

    internal DeviceMesh DeviceMeshOf(ModelMesh mesh)
    {
        if (mesh.DeviceMesh is DeviceMesh made && made.Vertices.GraphicsDevice == device && !made.Vertices.IsDisposed) return made;
        mesh.DeviceMesh?.Dispose();
        made = new DeviceMesh(device, mesh);
        // Filling the new buffers has unbound those in use, which the device doesn't notice by itself.
        device.Indices = null;
        device.SetVertexBuffer(null);
        mesh.DeviceMesh = made;
        return made;
    }

    private static Rect? AreaOf(Solid solid, DeviceMesh mesh, in BodyView view)
    {
        Rect? all = null;
        for (var i = 0; i < mesh.Boxes.Length; i++)
        {
            var (Middle, half) = mesh.Boxes[i];
            if (half.X < 0) continue;
            var (x, y, z) = (solid.Rows[3 * i], solid.Rows[3 * i + 1], solid.Rows[3 * i + 2]);
            var at = new Vector4(Middle, 1);
            // The box's half sides, turned as the body lies.
            var (wide, high, deep) = (new Vector3(x.X, y.X, z.X) * half.X, new Vector3(x.Y, y.Y, z.Y) * half.Y, new Vector3(x.Z, y.Z, z.Z) * half.Z);
            var reach = new Vector3(Along(view.Right), Along(view.Up), Along(view.Forward));
            if (view.Find(new Vector3(Vector4.Dot(at, x), Vector4.Dot(at, y), Vector4.Dot(at, z)), reach) is not { } area) continue;
            all = all is { } before ? before.Around(area) : area;

            float Along(Vector3 axis) => MathF.Abs(Vector3.Dot(wide, axis)) + MathF.Abs(Vector3.Dot(high, axis)) + MathF.Abs(Vector3.Dot(deep, axis));
        }
        return all;
    }

    private void DrawSeen(in BodyView view)
    {
        effect.SetView(view, OutlinePixels);
        UseSolidStates();
        // The bodies come first: they hide most of the outlines, which then cost next to nothing.
        DrawPass(WritesDepth, isOutline: false);
        DeviceCalls.BeginDrawing();
        device.RasterizerState = RasterizerState.CullCounterClockwise;
        DrawPass(HasOutline, isOutline: true);
        UseVeilStates();
        DrawPass(static look => look == SurfaceLook.Veil, isOutline: false);
        DrawPass(static look => look == SurfaceLook.Glow, isOutline: false);
    }

    private void UseSolidStates()
    {
        device.SamplerStates[0] = device.SamplerStates[1] = smooth;
        device.BlendState = BlendState.Opaque;
        device.DepthStencilState = DepthStencilState.Default;
    }

    private void UseVeilStates()
    {
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.DepthRead;
    }

    private void DrawPass(Predicate<SurfaceLook> isMeant, bool isOutline)
    {
        foreach (var one in seen)
        {
            var isReady = false;
            foreach (var range in one.Mesh[one.Level].Ranges)
            {
                var surface = one.Solid.Surfaces[range.Slot];
                if (!isMeant(surface.Look) || range.Switch != BodySwitch.None && one.Solid.Rig?[range.Switch] != range.Value) continue;
                if (!isReady) Use(one);
                isReady = true;
                DrawRange(one, range, surface, isOutline);
            }
        }
    }

    private void Use(in Seen one)
    {
        device.SetVertexBuffer(one.Mesh.Vertices);
        device.Indices = one.Mesh.Indices;
        effect.SetBones(one.Solid.Rows, BoneCount(one) > 0);
    }

    private static int BoneCount(in Seen one) => one.Solid.Mesh.Bones.Length <= 1 ? 0 : one.Mesh[one.Level].BoneCount;

    private void DrawRange(in Seen one, in MeshRange range, Surface surface, bool isOutline)
    {
        var isLit = surface.Look <= SurfaceLook.Hair;
        var detail = surface.UsesDetail && isLit && !isOutline && surface.Detail != null ? textures.Of(surface.Detail.Page) : null;
        effect.SetSurface(surface, one.Solid.Rig?[BodySwitch.Face] ?? 0, one.Scale, one.Tint);
        // Back faces are left out where a surface is pulled towards the viewer: they would show beside the body that it lies on.
        if (!isOutline) device.RasterizerState = surface.Look is SurfaceLook.Cloth or SurfaceLook.Skin || surface.Pull > 0 ? RasterizerState.CullClockwise : RasterizerState.CullNone;
        effect.Apply(
            isOutline ? ToonEffect.Technique.Outline
            : !isLit ? ToonEffect.Technique.Flat
            : surface.Look == SurfaceLook.Hair ? ToonEffect.Technique.Hair
            : detail != null ? ToonEffect.Technique.Detailed
            : ToonEffect.Technique.Lit, BoneCount(one));
        // Textures are set last, since applying a pass empties the slots that it names.
        device.Textures[0] = (surface.Texture == null ? null : textures.Of(surface.Texture.Page, isFlat: surface.Look == SurfaceLook.Glow)) ?? (isLit ? dull : white);
        if (detail != null) device.Textures[1] = detail;
        ref readonly var level = ref one.Mesh[one.Level];
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, level.FirstVertex, level.FirstIndex + range.FirstIndex, range.IndexCount / 3);
    }
}
