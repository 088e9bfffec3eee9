namespace GameLib.Wire;

/// <summary>One stage of the event tower.</summary>
public struct SEventStageInfo
{
    public int index;

    /// <summary>The number of the level that is played.</summary>
    public int stageId;

    /// <summary>The text key of the title.</summary>
    public string estageLanguage { readonly get => field ?? ""; set; }

    /// <summary>What the first win brings for certain, an <see cref="EPresentType"/>.</summary>
    public int firstClearT;

    /// <summary>How much the first win brings for certain.</summary>
    public int firstClearV;

    /// <summary>The chance that a win brings the extra reward, in percent.</summary>
    public int rewardOdds;

    /// <summary>1 if a player can get the extra reward only once.</summary>
    public int provideType;

    /// <summary>What the extra reward is, an <see cref="EPresentType"/>. Any win may bring it, by chance.</summary>
    public int rewardType;

    /// <summary>The amount of the extra reward.</summary>
    public int rewardValue;

    /// <summary>The price of a play, in tickets.</summary>
    public int evtCost;

    /// <summary>When the stage is open: 0 for the whole week, 1 to 7 for one day of the week, beginning with Monday, 100 or more for a season.</summary>
    public int rotationType;
}
