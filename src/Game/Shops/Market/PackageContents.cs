namespace GameLib;

/// <summary>What a package holds: pictures with amounts, in a line.</summary>
public sealed class PackageContents : UiPart
{
    private const int Most = 2;

    private readonly (UiBox Place, Image Icon, Label Amount)[] things = new (UiBox, Image, Label)[Most];

    public void Set(int packageId)
    {
        var contents = InAppDataTable.GetContents(packageId);
        for (var i = 0; i < Most; i++)
        {
            things[i].Place.Shown(i < contents.Length);
            if (i >= contents.Length) continue;
            things[i].Icon.Picture = EnumHelper.GetPresentSprite(contents[i]);
            things[i].Amount.Text = EnumHelper.GetPresentNameOrCount(contents[i]);
        }
    }

    protected override void Build()
    {
        this.AddImage("panel_counter").Untouchable().Fill();
        var row = this.AddRow(14, Anchor.Center).Fill();
        for (var i = 0; i < Most; i++)
        {
            var thing = row.AddRow(4).Height(36).Fit(width: true, height: false);
            var icon = thing.AddImage(null, "Icon").Untouchable().Size(34, 34);
            icon.KeepsShape = true;
            var amount = thing.AddLabel("", Styles.Heading with { Size = 23 }, Anchor.Left).Height(34).Fit(width: true, height: false);
            amount.Wraps = false;
            things[i] = (thing.Box, icon, amount);
        }
    }
}
