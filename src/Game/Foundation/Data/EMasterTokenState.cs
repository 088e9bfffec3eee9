namespace GameLib.Foundation;

/// <summary>The state of a master's token.</summary>
public enum EMasterTokenState
{
    None,

    /// <summary>Lost, because new stages have come since it was won.</summary>
    Extort,

    Exist,
}
