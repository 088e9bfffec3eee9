using static GameLib.EAVATAR_PARTS;
using static GameLib.ECollectionBenefitType;

namespace GameLib;

public sealed class CollectionCollectPanel : UiPart
{
    private static readonly EAVATAR_PARTS[] places = [HAIR, FACE, JACKET, PANTS, SHOES, SET, ACC_SOCKS, ACC_HAIR, ACC_GLASS, ACC_GLOVE, ACC_HAND, ACC_WING];

    private readonly List<(ECollectionBenefitType Kind, Label Text)> benefits = [];
    private readonly List<CollectionCollectUnit> partsUnits = [];

    public required Action<EAVATAR_PARTS> Look { get; init; }

    public void Refresh()
    {
        var sum = CollectionDataTable.GetCollectionBenefit();
        foreach (var (kind, text) in benefits)
            text.Text = kind switch
            {
                AddMove => "+{0} ({1})".With(sum.addMove, sum.addMove * 5),
                AddHeartMax => "+{0}".With(sum.addHeartMax),
                _ => "+{0}%".With(sum.Get(kind)),
            };
        foreach (var unit in partsUnits) unit.Refresh();
    }

    protected override void Build()
    {
        var sums = this.AddGrid(190, 62, 8).Along(Edge.Top, 132);
        sums.Columns = 4;
        sums.Align = Anchor.Top;
        foreach (var kind in (ReadOnlySpan<ECollectionBenefitType>)[AddScore, AddMove, AssemblyMinTime, DisassemblyAddFabric, AddDen, AddExp, AddHeartMax])
        {
            var cell = sums.AddWell();
            cell.AddLabel("", Styles.Small with { Size = 16 }).Along(Edge.Top, 24, new Margins(8, 5, 8, 0)).Say("collection_sum_{0}".With((int)kind)).MinSize = 11;
            benefits.Add((kind, cell.AddLabel("", Styles.Gold with { Size = 23 }).Along(Edge.Bottom, 32, new Margins(8, 0, 8, 4))));
        }
        var slots = this.AddGrid(190, 112, 8).Fill(new Margins(0, 146, 0, 0));
        slots.Columns = 4;
        slots.Align = Anchor.Top;
        foreach (var place in places) partsUnits.Add(slots.AddPart(new CollectionCollectUnit(place, Look)));
    }
}
