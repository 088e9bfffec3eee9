namespace GameLib.Tests;

/// <summary>For a while the machine's clock is months ahead. Nobody waits until then for what was begun meanwhile.</summary>
internal sealed class ClockAhead(Random luck) : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        if (!machine.IsIn) return;
        var ahead = TimeSpan.FromDays(luck.Next(60, 400));
        machine.Player.Tell($"sets the clock {ahead.Days} days ahead, and back");
        life.Clock.Set(ahead);
        Habits.Follow(machine, luck);
        life.Clock.Set(-ahead);
        foreach (var room in machine.Ask(new FNetProtocol.GetStyleShopInfo.Req())?.slots ?? [])
            if (room.doneTs > life.Clock.Seconds + ahead.TotalSeconds / 2)
                life.Note($"A garment takes until {DateTimeOffset.FromUnixTimeSeconds(room.doneTs):yyyy-MM-dd}.");
        machine.Restart();
    }

    public override string ToString() => "the clock is ahead for a while";
}
