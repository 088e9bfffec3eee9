/*
 * Reports the loss under the player's name, then ends the machine's connections while its game
 * keeps running.
 */
namespace GameLib.Tests;

/// <summary>Connections end without a word.</summary>
internal sealed class CutLines : Circumstance
{
    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        machine.Player.Tell("loses all connections");
        machine.CutLines();
    }

    public override string ToString() => "connections end";
}
