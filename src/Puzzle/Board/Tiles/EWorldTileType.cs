namespace GameLib.Puzzle;

/// <summary>The kinds of pieces that a board is put together from.</summary>
public enum EWorldTileType
{
    None = -1,
    /// <summary>A cell that holds blocks.</summary>
    Ground_C,
    /// <summary>Empty: what shows the board hides the blocks there, behind a spawn spot or at the mouth of a warp.</summary>
    Ground_Mask,
    Ground_Outline,
    Ground_Outline_Danger,
    /// <summary>Empty: what shows the aim of an item darkens the cell.</summary>
    Ground_VisibleMask,
    Rail,
}
