using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The web pages of the game: news, events, help and community. Their texts are in a table.</summary>
internal static class Portal
{
    public const string Path = "/portal/";

    private const string EventList = "AppMainEventGetPar.aspx", EventPage = "AppMainEvent.aspx";

    /// <summary>Marks rows with words for the lists of odds: the name of each kind of reward, under its code, and the word for a grade.</summary>
    private const string WordRow = "word";

    /// <summary>Marks rows that take turns on a page: each week it shows another one of them.</summary>
    private const string WeekRow = "week";

    /// <summary>The text of a page, or null when there is none.</summary>
    /// <param name="rules">The tables with the pages.</param>
    /// <param name="page">The page's name below the path.</param>
    /// <param name="key">Which event, for the page of a single one.</param>
    /// <param name="user">The user ID to show on the page, for support.</param>
    /// <param name="weeks">How many weeks have begun since 1970, as news change weekly.</param>
    public static string? Find(GameRules rules, string page, string key, string user, int weeks)
    {
        var pages = rules.Rows<PortalRow>("server.tablePortal");
        if (page == EventList) return string.Join('|', pages.Where(static row => row.page == EventPage).Select(static row => row.key));
        var text = pages.Find(row => row.page == page && row.page is not (WordRow or WeekRow) && row.key == (page == EventPage ? key : "")).text?.Replace("{user}", user);
        foreach (var news in pages.Where(static row => row.page == WeekRow).GroupBy(static row => row.key))
            text = text?.Replace($"{{week {news.Key}}}", news.ElementAt(weeks % news.Count()).text);
        foreach (var pool in rules.Rows<DrawRow>("server.tableDraw").GroupBy(static row => row.pool)) text = text?.Replace($"{{odds {pool.Key}}}", Odds(pages, [.. pool]));
        return text;
    }

    /// <summary>The odds of a pool, the likeliest first, computed from the real ones so that the page is always right.</summary>
    private static string Odds(List<PortalRow> pages, List<DrawRow> pool)
    {
        var all = pool.Sum(static row => row.weight);
        var shares = pool.GroupBy(row => Word(row.type.ToString(CultureInfo.InvariantCulture)) + (HasGrade(row) ? $" {"CBAS"[row.grade]}{Word("grade")}" : ""))
            .Select(static kind => (Name: kind.Key, Weight: kind.Sum(static row => row.weight))).OrderByDescending(static kind => kind.Weight);
        return string.Join('\n', shares.Select(kind => string.Create(CultureInfo.InvariantCulture, $"- {kind.Name} {100f * kind.Weight / all:0.#}%")));

        string? Word(string key) => pages.Find(name => name.page == WordRow && name.key == key).text;
    }

    /// <summary>Whether players hope for a high grade of such a reward, so that the odds name the grade.</summary>
    private static bool HasGrade(DrawRow row) =>
        (EPresentType)row.type is EPresentType.PARTS or EPresentType.BLUE_PRINT || PackSets.IsEventPack((EPresentType)row.type);
}
