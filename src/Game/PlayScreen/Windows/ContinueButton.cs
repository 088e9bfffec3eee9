/*
 * Shows one offer to continue, with its gain, its price and an optional sale tag, and passes taps
 * on to the caller. Build creates the parts, so it has to run before Set, Offer, OnTap or Click
 * touch them. Set fills in the price and Offer the gain; neither relies on the other. The last
 * cost is kept, so that the button can be dimmed anew whenever the player's possessions change.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// Buys a continue: the button itself shows what the player gets for the price. In a sale it tells the old price, too.
/// </summary>
public sealed class ContinueButton : UiPart
{
    private Button button = null!;
    private Label price = null!, saleText = null!, oldPrice = null!, txtAddMoves = null!;
    private UIPuzzleGameOverBonusBomb moveBonus = null!;
    private Image ruby = null!;
    private UiBox sale = null!;
    /// <summary>
    /// The price from the last Set, kept because Darken also runs when possessions change, without
    /// a new price at hand.
    /// </summary>
    private SObtain cost;

    /// <summary>The moves or seconds that the button brings, in words.</summary>
    public string Gain => txtAddMoves.Text;

    /// <summary>
    /// The percentage is shown as given and isn't worked out from the two prices. Set(10, 20, 50)
    /// shows 10 beside the ruby and a tag with "SALE 50%" and 20. With Set(0), the word for free
    /// replaces the number, and both ruby and tag are hidden.
    /// </summary>
    public void Set(int _price, int _full_price = 0, int _sale = 0)
    {
        price.Text = _price == 0 ? LanguageDataTable.GetUILanguage("UI_FREE") : "{0}".With(_price);
        cost = new(EPresentType.RUBY, _price);
        // Has to follow the assignment of the cost, or the button would be dimmed by the previous
        // price.
        Darken();
        ruby.Shown(_price > 0);
        sale.Shown(_sale > 0);
        saleText.Text = "SALE {0}%".With(_sale);
        oldPrice.Text = "{0}".With(_full_price);
    }

    /// <param name="add">Moves or seconds.</param>
    /// <param name="bombs">How many of each kind come with them.</param>
    public void Offer(int add, List<int>? bombs)
    {
        var isTimed = MyPuzzleLevel.instance.gameMode == EGameMode.TimeLimit;
        txtAddMoves.Text = LanguageDataTable.GetUILanguage(isTimed ? "puzzle_over_time_more" : "puzzle_over_moves_more").With(add);
        moveBonus.Set(bombs);
        // Comes after the bombs are set, since their visibility decides the room for the text: 150
        // wide beside them, 250 without them.
        txtAddMoves.Fit(width: true, maxWidth: moveBonus.Object.IsShown ? 150 : 250);
    }

    public ContinueButton OnTap(Action action)
    {
        button.OnTap(action);
        return this;
    }

    public void Click() => button.Click();

    protected override void Build()
    {
        button = this.AddButton("button_buy").Fill();
        var offer = button.AddRow(10, Anchor.Center).Along(Edge.Top, 46, new Margins(8, 12, 8, 0));
        txtAddMoves = offer.AddLabel("", HudStyles.Gain with { Size = 27, Colour = Colour.White });
        (txtAddMoves.Wraps, txtAddMoves.MinSize) = (false, 14);
        moveBonus = offer.AddPart(new UIPuzzleGameOverBonusBomb());
        var row = button.AddRow(6, Anchor.Center).Along(Edge.Bottom, 38, new Margins(8, 0, 8, 14));
        row.AddLabel(LanguageDataTable.GetUILanguage("UI_CONTINUE"), Styles.Button with { Size = 23 }).Fit(width: true);
        ruby = row.AddImage(UIIconHelper.instance.GetIcon(EPresentType.RUBY, false), "Ruby").Untouchable().Size(32, 32);
        ruby.KeepsShape = true;
        price = row.AddLabel("", Styles.Button with { Size = 25 }).Fit(width: true);

        sale = this.AddBox("Sale").At(Anchor.TopLeft, 6, 26).Size(184, 36);
        sale.AddImage("hud_title").Untouchable().Fill();
        saleText = sale.AddLabel("", Styles.Heading with { Size = 18 }).Fill(new Margins(8, 0, 66, 5));
        oldPrice = sale.AddLabel("", Styles.Heading with { Size = 18, Colour = Colour.Parse("#FFA9D6") }).Fill(new Margins(118, 0, 12, 5));
        // A thin, slanted bar that strikes out the old price.
        oldPrice.AddFill(Colour.White).Untouchable().Size(46, 3).Turn(-10);
        // Rubies can be spent in a window that lies over this one.
        Possessions.Instance.Changes.Subscribe(_ => Darken()).AddTo(this);
    }

    /// <summary>
    /// Dims the button while the player's money doesn't cover the cost.
    /// </summary>
    private void Darken() => button.Dim(!PlayerInfo.Instance.monetary.Has(cost));
}
