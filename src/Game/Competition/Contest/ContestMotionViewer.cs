/*
 * Shows the gestures that the player owns in a grid of four columns. Each opening sorts the
 * inventory's motions by emotion anew and counts them, so the list follows what is owned at that
 * time.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The gestures that the player owns, to pose with.</summary>
public sealed class ContestMotionViewer : Dialog
{
    private ListView<ItemSimpleMotion> scroll = null!;
    private UiBox motionEmpty = null!;

    public void Open()
    {
        PlayerInfo.Instance.inventory.SetMotionSort(EAVATAR_MOTION.EMOTION);
        // Read after the sort above, since this is the count of the sorted motions.
        scroll.Count = PlayerInfo.Instance.inventoryMotionSortCount;
        motionEmpty.Shown(scroll.Count == 0);
        base.Open();
    }

    protected override void Build()
    {
        var well = AddFrame("wardrobe_gesture", 760, 520).OnClose(Close).Content.AddWell().Fill();
        scroll = well.AddList(
            150, static parent => parent.AddPart(new ItemSimpleMotion()), static (cell, at) => cell.ScrollCellIndex(at),
            columns: 4, spacing: 10, padding: new Margins(10, 10, 18, 10)).Fill(4);
        scroll.View.AddScrollBar();
        motionEmpty = well.AddNothingHere("dance", "contest_no_gesture").Hidden();
    }
}
