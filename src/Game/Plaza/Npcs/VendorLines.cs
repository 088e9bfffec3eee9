using GameLib.Foundation;

namespace GameLib.Plaza;

/// <summary>What the vendor on the plaza says.</summary>
public static class VendorLines
{
    /// <summary>The texts of each subject: their key, and their first and last number.</summary>
    private static readonly Dictionary<EVendorLine, (string Key, int First, int Last)> lines = new()
    {
        [EVendorLine.BuyBefore] = ("vegabond_idle", 1, 5),
        [EVendorLine.BuyAfter] = ("vegabond_idle", 6, 10),
        [EVendorLine.NothingLeft] = ("vegabond_nothing", 1, 2),
        [EVendorLine.Meeting] = ("vegabond_talk", 1, 2),
        [EVendorLine.MeetingYes] = ("vegabond_talk_yes", 1, 2),
        [EVendorLine.MeetingNo] = ("vegabond_talk_no", 1, 2),
        [EVendorLine.Rolling] = ("vegabond_rolling", 1, 2),
        [EVendorLine.Result] = ("vegabond_result", 1, 2),
        [EVendorLine.Research] = ("vegabond_research", 1, 2),
        [EVendorLine.Buy] = ("vegabond_buy", 1, 2),
        [EVendorLine.Exit] = ("vegabond_exit", 1, 2),
    };

    /// <summary>One of the texts about a subject.</summary>
    public static string Get(EVendorLine _line)
    {
        var (key, first, last) = lines[_line];
        return LanguageDataTable.GetUILanguage($"{key}_{World.Current.LooksRandom.Next(first, last + 1):00}");
    }
}
