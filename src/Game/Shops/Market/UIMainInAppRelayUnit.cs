/*
 * Draws one step of a chain of packages as a card whose look depends on how its package id
 * compares with the id on offer. Build creates the parts and Set fills them, so Set can only run
 * after Build, and it has to run again when the offer moves on.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>A package in a chain: bought, on offer, or not available yet.</summary>
public sealed class UIMainInAppRelayUnit : UiPart
{
    private Image otherPanel = null!, myPanel = null!, imgReward = null!;
    private UiBox soldOut = null!;
    private Label txtPrice = null!, txtReward = null!;

    public void Set(int offeredPackageId, SInAppInfo step)
    {
        var isOffered = step.packageId == offeredPackageId;
        myPanel.Shown(isOffered);
        otherPanel.Shown(!isOffered);
        // Relies on ids that rise along the chain. With 12 on offer, 11 counts as bought and gets
        // the check, 12 gets the highlighted panel, and 13 gets the plain panel without a check.
        soldOut.Shown(step.packageId < offeredPackageId);
        imgReward.Picture = ResourcesLoader.GetRelayPackageUnitIcon(step.packageId);
        txtPrice.Text = "{0}".With(step.priceValue);
        txtReward.Text = InAppDataTable.GetRewardNames(step.packageId);
    }

    protected override void Build()
    {
        this.Size(236, 250);
        otherPanel = this.AddImage("panel_card").Fill(6);
        myPanel = this.AddImage("panel_card_selected").Fill();
        imgReward = this.AddImage(null, "Reward").Untouchable().At(0, 14).Size(130, 130);
        imgReward.KeepsShape = true;
        var price = this.AddRow(6, Anchor.Center).Along(Edge.Top, 32, new Margins(16, 14, 16, 0));
        price.AddImage(UIIconHelper.instance.GetIcon(EPresentType.RUBY, _is_obtain: false), "Ruby").Untouchable().Size(28, 28).KeepsShape = true;
        txtPrice = price.AddLabel("", Styles.Button with { Size = 24 }).Fit(width: true);
        txtReward = this.AddLabel("", Styles.Gold with { Size = 20 }).Along(Edge.Bottom, 54, new Margins(16, 0, 16, 14));
        txtReward.MinSize = 13;
        soldOut = this.AddImage("panel_well").Untouchable().Fill(8).Opacity(0.7f).Box;
        soldOut.AddImage("icon_check").Untouchable().At(0, 14).Size(84, 84).Tint(Colour.Parse("#7CF5B0"));
    }
}
