/*
 * Numbers the places in groups by the high byte: 1 from FACE to SHOES, 2 for the ACC_ places, 3
 * for SET. ACC_HAIR is 2 * 256 + 6 = 518.
 */
namespace GameLib.Wire;

/// <summary>Where a part is worn.</summary>
public enum EAVATAR_PARTS
{
    ALL = 0,
    FACE = 257,
    HAIR = 258,
    JACKET = 259,
    PANTS = 260,
    SHOES = 261,
    ACC_HAIR = 518,
    ACC_GLASS = 519,
    ACC_GLOVE = 520,
    ACC_HAND = 521,
    ACC_SOCKS = 522,
    ACC_WING = 523,
    ACC_HTAIL = 524,
    ACC_AMBIENT = 525,
    SET = 788,
}
