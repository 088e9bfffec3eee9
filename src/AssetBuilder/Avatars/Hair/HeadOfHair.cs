using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>How far hair reaches on all sides, compared with the <see cref="HatBlock"/>.</summary>
internal sealed class HeadOfHair
{
    /// <summary>
    /// The width of the map on which the hair's reach is noted. The top of the head is in its middle, and the lower end at the radius
    /// <see cref="End"/>. Each cell covers about the same area.
    /// </summary>
    private const int Cells = 25;
    private const float End = 1.2f;

    /// <summary>How far hair may reach over the ears, where headphones lie, as a share of <see cref="Size"/>.</summary>
    private const float Narrow = 0.86f;

    private readonly float[,] reach = new float[Cells, Cells];

    /// <summary>The size of the <see cref="HatBlock"/> that changes this hair least when it takes the block's form.</summary>
    public float Size { get; }

    public HeadOfHair(IEnumerable<Piece> pieces)
    {
        foreach (var piece in pieces.Where(static piece => piece.Name is not (TiedHair.Tie or TiedHair.Knot)))
        {
            for (var t = 0; t < piece.Triangles.Count; t += 3)
            {
                for (var k = 0; k < 3; k++)
                {
                    // The middles of edges are noted, too, since hoods have few corners.
                    Note(piece.Place(t + k));
                    Note((piece.Place(t + k) + piece.Place(t + (k + 1) % 3)) / 2);
                }
            }
        }
        // Single spikes, buns and tails don't count.
        Blend(static near => near.Order().ElementAt(near.Count / 3));
        for (var i = 0; i < 2; i++) Blend(static near => near.Average());
        var sizes = new List<float>();
        for (var x = 0; x < Cells; x++)
        {
            for (var y = 0; y < Cells; y++)
                if (Way(x, y) is { } way && Top(HatBlock.At(way)) > 0.5f) sizes.Add(reach[x, y]);
        }
        Size = MathF.Round(sizes.Average(), 2);
    }

    /// <summary>
    /// The form that a piece takes while something small, such as a bow, is worn on the hair. Hair is pressed flat under it. Buns, ties and
    /// hoods only move with the hair around them.
    /// </summary>
    public Piece Round(Piece piece)
    {
        var round = piece.Copy();
        var isPressed = piece.Look == SurfaceLook.Hair && piece.Name != TiedHair.Knot;
        foreach (ref var vertex in round.Span)
        {
            var (way, far) = From(vertex.Place);
            var own = Reach(way);
            float top = Top(vertex.Place), side = Side(vertex.Place);
            var most = Mix(MathF.Max(0.88f, Size * Narrow), Size, top);
            var fitted = Mix(Mix(1, Math.Clamp(most / own, 0.85f, 1), side), Size / own, top);
            // What lies deep in the hair stays there.
            far *= Mix(1, fitted, Ramp(0.5f, 0.95f, far / own));
            if (isPressed) far = Mix(far, Pressed(far, most), MathF.Max(top, side));
            vertex.Place = HatBlock.Centre + way * far * HatBlock.Radius;
        }
        return round;
    }

    /// <summary>What stands off a little lies close to the surface; what stands off far, like a cowlick, is gone below it.</summary>
    private static float Pressed(float far, float most) =>
        MathF.Min(far, most * (1 + 0.02f * Ramp(1, 1.05f, far / most) - 0.08f * Ramp(1.20f, 1.30f, far / most)));

    /// <summary>How much a place belongs to the top of the head, where small things are worn, from 0 to 1. The back, where hair is tied, doesn't.</summary>
    private static float Top(Vector3 place)
    {
        var at = place - HatBlock.Centre;
        return Ramp(-0.025f, 0.04f, at.Y - 0.3f * MathF.Max(0, at.Z)) * Ramp(-0.10f, -0.03f, at.Z);
    }

    /// <summary>Whether a place is at the side of the head, where headphones lie; from 0 to 1.</summary>
    private static float Side(Vector3 place)
    {
        var at = place - HatBlock.Centre;
        return Ramp(-0.14f, -0.08f, at.Y) * Ramp(-0.07f, -0.05f, at.Z) * Ramp(0.07f, 0.04f, at.Z);
    }

    private static (Vector3 Way, float Far) From(Vector3 place)
    {
        var at = (place - HatBlock.Centre) / HatBlock.Radius;
        return (Unit(at), at.Length());
    }

    private static Vector2 OnMap(Vector3 way) => (new Vector2(way.X, way.Z) / MathF.Sqrt(MathF.Max(0.1f, 1 + way.Y)) / End + Vector2.One) * ((Cells - 1) / 2f);

    private static Vector3? Way(int x, int y)
    {
        var at = (new Vector2(x, y) * (2f / (Cells - 1)) - Vector2.One) * End;
        var up = 1 - at.LengthSquared();
        return up < -0.5f ? null : new(at.X * MathF.Sqrt(1 + up), up, at.Y * MathF.Sqrt(1 + up));
    }

    private void Note(Vector3 place)
    {
        var (way, far) = From(place);
        var at = OnMap(way);
        int x = (int)MathF.Round(at.X), y = (int)MathF.Round(at.Y);
        if (x is >= 0 and < Cells && y is >= 0 and < Cells) reach[x, y] = MathF.Max(far, reach[x, y]);
    }

    private float Reach(Vector3 way)
    {
        var at = Vector2.Clamp(OnMap(way), Vector2.Zero, new(Cells - 1.001f));
        int x = (int)at.X, y = (int)at.Y;
        return Mix(Mix(reach[x, y], reach[x + 1, y], at.X - x), Mix(reach[x, y + 1], reach[x + 1, y + 1], at.X - x), at.Y - y);
    }

    /// <summary>Gives each cell a new value, which is calculated from it and its neighbours.</summary>
    private void Blend(Func<List<float>, float> mixed)
    {
        var old = (float[,])reach.Clone();
        for (var x = 0; x < Cells; x++)
        {
            for (var y = 0; y < Cells; y++)
            {
                var near = new List<float>();
                for (var i = Math.Max(0, x - 1); i <= Math.Min(Cells - 1, x + 1); i++)
                {
                    for (var k = Math.Max(0, y - 1); k <= Math.Min(Cells - 1, y + 1); k++)
                        if (old[i, k] > 0) near.Add(old[i, k]);
                }
                reach[x, y] = near.Count == 0 ? 1 : mixed(near);
            }
        }
    }
}
