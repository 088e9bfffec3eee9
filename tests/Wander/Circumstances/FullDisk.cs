using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Now and then there is no room on the disk, until the player has made some.</summary>
internal sealed class FullDisk(Random luck) : Circumstance
{
    public override void Prepare(Surroundings life) => life.Expects("full");

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        // Friends have disks of their own, and the server has another. A player who is alone shares one with the server.
        var isOwn = !life.IsShared || luck.Next(2) == 0;
        var isServers = !life.IsShared || !isOwn;
        machine.Player.Tell($"has no room on the {(isOwn ? "disk" : "server's disk")}");
        machine.HasRoom = !isOwn;
        if (isServers) Limit(machine.Server, machine.Server.World.Store.Number($"PRAGMA page_count"));
        life.After(luck.Next(5, 60), () =>
        {
            // A game that is closed now has room anyway when it starts again.
            if (!life.IsShared && machine.IsOff) return;
            machine.Player.Tell("makes room on the disk");
            machine.HasRoom = true;
            if (isServers) Limit(machine.Server, 1_000_000);
        });
    }

    public override string ToString() => "the disk is full at times";

    private static void Limit(GameServer server, long pages)
    {
        var limit = $"PRAGMA max_page_count = {pages}";
        server.World.Store.Run(limit);
    }
}
