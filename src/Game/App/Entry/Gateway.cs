namespace GameLib;

/// <summary>Where the game finds its servers. Its own one starts beside the pictures, so the address may come a moment later.</summary>
public sealed class Gateway
{
    public string Address { get; private set; } = GameConfiguration.LOCAL_REMOTE_GATE_URI;

    public bool IsReady { get; private set; } = true;

    /// <summary>Has everybody wait for an address that is being found.</summary>
    public void Await(Task<string> finding)
    {
        IsReady = false;
        var world = World.Current;
        finding.ContinueWith(found => world.Post(() =>
        {
            if (found.IsCompletedSuccessfully) Address = found.Result;
            else Log.Error("The game's own server did not start", found.Exception!);
            IsReady = true;
        }), TaskScheduler.Default);
    }
}
