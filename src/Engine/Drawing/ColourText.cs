/*
 * Stores a Vector4 colour as a JSON string, read through Colour and written with all eight digits,
 * so each channel keeps 256 steps.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameLib.Engine;

/// <summary>Colours in JSON as "#RRGGBB" or "#RRGGBBAA".</summary>
public sealed class ColourText : JsonConverter<Vector4>
{
    /// <summary>
    /// Unreadable text throws here, whereas Colour.Parse would quietly give white.
    /// </summary>
    public override Vector4 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        Colour.TryParse(reader.GetString(), out var colour) ? colour : throw new JsonException($"\"{reader.GetString()}\" is no colour.");

    public override void Write(Utf8JsonWriter writer, Vector4 colour, JsonSerializerOptions options)
    {
        // Clamping keeps the byte casts in range, and the added half makes them round: 0.5 gives
        // 128, written as 80.
        var bytes = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        writer.WriteStringValue($"#{(byte)bytes.X:X2}{(byte)bytes.Y:X2}{(byte)bytes.Z:X2}{(byte)bytes.W:X2}");
    }
}
