namespace GameLib;

/// <summary>A mission in the small window of the day.</summary>
public sealed class ItemSimpleDailyMission : DailyMissionItem
{
    protected override float ActionWidth => 0;
}
