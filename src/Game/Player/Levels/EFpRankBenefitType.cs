namespace GameLib;

/// <summary>What a fashion level can bring.</summary>
public enum EFpRankBenefitType
{
    AddFabric,
    MinTime,
    TailorOpen,
    PartsReward,
}
