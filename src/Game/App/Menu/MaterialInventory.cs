/*
 * Shows nine kinds of materials and tickets in a grid, each with the player's balance. Build makes
 * the cells once and keeps each kind with its count label in entries. Set, which MenuPlaces hands
 * out as the action that opens the dialog, writes the current balances into those labels and then
 * opens it; RefreshMaterial renews them without opening.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The player's materials and tickets. Each entry leads to where there is more.</summary>
public sealed class MaterialInventory : Dialog
{
    private const float CellWidth = 290, CellHeight = 124;

    /// <summary>
    /// Filled once by Build, in the order of the cells. RefreshMaterial needs no other list, so a
    /// kind added there is refreshed too.
    /// </summary>
    private readonly List<(EPresentType Kind, Label Count)> entries = [];

    public void Set()
    {
        RefreshMaterial();
        Open();
    }

    public void RefreshMaterial()
    {
        foreach (var (kind, count) in entries) count.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_AMOUNT_COUNT").With(PlayerInfo.Instance.monetary.BalanceOf(kind));
    }

    protected override void Build()
    {
        // Room for three columns and three rows with two gaps of 14 between them: 3 * 290 + 28 =
        // 898 wide and 3 * 124 + 28 = 400 high. A tenth kind would need a fourth row, and so a
        // larger size.
        var grid = AddFrame("inventory_title", 980, 530).At(0, -16).OnClose(Close).Content
            .AddGrid(CellWidth, CellHeight, 14).Size(3 * CellWidth + 28, 3 * CellHeight + 28).At(0, 0);
        foreach (var kind in (ReadOnlySpan<EPresentType>)
        [
            EPresentType.SUPPORT_PACK, EPresentType.STYLE_PACK, EPresentType.RANKOIN,
            EPresentType.PARTS_EXCHANGE_VOUCHER, EPresentType.INSTANT_COMPLETE, EPresentType.PARTS_REQUISITION,
            EPresentType.FABRIC_RED, EPresentType.FABRIC_BLUE, EPresentType.FABRIC_GREEN,
        ])
        {
            entries.Add((kind, Add(grid, kind)));
        }
    }

    private Label Add(IUi grid, EPresentType kind)
    {
        var cell = grid.AddButton("panel_card").OnTap(() => Close(() => CommonUIInstance.instance.itemObtainPath.Set(kind)), rest: 30);
        var icon = cell.AddImage(EnumHelper.GetPresentSprite(kind), "Icon").Untouchable().At(Anchor.Left, 18, 2).Size(84, 84);
        icon.KeepsShape = true;
        EnumHelper.TryGetPresentLanguage(kind, 0, out var name);
        cell.AddLabel(name, Styles.Small with { Size = 20, Colour = Colour.White }, Anchor.Left).At(Anchor.TopLeft, 116, -20).Size(160, 40).MinSize = 13;
        // Stays empty until RefreshMaterial writes the balance.
        return cell.AddLabel("", Styles.Gold with { Size = 28 }, Anchor.Left).At(Anchor.BottomLeft, 116, 22).Size(160, 44);
    }
}
