namespace GameLib.Foundation;

/// <summary>Animates windows as they open and close. In real time, since questions are asked while the game is paused, too.</summary>
public static class WindowMotion
{
    /// <summary>Grows from nothing. Its buttons can't be touched until it is open.</summary>
    public static void SpringOpen(this IUi window, Action? then = null)
    {
        window.Scale(0);
        window.Spring(1, Ease.OutBack).OnEnd(() =>
        {
            window.Group().IsInteractable = true;
            then?.Invoke();
        });
    }

    public static void SpringClosed(this IUi window, Action then) => window.Spring(0, Ease.InBack).OnEnd(then);

    private static Tween Spring(this IUi window, float scale, Ease ease)
    {
        window.Group().IsInteractable = false;
        window.Box.Object.CancelTweens();
        return window.Box.Object.ScaleTo(scale, CommonModulesInstance.tweenTime).Ease(ease).RealTime();
    }
}
