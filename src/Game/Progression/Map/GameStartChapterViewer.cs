using GameLib.Foundation;

namespace GameLib.Progression;

/// <summary>All chapters in a list, with the stars won in each.</summary>
public sealed class GameStartChapterViewer : Dialog
{
    private ListView<ItemPuzzleChapter> scroll = null!;

    /// <param name="chapter">The one that is in view at first.</param>
    public void OnEnter(int chapter)
    {
        scroll.Count = PuzzleDataTable.normalPuzzleChapterCount;
        scroll.ScrollTo(Math.Max(0, chapter - 1));
        Open();
    }

    public void OnExit()
    {
        if (Object.IsShown) Close();
    }

    protected override void Build() => scroll = AddFrame("map_all_chapters", 900, 576).At(0, -38).OnClose(Close).Content
        .AddList(122, static parent => parent.AddPart(new ItemPuzzleChapter()), static (cell, index) => cell.ScrollCellIndex(index), spacing: 10)
        .Fill(new Margins(0, 14, 0, 0));
}
