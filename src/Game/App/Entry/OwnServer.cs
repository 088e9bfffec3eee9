using GameLib.LocalServer;

namespace GameLib;

/// <summary>
/// The servers that come with the game. They start beside the pictures, on a port of their own, unless a setting names
/// others; nobody has to know that they exist.
/// </summary>
public sealed class OwnServer : IDisposable
{
    /// <summary>Names another gateway, for games that share a server.</summary>
    public const string Variable = "ENCORE_SERVER";

    private Task<GameServer>? starting;

    /// <param name="folder">Where the player's data is kept.</param>
    public void Start(string folder)
    {
        var gateway = World.Current.Single<Gateway>();
        if (Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } other)
        {
            gateway.Await(Task.FromResult(other.TrimEnd('/')));
            return;
        }
        Directory.CreateDirectory(folder);
        var bundles = World.Current.Single<BundleFolders>().Installed;
        starting = Task.Run(() => GameServer.Start(new ServerOptions
        {
            DataFile = Path.Combine(folder, "server.db"),
            Bundles = bundles,
            Log = static note => Log.Warning(note),
        }));
        gateway.Await(AddressOf(starting));
    }

    /// <summary>What it has confirmed is kept already; this only says goodbye.</summary>
    public void Dispose()
    {
        if (starting is { IsCompletedSuccessfully: true }) starting.Result.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(2));
    }

    private static async Task<string> AddressOf(Task<GameServer> starting) => (await starting.ConfigureAwait(false)).Address;
}
