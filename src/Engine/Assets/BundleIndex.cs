using System.Text.Json.Serialization;

namespace GameLib.Engine;

/// <summary>The table of contents of a bundle. Contents are numbered in the order of these lists: the file names no path and no type.</summary>
internal sealed record BundleIndex
{
    public const string EntryName = "index.json";

    public int Format { get; set; }

    // Settable, so that what a file leaves out stays an empty list.
    public List<PageEntry> Pages { get; set; } = [];
    public List<PictureEntry> Pictures { get; set; } = [];
    public List<SoundEntry> Sounds { get; set; } = [];
    public List<string> Texts { get; set; } = [];
    public List<string> Data { get; set; } = [];

    /// <summary>Whether every asset has a name.</summary>
    public bool IsWhole => !Names().Contains(null);

    public static string PagePath(int i) => $"pages/{i}.rgba";
    public static string SoundPath(int i) => $"sounds/{i}.pcm";
    public static string TextPath(int i) => $"texts/{i}.txt";
    public static string DataPath(int i) => $"data/{i}.bin";

    private IEnumerable<string?> Names() => [.. Pictures.Select(static entry => entry.Name), .. Sounds.Select(static entry => entry.Name), .. Texts, .. Data];

    internal readonly record struct PageEntry(int Width, int Height);

    internal readonly record struct PictureEntry(
        string Name, int Page, int X, int Y, int Width, int Height, float Scale, float PivotX, float PivotY, Border Border);

    /// <param name="Frames">The length of packed music; 0 for plain samples.</param>
    internal readonly record struct SoundEntry(string Name, int Channels, int SampleRate, int Frames = 0);
}

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, RespectNullableAnnotations = true)]
[JsonSerializable(typeof(BundleIndex))]
internal sealed partial class BundleIndexJson : JsonSerializerContext;
