using GameLib.Foundation;
using GameLib.Wire;
using R3;

namespace GameLib.Player;

/// <summary>A button that says what it costs: the currency and the price. It is dark while the player can't pay, and shakes when pressed all the same.</summary>
public sealed class PriceButton : UiPart
{
    /// <summary>What the button shows is smaller when it also says for how long.</summary>
    private const float IconSize = 40, IconBesideTerm = 24, PriceSize = 28, PriceBesideTerm = 23;

    /// <summary>How far and how long the price shakes, in units and seconds.</summary>
    private const float Shake = 12, ShakeSeconds = 0.45f;

    private static readonly TextStyle normal = Styles.Button with { Size = PriceSize };

    private Image icon = null!;
    private Label text = null!, term = null!;
    private StackLayout row = null!;
    private (EPresentType Kind, int Quantity)? product;
    private bool isFree;

    /// <summary>Whether the button does nothing but shake when the player can't pay. Otherwise the shop explains what is missing.</summary>
    public bool IsOnlyForSolvent { get; init; }

    /// <summary>For how long the price buys something; none by itself.</summary>
    public string Term
    {
        set
        {
            var isThere = value.Length > 0;
            term.Shown(isThere).Text = value;
            text.Style = normal with { Size = isThere ? PriceBesideTerm : PriceSize };
            row.Spacing = isThere ? 4 : 8;
            var size = isThere ? IconBesideTerm : IconSize;
            icon.Size(size, size);
        }
    }

    public Button Button { get; private set; } = null!;

    public EPresentType Currency { get; private set; }

    public int Price { get; private set; }

    private bool IsTooDear => !isFree && PlayerInfo.Instance.monetary.BalanceOf(Currency) < Price;

    /// <summary>The price as a payment.</summary>
    public SObtain Cost => new(Currency, Price);

    public void Set(EPresentType currency, int price)
    {
        Currency = currency;
        Price = price;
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
        row = Button.AddRow(8, Anchor.Center).Fill(new Margins(12, 4, 12, 10));
        // The currency keeps the two numbers apart.
        term = row.AddLabel("", normal with { Size = 15 }).Fit(width: true).Hidden();
        icon = row.AddImage(null, "Currency").Untouchable().Size(IconSize, IconSize);
        icon.KeepsShape = true;
        text = row.AddLabel("", normal).Fit(width: true);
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
