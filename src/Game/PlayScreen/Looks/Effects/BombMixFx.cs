/*
 * Animates two bomb pictures each time the effect is shown. OnWake makes the two sprites,
 * SetCombinedBombs gives them their pictures, and OnShow starts the same movement for both on
 * opposite sides of the centre.
 */
using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The pictures of two bombs, which swing apart and crash into each other.</summary>
public sealed class BombMixFx(bool isUpright) : Component
{
    private const float Seconds = 0.45f;
    private const float Distance = 0.5f;
    private const float RunUp = 0.85f;
    private const float RunUpShare = 0.45f;
    private const float Swollen = 1.15f;

    private Sprite left = null!, right = null!;

    /// <param name="_bomb1_id">The left or upper one.</param>
    public void SetCombinedBombs(EBlockProductID _bomb1_id, EBlockProductID _bomb2_id)
    {
        left.Picture = BlockSpriteHelper.instance.GetSprite(_bomb1_id);
        right.Picture = BlockSpriteHelper.instance.GetSprite(_bomb2_id);
    }

    protected override void OnWake()
    {
        left = new SceneObject("Left", Object).Add<Sprite>();
        right = new SceneObject("Right", Object).Add<Sprite>();
    }

    protected override void OnShow()
    {
        var side = isUpright ? Vector3.UnitY : -Vector3.UnitX;
        Crash(left, side);
        Crash(right, -side);
    }

    /// <summary>
    /// Each half starts 0.5 from the centre, swings out to 0.85 in about 0.2 seconds while it
    /// swells, then rushes back in the remaining 0.25. It turns transparent on arrival, so tint,
    /// place and scale are all reset at the start for the next showing.
    /// </summary>
    private static void Crash(Sprite half, Vector3 side)
    {
        var o = half.Object;
        o.CancelTweens();
        half.Tint = Vector4.One;
        (o.LocalPosition, o.LocalScale) = (side * Distance, Vector3.One);
        o.MoveLocal(side * RunUp, Seconds * RunUpShare).Ease(Ease.OutCubic);
        o.ScaleTo(Swollen, Seconds * RunUpShare);
        o.MoveLocal(Vector3.Zero, Seconds * (1 - RunUpShare)).Delay(Seconds * RunUpShare).Ease(Ease.InCubic)
            .OnEnd(() => half.Tint = Vector4.Zero);
    }
}
