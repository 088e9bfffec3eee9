using GameLib.Foundation;
using GameLib.Wire;
using R3;

namespace GameLib.Player;

/// <summary>A button that says what it costs: the currency and the price. It is dark while the player can't pay, and shakes when pressed all the same.</summary>
public sealed class PriceButton : UiPart
{
    /// <summary>How far and how long the price shakes, in units and seconds.</summary>
    private const float Shake = 12, ShakeSeconds = 0.45f;

    private Image icon = null!;
    private Label text = null!, term = null!;
    private StackLayout row = null!;
    private (EPresentType Kind, int Quantity)? product;
    private int least;
    private bool isFree;

    /// <summary>Whether the button does nothing but shake when the player can't pay. Otherwise the shop explains what is missing.</summary>
    public bool IsOnlyForSolvent { get; init; }

    /// <summary>Whether it belongs to a cell of a list, and has little room for what it says.</summary>
    public bool IsSmall { get; init; }

    /// <summary>A text that says for how long the price buys something; hidden while it is empty.</summary>
    public string Term { set => term.Shown(value.Length > 0).Text = value; }

    public Button Button { get; private set; } = null!;

    public EPresentType Currency { get; private set; }

    public int Price { get; private set; }

    private bool IsTooDear => !isFree && PlayerInfo.Instance.monetary.BalanceOf(Currency) < least;

    /// <summary>The price as a payment.</summary>
    public SObtain Cost => new(Currency, Price);

    /// <param name="currency">The currency to pay with.</param>
    /// <param name="price">The price to show.</param>
    /// <param name="cheapest">The lowest price behind the button, where there are several.</param>
    public void Set(EPresentType currency, int price, int? cheapest = null)
    {
        Currency = currency;
        Price = price;
        least = cheapest ?? price;
        isFree = price == 0;
        product = null;
        icon.Shown(!isFree).Picture = UIIconHelper.instance.GetIcon(currency, _is_obtain: false);
        text.Text = isFree ? LanguageDataTable.GetUILanguage("UI_FREE") : "{0}".With(price);
        Darken();
    }

    /// <summary>Shows the price of a quantity of a product, also when it changes.</summary>
    public void SetFor(EPresentType kind, int quantity)
    {
        var (currency, price) = GamePriceInfo.GetPriceInfo(kind, quantity);
        Set(currency, price);
        product = (kind, quantity);
    }

    public PriceButton OnTap(Action action)
    {
        Button.OnTap(() =>
        {
            if (IsTooDear) Refuse();
            if (!IsTooDear || !IsOnlyForSolvent) action();
        });
        return this;
    }

    protected override void Build()
    {
        this.Size(210, 72);
        Button = this.AddButton("button_buy").Fill();
        var (spacing, iconSize, priceSize, termSize) = IsSmall ? (4, 24, 23, 15) : (8, 40, 28, 19);
        row = Button.AddRow(spacing, Anchor.Center).Fill(new Margins(12, 4, 12, 10));
        // The currency's icon stands between the term and the price, to keep their numbers apart.
        term = row.AddLabel("", Styles.Button with { Size = termSize }).Fit(width: true).Hidden();
        icon = row.AddImage(null, "Currency").Untouchable().Size(iconSize, iconSize);
        icon.KeepsShape = true;
        text = row.AddLabel("", Styles.Button with { Size = priceSize }).Fit(width: true);
        GamePriceInfo.Renewed.Subscribe(_ =>
        {
            if (product != null) SetFor(product.Value.Kind, product.Value.Quantity);
        }).AddTo(this);
        Possessions.Instance.Changes.Subscribe(_ => Darken()).AddTo(this);
    }

    private void Darken() => Button.Dim(IsTooDear);

    private void Refuse()
    {
        row.Object.CancelTweens();
        row.Object.Vary(0, Shake, ShakeSeconds, x => row.Box.Offset = new(x, row.Box.Offset.Y)).Ease(Ease.Shake);
    }
}
