using System.Numerics;
using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// Collects what one camera sees as quads, in runs that share a page and a look. Areas are in the space of
/// <see cref="Place"/>, with up positive; parts of pictures are shares from the lower left.
/// </summary>
public sealed partial class DrawList
{
    private const int MaxTiles = 4096;

    private static readonly PicturePage blank = new(4, 4, static pixels => pixels.Fill(255));

    private readonly DrawOrder order = new();
    private readonly List<DrawBatch> batches = [];
    private DrawVertex[] vertices = new DrawVertex[1024];
    private int vertexCount;
    private Look look;
    private bool isAdded;
    private float pixelsPerWorldUnit = 1;

    /// <summary>From the space of the areas to the world; at first that of the object being drawn.</summary>
    public Matrix4x4 Place { get; set; }

    /// <summary>Multiplies every colour; at first the tint of the component, its material and its groups.</summary>
    public Vector4 Tint { get; set; }

    /// <summary>How many pixels of the screen a unit of <see cref="Place"/> covers, to choose a fitting size of glyphs.</summary>
    public float PixelsPerUnit => pixelsPerWorldUnit * new Vector3(Place.M21, Place.M22, Place.M23).Length();

    /// <summary>The corners of all quads, four each: lower left, upper left, upper right, lower right.</summary>
    public ReadOnlySpan<DrawVertex> Vertices => vertices.AsSpan(0, vertexCount);

    public ReadOnlySpan<DrawBatch> Batches => CollectionsMarshal.AsSpan(batches);

    internal DrawVertex[] VertexArray => vertices;

    internal DrawOrder Order => order;

    public void Build(World world, Camera camera) => Build(world, camera, 0);

    /// <summary>Collects what a camera sees.</summary>
    /// <param name="world">The world to draw.</param>
    /// <param name="camera">The camera.</param>
    /// <param name="first">The first entry of the order to draw; what lies below it is left out.</param>
    public void Build(World world, Camera camera, int first)
    {
        order.Refresh(world);
        batches.Clear();
        vertexCount = 0;
        pixelsPerWorldUnit = camera.PixelsPerUnit;
        pixelOrigin = camera.SeenArea.Min;
        isPerspective = camera.IsPerspective;
        foreach (ref readonly var entry in order.Entries[first..])
        {
            if ((entry.Layers & camera.Layers) == 0) continue;
            var drawn = entry.Drawn;
            var material = drawn.Material;
            Tint = camera.Tint * drawn.Tint * order.TintOf(entry);
            if (material != null) Tint *= material.Tint;
            if (Tint.W <= 0) continue;
            Place = drawn.Object.ToWorld;
            if (isPerspective) pixelsPerWorldUnit = camera.PixelsPerUnitAt(Place.Translation);
            look = Look.Of(material);
            isAdded = material?.Blend == Blend.Add;
            UseMask(entry.Mask);
            try
            {
                drawn.Draw(this);
            }
            catch (Exception exception)
            {
                world.Fault($"Drawing {drawn.GetType().Name} on \"{drawn.Object.Name}\"", exception);
            }
        }
    }

    /// <summary>Chooses whether the colours drawn next add light to what lies below, instead of covering it.</summary>
    public void AddLight(bool isLight) => isAdded = isLight;

    /// <summary>A whole picture, stretched over an area. A missing one draws nothing.</summary>
    public void Draw(Picture? picture, Rect area) => Draw(picture, area, Rect.Unit);

    /// <summary>A part of a picture, stretched over an area. It repeats outside of 0 to 1; a negative size mirrors it.</summary>
    public void Draw(Picture? picture, Rect area, Rect part)
    {
        if (picture == null) return;
        var (min, max) = (Vector2.Min(part.Min, part.Max), Vector2.Max(part.Min, part.Max));
        if (min.X >= 0 && min.Y >= 0 && max.X <= 1 && max.Y <= 1) Quad(picture.Page, area, UvOf(picture, part.Min), UvOf(picture, part.Max));
        else Repeat(picture, area, part, min, max);
    }

    /// <summary>An area in one colour.</summary>
    public void Fill(Rect area, Vector4 colour)
    {
        var tint = Tint;
        Tint *= colour;
        Quad(blank, area, new Vector2(0.5f), new Vector2(0.5f));
        Tint = tint;
    }

