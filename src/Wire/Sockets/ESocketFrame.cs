namespace GameLib.Wire;

/// <summary>The kinds of frame on a connection.</summary>
public enum ESocketFrame
{
    Whole,

    /// <summary>More has to come.</summary>
    Partial,

    /// <summary>Not a frame at all.</summary>
    Broken,
}
