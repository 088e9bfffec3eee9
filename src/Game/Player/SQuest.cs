namespace GameLib;

/// <summary>The player's quests.</summary>
public sealed class SQuest
{
    public SQuestInfo questInfo;

    /// <summary>Notes progress in the quest of a kind. There are no quests yet.</summary>
    /// <param name="type">The kind.</param>
    /// <param name="count">How far it got.</param>
    /// <param name="isAdd">Whether that comes on top of what is there.</param>
    public void AddQuestMissionCount(EMissionType type, int count, bool isAdd) { }

    /// <summary>Sets the missions of a kind to how far the player is.</summary>
    public void RefreshAdvanceQuestMission(EMissionType type) { }
}
