namespace GameLib;

public static class MissionIcons
{
    /// <summary>The one large picture of a mission that needs no more than one.</summary>
    public static Picture? Large(MyPuzzleLevel level) =>
        level.missionBlockRmvGrp != EBlockRemovalGroup.Norms ? UIIconHelper.instance.GetMissionSpecialIcon(level.missionBlockRmvGrp)
        : level.missionMatchTypes.Count > 0 ? UIIconHelper.instance.GetMissionBlockIcon(level.missionMatchTypes[0])
        : null;
}
