using GameLib.Foundation;

namespace GameLib.App;

/// <summary>The address of the server that the game connects to first. It may become known a moment after the start.</summary>
public sealed class Gateway
{
    public string Address { get; private set; } = GameConfiguration.LOCAL_REMOTE_GATE_URI;

    public bool IsReady { get; private set; } = true;

    /// <summary>Sets an address that is still being determined. Requests wait for it.</summary>
    public void Await(Task<string> finding)
    {
        IsReady = false;
        var world = World.Current;
        finding.ContinueWith(found => world.Post(() =>
        {
            if (found.IsCompletedSuccessfully) Address = found.Result;
            else Log.Error("The game's own server did not start", found.Exception!);
            IsReady = true;
        }), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }
}
