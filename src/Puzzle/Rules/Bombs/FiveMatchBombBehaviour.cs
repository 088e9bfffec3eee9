namespace GameLib.Puzzle;

/// <summary>Hits 5 × 5 cells without the corners, and the bomb's own cell twice.</summary>
public sealed class FiveMatchBombBehaviour : BombBehaviour
{
    /// <summary>The rows in the order of their hits, and how far each reaches to both sides.</summary>
    private static readonly (int Row, int Reach)[] rows = [(0, 2), (-1, 2), (1, 2), (-2, 1), (2, 1)];

    public override IEnumerator<Wait> BlockAction()
    {
        var tuning = PuzzlePlayProps.inst.fiveMatchBombData;
        var centre = block_.baseTile!;
        block_.SetVisible(false);
        Looks.Now.Show(EFxType.Fx_Pzl_Bomb_5match, block_.Object.Position);
        yield return Wait.Seconds(tuning.castTime);
        Burst(block_, ESOUND_EFFECT.ingame_boom_5match, tuning.shakeCamData);
        var source = Source;
        centre.Hit(source);
        foreach (var (row, reach) in rows)
        {
            for (var x = -reach; x <= reach; x++)
                PzlBoardManager.instance.HitOnTile(centre, new Cell(x, row), source);
        }
    }
}
