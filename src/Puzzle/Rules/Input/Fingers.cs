using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Follows the pointer as a finger: down, held, up and, when it was short, a tap.</summary>
public sealed class Fingers : SingleComponent<Fingers>, IUpdated
{
    private const float TapSeconds = 0.3f;
    private const float TapPixels = 30;

    private Finger? held;
    private double downTime;
    private double tapTime = double.MinValue;
    private int taps;

    public event Action<Finger>? OnDown, OnSet, OnUp, OnTap;

    public void Update()
    {
        var input = World.Input;
        var now = World.Clock.RealTime;
        if (input.PointerPressed)
        {
            if (now - tapTime > TapSeconds) taps = 0;
            held = new Finger(0, input.Pointer, IsOverGui) { TapCount = taps + 1 };
            downTime = now;
            OnDown?.Invoke(held);
        }
        if (held == null) return;
        held.ScreenPosition = input.Pointer;
        held.IsOverGui = IsOverGui;
        OnSet?.Invoke(held);
        if (!input.PointerReleased && input.IsPointerDown) return;
        var lifted = held;
        held = null;
        OnUp?.Invoke(lifted);
        if (now - downTime > TapSeconds || Vector2.Distance(lifted.StartScreenPosition, lifted.ScreenPosition) > TapPixels) return;
        (taps, tapTime) = (lifted.TapCount, now);
        OnTap?.Invoke(lifted);
    }

    private bool IsOverGui => World.Single<UiInput>().IsPointerOver;
}
