using System.Text.Json.Serialization;

namespace GameLib.Engine;

[JsonConverter(typeof(JsonStringEnumConverter<ParticleKind>))]
public enum ParticleKind
{
    /// <summary>All at once, outward in chance directions.</summary>
    Burst,

    /// <summary>Broken pieces of the picture, tumbling.</summary>
    Shards,

    /// <summary>Left behind by a moving object for as long as it plays.</summary>
    Tail,

    /// <summary>All at once and evenly around.</summary>
    Ring,

    /// <summary>Streaks along their way, as long as a fifth of a second of it.</summary>
    Beam,

    /// <summary>One after another, moving with the object.</summary>
    Loop,
}
