using System.Globalization;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>The contents of the message box: one of four contents, and the buttons that go with it.</summary>
public sealed class PopupPanel : UiPart
{
    /// <summary>The space above and below a long text.</summary>
    private const float WellMargin = 12;

    /// <summary>The room for the title above a long text.</summary>
    private const float TitleHeight = 48;

    /// <summary>For how many real seconds the button that agrees to a purchase ignores clicks, if it has appeared under a mouse that doesn't move.</summary>
    private const float PurchaseSurprise = 1.5f;

    private UiBox masterTokenPopup = null!, inAppPopup = null!, scrollPopup = null!;
    private UiBox tokenExtortPanel = null!, tokenObtainPanel = null!;
    private Image imgExtorted = null!, imgObtained = null!, imgCurrency = null!;
    private Label txtProductName = null!, txtRubyPrice = null!, txtScrollPop = null!, txtPopupTitle = null!;
    private ScrollView scroll = null!;
    private UiBox scrollWell = null!;

    /// <summary>The extra content below the last message that had any.</summary>
    private UiPart? below;

    public MessagePanel Frame { get; private set; } = null!;

    public Button btnSingleOk { get; private set; } = null!;

    public Button btnDoubleOk { get; private set; } = null!;

    public Button btnDoubleUseDenOk { get; private set; } = null!;

    public Button btnDoubleCancel { get; private set; } = null!;

    public string Text => scrollPopup.Object.IsShown ? txtScrollPop.Text : inAppPopup.Object.IsShown ? txtProductName.Text : Frame.Text.Text;

    public void ShowMessage(string text)
    {
        Frame.Text.HasMarkup = false;
        Show(Frame.Text.Box);
        Frame.Say(text);
    }

    public void ShowMessage<T>(string text, Action<T> fill) where T : UiPart, new()
    {
        const float gap = 14;
        ShowMessage(text);
        Frame.Text.HasMarkup = true;
        if (below is not T part)
        {
            below?.Object.Destroy();
            below = part = Frame.Content.AddPart(new T()).At(Anchor.Top);
        }
        part.Shown(true);
        fill(part);
        Frame.Say(text, part.Box.Height + gap);
    }

    public void ShowMasterToken(EMasterTokenState state)
    {
        Show(masterTokenPopup, 250);
        imgExtorted.Picture = imgObtained.Picture = Icon(EPresentType.MASTER_STAR);
        tokenExtortPanel.Shown(state == EMasterTokenState.Extort);
        tokenObtainPanel.Shown(state == EMasterTokenState.Exist);
    }

    /// <param name="text">The text, of any length; it can be scrolled.</param>
    /// <param name="title">The title above the text; empty for none.</param>
    public void ShowLongText(string text, string title)
    {
        const float most = 400, least = 130;
        Show(scrollPopup, most);
        (txtScrollPop.Text, txtPopupTitle.Text) = (text, title);
        var head = title.Length > 0 ? TitleHeight : 0;
        scrollWell.Fill(new Margins(0, head, 0, 0));
        scroll.Box.Relayout();
        var height = scroll.Content.Height + 2 * WellMargin + head;
        if (height < most) Show(scrollPopup, MathF.Max(least, height));
        scroll.Position = 1;
    }

    public void ShowPurchase(string product, EPresentType currency, int price)
    {
        Show(inAppPopup, 246);
        txtProductName.Text = product;
        imgCurrency.Picture = Icon(currency);
        txtRubyPrice.Text = "x" + price.ToString("#,###", CultureInfo.InvariantCulture);
    }

    public void ShowOneButton() => ShowButtons(btnSingleOk);

    /// <param name="no">What the left button says: a text, or its key.</param>
    /// <param name="yes">What the right button says: a text, or its key.</param>
    public void ShowTwoButtons(string no = "UI_CANCEL", string yes = "UI_CONFIRM")
    {
        btnDoubleCancel.Label!.Say(no);
        btnDoubleOk.Label!.Say(yes);
        ShowButtons(btnDoubleCancel, btnDoubleOk);
    }

    /// <summary>Shows two buttons, of which the right one has the price of a yes.</summary>
    /// <param name="currency">What the player pays with.</param>
    /// <param name="amount">The price as text.</param>
    /// <param name="isTooDear">Whether the player can't pay it.</param>
    public void ShowPriceButton(EPresentType currency, string amount, bool isTooDear)
    {
        btnDoubleCancel.Label!.Say("UI_CANCEL");
        ShowButtons(btnDoubleCancel, btnDoubleUseDenOk);
        btnDoubleUseDenOk.WithIcon(UIIconHelper.instance.GetIcon(currency, _is_obtain: false)).Text = amount;
        btnDoubleUseDenOk.Dim(isTooDear);
    }

