using GameLib.Net;

namespace GameLib.Player;

public sealed partial class PlayerInfo
{
    private readonly BenefitOperator benefitOperator = new();

    /// <summary>Whether a benefit lasts at this moment. VIP may end while the player is in the game.</summary>
    public bool IsBenefitType(EBenefitDataType _type) => BenefitRemainTime(_type) > 0;

    private SBenefitAddData Benefit => benefitOperator.GetBenefitData(IsBenefitType(EBenefitDataType.Vip) ? EBenefitDataType.Vip : EBenefitDataType.Empty);

    /// <summary>How many more hearts refill while VIP lasts.</summary>
    public int VipHearts => benefitOperator.GetBenefitData(EBenefitDataType.Vip).heartMax;

    /// <summary>How many seconds VIP still lasts; 0 or less when it has ended. For any other benefit it is 0.</summary>
    public long BenefitRemainTime(EBenefitDataType _type) => _type == EBenefitDataType.Vip ? vip - ANetManager.Instance.unixTimeStamp : 0;

    public string GetBenefitRemainDay(EBenefitDataType _type) => _type == EBenefitDataType.Vip ? TimeLeft.InWords(TimeLeft.Until(vip)) : "";

    /// <summary>The extra moves in each puzzle.</summary>
    public int BenefitPuzzleAddMove() => Benefit.puzzleMove;

    public int BenefitPuzzleAddTime() => Benefit.puzzleTime;

    public int BenefitHeartAddMax() => Benefit.heartMax;

    public int BenefitEventTicketAddMax() => Benefit.eventTicketMax;

    /// <summary>How much faster blueprints are sewn, in percent.</summary>
    public int BenefitBpAssemblyMinTime() => Benefit.bpAssemblyMinTime;

    public int BenefitAssemblySlotAdd() => Benefit.assemblySlot;
}
