/*
 * Numbers the help topics with the ids of their rows in the help table, so that the two convert by
 * a cast.
 */
namespace GameLib.Menu;

/// <summary>The pages of the help window.</summary>
public enum EHelpTabType
{
    avatarShop = 1000,
    ItemShop,
    SupportPack,
    Wardrobe,
    License,
    Rank,
    Contest,
    EventTown,
    StarSquare,
    TailorShop,
    PvP,
    BatleRoyal,
    Collection,
    MasterChallenge,

    /// <summary>
    /// Stays above PUZZLE_HELP_CUTLINE_INDEX (2000), by which GetHelpType tells puzzle rows from
    /// interface rows.
    /// </summary>
    ThreeMatch = 2001,
    PerfSkill,
    DanceCard,
    Square,
    HVCross,
    FiveMatch,
    Rainbow,
    SquareMix,
    HVGrossMix,
    FiveMatchMix,
    RainbowMix,
    NpcBattle,
    Hammer,
    YoYo,
    Glove,
}
