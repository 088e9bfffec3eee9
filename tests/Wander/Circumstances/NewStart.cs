namespace GameLib.Tests;

/// <summary>The server restarts. If it runs inside the player's own game, the whole game restarts.</summary>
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
