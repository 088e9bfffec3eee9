namespace GameLib.Puzzle;

/// <summary>The blast of a special block that goes off alone.</summary>
public abstract class BombBehaviour : BlockBehaviour
{
    /// <summary>All hits of a blast carry the combo of the hit that set it off.</summary>
    protected HitSourceData Source => new(block_.blockType, HitType.FromBombing, block_.deadHitInfo.hitSrcData.combo);

    public override void DamageAction() => throw new NotSupportedException("The first hit sets a bomb off.");

    /// <summary>The moment of the blast: it counts as exploded, sounds and shakes the board.</summary>
    internal static void Burst(BaseBlock bomb, ESOUND_EFFECT sound, CameraShakeData shake)
    {
        bomb.Vanish();
        Looks.Now.Play(sound);
        PuzzleUtil.ShakeCamera(shake);
    }
}
