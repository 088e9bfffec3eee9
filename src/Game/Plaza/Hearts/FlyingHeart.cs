using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>A heart on its way from who gave it to the gauge, in a wide curve.</summary>
public sealed class FlyingHeart : UiPart
{
    private const float FlightSeconds = 1, GrowSeconds = 0.4f, ShrinkSeconds = 0.5f;

    /// <summary>How far a heart from the right part of the canvas swings out to the left, as a share of the canvas' height.</summary>
    private const float SwingLeft = -0.58f;

    /// <summary>How far any other heart swings out to the right, as a share of the canvas' height.</summary>
    private const float SwingRight = 0.42f;

    /// <summary>How much higher or lower than usual a heart may fly by chance, as a share of the canvas' height.</summary>
    private const float Wander = 0.4f;

    /// <summary>How far a heart swings up at first and down later, as a share of the canvas' height.</summary>
    private const float Rise = 0.25f;

    public void Fly(Vector2 from, Vector2 to, Action arrived)
    {
        var height = Object.GetAbove<Canvas>()!.Box.Height;
        var swing = from.X > height * -SwingLeft ? SwingLeft : SwingRight;
        var first = from + new Vector2(swing, Chance() + Rise) * height;
        var second = from + new Vector2(swing, Chance() - Rise) * height;
        Object.Vary(0, 1, FlightSeconds, share =>
        {
            var back = 1 - share;
            Box.Offset = back * back * back * from + 3 * back * back * share * first + 3 * back * share * share * second + share * share * share * to;
        }).Ease(Ease.InOutCubic).OnEnd(() =>
        {
            arrived();
            Object.Destroy();
        });
        Object.ScaleTo(1.5f, GrowSeconds).OnEnd(() => Object.ScaleTo(0.1f, ShrinkSeconds));
    }

    protected override void Build() => this.Size(64, 64).AddImage(UIIconHelper.instance.GetIcon(EPresentType.HEART, _is_obtain: false), "Heart").Untouchable().Fill();

    private float Chance() => (World.LooksRandom.NextSingle() * 2 - 1) * Wander;
}
