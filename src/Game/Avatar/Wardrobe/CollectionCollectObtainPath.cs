/*
 * Fills a ready-made dialog for one part from the comma-separated path numbers in its obtainArea.
 * Build makes the purchase panel and a fixed set of rows once; each OnEnter then decides which of
 * them show, sizes the frame and opens it. The first number alone decides about the purchase
 * panel, while numbers from FirstPlace up become rows. The row buttons look up their path by row
 * number in obtainPathIdxs when tapped, so that array and the rows must keep the same order.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Avatar;

/// <summary>Shows where a part can be got, and leads there.</summary>
public sealed class CollectionCollectObtainPath : Dialog
{
    /// <summary>The lowest number of a path that leads to another screen. Those below are purchases.</summary>
    private const int FirstPlace = 10;

    /// <summary>The number of the path on which a part is bought for vouchers.</summary>
    private const int ForVouchers = 2;

    /// <summary>The highest number of a path on which a part is bought.</summary>
    private const int LastShop = 3;

    private const int Rows = 4;

    /// <summary>
    /// RowHeight is a well of 64 and the column's gap of 8. Two places make the frame 310 + 2 * 72
    /// = 454 high.
    /// </summary>
    private const float EmptyHeight = 310, RowHeight = 72;

    private readonly List<(Label Text, Button Go)> items = [];
    private UIPartsPanel partsPanel = null!;
    private Label txtPartsName = null!, noWay = null!;
    private WardrobePartsBuy partsBuy = null!;
    /// <summary>
    /// During OnEnter this holds the part's whole list of paths, afterwards only the places, so
    /// that index 0 is the first row.
    /// </summary>
    private int[] obtainPathIdxs = [];

    /// <summary>Called when the player has got a part, from here or the shop's window.</summary>
    public Action? Bought { get; init; }

    public void OnEnter(SAvatarParts _parts)
    {
        partsPanel.Set(_parts.partsID);
        txtPartsName.Text = LanguageDataTable.GetObjectLanguage(_parts.partsID.ToString(CultureInfo.InvariantCulture));
        obtainPathIdxs =
        [
            .. _parts.obtainArea.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
                .Select(static path => int.Parse(path, CultureInfo.InvariantCulture)),
        ];
        // Only the first number counts: "2,10" shows the purchase panel and one row, "10,2" just
        // the row.
        partsBuy.Shown(obtainPathIdxs is [>= 1 and <= LastShop, ..]);
        noWay.Shown(obtainPathIdxs.Length == 0);
        if (obtainPathIdxs.Length > 0) partsBuy.Set(_parts, obtainPathIdxs[0] != ForVouchers, _parts.partsID);
        var places = Array.FindAll(obtainPathIdxs, static path => path >= FirstPlace);
        for (var i = 0; i < items.Count; i++)
        {
            items[i].Text.Object.Parent!.IsShown = i < places.Length;
            if (i >= places.Length) continue;
            items[i].Text.Text = AvatarDataTable.GetObtainAreaToLanguage(places[i]);
            // Only multiples of ten get a button: 20 can be visited, 21 is just named.
            items[i].Go.Shown(places[i] % FirstPlace == 0);
        }
        obtainPathIdxs = places;
        Frame.Height(EmptyHeight + places.Length * RowHeight);
        Open();
    }

    protected override void Build()
    {
        var content = AddFrame("wardrobe_where", 620, EmptyHeight).OnClose(Close).Content;
        partsPanel = content.AddPart(new UIPartsPanel()).At(Anchor.TopLeft, 6, -24).Size(150, 150);
        txtPartsName = content.AddLabel("", Styles.Heading, Anchor.Left).At(Anchor.TopLeft, 178, -28).Size(360, 44);
        txtPartsName.MinSize = 16;
        noWay = content.AddLabel("", Styles.Small with { Size = 24 }, Anchor.TopLeft).At(Anchor.TopLeft, 178, -84).Size(370, 84).Say("wardrobe_no_way");
        noWay.MinSize = 16;
        partsBuy = content.AddPart(new WardrobePartsBuy { Leave = Close }).At(Anchor.TopLeft, 178, -92);
        // Subscribed once in Build, so it also reports items received while the dialog is closed.
        // One receipt calls Bought once, however many items are in it.
        Possessions.Instance.Changes.Subscribe(receipt =>
        {
            if (receipt.Received.Exists(static gain => ObtainRows.IsItem(gain.Kind))) Bought?.Invoke();
        }).AddTo(this);
        var rows = content.AddColumn(8).Fill(new Margins(0, 196, 0, 0));
        for (var i = 0; i < Rows; i++)
        {
            // The handler needs a copy for each row; the loop variable itself would be 4 for all
            // of them by the time of a tap.
            var number = i;
            var row = rows.AddWell().Size(548, RowHeight - 8);
            var text = row.AddLabel("", Styles.Body with { Size = 24 }, Anchor.Left).Fill(new Margins(24, 2, 150, 2));
            var go = row.AddSecondary("wardrobe_go").At(Anchor.Right, -8, 0).Size(130, 52)
                .OnTap(() =>
                {
                    if (WardrobeManager.IsObtainPathOpen(obtainPathIdxs[number])) Close(() => WardrobeManager.GotoObtainPath(obtainPathIdxs[number]));
                });
            items.Add((text, go));
        }
    }
}
