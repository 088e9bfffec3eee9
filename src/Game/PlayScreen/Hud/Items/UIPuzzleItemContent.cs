/*
 * Builds the page for one kind of item, with a button for each entry of purchaseOptions, and keeps
 * its prices current. Build creates the buttons with empty texts; ShowPrices fills them when the
 * page is shown, and again whenever prices or the player's possessions change. The purchase popup
 * holds these pages and attaches the taps through OptionButton.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>An item that is for sale: what it does, and the packs that it comes in.</summary>
public sealed class UIPuzzleItemContent(EPuzzleItemType type) : UiPart
{
    private sealed record Option(Button Button, Label Num, Image Currency, Label Price, Image Marker, Label Discount);

    private Option[] options = [];

    /// <summary>
    /// The position in this list is also the index of the button and the option number that the
    /// popup gets on a tap, so 2 means five pieces at a shown discount of 10 percent.
    /// </summary>
    public static IReadOnlyList<SItemPurchaseOption> purchaseOptions { get; } = [new(1, 0), new(3, 5), new(5, 10), new(10, 20)];

    public EPresentType presentType { get; } = EnumHelper.ConvertPuzzleItemToGameEnum(type);

    /// <summary>
    /// Works only once Build has filled the options; before that the array is empty and any index
    /// throws.
    /// </summary>
    public Button OptionButton(int option) => options[option].Button;

    protected override void Build()
    {
        this.AddWell().Untouchable().At(Anchor.TopLeft, 6, 0).Size(130, 130)
            .AddImage(EnumHelper.GetPresentSprite(presentType), "Icon").Untouchable().Size(104, 104).KeepsShape = true;
        this.AddLabel(LanguageDataTable.GetUILanguage($"puzzle_item_{(int)type}"), Styles.Body, Anchor.Left)
            .Along(Edge.Top, 130, new Margins(160, 0, 10, 0)).MinSize = 18;
        var row = this.AddRow(16, Anchor.Center).Along(Edge.Bottom, 196);
        options = [.. purchaseOptions.Select(_ => AddOption(row))];
        // Both subscriptions are tied to this part, so they end with it.
        GamePriceInfo.Renewed.Subscribe(_ => ShowPrices()).AddTo(this);
        Possessions.Instance.Changes.Subscribe(_ => ShowPrices()).AddTo(this);
    }

    protected override void OnShow() => ShowPrices();

    private void ShowPrices()
    {
        for (var i = 0; i < options.Length; i++)
        {
            var (option, (num, discount)) = (options[i], purchaseOptions[i]);
            option.Num.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_AMOUNT_COUNT").With(num);
            option.Currency.Picture = UIIconHelper.instance.GetIcon(GamePriceInfo.GetCurrency(presentType, num), false);
            option.Price.Text = GamePriceInfo.GetPriceToString(presentType, num);
            // Only a label: the amount to pay comes from GamePriceInfo, so another discount in the
            // list leaves the price as it is.
            option.Discount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_DISCOUNT").With(discount);
            option.Marker.Shown(discount > 0);
            // Dims a pack that the player can't afford, which is why a change of possessions has
            // to redraw the prices, too.
            option.Button.Dim(!PlayerInfo.Instance.monetary.Has(GamePriceInfo.CostOf(presentType, num)));
        }
    }

    private static Option AddOption(IUi row)
    {
        var button = row.AddButton("panel_card").Size(184, 184);
        var num = button.AddLabel("", Styles.Heading with { Size = 38 }).Along(Edge.Top, 90, new Margins(8, 20, 8, 0));
        var price = button.AddImage("button_buy").Untouchable().Along(Edge.Bottom, 64, new Margins(12, 0, 12, 12));
        var line = price.AddRow(6, Anchor.Center).Fill(new Margins(8, 0, 8, 8));
        var currency = line.AddImage(null, "Currency").Untouchable().Size(34, 34);
        currency.KeepsShape = true;
        var text = line.AddLabel("", Styles.Button with { Size = 26 }).Fit(width: true);
        var marker = button.AddImage("hud_title").Untouchable().At(Anchor.Top, 0, 16).Size(130, 40);
        var discount = marker.AddLabel("", Styles.Heading with { Size = 20 }).Fill(new Margins(8, 0, 8, 5));
        return new Option(button, num, currency, text, marker, discount);
    }
}
