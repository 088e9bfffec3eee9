/*
 * Names the high nibble of EPuzzlePlayType: BattleRoyal is 35, and 35 & MASK is 32, Multi.
 */
namespace GameLib.Wire;

public enum EPuzzlePlayCategory
{
    Single = 16,
    Multi = 32,
    MASK = 240,
}
