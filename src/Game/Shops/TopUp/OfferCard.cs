using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Shops;

/// <summary>A quantity and its price. The whole card is a button.</summary>
/// <param name="kind">What is sold.</param>
/// <param name="quantity">How much of it.</param>
/// <param name="heap">How many pictures of it lie on the card, up to six.</param>
public sealed class OfferCard(EPresentType kind, int quantity, int heap = 1) : UiPart
{
    /// <summary>How many pictures lie in each row of a heap, from back to front.</summary>
    private static readonly int[][] heaps = [[1], [2], [1, 2], [1, 3], [2, 3], [1, 2, 3]];

    private Label price = null!;
    private Image currency = null!;

    public Button Button { get; private set; } = null!;

    public SObtain Cost => GamePriceInfo.CostOf(kind, quantity);

    public void Refresh()
    {
        price.Text = "{0}".With(Cost.giftValue);
        currency.Picture = UIIconHelper.instance.GetIcon(Cost.Kind, _is_obtain: false);
        Button.Dim(!PlayerInfo.Instance.monetary.Has(Cost));
    }

    protected override void Build()
    {
        this.Size(210, 214);
        Button = this.AddButton("panel_card").Fill();
        AddHeap();
        Button.AddLabel("x{0}".With(quantity), Styles.Heading with { Size = 26 }).At(0, -18).Size(196, 34);
        var tag = Button.AddImage("button_buy").Untouchable().At(Anchor.Bottom, 0, 12).Size(178, 56);
        var row = tag.AddRow(6, Anchor.Center).Fill(new Margins(4, 0, 4, 6));
        currency = row.AddImage(null, "Currency").Untouchable().Size(34, 34);
        currency.KeepsShape = true;
        price = row.AddLabel("0", Styles.Button with { Size = 24 }).Fit(width: true);
        GamePriceInfo.Renewed.Subscribe(_ => Refresh()).AddTo(this);
    }

    private void AddHeap()
    {
        const float alone = 96, among = 72, across = 46, back = 18;
        var picture = UIIconHelper.instance.GetIcon(kind, _is_obtain: true);
        var rows = heaps[heap - 1];
        var size = heap == 1 ? alone : among;
        for (var row = 0; row < rows.Length; row++)
        {
            var y = 50 + back * ((rows.Length - 1) / 2f - row);
            for (var i = 0; i < rows[row]; i++)
                Button.AddImage(picture, "Goods").Untouchable().At(across * (i - (rows[row] - 1) / 2f), y).Size(size, size).KeepsShape = true;
        }
    }
}
