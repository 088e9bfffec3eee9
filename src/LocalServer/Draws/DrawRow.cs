namespace GameLib.LocalServer;

/// <summary>Something that may be drawn out of a pool.</summary>
internal struct DrawRow
{
    public string pool;

    /// <summary>How likely it is, compared with the pool's other rows.</summary>
    public int weight;

    /// <summary>The quality grade, from 0 to 3.</summary>
    public int grade;

    /// <summary>An EPresentType, and how much; 0 for any part, motion or blueprint of the grade. An event pack's code stands for the garments of its sets.</summary>
    public int type, value;
}
