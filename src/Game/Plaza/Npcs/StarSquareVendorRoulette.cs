using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Plaza;

/// <summary>Blueprints that roll past a window, slow down, and stop at the one that is really on offer.</summary>
public sealed class StarSquareVendorRoulette : UiPart, IUpdated
{
    /// <summary>How fast the blueprints roll at the start, in units a second.</summary>
    private const float INIT_ROULETTE_SPEED = 4000;

    /// <summary>How slow the blueprints must be before they stop, in units a second.</summary>
    private const float MIN_ROULETTE_SPEED = 650;

    /// <summary>How much speed the blueprints lose each second, in units a second.</summary>
    private const float DECELERATION = 1200;

    /// <summary>How long the blueprints roll at full speed.</summary>
    private const float FullSpeedSeconds = 0.5f;

    /// <summary>How many blueprints click in the sound of the start. They pass too fast for clicks that have to wait for the next frame.</summary>
    private const int RattledSlots = 40;

    /// <summary>How far the wheel would swing past the offer without any friction, in units.</summary>
    private const float Swing = 30;

    /// <summary>How long the wheel swings at the end.</summary>
    private const float SwingSeconds = 0.35f;

    private const float SlotHeight = 210;

    private readonly List<UIPartsPanel> slots = [];
    private int real;
    private float way, speed, braking, stop;
    private Action? viewProduct;

    private float Round => slots.Count * SlotHeight;

    /// <summary>Rolls, and runs the callback when it stands at the offer.</summary>
    public void StartRolling(IReadOnlyList<int> _ids, int _real, Action _stopped)
    {
        Fill(_ids, _real);
        speed = INIT_ROULETTE_SPEED;
        braking = -FullSpeedSeconds;
        stop = float.PositiveInfinity;
        viewProduct = _stopped;
    }

    /// <summary>Shows the offer without any rolling.</summary>
    public void ShowAtOnce(IReadOnlyList<int> _ids, int _real)
    {
        Fill(_ids, _real);
        (speed, viewProduct) = (0, null);
        Place(-real * SlotHeight);
    }

    public void Update()
    {
        if (speed <= 0) return;
        var (delta, former) = (World.Clock.Delta, speed);
        braking += delta;
        if (braking > 0 && speed > MIN_ROULETTE_SPEED)
        {
            speed = MathF.Max(MIN_ROULETTE_SPEED, speed - DECELERATION * MathF.Min(braking, delta));
            // Once it is slow, the offer passes the bottom once more before it stops.
            if (speed <= MIN_ROULETTE_SPEED) stop = (MathF.Ceiling((way + real * SlotHeight) / Round - 0.5f) + 1) * Round - real * SlotHeight;
        }
        var next = way + (former + speed) / 2 * delta;
        if (MathF.Round(next / SlotHeight) > MathF.Max(RattledSlots, MathF.Round(way / SlotHeight))) SoundManager.PlayOneShot(ESOUND_EFFECT.star_square_vendor_click);
        // The wheel stops on the offer even when a frame steps past it.
        var isOver = next >= stop;
        Place(isOver ? stop : next);
        if (!isOver) return;
        speed = 0;
        Object.Vary(0, 1, SwingSeconds, share => Place(stop + Swing * (1 - share) * MathF.Sin(MathF.PI * share)));
        viewProduct?.Invoke();
    }

    protected override void Build() => Object.Add<ClipBox>();

    private void Fill(IReadOnlyList<int> ids, int index)
    {
        while (slots.Count < ids.Count) slots.Add(this.AddPart(new UIPartsPanel()).Scale(1.5f));
        for (var i = 0; i < ids.Count; i++) slots[i].Set(ids[i]);
        real = index;
        Object.CancelTweens();
        Place(0);
    }

    private void Place(float to)
    {
        way = to;
        for (var i = 0; i < slots.Count; i++)
        {
            var at = (way + i * SlotHeight) % Round;
            if (at < -Round / 2) at += Round;
            if (at > Round / 2) at -= Round;
            slots[i].At(0, -at);
        }
    }
}
