using System.Text.Json.Serialization;

namespace GameLib.Engine;

/// <param name="Time">In seconds from the start of the clip.</param>
/// <param name="Value">The value at that time.</param>
/// <param name="Ease">How it is reached from the key before.</param>
public readonly record struct CurveKey(
    float Time,
    float Value,
    [property: JsonConverter(typeof(JsonStringEnumConverter<Ease>))] Ease Ease = Ease.Linear);
