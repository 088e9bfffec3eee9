using System.Globalization;
using R3;

namespace GameLib;

/// <summary>A quantity and its price. The whole card is a button.</summary>
public sealed class OfferCard(EPresentType kind, int quantity) : UiPart
{
    private Label price = null!;
    private Image currency = null!;

    public Button Button { get; private set; } = null!;

    public SObtain Cost => GamePriceInfo.CostOf(kind, quantity);

    public void Refresh()
    {
        price.Text = Cost.giftValue.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
        currency.Picture = UIIconHelper.instance.GetIcon(Cost.Kind, _is_obtain: false);
    }

    protected override void Build()
    {
        this.Size(210, 214);
        Button = this.AddButton("panel_card").Fill();
        Button.AddImage(UIIconHelper.instance.GetIcon(kind, _is_obtain: true), "Goods").Untouchable().At(0, 36).Size(96, 96).Box.Object.Get<Image>()!.KeepsShape = true;
        Button.AddLabel("x{0:#,##0}".With(quantity), Styles.Heading with { Size = 26 }).At(0, -28).Size(196, 36);
        var tag = Button.AddImage("button_buy").Untouchable().At(Anchor.Bottom, 0, 12).Size(178, 56);
        var row = tag.AddRow(6, Anchor.Center).Fill(new Margins(4, 0, 4, 6));
        currency = row.AddImage(null, "Currency").Untouchable().Size(34, 34);
        currency.KeepsShape = true;
        price = row.AddLabel("0", Styles.Button with { Size = 24 }).Fit(width: true);
        GamePriceInfo.Renewed.Subscribe(_ => Refresh()).AddTo(this);
    }
}
