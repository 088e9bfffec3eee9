namespace GameLib.LocalServer;

/// <summary>After a play, games report what was removed in it. Each play is reported once.</summary>
internal static class Reports
{
    /// <summary>A play has begun whose report may come, for a family of missions.</summary>
    public static void ExpectReport(this Call call, string family) => call.SetNote(NameOf(family), true);

    /// <summary>Whether a play is still unreported. Reports beyond that count nothing.</summary>
    public static bool TakeReport(this Call call, string family)
    {
        if (!call.Note<bool>(NameOf(family))) return false;
        call.SetNote(NameOf(family), false);
        return true;
    }

    private static string NameOf(string family) => "unreported " + family;
}
