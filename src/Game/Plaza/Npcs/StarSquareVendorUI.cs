/*
 * Runs the sale as a chain of steps that pick a spoken line with Say and the visible parts with
 * Show. Set opens with a greeting, Confirm brings up the spin button, SetRoulette rolls the wheel,
 * and ViewProduct puts up the prices when it stands. After the first spin, Set goes straight to
 * ViewProduct. The offer lives in the shared SVendor, which Research and Buy change through the
 * server; they then return to SetRoulette for an offer to reveal, or end in GiveUp when there is
 * none.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The vendor's shop: a greeting, a wheel of blueprints, and the one that is for sale.</summary>
public sealed class StarSquareVendorUI : UiPart
{
    /// <summary>How long the vendor's last words are shown.</summary>
    private const float FarewellSeconds = 2;

    /// <summary>
    /// Null until the shop is first opened; needed to animate the vendor on the street and to send
    /// them away.
    /// </summary>
    private StarSquareVendor? vendor;
    private AvatarWindow avatar = null!;
    private Label txtDialog = null!;
    private StarSquareVendorRoulette roulette = null!;
    private Particles rouletteFx = null!;
    private Image question = null!, overlap = null!, soldOut = null!;
    private Button btnRouletteStart = null!, btnConfirm = null!, btnCancel = null!;
    private PriceButton btnBuy = null!, btnResearch = null!;
    /// <summary>
    /// The pending close after the last words. Opening and closing both cancel it, so that an old
    /// timer can't shut a shop that was opened since.
    /// </summary>
    private Tween farewell;

    /// <summary>
    /// Looked up on each use, so a step that runs after a new answer from the server sees the new
    /// offer.
    /// </summary>
    private static SVendor Offer => ContentInfo.Instance.vendor;

    /// <summary>Opens the shop, if there still is anything to sell.</summary>
    public void Set(StarSquareVendor _vendor)
    {
        vendor = _vendor;
        // The offer may have gone since the talk button was shown, so it is checked again before
        // anything opens.
        if (Offer.blueprintId == 0)
        {
            vendor.Leave();
            return;
        }
        farewell.Cancel();
        StarSquareManager.instance!.playerAvatar.SetState(EStarSquareAvatarState.Idle);
        Object.IsShown = true;
        StarSquareMainUI.instance!.ShowBars(false);
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, _den_token: true, _help: false, _option: false, _is_inventory: false, EHelpTabType.StarSquare);
        avatar.Frame.SetAsync<VendorController>(NPCDataTable.GetStarSquareVendorNpcInfo(), "AVATAR");
        // The wheel turns only once; after that the offer is shown at once.
        if (Offer.isRouletteTurn)
        {
            roulette.ShowAtOnce(Offer.rouletteIds, Offer.realIndex);
            ViewProduct();
            return;
        }
        Say(EVendorLine.Meeting);
        Show(btnConfirm.Box, btnCancel.Box);
    }

    public void OnExit()
    {
        farewell.Cancel();
        Object.IsShown = false;
        StarSquareMainUI.instance!.ShowBars(true);
    }

    protected override void Build()
    {
        this.AddBlocker(0.6f);
        avatar = this.AddPart(new AvatarWindow { Section = (0.15f, 1.5f) }).At(-330, -40).Size(460, 600);
        var talk = this.AddImage("panel_tooltip").Untouchable().At(-330, -290).Size(560, 104);
        txtDialog = talk.AddLabel("", Styles.Body with { Size = 25, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(22, 8, 22, 10));
        txtDialog.MinSize = 14;

        var panel = this.AddWindow("vendor_title", 560, 560).At(270, -30).OnClose(OnExit);
        var productViewer = panel.Content.AddWell().Along(Edge.Top, 240, new Margins(60, 10, 60, 0)).Box;
        question = productViewer.AddImage("icon_help").Untouchable().Size(110, 110).Opacity(0.25f);
        roulette = productViewer.AddPart(new StarSquareVendorRoulette()).Fill(10);
        rouletteFx = productViewer.AddSparks(HudSparks.Collect with { Count = 14, Radius = 90, Size = 30 });
        overlap = AddSign("vendor_owned", "panel_notice");
        soldOut = AddSign("vendor_sold", "panel_notice_urgent");
        btnRouletteStart = panel.Content.AddPrimary("vendor_spin").Named("Spin").At(Anchor.Bottom, 0, 90).OnTap(SetRoulette, rest: 30);
        btnConfirm = panel.Content.AddPrimary("UI_CONFIRM").Named("Yes").At(Anchor.Bottom, 124, 0).OnTap(Confirm, rest: 30);
        btnCancel = panel.Content.AddSecondary("vendor_no").Named("No").At(Anchor.Bottom, -124, 0).OnTap(Cancel, ESOUND_EFFECT.button_Press, 30);
        btnBuy = panel.Content.AddPriceButton(isOnlyForSolvent: true).Named("Buy").At(Anchor.Bottom, 124, 0).Size(230, 80).OnTap(BuyProduct);
        btnResearch = panel.Content.AddPriceButton(isOnlyForSolvent: true).Named("Another").At(Anchor.Bottom, 124, 92).Size(230, 80).OnTap(AskToResearch);
        // The caption becomes a child of the button, so it shows and hides with it and needs no
        // entry in Show.
        panel.Content.AddLabel("", Styles.Small).At(Anchor.Bottom, -124, 112).Size(230, 40).Say("vendor_another").Box.Object.SetParent(btnResearch.Object, true);

        Image AddSign(string text, string ground)
        {
            var image = productViewer.AddImage(ground).Untouchable().At(Anchor.Bottom, 0, 8).Size(250, 52);
            image.AddLabel("", Styles.Heading with { Size = 22 }).Fill(8).Say(text);
            return image;
        }
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Say(EVendorLine line) => txtDialog.Text = VendorLines.Get(line);

    /// <summary>Shows the given parts, and hides all others that aren't always there.</summary>
    private void Show(params ReadOnlySpan<UiBox> shown)
    {
        // The research button is in this list but no caller passes it, so each call hides it until
        // ViewProduct decides again.
        foreach (var part in (ReadOnlySpan<UiBox>)[roulette.Box, overlap.Box, soldOut.Box, btnRouletteStart.Box, btnConfirm.Box, btnCancel.Box, btnBuy.Box, btnResearch.Box])
            part.Shown(shown.Contains(part));
        // Stands in for the wheel, so it has to be set after the loop has settled whether the
        // wheel is shown.
        question.Shown(!roulette.Object.IsShown);
        // Whichever button is alone stands in the middle.
        var isRefusable = shown.Contains(btnCancel.Box);
        // At the greeting, yes stands at 124 and no at -124; after a sale only yes is left and
        // moves to 0. For an owned blueprint no is alone and takes 0 itself.
        btnConfirm.At(Anchor.Bottom, isRefusable ? 124 : 0, 0);
        btnCancel.At(Anchor.Bottom, shown.Contains(btnConfirm.Box) || shown.Contains(btnBuy.Box) ? -124 : 0, 0);
    }

    private void Confirm()
    {
        // The same button also closes the shop after a sale, when Buy shows it again and isSold is
        // already true.
        if (Offer.isSold)
        {
            OnExit();
            return;
        }
        Say(EVendorLine.MeetingYes);
        Show(btnRouletteStart.Box);
    }

    /// <summary>
    /// The confirm button is up together with this one only at the greeting, so its state tells a
    /// refused greeting from a refused offer. It is read before SayGoodbye hides it.
    /// </summary>
    private void Cancel() => SayGoodbye(btnConfirm.Object.IsShown ? EVendorLine.MeetingNo : EVendorLine.Exit);

    private void SayGoodbye(EVendorLine line)
    {
        Say(line);
        // With no parts given, the buttons of all steps vanish, so none of them can start another
        // step while the last words stand.
        Show();
        farewell = Object.After(FarewellSeconds, OnExit);
    }

    /// <summary>
    /// Reached from the spin button, after paying for another offer, and after a failed purchase
    /// that left something on offer.
    /// </summary>
    private void SetRoulette()
    {
        // Set before the wheel stops, so a player who closes the shop during the roll finds the
        // offer at once on return.
        Offer.isRouletteTurn = true;
        Say(EVendorLine.Rolling);
        Show(roulette.Box);
        SoundManager.PlayOneShot(ESOUND_EFFECT.star_square_vendor_Roulette);
        Cheer();
        rouletteFx.Play();
        roulette.StartRolling(Offer.rouletteIds, Offer.realIndex, () =>
        {
            rouletteFx.Play();
            ViewProduct();
        });
    }

    private void ViewProduct()
    {
        Say(EVendorLine.Result);
        SoundManager.PlayOneShot(ESOUND_EFFECT.star_square_vendor_Result);
        btnBuy.Set(EPresentType.RUBY, Offer.price);
        btnResearch.Set(EPresentType.DEN, Offer.researchPrice);
        // A blueprint that the player has, or one for a garment that they own already, would be of no use and isn't sold.
        var inventory = PlayerInfo.Instance.inventory;
        var isOwned = inventory.IsOwnBlueprint(Offer.blueprintId) || inventory.IsOwnForGood(TailorShopDataTable.ConvertBpIdToPartsId(Offer.blueprintId));
        // This hides the research button, so its own state can only be set afterwards.
        Show(roulette.Box, isOwned ? overlap.Box : btnBuy.Box, btnCancel.Box);
        // Without a price there is no other offer, since the player lacks no other blueprint.
        btnResearch.Shown(Offer.researchPrice > 0);
    }

    private void AskToResearch() => CommonUIInstance.instance.popup.SetPopupInAppBuy(
        LanguageDataTable.GetUILanguage("vendor_another"), EPresentType.DEN, Offer.researchPrice, Research, null);

    /// <summary>
    /// The answer tells whether there is a blueprint, not whether the payment went through. If
    /// paying brought no answer, the current offer is fetched again, and the wheel rolls for that
    /// one.
    /// </summary>
    private void Research() => Offer.RefreshVendorProductInfo(isOffering =>
    {
        // The server's answer can come after this part is destroyed, when its labels and buttons
        // must not be touched.
        if (!IsAlive) return;
        if (isOffering) SetRoulette();
        else GiveUp();
    });

    private void BuyProduct() => CommonUIInstance.instance.popup.SetPopupInAppBuy(
        EnumHelper.GetPresentNameOrCount(EPresentType.BLUE_PRINT, Offer.blueprintId), EPresentType.RUBY, Offer.price, Buy, null);

    private void Buy() => Offer.BuyVendorProduct(isBought =>
    {
        if (!IsAlive) return;
        if (!isBought)
        {
            // The offer was fetched again after the failed deal and may be another blueprint, so
            // the wheel reveals it anew instead of keeping the old one in the window.
            if (Offer.blueprintId != 0) SetRoulette();
            else GiveUp();
            return;
        }
        Say(EVendorLine.Buy);
        Show(roulette.Box, soldOut.Box, btnConfirm.Box);
        Cheer();
    });

    private void Cheer()
    {
        avatar.Frame.PlayOnceAnim();
        vendor?.PlayAnimation();
    }

    /// <summary>
    /// Closes the shop, which also brings the bars back, and takes the vendor off the street for
    /// the rest of the visit.
    /// </summary>
    private void GiveUp()
    {
        OnExit();
        vendor?.Leave();
    }
}
