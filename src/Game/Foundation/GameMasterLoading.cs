namespace GameLib.Foundation;

/// <summary>The system's own loading screen, without a counter. It stays until it is taken away.</summary>
public sealed class GameMasterLoading : LoadingScreen
{
    protected override void Began()
    {
        SetTip();
        View.Progress = null;
    }
}
