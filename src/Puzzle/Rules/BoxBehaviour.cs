/*
 * Breaks with the box sound; BreakBehaviour does all the work.
 */
namespace GameLib.Puzzle;

public sealed class BoxBehaviour() : BreakBehaviour(ESOUND_EFFECT.ingame_box);
