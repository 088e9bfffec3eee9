/*
 * Lists the parts of one slot in a scrolling window under a progress bar. Set picks the slot,
 * loads its ids, starts the list at the top and opens the window. Refresh rereads only what the
 * player owns and keeps the slot and the scroll call out of it, so it can run while the window is
 * open. Closing calls Left, which lets the owner update what lies behind.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>All parts of a slot. Missing ones are grey, and a tap shows where to get them.</summary>
public sealed class CollectionCollectPopup : Dialog
{
    private ListView<ItemCollectPop> scroll = null!;
    private Image imgPartsIcon = null!;
    private Gauge progress = null!;
    private Label txtCollectCount = null!;
    /// <summary>
    /// The cells find their id here by index, so scroll.Count has to be set to the new length
    /// whenever this is replaced.
    /// </summary>
    private int[] clothes = [];
    private EAVATAR_PARTS parts_;

    public required Action<SAvatarParts> Find { get; init; }

    /// <summary>Called when the window has closed.</summary>
    public required Action Left { get; init; }

    public void Set(EAVATAR_PARTS place)
    {
        parts_ = place;
        Frame.Title.Text = AvatarDataTable.GetPartsName(place);
        imgPartsIcon.Picture = UIIconHelper.instance.GetPartsIcon(place);
        clothes = AvatarDataTable.GetCollectionPartsId(place);
        scroll.Count = clothes.Length;
        // Runs after parts_, clothes and the count are set, as it reads the slot and redraws the
        // cells from them.
        Refresh();
        // An empty list has no row 0 to scroll to.
        if (clothes.Length > 0) scroll.ScrollTo(0, 0);
        Open();
    }

    public void Refresh()
    {
        // The same calculation as on the slot's card, so both show the same share.
        var (owned, total, share) = CollectionCollectUnit.ProgressOf(parts_);
        progress.Share = share;
        progress.Label.Text = "{0}%".With((int)MathF.Round(share * 100));
        txtCollectCount.Text = "({0}/{1})".With(owned, total);
        scroll.Refresh();
    }

    protected override void Build()
    {
        var content = AddFrame("", 860, 590).At(0, -46).OnClose(Close).Content;
        var top = content.AddBox("Progress").Along(Edge.Top, 64, new Margins(0, 8, 0, 0));
        imgPartsIcon = top.AddImage(null, "Sign").Untouchable().At(Anchor.Left, 10, 0).Size(56, 56);
        progress = top.AddGauge("cyan").Fill(new Margins(84, 14, 150, 14));
        txtCollectCount = top.AddLabel("", Styles.Gold with { Size = 26 }).At(Anchor.Right, -4, 0).Size(140, 44);
        scroll = content.AddWell().Fill(new Margins(0, 82, 0, 0))
            .AddList(118, parent => parent.AddPart(new ItemCollectPop(Find)), (cell, at) => cell.Set(clothes[at]), 6, 8, new Margins(8, 8, 16, 8)).Fill(6);
        scroll.View.AddScrollBar();
    }

    protected override void Closed() => Left();
}
