/*
 * Plays the blasts of paired bombs as routines that wait between their steps. What a blast needs
 * from its two blocks, such as the centre cell, the hit source and the colours of the lines, is
 * read before the first wait, so it no longer depends on what happens to them meanwhile. Both
 * blocks must stand on a cell when a routine starts. Blasts made of lines spread from the centre
 * step by step with SpreadPause between, while the diamond and the whole board are hit without a
 * pause.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The pairs of line, five-match and rainbow bombs.</summary>
public static partial class CombinedBombAction
{
    /// <summary>
    /// The last step of a line, counted from the centre: k runs from 0 to 16, which makes 16
    /// pauses. The loops don't look for the board's edge, so on a smaller board HitOnTile also gets
    /// offsets beyond it.
    /// </summary>
    private const int LineReach = 16;
    private const int DiamondReach = 4;

    private static readonly CameraShakeData rainbowShake = new()
    {
        magnitude = 0.33f,
        roughness = 7.5f,
        fadeInTime = 0.2f,
        fadeOutTime = 0.6f,
        posInfluence = new Vector3(2, 2, 0),
    };

    /// <summary>Clears a row and a column.</summary>
    public static IEnumerator<Wait> DoubleCross(BaseBlock _main, BaseBlock _other)
    {
        var tuning = PuzzlePlayProps.inst.dblCrossData;
        var board = PzlBoardManager.instance;
        var centre = _main.baseTile!;
        var source = Source(_main, _other);
        var (rowColour, columnColour) = (_main.productID.Colour(), _other.productID.Colour());
        yield return Wait.For(Meet(_main, _other, EFxType.Fx_Pzl_Combi_DoubleCross, tuning.castTime));
        // Burst needs the first block after the meeting, since it presses the blocks around that
        // block's position before the block vanishes.
        BombBehaviour.Burst(_main, ESOUND_EFFECT.ingame_boom_vertical_double, tuning.shakeCamData);
        ShootTails(centre, Cell.Right, rowColour, 0);
        ShootTails(centre, Cell.Up, columnColour, 0);
        centre.Hit(source);
        for (var k = 0; k <= LineReach; k++)
        {
            // The first round has offset zero and starts at once; the pause comes before each
            // later one, so the four arms grow together.
            if (k > 0) yield return SpreadPause();
            board.HitOnTile(centre, new Cell(0, k), source);
            board.HitOnTile(centre, new Cell(0, -k), source);
            board.HitOnTile(centre, new Cell(k, 0), source);
            board.HitOnTile(centre, new Cell(-k, 0), source);
        }
    }

    /// <summary>Clears three rows, then three columns.</summary>
    public static IEnumerator<Wait> Cross5Match(BaseBlock _main, BaseBlock _other)
    {
        var tuning = PuzzlePlayProps.inst.cross5MatchData;
        var centre = _main.baseTile!;
        var source = Source(_main, _other);
        var (rowColour, columnColour) = (_main.productID.Colour(), _other.productID.Colour());
        yield return Wait.For(Meet(_main, _other, EFxType.Fx_Pzl_Combi_Cross5match, tuning.castTime));
        // Vanishes without Burst, because each SweepBand brings its own sound and shake.
        _main.Vanish();
        centre.Hit(source);
        yield return Wait.For(SweepBand(centre, Cell.Right, Cell.Up, rowColour, source));
        // Waiting for the first band makes the columns start only after the rows have reached
        // their last step.
        yield return Wait.For(SweepBand(centre, Cell.Up, Cell.Right, columnColour, source));
    }

    /// <summary>Clears a diamond with blunt corners, nine cells wide.</summary>
    public static IEnumerator<Wait> Double5Match(BaseBlock _main, BaseBlock _other)
    {
        var tuning = PuzzlePlayProps.inst.dbl5MatchData;
        var centre = _main.baseTile!;
        var source = Source(_main, _other);
        yield return Wait.For(Meet(_main, _other, EFxType.Fx_Pzl_Combi_Double5match, tuning.castTime));
        BombBehaviour.Burst(_main, ESOUND_EFFECT.ingame_boom_5match_double, tuning.shakeCamData);
        for (var y = -DiamondReach; y <= DiamondReach; y++)
        {
            // The cap blunts the corners: rows 0 and 1 away from the centre both reach 4 cells to
            // each side, row 2 reaches 3, row 3 reaches 2 and row 4 reaches 1. The centre is hit
            // here too, as offset 0,0.
            var reach = Math.Min(DiamondReach, DiamondReach + 1 - Math.Abs(y));
            for (var x = -reach; x <= reach; x++) PzlBoardManager.instance.HitOnTile(centre, new Cell(x, y), source);
        }
    }

    /// <summary>Clears the whole board.</summary>
    public static IEnumerator<Wait> DoubleRainbow(BaseBlock _rb, BaseBlock _other)
    {
        var (tile1, tile2) = (_rb.baseTile!, _other.baseTile!);
        var (absolute, blast) = (Source(_rb, _other, HitType.Absolute), Source(_rb, _other));
        _rb.SetVisible(false);
        _other.SetVisible(false);
        // The effect lies midway between the two cells, and its direction follows from whether
        // they share a row.
        Looks.Now.Show(
            tile1.LocalPlace.Y == tile2.LocalPlace.Y ? EFxType.fx_mix_RnR_horizontal : EFxType.fx_mix_RnR_vertical,
            (tile1.Object.Position + tile2.Object.Position) / 2);
        Looks.Now.Play(ESOUND_EFFECT.ingame_rainbow_double);
        yield return Wait.Seconds(PuzzlePlayProps.inst.doubleRainbowCastTime);
        _rb.Vanish();
        PuzzleUtil.ShakeCamera(rainbowShake);
        tile1.Hit(absolute);
        // Walks over a copy, since a hit that changed the board's collection would break the
        // enumeration. The first bomb's cell is hit here again, after its absolute hit.
        foreach (var tile in PzlBoardManager.instance.Tiles.Values.ToArray()) tile.Hit(blast);
    }

    /// <summary>Runs from the centre to both ends of three neighbouring lines.</summary>
    private static IEnumerator<Wait> SweepBand(
        WorldTile centre, Cell along, Cell across, EMatchType colour, HitSourceData source)
    {
        var board = PzlBoardManager.instance;
        Looks.Now.Play(ESOUND_EFFECT.ingame_boom_vertical_5match);
        PuzzleUtil.ShakeCamera(PuzzlePlayProps.inst.cross5MatchData.shakeCamData);
        ShootTails(centre, along, colour, 0);
        ShootTails(centre, along, colour, 1);
        ShootTails(centre, along, colour, -1);
        for (var k = 0; k <= LineReach; k++)
        {
            if (k > 0) yield return SpreadPause();
            // With k = 2 this hits three cells side by side two steps ahead of the centre, and the
            // next loop the three two steps behind it.
            for (var line = 1; line >= -1; line--) board.HitOnTile(centre, along * k + across * line, source);
            for (var line = 1; line >= -1; line--) board.HitOnTile(centre, along * -k + across * line, source);
        }
    }

    private static Wait SpreadPause() => Wait.Seconds(PuzzlePlayProps.inst.crossBombData.spreadInterval);

    /// <param name="line">How many cells beside the centre.</param>
    private static void ShootTails(WorldTile centre, Cell along, EMatchType colour, int line)
    {
        // Swapping X and Y turns a step along one axis into a step along the other, 1,0 into 0,1,
        // so line shifts the tails sideways by whole steps.
        var place = centre.Object.Position + new Vector3(along.Y, along.X, 0) * line;
        Looks.Now.ShootMissile(place, -along, colour);
        Looks.Now.ShootMissile(place, along, colour);
    }
}
