using System.Numerics;

namespace GameLib.Tutorial;

/// <summary>A finger that taps on something, or shows how a block is swiped.</summary>
public sealed class TutorialFinger : UiPart
{
    private const float SwipeSeconds = 1.5f, TapSeconds = 0.8f;

    private const float Swing = 9;

    private const float Width = 96;

    /// <summary>The length of the hand, including its swing.</summary>
    private const float Length = 108 + Swing;

    /// <summary>How far the tip of the hand reaches into what it points at, at most to the middle: over a button's edge, but not over its name.</summary>
    private const float Reach = 14;

    /// <summary>The ways in which the hand can point, the most natural first.</summary>
    private static readonly Vector2[] sides = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    private Image hand = null!;
    private Vector2 toward, tip;
    private float hop;
    private bool isTapping;

    /// <summary>Whether a point of the lesson's canvas lies on the hand while it taps on something.</summary>
    public bool IsTappingAt(Vector2 point) => Object.IsShown && isTapping && HandAt(tip, toward).Contains(point);

    /// <summary>Has the hand tap on the edge of an area of the lesson's canvas, from the side on which it hides least.</summary>
    public void Tap(Rect target, Func<Rect, float> hidden)
    {
        (toward, isTapping) = (sides.MinBy(side => hidden(HandAt(Edge(target, side), side))), true);
        var share = (float)(World.Clock.RealTime % TapSeconds / TapSeconds);
        hand.Opacity(1);
        Put(Edge(target, toward) - toward * (Swing * MathF.Abs(MathF.Sin(share * MathF.PI))));
    }

    /// <summary>Shows how to swipe a block, from its middle.</summary>
    public void Swipe(Vector2 place, Vector2 way)
    {
        (toward, isTapping) = (sides[0], false);
        var share = (float)(World.Clock.RealTime % SwipeSeconds / SwipeSeconds);
        hand.Opacity(Math.Clamp((1 - share) * 6, 0, 1) * Math.Clamp(share * 8, 0, 1));
        Put(place + way * Eased(Math.Clamp((share - 0.25f) * 2, 0, 1)));
    }

    /// <summary>Makes the hand hop, to draw the eye of a player who touches something else.</summary>
    public void Hop() => hop = 1;

    protected override void Build()
    {
        this.Size(0, 0);
        hand = this.AddImage("lesson_hand").Untouchable().At(10, -52).Size(96, 110);
        hand.KeepsShape = true;
    }

    private static Vector2 Edge(Rect target, Vector2 toward) => target.Center - toward * Vector2.Max(Vector2.Zero, target.Size / 2 - new Vector2(Reach));

    private static Rect HandAt(Vector2 tip, Vector2 toward)
    {
        var size = Vector2.Lerp(new Vector2(Width), new Vector2(Length), Vector2.Abs(toward));
        return new Rect(tip - (toward * Length + size) / 2, size);
    }

    private void Put(Vector2 place)
    {
        tip = place;
        Object.IsShown = true;
        hop = MathF.Max(0, hop - World.Clock.RealDelta * 2.5f);
        Box.Offset = tip - toward * (34 * MathF.Abs(MathF.Sin(hop * MathF.PI * 2)));
        Object.LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-toward.X, toward.Y));
    }

    private static float Eased(float share) => 1 - MathF.Pow(1 - share, 3);
}
