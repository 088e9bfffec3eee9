/*
 * Hands the result of a cleared play to GameClear's caller.
 */
namespace GameLib.PlayScreen;

public delegate void GameClearCallback(ClearedPlay result);
