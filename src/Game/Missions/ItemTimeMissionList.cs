/*
 * Draws one set of time missions as a banner with marks, worked out anew at each filling from the
 * set's steps, its end time and whether it has been seen. A tap hands the set to the player's time
 * quest record, which does the selecting; the cell itself changes nothing.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A running set of time missions: its banner, and a tag such as new or ending.</summary>
public sealed class ItemTimeMissionList : UiPart
{
    private const int SecondsInDay = 86400;

    private Image imgPannel = null!, obtainTack = null!, newTack = null!, endTack = null!, select = null!, specialTack = null!;
    private Label txtTitle = null!;
    private DoneMark completeTack = null!;
    private STimeMission timeMission_ = new();

    public Button btnSelect { get; private set; } = null!;

    private static STimeQuest Record => PlayerInfo.Instance.timeQuest;

    public void ScrollCellIndex(int idx)
    {
        timeMission_ = PlayerInfo.Instance.GetTimeMission(idx);
        var id = timeMission_.tmsId;
        var isChosen = id == PlayerInfo.Instance.currTimeMissionId;
        // TrueForAll is also true for an empty list, so a set without steps counts as complete.
        var isComplete = timeMission_.tmsState.TrueForAll(static step => step.state == MissionState.Rewarded);
        // The tags exclude one another in this order: complete, new, ending. The new and ending
        // tags share the top left corner and would overlap if both were shown.
        var isNew = !isComplete && !STimeQuest.IsSeen(id);
        imgPannel.Picture = TimeMissionDataTable.GetMissionListImg(id);
        imgPannel.Opacity(isChosen ? 1 : 0.8f);
        txtTitle.Text = TimeMissionDataTable.GetTitleLanguage(id);
        obtainTack.Shown(Record.GetTimeMissionObtainPossible(id));
        completeTack.Shown(isComplete);
        newTack.Shown(isNew);
        // Less than a day must be left: with 3600 seconds the tag shows, with 90000 it doesn't. A
        // set already past its end gives a negative number and shows it too.
        endTack.Shown(!isComplete && !isNew && timeMission_.toTs - ANetManager.Instance.unixTimeStamp < SecondsInDay);
        select.Shown(isChosen);
        specialTack.Shown(TimeMissionDataTable.IsSpecialTimeMission(id));
    }

    protected override void Build()
    {
        // The field is read at the tap, so the set selected is the one that the cell shows by
        // then.
        btnSelect = this.AddButton("panel_card").Fill().OnTap(() => Record.Select(timeMission_));
        select = btnSelect.AddImage("panel_card_selected").Untouchable().Fill();
        imgPannel = btnSelect.AddImage(null, "Banner").Untouchable().Fill(new Margins(10, 6, 10, 32));
        // Banners keep their proportions within the margins instead of being stretched to fill
        // them.
        imgPannel.KeepsShape = true;
        txtTitle = btnSelect.AddLabel("", Styles.Heading with { Size = 20 }).Along(Edge.Bottom, 28, new Margins(42, 0, 42, 5));
        (txtTitle.Wraps, txtTitle.MinSize) = (false, 12);
        newTack = btnSelect.AddImage("badge_new").Untouchable().At(Anchor.TopLeft, 4, -2).Size(72, 36);
        endTack = btnSelect.AddImage("ribbon_pink").Untouchable().At(Anchor.TopLeft, 0, -4).Size(118, 36);
        endTack.BorderScale = 0.5f;
        endTack.AddLabel("", Styles.Heading with { Size = 16, Outline = 2 }).Fill(new Margins(16, 0, 16, 5)).Say("mission_ending").MinSize = 10;
        specialTack = btnSelect.AddImage("icon_crown").Untouchable().At(Anchor.BottomLeft, 12, 9).Size(30, 30).Tint(Colour.Parse("#FFD66B"));
        completeTack = btnSelect.AddPart(new DoneMark()).At(0, 18).Size(130, 52);
        obtainTack = btnSelect.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, -2, -2).Size(28, 28);
    }
}
