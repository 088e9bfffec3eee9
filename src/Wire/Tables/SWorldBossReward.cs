namespace GameLib.Wire;

/// <summary>The rewards of each grade of a fight: pairs of a code and a number, such as "1:500,3:2".</summary>
public struct SWorldBossReward
{
    public int bossId;

    public string rewardS { readonly get => field ?? ""; set; }

    public string rewardA { readonly get => field ?? ""; set; }

    public string rewardB { readonly get => field ?? ""; set; }

    public string rewardC { readonly get => field ?? ""; set; }

    public string rewardD { readonly get => field ?? ""; set; }

    public string rewardE { readonly get => field ?? ""; set; }
}
