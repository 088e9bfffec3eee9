namespace GameLib;

public enum EQuestSceneMenuType
{
    QuestMission,
    DailyMission,
    Booty,
}
