/*
 * Fills a list row from the mission at a given position and lays out its right side.
 * ScrollCellIndex looks the mission up by index and keeps it with its table entry for subclasses,
 * which pass their buttons to Arrange.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A mission of the day, on one line, without buttons.</summary>
public abstract class DailyMissionItem : MissionCard
{
    protected const string Progress = "({0}/{1})";

    private const int Fixed = 2;

    private const float GaugeHeight = 32, Gap = 8;

    private Image fixMission = null!, randomMission = null!;

    /// <summary>
    /// Read both in Build, for the room left to the texts, and in Arrange, so an override should
    /// return the same value each time.
    /// </summary>
    protected virtual float GaugeWidth => 380;

    protected SDailyMission dailyMission_ { get; private set; }

    protected SDailyMissionInfo dailyMissionInfo_ { get; private set; }

    public virtual void ScrollCellIndex(int index)
    {
        // An index outside the list yields a default value instead of throwing.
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
        // Comes first, since the inherited labels and Card are used right after.
        base.Build();
        txtTitle.Along(Edge.Top, 36, new Margins(0, 0, GaugeWidth + 16, 0));
        txtMission.Along(Edge.Bottom, 32, new Margins(0, 0, GaugeWidth + 16, 0));
        fixMission = AddMarker("icon_star", "#FFD66B");
        randomMission = AddMarker("icon_shuffle", "#7FE3FF");
    }

    /// <summary>Places the given parts side by side from the right edge on, without those that are hidden. The gauge takes the remaining room.</summary>
    protected void Arrange(params ReadOnlySpan<IUi> actions)
    {
        var taken = margin + 2;
        foreach (var action in actions)
        {
            if (!action.Box.Object.IsShown) continue;
            action.Box.Offset = new(-taken, 0);
            taken += action.Box.Size.X + Gap;
        }
        // The margin cancels out: one visible action 150 wide leaves ActionWidth - 156, none
        // leaves ActionWidth + 2. Set visibility before calling, as hidden actions take no room.
        var more = ActionWidth + margin + 4 - taken;
        gauge.At(Anchor.Right, more, 0).Size(GaugeWidth + more, GaugeHeight);
    }

    /// <summary>
    /// Both markers are put in the same corner, so only one may be shown at a time.
    /// </summary>
    private Image AddMarker(string sign, string colour)
    {
        var ground = Card.AddImage("panel_counter").Untouchable().At(Anchor.TopLeft, 3, -3).Size(34, 34);
        ground.AddImage(sign).Untouchable().Size(24, 24).Tint(Colour.Parse(colour));
        return ground;
    }
}
