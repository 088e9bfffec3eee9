namespace GameLib.Foundation;

/// <summary>Covers the change from one scene to the next, and counts to a hundred meanwhile.</summary>
public sealed class UILoading : LoadingScreen
{
    /// <summary>How long after the start the tip appears.</summary>
    private const float TipSeconds = 0.2f;

    private const float CountTime = 0.7f;

    /// <summary>How far the counter runs by itself, in percent; the scene reports the rest.</summary>
    private const float OwnShare = 50;

    private Action? complteCallback;
    private int progress, sceneProgress;

    /// <summary>The scene's own part of the counter, from 0 to 50.</summary>
    public void LoadingProgress(int pProgress)
    {
        sceneProgress = pProgress;
        if (!IsComplete) View.Progress = pProgress + progress;
    }

    /// <summary>Lets the screen leave. The callback runs when it has.</summary>
    public void Complete(Action? pCallback)
    {
        (IsComplete, complteCallback) = (true, pCallback);
        View.Progress = 100;
    }

    protected override void Began()
    {
        progress = 0;
        sceneProgress = 0;
        complteCallback = null;
        View.IsTipShown = false;
        View.Progress = null;
    }

    protected override void Moved(float from, float to)
    {
        if (to < TipSeconds) return;
        if (from < TipSeconds) SetTip();
        progress = (int)MathF.Round(OwnShare * Ease.OutExpo.At(MathF.Min(1, (to - TipSeconds) / CountTime)));
        LoadingProgress(sceneProgress);
    }

    protected override void End()
    {
        base.End();
        complteCallback?.Invoke();
    }
}
