using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>After a play, games report what was removed in it. Each play is reported once, and only as much as its length allows.</summary>
internal static class Reports
{
    /// <summary>In seconds. No match is longer.</summary>
    private const int longestMatch = 400;

    /// <summary>Blocks of a kind that a play may remove in its first moments, and per second: more than the best do.</summary>
    private const int mostAtOnce = 60, mostPerSecond = 5;

    /// <summary>Above what any real play reports of one kind.</summary>
    private const int most = 2000;

    /// <summary>A play has begun, or has ended after some seconds, whose report may come for a family of missions.</summary>
    public static void ExpectReport(this Call call, string family, int played = longestMatch) => call.SetNote(NameOf(family), call.Now - played);

    /// <summary>How much of a kind the unreported play can have removed. Reports beyond that count nothing.</summary>
    public static int TakeReport(this Call call, string family)
    {
        var since = call.Note<long>(NameOf(family));
        if (since == 0) return 0;
        call.SetNote(NameOf(family), 0L);
        if (!call.World.IsShared) return most;
        // The clock may have been changed meanwhile.
        var played = call.Now < since ? longestMatch : Math.Min(call.Now - since, most);
        return Math.Min(most, mostAtOnce + mostPerSecond * (int)played);
    }

    /// <summary>Adds up a report by kind of mission, or refuses one that no play could have earned.</summary>
    public static IEnumerable<(EMissionType Kind, int Count)> Sum(IEnumerable<(int Kind, int Count)> progress) =>
        from done in progress
        group done.Count by (EMissionType)done.Kind into counts
        let sum = counts.Sum(static count => (long)Math.Max(count, 0))
        select sum is > 0 and <= most ? (counts.Key, (int)sum) : throw new Refusal(ApiError.Refused);

    private static string NameOf(string family) => "played " + family;
}
