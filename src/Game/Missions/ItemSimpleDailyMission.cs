/*
 * Adds a single button to the shared daily mission cell, shown when the goal is reached and the
 * reward not yet taken.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A mission of the day in the small window. Its reward can be taken there.</summary>
public sealed class ItemSimpleDailyMission : DailyMissionItem
{
    public const float Height = 96;

    private Button btnRewardObtain = null!;

    public override void ScrollCellIndex(int index)
    {
        // The base goes first, since the lines below read its dailyMission_.
        base.ScrollCellIndex(index);
        var isRewarded = dailyMission_.state == MissionState.Rewarded;
        var isReached = dailyMission_.curr >= dailyMission_.max;
        clear.Shown(isRewarded);
        btnRewardObtain.Shown(!isRewarded && isReached);
        Arrange(clear, btnRewardObtain);
    }

    protected override void Build()
    {
        base.Build();
        // The id is read at the tap, so it is that of the mission then shown.
        btnRewardObtain = AddAction("mission_take", isPrimary: true).OnTap(() => PlayerInfo.Instance.dailyQuest.DailyMissionClear(dailyMission_.dmsId));
    }
}
