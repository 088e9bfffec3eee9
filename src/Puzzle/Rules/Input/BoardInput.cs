/*
 * Connects a reader of touches to Fingers for as long as it is shown, and gives it the tests and
 * conversions it needs. Derived classes receive the events through Down, Held, Up and Tap, and ask
 * IsIgnored and PlaceOf themselves.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The base of the readers of the board's touches: the camera, and the interface that may lie above.</summary>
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

    /// <summary>
    /// The two switches work separately: a finger that slid from the board onto the interface is
    /// ignored only through IgnoreIfOverGui.
    /// </summary>
    protected bool IsIgnored(Finger finger) => IgnoreIfOverGui && finger.IsOverGui || IgnoreIfStartedOverGui && finger.StartedOverGui;

    protected Vector3 PlaceOf(Finger finger) => PlaceOf(finger.ScreenPosition);

    /// <summary>
    /// Without a camera the pixel itself serves as the place.
    /// </summary>
    protected Vector3 PlaceOf(Vector2 pixel) => puzzleCamera?.ToWorld(pixel) is { } place ? place with { Z = 0 } : new Vector3(pixel, 0);

    protected override void OnShow()
    {
        var fingers = Fingers.instance;
        fingers.OnDown += Down;
        fingers.OnSet += Held;
        fingers.OnUp += Up;
        fingers.OnTap += Tap;
    }

    /// <summary>
    /// An override must call this base method, or the handlers stay subscribed while hidden.
    /// </summary>
    protected override void OnHide()
    {
        if (World.Find<Fingers>() is not { } fingers) return;
        fingers.OnDown -= Down;
        fingers.OnSet -= Held;
        fingers.OnUp -= Up;
        fingers.OnTap -= Tap;
    }

    protected abstract void Down(Finger finger);

    protected virtual void Held(Finger finger) { }

    protected abstract void Up(Finger finger);

    protected virtual void Tap(Finger finger) { }
}
