using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A mission of the day, with buttons to exchange it, to go where it is done, and to take its reward.</summary>
public sealed class ItemDailyMission : DailyMissionItem
{
    public const float Height = 82;

    private const int Changeable = 0;

    public Button btnChange { get; private set; } = null!;

    public Button btnGoto { get; private set; } = null!;

    public Button btnRewardObtain { get; private set; } = null!;

    protected override float RewardSize => 68;

    protected override float GaugeWidth => 300;

    private static SDailyQuest Record => PlayerInfo.Instance.dailyQuest;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public override void ScrollCellIndex(int index)
    {
        base.ScrollCellIndex(index);
        var (mission, isRewarded) = (dailyMission_, dailyMission_.state == MissionState.Rewarded);
        var isReached = mission.curr >= mission.max;
        clear.Shown(isRewarded);
        gauge.Shown(!isRewarded);
        btnChange.Shown(mission is { state: MissionState.Open, attr: Changeable });
        btnRewardObtain.Shown(!isRewarded && isReached);
        btnGoto.Shown(!isRewarded && (mission.state == MissionState.Open || !isReached));
        Arrange(clear, btnRewardObtain, btnGoto, btnChange);
    }

    protected override void Build()
    {
        base.Build();
        btnGoto = AddAction("mission_go", isPrimary: false).OnTap(() => CanvasMain.instance?.GoToMissionPlace((EMissionType)dailyMissionInfo_.missionType));
        btnRewardObtain = AddAction("mission_take", isPrimary: true).OnTap(() => Record.DailyMissionClear(dailyMission_.dmsId));
        btnChange = Card.AddIconButton("shuffle").At(Anchor.Right).Size(54, 54).OnTap(AskToChange);
    }

    private void AskToChange()
    {
        var id = dailyMission_.dmsId;
        // The question is closed before the request is sent. If it were closed later, a message about a refusal would be closed with it.
        Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_DAILY_MISSION_CHANGE_QUESTION"),
            () => Popup.CloseWindow(() => Record.DailyMissionChange(id)), () => Popup.CloseWindow());
    }
}
