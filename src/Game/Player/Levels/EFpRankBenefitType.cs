namespace GameLib;

public enum EFpRankBenefitType
{
    AddFabric,
    MinTime,
    TailorOpen,
    PartsReward,
}
