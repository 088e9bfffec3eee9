namespace GameLib.Tests;

/// <summary>Somebody's machine goes off in the middle of whatever it was, and is back a while later.</summary>
internal sealed class PowerCut(Random luck) : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        if (machine.IsOff) return;
        machine.Player.Tell("turns off the machine");
        machine.Quit();
        life.After(luck.Next(1, 120), () =>
        {
            machine.Start();
            machine.OpenLauncher();
        });
    }

    public override string ToString() => "a machine goes off at times";
}
