/*
 * Fills one cell of a list with a blueprint and its state. ScrollCellIndex reads the blueprint at
 * an index of the player's sorted inventory and compares it with the tailor's rooms to choose the
 * mark. A tap passes the blueprint's id to Chosen. While the blueprint is being sewn the cell
 * counts down, and at the end it fills itself again.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>One of the player's blueprints: finished, being sewn, or available.</summary>
public sealed class ItemBpAssembly : UiPart
{
    private Button btnSelect = null!;
    private Image selectPannel = null!;
    private UIPartsPanel partsPanel = null!;
    private UIFlowText txtItemNameFlow = null!;
    private UiBox assemblyComplete = null!, assemblyPossible = null!, assemblyDisable = null!, timerLabel = null!;
    private Label txtTimer = null!;
    /// <summary>
    /// Replaced on each fill. The tap handler reads it at the time of the tap, so a refilled cell
    /// sends its present blueprint.
    /// </summary>
    private SBlueprint blueprint_;

    /// <summary>Receives the blueprint that the player taps.</summary>
    public required Action<int> Chosen { get; init; }

    /// <summary>
    /// Asked on each fill, so a new selection shows only once ScrollCellIndex has run again.
    /// </summary>
    public required Func<int> SelectedBlueprint { get; init; }

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    public void ScrollCellIndex(int idx)
    {
        blueprint_ = PlayerInfo.Instance.GetInventoryBlueprintSort(idx);
        var part = TailorShopDataTable.ConvertBpIdToPartsId(blueprint_.bpId);
        var isMade = Inventory.IsMade(blueprint_);
        var isInWork = Inventory.TryGetCurrSlotBpAssembly(blueprint_.bpId, out var room);
        // A made blueprint is shown as the part that comes of it, any other as the blueprint
        // itself.
        partsPanel.Set(isMade ? part : blueprint_.bpId);
        txtItemNameFlow.Set(TailorShopDataTable.ConvertBpIdToPartsName(blueprint_.bpId), false);
        selectPannel.Shown(blueprint_.bpId == SelectedBlueprint());
        // Either the room's state or the clock is enough. With doneTs at 1000, the work counts as
        // done from 1000 on, even if the state hasn't been updated.
        var isDone = isInWork && (room.state == TailorRoom.Done || room.doneTs <= ANetManager.Instance.unixTimeStamp);
        var isRoomTaken = Inventory.isCurrBpAssemblySlotProgress;
        if (isDone) partsPanel.SetPanel(UIIconHelper.instance.GetAssemblyCompletePannel(AvatarDataTable.GetAvatarPartsGrade(part)));
        assemblyComplete.Shown(isDone);
        timerLabel.Shown(isInWork && !isDone);
        assemblyDisable.Shown(!isInWork && !isMade && isRoomTaken);
        assemblyPossible.Shown(!isInWork && !isMade && !isRoomTaken && Inventory.CheckForBpAssemblyPossible(blueprint_.bpId));
        // The cell may still be counting for the blueprint it showed before, so the other branch
        // has to stop the timer. When the time is up, the same index is read again, and the work
        // then counts as done by the clock.
        if (isInWork && !isDone) txtTimer.CountDownTo(room.doneTs, () => ScrollCellIndex(idx));
        else txtTimer.StopCounting();
        // A made blueprint can be tapped at any time, another one only while no room is taken and
        // it isn't in work. Missing materials don't block the tap; they only keep the ready mark
        // away.
        btnSelect.IsInteractable = isMade || !isRoomTaken && !isInWork;
    }

    protected override void Build()
    {
        btnSelect = this.AddButton().Fill().OnTap(() => Chosen(blueprint_.bpId));
        btnSelect.AddImage("panel_card").Untouchable().Fill();
        selectPannel = btnSelect.AddImage("panel_card_selected").Untouchable().Fill(-3);
        partsPanel = btnSelect.AddPart(new UIPartsPanel()).At(Anchor.Top, 0, -9).Size(116, 116);
        txtItemNameFlow = btnSelect.AddPart(new UIFlowText(Styles.Body with { Size = 17 })).Along(Edge.Bottom, 26, new Margins(8, 0, 8, 14));
        assemblyComplete = AddMark("tailor_done", "#7CF5B0");
        assemblyPossible = AddMark("tailor_ready", "#FFE48A");
        assemblyDisable = AddMark("tailor_room_taken", "#C9C2E8");
        // The empty text keeps AddMark from adding a label, since the countdown's label goes here.
        timerLabel = AddMark("", "#8FD8FF");
        txtTimer = timerLabel.AddLabel("", Styles.Heading with { Size = 18 }).Fill(2);
    }

    /// <summary>
    /// The marks all lie on the same spot. That works because the conditions in ScrollCellIndex
    /// exclude one another, so at most one mark is visible.
    /// </summary>
    private UiBox AddMark(string text, string colour)
    {
        var mark = btnSelect.AddImage("panel_notice").Untouchable().At(Anchor.Top, 0, -98).Size(128, 30);
        if (text.Length > 0) mark.AddLabel("", Styles.Small with { Size = 16, Colour = Colour.Parse(colour) }).Fill(new Margins(8, 1, 8, 3)).Say(text).MinSize = 10;
        return mark.Box;
    }
}
