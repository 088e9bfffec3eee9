using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>A knock-out among entrants. Whoever has nobody to meet in a stage goes on without a match.</summary>
public sealed class ContestBracket
{
    private readonly List<SContestEntry> winners = [], losers = [];
    private List<SContestEntry> stage = [];
    private int next;

    /// <summary>How many are left in the stage.</summary>
    public int StageSize => stage.Count;

    /// <summary>The number of the match in the stage, from 1.</summary>
    public int Match => next / 2 + 1;

    public int Decided => losers.Count;

    public int Total { get; private set; }

    public bool IsOver => stage.Count == 1;

    public (SContestEntry Left, SContestEntry Right) Pair => (stage[next], stage[next + 1]);

    /// <summary>The pair that meets next, as far as it is settled.</summary>
    public IEnumerable<SContestEntry> Next => stage.Skip(next + 2).Take(2);

    /// <summary>The champion first, then all others by how late they lost.</summary>
    public List<SContestEntry> Ranking => [.. stage, .. losers];

    public void Begin(List<SContestEntry> entrants)
    {
        stage = [.. entrants];
        next = 0;
        Total = entrants.Count - 1;
        winners.Clear();
        losers.Clear();
    }

    public void Choose(bool isLeft)
    {
        var (left, right) = Pair;
        winners.Add(isLeft ? left : right);
        losers.Insert(0, isLeft ? right : left);
        next += 2;
        if (next + 1 < stage.Count) return;
        stage = [.. winners, .. stage.Skip(next)];
        next = 0;
        winners.Clear();
    }
}
