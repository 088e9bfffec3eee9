namespace GameLib;

/// <summary>What a continue gives: moves or seconds, and bombs as in <see cref="GameFailCallback"/>.</summary>
public delegate void GameContinueCallback(int add, int[]? bombs);