    /// <summary>Draws a part of a picture onto any four corners; the shares are from its lower left.</summary>
    public void DrawCorners(Picture? picture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> shares)
    {
        if (picture == null) return;
        var colour = Pack(Tint);
        Span<DrawVertex> quad = stackalloc DrawVertex[4];
        for (var i = 0; i < 4; i++)
            quad[i] = new DrawVertex(Vector3.Transform(new Vector3(corners[i], 0), Place), colour, UvOf(picture, shares[i]));
        Emit(picture.Page, quad);
    }

    internal void Quad(PicturePage page, Rect area, Vector2 lowerUv, Vector2 upperUv)
    {
        var place = Place;
        var origin = place.Translation + area.X * AxisX(place) + area.Y * AxisY(place);
        var right = area.Width * AxisX(place);
        var up = area.Height * AxisY(place);
        var colour = Pack(Tint);
        var isMasked = maskIndex >= 0;
        var corners = isMasked ? stackalloc DrawVertex[4] : Reserve(page);
        corners[0] = new DrawVertex(origin, colour, lowerUv);
        corners[1] = new DrawVertex(origin + up, colour, new Vector2(lowerUv.X, upperUv.Y));
        corners[2] = new DrawVertex(origin + up + right, colour, upperUv);
        corners[3] = new DrawVertex(origin + right, colour, new Vector2(upperUv.X, lowerUv.Y));
        if (isMasked) Emit(page, corners);
    }

    private static Vector3 AxisX(in Matrix4x4 m) => new(m.M11, m.M12, m.M13);

    private static Vector3 AxisY(in Matrix4x4 m) => new(m.M21, m.M22, m.M23);

    private static Vector2 UvOf(Picture picture, Vector2 share) => new(
        (picture.Region.X + share.X * picture.Region.Width) / picture.Page.Width,
        (picture.Region.Y + (1 - share.Y) * picture.Region.Height) / picture.Page.Height);

    private void Repeat(Picture picture, Rect area, Rect part, Vector2 min, Vector2 max)
    {
        var (firstX, firstY) = ((int)MathF.Floor(min.X), (int)MathF.Floor(min.Y));
        var (lastX, lastY) = ((int)MathF.Ceiling(max.X), (int)MathF.Ceiling(max.Y));
        if (!float.IsFinite(min.X + min.Y + max.X + max.Y) || (long)(lastX - firstX) * (lastY - firstY) > MaxTiles) return;
        for (var y = firstY; y < lastY; y++)
        {
            for (var x = firstX; x < lastX; x++)
            {
                var cell = new Vector2(x, y);
                var from = Vector2.Max(min, cell);
                var to = Vector2.Min(max, cell + Vector2.One);
                if (part.Width < 0) (from.X, to.X) = (to.X, from.X);
                if (part.Height < 0) (from.Y, to.Y) = (to.Y, from.Y);
                var lower = area.Min + (from - part.Min) / part.Size * area.Size;
                var upper = area.Min + (to - part.Min) / part.Size * area.Size;
                Quad(picture.Page, new Rect(lower, upper - lower), UvOf(picture, from - cell), UvOf(picture, to - cell));
            }
        }
    }

    private Span<DrawVertex> Reserve(PicturePage page)
    {
        if (vertexCount + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        var quad = vertexCount / 4;
        if (batches.Count > 0 && batches[^1] is var last && last.Page == page && last.Shape == shape && last.Look == look)
            batches[^1] = last with { QuadCount = last.QuadCount + 1 };
        else
            batches.Add(new DrawBatch(page, look, shape, quad, 1));
        vertexCount += 4;
        return vertices.AsSpan(vertexCount - 4, 4);
    }

    /// <summary>Premultiplies the colour. One that adds light gets no opacity: it can then be blended like all others, and doesn't end the batch.</summary>
    private uint Pack(Vector4 colour)
    {
        var opacity = Math.Clamp(colour.W, 0, 1);
        var bytes = Vector4.Clamp(new Vector4(colour.X, colour.Y, colour.Z, 1) * opacity, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (isAdded ? 0 : (uint)bytes.W << 24);
    }
}
