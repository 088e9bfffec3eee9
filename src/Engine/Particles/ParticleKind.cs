using System.Text.Json.Serialization;

namespace GameLib.Engine;

[JsonConverter(typeof(JsonStringEnumConverter<ParticleKind>))]
public enum ParticleKind
{
    /// <summary>All at once, outward in random directions.</summary>
    Burst,

    /// <summary>Broken pieces of the picture, tumbling.</summary>
    Shards,

    /// <summary>Left behind by a moving object for as long as it plays.</summary>
    Tail,

    /// <summary>All at once and evenly around.</summary>
    Ring,

    /// <summary>Streaks along their flight, as long as the way that they fly in a fifth of a second.</summary>
    Beam,

    /// <summary>One after another, moving with the object.</summary>
    Loop,
}
