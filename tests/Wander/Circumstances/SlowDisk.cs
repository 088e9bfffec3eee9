namespace GameLib.Tests;

/// <summary>Whatever must be read or written takes seconds.</summary>
internal sealed class SlowDisk : Circumstance
{
    public override void Begin(Surroundings life, PlayersMachine machine) => machine.Way.Delays = (60, 6);

    public override string ToString() => "the disk is slow";
}
