namespace GameLib.Player;

/// <summary>The credentials of the player's accounts, in a file that other users can't read.</summary>
public sealed class AccountStore : IDisposable
{
    /// <summary>In memory until the data folder is known.</summary>
    public LocalStore Values { get; set; } = new();

    public void Dispose() => Values.Dispose();
}
