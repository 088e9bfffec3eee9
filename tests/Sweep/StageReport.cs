/*
 * Collects the plays of one stage and turns them into lines of two tables. Add takes in each play
 * with the time it took, ToString sums them up under Heading, and Needs gives the moves or seconds
 * used under NeedsHeading. The figures are worked out anew from the list at each call.
 */
namespace GameLib.Tests;

/// <summary>Sums up the plays of one stage in a line of the table.</summary>
public sealed class StageReport(int stage)
{
    /// <summary>
    /// In percent. The heading and the cells of Needs both go through this array, so the columns
    /// stay in step.
    /// </summary>
    private static readonly int[] shares = [40, 50, 60, 70, 80, 90, 95, 98];

    private readonly List<PlayReport> plays = [];
    private TimeSpan slowest;

    public static string Heading => " stage  plays  cleared  left   used    *  **  ***   score  5/50/88 %     slowest";

    public static string NeedsHeading => " stage  plays " + string.Concat(shares.Select(static share => $"{share,4} %"));

    public List<string> Faults { get; } = [];

    /// <summary>All plays together, in the game's time.</summary>
    public float Seconds => plays.Sum(static play => play.Seconds);

    public void Add(PlayReport play, TimeSpan time)
    {
        plays.Add(play);
        if (time > slowest) slowest = time;
    }

    public override string ToString()
    {
        if (plays.Count == 0) return $"{stage,6}      0";
        using var world = new World();
        var goals = PuzzleDataTable.GetPuzzleLevelScore(stage);
        PlayReport[] cleared = [.. plays.Where(static play => play.IsCleared)];
        int[] left = [.. cleared.Select(static play => play.Left).Order()];
        int[] scores = [.. cleared.Select(static play => play.Score).Order()];
        // Left, stars and scores count cleared plays only, while the average of what was used
        // takes in lost plays too.
        return $"{stage,6} {plays.Count,6} {Share(cleared.Length, plays.Count),6} % {At(left, 0.5),5} {plays.Average(static play => play.Used),6:0} "
            + $"{Stars(goals.Item1),4} {Stars(goals.Item2),3} {Stars(goals.Item3),4}   {At(scores, 0.05),6} {At(scores, 0.5),6} {At(scores, 0.88),6} "
            + $"{slowest.TotalMilliseconds,8:0} ms";

        int Stars(int goal) => Share(scores.Count(score => score >= goal), scores.Length);
    }

    /// <summary>How many moves or seconds are enough to win given shares of the plays.</summary>
    public string Needs()
    {
        // Lost plays are left out, so 90 % here means 90 % of the wins.
        int[] moves = [.. plays.Where(static play => play.IsCleared).Select(static play => play.Used).Order()];
        return $"{stage,6} {plays.Count,6} " + string.Concat(shares.Select(share => $"{At(moves, share / 100.0),6}"));
    }

    /// <summary>
    /// Without any plays the share is 0. Halves round to the even number: 1 of 8 is 12.5 and gives
    /// 12.
    /// </summary>
    private static int Share(int part, int whole) => whole == 0 ? 0 : (int)Math.Round(100.0 * part / whole);

    /// <summary>
    /// Needs ascending order. The index is rounded down: with 10 values and a share of 0.88, 9 *
    /// 0.88 = 7.92 picks index 7, the eighth smallest.
    /// </summary>
    private static int At(int[] sorted, double share) => sorted.Length == 0 ? 0 : sorted[(int)((sorted.Length - 1) * share)];
}
