using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Gives everything on a head three forms. Beneath a hat it lies flat, however high it stands otherwise. Beneath small things it keeps its
/// volume, but becomes as round as a <see cref="HatBlock"/> of its size. Without either it is as it was made.
/// </summary>
internal static class HatHair
{
    /// <summary>How far below a hat the hair already begins to give way, in metres.</summary>
    private const float Soft = 0.022f;

    /// <summary>
    /// The distance from the middle of a hat to which it gathers the hair that it presses down, or spikes would stick out at the rim. Only
    /// a tail at the back keeps hanging further out.
    /// </summary>
    private const float Gathered = 0.140f;

    /// <summary>
    /// Hair is left out if it lies less than this far below the hat, in metres, and also within <see cref="Crown"/>: nobody can see it
    /// there.
    /// </summary>
    private const float Hidden = 0.006f;

    /// <summary>
    /// Hair is left out if it lies within this distance from the middle of the hat, in metres, and also as close below it as
    /// <see cref="Hidden"/>: nobody can see it there.
    /// </summary>
    private const float Crown = 0.130f;

    private static readonly Vector3 middle = new(0, 1.312f, -0.016f);

    /// <summary>Upwards for a hat, which is pushed back from the forehead.</summary>
    private static readonly Vector3 up = Unit(new(0, 1, -0.2f));

    /// <summary>Forwards for a hat, which is pushed back from the forehead.</summary>
    private static readonly Vector3 forward = Vector3.Cross(Vector3.UnitX, up);

    /// <summary>Converts a place to the view of hats. All hats lie on y = 0, which falls a little towards their brims.</summary>
    public static Vector3 To(Vector3 place)
    {
        var at = new Vector3(place.X, Vector3.Dot(place - middle, up), Vector3.Dot(place - middle, forward));
        return at with { Y = at.Y + 0.45f * (at.X * at.X + at.Z * at.Z) };
    }

    /// <param name="head">All pieces on the head.</param>
    public static IEnumerable<Piece> Of(params Piece[] head)
    {
        var hair = new HeadOfHair(head);
        // If the brim just hides a tie, the tail of hair below it would seem to hang from the brim.
        var hasTail = Array.Exists(head, static piece => piece.Name == TiedHair.Tie && MathF.Abs(Height(piece)) < 0.01f);
        foreach (var piece in head)
        {
            if (!piece.Vertices.Exists(static vertex => To(vertex.Place).Y > 0))
            {
                yield return piece;
                continue;
            }
            yield return piece.Switched(BodySwitch.Hat, HatFit.None);
            // A hat hides a bun and its tie completely, so they need no flat form.
            if (piece.Name is not (TiedHair.Tie or TiedHair.Knot) || Height(piece) < -0.01f) yield return Flat(piece, hasTail).Switched(BodySwitch.Hat, HatFit.Flat);
            yield return hair.Round(piece).Switched(BodySwitch.Hat, HatFit.At(hair.Size));
        }
    }

    /// <summary>How far something small lies above the hats' lower side.</summary>
    private static float Height(Piece piece) => piece.Vertices.Average(static vertex => To(vertex.Place).Y);

    /// <param name="hasTail">Whether there is a tail at the back, which must come close to the head.</param>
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
