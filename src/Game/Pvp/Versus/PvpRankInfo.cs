using GameLib.Competition;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>The player's battle points and places, of the season and of the week.</summary>
public sealed class PvpRankInfo : UiPart
{
    private PvpRankBlock season = null!, week = null!;

    public void Set()
    {
        var own = ContentInfo.Instance.ranking.myRank;
        season.Set(own.bspS);
        week.Set(own.bspW);
    }

    protected override void Build()
    {
        season = this.AddPart(new PvpRankBlock("duel_season")).Fill(new Rect(0, 0, 0.5f, 1), new Margins(0, 0, 5, 0));
        week = this.AddPart(new PvpRankBlock("duel_week")).Fill(new Rect(0.5f, 0, 0.5f, 1), new Margins(5, 0, 0, 0));
    }
}
