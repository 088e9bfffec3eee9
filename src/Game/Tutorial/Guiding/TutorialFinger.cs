using System.Numerics;

namespace GameLib;

/// <summary>A finger that taps on something, or shows how a block is swiped.</summary>
public sealed class TutorialFinger : UiPart
{
    private const float SwipeSeconds = 1.5f, TapSeconds = 0.8f;

    private Image hand = null!;
    private float hop;

    /// <summary>Points at a place, or moves from it along a way; in the units of the lesson's own canvas.</summary>
    public void Set(Vector2 place, Vector2 way)
    {
        Object.IsShown = true;
        var time = World.Clock.RealTime;
        var isSwipe = way != Vector2.Zero;
        var share = (float)(time % (isSwipe ? SwipeSeconds : TapSeconds) / (isSwipe ? SwipeSeconds : TapSeconds));
        var moved = isSwipe ? way * Eased(Math.Clamp((share - 0.25f) * 2, 0, 1)) : new Vector2(0, -9 * MathF.Abs(MathF.Sin(share * MathF.PI)));
        hand.Opacity(isSwipe ? Math.Clamp((1 - share) * 6, 0, 1) * Math.Clamp(share * 8, 0, 1) : 1);
        hop = MathF.Max(0, hop - World.Clock.RealDelta * 2.5f);
        Box.Offset = place + moved + new Vector2(0, 34 * MathF.Abs(MathF.Sin(hop * MathF.PI * 2)));
    }

    /// <summary>Draws the eye of who touches something else.</summary>
    public void Hop() => hop = 1;

    protected override void Build()
    {
        this.Size(0, 0);
        hand = this.AddImage("lesson_hand").Untouchable().At(10, -52).Size(96, 110);
        hand.KeepsShape = true;
    }

    private static float Eased(float share) => 1 - MathF.Pow(1 - share, 3);
}
