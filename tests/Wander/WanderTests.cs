using System.Globalization;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>
/// Players press whatever there is, in any order, on a real server. What it knows of them is compared with what the game knows. Run by
/// ./wander, as it takes minutes.
/// </summary>
public sealed class WanderTests(UntriedRequests untried) : IClassFixture<UntriedRequests>
{
    private const float Length = 20 * 60;

    /// <summary>How often the game and the server must have been compared. With fewer comparisons, a fault would hardly be noticed.</summary>
    private const int Fewest = 5;

    private static readonly int[] reached = [3, 8, 15, 22, 30, 45, 60, int.MaxValue];

    public static IEnumerable<TheoryDataRow<int>> Seeds() =>
        Enumerable.Range(int.Parse(Environment.GetEnvironmentVariable("ENCORE_WANDER_FIRST") ?? "1", CultureInfo.InvariantCulture),
            int.Parse(Environment.GetEnvironmentVariable("ENCORE_WANDER_COUNT") ?? "1", CultureInfo.InvariantCulture))
            .Select(static seed => new TheoryDataRow<int>(seed));

    [Theory(Explicit = true)]
    [MemberData(nameof(Seeds))]
    public void NothingBreaksAndNobodyIsStuck(int seed) => Live(seed, Length, Fewest);

    /// <summary>What happens depends on the seed alone, not on how fast this machine is.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void ARunRepeats(int seed) => Assert.Equal(Live(seed, 120, 0), Live(seed, 120, 0));

    /// <summary>Writes to the real console. What tests write to <see cref="Console"/> is only shown if they fail.</summary>
    internal static void Tell(string text)
    {
        using var output = new StreamWriter(Console.OpenStandardOutput());
        output.WriteLine(text);
    }

    /// <returns>A number for all that the players did, and when.</returns>
    private string Live(int seed, float seconds, int comparisons)
    {
        // Removes the test runner's context, which would hand answers to other threads.
        SynchronizationContext.SetSynchronizationContext(null);
        using var life = new Surroundings(seed);
        if (comparisons > 0) Tell($"{seed}: {life}");
        foreach (var machine in life.Machines)
        {
            machine.Start();
            if (life.IsShared || seed % 3 != 0) SignUp(life, machine, call => Advance(call, life.IsShared ? reached[^2] : reached[seed % reached.Length]));
            machine.OpenLauncher();
        }
        // Friends share the time, so that a run with several players takes no longer than one with a single player.
        while (life.Played < seconds / life.Machines.Count && life.Faults.Count == 0)
        {
            var before = life.Played;
            life.Pass((life.IsShared ? 6 : 3) * Surroundings.Frame);
            foreach (var machine in life.Machines)
            {
                if (machine.IsOff) continue;
                if (machine.HasQuit) machine.Restart();
                machine.Player.Act();
                if (machine.Player.IsStuck) life.Note($"Nothing can be done in {machine.World.Scenes.Active.Name}.");
            }
            life.Happen(life.Played - before);
        }
        if (comparisons > 0) untried.Strike(life);
        var compared = life.Machines.Sum(static machine => machine.Comparisons);
        if (life.Faults.Count == 0 && compared < comparisons / life.Machines.Count) life.Note($"The books were compared only {compared} times.");
        Assert.True(life.Faults.Count == 0,
            $"{string.Join('\n', life.Faults)}\nin {seed}: {life}\nafter: {string.Join("\nand: ", life.Machines.Select(static machine => $"{machine.Player.Steps}\n  with: {machine.Way.Events}"))}");
        if (comparisons > 0) Tell($"{seed}: the books were alike {compared} times{(life.IsShared ? $", and friends had {string.Join(", ", life.Meetings.Select(static one => $"{one.Value} {one.Key}"))}" : "")}");
        return string.Join(' ', life.Machines.Select(static machine => machine.Player.Course));
    }

