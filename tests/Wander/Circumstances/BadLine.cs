namespace GameLib.Tests;

/// <summary>Requests and answers come late, in another order or not at all.</summary>
internal sealed class BadLine : Circumstance
{
    public override void Begin(Surroundings life, PlayersMachine machine) => (machine.Way.Losses, machine.Way.Delays) = (3, (40, 0.9));

    public override string ToString() => "the line is bad";
}
