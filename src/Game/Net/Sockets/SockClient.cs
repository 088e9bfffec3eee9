using R3;

namespace GameLib;

/// <summary>A lasting connection to one of the servers. It can't connect yet.</summary>
public abstract class SockClient
{
    private readonly ReactiveProperty<ESockState> currentState = new(ESockState.Initial);

    public ReadOnlyReactiveProperty<ESockState> state => currentState;

    public event Action? Stopped;

    /// <summary>Ends the connection; one that has ended stays as it is.</summary>
    public void StopClient()
    {
        if (currentState.Value == ESockState.Disconnected) return;
        Stopped?.Invoke();
        if (currentState.Value == ESockState.Connected) currentState.Value = ESockState.Disconnected;
    }
}
