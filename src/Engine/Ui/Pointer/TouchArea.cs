using System.Numerics;
using R3;

namespace GameLib.Engine;

/// <summary>Hands the touches of a box to whoever listens. Without a picture it is invisible and still stops the pointer.</summary>
public sealed class TouchArea : UiPart, ITouchable, IPressed, IDragged
{
    private Subject<Touch>? presses, clicks, dragBegins, drags, dragEnds;

    public bool IsTouchable { get; set; } = true;

    public Observable<Touch> Presses => Stream(ref presses);

    public Observable<Touch> Clicks => Stream(ref clicks);

    public Observable<Touch> DragBegins => Stream(ref dragBegins);

    public Observable<Touch> Drags => Stream(ref drags);

    public Observable<Touch> DragEnds => Stream(ref dragEnds);

    void IPressed.Pressed(in Touch touch) => presses?.OnNext(touch);

    void IPressed.Released(in Touch touch, bool isClick)
    {
        if (isClick) clicks?.OnNext(touch);
    }

    // Unless somebody listens, a drag belongs to the list around it.
    bool IDragged.TakesDrag(Vector2 way) => (dragBegins ?? drags ?? dragEnds) != null;

    void IDragged.DragBegan(in Touch touch) => dragBegins?.OnNext(touch);

    void IDragged.Dragged(in Touch touch) => drags?.OnNext(touch);

    void IDragged.DragEnded(in Touch touch) => dragEnds?.OnNext(touch);
}
