/*
 * Walks through the quest tables to check two things: that no quest asks for something the
 * player's level hasn't opened yet, and that quests and weekly missions together ask for each kind
 * of mission up to NpcBattleWin. A quest names its missions as a comma-separated list of ids,
 * which are looked up one by one. Each test runs within a World of its own, which Dispose ends.
 */
using System.Globalization;

namespace GameLib.Tests;

/// <summary>Quests and weekly missions lead players through all of the game, and never to a closed door.</summary>
public sealed class MissionPathTests : IDisposable
{
    private readonly World world = new();

    private static QuestMissionDataTable Quests => QuestMissionDataTable.instance;

    [Fact]
    public void AQuestAsksOnlyForWhatHasOpened()
    {
        var level = 1;
        List<string> closed = [];
        foreach (var quest in Quests.tableQuest.OrderBy(static quest => quest.questID))
        {
            SQuestMission[] missions = [.. quest.missions.Split(',').Select(static id => QuestMissionDataTable.GetQuestMission(int.Parse(id, CultureInfo.InvariantCulture)))];
            // AddRange runs the query at once, so the level compared is the one before this quest.
            // A quest that asks for level 5 opens level 5 only for the quests after it.
            closed.AddRange(missions.Where(mission => OpeningLevels.Of((EMissionType)mission.missionType) > level)
                .Select(mission => $"quest {quest.questID} asks for {(EMissionType)mission.missionType} from level {level} on"));
            // Whoever goes on to the next quest has reached this one's level.
            level = missions.Where(static mission => mission.missionType == (int)EMissionType.UserLevel).Select(static mission => mission.missionValue).Append(level).Max();
        }
        Assert.Empty(closed);
    }

    [Fact]
    public void EveryPlaceIsAskedFor()
    {
        var asked = Quests.tableQuest.SelectMany(static quest => quest.missions.Split(',')).Select(static id => int.Parse(id, CultureInfo.InvariantCulture))
            .Concat(TimeMissionDataTable.instance.tableTimeMissionInfo.Select(static step => step.missionId))
            .Select(static id => (EMissionType)QuestMissionDataTable.GetQuestMission(id).missionType).ToHashSet();
        Assert.Equal([], Enum.GetValues<EMissionType>().Where(static kind => kind <= EMissionType.NpcBattleWin).Except(asked));
    }

    public void Dispose() => world.Dispose();
}
