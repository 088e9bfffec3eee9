namespace GameLib.Tests;

/// <summary>The server is started again. A game that has its own starts with it.</summary>
internal sealed class NewStart : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        foreach (var one in life.Machines) one.Player.Tell("sees the server start again");
        if (life.IsShared) life.RestartServer();
        else machine.Restart();
    }

    public override string ToString() => "the server is started again";
}
