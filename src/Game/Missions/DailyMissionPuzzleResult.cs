using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>After a play, a line for each mission of the day that the play has advanced.</summary>
public sealed class DailyMissionPuzzleResult : UiPart, IMissionBoard
{
    private const int Lines = 5, Rows = 3;

    private readonly DailyMissionPuzzleResultUnit[] resultUnits = new DailyMissionPuzzleResultUnit[Lines];

    /// <summary>The missions that the play has counted towards.</summary>
    private readonly List<SResultInfo> resultInfoList_ = [];

    public bool IsRead => !Array.Exists(resultUnits, static unit => unit.Object.IsShown);

    public void AddDailyMissionResult(EMissionType _type, int _count)
    {
        if (_count != 0) resultInfoList_.Add(new SResultInfo(_type, _count));
    }

    /// <summary>Shows the lines. The missions must include what the play has added by then.</summary>
    public void ShowDailyMissionResult()
    {
        HideLines();
        this.Shown(true);
        var line = 0;
        foreach (var (type, count) in resultInfoList_)
        {
            if (!PlayerInfo.Instance.dailyQuest.TryGetDailyMission(type, out var missions)) continue;
            foreach (var mission in missions!)
            {
                // A mission that had just reached its goal before this play is shown once more.
                var wasDone = mission.state == MissionState.Rewarded || mission.curr - count > mission.max;
                if (!wasDone && line < Lines) resultUnits[line++].Set(mission, count);
            }
        }
    }

    public void ForceExit()
    {
        resultInfoList_.Clear();
        HideLines();
        this.Hidden();
    }

    protected override void Build()
    {
        // Two low columns between the window's edge and the result's title, so that the dancers' heads stay free.
        const float width = 268, height = 31, gap = 2, column = width + 6;
        this.Size(column + width, Rows * (height + gap));
        for (var i = 0; i < Lines; i++)
        {
            var x = i / Rows * column;
            resultUnits[i] = this.AddPart(new DailyMissionPuzzleResultUnit()).At(Anchor.TopLeft, x, -(i % Rows) * (height + gap)).Size(width, height)
                .SlidesIn(-360 - column, 0, i % Rows * 0.08f).Hidden();
        }
    }

    private void HideLines()
    {
        foreach (var unit in resultUnits) unit.Hidden();
    }

    private readonly record struct SResultInfo(EMissionType missionType, int count);
}
