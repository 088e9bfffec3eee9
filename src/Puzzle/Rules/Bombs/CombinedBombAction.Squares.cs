/*
 * Plays the blasts of pairs that contain a square bomb, each after the two blocks have met and the
 * centre has been hit. Two square bombs launch up to three plain rockets. With a line or
 * five-match bomb, a Cargo is made before the meeting, while both blocks are still there to be
 * read, and sent after the burst, so that one of the board's Extra bombings goes off where the
 * rocket arrives.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The pairs with a square bomb: rockets, or one rocket that carries the other bomb.</summary>
public static partial class CombinedBombAction
{
    public static IEnumerator<Wait> DoubleSquare(BaseBlock _main, BaseBlock _other)
    {
        var tuning = PuzzlePlayProps.inst.dblSquareData;
        var centre = _main.baseTile!;
        var source = Source(_main, _other);
        // Two rockets look like the first block and one like the second.
        EBlockProductID[] rockets = [_main.productID, _main.productID, _other.productID];
        yield return Wait.For(Meet(_main, _other, EFxType.Fx_Pzl_Bomb_Square, tuning.castTime));
        BombBehaviour.Burst(_main, ESOUND_EFFECT.ingame_boom_square_double, tuning.shakeCamData);
        centre.Hit(source);
        foreach (var rocket in rockets)
        {
            // The target is sought anew for each rocket, after the one before has been launched;
            // without a target that rocket is left out.
            if (SquareBombBehaviour.FindTargetOfRocket() is { } target)
                SquareBombBehaviour.LaunchRocket(rocket, _main.Object.Position, target, source);
        }
    }

    public static IEnumerator<Wait> SquareHCross(BaseBlock _main, BaseBlock _sub) => CarryLine(_main, _sub, false);

    public static IEnumerator<Wait> SquareVCross(BaseBlock _main, BaseBlock _sub) => CarryLine(_main, _sub, true);

    public static IEnumerator<Wait> Square5Match(BaseBlock _main, BaseBlock _sub)
    {
        var tuning = PuzzlePlayProps.inst.square5MatchData;
        var centre = _main.baseTile!;
        var cargo = new Cargo(_main, _sub, PzlBoardManager.instance.Extra5MatchBombing);
        yield return Wait.For(Meet(_main, _sub, EFxType.Fx_Pzl_Bomb_Square, tuning.castTime));
        BombBehaviour.Burst(_main, ESOUND_EFFECT.ingame_boom_square_5match, tuning.shakeCamData);
        centre.Hit(cargo.Source);
        cargo.Send(centre, SquareBombBehaviour.FindTargetOfRocket());
    }

    private static IEnumerator<Wait> CarryLine(BaseBlock main, BaseBlock sub, bool isColumn)
    {
        var tuning = PuzzlePlayProps.inst.squareCrossData;
        var board = PzlBoardManager.instance;
        var centre = main.baseTile!;
        var cargo = new Cargo(main, sub, isColumn ? board.ExtraVCrossBombing : board.ExtraHCrossBombing);
        yield return Wait.For(Meet(main, sub, EFxType.Fx_Pzl_Bomb_Square, tuning.castTime));
        if (isColumn) Looks.Now.Show(EFxType.Fx_Pzl_Bomb_Square, centre.Object.Position);
        BombBehaviour.Burst(main, ESOUND_EFFECT.ingame_boom_square_vertical, tuning.shakeCamData);
        centre.Hit(cargo.Source);
        // A designated target goes first; when the mode is off or yields none, the usual search
        // decides.
        var designated = DesignationMode.On ? DesignationMode.DequeueRocketTargetBlock() : null;
        cargo.Send(centre, designated ?? SquareBombBehaviour.FindTargetOfRocket());
    }

    /// <summary>The blast that a rocket brings to its target, or leaves at the centre when there is none.</summary>
    private sealed class Cargo(BaseBlock main, BaseBlock sub, Action<WorldTile, Vector3, HitSourceData> blast)
    {
        /// <summary>
        /// Either block of the pair may be the square one, and the rocket takes its look.
        /// </summary>
        private readonly EBlockProductID rocket = (IsSquare(main) ? main : sub).productID;

        public HitSourceData Source { get; } = CombinedBombAction.Source(main, sub);

        public void Send(WorldTile centre, BaseBlock? target)
        {
            // A target that stands on no cell counts as none, and the blast then goes off at once.
            if (target?.baseTile is not { } aim)
            {
                blast(centre, main.Object.Position, Source);
                return;
            }
            // The cell to blast is fixed at launch, but the blast's position is read on arrival:
            // the target's own place while the rental still holds it, otherwise that of the cell.
            var held = new BlockRental(target);
            SquareBombBehaviour.LaunchRocket(rocket, main.Object.Position, target, Source,
                () => blast(aim, (held.Current?.Object ?? aim.Object).Position, Source));
        }
    }
}
