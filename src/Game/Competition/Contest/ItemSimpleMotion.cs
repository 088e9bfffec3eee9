/*
 * Shows one motion of the player's inventory and, on a tap, hands it to the contestSelectMotion
 * hook in SContest, if one is set.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>A motion to choose for a contest.</summary>
public sealed class ItemSimpleMotion : UiPart
{
    private UIPartsPanel panel = null!;
    private SAvatarMotion motionInfo_;

    public Button btnSelet { get; private set; } = null!;

    /// <summary>Shows an entry of the player's sorted motions.</summary>
    public void ScrollCellIndex(int _index)
    {
        // The index is a position in the sorted inventory; what is found there is the key for the
        // motion table.
        motionInfo_ = AvatarMotionDataTable.GetAvatarMotion(PlayerInfo.Instance.GetInventoryMotionSort(_index));
        panel.Set(EPresentType.MOTION, motionInfo_.partsID, motionInfo_.dGrade);
    }

    protected override void Build()
    {
        btnSelet = this.AddButton().Fill().OnTap(() => ContentInfo.Instance.contest.contestSelectMotion?.Invoke(motionInfo_));
        panel = btnSelet.AddPart(new UIPartsPanel()).Fill();
    }
}
