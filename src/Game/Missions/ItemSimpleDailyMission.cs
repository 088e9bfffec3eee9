namespace GameLib;

/// <summary>A mission of the day in the small window, on one line. What is done can be taken there.</summary>
public sealed class ItemSimpleDailyMission : DailyMissionItem
{
    public const float Height = 96;

    private const float gaugeWidth = 380, gaugeHeight = 32;

    private Button btnRewardObtain = null!;

    public override void ScrollCellIndex(int index)
    {
        base.ScrollCellIndex(index);
        var isRewarded = dailyMission_.state == MissionState.Rewarded;
        var isReached = dailyMission_.curr >= dailyMission_.max;
        clear.Shown(isRewarded);
        btnRewardObtain.Shown(!isRewarded && isReached);
        // Where nothing can be pressed yet, the gauge takes that room as well.
        var more = isRewarded || isReached ? 0 : ActionWidth;
        gauge.At(Anchor.Right, more, 0).Size(gaugeWidth + more, gaugeHeight);
    }

    protected override void Build()
    {
        base.Build();
        txtTitle.Along(Edge.Top, 38, new Margins(0, 0, gaugeWidth + 16, 0));
        txtMission.Along(Edge.Bottom, 34, new Margins(0, 0, gaugeWidth + 16, 0));
        btnRewardObtain = AddAction("mission_take", isPrimary: true).OnTap(() => PlayerInfo.Instance.dailyQuest.DailyMissionClear(dailyMission_.dmsId));
    }
}
