namespace GameLib.Tests;

/// <summary>The machine sleeps for hours, with the game open.</summary>
internal sealed class LidClosed(Random luck) : Circumstance
{
    /// <summary>In seconds: so long after its end a match is booked at the latest.</summary>
    private const float untilBooked = 20;

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        var time = TimeSpan.FromMinutes(luck.Next(1, 60 * 40));
        machine.Player.Tell($"sleeps for {time.TotalHours:0.0} hours");
        var (isFighting, matches) = (!life.IsShared && IsFighting(machine), Matches(machine));
        machine.Sleep(time);
        life.Pass(Surroundings.Frame);
        machine.CompareBooks();
        if (!isFighting) return;
        life.Pass(untilBooked);
        machine.CompareBooks();
        if (Matches(machine) is var now && now != matches) life.Note($"A match was decided while the machine slept: {matches} became {now}.");
    }

    public override string ToString() => "the machine sleeps";

    private static bool IsFighting(PlayersMachine machine)
    {
        using var visit = machine.World.Enter();
        var root = CommonModulesInstance.instance;
        return root.netDuelConnector.IsProcessing() && (root.pvpDuel.duelState.Value == EDuelConnectState.PuzzlePlay || root.pvpBattleRoyal.battleRoyalState.Value == EBattleRoyalConnectState.PuzzlePlay);
    }

    /// <summary>The duels that were won and lost, and how many battles were fought. Without another one the fee of the last has come back.</summary>
    private static string Matches(PlayersMachine machine)
    {
        using var visit = machine.World.Enter();
        var player = PlayerInfo.Instance.playerSN;
        return machine.Server.World.Store.Look(store => string.Join(' ', store.Rows($"SELECT value FROM note WHERE sn = {player} AND name IN ('duel', 'battles') ORDER BY name", static row => row.GetString(0))));
    }
}
