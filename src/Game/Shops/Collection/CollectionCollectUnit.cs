namespace GameLib;

/// <summary>The progress of the collection for a slot.</summary>
public sealed class CollectionCollectUnit(EAVATAR_PARTS parts, Action<EAVATAR_PARTS> look) : UiPart
{
    private Gauge gauge = null!;
    private Label txtCount = null!;

    /// <summary>The owned parts of a slot; the share is 0 for a slot without parts.</summary>
    public static (int Owned, int Total, float Share) ProgressOf(EAVATAR_PARTS place)
    {
        var (owned, total) = (PlayerInfo.Instance.inventory.GetCollectionCount(place), AvatarDataTable.GetCollectionCount(place));
        return (owned, total, total == 0 ? 0 : Math.Min(1, (float)owned / total));
    }

    public void Refresh()
    {
        var (owned, total, share) = ProgressOf(parts);
        gauge.Share = share;
        gauge.Label.Text = "{0}%".With((int)MathF.Round(share * 100));
        txtCount.Text = "({0}/{1})".With(Math.Min(owned, total), total);
    }

    protected override void Build()
    {
        var button = this.AddButton("panel_card").Fill().OnTap(() => look(parts), rest: 10);
        button.AddImage(UIIconHelper.instance.GetPartsIcon(parts), "Sign").Untouchable().At(Anchor.TopLeft, 14, -12).Size(54, 54);
        button.AddLabel("", Styles.Small with { Size = 18, Colour = Colour.White }, Anchor.Left).At(Anchor.TopLeft, 78, -12).Size(104, 28).Say(AvatarDataTable.GetPartsName(parts)).MinSize = 11;
        txtCount = button.AddLabel("", Styles.Gold with { Size = 18 }, Anchor.Left).At(Anchor.TopLeft, 78, -40).Size(104, 26);
        gauge = button.AddGauge("cyan").Along(Edge.Bottom, 26, new Margins(14, 0, 14, 14));
    }
}
