namespace GameLib;

public enum EBenefitDataType
{
    Empty,
    Vip,
}
