/*
 * Carries a piece's kind, cell and name: Init places it on the board, and BaseTilePool calls Reset
 * when it comes back.
 */
namespace GameLib.Puzzle;

/// <summary>A pooled piece of the board that stands on one cell.</summary>
public class BaseTile : Component
{
    public EWorldTileType type { get; internal set; } = EWorldTileType.None;

    public string Name { get; private set; } = "(no name)";

    public Cell LocalPlace { get; set; }

    public virtual void Init(EWorldTileType type, Cell cell)
    {
        this.type = type;
        LocalPlace = cell;
        Object.Position = PzlBoardManager.instance.CellToWorld(cell);
        Name = $"{cell.X},{cell.Y}";
    }

    /// <summary>
    /// Keeps the type, since a pool holds pieces of one kind only.
    /// </summary>
    public virtual void Reset()
    {
        Name = "(no name)";
        LocalPlace = Cell.Zero;
    }
}
