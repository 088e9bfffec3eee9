namespace GameLib;

/// <summary>The tabs of the quest screen.</summary>
public enum EQuestSceneMenuType
{
    QuestMission,
    DailyMission,
    Booty,
}
