/*
 * Pages through the collections of one kind and keeps one row unfolded. Open sets the page, lets
 * Refresh read the table and refill the rows, and then selects the first row. SelectUnit folds the
 * other rows and tells the owner through Dress what the avatar should wear. The rows are made once
 * in Build and reused on every page. Refresh alone leaves the page and the selection as they are,
 * which suits an update after a purchase.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The collections in pages of six. The selected one unfolds; a set is also shown on the avatar.</summary>
public sealed class CollectionAvatarPanel : UiPart
{
    private const int Page = 6;

    private readonly List<CollectionAvatarUnit> units = [];
    private TabBar kinds = null!;
    private StackLayout unitParent = null!;
    private Label txtPage = null!;
    private Button btnPrevious = null!, btnNext = null!;
    private SCollectionInfo[] collectionInfos_ = [];
    private int currPage_, selected;

    public required Action<SAvatarInfo> Dress { get; init; }

    public required Action<SAvatarParts> Find { get; init; }

    private ECollectionType Kind => kinds.Selected == 0 ? ECollectionType.Collect : ECollectionType.Combo;

    /// <summary>
    /// Rounds up: 12 collections give 17 / 6 = 2 pages, 13 give 18 / 6 = 3, and none give 0.
    /// </summary>
    private int Pages => (collectionInfos_.Length + Page - 1) / Page;

    /// <summary>Opens on the first page of the collections by slot.</summary>
    public void Set()
    {
        kinds.Selected = 0;
        Open(1);
    }

    public void Refresh()
    {
        collectionInfos_ = CollectionDataTable.GetCollectionFromType(Kind);
        for (var i = 0; i < units.Count; i++)
        {
            // Pages count from 1 and rows from 0, so unit 0 on page 3 shows row 12. Units past the
            // last collection are hidden and keep their old data.
            var row = (currPage_ - 1) * Page + i;
            units[i].Shown(row < collectionInfos_.Length);
            if (row < collectionInfos_.Length) units[i].Set(collectionInfos_[row]);
        }
        txtPage.Text = "{0} / {1}".With(currPage_, Pages);
        btnPrevious.IsInteractable = currPage_ > 1;
        btnNext.IsInteractable = currPage_ < Pages;
    }

    protected override void Build()
    {
        kinds = this.AddTabs(_ => Open(1), isFree: true).Tab("collection_collect").Tab("collection_combo").At(Anchor.TopLeft, 0, 0).Size(330, 50);
        btnPrevious = this.AddIconButton("arrow_left").At(Anchor.TopRight, -178, 0).Size(50, 50).OnTap(() => Open(currPage_ - 1));
        txtPage = this.AddLabel("", Styles.Heading with { Size = 24 }).At(Anchor.TopRight, -60, -4).Size(112, 42);
        btnNext = this.AddIconButton("arrow_right").At(Anchor.TopRight, -4, 0).Size(50, 50).OnTap(() => Open(currPage_ + 1));
        unitParent = this.AddColumn(6).Fill(new Margins(0, 60, 0, 0));
        unitParent.IsStretched = true;
        for (var i = 0; i < Page; i++)
        {
            // Each lambda needs its own copy, since i is shared by all rounds of the loop and
            // would end as 6.
            var index = i;
            units.Add(unitParent.AddPart(new CollectionAvatarUnit { Selected = () => SelectUnit(index, isGliding: true), Find = part => Find(part) }));
        }
    }

    private void Open(int page)
    {
        currPage_ = page;
        // Refresh goes first, because SelectUnit asks the unit whether it is shown and for its
        // outfit, and both depend on the refilled rows.
        Refresh();
        SelectUnit(0, isGliding: false);
    }

    private void SelectUnit(int index, bool isGliding)
    {
        selected = index;
        for (var i = 0; i < units.Count; i++) units[i].Select(i == selected, isGliding);
        unitParent.Box.Relayout();
        // A goal has no outfit and a hidden unit holds old data, so in both cases the player's own
        // clothes are put back. This also takes off a set tried on before.
        if (Kind == ECollectionType.Combo && units[index].Object.IsShown) Dress(units[index].Outfit());
        else Dress(PlayerInfo.Instance.avatar.GetAvatarInfo());
    }
}
