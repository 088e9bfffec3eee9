namespace GameLib.Puzzle;

/// <summary>Clears a column.</summary>
public sealed class VBombBehaviour() : LineBombBehaviour(Cell.Up, ESOUND_EFFECT.ingame_boom_vertical);
