using System.Numerics;
using System.Runtime.InteropServices;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>One mesh of a body, a garment or an accessory on its way from shape to bundle.</summary>
internal sealed class Piece(string name, SurfaceLook look = SurfaceLook.Cloth)
{
    public string Name { get; } = name;
    public SurfaceLook Look { get; } = look;
    public List<Vertex> Vertices { get; init; } = [];

    /// <summary>Three vertices each, counter-clockwise from outside.</summary>
    public List<int> Triangles { get; set; } = [];

    /// <summary>An object that all forms of a piece share, such as hair with and without a hat. They have the same vertices, in other places.</summary>
    public object Net { get; private init; } = new();

    /// <summary>The field that the mesh was made of, if there was one.</summary>
    public Field? Shape { get; init; }

    public Paint? Paint { get; init; }

    /// <summary>How far off the surface concave places are looked for, to draw an ink line there; 0 for none.</summary>
    public float Ink { get; init; }

    /// <summary>The share of red, green and blue that ink takes away.</summary>
    public Vector3 InkTint { get; init; } = new(0.42f, 0.62f, 0.46f);

    public Texture? Texture { get; set; }

    /// <summary>How far a veil, which lies over other things as eyebrows do, is pulled towards the viewer.</summary>
    public float Pull { get; init; }

    /// <summary>Whether the piece lies so close to the skin that it must stay round from afar, too.</summary>
    public bool IsTight { get; init; }

    /// <summary>Whether the piece is so thin or round that it needs more corners from afar than cloth.</summary>
    public bool IsFine { get; private set; }

    /// <summary>Whether the piece has no corner to spare, not even from afar.</summary>
    public bool IsPlain { get; init; }

    /// <summary>Whether the texture is a sheet with a cell for each expression.</summary>
    public bool HasMoods { get; init; }

    /// <summary>The switch that must stand at <see cref="Value"/> for the piece to be seen. Without one it is always seen.</summary>
    public BodySwitch Switch { get; private set; }

    public int Value { get; private set; }

    /// <summary>Whether it is cloth that hangs from the waist.</summary>
    public bool Hangs => Vertices.Exists(static vertex => vertex.Weights.Hanging > 0);

    public Span<Vertex> Span => CollectionsMarshal.AsSpan(Vertices);

    public int TriangleCount => Triangles.Count / 3;

    public Vector3 Place(int corner) => Vertices[Triangles[corner]].Place;

    public Piece Fine()
    {
        IsFine = true;
        return this;
    }

    public Piece Switched(BodySwitch by, int value)
    {
        (Switch, Value) = (by, value);
        return this;
    }

    /// <summary>A copy whose vertices can be changed. It shares the texture.</summary>
    public Piece Copy(SurfaceLook? look = null)
    {
        var copy = new Piece(Name, look ?? Look)
        {
            Vertices = [.. Vertices],
            Triangles = [.. Triangles],
            Net = Net,
            Shape = Shape,
            Paint = Paint,
            Ink = Ink,
            InkTint = InkTint,
            Texture = Texture,
            Pull = Pull,
            IsTight = IsTight,
            IsFine = IsFine,
            IsPlain = IsPlain,
            HasMoods = HasMoods,
        };
        return copy.Switched(Switch, Value);
    }

    public Piece Moved(Vector3 by)
    {
        foreach (ref var vertex in Span) vertex.Place += by;
        return this;
    }

    public Piece Sized(float size, Vector3 about)
    {
        foreach (ref var vertex in Span) vertex.Place = about + (vertex.Place - about) * size;
        return this;
    }

    public int Copy(int vertex)
    {
        Vertices.Add(Vertices[vertex]);
        return Vertices.Count - 1;
    }

    /// <summary>Keeps only the triangles with at least one corner for which <paramref name="shown"/> is true.</summary>
    public Piece Keep(Predicate<Vector3> shown)
    {
        var kept = new List<int>(Triangles.Count);
        for (var t = 0; t < Triangles.Count; t += 3)
            if (shown(Place(t)) || shown(Place(t + 1)) || shown(Place(t + 2))) kept.AddRange(Triangles.GetRange(t, 3));
        Triangles = kept;
        return this;
    }

    /// <summary>Adds another mesh that shares this one's look.</summary>
    public void Add(Piece other)
    {
        var first = Vertices.Count;
        Vertices.AddRange(other.Vertices);
        Triangles.AddRange(other.Triangles.Select(vertex => vertex + first));
    }

    /// <summary>The twin on the other side of the body. It shares texture and paint.</summary>
    public Piece Mirrored(string name)
    {
        static Vector3 Flip(Vector3 v) => v with { X = -v.X };
        var (shape, paint) = (Shape, Paint);
        var twin = new Piece(name, Look)
        {
            Shape = shape == null ? null : place => shape(Flip(place)),
            Paint = paint == null ? null : (place, normal) => paint(Flip(place), Flip(normal)),
            Ink = Ink,
            InkTint = InkTint,
            IsFine = IsFine,
            Texture = Texture,
            Vertices = [.. Vertices.Select(v => v with { Place = Flip(v.Place), Normal = Flip(v.Normal), Outwards = Flip(v.Outwards), Weights = v.Weights.Mirrored() })],
        };
        for (var t = 0; t < Triangles.Count; t += 3) twin.Triangles.AddRange([Triangles[t], Triangles[t + 2], Triangles[t + 1]]);
        return twin.Switched(Switch, Value);
    }
}
