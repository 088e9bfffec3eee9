/*
 * Lays out a row of balance counters: two that the shop can switch on and off, three fabrics and
 * den. Build makes each through its local Add, which gives every kind but den a button over the
 * whole counter that opens itemObtainPath for that kind. Den opens denBuyWindow through OnMore
 * instead.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The player's materials, along the top of the tailor's shop. A tap on one shows where to get more.</summary>
public sealed class TailorShopMonetary : UiPart
{
    private Counter instantCompletePanel = null!, partsRequisitionPanel = null!;

    public bool isInstantCompleteActive
    {
        // Works only after Build has created the counter, since the field is empty until then.
        set => instantCompletePanel.Shown(value);
    }

    public bool isRequsitionActive
    {
        set => partsRequisitionPanel.Shown(value);
    }

    protected override void Build()
    {
        var row = this.AddRow(20, Anchor.Right).Fill();
        instantCompletePanel = Add(EPresentType.INSTANT_COMPLETE, 104);
        partsRequisitionPanel = Add(EPresentType.PARTS_REQUISITION, 104);
        Add(EPresentType.FABRIC_RED, 116);
        Add(EPresentType.FABRIC_GREEN, 116);
        Add(EPresentType.FABRIC_BLUE, 116);
        Add(EPresentType.DEN, 178).OnMore(static () => CommonUIInstance.instance.denBuyWindow.Show());

        Counter Add(EPresentType kind, float width)
        {
            var counter = row.AddBalance(kind).Width(width);
            // The lambda captures this call's own kind, so each counter opens the path for its own
            // material.
            if (kind != EPresentType.DEN) counter.AddButton().Fill().OnTap(() => CommonUIInstance.instance.itemObtainPath.Set(kind), rest: 30);
            return counter;
        }
    }
}
