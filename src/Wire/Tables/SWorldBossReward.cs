namespace GameLib.Wire;

/// <summary>The rewards of each grade of a fight: pairs of a code and a number, such as "1:500,3:2".</summary>
public struct SWorldBossReward
{
    /// <summary>The share of all participants, in percent, up to which each grade but the last goes.</summary>
    private static readonly int[] shares = [10, 20, 30, 50, 80];

    public int bossId;

    public string rewardS { readonly get => field ?? ""; set; }

    public string rewardA { readonly get => field ?? ""; set; }

    public string rewardB { readonly get => field ?? ""; set; }

    public string rewardC { readonly get => field ?? ""; set; }

    public string rewardD { readonly get => field ?? ""; set; }

    public string rewardE { readonly get => field ?? ""; set; }

    /// <param name="percent">The share of the participants who fought better.</param>
    public static EWorldBossGradeType GradeOf(float percent)
    {
        var grade = Array.FindIndex(shares, share => percent <= share);
        return grade < 0 ? EWorldBossGradeType.Bad : (EWorldBossGradeType)grade;
    }
}
