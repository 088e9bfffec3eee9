/*
 * Hands one PlayResult to its receiver and expects nothing back.
 */
namespace GameLib;

public delegate void GameClearCallback(PlayResult result);
