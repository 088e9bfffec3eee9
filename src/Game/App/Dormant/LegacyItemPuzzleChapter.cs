/*
 * Shows one chapter in the scrolling list, with its title, stars and reward. The list calls
 * ScrollCellIndex whenever the part is to stand for another row, so everything shown is set there
 * anew. A tap hands the chapter to the record's refreshChapter.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>A chapter of the list that slides in from above.</summary>
public sealed class LegacyItemPuzzleChapter : UiPart
{
    private const int RewardReceived = 2;

    private int chapter_;
    private Button btnSelect = null!;
    private Label txtTitle = null!;
    private Gauge imgGauge = null!;
    private RewardView reward = null!;
    private Image completeLabel = null!;

    public void ScrollCellIndex(int _idx)
    {
        // Rows count from 0 and chapters from 1, so row 0 shows chapter 1.
        var (player, row) = (PlayerInfo.Instance.puzzle, PuzzleDataTable.GetChapterInfo(_idx + 1));
        chapter_ = row.chapter;
        // Only a chapter that the player's record contains can be chosen.
        btnSelect.IsInteractable = player.chapterInfoContainer.ContainsKey(chapter_);
        txtTitle.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_CHAPTER").With(chapter_);
        player.TryGetChapterStarRewardInfo(chapter_, out var sum, out _);
        // The total comes from the chapter table, not from the player's record. With 12 of 30
        // stars the share is 0.4; a total of 0 gives an empty gauge.
        imgGauge.Share = row.star == 0 ? 0 : sum / (float)row.star;
        imgGauge.Label.Text = "{0}/{1}".With(sum, row.star);
        reward.Set("", new SObtain { giftType = row.chapterRewardType, giftValue = row.chapterRewardValue });
        completeLabel.Shown(player.GetChapterInfo(chapter_).starReward == RewardReceived);
    }

    protected override void Build()
    {
        // The delegate is null while no chapter panel is shown, and a tap then does nothing.
        btnSelect = this.AddButton("panel_card").Fill().OnTap(() => PlayerInfo.Instance.puzzle.refreshChapter?.Invoke(chapter_));
        txtTitle = btnSelect.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.Left, 24, 0).Size(170, 40);
        imgGauge = btnSelect.AddGauge("amber").At(Anchor.Left, 200, 0).Size(240, 28);
        reward = btnSelect.AddPart(new RewardView()).At(Anchor.Right, -40, 0).Scale(0.5f);
        completeLabel = btnSelect.AddImage("icon_check").Untouchable().At(Anchor.Right, -10, -20).Size(34, 34).Tint(Colour.Parse("#8CFF9A"));
    }
}
