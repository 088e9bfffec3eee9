using System.Numerics;

namespace GameLib;

/// <summary>What the readers of the board's touches have in common: the camera, and the interface that may lie above.</summary>
public abstract class BoardInput<T> : SingleComponent<T> where T : BoardInput<T>, new()
{
    /// <summary>Shows the board; the one called PuzzleCamera unless another is set.</summary>
    public Camera? puzzleCamera
    {
        get => field.Live() ?? (field = World.Scenes.Active.Find("PuzzleCamera")?.Get<Camera>());
        set;
    }

    public bool IgnoreIfOverGui { get; set; } = true;

    public bool IgnoreIfStartedOverGui { get; set; } = true;

    protected bool IsIgnored(Finger finger) => IgnoreIfOverGui && finger.IsOverGui || IgnoreIfStartedOverGui && finger.StartedOverGui;

    protected Vector3 PlaceOf(Finger finger) =>
        puzzleCamera?.ToWorld(finger.ScreenPosition) is { } place ? place with { Z = 0 } : new Vector3(finger.ScreenPosition, 0);

    protected sealed override void OnShow() => Listen(Fingers.instance, true);

    protected sealed override void OnHide()
    {
        if (World.Find<Fingers>() is { } fingers) Listen(fingers, false);
    }

    protected abstract void Listen(Fingers fingers, bool on);
}
