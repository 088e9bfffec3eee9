namespace GameLib;

/// <summary>A mission of the day, without buttons.</summary>
public abstract class DailyMissionItem : MissionCard
{
    protected const string Progress = "({0}/{1})";

    private const int Fixed = 2;

    private Image fixMission = null!, randomMission = null!;

    protected SDailyMission dailyMission_ { get; private set; }

    protected SDailyMissionInfo dailyMissionInfo_ { get; private set; }

    public virtual void ScrollCellIndex(int index)
    {
        dailyMission_ = PlayerInfo.Instance.dailyQuest.dailyMissionList.ElementAtOrDefault(index);
        dailyMissionInfo_ = DailyMissionDataTable.GetDailyMissionInfo(dailyMission_.dmsId);
        var type = dailyMissionInfo_.missionType;
        fixMission.Shown(dailyMission_.attr == Fixed);
        randomMission.Shown(dailyMission_.attr != Fixed);
        txtTitle.Text = DailyMissionDataTable.GetMissionExplainTitle(type);
        txtMission.Text = DailyMissionDataTable.GetMissionExplainCount(type).With(dailyMission_.max);
        SetReward(dailyMissionInfo_.rewardType, dailyMissionInfo_.rewardValue);
        SetProgress(dailyMission_.curr, dailyMission_.max, Progress);
    }

    protected override void Build()
    {
        base.Build();
        fixMission = AddMarker("icon_star", "#FFD66B");
        randomMission = AddMarker("icon_shuffle", "#7FE3FF");
    }

    private Image AddMarker(string sign, string colour) =>
        Card.AddImage(sign).Untouchable().At(Anchor.TopLeft, 6, -6).Size(28, 28).Tint(Colour.Parse(colour));
}
