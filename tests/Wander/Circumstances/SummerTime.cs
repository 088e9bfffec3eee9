/*
 * Searches forward from now in half-hour steps for another UTC offset in the chosen zone, and
 * begins 2 to 14 minutes before the moment found.
 */
namespace GameLib.Tests;

/// <summary>The clocks are about to be changed.</summary>
internal sealed class SummerTime(Random luck) : Circumstance
{
    private readonly TimeZoneInfo zone = Zones.WithSummer(luck);

    public override void Prepare(Surroundings life)
    {
        life.Clock.SetLocalTimeZone(zone);
        var change = life.Clock.GetUtcNow();
        // A change in either direction ends the search, into summer time or out of it.
        var offset = zone.GetUtcOffset(change);
        while (zone.GetUtcOffset(change) == offset) change += TimeSpan.FromMinutes(30);
        life.Begin(change - TimeSpan.FromMinutes(luck.Next(2, 15)));
    }

    public override string ToString() => $"the clocks change in {zone.Id}";
}
