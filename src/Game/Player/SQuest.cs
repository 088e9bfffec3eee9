namespace GameLib;

/// <summary>The player's quests.</summary>
public sealed class SQuest
{
    public SQuestInfo questInfo;
}
