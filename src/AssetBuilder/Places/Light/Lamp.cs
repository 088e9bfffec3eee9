using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>A light in a place.</summary>
/// <param name="At">Where it hangs.</param>
/// <param name="Light">Its colour times its strength at one metre.</param>
public sealed record Lamp(Vector3 At, Vector3 Light)
{
    /// <summary>Is added to the squared distance from a lamp, so that light doesn't grow without end close to it.</summary>
    public const float Nearest = 0.15f;

    private readonly Vector3 beam;

    public Lamp(float x, float y, float z, uint rgb, float strength) : this(new Vector3(x, y, z), Colour(rgb) * strength)
    {
    }

    /// <summary>How large it is: large lamps throw soft shadows. Those without size throw none, as the shine of neon does.</summary>
    public float Size { get; init; } = 0.25f;

    /// <summary>Where a spotlight looks; null for a light that shines all around.</summary>
    public Vector3? Target
    {
        get;
        init => (field, beam) = (value, Vector3.Normalize((value ?? default) - At));
    }

    /// <summary>Half the opening of a spotlight, in degrees.</summary>
    public float Opening { get; init; } = 20;

    /// <summary>Converts a colour to linear light, which can be added up.</summary>
    public static Vector3 Colour(uint rgb)
    {
        var colour = new Vector3(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255;
        // Pictures store colours brighter than linear light.
        return colour * (colour * 0.6f + new Vector3(0.4f));
    }

    /// <summary>The light that arrives at a place if nothing stands between.</summary>
    public Vector3 Reaches(Vector3 place, Vector3 normal)
    {
        var way = At - place;
        var square = way.LengthSquared();
        way /= MathF.Sqrt(square);
        var facing = Vector3.Dot(normal, way);
        if (facing <= 0) return Vector3.Zero;
        if (Target != null)
        {
            var along = -Vector3.Dot(beam, way);
            if (along < 0.7f) return Vector3.Zero;
            var edge = Math.Clamp((Opening - MathF.Acos(MathF.Min(along, 1)) * 180 / MathF.PI) / (Opening * 0.25f), 0, 1);
            facing *= edge * edge * (3 - 2 * edge);
        }
        return Light * (facing / (Nearest + square));
    }
}
