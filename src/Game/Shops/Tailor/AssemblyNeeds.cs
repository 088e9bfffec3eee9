/*
 * Shows a row of cells, one for each material, with the amount that a blueprint takes and the
 * amount that the player lacks. Build makes the cells in the order of kinds, and Set then goes
 * through cells, needs and stock with one index.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The materials for a blueprint, and how much of each is missing.</summary>
public sealed class AssemblyNeeds : UiPart
{
    /// <summary>
    /// The order has to match both arrays in Set: red, green, blue, den, requisition. A kind added
    /// only here would make the loop there run past their end.
    /// </summary>
    private static readonly EPresentType[] kinds =
        [EPresentType.FABRIC_RED, EPresentType.FABRIC_GREEN, EPresentType.FABRIC_BLUE, EPresentType.DEN, EPresentType.PARTS_REQUISITION];

    private readonly List<(Label Amount, Label Lack)> cells = [];

    /// <summary>
    /// Before Build there are no cells, so the loop does nothing, but the result is still worked
    /// out.
    /// </summary>
    public bool Set(int blueprint)
    {
        var need = TailorShopDataTable.BpAssemblyNeedMaterial(blueprint);
        var (red, green, blue) = PlayerInfo.Instance.inventory.GetFabricCount();
        int[] needed = [need.Red, need.Green, need.Blue, need.Den, need.Requisition];
        int[] owned = [red, green, blue, PlayerInfo.Instance.monetary.den, PlayerInfo.Instance.inventory.partsRequisition];
        for (var i = 0; i < cells.Count; i++)
        {
            var isEnough = owned[i] >= needed[i];
            cells[i].Amount.Text = "{0}".With(needed[i]);
            cells[i].Amount.Tint(isEnough ? Colour.White : Colour.Parse("#FF8A9C"));
            // With 30 needed and 12 owned this says 18. With enough in stock the number is 0 or
            // negative, but the label is hidden.
            cells[i].Lack.Shown(!isEnough).Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_AMOUNT_LACK_COUNT").With(needed[i] - owned[i]);
        }
        // Comes from the inventory's own check and not from the comparisons above.
        return PlayerInfo.Instance.inventory.CheckForBpAssemblyPossible(blueprint);
    }

    protected override void Build()
    {
        var row = this.AddRow(5, Anchor.Center).Fill();
        foreach (var kind in kinds)
        {
            var cell = row.AddWell().Size(72, 112);
            var icon = cell.AddImage(EnumHelper.GetPresentSprite(kind), "Icon").Untouchable().At(Anchor.Top, 0, -6).Size(50, 50);
            icon.KeepsShape = true;
            var amount = cell.AddLabel("", Styles.Heading with { Size = 20 }).At(Anchor.Top, 0, -56).Size(68, 28);
            var lack = cell.AddLabel("", Styles.Small with { Size = 14, Colour = Colour.Parse("#FF8A9C") }).At(Anchor.Bottom, 0, 6).Size(70, 22);
            amount.Wraps = false;
            amount.MinSize = 11;
            lack.Wraps = false;
            lack.MinSize = 9;
            cells.Add((amount, lack));
        }
    }
}
