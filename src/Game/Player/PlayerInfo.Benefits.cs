using GameLib.Net;

namespace GameLib.Player;

public sealed partial class PlayerInfo
{
    private readonly BenefitOperator benefitOperator = new();

    /// <summary>VIP counts until its last second, also in the middle of a visit.</summary>
    public bool IsBenefitType(EBenefitDataType _type) => BenefitRemainTime(_type) > 0;

    private SBenefitAddData Benefit => benefitOperator.GetBenefitData(IsBenefitType(EBenefitDataType.Vip) ? EBenefitDataType.Vip : EBenefitDataType.Empty);

    /// <summary>How many more hearts refill while VIP lasts.</summary>
    public int VipHearts => benefitOperator.GetBenefitData(EBenefitDataType.Vip).heartMax;

    /// <summary>In seconds.</summary>
    public long BenefitRemainTime(EBenefitDataType _type) => _type == EBenefitDataType.Vip ? vip - ANetManager.Instance.unixTimeStamp : 0;

    public string GetBenefitRemainDay(EBenefitDataType _type) => _type == EBenefitDataType.Vip ? TimeLeft.InWords(TimeLeft.Until(vip)) : "";

    /// <summary>Extra moves and seconds of each puzzle.</summary>
    public int BenefitPuzzleAddMove() => Benefit.puzzleMove;

    public int BenefitPuzzleAddTime() => Benefit.puzzleTime;

    public int BenefitHeartAddMax() => Benefit.heartMax;

    public int BenefitEventTicketAddMax() => Benefit.eventTicketMax;

    /// <summary>How much faster blueprints are sewn, in percent.</summary>
    public int BenefitBpAssemblyMinTime() => Benefit.bpAssemblyMinTime;

    public int BenefitAssemblySlotAdd() => Benefit.assemblySlot;
}
