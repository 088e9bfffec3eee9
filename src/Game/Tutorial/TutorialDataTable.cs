/*
 * Holds two flat lists of rows and picks from them by lesson id, keeping the table's order; an
 * unknown id gives an empty list.
 */
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>The lines of the lessons, and the moves that they show.</summary>
public sealed class TutorialDataTable : DataTable<TutorialDataTable>, IDataTable<TutorialDataTable>
{
    public List<STutorial> tableTutorial = [];
    public List<STutorialSwipe> tableSwipe = [];

    public static TutorialDataTable? Load() => ResourcesLoader.LoadTable<TutorialDataTable>("tutorial");

    /// <summary>The lines of a lesson in order.</summary>
    public static List<STutorial> GetTutorial(int id) => instance.tableTutorial.FindAll(row => row.id == id);

    /// <summary>
    /// Builds new objects from the rows on each call. The cells are pairs split by commas, with one
    /// space inside a pair: "3 4,3 5" gives (3, 4) and (3, 5), and an empty text gives no cells. A
    /// space after a comma makes int.Parse throw.
    /// </summary>
    public static List<STutorialShuffleBlock> GetSwipes(int id) =>
    [
        .. instance.tableSwipe.Where(row => row.id == id).Select(static row => new STutorialShuffleBlock(
            new Cell(row.x, row.y), new Cell(row.wayX, row.wayY),
            [
                .. row.cells.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static cell => cell.Split(' '))
                    .Select(static cell => new Cell(int.Parse(cell[0]), int.Parse(cell[1]))),
            ])),
    ];
}
