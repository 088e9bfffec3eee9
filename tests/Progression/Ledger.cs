using System.Globalization;

namespace GameLib.Tests;

/// <summary>The income and spending of a player, day by day and by where it comes from.</summary>
internal sealed class Ledger
{
    /// <summary>The columns of the table, each with the present codes that it contains.</summary>
    private static readonly (string Name, int[] Codes)[] columns =
    [
        ("den", [1]), ("ruby", [2]), ("coins", [7]), ("vouchers", [9]), ("fabric", [12, 13, 14]), ("hearts", [3]), ("packs", [100, 101]),
        ("items", [17, 18, 20, 21, 22]), ("clothes", [10]), ("blueprints", [11]), ("dances", [16]),
    ];

    private readonly List<(int Day, string Source, SObtain What)> entries = [];

    public int Day { get; set; }

    public void Gain(string source, IEnumerable<SObtain> gains) => entries.AddRange(gains.Where(static gain => gain.giftType != 0).Select(gain => (Day, source, gain)));

    public void Spend(string source, int code, int amount) => entries.Add((Day, source, new SObtain(code, -amount)));

    /// <summary>How often something was given on a day.</summary>
    public int Count(int day, string source) => entries.Count(entry => entry.Day == day && entry.Source == source && entry.What.giftValue > 0);

    public int Sum(int code) => entries.Where(entry => entry.What.giftType == code).Sum(static entry => entry.What.giftValue);

    /// <summary>How much of something came in, from all sources or from one.</summary>
    public int Gained(int code, string? source = null) =>
        entries.Where(entry => entry.What.giftType == code && entry.What.giftValue > 0 && (source == null || entry.Source == source)).Sum(static entry => entry.What.giftValue);

    /// <summary>What came in and went out by source, and in all.</summary>
    public override string ToString()
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        text.WriteLine($"{"source",-13}{string.Concat(columns.Select(static column => $"{column.Name,16}"))}");
        foreach (var group in entries.GroupBy(static entry => entry.Source).OrderBy(static group => group.Key, StringComparer.Ordinal)) Write(group.Key, group);
        Write("all", entries);
        return text.ToString();

        void Write(string name, IEnumerable<(int, string, SObtain What)> group) =>
            text.WriteLine($"{name,-13}{string.Concat(columns.Select(column => $"{Cell([.. group.Select(static entry => entry.What).Where(what => column.Codes.Contains(what.giftType))]),16}"))}");

        static string Cell(SObtain[] entries)
        {
            // The value of a garment, a blueprint or a dance is its id, so each counts as one.
            var amounts = entries.Select(static what => what.Kind is EPresentType.PARTS or EPresentType.BLUE_PRINT or EPresentType.MOTION ? 1 : what.giftValue).ToArray();
            var (gained, spent) = (amounts.Where(static amount => amount > 0).Sum(), amounts.Where(static amount => amount < 0).Sum());
            return (gained, spent) switch { (0, 0) => "", (_, 0) => $"+{gained}", (0, _) => $"{spent}", _ => $"+{gained} {spent}" };
        }
    }
}
