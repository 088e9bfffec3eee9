/*
 * Puzzle worlds, numbered from 0; EnumHelper maps each to a name.
 */
namespace GameLib.Foundation;

public enum EPuzzleWorldType
{
    Training,
    License,
    BasketBall,
    ShowStage,
    CocoBeach,
    Club,
    BattleRoyal,
    MonashPark,
    StarSquare,
    MasterChallenge,
}
