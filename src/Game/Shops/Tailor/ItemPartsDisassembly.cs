/*
 * Fills one cell of a list with a part that the player can choose to take apart. ScrollCellIndex
 * reads the part at an index of the sorted inventory and asks TailorShopManager for its place in
 * the selection. Taps go to Chosen or Preview and change nothing in the cell itself, so it has to
 * be filled again to show a new selection.
 */
using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Shops;

public sealed class ItemPartsDisassembly : UiPart
{
    private UIPartsPanel partsPanel = null!;
    private UIFlowText txtItemName = null!;
    private Image selectPannel = null!, order = null!;
    private Label txtSelectCount = null!;
    /// <summary>
    /// Both tap handlers read this when tapped, so after a refill they send the new part.
    /// </summary>
    private int partsID_;

    public required Action<int> Chosen { get; init; }

    public required Action<int> Preview { get; init; }

    public void ScrollCellIndex(int idx)
    {
        partsID_ = PlayerInfo.Instance.GetInventoryPartsSort(idx);
        partsPanel.Set(partsID_);
        txtItemName.Set(LanguageDataTable.GetObjectLanguage(partsID_.ToString(CultureInfo.InvariantCulture)), false);
        // Places count from 0 and the badge from 1, so place 2 shows 3. A negative place means not
        // selected; the text is then set as well, but its badge is hidden.
        var place = TailorShopManager.Instance.GetSelectDisassemblyIndex(partsID_);
        selectPannel.Shown(place >= 0);
        order.Shown(place >= 0);
        txtSelectCount.Text = "{0}".With(place + 1);
    }

    protected override void Build()
    {
        var button = this.AddButton().Named("btnDisassemblyAdd").Fill().OnTap(() => Chosen(partsID_));
        button.AddImage("panel_card").Untouchable().Fill();
        selectPannel = button.AddImage("panel_card_selected").Untouchable().Fill(-3);
        partsPanel = button.AddPart(new UIPartsPanel()).At(Anchor.Top, 0, -10).Size(124, 124);
        txtItemName = button.AddPart(new UIFlowText(Styles.Body with { Size = 17 })).Along(Edge.Bottom, 26, new Margins(8, 0, 8, 14));
        order = button.AddImage("badge_count_cyan").Untouchable().At(Anchor.TopRight, -4, -4).Size(38, 38);
        txtSelectCount = order.AddLabel("", Styles.Heading with { Size = 20, Outline = 2 }).Fill(4);
        button.AddIconButton("info").At(Anchor.TopLeft, 4, -4).Size(40, 40).OnTap(() => Preview(partsID_), rest: 20);
    }
}
