/*
 * Quits the game before moving the clock and starts it afterwards, so that the whole absence
 * passes while it is closed.
 */
namespace GameLib.Tests;

/// <summary>A player comes back after days or months.</summary>
internal sealed class LongAbsence(Random luck) : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        // Half of the absences last 1 to 7 days, the others 8 to 399.
        var days = luck.Next(2) == 0 ? luck.Next(1, 8) : luck.Next(8, 400);
        machine.Player.Tell($"is away for {days} days");
        machine.Quit();
        life.Clock.Set(TimeSpan.FromDays(days) + TimeSpan.FromMinutes(luck.Next(24 * 60)));
        machine.Start();
        machine.OpenLauncher();
    }

    public override string ToString() => "a player stays away for long";
}
