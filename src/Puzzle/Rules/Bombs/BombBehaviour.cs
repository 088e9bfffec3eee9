using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The blast of a special block that goes off alone.</summary>
public abstract class BombBehaviour : BlockBehaviour
{
    /// <summary>Up to what distance a blast squashes the blocks around it, in cells.</summary>
    private const float Pressure = 3.5f;

    /// <summary>The source of the blast's hits. All of them carry the combo of the hit that set it off.</summary>
    protected HitSourceData Source => new(block_.blockType, HitType.FromBombing, block_.deadHitInfo.hitSrcData.combo);

    public override void DamageAction() => throw new NotSupportedException("The first hit sets a bomb off.");

    /// <summary>The moment of the blast: it counts as exploded, sounds, shakes the board and presses what stands around it.</summary>
    internal static void Burst(BaseBlock bomb, ESOUND_EFFECT sound, CameraShakeData shake)
    {
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            var way = tile.Object.Position - bomb.Object.Position;
            if (way.LengthSquared() is > 0.25f and < Pressure * Pressure && tile.GetMainBlock() is MainBlock near) near.Squash(new Vector2(way.X, way.Y));
        }
        bomb.Vanish();
        Looks.Now.Play(sound);
        PuzzleUtil.ShakeCamera(shake);
    }
}
