namespace GameLib.Puzzle;

/// <summary>
/// One life of a block, for whoever acts on it later: the same object may have left the board by then and serve
/// somewhere else.
/// </summary>
public readonly struct BlockRental(BaseBlock block)
{
    private readonly BaseBlock block = block;
    private readonly Rental rental = Rental.Of(block);

    /// <summary>The block; null once it was returned to its pool.</summary>
    public BaseBlock? Current => rental.IsCurrent ? block : null;
}
