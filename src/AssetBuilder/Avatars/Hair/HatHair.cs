using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Whatever is on a head has three forms. Beneath a hat it lies flat, however high it stands otherwise. Beneath what is
/// small it keeps its volume, but becomes as round as a <see cref="HatBlock"/> of its size.
/// </summary>
internal static class HatHair
{
    /// <summary>From so far below the hat on, hair gives way.</summary>
    private const float Soft = 0.022f;

    /// <summary>What is pressed down also comes in, or spikes would look out at the rim: as near to the middle as this. Only a tail at the back hangs on.</summary>
    private const float Gathered = 0.140f;

    /// <summary>What lies so close to the hat, and this near its middle, is never seen.</summary>
    private const float Hidden = 0.006f, Crown = 0.130f;

    private static readonly Vector3 middle = new(0, 1.312f, -0.016f);

    /// <summary>Hats are pushed back from the forehead.</summary>
    private static readonly Vector3 up = Unit(new(0, 1, -0.2f)), forward = Vector3.Cross(Vector3.UnitX, up);

    /// <summary>A place as hats see it: all of them lie on y = 0, which falls a little towards their brims.</summary>
    public static Vector3 To(Vector3 place)
    {
        var at = new Vector3(place.X, Vector3.Dot(place - middle, up), Vector3.Dot(place - middle, forward));
        return at with { Y = at.Y + 0.45f * (at.X * at.X + at.Z * at.Z) };
    }

    /// <param name="head">All that is on it.</param>
    public static IEnumerable<Piece> Of(params Piece[] head)
    {
        var hair = new HeadOfHair(head);
        // The tail of a tie that the brim just hides would hang from the brim.
        var hasTail = Array.Exists(head, static piece => piece.Name == TiedHair.Tie && MathF.Abs(Height(piece)) < 0.01f);
        foreach (var piece in head)
        {
            if (!piece.Vertices.Exists(static vertex => To(vertex.Place).Y > 0))
            {
                yield return piece;
                continue;
            }
            yield return piece.Switched(BodySwitch.Hat, HatFit.None);
            // A bun and its tie are hidden by the hat as a whole.
            if (piece.Name is not (TiedHair.Tie or TiedHair.Knot) || Height(piece) < -0.01f) yield return Flat(piece, hasTail).Switched(BodySwitch.Hat, HatFit.Flat);
            yield return hair.Round(piece).Switched(BodySwitch.Hat, HatFit.At(hair.Size));
        }
    }

    /// <summary>How far something small lies above the hats' lower side.</summary>
    private static float Height(Piece piece) => piece.Vertices.Average(static vertex => To(vertex.Place).Y);

    /// <param name="hasTail">Whether what stands off at the back comes close to the head.</param>
    private static Piece Flat(Piece hair, bool hasTail)
    {
        var flat = hair.Copy();
        foreach (ref var vertex in flat.Span)
        {
            if (hasTail) vertex.Place += Vector3.UnitZ * (0.050f * Ramp(-0.165f, -0.200f, vertex.Place.Z) * Ramp(0.95f, 1.20f, vertex.Place.Y));
            var over = To(vertex.Place).Y + Soft;
            if (over <= 0) continue;
            var down = over - Soft * (1 - MathF.Exp(-over / Soft));
            var outwards = vertex.Place - middle;
            outwards -= up * Vector3.Dot(outwards, up);
            var isTail = Ramp(0.09f, 0.05f, MathF.Abs(outwards.X)) * Ramp(-0.06f, -0.11f, outwards.Z);
            vertex.Place -= up * down + outwards * (MathF.Max(0, 1 - Gathered / outwards.Length()) * Ramp(0, 0.01f, down) * (1 - isTail));
        }
        return flat.Keep(static place => To(place) is var at && (at.Y < -Hidden || Length(at.X, at.Z) > Crown));
    }
}
