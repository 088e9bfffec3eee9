namespace GameLib;

/// <summary>Whether the player holds the master's token.</summary>
public enum EMasterTokenState
{
    None,
    Extort,
    Exist,
}
