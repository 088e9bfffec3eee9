using System.Numerics;
using R3;

namespace GameLib.Engine;

/// <summary>Shrinks under the finger within the same frame, springs back, and tells of clicks.</summary>
public class Button : UiPart, IPressed, IUpdated
{
    private const float PressedScale = 0.92f;

    /// <summary>How fast the button shrinks under the finger, as a share of the remaining way per second.</summary>
    private const float PressSpeed = 40;

    /// <summary>The pull of the spring that brings the button back, for a mass of one.</summary>
    private const float Stiffness = 700;

    /// <summary>The friction of the spring that brings the button back, for a mass of one.</summary>
    private const float Friction = 22;

    private static readonly Vector4 disabledTint = new(0.66f, 0.66f, 0.74f, 1);

    private Subject<Unit>? clicks, presses;
    private Vector3 restScale;
    private float squash = 1, speed;
    private bool isHeld, isMoving;
    private Vector4 enabledTint = Vector4.One;
    private Material? enabledMaterial;

    /// <summary>The face, if there is one.</summary>
    public Image? Image { get; set; }

    /// <summary>The text on the face, if it was made with one.</summary>
    public Label? Label { get; internal set; }

    public string Text
    {
        get => Label?.Text ?? "";
        set => Label?.Text = value;
    }

    /// <summary>When off, the button looks dull and swallows touches.</summary>
    public bool IsInteractable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshLook();
        }
    } = true;

    /// <summary>Whether the button looks the same while it is off, as if it merely had nothing to offer.</summary>
    public bool KeepsLook { get; set; }

    /// <summary>Whether it moves under the finger.</summary>
    public bool IsSpringy { get; set; } = true;

    /// <summary>How long it takes no press when it has come up under a resting pointer, in real seconds. If it closes a window, so does what it uncovers.</summary>
    public float Surprise { get; set; } = UiInput.Surprise;

    /// <summary>In real seconds of the world's clock.</summary>
    public double ShownAt { get; private set; }

    public Observable<Unit> Clicks => Stream(ref clicks);

    /// <summary>Publishes each press as soon as the finger comes down. <see cref="Clicks"/> waits until it is lifted.</summary>
    public Observable<Unit> Presses => Stream(ref presses);

    public Button OnClick(Action action)
    {
        Clicks.Subscribe(action, static (_, run) => run());
        return this;
    }

    public Button OnPress(Action action)
    {
        Presses.Subscribe(action, static (_, run) => run());
        return this;
    }

    /// <summary>Clicks it as the player would.</summary>
    public void Click()
    {
        if (!IsInteractable || !IsRunning) return;
        Clicked();
        clicks?.OnNext(Unit.Default);
    }

    void IPressed.Pressed(in Touch touch)
    {
        if (!IsInteractable) return;
        isHeld = true;
        if (IsSpringy && !isMoving) (isMoving, restScale) = (true, Object.LocalScale);
        presses?.OnNext(Unit.Default);
    }

    void IPressed.Released(in Touch touch, bool isClick)
    {
        var wasHeld = isHeld;
        isHeld = false;
        if (isClick && wasHeld) Click();
    }

    void IUpdated.Update()
    {
        if (!isMoving) return;
        // In real time, since popups open while the game stands still.
        var seconds = MathF.Min(World.Clock.RealDelta, 0.05f);
        if (isHeld)
        {
            speed = 0;
            squash += (PressedScale - squash) * MathF.Min(1, PressSpeed * seconds);
        }
        else
        {
            const int steps = 8;
            for (var i = 0; i < steps; i++)
            {
                speed += ((1 - squash) * Stiffness - speed * Friction) * seconds / steps;
                squash += speed * seconds / steps;
            }
            if (MathF.Abs(1 - squash) < 0.001f && MathF.Abs(speed) < 0.02f) Rest();
        }
        if (isMoving) Object.LocalScale = restScale * squash;
    }

    protected virtual void Clicked() { }

    protected override void Build()
    {
        if (!IsInteractable) RefreshLook();
    }

    protected override void OnShow() => ShownAt = World.Clock.RealTime;

    protected override void OnHide()
    {
        isHeld = false;
        if (isMoving) Rest();
    }

    private void Rest()
    {
        squash = 1;
        speed = 0;
        isMoving = false;
        Object.LocalScale = restScale;
    }

    private void RefreshLook()
    {
        if (Object == null) return;
        var look = Object.GetOrAdd<DrawGroup>();
        if (!IsInteractable) (enabledTint, enabledMaterial) = (look.Tint, Image?.Material);
        // The button may fade meanwhile.
        look.Tint = (IsInteractable || KeepsLook ? enabledTint : enabledTint * disabledTint) with { W = look.Tint.W };
        Image?.Material = IsInteractable || KeepsLook ? enabledMaterial : World.Single<Skin>().Disabled;
    }
}
