using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Hits only its own cell, and sends a rocket to the block that matters most.</summary>
public sealed partial class SquareBombBehaviour : BombBehaviour
{
    public override IEnumerator<Wait> BlockAction()
    {
        var tuning = PuzzlePlayProps.inst.squareBombData;
        var centre = block_.baseTile!;
        Looks.Now.Show(EFxType.Fx_Pzl_Bomb_Square, centre.Object.Position);
        yield return Wait.Seconds(tuning.castTime);
        Burst(block_, ESOUND_EFFECT.ingame_boom_square, tuning.shakeCamData);
        var source = Source;
        centre.Hit(source);
        if (FindTargetOfRocket() is { } target) LaunchRocket(block_.productID, block_.Object.Position, target, source);
        yield return BaseBlock.Occupy();
    }

    /// <summary>The target is locked until it is hit, so no other rocket goes for it.</summary>
    /// <param name="picture">The product that flies.</param>
    internal static void LaunchRocket(
        EBlockProductID picture, Vector3 from, BaseBlock target, HitSourceData source, Action? onLanded = null)
    {
        PzlBoardManager.instance.HitTargetDelayed(target, source, PuzzlePlayProps.inst.squareBombData.flyDuration, onLanded);
        Looks.Now.FlyRocket(picture, from, target.Object.Position);
    }
}
