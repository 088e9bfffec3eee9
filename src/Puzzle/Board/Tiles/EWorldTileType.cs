namespace GameLib.Puzzle;

/// <summary>The kinds of pieces that a board is put together from.</summary>
public enum EWorldTileType
{
    None = -1,
    /// <summary>A cell that holds blocks.</summary>
    Ground_C,
    /// <summary>Marks a cell where blocks are hidden: behind a spawn spot, or at the mouth of a warp. It has no picture of its own.</summary>
    Ground_Mask,
    Ground_Outline,
    Ground_Outline_Danger,
    /// <summary>Marks a cell that can be hit while an item is aimed; all others are darkened. It has no picture of its own.</summary>
    Ground_VisibleMask,
    Rail,
}
