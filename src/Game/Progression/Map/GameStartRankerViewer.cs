using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The best players of a stage. Where few have played, the game's own people fill the list.</summary>
public sealed class GameStartRankerViewer : Dialog
{
    private readonly GameStartRanker[] rankers = new GameStartRanker[SPuzzleRank.Shown];
    private List<SPuzzleRank> shown = [];

    public void OnEnter(int _stage)
    {
        Frame.Title.Text = "STAGE {0}".With(_stage);
        foreach (var row in rankers) row.Hidden();
        Show(PlayerInfo.Instance.puzzle.GetStageInfo(_stage).ranks);
        var known = shown;
        // Others may have played since, so the list is fetched again.
        NetHelper.RequestPuzzleRank([_stage], stages =>
        {
            if (shown == known && stages is [var stage]) Show(stage.ranks);
        });
        Open();
    }

    private void Show(List<SPuzzleRank>? best)
    {
        var ranks = shown = Ranking(best);
        OtherInfo.instance.GetOtherInfo([.. ranks.Select(static rank => rank.sn)], others =>
        {
            if (!IsAlive || shown != ranks) return;
            for (var i = 0; i < SPuzzleRank.Shown; i++)
            {
                rankers[i].Shown(true).Sn = ranks[i].sn;
                rankers[i].Set(others.Find(other => other.sn == ranks[i].sn)?.avatar ?? new SAvatarInfo(), ranks[i].score);
            }
        });
    }

    /// <summary>Sorts the players of a stage, the best first. If there are fewer than five, invented ones are added, so that the list is full.</summary>
    internal static List<SPuzzleRank> Ranking(List<SPuzzleRank>? ranks)
    {
        var all = new List<SPuzzleRank>(ranks ?? []);
        int[] scores = [5000, 4000, 3000, 2000, 1];
        if (all.Count < SPuzzleRank.Shown) all.AddRange(scores.Select(static (score, i) => new SPuzzleRank { sn = -9991 - i, score = score }));
        return [.. all.OrderByDescending(static rank => rank.score)];
    }

    protected override void Build()
    {
        var column = AddFrame("", 620, 560).At(0, -34).OnClose(Close).Content.AddColumn(8).Fill(new Margins(0, 16, 0, 0));
        for (var i = 0; i < SPuzzleRank.Shown; i++) rankers[i] = column.AddPart(new GameStartRanker((i + 1).ToString(CultureInfo.InvariantCulture)));
    }
}
