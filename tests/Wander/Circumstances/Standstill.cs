namespace GameLib.Tests;

/// <summary>The server stands still for a while, and then goes on as if nothing had been.</summary>
internal sealed class Standstill(Random luck) : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        var seconds = luck.Next(2, 60);
        foreach (var one in life.Machines)
        {
            one.Player.Tell($"hears nothing for {seconds} seconds");
            one.IsCutOff = true;
        }
        life.After(seconds, () => life.Machines.ForEach(static one => one.IsCutOff = false));
    }

    public override string ToString() => "the server stands still at times";
}
