using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Hair, lock by lock. Each lock is a curved blade with a section like a lens. Where one lies over another, its outline draws the line
/// between them.
/// </summary>
internal sealed class Hairdo
{
    private static readonly (float Across, float High)[] section = [(-1, -0.25f), (-0.82f, 0.22f), (-0.45f, 0.76f), (0, 1), (0.45f, 0.76f), (0.82f, 0.22f), (1, -0.25f)];

    private readonly Piece piece = new("hair", SurfaceLook.Hair);
    private int count;

    /// <summary>For hair that only moves with the head.</summary>
    public static readonly Func<Vector3, BoneWeights> Stiff = static _ => BoneWeights.Of(Bone.Head);

    /// <summary>The bones that move the next locks.</summary>
    public Func<Vector3, BoneWeights> Swing { get; set; } = Stiff;

    /// <summary>The length of a lock that shows all colours from root to tip; shorter ones stop before the tip's. With 0, every lock shows them all.</summary>
    public float FullLength { get; set; }

    /// <summary>How fine the locks are.</summary>
    public float Detail { get; set; } = 1.5f;

    /// <summary>Less than 1 presses locks on the skull closer to it, as under a hood.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>How far down a lock begins to narrow: higher is later.</summary>
    public float Taper { get; set; } = 2.1f;

    /// <summary>A lock that lies on the skull.</summary>
    /// <param name="width">In metres, as all lengths here.</param>
    /// <param name="thickness">At its middle.</param>
    /// <param name="stops">From root to tip: degrees round the head from its front, degrees up from its middle, and the distance from the skin.</param>
    public void Lock(float width, float thickness, params ReadOnlySpan<(float Azimuth, float Elevation, float Off)> stops)
    {
        var points = new Vector3[stops.Length];
        for (var i = 0; i < points.Length; i++) points[i] = Skull.At(stops[i].Azimuth, stops[i].Elevation, stops[i].Off * Volume);
        Loft(points, width, thickness);
    }

    /// <summary>The same lock on both sides.</summary>
    public void Pair(float width, float thickness, params ReadOnlySpan<(float Azimuth, float Elevation, float Off)> stops)
    {
        Lock(width, thickness, stops);
        var mirrored = stops.ToArray();
        for (var i = 0; i < mirrored.Length; i++) mirrored[i].Azimuth = -mirrored[i].Azimuth;
        Lock(width, thickness, mirrored);
    }

    /// <param name="axis">The middle of a tail, away from which the locks' flat sides turn; null for locks on the skull.</param>
    /// <param name="facing">Where the flat side turns towards the tip, for locks that hang free.</param>
    public void Loft(Vector3[] points, float width, float thickness, Curve? axis = null, Vector3? facing = null, float rootWidth = 0.5f)
    {
        var curve = new Curve(points);
        var rings = Math.Max(6, (int)((5 + curve.Length * 30) * Detail));
        var first = piece.Vertices.Count;
        var tint = count++ % 3;
        var before = Vector3.Zero;
        for (var i = 0; i <= rings; i++) before = AddRing(curve, curve.Ring(i, rings), i == 0, i == rings, width, thickness, axis, facing, rootWidth, tint, before);
        for (var i = 0; i < rings; i++)
        {
            for (var k = 0; k < section.Length; k++)
            {
                int a = first + i * section.Length + k, b = first + i * section.Length + (k + 1) % section.Length;
                piece.Triangles.AddRange([a, b, a + section.Length, b, b + section.Length, a + section.Length]);
            }
        }
    }

