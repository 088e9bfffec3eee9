namespace GameLib;

public delegate void GameClearCallback(ClearedPlay result);
