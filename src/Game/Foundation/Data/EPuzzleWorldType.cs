namespace GameLib;

/// <summary>The scenery behind the board.</summary>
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
