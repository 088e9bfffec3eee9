namespace GameLib.PlayScreen;

/// <summary>Gets the yield of a continue: moves or seconds, and bombs as in <see cref="GameFailCallback"/>.</summary>
public delegate void GameContinueCallback(int add, int[]? bombs);
