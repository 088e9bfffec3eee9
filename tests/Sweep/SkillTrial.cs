using System.Globalization;

namespace GameLib.Tests;

/// <summary>Plays every level with each skill that players can have there, and tells which helps most.</summary>
public static class SkillTrial
{
    private const int Plenty = 200;

    /// <summary>The last stages at which players have only one, two, three and four skills.</summary>
    private static readonly int[] untilStage = [1, 10, 20, 30];

    public static void Run(int plays)
    {
        int[] levels;
        using (new World())
        {
            levels = [.. PuzzleDataTable.instance.tablePuzzleLevelInfo.Select(static row => row.stage)
                .Where(static stage => stage > 1 && stage < MyPuzzleLevel.DuelLevelId(0)).Order()];
        }
        foreach (var line in levels.AsParallel().AsOrdered().Select(level => Try(level, plays))) Console.WriteLine(line);
    }

    private static string Try(int level, int plays)
    {
        var known = level > MyPuzzleLevel.FirstLicenseLevel ? level / 100 % 100 - 2 : Array.FindIndex(untilStage, last => level <= last);
        var skills = known >= 0 ? known + 1 : untilStage.Length + 1;
        var marks = Enumerable.Range(1, skills).Select(skill => Enumerable.Range(1, plays).Average(seed => Play(level, skill, seed))).ToArray();
        var best = Array.IndexOf(marks, marks.Max());
        return string.Create(CultureInfo.InvariantCulture, $"{level,6} {best + 1}   {string.Join(" ", marks.Select(static mark => $"{mark,9:0.0}"))}");
    }

    /// <summary>Plays a level with a skill. The fewer moves or seconds that takes, the higher is the result.</summary>
    private static double Play(int level, int skill, int seed)
    {
        using var world = new World();
        OfflineGameOperator.instance.initialPerfSkillIndex = 100 * skill + 1;
        try
        {
            return -new HeadlessPlay(level, seed) { ExtraMoves = Plenty }.Run().Used;
        }
        catch (BrokenRuleException)
        {
            // Faults are reported by the sweep.
            return -Plenty;
        }
    }
}
