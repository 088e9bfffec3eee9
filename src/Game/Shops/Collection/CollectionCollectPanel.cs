/*
 * Shows the summed benefits of the collections above a grid with one unit for each slot. Build
 * makes the labels and the units once and keeps them in benefits and partsUnits. Refresh then
 * recalculates the sums, writes them into the labels and lets each unit update itself. Nothing
 * updates on its own, so the owner has to call Refresh when the player's parts change. A tapped
 * unit reports its slot through Look.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using static GameLib.Wire.EAVATAR_PARTS;
using static GameLib.Wire.ECollectionBenefitType;

namespace GameLib.Shops;

public sealed class CollectionCollectPanel : UiPart
{
    /// <summary>
    /// The order on the screen. Build cuts it into lines of four, so these twelve slots make three
    /// rows.
    /// </summary>
    private static readonly EAVATAR_PARTS[] places = [HAIR, FACE, JACKET, PANTS, SHOES, SET, ACC_SOCKS, ACC_HAIR, ACC_GLASS, ACC_GLOVE, ACC_HAND, ACC_WING];

    private readonly List<(ECollectionBenefitType Kind, Label Text)> benefits = [];
    private readonly List<CollectionCollectUnit> partsUnits = [];

    public required Action<EAVATAR_PARTS> Look { get; init; }

    public void Refresh()
    {
        var collection = PlayerInfo.Instance.collection;
        // Comes before the loop, so that GetBenefit reads sums that are up to date.
        collection.RefreshCollectionBenefit();
        foreach (var (kind, text) in benefits)
        {
            var sum = collection.GetBenefit(kind);
            // Moves are followed by their worth in seconds in brackets, and hearts are a plain
            // number. The other kinds are percentages, so a sum of 5 reads +5%.
            text.Text = kind switch
            {
                AddMove => "+{0} ({1})".With(sum, sum * PuzzleManager.SecondsPerMove),
                AddHeartMax => "+{0}".With(sum),
                _ => "+{0}%".With(sum),
            };
        }
        foreach (var unit in partsUnits) unit.Refresh();
    }

    protected override void Build()
    {
        var sums = this.AddWell().Along(Edge.Top, 66).AddRow().Fill(new Margins(8, 0, 8, 0));
        foreach (var kind in (ReadOnlySpan<ECollectionBenefitType>)[AddScore, AddMove, AssemblyMinTime, DisassemblyAddFabric, AddDen, AddExp, AddHeartMax])
        {
            var cell = sums.AddBox("Benefit").Height(66).Grow();
            // The key of the caption ends in the number of the enum value, so renumbering
            // ECollectionBenefitType would change which text is found.
            cell.AddLabel("", Styles.Small with { Size = 16 }).Along(Edge.Top, 24, new Margins(3, 7, 3, 0)).Say($"collection_sum_{(int)kind}").MinSize = 11;
            benefits.Add((kind, cell.AddLabel("", Styles.Gold with { Size = 22 }).Along(Edge.Bottom, 32, new Margins(3, 0, 3, 6))));
        }
        var slots = this.AddColumn(9).Fill(new Margins(0, 76, 0, 0));
        slots.IsStretched = true;
        foreach (var line in places.Chunk(4))
        {
            var row = slots.AddRow(9).Grow();
            row.IsStretched = true;
            foreach (var place in line) partsUnits.Add(row.AddPart(new CollectionCollectUnit(place, Look)).Grow());
        }
    }
}
