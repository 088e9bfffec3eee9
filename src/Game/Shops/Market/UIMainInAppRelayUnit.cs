namespace GameLib;

/// <summary>A package in a chain: bought, on offer, or not available yet.</summary>
public sealed class UIMainInAppRelayUnit : UiPart
{
    private Image otherPanel = null!, myPanel = null!, imgReward = null!;
    private UiBox soldOut = null!;
    private UIFlowText txtReward = null!;

    public void Set(int offeredPackageId, SInAppInfo step)
    {
        var isOffered = step.packageId == offeredPackageId;
        myPanel.Shown(isOffered);
        otherPanel.Shown(!isOffered);
        soldOut.Shown(step.packageId < offeredPackageId);
        imgReward.Picture = ResourcesLoader.GetRelayPackageUnitIcon(step.packageId);
        txtReward.Set(InAppDataTable.GetRewardNames(step.packageId), false);
    }

    protected override void Build()
    {
        this.Size(236, 250);
        otherPanel = this.AddImage("panel_card").Fill(6);
        myPanel = this.AddImage("panel_card_selected").Fill();
        imgReward = this.AddImage(null, "Reward").Untouchable().At(0, 24).Size(160, 160);
        imgReward.KeepsShape = true;
        txtReward = this.AddPart(new UIFlowText(Styles.Gold with { Size = 20 })).Along(Edge.Bottom, 34, new Margins(18, 0, 18, 18));
        soldOut = this.AddImage("panel_well").Untouchable().Fill(8).Opacity(0.7f).Box;
        soldOut.AddImage("icon_check").Untouchable().At(0, 14).Size(84, 84).Tint(Colour.Parse("#7CF5B0"));
    }
}
