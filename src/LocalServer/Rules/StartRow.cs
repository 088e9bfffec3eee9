namespace GameLib.LocalServer;

/// <summary>Something that new players begin with.</summary>
internal struct StartRow
{
    /// <summary>"m", "f", or "p" for both.</summary>
    public string sex;

    public int type, value;

    /// <summary>The letter of the place where it is worn; empty when it lies in the closet.</summary>
    public string wear;
}
