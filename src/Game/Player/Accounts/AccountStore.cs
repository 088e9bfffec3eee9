namespace GameLib;

/// <summary>What opens the player's accounts, in a file that nobody else can read.</summary>
public sealed class AccountStore : IDisposable
{
    /// <summary>In memory until the game has a folder for the player's data.</summary>
    public LocalStore Values { get; set; } = new();

    public void Dispose() => Values.Dispose();
}
