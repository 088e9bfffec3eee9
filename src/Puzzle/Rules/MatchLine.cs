namespace GameLib.Puzzle;

/// <summary>How many blocks of a colour a search met, and the first four of them.</summary>
internal struct MatchLine
{
    public int Count { get; private set; }

    public BaseBlock? First { get; private set; }

    public BaseBlock? Second { get; private set; }

    public BaseBlock? Third { get; private set; }

    public BaseBlock? Fourth { get; private set; }

    public void Add(BaseBlock block)
    {
        switch (Count++)
        {
            case 0: First = block; break;
            case 1: Second = block; break;
            case 2: Third = block; break;
            case 3: Fourth = block; break;
        }
    }
}
