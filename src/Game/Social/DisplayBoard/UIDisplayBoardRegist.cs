/*
 * Takes a text and a colour, and buys the text a turn on the public board. Enter and the price
 * button both lead to TryRegistText, which asks for confirmation; only then does Regist pay
 * through Purchase.Pay, with PostDisplayText as the request to the server. The chosen colour is
 * shared through selPaletteColor and read when that request is made. The price comes from
 * registButton, which OnShow sets.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>Puts a text on the board for all, for a price, and shows what was there before.</summary>
public sealed class UIDisplayBoardRegist : UiPart
{
    private const EPresentType Product = EPresentType.ELECTRONIC_BOARD_REGIST;

    private readonly List<UIDBTextPaletteColor> paletteColors = [];
    private TextField inputField = null!;
    private PriceButton registButton = null!;
    private byte selPaletteColor;

    public void Close() => Object.IsShown = false;

    /// <summary>Asks whether the text is worth its price, and sends it.</summary>
    public void TryRegistText(string _text)
    {
        // Enter is heard also while the last text is on its way.
        if (string.IsNullOrWhiteSpace(_text) || CommonUIInstance.instance.IsTouchBlocked) return;
        var popup = CommonUIInstance.instance.popup;
        var text = StringHelper.FilterOutSlangs(_text.Trim());
        // Taken once, so that the price in the question, the check of the player's funds and the
        // payment all use the same value.
        var cost = registButton.Cost;
        popup.SetPopup(LanguageDataTable.GetSystemLanguage("DPBOARD_REGIST_CONFIRM").With(cost.giftValue), () =>
        {
            // Closed before Regist runs, because the message of success is shown in this same
            // popup.
            popup.CloseWindow();
            Regist(text, cost);
        }, popup.CloseWindow, cost, !PlayerInfo.Instance.monetary.Has(cost));
    }

    /// <summary>
    /// The index must lie within colorPallette, now 0 to 7, as it is used there unchecked.
    /// </summary>
    public void SelectPaletteColor(byte _idx)
    {
        selPaletteColor = _idx;
        for (var i = 0; i < paletteColors.Count; i++) paletteColors[i].IsSelected = i == _idx;
        inputField.Label.Tint(DisplayBoardManager.colorPallette[_idx]);
    }

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        var content = this.AddWindow("board_title", 860, 640).OnClose(Close).Content;
        inputField = content.AddTextField(LanguageDataTable.GetUILanguage("board_hint")).Along(Edge.Top, 60, new Margins(0, 16, 226, 0)).OnSubmit(TryRegistText);
        inputField.Limit = FNetProtocol.PostDisplayText.LongestText;
        registButton = content.AddPriceButton().At(Anchor.TopRight, 0, -10).OnTap(() => TryRegistText(inputField.Text));
        var palette = content.AddRow(8).Along(Edge.Top, 54, new Margins(0, 86, 0, 0));
        for (byte i = 0; i < DisplayBoardManager.colorPallette.Length; i++) paletteColors.Add(palette.AddPart(new UIDBTextPaletteColor(i, SelectPaletteColor)));
        // Comes after the field and all the palette parts are made, since it changes both. Index 0
        // makes white the first choice.
        SelectPaletteColor(0);
        content.AddPart(new UIDisplayBoardHistory()).Fill(new Margins(0, 152, 0, 0));
    }

    protected override void OnShow()
    {
        EscapeManager.PushEscape(Object.Id, Close);
        registButton.SetFor(Product, 0);
        inputField.Focus();
    }

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>
    /// Code 0 is reported to Purchase as an empty list and any other code as null. A null receipt
    /// ends here without clearing the field, so the player's text is still there to send again.
    /// </summary>
    private void Regist(string text, SObtain cost) => Purchase.Pay(done => ANetManager.PostDisplayText(
        new SDisplayTextInfo(PlayerInfo.Instance.avatar.GetNickname(), text, selPaletteColor), cost.giftValue, code => done(code == 0 ? [] : null)), cost, receipt =>
    {
        if (receipt == null) return;
        inputField.Text = "";
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("DPBOARD_REGIST_SUCCESS"), Close);
    });
}
