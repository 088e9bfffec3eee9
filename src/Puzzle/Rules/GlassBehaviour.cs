/*
 * Breaks its block as BreakBehaviour does, with the breaking-ice sound.
 */
namespace GameLib.Puzzle;

public sealed class GlassBehaviour() : BreakBehaviour(ESOUND_EFFECT.ingame_ice_broken);