    /// <summary>Hair that is wound like a corkscrew, each turn over the next.</summary>
    public void Ringlet(Vector3[] way, float radius, int turns)
    {
        const int around = 8;
        // The places down one turn: how far down each is, how wide the hair is there, and how much its surface faces up.
        ReadOnlySpan<(float Down, float Wide, float Up)> turn = [(0, 0.66f, 0), (0.20f, 0.92f, 0.7f), (0.50f, 1, 0), (0.80f, 0.92f, -0.7f)];
        var curve = new Curve(way);
        var first = piece.Vertices.Count;
        var tint = count++ % 3;
        var rings = (turns + 1) * turn.Length;
        for (var ring = 0; ring < rings; ring++)
        {
            for (var k = 0; k < around; k++)
            {
                var (down, wide, up) = turn[ring % turn.Length];
                // On its way once round, a ring also goes one turn down, so that it follows the winding of the hair.
                var t = Math.Clamp((ring / turn.Length + down + (float)k / around - 1) / turns, 0, 1);
                var along = curve.Along(t);
                var side = Unit(Vector3.Cross(along, Vector3.UnitZ));
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / around);
                var outwards = side * cos + Vector3.Cross(along, side) * sin;
                var place = curve.At(t) + outwards * (radius * wide * Ramp(-0.05f, 0.12f, t) * (1 - 0.45f * t) * MathF.Sqrt(1 - t * t * t * t));
                piece.Vertices.Add(new Vertex(place, Unit(outwards - along * up))
                {
                    Uv = new((tint + 0.02f + 0.96f * MathF.Abs(2f * k / around - 1)) / 3, Math.Clamp(FullLength > 0 ? t * curve.Length / FullLength : t, 0.005f, 0.995f)),
                    Weights = Swing(place),
                    Openness = wide < 0.75f ? 0.1f : 1,
                    Outline = 0.8f,
                });
            }
        }
        for (var ring = 0; ring < rings - 1; ring++)
        {
            for (var k = 0; k < around; k++)
            {
                int a = At(ring, k), b = At(ring, k + 1), c = At(ring + 1, k), d = At(ring + 1, k + 1);
                if (Math.Max(b, d) < first + rings * around) piece.Triangles.AddRange([a, b, c, b, d, c]);
            }
        }

