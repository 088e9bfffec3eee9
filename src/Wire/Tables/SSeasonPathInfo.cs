namespace GameLib.Wire;

/// <summary>One step of a season's path.</summary>
public struct SSeasonPathInfo
{
    public int pathId;
    public int pathOrder;
    public int missionType;
    public int missionTarget;

    /// <summary>A server code and a value, joined by a colon.</summary>
    public string rewardFree { readonly get => field ?? ""; set; }

    /// <summary>The reward for holders of the pass: a server code and a value, joined by a colon.</summary>
    public string rewardPass { readonly get => field ?? ""; set; }
}
