/*
 * Names three menu choices, numbered 0 to 2 in order.
 */
namespace GameLib.Player;

public enum EQuestSceneMenuType
{
    QuestMission,
    DailyMission,
    Booty,
}
