using System.Numerics;

namespace GameLib.Engine;

/// <summary>Shows where a scroll view stands, and moves it when dragged. It hides when everything fits.</summary>
public sealed class ScrollBar(ScrollView view) : UiPart, IDragged, ILateUpdated
{
    private const float ShortestHandle = 32;

    private float grabbed;

    /// <summary>A child of the bar.</summary>
    public UiBox Handle { get; internal set; } = null!;

    private float Room => Box.Height - Handle.Height;

    void ILateUpdated.LateUpdate()
    {
        var isNeeded = view.Range.Y > 0.5f;
        Show(isNeeded);
        if (!isNeeded) return;
        Handle.Height = MathF.Max(ShortestHandle, Box.Height * view.Box.Height / view.Content.Height);
        Handle.Offset = new Vector2(0, Math.Clamp(view.Position, 0, 1) * Room);
    }

    bool IDragged.TakesDrag(Vector2 way) => true;

    void IDragged.DragBegan(in Touch touch)
    {
        grabbed = view.Position;
        view.TellDrag();
    }

    void IDragged.Dragged(in Touch touch)
    {
        if (Room > 0) view.Position = grabbed + touch.DraggedIn(Box).Y / Room;
    }

    void IDragged.DragEnded(in Touch touch) { }

    /// <summary>Hides the bar at first: whether it is needed is known only when the contents have been measured.</summary>
    protected override void Build() => Show(false);

    /// <summary>Shows or hides what can be seen of the bar. The object itself must stay shown, to notice when the bar is needed again.</summary>
    private void Show(bool isNeeded)
    {
        Handle.Object.IsShown = isNeeded;
        Object.Get<Image>()?.IsEnabled = isNeeded;
    }
}
