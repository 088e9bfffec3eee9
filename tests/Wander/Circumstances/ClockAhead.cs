namespace GameLib.Tests;

/// <summary>
/// For a while, the machine's clock is hours or months ahead. What players begin meanwhile must not take until that time, whether the game
/// stays open or not.
/// </summary>
internal sealed class ClockAhead(Random luck) : Circumstance
{
    private const int LongestWhileSeconds = 60;

    /// <summary>How many days a garment takes at most.</summary>
    private const int LongestWork = 30;

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        if (!machine.IsIn) return;
        var ahead = TimeSpan.FromHours(luck.Next(2) == 0 ? luck.Next(1, 14) : luck.Next(60, 400) * 24);
        machine.Player.Tell($"sets the clock {ahead.TotalHours} hours ahead");
        life.Clock.Set(ahead);
        Habits.Follow(machine, luck);
        life.After(luck.Next(LongestWhileSeconds), () =>
        {
            machine.Player.Tell("sets the clock right");
            life.Clock.Set(-ahead);
            if (!machine.IsIn) return;
            foreach (var room in machine.Ask(new FNetProtocol.GetStyleShopInfo.Req())?.slots ?? [])
            {
                if (room.doneTs > life.Clock.Seconds + LongestWork * GameConfiguration.DAY_FOR_SEC)
                    life.Note($"A garment takes until {DateTimeOffset.FromUnixTimeSeconds(room.doneTs):yyyy-MM-dd}.");
            }
            if (luck.Next(2) == 0) machine.Restart();
        });
    }

    public override string ToString() => "the clock is ahead for a while";
}
