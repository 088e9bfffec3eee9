using System.Numerics;
using R3;

namespace GameLib.Engine;

/// <summary>
/// Moves contents that are larger than its box: by finger with inertia, by wheel, by bar, or by itself. They stretch past the ends like
/// rubber and come back, and fade at an edge beyond which there are more. What it shows belongs below <see cref="Content"/>.
/// </summary>
public sealed class ScrollView : UiPart, ITouchable, IDragged, IWheeled, IUpdated
{
    /// <summary>The width in which contents fade, as a share of the view's height.</summary>
    internal const float FadedShare = 1 / 16f;

    /// <summary>The speed lost to friction, as a share per second.</summary>
    private const float Friction = 2.2f;

    /// <summary>How fast it returns from beyond an end or glides to a goal, as a share of the way per second.</summary>
    private const float Pull = 14;

    private const float WheelStep = 90;

    /// <summary>Units per second below which it stands still.</summary>
    private const float Slowest = 8;

    /// <summary>Above this speed, in units per second, a press is meant to stop the contents, not for what passes below the finger.</summary>
    private const float Fast = 100;

    /// <summary>How much must lie beyond an end to count as hidden contents. Less is only margin.</summary>
    private const float LeastHidden = 12;

    private readonly bool isVertical, isHorizontal;
    private ClipBox clip = null!;
    private Subject<Unit>? dragBegins;
    private Vector2 speed, grabbed, dragged;
    private Vector2? goal;
    private bool isDragging;

    public ScrollView(bool isVertical = true, bool isHorizontal = false) =>
        (this.isVertical, this.isHorizontal) = (isVertical, isHorizontal);

    /// <summary>Tied to the upper left of the view, and as wide as it unless it scrolls sideways.</summary>
    public UiBox Content { get; private set; } = null!;

    public bool IsTouchable { get; set; } = true;

    public bool IsDragging => isDragging;

    /// <summary>Whether it still moves fast from a finger that has let go.</summary>
    internal bool IsFlying => speed.LengthSquared() > Fast * Fast;

    /// <summary>Raised when the contents or the bar are dragged.</summary>
    public Observable<Unit> DragBegins => Stream(ref dragBegins);

    /// <summary>How far it has been scrolled from the upper left, in units.</summary>
    public Vector2 Scrolled
    {
        get => Content.Offset * new Vector2(-1, 1);
        set => Content.Offset = value * new Vector2(-1, 1);
    }

    /// <summary>0 at the bottom and 1 at the top; contents that fit count as the top.</summary>
    public float Position
    {
        get => Range.Y > 0 ? 1 - Scrolled.Y / Range.Y : 1;
        set => JumpTo(Scrolled with { Y = (1 - value) * Range.Y });
    }

    /// <summary>How much of the contents lies outside the view.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, Content.Size - Box.Size);

    /// <summary>Jumps to a distance from the upper left, as far as the contents reach.</summary>
    public void JumpTo(Vector2 to)
    {
        (speed, goal) = (Vector2.Zero, null);
        var before = Scrolled;
        Scrolled = Within(to);
        // A finger that drags the contents goes on from there.
        grabbed += Scrolled - before;
    }

    bool IDragged.TakesDrag(Vector2 way)
    {
        var isUpright = MathF.Abs(way.Y) >= MathF.Abs(way.X);
        return isUpright && isVertical && Range.Y > 0 || !isUpright && isHorizontal && Range.X > 0;
    }

    void IDragged.DragBegan(in Touch touch)
    {
        isDragging = true;
        speed = Vector2.Zero;
        goal = null;
        grabbed = Scrolled;
        dragged = touch.In(Box);
        TellDrag();
    }

    void IDragged.Dragged(in Touch touch)
    {
        var before = Scrolled;
        var way = (touch.In(Box) - dragged) * new Vector2(isHorizontal ? -1 : 0, isVertical ? 1 : 0);
        var to = grabbed + way;
        var within = Within(to);
        Scrolled = within + Stretched(to - within);
        var seconds = MathF.Max(World.Clock.RealDelta, 0.001f);
        speed = Vector2.Lerp(speed, (Scrolled - before) / seconds, MathF.Min(1, seconds * 25));
    }

    void IDragged.DragEnded(in Touch touch) => isDragging = false;

    void IWheeled.Wheeled(float notches)
    {
        var way = isVertical ? new Vector2(0, -notches) : new Vector2(-notches, 0);
        (speed, goal) = (Vector2.Zero, Within((goal ?? Scrolled) + way * WheelStep));
    }

    void IUpdated.Update()
    {
        Move();
        Fade();
    }

    internal void TellDrag() => dragBegins?.OnNext(Unit.Default);

    protected override void Build()
    {
        clip = Object.GetOrAdd<ClipBox>();
        Content = new SceneObject("Content", Object).Add<UiBox>();
        Content.Hold = Content.Pivot = new Vector2(0, 1);
        Content.AnchorMin = new Vector2(0, isVertical ? 1 : 0);
        Content.AnchorMax = new Vector2(isHorizontal ? 0 : 1, 1);
        Content.SizeDelta = Vector2.Zero;
        Content.Offset = Vector2.Zero;
    }

    protected override void OnHide()
    {
        isDragging = false;
        speed = Vector2.Zero;
    }

    private void Move()
    {
        // In real time, since popups scroll while the game stands still.
        var seconds = World.Clock.RealDelta;
        if (isDragging)
        {
            // The speed fades while the finger rests, so that letting go then doesn't fling the contents.
            speed *= MathF.Exp(-Friction * 2 * seconds);
            return;
        }
        var at = Scrolled;
        var share = 1 - MathF.Exp(-Pull * seconds);
        if (goal is { } to)
        {
            at = Vector2.Distance(at, to) < 0.5f ? to : Vector2.Lerp(at, to, share);
            if (at == to) goal = null;
            Scrolled = at;
            return;
        }
        var within = Within(at);
        if (speed == Vector2.Zero && within == at) return;
        if (World.Input.PointerPressed && World.Single<UiInput>().IsPointerOver) speed = Vector2.Zero;
        speed *= MathF.Exp(-Friction * seconds);
        // Speed is lost quickly beyond an end.
        if (within.X != at.X) speed.X *= 1 - share;
        if (within.Y != at.Y) speed.Y *= 1 - share;
        if (speed.LengthSquared() < Slowest * Slowest) speed = Vector2.Zero;
        at += speed * seconds;
        within = Within(at);
        Scrolled = Vector2.Distance(at, within) < 0.5f ? within : Vector2.Lerp(at, within, share);
    }

    private void Fade()
    {
        var (before, after) = (Scrolled, Range - Scrolled);
        clip.Fades = new Margins(Width(before.X), Width(before.Y), Width(after.X), Width(after.Y));

        float Width(float hidden) => Math.Clamp(hidden - LeastHidden, 0, Box.Height * FadedShare);
    }

    private Vector2 Within(Vector2 place) => Vector2.Clamp(place, Vector2.Zero, Range);

    /// <summary>How far the contents follow a finger that pulls them past an end: the further it pulls, the less they follow.</summary>
    private Vector2 Stretched(Vector2 beyond) => new(Stretched(beyond.X, Box.Width), Stretched(beyond.Y, Box.Height));

    private static float Stretched(float beyond, float room) =>
        MathF.Sign(beyond) * (1 - 1 / (MathF.Abs(beyond) * 0.55f / MathF.Max(1, room) + 1)) * room;
}
