/*
 * Shows a price on a button that reports a tap through OnTap, with a sale plate above it when
 * there is a discount. Build makes the labels and images empty, and Set fills them, so Set needs a
 * built part and may be called again with new prices. The discount and both prices come from the
 * caller; nothing here checks that they fit together.
 */
using System.Globalization;

namespace GameLib;

/// <summary>Buys a continue. In a sale it tells the old price, too.</summary>
public sealed class ContinueButton : UiPart
{
    private Button button = null!;
    private Label price = null!, saleText = null!, oldPrice = null!;
    private Image ruby = null!;
    private UiBox sale = null!;

    /// <summary>
    /// The text as shown, so for a free continue it is the translated word and not "0".
    /// </summary>
    public string Price => price.Text;

    /// <summary>
    /// Set(70, 100, 30) shows 70 with the ruby, "SALE 30%" and 100 struck through. With the
    /// defaults the plate is hidden, and so are the texts written into it.
    /// </summary>
    public void Set(int _price, int _full_price = 0, int _sale = 0)
    {
        price.Text = _price == 0 ? LanguageDataTable.GetUILanguage("UI_FREE") : _price.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
        ruby.Shown(_price > 0);
        sale.Shown(_sale > 0);
        saleText.Text = "SALE {0}%".With(_sale);
        oldPrice.Text = _full_price.ToString(CultureInfo.InvariantCulture);
    }

    public ContinueButton OnTap(Action action)
    {
        button.OnTap(action);
        return this;
    }

    public void Click() => button.Click();

    protected override void Build()
    {
        this.Size(310, 84);
        button = this.AddButton("button_buy").Fill();
        var row = button.AddRow(8, Anchor.Center).Fill(new Margins(10, 0, 10, 8));
        row.AddLabel(LanguageDataTable.GetUILanguage("UI_CONTINUE"), Styles.Button).Fit(width: true);
        ruby = row.AddImage(UIIconHelper.instance.GetIcon(EPresentType.RUBY, false), "Ruby").Untouchable().Size(42, 42);
        ruby.KeepsShape = true;
        price = row.AddLabel("", Styles.Button).Fit(width: true);

        sale = this.AddBox("Sale").At(Anchor.Top, 0, 30).Size(230, 44);
        sale.AddImage("hud_title").Untouchable().Fill();
        saleText = sale.AddLabel("", Styles.Heading with { Size = 22 }).Fill(new Margins(10, 0, 80, 6));
        oldPrice = sale.AddLabel("", Styles.Small).Fill(new Margins(150, 0, 14, 6));
        // A thin tilted bar across the label strikes out the old price.
        oldPrice.AddFill(HudStyles.Alarm).Untouchable().Size(50, 3).Turn(-8);
    }
}
