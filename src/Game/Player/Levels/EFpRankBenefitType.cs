/*
 * Names the kinds of benefit that FpRankInfoBenefitInfo turns into icon and text.
 */
namespace GameLib.Player;

public enum EFpRankBenefitType
{
    AddFabric,
    MinTime,
    TailorOpen,
    PartsReward,
}
