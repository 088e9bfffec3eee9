using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>Shows the next attendance reward to a player about to quit the game.</summary>
public static class TomorrowReward
{
    public static void Show()
    {
        var player = PlayerInfo.Instance;
        // Players below this level have no attendance board yet, so nothing that is promised here would come tomorrow.
        if (player.playerSN == 0 || player.playerLv < OpeningLevels.Attendance) return;
        if (player.todayAttendance != 0)
        {
            Tell(player.todayAttendance);
            return;
        }
        ANetManager.Attendance((_, answer) =>
        {
            if (answer == null) return;
            player.todayAttendance = answer.day + 1;
            // The request itself counts as attendance.
            Possessions.Receive(answer.obtains);
            if (answer.obtains.Count > 0) player.quest.AddQuestMissionCount(EMissionType.Attendance, 1, true);
            Tell(player.todayAttendance);
        });
    }

    private static void Tell(int day)
    {
        // A full board is followed by a new one.
        if (day > AttendanceDataTable.instance.tableDayAttendance.Count) day = 1;
        EscapeManager.instance.SetReward(day, AttendanceDataTable.GetAttendanceReward(day));
    }
}
