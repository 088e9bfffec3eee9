namespace GameLib.Wire;

/// <summary>A move on the board that a lesson shows.</summary>
public struct STutorialSwipe
{
    public int id;

    /// <summary>Its place among the moves of the lesson.</summary>
    public int count;

    // The cell of the block, and the way it goes.
    public int x;
    public int y;
    public int wayX;
    public int wayY;

    /// <summary>The cells that match with it: pairs of numbers, separated by commas.</summary>
    public string cells { readonly get => field ?? ""; set; }
}
