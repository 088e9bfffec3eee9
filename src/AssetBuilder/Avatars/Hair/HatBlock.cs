using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// The round form on which small things are made that lie on hair, such as bands and bows. Beneath them, every hairdo takes this form in a
/// size of its own.
/// </summary>
internal static class HatBlock
{
    public static readonly Vector3 Centre = new(0, 1.205f, 0.004f), Radius = new(0.158f, 0.150f, 0.171f);

    /// <summary>The distance from its surface, less than 0 inside.</summary>
    public static float Off(Vector3 place) => Ellipsoid(place, Centre, Radius);

    /// <summary>A place on or above the surface.</summary>
    public static Vector3 At(Vector3 direction, float off = 0)
    {
        direction = Unit(direction);
        return Centre + direction * (1 / (direction / Radius).Length() + off);
    }

    /// <summary>Converts places to the view of a thing that stands on the block, or leans over it.</summary>
    /// <param name="up">Upwards for the thing.</param>
    /// <param name="front">Roughly where the thing faces.</param>
    public static Func<Vector3, Vector3> From(Vector3 foot, Vector3 up, Vector3 front)
    {
        up = Unit(up);
        var side = Unit(Vector3.Cross(up, front));
        front = Vector3.Cross(side, up);
        return place => new(Vector3.Dot(place - foot, side), Vector3.Dot(place - foot, up), Vector3.Dot(place - foot, front));
    }
}
