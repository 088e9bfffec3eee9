namespace GameLib;

/// <summary>What a cleared play has earned.</summary>
/// <param name="before">The stage's record before the play; all zero without one.</param>
public delegate void GameClearCallback(int exp, int extraExp, int den, int extraDen, SPuzzleStage before, List<SObtain>? obtains);
