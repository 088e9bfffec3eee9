using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>A package in a chain: bought, on offer, or not available yet.</summary>
public sealed class UIMainInAppRelayUnit : UiPart
{
    private Image otherPanel = null!, myPanel = null!, imgReward = null!;
    private UiBox soldOut = null!;
    private Label txtReward = null!;

    public void Set(int offeredPackageId, SInAppInfo step)
    {
        var isOffered = step.packageId == offeredPackageId;
        myPanel.Shown(isOffered);
        otherPanel.Shown(!isOffered);
        soldOut.Shown(step.packageId < offeredPackageId);
        imgReward.Picture = ResourcesLoader.GetRelayPackageUnitIcon(step.packageId);
        txtReward.Text = InAppDataTable.GetRewardNames(step.packageId);
    }

    protected override void Build()
    {
        this.Size(236, 250);
        otherPanel = this.AddImage("panel_card").Fill(6);
        myPanel = this.AddImage("panel_card_selected").Fill();
        imgReward = this.AddImage(null, "Reward").Untouchable().At(0, 30).Size(156, 156);
        imgReward.KeepsShape = true;
        txtReward = this.AddLabel("", Styles.Gold with { Size = 20 }).Along(Edge.Bottom, 54, new Margins(16, 0, 16, 14));
        txtReward.MinSize = 13;
        soldOut = this.AddImage("panel_well").Untouchable().Fill(8).Opacity(0.7f).Box;
        soldOut.AddImage("icon_check").Untouchable().At(0, 14).Size(84, 84).Tint(Colour.Parse("#7CF5B0"));
    }
}