    /// <summary>Signs up a player who has been here before. All players on one server become friends.</summary>
    private static void SignUp(Surroundings life, PlayersMachine machine, Action<Call> prepare)
    {
        using var visit = machine.World.Enter();
        var (guest, losses) = ("", machine.Way.Losses);
        // Nobody could repeat a lost request here, so none may get lost.
        machine.Way.Losses = 0;
        var name = $"나그네{life.Seed % 1000}{(char)('가' + life.Machines.IndexOf(machine))}";
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, name, "f", 0, _ => guest = id)));
        while (guest.Length == 0) life.Pass(Surroundings.Frame);
        machine.Way.Losses = losses;
        var player = PlayerInfo.Instance.playerSN;
        machine.Server.As(player, prepare);
        // Half of the players have done today's habits already. The others still have everything to do.
        if (life.Seed % 2 == 0) Habits.Follow(machine, Chance.Of(life.Seed));
        // Friends who are in the middle of lessons couldn't go anywhere.
        var taught = Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step);
        if (life.IsShared) machine.Server.As(player, call => call.Store.Run($"UPDATE player SET tutorial = {taught} WHERE sn = {call.Player}"));
        foreach (var friend in life.Friends) machine.Server.Befriend(player, friend);
        life.Friends.Add(player);
        UserAuth.instance.guestAuth.SetNewGuestId(guest);
        UserAuth.instance.SetCurAuthTarget(AuthTarget.Guest);
        UserAuth.SaveAuthTarget(AuthTarget.Guest);
    }

    private static void Advance(Call call, int stages)
    {
        foreach (var stage in call.Rules.Stages.Values.Where(stage => stage.stage <= stages).OrderBy(static stage => stage.stage))
            Plays.Record(call, PlayMode.Stage, stage.stage, 3, stage.score_1);
        SeasonPathRequests.GivePass(call);
        call.Score("bsp", stages);
        // Makes some progress with missions, so that a few of them are done.
        DailyMissionRequests.Renew(call);
        TimeMissionRequests.Renew(call);
        foreach (var kind in Enum.GetValues<EMissionType>().Except([EMissionType.DailyMissionClear])) call.Count(kind, stages % 7);
        call.Count(Counting.Season, EMissionType.PlayBattleRoyal, stages % 7);
        foreach (var contest in Contest.Ended(call)) Entries.Add(call, contest, call.Player, call.Avatar(call.Player), "", call.World.Luck);
        var parts = LocalServer.PackSets.Of(call).DistinctBy(static set => set.setId / 1000).SelectMany(LocalServer.PackSets.PartsOf);
        foreach (var part in parts.Where(part => part != 0 && !call.Owns(part))) call.Give(new SObtain(EPresentType.PARTS, part));
        call.Give(new SObtain(EPresentType.EXP, 200 * Math.Min(stages, 100)), new SObtain(EPresentType.DEN, 500_000), new SObtain(EPresentType.RUBY, 20_000),
            new SObtain(EPresentType.PACK_MILEAGE, 20 * Math.Min(stages, 100)), new SObtain(EPresentType.VIP_FREE_PATH, 30 * 3600));
        call.Give([.. Enumerable.Repeat(new SObtain(EPresentType.RANDOM_BLUEPRINT, 1), 5)]);
        foreach (var present in Purse.Counted.Where(present => call.Stock(present) < 50)) call.Give(present, 50);
        // Hearts only come back to players who have few.
        if ((stages & 2) != 0) call.Pay(EPresentType.HEART, call.Stock(EPresentType.HEART) - 5);
        // In a play, the player has one of these items left, or none.
        foreach (var item in (EPresentType[])[EPresentType.TOY_HAMMER, EPresentType.GLOVE]) call.Pay(item, call.Stock(item) - (stages & 1));
        if (stages >= MasterToken.LastStage(call)) MasterToken.Attain(call, MasterToken.LastStage(call));
    }
}
