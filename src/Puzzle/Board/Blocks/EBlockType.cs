/*
 * Forms the upper part of a product id. Masking with EBlockGroup.MASK gives the group, so 0x213
 * becomes 0x200, Bomb, and a new kind must keep its group's high byte.
 */
namespace GameLib.Puzzle;

/// <summary>The kinds of blocks: the group in bits 8 to 15, the kind within it below.</summary>
public enum EBlockType
{
    Dummy = 0x0,
    Norm = 0x111,
    BombSquare = 0x211,
    BombFiveMatch = 0x212,
    BombHori = 0x213,
    BombVert = 0x214,
    SbombRainbow = 0x301,
    StobstBox = 0x401,
    StobstButtonPot = 0x402,
    StobstBalloon = 0x403,
    StobstDripper = 0x404,
    StobstGiftbox = 0x405,
    StobstBrokenGiftbox = 0x406,
    StobstImpediment = 0x407,
    ObstMacaron = 0x1101,
    ObstPopStar = 0x1102,
    ObstPower = 0x1103,
    BindChain = 0x1201,
    FloorGlass = 0x1301,
    FigureTrophy = 0x1401,
    CollectionCoffee = 0x1501,
    ShieldHalfCapsule = 0x2111,
    ShieldWholeCapsule = 0x2112,
    UnlitStage = 0x2201,
    /// <summary>
    /// Differs from Dummy, 0, which is a real type.
    /// </summary>
    None = -1,
}
