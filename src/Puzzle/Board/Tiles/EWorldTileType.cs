namespace GameLib.Puzzle;

/// <summary>The kinds of pieces that a board is put together from.</summary>
public enum EWorldTileType
{
    None = -1,
    /// <summary>A cell that holds blocks.</summary>
    Ground_C,
    /// <summary>Hides blocks behind a spawn spot or the mouth of a warp.</summary>
    Ground_Mask,
    Ground_Outline,
    Ground_Outline_Danger,
    /// <summary>Darkens a cell while the player aims an item.</summary>
    Ground_VisibleMask,
    Rail,
}
