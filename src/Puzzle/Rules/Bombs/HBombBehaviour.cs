namespace GameLib.Puzzle;

/// <summary>Clears a row.</summary>
public sealed class HBombBehaviour() : LineBombBehaviour(Cell.Right, ESOUND_EFFECT.ingame_boom_horizontal);
