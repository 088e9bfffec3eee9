namespace GameLib.Puzzle;

/// <summary>Follows the pointer as a finger: down, held, up, and how many times in quick succession.</summary>
public sealed class Fingers : SingleComponent<Fingers>, IUpdated
{
    /// <summary>Taps that follow each other within this time are counted together.</summary>
    private const float SuccessionSeconds = 0.3f;

    private Finger? held;
    private double tapTime = double.MinValue;
    private int taps;

    public event Action<Finger>? OnDown, OnSet, OnUp, OnTap;

    public void Update()
    {
        var input = World.Input;
        var now = World.Clock.RealTime;
        if (input.PointerPressed)
        {
            if (now - tapTime > SuccessionSeconds) taps = 0;
            held = new Finger(0, input.Pointer, IsOverGui) { TapCount = taps + 1 };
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
        if (input.WasInterrupted) return;
        (taps, tapTime) = (lifted.TapCount, now);
        OnTap?.Invoke(lifted);
    }

    private bool IsOverGui => World.Single<UiInput>().IsPointerOver;
}
