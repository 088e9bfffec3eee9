/*
 * Shows the first contents of a package, each as a picture with its name or count. Build creates a
 * fixed number of rows once, and Set fills them for each package and hides those it doesn't need.
 */
using GameLib.Foundation;

namespace GameLib.Shops;

/// <summary>What a package holds: pictures with amounts, one below the other.</summary>
public sealed class PackageContents : UiPart
{
    private const int Most = 2;

    private readonly (UiBox Place, Image Icon, Label Amount)[] things = new (UiBox, Image, Label)[Most];

    public void Set(int packageId)
    {
        var contents = InAppDataTable.GetContents(packageId);
        for (var i = 0; i < Most; i++)
        {
            // With one entry, row 0 is filled and row 1 is hidden, keeping its old picture and
            // text unseen. A third entry isn't shown.
            things[i].Place.Shown(i < contents.Length);
            if (i >= contents.Length) continue;
            things[i].Icon.Picture = EnumHelper.GetPresentSprite(contents[i]);
            things[i].Amount.Text = EnumHelper.GetPresentNameOrCount(contents[i]);
        }
    }

    protected override void Build()
    {
        var column = this.AddColumn(6, Anchor.Center).Fill();
        for (var i = 0; i < Most; i++)
        {
            var thing = column.AddImage("panel_counter").Untouchable().Size(136, 42);
            var icon = thing.AddImage(null, "Icon").Untouchable().At(Anchor.Left, 8, 0).Size(34, 34);
            icon.KeepsShape = true;
            var amount = thing.AddLabel("", Styles.Heading with { Size = 23 }).Fill(new Margins(42, 0, 8, 2));
            (amount.Wraps, amount.MinSize) = (false, 11);
            things[i] = (thing.Box, icon, amount);
        }
    }
}
