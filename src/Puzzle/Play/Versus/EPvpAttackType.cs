/*
 * Tells two kinds of attack apart; the default is Normal.
 */
namespace GameLib.Puzzle;

public enum EPvpAttackType
{
    Normal,
    Special,
}
