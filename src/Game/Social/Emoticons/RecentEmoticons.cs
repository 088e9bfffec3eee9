using System.Globalization;

namespace GameLib.Social;

/// <summary>The last few pictures that were sent from this device, the oldest first.</summary>
public static class RecentEmoticons
{
    public const int Most = 4;

    private const string Key = "Lastest_Used_Emoticon";

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public static ushort[] Load() =>
    [
        .. Store.GetText(Key).Split(';')
            .Select(static part => ushort.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : (ushort)0)
            .Where(static id => id != 0),
    ];

    /// <summary>Adds a picture, unless it is among the last few already.</summary>
    public static void Add(ushort id)
    {
        var used = Load();
        if (!used.Contains(id)) Store.Set(Key, string.Concat(used.Append(id).TakeLast(Most).Select(static each => $"{each};")));
    }
}
