/*
 * Gives each tutorial a bit of its own, so that one number holds a set of them: 3 is
 * PuzzleEntryDescription with GradePromotion. A new one needs an unused bit.
 */
namespace GameLib.Wire;

/// <summary>The tutorials, a bit each.</summary>
[Flags]
public enum ETutorialNumbering
{
    None = 0,
    PuzzleEntryDescription = 1,
    GradePromotion = 2,
    PerfSkillDescription = 4,
    TrainingReward = 8,
    SupportPackFreeOpen = 1 << 16,
    StylePackFreeOpen = 1 << 17,
    ContestRegist = 1 << 18,
    AssemblyBlueprint = 1 << 19,
    AssemblyCompleteReward = 1 << 20,
    DisassemblyReward = 1 << 21,
}
