namespace GameLib;

public sealed partial class PlayerInfo
{
    private readonly BenefitOperator benefitOperator = new();
    private BenefitBehaviourData benefitData_ = new();

    /// <summary>Applies a benefit. Applying it again has no effect.</summary>
    public void SetBenefit(EBenefitDataType _type)
    {
        if (IsBenefitType(_type)) return;
        benefitData_.appliedBenefit.Add(_type);
        benefitData_.benefitAddData.Add(benefitOperator.GetBenefitData(_type).benefitAddData);
    }

    public bool IsBenefitType(EBenefitDataType _type) => benefitData_.appliedBenefit.Contains(_type);

    /// <summary>In seconds.</summary>
    public long BenefitRemainTime(EBenefitDataType _type) => _type == EBenefitDataType.Vip ? vip - ANetManager.Instance.unixTimeStamp : 0;

    public string GetBenefitRemainDay(EBenefitDataType _type)
    {
        if (_type != EBenefitDataType.Vip) return "";
        var remaining = TimeSpan.FromSeconds(BenefitRemainTime(_type));
        return remaining.TotalDays > 1
            ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME_DAYS").With((int)remaining.TotalDays)
            : LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME_HOURS").With((int)remaining.TotalHours);
    }

    /// <summary>Extra moves and seconds of each puzzle.</summary>
    public int BenefitPuzzleAddMove() => benefitData_.benefitAddData.puzzleMove;

    public int BenefitPuzzleAddTime() => benefitData_.benefitAddData.puzzleTime;

    public int BenefitHeartAddMax() => benefitData_.benefitAddData.heartMax;

    public int BenefitEventTicketAddMax() => benefitData_.benefitAddData.eventTicketMax;

    /// <summary>How much faster blueprints are sewn, in percent.</summary>
    public int BenefitBpAssemblyMinTime() => benefitData_.benefitAddData.bpAssemblyMinTime;

    public int BenefitAssemblySlotAdd() => benefitData_.benefitAddData.assemblySlot;
}
