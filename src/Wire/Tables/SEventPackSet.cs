namespace GameLib.Wire;

/// <summary>Parts that belong together in an event pack.</summary>
public struct SEventPackSet
{
    /// <summary>The pack's id times 1000, and the number of the set.</summary>
    public int setId;

    public string gender { readonly get => field ?? ""; set; }

    public int partsCount;

    /// <summary>0 for an empty place.</summary>
    public int partsID1, partsID2, partsID3, partsID4;

    /// <summary>The server's code of the reward for the whole set.</summary>
    public int rewardType;

    public int rewardValue;
}
