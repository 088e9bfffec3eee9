namespace GameLib.Tests;

/// <summary>The machine sleeps for hours, with the game open.</summary>
internal sealed class LidClosed(Random luck) : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        var time = TimeSpan.FromMinutes(luck.Next(1, 60 * 40));
        machine.Player.Tell($"sleeps for {time.TotalHours:0.0} hours");
        machine.Sleep(time);
        life.Pass(Surroundings.Frame);
        machine.CompareBooks();
    }

    public override string ToString() => "the machine sleeps";
}
