/*
 * A card for one slot with its share of owned parts and up to three pieces. Build lays out the
 * images once, and Refresh fills the gauge, the count and the pieces from the player's inventory.
 * ProgressOf is static because CollectionCollectPopup uses it for the same slot without having a
 * card. A tap passes the slot to look.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The progress of the collection for a slot, with the finest pieces: owned ones first, then what is missing.</summary>
public sealed class CollectionCollectUnit(EAVATAR_PARTS parts, Action<EAVATAR_PARTS> look) : UiPart
{
    /// <summary>The finest piece stands in front, in the middle.</summary>
    private static readonly (float X, float Size)[] stand = [(0, 86), (-60, 66), (60, 66)];

    private readonly Image[] pieces = new Image[stand.Length];
    private Gauge gauge = null!;
    private Label txtCount = null!;

    /// <summary>The owned parts of a slot; the share is 0 for a slot without parts.</summary>
    public static (int Owned, int Total, float Share) ProgressOf(EAVATAR_PARTS place)
    {
        var (owned, total) = (PlayerInfo.Instance.inventory.GetCollectionCount(place), AvatarDataTable.GetCollectionCount(place));
        // The cast makes this a float division, so 3 of 4 gives 0.75 and not 0. Without the test
        // for a total of 0, 0 of 0 would give NaN, which Math.Min lets through to the gauge.
        return (owned, total, total == 0 ? 0 : Math.Min(1, (float)owned / total));
    }

    public void Refresh()
    {
        var (owned, total, share) = ProgressOf(parts);
        gauge.Share = share;
        gauge.Label.Text = "{0}%".With((int)MathF.Round(share * 100));
        // Held to the total just as the share is held to 1, so the count and the gauge agree when
        // full.
        txtCount.Text = "{0}/{1}".With(Math.Min(owned, total), total);
        ShowPieces();
    }

    protected override void Build()
    {
        var button = this.AddButton("panel_card").Fill().OnTap(() => look(parts), rest: 10);
        button.AddLabel("", Styles.Small with { Size = 18, Colour = Colour.White }, Anchor.Left).Along(Edge.Top, 24, new Margins(14, 8, 70, 0))
            .Say(AvatarDataTable.GetPartsName(parts)).MinSize = 11;
        txtCount = button.AddLabel("", Styles.Gold with { Size = 18 }, Anchor.Right).At(Anchor.TopRight, -14, -8).Size(60, 24);
        // Runs backwards so that piece 0 is added last and lies over the two beside it.
        for (var i = stand.Length - 1; i >= 0; i--)
        {
            pieces[i] = button.AddImage(null, "Piece").Untouchable().At(stand[i].X, 4).Size(stand[i].Size, stand[i].Size);
            pieces[i].KeepsShape = true;
        }
        gauge = button.AddGauge("cyan").Along(Edge.Bottom, 22, new Margins(14, 0, 14, 10));
    }

    private void ShowPieces()
    {
        var inventory = PlayerInfo.Instance.inventory;
        // IsOwnPartsOrder is the first key and the grade only settles ties, so a plain owned part
        // stands before a finer missing one. A slot with fewer than three parts gives a shorter
        // array.
        int[] shown =
        [
            .. AvatarDataTable.GetCollectionPartsId(parts).OrderBy(inventory.IsOwnPartsOrder).ThenByDescending(AvatarDataTable.GetAvatarPartsGrade).Take(stand.Length),
        ];
        for (var i = 0; i < stand.Length; i++)
        {
            // Images without a part are hidden, and the next line skips them before shown is
            // indexed.
            pieces[i].Shown(i < shown.Length);
            if (i >= shown.Length) continue;
            pieces[i].Picture = ResourcesLoader.GetPartsIcon(shown[i]);
            // Material is written in both cases, so a piece that was missing before loses its grey
            // once it is owned.
            pieces[i].Material = inventory.IsOwnForGood(shown[i]) ? null : World.Single<Skin>().Disabled;
        }
    }
}
