using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;
using R3;

namespace GameLib.Player;

/// <summary>A button that says what it costs: the currency and the price, in red as long as the player can't pay it.</summary>
public sealed class PriceButton : UiPart, IUpdated
{
    private const float iconSize = 40, iconBesideTerm = 28;

    private static readonly TextStyle normal = Styles.Button with { Size = 28 };
    private static readonly TextStyle tooDear = normal with { Colour = Colour.Parse("#FFB3B3"), OutlineColour = Colour.Parse("#8A0F2E") };

    private Image icon = null!;
    private Label text = null!, term = null!;
    private (EPresentType Kind, int Quantity)? product;
    private bool isTooDear, isFree;

    /// <summary>Disables the button when the player can't pay. Otherwise the shop explains what is missing.</summary>
    public bool IsOnlyForSolvent { get; init; }

    /// <summary>For how long the price buys something; none by itself.</summary>
    public string Term
    {
        set
        {
            term.Shown(value.Length > 0).Text = value;
            var size = value.Length > 0 ? iconBesideTerm : iconSize;
            icon.Size(size, size);
        }
    }

    public Button Button { get; private set; } = null!;

    public EPresentType Currency { get; private set; }

    public int Price { get; private set; }

    /// <summary>The price as a payment.</summary>
    public SObtain Cost => new(Currency, Price);

    public void Set(EPresentType currency, int price)
    {
        (Currency, Price, isFree, product) = (currency, price, price == 0, null);
        icon.Shown(!isFree).Picture = UIIconHelper.instance.GetIcon(currency, _is_obtain: false);
        text.Text = isFree ? LanguageDataTable.GetUILanguage("UI_FREE") : price.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
        Judge();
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
        Button.OnTap(action);
        return this;
    }

    /// <summary>The balance may change at any time.</summary>
    public void Update() => Judge();

    protected override void Build()
    {
        this.Size(210, 72);
        Button = this.AddButton("button_buy").Fill();
        var row = Button.AddRow(8, Anchor.Center).Fill(new Margins(12, 4, 12, 10));
        icon = row.AddImage(null, "Currency").Untouchable().Size(iconSize, iconSize);
        icon.KeepsShape = true;
        text = row.AddLabel("", normal).Fit(width: true);
        term = row.AddLabel("", normal with { Size = 17 }).Fit(width: true).Hidden();
        GamePriceInfo.Renewed.Subscribe(_ =>
        {
            if (product is var (kind, quantity)) SetFor(kind, quantity);
        }).AddTo(this);
    }

    private void Judge()
    {
        var isPoor = !isFree && PlayerInfo.Instance.monetary.BalanceOf(Currency) < Price;
        if (isPoor == isTooDear) return;
        isTooDear = isPoor;
        text.Style = isPoor ? tooDear : normal;
        if (IsOnlyForSolvent) Button.IsInteractable = !isPoor;
    }
}
