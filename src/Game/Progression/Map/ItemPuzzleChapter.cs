/*
 * Draws one chapter as a row of the chapter list and moves the map there when tapped. Build
 * creates the parts once, and ScrollCellIndex fills them for a given index, so it must set
 * everything that can differ between chapters. The tap goes through the refreshChapter callback on
 * the puzzle record, so the row needs no reference to the map.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Progression;

/// <summary>A chapter of the list. A tap goes there.</summary>
public sealed class ItemPuzzleChapter : UiPart
{
    private const int RewardReceived = 2;

    /// <summary>
    /// Read by the tap handler when the tap happens, so a row that was filled anew leads to the
    /// chapter it shows now.
    /// </summary>
    private int chapter_;
    private Image floor = null!, progressPanel = null!, clearPanel = null!, notProgressPanel = null!, imgReward = null!, possibleObtain = null!, rewardObtain = null!;
    private StageScenery scenery = null!;
    private Label txtChapter = null!, txtTitle = null!, txtStageRange = null!;
    private Gauge imgStarGauge = null!;

    public void ScrollCellIndex(int _idx)
    {
        // The list counts from 0 and chapters from 1: index 0 shows chapter 1.
        chapter_ = _idx + 1;
        var (player, row) = (PlayerInfo.Instance.puzzle, PuzzleDataTable.GetChapterInfo(chapter_));
        var record = player.GetChapterInfo(chapter_);
        // A record whose chapter is 0 stands for a chapter the player hasn't reached.
        var isReached = record.chapter != 0;
        player.TryGetChapterStarRewardInfo(chapter_, out var sum, out var max);
        // If the record gives no maximum, the table's star count takes its place, so that the
        // gauge has an end.
        if (max == 0) max = row.star;
        scenery.Set(row.minStage);
        scenery.Opacity = isReached ? 1 : 0.3f;
        floor.Picture = World.Single<Skin>().Picture(isReached ? ChapterLook.Of(chapter_).Floor : "map_stage_locked");
        notProgressPanel.Shown(!isReached);
        clearPanel.Shown(player.IsChapterWon(chapter_));
        // Asks the clear panel whether it is shown, so this line must stay after the one that sets
        // it.
        progressPanel.Shown(isReached && !clearPanel.Object.IsShown);
        txtChapter.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_CHAPTER").With(chapter_);
        txtTitle.Text = LanguageDataTable.GetUILanguage("puzzle_chapter_{0:0#}".With(chapter_));
        txtStageRange.Text = "{0}~{1}".With(row.minStage, row.maxStage);
        imgStarGauge.Show(sum, max);
        // With 30 of 30 stars and the reward not yet received, the dot shows and the gift is
        // bright. With 29 of 30, or after receiving it, the gift is pale and drawn with the
        // disabled material.
        var canClaim = isReached && record.starReward != RewardReceived && sum >= max;
        possibleObtain.Shown(canClaim);
        rewardObtain.Shown(record.starReward == RewardReceived);
        imgReward.Opacity(canClaim ? 1 : 0.5f).Material = canClaim ? null : World.Single<Skin>().Disabled;
    }

    protected override void Build()
    {
        // With no map open to listen, refreshChapter is null and the tap does nothing.
        var card = this.AddButton().Fill().OnTap(() => PlayerInfo.Instance.puzzle.refreshChapter?.Invoke(chapter_));
        card.Named("btnGoChapter").AddImage("panel_card").Untouchable().Fill();
        progressPanel = card.AddImage("panel_card_selected").Untouchable().Fill();
        scenery = card.AddPart(new StageScenery()).Fill(9).Dimmed();
        floor = card.AddImage(null, "Floor").Untouchable().At(Anchor.Left, 18, -6).Size(156, 96);
        // Badges are children of the floor picture, so the floor has to be created before them.
        clearPanel = AddBadge("icon_check");
        notProgressPanel = AddBadge("icon_lock");
        txtChapter = card.AddLabel("", Styles.Gold with { Size = 22 }, Anchor.Left).At(Anchor.TopLeft, 194, -14).Size(200, 30);
        txtTitle = card.AddLabel("", Styles.Heading with { Size = 28 }, Anchor.Left).At(Anchor.TopLeft, 194, -42).Size(300, 40);
        txtTitle.MinSize = 16;
        txtStageRange = card.AddLabel("", (Styles.Small with { Size = 20 }).OnPlace(), Anchor.Left).At(Anchor.BottomLeft, 194, 12).Size(200, 28);
        // No gliding: a row filled with another chapter should show that chapter's stars at once,
        // not move there from the previous one's.
        imgStarGauge = card.AddPart(new Gauge("amber") { GlideSeconds = 0 }).At(Anchor.Right, -116, 0).Size(190, 30);
        card.AddImage("star_small_on").Untouchable().At(Anchor.Right, -288, 0).Size(48, 48);
        imgReward = card.AddImage("icon_gift").Untouchable().At(Anchor.Right, -34, 0).Size(54, 54);
        possibleObtain = card.AddImage("badge_dot").Untouchable().At(Anchor.Right, -24, 22).Size(28, 28);
        rewardObtain = card.AddImage("icon_check").Untouchable().At(Anchor.Right, -24, -20).Size(34, 34).Tint(Colour.Parse("#8CFF9A"));

        Image AddBadge(string sign) => floor.AddImage(sign).Untouchable().At(0, 12).Size(42, 42);
    }
}
