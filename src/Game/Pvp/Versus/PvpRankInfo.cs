using GameLib.Competition;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>The player's battle points and places, of the season and of the week.</summary>
public sealed class PvpRankInfo : UiPart, IUpdated
{
    private PvpRankBlock season = null!, week = null!;

    /// <summary>The end of the day for which the places were fetched; 0 for not yet.</summary>
    private long day;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    /// <summary>With midnight a new season may begin, while the player waits here.</summary>
    public void Update()
    {
        if (day == ANetManager.Instance.dayEnd) return;
        day = ANetManager.Instance.dayEnd;
        Ranking.InitRanker(() =>
        {
            if (IsAlive) ShowPlaces();
        });
    }

    protected override void Build()
    {
        season = this.AddPart(new PvpRankBlock("duel_season")).Fill(new Rect(0, 0, 0.5f, 1), new Margins(0, 0, 5, 0));
        week = this.AddPart(new PvpRankBlock("duel_week")).Fill(new Rect(0.5f, 0, 0.5f, 1), new Margins(5, 0, 0, 0));
    }

    protected override void OnShow()
    {
        day = 0;
        ShowPlaces();
    }

    private void ShowPlaces()
    {
        season.Set(Ranking.myRank.bspS);
        week.Set(Ranking.myRank.bspW);
    }
}
