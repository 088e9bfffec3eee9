/*
 * Hides the block, waits out the charge, then hits its own cell and sweeps both ways along the
 * line. HBombBehaviour and VBombBehaviour add only the direction and the sound.
 */
namespace GameLib.Puzzle;

/// <summary>Runs from its cell to both ends of a line.</summary>
public abstract class LineBombBehaviour(Cell direction, ESOUND_EFFECT sound) : BombBehaviour
{
    public override IEnumerator<Wait> BlockAction()
    {
        var tuning = PuzzlePlayProps.inst.crossBombData;
        var centre = block_.baseTile!;
        var place = centre.Object.Position;
        block_.SetVisible(false);
        if (Looks.Now.Show(EFxType.Fx_Pzl_Bomb_Cross, place) is { } charge) charge.Object.Angle = direction.Angle;
        yield return Wait.Seconds(tuning.castTime);
        Burst(block_, sound, tuning.shakeCamData);
        var colour = block_.productID.Colour();
        Looks.Now.ShootMissile(place, -direction, colour);
        Looks.Now.ShootMissile(place, direction, colour);
        var source = Source;
        centre.Hit(source);
        // Waits for the whole sweep, so the action doesn't end while the line is still being hit.
        yield return Wait.For(PzlBoardManager.instance.SweepLine(centre, direction, source));
    }
}
