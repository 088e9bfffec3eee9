using System.Text.Json;

namespace GameLib.Foundation;

/// <summary>Reads and writes lists, which are wrapped in an object with the one key "Items".</summary>
public static class JsonHelper
{
    private static readonly JsonSerializerOptions options = new() { IncludeFields = true };

    public static T[] FromJsonArray<T>(string json) => [.. FromJsonArrayList<T>(json)];

    /// <exception cref="JsonException">The text is something else than a wrapped list.</exception>
    public static List<T> FromJsonArrayList<T>(string json) =>
        JsonSerializer.Deserialize<WrapperList<T>>(json, options)?.Items ?? throw new JsonException("There are no Items.");

    /// <summary>Reads a list that is not wrapped.</summary>
    public static List<T> FromJsonArrayListWithReciver<T>(string json) => FromJsonArrayList<T>($"{{\"Items\":{json}}}");

    public static T? FromJson<T>(string json) => JsonSerializer.Deserialize<T>(json, options);

    public static string ToJson<T>(IEnumerable<T> _list) => JsonSerializer.Serialize(new WrapperList<T>([.. _list]), options);

    private sealed record WrapperList<T>(List<T>? Items);
}
