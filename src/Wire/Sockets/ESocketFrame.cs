namespace GameLib;

/// <summary>What the next bytes of a connection are.</summary>
public enum ESocketFrame
{
    Whole,

    /// <summary>More has to come.</summary>
    Partial,

    /// <summary>Not a frame at all.</summary>
    Broken,
}
