/*
 * Maps a benefit kind to its additions: Vip gets the object filled once from the shipped "vip"
 * text, any other kind the shared unfilled one.
 */
namespace GameLib.Player;

public sealed class BenefitOperator
{
    private readonly SBenefitAddData none = new(), vip = new();

    public BenefitOperator() => TuningText.Shipped("vip", typeof(BenefitOperator).Assembly).Fill(vip);

    public SBenefitAddData GetBenefitData(EBenefitDataType type) => type == EBenefitDataType.Vip ? vip : none;
}
