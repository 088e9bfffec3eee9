using GameLib.LocalServer;
using R3;

namespace GameLib.Tests;

/// <summary>The player closes the laptop, which sleeps for hours with the game open.</summary>
internal sealed class LidClosed(Random luck) : Circumstance
{
    /// <summary>How long after its end a match is booked at the latest.</summary>
    private const float UntilBookedSeconds = 20;

    /// <summary>How long every match lasts at least. The lid is closed within that time.</summary>
    private const int InItsMidstSeconds = 60;

    /// <summary>Every second time, the laptop wakes up at most this long before midnight, since much begins and ends with a day.</summary>
    private const int BeforeMidnightSeconds = 40;

    /// <summary>
    /// Closes the laptop in every match of a player who doesn't share the server. Such players are rarely in a match, so chance would
    /// hardly ever do it.
    /// </summary>
    public override void Begin(Surroundings life, PlayersMachine machine)
    {
        if (life.IsShared) return;
        var root = CommonModulesInstance.instance;
        root.pvpDuel.duelState.Where(static state => state == EDuelConnectState.PuzzlePlay).Subscribe(_ => Plan());
        root.pvpBattleRoyal.battleRoyalState.Where(static state => state == EBattleRoyalConnectState.PuzzlePlay).Subscribe(_ => Plan());

        void Plan() => life.After(luck.Next(InItsMidstSeconds), () =>
        {
            if (!machine.IsOff) Happen(life, machine);
        });
    }

    public override void Happen(Surroundings life, PlayersMachine machine)
    {
        var time = luck.Next(2) == 0 ? TimeSpan.FromMinutes(luck.Next(1, 60 * 40)) : TimeSpan.FromSeconds(Math.Max(1, UntilMidnight(life.Clock) - luck.Next(BeforeMidnightSeconds)));
        machine.Player.Tell($"sleeps for {time.TotalHours:0.0} hours");
        var (isFighting, matches) = (!life.IsShared && IsFighting(machine), Matches(machine));
        machine.Sleep(time);
        life.Pass(Surroundings.Frame);
        machine.CompareBooks();
        if (!isFighting) return;
        life.Pass(UntilBookedSeconds);
        machine.CompareBooks();
        if (Matches(machine) is var now && now != matches) life.Note($"A match was decided while the machine slept: {matches} became {now}.");
    }

    public override string ToString() => "the machine sleeps";

    private static long UntilMidnight(HandClock clock) => clock.StartOf(clock.DayOf(clock.Seconds).AddDays(1)) - clock.Seconds;

    private static bool IsFighting(PlayersMachine machine)
    {
        using var visit = machine.World.Enter();
        var root = CommonModulesInstance.instance;
        return root.netDuelConnector.IsProcessing()
            && (root.pvpDuel.duelState.Value == EDuelConnectState.PuzzlePlay || root.pvpBattleRoyal.battleRoyalState.Value == EBattleRoyalConnectState.PuzzlePlay);
    }

    /// <summary>
    /// The duels that were won and lost, and how many battles were fought. If the sleep adds none, the match was called off and its fee has
    /// come back.
    /// </summary>
    private static string Matches(PlayersMachine machine)
    {
        using var visit = machine.World.Enter();
        var player = PlayerInfo.Instance.playerSN;
        return machine.Server.World.Store.Look(store => string.Join(' ', store.Rows(
            $"SELECT value FROM note WHERE sn = {player} AND name IN ({Schema.DuelRecord}, 'battles') ORDER BY name", static row => row.GetString(0))));
    }
}
