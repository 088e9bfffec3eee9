using GameLib.Foundation;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The former layout of the shop's bar: a button for den and a panel with options.</summary>
public sealed class LegacyItemShopMonetary : UiPart
{
    public Button btnOption { get; private set; } = null!;

    public UiBox optionPannel { get; private set; } = null!;

    protected override void Build()
    {
        var row = this.AddRow(16, Anchor.Right).Fill();
        row.AddCounter(EPresentType.RANKOIN);
        row.AddCounter(EPresentType.DEN).OnMore(static () => CommonUIInstance.instance.denBuyWindow.Show());
        btnOption = row.AddIconButton("settings").OnTap(() => optionPannel.Shown(!optionPannel.Object.IsShown));
        optionPannel = this.AddImage("panel_card").At(Anchor.BottomRight, 0, -170).Size(280, 160).Hidden().Box;
    }
}
