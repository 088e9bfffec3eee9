using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Whatever is on a head has a second form for under a hat: there it lies flat, however high it stands otherwise.</summary>
internal static class HatHair
{
    /// <summary>From so far below the hat on, hair gives way.</summary>
    private const float soft = 0.022f;

    /// <summary>What is pressed down also comes in, or buns and spikes would look out at the rim: by this share of its way to the middle for each metre.</summary>
    private const float gathered = 3;

    /// <summary>What lies so close to the hat, and this near its middle, is never seen.</summary>
    private const float hidden = 0.006f, crown = 0.130f;

    private static readonly Vector3 middle = new(0, 1.312f, -0.016f);

    /// <summary>Hats are pushed back from the forehead.</summary>
    private static readonly Vector3 up = Unit(new(0, 1, -0.2f)), forward = Vector3.Cross(Vector3.UnitX, up);

    /// <summary>A place as hats see it: all of them lie on y = 0, which falls a little towards their brims.</summary>
    public static Vector3 To(Vector3 place)
    {
        var at = new Vector3(place.X, Vector3.Dot(place - middle, up), Vector3.Dot(place - middle, forward));
        return at with { Y = at.Y + 0.45f * (at.X * at.X + at.Z * at.Z) };
    }

    public static IEnumerable<Piece> Of(Piece hair)
    {
        if (!hair.Vertices.Exists(static vertex => To(vertex.Place).Y > 0)) return [hair];
        var flat = hair.Copy();
        foreach (ref var vertex in flat.Span)
        {
            var over = To(vertex.Place).Y + soft;
            if (over <= 0) continue;
            var down = over - soft * (1 - MathF.Exp(-over / soft));
            var outwards = vertex.Place - middle;
            outwards -= up * Vector3.Dot(outwards, up);
            vertex.Place -= up * down + outwards * MathF.Min(0.4f, down * gathered);
        }
        flat.Keep(static place => To(place) is var at && (at.Y < -hidden || Length(at.X, at.Z) > crown));
        return [hair.Switched(BodySwitch.Hat, 0), flat.Switched(BodySwitch.Hat, 1)];
    }
}
