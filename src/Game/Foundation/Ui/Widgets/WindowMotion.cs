namespace GameLib.Foundation;

/// <summary>Animates windows as they open and close. In real time, since questions are asked while the game is paused, too.</summary>
public static class WindowMotion
{
    /// <summary>The longest wait for a window's pictures.</summary>
    private const float PicturesTimeoutSeconds = 0.4f;

    private static ClosingWindows Closing => World.Current.Single<ClosingWindows>();

    /// <summary>Grows from nothing. Its buttons can't be touched until it is open.</summary>
    public static void SpringOpen(this IUi window, Action? then = null)
    {
        // The window is closing because of a choice made in it, which comes first.
        if (Closing.LeadsOn(window.Box.Object)) return;
        window.Scale(0);
        var opening = window.Spring(1, Ease.OutBack).OnEnd(() =>
        {
            window.Group().IsInteractable = true;
            then?.Invoke();
        });
        // The window waits for its pictures. It would open in pieces otherwise, as the graphics card gets them one after another.
        var uploads = World.Current.Single<Uploads>();
        if (!uploads.HasDevice) return;
        Log.Info($"Window {window.Box.Object.Parent?.Name}");
        opening.Delay(PicturesTimeoutSeconds);
        // Posted to the next frame, because lists don't have their rows before that.
        World.Current.Post(() => uploads.Prepare(PicturesOf(window), () => opening.Delay(0)));
    }

    /// <summary>Closes a window, unless it is closing already.</summary>
    /// <param name="gone">Runs when the window has shrunk to nothing, to take it away.</param>
    /// <param name="then">Runs after that, also if the window was closing already, unless an earlier call has given a callback.</param>
    public static void SpringClosed(this IUi window, Action gone, Action? then = null) =>
        Closing.Close(window.Box.Object, () => window.Spring(0, Ease.InBack).OnEnd(gone), then);

    /// <summary>Fades a window out while the next one darkens the screen. If it closed first, the screen would light up for a moment between the two.</summary>
    public static void GiveWay(this IUi window) =>
        window.Group().FadeTo(0, CommonModulesInstance.tweenTime).OnEnd(() => window.Box.Object.IsShown = false);

    private static IEnumerable<Picture> PicturesOf(IUi window)
    {
        var images = new List<Image>();
        window.Box.Object.GetAllBelow(images);
        return images.Where(static image => image.Object.IsVisible).Select(static image => image.Picture).OfType<Picture>();
    }

    private static Tween Spring(this IUi window, float scale, Ease ease)
    {
        window.Group().IsInteractable = false;
        window.Box.Object.CancelTweens();
        return window.Box.Object.ScaleTo(scale, CommonModulesInstance.tweenTime).Ease(ease).RealTime();
    }
}
