using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// Checks what games report after a play, such as removed blocks. Each play is reported once, and counts for as much as the best players
/// have done in its time.
/// </summary>
internal static class Reports
{
    /// <summary>The highest count of one kind that is believed, which is more than any real play has.</summary>
    private const int Most = 2000;

    /// <summary>Notes that a play has begun, after which one report may come for a family of missions. The longer the play, the more may be reported.</summary>
    public static void ExpectReport(this Call call, string family) => call.SetNote(NameOf(family), call.Now);

    /// <summary>Notes that a match has ended after some seconds. Its length is stored as a negative number, so that no time is added to it.</summary>
    public static void ExpectReport(this Call call, string family, int played) => call.SetNote(NameOf(family), -Math.Max(0, played));

    /// <summary>Takes the report of the last play, or refuses more than any play could have earned. Without a play nothing counts.</summary>
    public static IEnumerable<(EMissionType Kind, int Count)> TakeReport(this Call call, string family, IEnumerable<(int Kind, int Count)> progress)
    {
        var noted = call.GetNote<long>(NameOf(family));
        if (noted != 0) call.SetNote(NameOf(family), 0L);
        // The clock may have been set back meanwhile.
        var played = noted <= 0 ? -noted : call.Now < noted ? int.MaxValue : call.Now - noted;
        return Sum(progress).Select(done => (done.Kind, Math.Min(done.Count, noted == 0 ? 0 : call.World.IsShared ? MostOf(done.Kind, played) : Most)));
    }

    /// <summary>
    /// What the best of several thousand simulated plays removed of a colour or a kind of bomb, with some room. A won play can be watched
    /// to its end ten times as fast, so much may be removed in a short time, but nothing in the first seconds.
    /// </summary>
    private static int MostOf(EMissionType kind, long seconds)
    {
        const int intro = 3, longest = 600;
        var playing = Math.Clamp(seconds - intro, 0, longest);
        return (int)(MissionSets.Bombs.Contains(kind) ? Math.Min(4 * playing, 40 + playing / 4) : Math.Min(25 * playing, 250 + playing));
    }

    private static IEnumerable<(EMissionType Kind, int Count)> Sum(IEnumerable<(int Kind, int Count)> progress) =>
        from done in progress
        group done.Count by (EMissionType)done.Kind into counts
        let sum = counts.Sum(static count => (long)Math.Max(count, 0))
        select sum is > 0 and <= Most ? (counts.Key, (int)sum) : throw new Refusal(ApiError.Refused, "a play can have removed so many");

    private static string NameOf(string family) => "played " + family;
}
