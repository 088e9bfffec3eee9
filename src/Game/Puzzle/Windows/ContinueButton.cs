/*
 * Shows a continue's price and contents on one button and passes taps on to whoever registered
 * with OnTap. Build creates the labels, images and sale box that Set and Offer write into, so both
 * depend on it having run. Set fills in the price and the sale, Offer the extra moves or seconds
 * and the bombs; neither touches what the other has written.
 */
using System.Globalization;

namespace GameLib;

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

    public string Price => price.Text;

    /// <summary>
    /// The defaults mean no sale. The sale texts are written even then, which doesn't show because
    /// their box is hidden.
    /// </summary>
    public void Set(int _price, int _full_price = 0, int _sale = 0)
    {
        // A price of 0 reads as the word for free, and the ruby beside it goes, so no currency
        // icon stands next to a word.
        price.Text = _price == 0 ? LanguageDataTable.GetUILanguage("UI_FREE") : _price.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
        ruby.Shown(_price > 0);
        sale.Shown(_sale > 0);
        saleText.Text = "SALE {0}%".With(_sale);
        oldPrice.Text = _full_price.ToString(CultureInfo.InvariantCulture);
    }

    /// <param name="add">Moves or seconds.</param>
    /// <param name="bombs">How many of each kind come with them.</param>
    public void Offer(int add, List<int>? bombs)
    {
        // The game mode, not the caller, decides whether the number is worded as seconds or as
        // moves.
        var isTimed = MyPuzzleLevel.instance.gameMode == EGameMode.TimeLimit;
        txtAddMoves.Text = LanguageDataTable.GetUILanguage(isTimed ? "puzzle_over_time_more" : "puzzle_over_moves_more").With(add);
        moveBonus.Set(bombs);
    }

    public ContinueButton OnTap(Action action)
    {
        button.OnTap(action);
        return this;
    }

    public void Click() => button.Click();

    protected override void Build()
    {
        this.Size(520, 148);
        button = this.AddButton("button_buy").Fill();
        var offer = button.AddRow(26, Anchor.Center).Along(Edge.Top, 70, new Margins(20, 10, 20, 0));
        txtAddMoves = offer.AddLabel("", HudStyles.Gain with { Size = 42 }).Fit(width: true);
        moveBonus = offer.AddPart(new UIPuzzleGameOverBonusBomb());
        var row = button.AddRow(8, Anchor.Center).Along(Edge.Bottom, 54, new Margins(10, 0, 10, 16));
        row.AddLabel(LanguageDataTable.GetUILanguage("UI_CONTINUE"), Styles.Button).Fit(width: true);
        ruby = row.AddImage(UIIconHelper.instance.GetIcon(EPresentType.RUBY, false), "Ruby").Untouchable().Size(42, 42);
        ruby.KeepsShape = true;
        price = row.AddLabel("", Styles.Button).Fit(width: true);

        sale = this.AddBox("Sale").At(Anchor.TopRight, 24, 22).Size(230, 44);
        sale.AddImage("hud_title").Untouchable().Fill();
        // In the box of 230 the right margin of 80 ends this text at 150, just where the old price
        // begins.
        saleText = sale.AddLabel("", Styles.Heading with { Size = 22 }).Fill(new Margins(10, 0, 80, 6));
        oldPrice = sale.AddLabel("", Styles.Small).Fill(new Margins(150, 0, 14, 6));
        // A thin bar, slightly tilted, that strikes the old price through.
        oldPrice.AddFill(HudStyles.Alarm).Untouchable().Size(50, 3).Turn(-8);
    }
}
