using System.Globalization;

namespace GameLib.Tests;

/// <summary>The income and spending of a player, day by day and by where it comes from.</summary>
internal sealed class Ledger
{
    private const int Garment = 10;

    /// <summary>Present codes and how the table calls them.</summary>
    private static readonly (string Name, int[] Codes)[] columns = [("den", [1]), ("ruby", [2]), ("tickets", [6, 100, 101]), ("pieces", [Garment, 11])];

    private readonly List<(int Day, string Source, SObtain What)> entries = [];

    public int Day { get; set; }

    public void Gain(string source, IEnumerable<SObtain> gains) => entries.AddRange(gains.Where(static gain => gain.giftType != 0).Select(gain => (Day, source, gain)));

    public void Spend(string source, int code, int amount) => entries.Add((Day, source, new SObtain(code, -amount, 0)));

    /// <summary>How often something was given on a day.</summary>
    public int Count(int day, string source) => entries.Count(entry => entry.Day == day && entry.Source == source && entry.What.giftValue > 0);

    public int Sum(int code) => entries.Where(entry => entry.What.giftType == code).Sum(static entry => entry.What.giftValue);

    public int Gained(int code) => entries.Where(entry => entry.What.giftType == code && entry.What.giftValue > 0).Sum(static entry => entry.What.giftValue);

    /// <summary>Gained and spent a day, and below it by source.</summary>
    public override string ToString()
    {
        var text = new StringWriter(CultureInfo.InvariantCulture);
        Write("day", entries.GroupBy(static entry => entry.Day.ToString("00", CultureInfo.InvariantCulture)));
        Write("source", entries.GroupBy(static entry => entry.Source));
        return text.ToString();

        void Write(string heading, IEnumerable<IGrouping<string, (int Day, string Source, SObtain What)>> groups)
        {
            text.WriteLine($"{heading,-12}{string.Concat(columns.Select(static column => $"{column.Name,16}"))}");
            foreach (var group in groups.OrderBy(static group => group.Key, StringComparer.Ordinal))
                text.WriteLine($"{group.Key,-12}{string.Concat(columns.Select(column => $"{Cell(group, column.Codes),16}"))}");
        }

        // A piece's value is its number, not how many.
        static string Cell(IEnumerable<(int, string, SObtain What)> group, int[] codes)
        {
            var sums = group.Where(entry => codes.Contains(entry.What.giftType)).Select(static entry => entry.What.giftType is Garment or Garment + 1 ? 1 : entry.What.giftValue).ToArray();
            return $"+{sums.Where(static sum => sum > 0).Sum()} {sums.Where(static sum => sum < 0).Sum()}";
        }
    }
}
