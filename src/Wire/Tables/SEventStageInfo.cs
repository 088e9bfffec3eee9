namespace GameLib.Wire;

/// <summary>One stage of the event tower.</summary>
public struct SEventStageInfo
{
    public int index;

    /// <summary>The stage of the puzzle.</summary>
    public int stageId;

    /// <summary>The key of its title.</summary>
    public string estageLanguage { readonly get => field ?? ""; set; }

    /// <summary>The reward of the first win: server code and value.</summary>
    public int firstClearT, firstClearV;

    /// <summary>In percent.</summary>
    public int rewardOdds;

    /// <summary>1 when the reward is given only once.</summary>
    public int provideType;

    /// <summary>The reward of every win: server code and value.</summary>
    public int rewardType, rewardValue;

    /// <summary>In tickets.</summary>
    public int evtCost;

    /// <summary>0 a challenge, 1 to 7 a day of the week, from 100 on an occasion.</summary>
    public int rotationType;
}
