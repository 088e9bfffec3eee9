using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>How two special blocks come together before the blast.</summary>
public static partial class CombinedBombAction
{
    private const float MixSeconds = 0.45f;
    private const float MetSize = 1.2f;
    private const float SwellShare = 0.2f;

    /// <summary>Shows how the pictures of two bombs melt into one, on the cell of the first.</summary>
    public static IEnumerator<Wait> BombCombiTween(BaseBlock _bomb1, BaseBlock _bomb2, float _duration = MixSeconds)
    {
        _bomb1.SetVisible(false);
        _bomb2.SetVisible(false);
        var (tile1, tile2) = (_bomb1.baseTile!, _bomb2.baseTile!);
        var isRow = tile1.LocalPlace.Y == tile2.LocalPlace.Y;
        var isInOrder = isRow ? tile1.LocalPlace.X < tile2.LocalPlace.X : tile1.LocalPlace.Y >= tile2.LocalPlace.Y;
        // The effect takes the left or upper bomb first.
        var (first, second) = isInOrder ? (_bomb1, _bomb2) : (_bomb2, _bomb1);
        Looks.Now.MixBombs(tile1.Object.Position, first.productID, second.productID, isRow);
        Looks.Now.Play(ESOUND_EFFECT.ingame_bomb_mix);
        yield return Wait.Seconds(_duration);
    }

    /// <summary>A rainbow bomb and its partner meet half way and fade.</summary>
    public static void RainbowCombiTween(BaseBlock _bomb1, BaseBlock _bomb2, float _duration)
    {
        var meeting = (_bomb1.Object.Position + _bomb2.Object.Position) / 2;
        Join(_bomb1);
        Join(_bomb2);
        Looks.Now.Show(EFxType.Fx_Pzl_Rainbow_Mix_Spark, meeting);

        void Join(BaseBlock bomb)
        {
            // All of these movements belong to the bomb's spriteRoot, so that they end with the block's life.
            var sprite = bomb.curProperty.spriteRenderer;
            bomb.spriteRoot.Move(meeting, _duration);
            bomb.spriteRoot.Vary(1, 0, _duration, opacity => sprite.Tint = sprite.Tint with { W = opacity });
            bomb.spriteRoot.ScaleTo(new Vector3(MetSize, MetSize, 1), _duration * SwellShare);
        }
    }

    private static IEnumerator<Wait> Meet(BaseBlock main, BaseBlock other, EFxType charge, float castTime)
    {
        var centre = main.baseTile!.Object.Position;
        yield return Wait.For(BombCombiTween(main, other));
        Looks.Now.Show(charge, centre);
        yield return Wait.Seconds(castTime);
    }
}
