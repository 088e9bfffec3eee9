using System.Numerics;
using System.Text.Json.Serialization;

namespace GameLib.Engine;

/// <summary>
/// Describes an effect in numbers, so that one can be made in a text file. Lengths are in units of the object's space,
/// times in seconds, angles in degrees counter-clockwise from the right.
/// </summary>
public sealed record ParticleRecipe
{
    public ParticleKind Kind { get; init; }

    /// <summary>The name of the picture that each particle shows.</summary>
    public string Texture { get; init; } = "";

    /// <summary>How many particles come in all or, if they come one after another, how many there are at a time.</summary>
    public int Count { get; init; } = 12;

    /// <summary>Before the first appears.</summary>
    public float Delay { get; init; }

    public float Life { get; init; } = 0.6f;

    /// <summary>How much shorter some live and how much slower some are, as a share.</summary>
    public float Variety { get; init; } = 0.4f;

    public float Speed { get; init; } = 2;

    /// <summary>The share of its speed that a particle loses in a second.</summary>
    public float Drag { get; init; }

    public float Direction { get; init; } = 90;

    /// <summary>The angle within which they fly, around the direction.</summary>
    public float Spread { get; init; } = 360;

    /// <summary>Downward speed gained in a second.</summary>
    public float Gravity { get; init; }

    /// <summary>How far from the middle they begin.</summary>
    public float Radius { get; init; }

    public float Size { get; init; } = 0.3f;

    public float EndSize { get; init; }

    /// <summary>How soon in its life a particle nears its end size: 0 to grow evenly, and the higher, the sooner.</summary>
    public float Rush { get; init; }

    /// <summary>The share of its life for which a particle keeps its first colour.</summary>
    public float Hold { get; init; }

    [JsonConverter(typeof(ColourText))]
    public Vector4 Colour { get; init; } = Vector4.One;

    [JsonConverter(typeof(ColourText))]
    public Vector4 EndColour { get; init; } = new(1, 1, 1, 0);

    /// <summary>Degrees a second; each turns its own way.</summary>
    public float Turn { get; init; }

    public bool IsAdditive { get; init; }

    /// <summary>Plays until it is stopped. Kinds that come all at once start over.</summary>
    public bool IsLooping { get; init; }

    internal bool IsFlowing => Kind is ParticleKind.Tail or ParticleKind.Loop;
}
