using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>What the player's avatar thinks of on the front page: missions that are open, and never the same twice in a row.</summary>
internal sealed class MissionThoughts
{
    private EMissionType? last;

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>Null when there is nothing to do.</summary>
    public EMissionType? Next()
    {
        var today = PuzzlePresenterController.HasMissions ? Player.dailyQuest.dailyMissionList : [];
        var open = Player.quest.questMissionInfos.Where(static mission => mission.state == MissionState.Open)
            .Select(static mission => QuestMissionDataTable.GetQuestMission(mission.msId).missionType)
            .Concat(today.Where(static mission => mission.state == MissionState.Open).Select(static mission => mission.dmsType))
            .Where(static type => type != 0).Select(static type => (EMissionType)type).Distinct().ToList();
        // Nobody plays stages without hearts.
        if (Player.monetary.heart == 0)
            open.RemoveAll(static type => type is EMissionType.UserLevel or EMissionType.PuzzleStage or EMissionType.PuzzleChallenge or EMissionType.NpcBattleWin || MissionSets.InPlays.Contains(type));
        if (open.Count > 1 && last is { } said) open.Remove(said);
        return last = open.Count > 0 ? open[World.Current.LooksRandom.Next(open.Count)] : null;
    }
}
