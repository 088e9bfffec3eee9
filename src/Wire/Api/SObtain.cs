using System.Text.Json.Serialization;

namespace GameLib.Wire;

/// <summary>A reward or a price.</summary>
/// <param name="giftType">The code of its kind.</param>
/// <param name="giftValue">How much, or the id of a part, motion or blueprint.</param>
/// <param name="src">Where it came from.</param>
[method: JsonConstructor]
public record struct SObtain(int giftType, int giftValue, int src)
{
    public SObtain(EPresentType kind, int value, int src = 0) : this((int)kind, value, src)
    {
    }

    public SObtain(int code, int value) : this(code, value, 0)
    {
    }

    [JsonIgnore]
    public readonly EPresentType Kind => (EPresentType)giftType;
}