    protected override void Build()
    {
        Frame = Object.Add(new MessagePanel());
        BuildMasterToken();
        BuildPurchase();
        BuildLongText();
        btnDoubleCancel = Frame.Buttons.AddSecondary("UI_CANCEL");
        btnDoubleCancel.Surprise = UiInput.LongSurprise;
        btnSingleOk = Frame.Buttons.AddPrimary("UI_CONFIRM");
        btnDoubleOk = Frame.Buttons.AddPrimary("UI_CONFIRM");
        btnDoubleUseDenOk = Frame.Buttons.AddPriceButton(null, "");
        btnDoubleUseDenOk.Surprise = PurchaseSurprise;
    }

    // Asked for when needed, since the box is there before the bundles are.
    private static Picture? Icon(EPresentType kind) => UIIconHelper.instance.GetIcon(kind, _is_obtain: true);

    private void BuildMasterToken()
    {
        masterTokenPopup = Frame.Content.AddBox("Master token").Fill();
        (tokenExtortPanel, imgExtorted) = AddToken("UI_MASTER_TOKEN_EXTORT", isWon: false);
        imgExtorted.Material = World.Single<Skin>().Disabled;
        (tokenObtainPanel, imgObtained) = AddToken("UI_MASTER_TOKEN_OBTAIN", isWon: true);
    }

    private (UiBox, Image) AddToken(string message, bool isWon)
    {
        var token = masterTokenPopup.AddBox(message).Fill();
        if (isWon) token.AddImage("rays").At(0, 30).Size(260, 260).Opacity(0.6f);
        token.AddLabel("", Styles.Body).Along(Edge.Bottom, 56).Say(message);
        return (token, token.AddImage(null, "Token").At(0, 30).Size(150, 150));
    }

    private void BuildPurchase()
    {
        inAppPopup = Frame.Content.AddBox("Purchase").Fill();
        txtProductName = inAppPopup.AddLabel("", Styles.Heading with { Size = 34 }).Fill(new Margins(0, 6, 0, 140));
        txtProductName.MinSize = 18;
        inAppPopup.AddLabel("", Styles.Body).Along(Edge.Bottom, 40, new Margins(0, 0, 0, 100)).Say("shop_ask");
        var price = inAppPopup.AddWell().At(Anchor.Bottom, 0, 14).Size(300, 80).AddRow(14, Anchor.Center).Fill(new Margins(12, 2, 12, 4));
        imgCurrency = price.AddImage(null, "Currency").Size(60, 60);
        imgCurrency.KeepsShape = true;
        txtRubyPrice = price.AddLabel("", Styles.Gold with { Size = 34 }).Fit(width: true);
    }

    private void BuildLongText()
    {
        const float padding = 20;
        scrollPopup = Frame.Content.AddBox("Long text").Fill();
        txtPopupTitle = scrollPopup.AddLabel("", Styles.Heading with { Size = 28 }).Along(Edge.Top, TitleHeight - 6);
        scrollWell = scrollPopup.AddWell().Box;
        scroll = scrollWell.AddScrollView().Fill(new Margins(padding, WellMargin, padding / 2, WellMargin));
        scroll.Content.AsColumn(padding: new Margins(0, 0, padding, 0)).Fit();
        scroll.Content.Object.Get<StackLayout>()!.IsStretched = true;
        txtScrollPop = scroll.Content.AddLabel("", Styles.Body with { Size = 24 }, Anchor.TopLeft).Fit();
        scroll.AddScrollBar();
    }

    /// <summary>Shows one of the contents and hides the others. All but the message need a height.</summary>
    private void Show(UiBox content, float height = 0)
    {
        foreach (var each in (ReadOnlySpan<UiBox>)[Frame.Text.Box, masterTokenPopup, inAppPopup, scrollPopup]) each.Shown(each == content);
        below?.Hidden();
        // In the shop, the most expensive offers are where this button appears, so it ignores further clicks there for longer.
        btnDoubleOk.Surprise = content == inAppPopup ? PurchaseSurprise : UiInput.Surprise;
        Frame.SetRoom(height);
    }

    /// <summary>Shows these buttons and no others. Those that were shown already appear anew, as they now answer something else.</summary>
    private void ShowButtons(params ReadOnlySpan<Button> shown)
    {
        foreach (var each in (ReadOnlySpan<Button>)[btnDoubleCancel, btnSingleOk, btnDoubleOk, btnDoubleUseDenOk]) each.Hidden().Shown(shown.Contains(each));
    }
}
