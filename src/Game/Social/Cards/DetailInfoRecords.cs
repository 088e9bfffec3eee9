/*
 * Shows a player's results on five tiles, three in the upper row and two in the lower. Build makes
 * the tiles through AddTile, and Set fills them from one SDetailInfo. Two rankings take turns on
 * one tile: Set keeps both values, and the arrows switch between them through ShowRank without a
 * new request.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>A player's records, on tiles.</summary>
public sealed class DetailInfoRecords : UiPart
{
    private static readonly string[] rankings = ["detail_rank_exp", "detail_rank_bp"];

    private Label txtStageClear = null!, txtPvP = null!, txtBattleRoyalWin = null!, txtFpRank = null!, txtRank = null!, txtRankName = null!;
    /// <summary>
    /// Runs parallel to the caption keys in rankings: index 0 holds rankExp, index 1 rankBsp. Set
    /// and the arrows in Build rely on this order.
    /// </summary>
    private readonly long[] ranks = new long[rankings.Length];
    private int shownRank;

    public void Set(SDetailInfo detail)
    {
        txtStageClear.Text = "STAGE {0}".With(detail.stageClear);
        txtPvP.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_DUEL_RECORD").With(detail.duelRecord.win, detail.duelRecord.lose);
        txtBattleRoyalWin.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REPEAT_COUNT").With(detail.brRecord.win);
        txtFpRank.Text = Rank(detail.rankFp);
        (ranks[0], ranks[1]) = (detail.rankExp, detail.rankBsp);
        // A new card starts with the first ranking, whichever was in view before.
        ShowRank(0);
    }

    protected override void Build()
    {
        txtStageClear = AddTile(0, 0, 3, "play", "detail_stage", out _);
        txtPvP = AddTile(1, 0, 3, "bolt", "detail_duel", out _);
        txtBattleRoyalWin = AddTile(2, 0, 3, "trophy", "detail_battle_royal", out _);
        txtRank = AddTile(0, 1, 2, "star", rankings[0], out txtRankName);
        txtFpRank = AddTile(1, 1, 2, "hanger", "detail_rank_fp", out _);
        // Two rankings share this tile.
        foreach (var (sign, side, way) in (ReadOnlySpan<(string, Anchor, int)>)[("arrow_left", Anchor.Left, 0), ("arrow_right", Anchor.Right, 1)])
        {
            // Each arrow leads to a fixed ranking, left to 0 and right to 1, so a second press on
            // the same arrow changes nothing.
            var rank = way;
            txtRank.Box.Parent!.AddIconButton(sign).At(side, way == 0 ? 6 : -6, 0).Size(42, 42).OnTap(() => ShowRank(rank));
        }
    }

    private Label AddTile(int column, int row, int columns, string sign, string name, out Label caption)
    {
        // Only inner edges get a gap. Column 1 of 3 in row 0 starts at a third of the width and
        // has 5 units left, right and below, so neighbours stand 10 apart.
        var gaps = new Margins(column == 0 ? 0 : 5, row == 0 ? 0 : 5, column == columns - 1 ? 0 : 5, row == 0 ? 5 : 0);
        var tile = this.AddWell().Untouchable().Fill(new Rect((float)column / columns, row == 0 ? 0.5f : 0, 1f / columns, 0.5f), gaps);
        var head = tile.AddRow(8, Anchor.Center).Along(Edge.Top, 30, new Margins(10, 12, 10, 0));
        head.AddImage("icon_" + sign).Untouchable().Size(22, 22).Opacity(0.75f);
        caption = head.AddLabel("", Styles.Small with { Size = 20 }).Say(name).Fit(width: true);
        var value = tile.AddLabel("", Styles.Heading with { Size = 28 }).Along(Edge.Bottom, 42, new Margins(10, 0, 10, 12));
        value.MinSize = 14;
        return value;
    }

    private void ShowRank(int which)
    {
        shownRank = which;
        txtRankName.Say(rankings[shownRank]);
        txtRank.Text = Rank(ranks[shownRank]);
    }

    private static string Rank(long rank) =>
        rank == 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_NOT_RANK") : LanguageDataTable.GetRank(rank);
}
