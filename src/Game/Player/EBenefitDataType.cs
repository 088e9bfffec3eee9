/*
 * Names the benefit kinds; BenefitOperator gives only Vip additions of its own.
 */
namespace GameLib.Player;

public enum EBenefitDataType
{
    Empty,
    Vip,
}
