namespace GameLib.PlayScreen;

/// <summary>The short films of a play.</summary>
public enum EPuzzleFxType
{
    GameOver,
    DanceTime,
    BattleIntro,
    BattleKo,
    BattleWinning,
    BattleRoyalIntro,
    BattleRoyalWinner,
}
