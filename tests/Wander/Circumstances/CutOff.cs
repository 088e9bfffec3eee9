namespace GameLib.Tests;

/// <summary>One of the players hears nothing any more, and isn't heard, until the line is back.</summary>
internal sealed class CutOff(Random luck) : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        var seconds = luck.Next(2, 90);
        machine.Player.Tell($"is cut off for {seconds} seconds");
        machine.IsCutOff = true;
        life.After(seconds, () => machine.IsCutOff = false);
    }

    public override string ToString() => "one is cut off at times";
}
