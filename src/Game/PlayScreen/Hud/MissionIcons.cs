using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

public static class MissionIcons
{
    /// <summary>The picture of a mission that needs only one, so that it can be large.</summary>
    public static Picture? Large(MyPuzzleLevel level) =>
        level.missionBlockRmvGrp != EBlockRemovalGroup.Norms ? UIIconHelper.instance.GetMissionSpecialIcon(level.missionBlockRmvGrp)
        : level.missionMatchTypes.Count > 0 ? UIIconHelper.instance.GetMissionBlockIcon(level.missionMatchTypes[0])
        : null;

    /// <summary>Whether blocks of two colours are wanted.</summary>
    public static bool IsPair(MyPuzzleLevel level) =>
        level.missionBlockRmvGrp == EBlockRemovalGroup.Norms && level.missionMatchTypes.Count > 1;

    /// <summary>The pictures of a mission: one, or two for a pair of colours.</summary>
    public static (Picture? First, Picture? Second) All(MyPuzzleLevel level) =>
        IsPair(level)
            ? (UIIconHelper.instance.GetMissionBlockIcon(level.missionMatchTypes[0]), UIIconHelper.instance.GetMissionBlockIcon(level.missionMatchTypes[1]))
            : (Large(level), null);
}
