namespace GameLib.Wire;

/// <summary>One thing to do, for quests and time missions.</summary>
public struct SQuestMission
{
    public int missionID;
    public int missionType;
    public int missionValue;

    /// <summary>The server's code.</summary>
    public int rewardType;

    public int rewardValue;

    public string missionTitle { readonly get => field ?? ""; set; }
}
