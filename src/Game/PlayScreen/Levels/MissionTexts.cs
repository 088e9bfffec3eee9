/*
 * Finds the text that describes a mission: the block group gives a key, and LanguageDataTable
 * gives the text for that key. The five groups AllBombs, Squares, FiveMatches, Crosses and
 * Rainbows share one key and so one description.
 */
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The descriptions of missions.</summary>
public static class MissionTexts
{
    /// <summary>The key of each mission's text.</summary>
    public static IReadOnlyDictionary<EBlockRemovalGroup, string> missionTexts { get; } =
        new Dictionary<EBlockRemovalGroup, string>
        {
            [EBlockRemovalGroup.Norms] = "SYS_TEXT_PUZZLE_MISSION_NORMS",
            [EBlockRemovalGroup.AllBombs] = "SYS_TEXT_PUZZLE_MISSION_SPECIAL_BLOCK",
            [EBlockRemovalGroup.Squares] = "SYS_TEXT_PUZZLE_MISSION_SPECIAL_BLOCK",
            [EBlockRemovalGroup.FiveMatches] = "SYS_TEXT_PUZZLE_MISSION_SPECIAL_BLOCK",
            [EBlockRemovalGroup.Crosses] = "SYS_TEXT_PUZZLE_MISSION_SPECIAL_BLOCK",
            [EBlockRemovalGroup.Rainbows] = "SYS_TEXT_PUZZLE_MISSION_SPECIAL_BLOCK",
            [EBlockRemovalGroup.Boxes] = "SYS_TEXT_PUZZLE_MISSION_BOXES",
            [EBlockRemovalGroup.Buttons] = "SYS_TEXT_PUZZLE_MISSION_BUTTONS",
            [EBlockRemovalGroup.Trophies] = "SYS_TEXT_PUZZLE_MISSION_TROPHIES",
            [EBlockRemovalGroup.Coffee] = "SYS_TEXT_PUZZLE_MISSION_COFFEE",
            [EBlockRemovalGroup.PopStar] = "SYS_TEXT_PUZZLE_MISSION_POP_STAR",
            [EBlockRemovalGroup.UnlitStage] = "SYS_TEXT_PUZZLE_MISSION_UNLIT_STAGE",
        };

    /// <summary>
    /// A group without an entry in missionTexts throws a KeyNotFoundException, so a new kind of
    /// mission needs its key there first. The text is looked up on each call and not kept here.
    /// </summary>
    public static string GetMissionTextByGroup(EBlockRemovalGroup group) => LanguageDataTable.GetSystemLanguage(missionTexts[group]);
}
