namespace GameLib.Tests;

/// <summary>The server may be in any time zone, and so may each player.</summary>
internal sealed class FarAway(Random luck) : Circumstance
{
    private readonly TimeZoneInfo server = Zones.Any(luck);

    public override void Prepare(Surroundings life)
    {
        life.Clock.SetLocalTimeZone(server);
        if (!life.IsShared) return;
        foreach (var machine in life.Machines) machine.Clock = new OwnClock(life.Clock, Zones.Any(luck), TimeSpan.FromSeconds(luck.Next(-600, 600)));
    }

    public override string ToString() => $"the server stands in {server.Id}";
}
