namespace GameLib;

/// <summary>What has become of a master's token.</summary>
public enum EMasterTokenState
{
    None,

    /// <summary>New stages have come since it was won.</summary>
    Extort,

    Exist,
}
