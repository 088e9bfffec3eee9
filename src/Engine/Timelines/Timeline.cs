using System.Text.Json;

namespace GameLib.Engine;

/// <summary>
/// A short film: named tracks of clips over time. It is plain data, so it can be written in code or read from a JSON
/// text of a bundle, and many players may show it at once.
/// </summary>
public sealed record Timeline
{
    private static readonly JsonSerializerOptions options = new()
    {
        PropertyNameCaseInsensitive = true,
        AllowOutOfOrderMetadataProperties = true,
    };

    public Track[] Tracks { get; init; } = [];

    /// <summary>In seconds; at first the end of the last clip.</summary>
    public float Length
    {
        get => field > 0 ? field : LastEnd();
        init;
    }

    /// <summary>Reads a timeline; null, with a line in the log, when the text is none.</summary>
    public static Timeline? Parse(string json)
    {
        try
        {
            var timeline = JsonSerializer.Deserialize<Timeline>(json, options);
            if (timeline?.Tracks == null || Array.Exists(timeline.Tracks, static t => t?.Clips == null || t.Name == null || t.Clips.Contains(null!)))
                throw new JsonException("something in it is empty");
            return timeline;
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException)
        {
            Log.Error($"A timeline can't be read: {exception.Message}");
            return null;
        }
    }

    private float LastEnd()
    {
        var end = 0f;
        foreach (var track in Tracks)
        {
            foreach (var clip in track.Clips)
                end = MathF.Max(end, clip.End);
        }
        return end;
    }
}
