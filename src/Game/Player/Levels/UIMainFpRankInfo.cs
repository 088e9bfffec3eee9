/*
 * Opens a dialog with one row for each fashion level in the table, where the list creates the rows
 * and has each fill itself by its index.
 */
using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>Lists all fashion levels and their benefits, scrolled to the player's own.</summary>
public sealed class UIMainFpRankInfo : Dialog
{
    private ListView<ItemFashionPoint> scroll = null!;

    public void Set()
    {
        Open();
        scroll.Count = LevelDataTable.instance.tableLevelFp.Count;
        // Level 1 stands in row 0, so level 5 scrolls to row 4; level 0 would give -1 and is held
        // at the first row.
        scroll.ScrollTo(Math.Max(0, PlayerInfo.Instance.playerFashionLv - 1), 0);
    }

    protected override void Build()
    {
        var content = AddFrame("fashion_level_title", 940, 600).OnClose(Close).Content;
        content.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_FP_OBTAIN_EXPLAIN"), Styles.Small with { Size = 20 })
            .Along(Edge.Top, 28, new Margins(0, 8, 0, 0)).MinSize = 13;
        scroll = content.AddList(
            ItemFashionPoint.Height, static parent => parent.AddPart(new ItemFashionPoint()), static (row, i) => row.ScrollCellIndex(i),
            spacing: 8, padding: new Margins(0, 0, 24, 0)).Fill(new Margins(0, 42, 0, 0));
        scroll.View.AddScrollBar();
    }
}
