/*
 * Sells one or ten packs of the kind picked in the tabs, and hands the cards to a result view on
 * the same screen. A tap runs OpenConditionCheck, which compares price and purse and then either
 * explains the shortage or requests the opening. Set redraws everything for currOpenPack and
 * unlocks the buttons; the tabs, the start, a failed request and the closing result view all go
 * through it.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Packs;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>An earlier screen that opens one or ten packs of two kinds, and shows all cards at once. No menu opens it now.</summary>
public sealed class LegacyMainSupportPack : MenuScreen
{
    /// <summary>
    /// A tab's index picks its entry here, so this order is also the order of the tabs.
    /// </summary>
    private static readonly (EPresentType Pack, string Name)[] packs = [(EPresentType.SUPPORT_PACK, "pack_support"), (EPresentType.STYLE_PACK, "pack_style")];

    private Image icon = null!;
    private PackButton btnOne = null!, btnTen = null!;
    private LegacySupportPackResult result = null!;
    private EPresentType currOpenPack = EPresentType.SUPPORT_PACK;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void Set()
    {
        Ui.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.SupportPack);
        icon.Picture = UIIconHelper.instance.GetIcon(currOpenPack, false);
        btnOne.SetFor(currOpenPack, 1);
        btnTen.SetFor(currOpenPack, 10);
        BtnInteractableEnable(true);
    }

    public void BtnInteractableEnable(bool _enable) => btnOne.IsInteractable = btnTen.IsInteractable = _enable;

    /// <summary>Opens packs, or says what is missing. Nothing is paid before they are open.</summary>
    public void OpenConditionCheck(int _count)
    {
        // Stays locked until the shortage popup closes or Set runs, so every way out must do one
        // or the other.
        BtnInteractableEnable(false);
        // Copies the kind, because a tab can change currOpenPack before the popup or the request
        // calls back.
        var (pack, cost) = (currOpenPack, PackPrices.Of(currOpenPack, _count));
        if (!PackPrices.CanPay(cost))
        {
            Ui.popup.SetPopup(PackPrices.ShortageOf(cost.Currency), () =>
            {
                BtnInteractableEnable(true);
                if (pack == EPresentType.SUPPORT_PACK) Ui.denBuyWindow.Show();
            });
            return;
        }
        SSupportPack.RequestPackOpen(pack, _count, cost, cards =>
        {
            if (!IsAlive) return;
            // Without cards there is nothing to show, so the screen returns to its state before
            // the tap.
            if (cards == null)
            {
                Set();
                return;
            }
            // Set shows the top menu again when the result view closes.
            Ui.topMenu.Disable();
            result.SetResult(pack, _count, cards);
        });
    }

    protected override void Build()
    {
        this.AddFill(Styles.Ground).Fill();
        AddHeader("menu_support_pack");
        var tabs = Content.AddTabs(tab =>
        {
            currOpenPack = packs[tab].Pack;
            Set();
        }).At(Anchor.Top, 0, -10);
        foreach (var (_, name) in packs) tabs.Tab(name);
        icon = Content.AddImage(null, "Pack").Untouchable().At(0, 40).Size(260, 260);
        btnOne = Content.AddPart(new PackButton("btnOne", "pack_open_one")).At(Anchor.Bottom, -150, 50).OnTap(() => OpenConditionCheck(1));
        btnTen = Content.AddPart(new PackButton("btnTen", "pack_open_ten")).At(Anchor.Bottom, 150, 50).OnTap(() => OpenConditionCheck(10));
        result = this.AddPart(new LegacySupportPackResult { main = this }).Fill().Hidden();
    }

    protected override void OnStart()
    {
        Set();
        Ready();
    }
}
