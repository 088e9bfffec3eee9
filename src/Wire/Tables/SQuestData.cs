namespace GameLib.Wire;

/// <summary>One quest.</summary>
public struct SQuestData
{
    public int questID;

    /// <summary>The grade whose badge marks it.</summary>
    public int gradeIndex;

    /// <summary>The key of what its character says.</summary>
    public string language { readonly get => field ?? ""; set; }

    /// <summary>The ids of its missions, separated by commas.</summary>
    public string missions { readonly get => field ?? ""; set; }

    public int questReward;
    public int rewardValue;
}
