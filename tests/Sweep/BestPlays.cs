using System.Globalization;

namespace GameLib.Tests;

/// <summary>Plays every level as well as anybody can and prints how soon and with how many points it was won, as a table for servers where strangers play.</summary>
public static class BestPlays
{
    /// <summary>How many times faster the bonus after the clear passes for players who fast-forward it.</summary>
    private const float Haste = 10;

    private const int FirstBoss = 500_000, Skills = 5;

    /// <param name="plays">How many times each level is played.</param>
    /// <param name="only">The levels whose rows are wanted; none for all.</param>
    public static void Run(int plays, int[] only)
    {
        Console.WriteLine($"""
            # How soon and with how many points the best of {plays} simulated players have won each level. Servers for many believe little more.
            # Made anew by: ./sweep --best {plays} > best.csv && mv best.csv assets/tables/server.tableBestPlay.csv
            *stage:int,seconds:int,score:int
            """);
        int[] levels;
        using (new World())
        {
            levels = [.. PuzzleDataTable.instance.tablePuzzleLevelInfo.Select(static row => row.stage)
                .Where(stage => !IsVersus(stage) && (only.Length == 0 || only.Contains(stage))).Order()];
        }
        foreach (var line in levels.AsParallel().AsOrdered().Select(level => Play(level, plays))) Console.WriteLine(line);
    }

    /// <summary>
    /// A player who plays a level as well as anybody can. A boss fights back, and any skill may turn out to be the best against him, so the
    /// seeds take turns with them.
    /// </summary>
    public static HeadlessPlay Expert(int level, int seed)
    {
        var boss = BossOf(level);
        if (boss != 0)
        {
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.WorldBoss;
            OfflineGameOperator.instance.initialPerfSkillIndex = 100 * (seed % Skills + 1) + 1;
        }
        return new HeadlessPlay(level, seed) { IsExpert = true, Boss = WorldBossDataTable.GetWorldBossIngameInfo(boss) };
    }

    private static int BossOf(int level) => WorldBossDataTable.instance.tableWorldBossInfo.Find(boss => boss.stage == level).bossId;

    /// <summary>Whether a level is played against others. Such levels only end with a rival, so they are left out.</summary>
    private static bool IsVersus(int level) => level > MyPuzzleLevel.DuelLevelId(0) && level < FirstBoss;

    private static string Play(int level, int plays)
    {
        var (soonest, most) = (float.MaxValue, 0);
        var world = new World();
        // Against a boss each skill has its turns.
        for (var seed = 1; seed <= (BossOf(level) == 0 ? plays : plays * Skills); seed++)
        {
            var play = Expert(level, seed);
            try
            {
                var report = play.Run();
                // A boss isn't won, but fought until the time is up.
                if (!report.IsCleared && play.Boss.bossId == 0) continue;
                var end = play.ClearedAt > 0 ? play.ClearedAt + (report.Seconds - play.ClearedAt) / Haste : report.Seconds;
                (soonest, most) = (Math.Min(soonest, end), Math.Max(most, report.Score));
            }
            catch (BrokenRuleException)
            {
                // Faults are reported by the sweep. The next play begins in a new world.
                world.Dispose();
                world = new World();
            }
        }
        world.Dispose();
        return string.Create(CultureInfo.InvariantCulture, $"{level},{(int)(most > 0 ? soonest : 0)},{most}");
    }
}
