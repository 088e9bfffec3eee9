namespace GameLib.Tests;

/// <summary>A way to the server on which answers can get lost.</summary>
internal interface IHearing
{
    /// <summary>Whether the game has heard of everything that the server did.</summary>
    bool IsHeard { get; }
}
