namespace GameLib.Puzzle;

public sealed class MacaronBehaviour() : BreakBehaviour(ESOUND_EFFECT.ingame_macaron);
