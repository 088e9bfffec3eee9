namespace GameLib.Wire;

/// <summary>One mission of the day.</summary>
public struct SDailyMissionInfo
{
    /// <summary>Its id.</summary>
    public int dailyMission;

    public int missionType;
    public int missionValue;

    /// <summary>The server's code.</summary>
    public int rewardType;

    public int rewardValue;
}