        // After going once round, a ring continues one turn further down.
        int At(int ring, int k) => k < around ? first + ring * around + k : first + (ring + rings / (turns + 1)) * around;
    }

    /// <summary>A lock that is combed down over the skull and hangs on below it.</summary>
    /// <param name="off">Its distance from the skin.</param>
    /// <param name="end">The height of its tip.</param>
    /// <param name="flare">How far the tip swings out.</param>
    /// <param name="wave">How far it swings to and fro on the way.</param>
    public void Fall(float azimuth, float off, float end, float width, float thickness, float flare = 0, float wave = 0, float phase = 0, float from = 180)
    {
        var (sin, cos) = MathF.SinCos(azimuth * MathF.PI / 180);
        Vector3 outwards = new(sin, 0, cos), side = new(cos, 0, -sin);
        var points = new List<Vector3> { Skull.At(from, 80, 0.014f), Skull.At(azimuth, 58, off), Skull.At(azimuth, 30, off + 0.004f), Skull.At(azimuth, 4, off + 0.004f) };
        var start = Skull.At(azimuth, -16, off);
        var steps = Math.Max(2, (int)MathF.Round((start.Y - end) / 0.07f));
        for (var i = 0; i <= steps; i++)
        {
            var t = (float)i / steps;
            var place = start with { Y = Mix(start.Y, end, t) };
            place += outwards * (flare * t * t * t + wave * 0.5f * MathF.Sin(phase + i * 1.9f) * t) + side * (wave * MathF.Cos(phase + i * 1.9f) * MathF.Min(1, t * 2));
            // The lock hangs behind the shoulders, or before them, but not through them.
            var clear = Ramp(1.06f, 0.98f, place.Y) * Ramp(0.20f, 0.10f, MathF.Abs(place.X) - 0.02f);
            if (clear > 0) place.Z = cos < 0.2f ? MathF.Min(place.Z, Mix(place.Z, -0.125f, clear)) : MathF.Max(place.Z, Mix(place.Z, 0.095f, clear));
            points.Add(place);
        }
        Loft([.. points], width, thickness, facing: Unit(outwards + new Vector3(0, 0, cos < 0.2f ? -0.8f : 0.8f)), rootWidth: 0.45f);
    }

    /// <inheritdoc cref="Piece.IsFine"/>
    public void Fine() => piece.Fine();

    public void Add(Piece other, float across = 0.5f, float down = 0.3f)
    {
        var from = piece.Vertices.Count;
        piece.Add(other);
        foreach (ref var vertex in piece.Span[from..])
        {
            vertex.Uv = new((1 + across) / 3, down);
            vertex.Weights = Swing(vertex.Place);
        }
    }

    /// <summary>The scalp under the locks, in their colour.</summary>
    /// <param name="down">The place of its colour between root and tip.</param>
    public void AddScalp(float off = 0.009f, float top = 0, int triangles = 420, float front = 1.325f, float down = 0.3f) =>
        Add(Mesher.Mesh(new("scalp") { Shape = place => Skull.Scalp(place, off, top, front) }, new(-0.16f, 1.05f, -0.17f), new(0.16f, 1.39f, 0.16f), 0.007f, triangles, 0.05f, 0.005f), down: down);

    /// <summary>The finished hairdo with what belongs to it, and its shadow on the face.</summary>
    public List<Piece> Done(HairColours colours, params ReadOnlySpan<Piece> more)
    {
        Colour(colours);
        return [.. HatHair.Of([piece, .. more]), FringeShadow.Of(piece)];
    }

    private void Colour(HairColours colours)
    {
        piece.Texture = colours.Texture();
        foreach (ref var vertex in piece.Span)
        {
            var off = ((vertex.Place - Skull.Centre) / Skull.Radius).Length() - 1;
            if (vertex.Place.Y > 1.09f) vertex.Openness = Mix(0.45f, 1, Ramp(0.08f, 0.34f, off));
        }
    }

    /// <summary>The highlight lies round the crown like a wreath, a little higher or lower on each lock.</summary>
    private static float Gloss(Vector3 place, float shift)
    {
        var azimuth = Azimuth(place);
        return Math.Clamp(0.5f + (place.Y - Skull.Centre.Y - 0.092f + 0.010f * azimuth * azimuth - 0.006f * azimuth - shift) / 0.09f, 0, 1);
    }

    /// <summary>
    /// A vertex's place across its lock, from 0 to 1: the gloss is widest in the middle, and the edges have none. Behind the ears every
    /// place counts as an edge.
    /// </summary>
    private static float Across(Vector3 place, float across) =>
        Mix((across + 1) / 2, 1, Ramp(1.1f, 1.5f, MathF.Abs(Azimuth(place))));

    private static float Azimuth(Vector3 place) => MathF.Atan2(place.X - Skull.Centre.X, place.Z - Skull.Centre.Z);

    /// <param name="before">The direction of the last ring's flat side.</param>
    /// <returns>The direction of this ring's flat side.</returns>
    private Vector3 AddRing(Curve curve, float t, bool isRoot, bool isTip, float width, float thickness, Curve? axis, Vector3? facing, float rootWidth, int tint, Vector3 before)
    {
        var centre = curve.At(t);
        var along = curve.Along(t);
        var outwards = axis == null ? Skull.Normal(centre) : Around(centre - axis.At(t), before);
        if (facing is { } front) outwards = Unit(Vector3.Lerp(outwards, Unit(front), Ramp(0.25f, 0.6f, t)));
        outwards = Unit(outwards - along * Vector3.Dot(outwards, along));
        var side = Vector3.Cross(along, outwards);

        var full = MathF.Max(0, (1 - MathF.Pow(t, Taper)) * Mix(rootWidth, 1, Ramp(0, 0.45f, t)));
        float wide = width * full, high = thickness * MathF.Sqrt(full);
        if (isTip) (wide, high) = (width * 0.012f, thickness * 0.03f);
        if (isRoot) (wide, high) = (wide * 0.15f, high * 0.3f);
        var wrap = wide * wide / (axis == null ? 0.24f : 0.09f);
        foreach (var (across, top) in section)
        {
            var place = centre + side * (across * wide) + outwards * (top * high - across * across * wrap);
            var round = Unit(side * (across * 1.05f) + outwards * (MathF.Abs(across) > 0.9f ? 0.5f : 1));
            var normal = axis == null && centre.Y > 1.08f ? Unit(Vector3.Lerp(round, Skull.Normal(place), 0.5f)) : Unit(side * (across * 1.4f) + outwards * 0.9f);
            piece.Vertices.Add(new Vertex(place, normal)
            {
                Uv = new((tint + 0.02f + (across + 1) * 0.48f) / 3, Math.Clamp(FullLength > 0 ? t * curve.Length / FullLength : t, 0.005f, 0.995f)),
                Weights = Swing(place),
                // A tail has a single outline round all its locks.
                Outline = (axis == null ? 0.95f : -0.95f) * Ramp(0.10f, 0.5f, t) * (isTip ? 0.3f : 1),
                Across = Across(place, across),
                Gloss = Gloss(place, 0.007f * MathF.Sin(count * 2.4f)),
            });
        }
        return outwards;
    }

    /// <summary>
    /// The direction away from the middle of a tail. A lock that comes near the middle keeps its last direction, or it would be twisted
    /// there.
    /// </summary>
    private static Vector3 Around(Vector3 fromMiddle, Vector3 before) =>
        before == Vector3.Zero ? Unit(fromMiddle) : Unit(before + Unit(fromMiddle) * 0.5f * Ramp(0.012f, 0.035f, fromMiddle.Length()) * Ramp(-0.2f, 0.4f, Vector3.Dot(before, Unit(fromMiddle))));
}
