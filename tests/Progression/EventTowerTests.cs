using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class EventTowerTests : GameFixture
{
    /// <summary>The screen opens behind a darkness that only this callback lifts.</summary>
    [Fact]
    public void ARefusalStillOpensTheTower()
    {
        ANetManager.Instance.RefreshUnixTimeStemp(1_800_000_000);
        new FakeServer().Refuse<EventStage.Req>(ApiError.Refused);
        ContentInfo.Instance.eventTower.eventStages = [new SEventStage { evNo = 1, toTs = 5 }];
        var isOpen = false;
        ContentInfo.Instance.eventTower.RefreshEventTower(() => isOpen = true);
        Until(() => CommonUIInstance.instance.popup.IsOpen || isOpen, "the message");
        EscapeManager.instance.EscapePop();
        Until(() => isOpen, "the tower");
    }

    /// <summary>After a weaker play, the next one isn't called a record for beating that.</summary>
    [Theory]
    [InlineData(900, 900)]
    [InlineData(400, 700)]
    public void TheBestScoreOfAStageStays(int score, int best)
    {
        new FakeServer().On((PuzzleEventGameClear.Req _) => new PuzzleEventGameClear.Ack { obtains = [] });
        var tower = ContentInfo.Instance.eventTower;
        (tower.eventStages, tower.selectStageInfo) = ([new SEventStage { evNo = 1, score = 700 }], new SEventStageInfo { index = 1 });
        var isBooked = false;
        ANetManager.PuzzleEventGameClear(9, score, (_, _) => isBooked = true);
        Until(() => isBooked, "the answer");
        Assert.Equal(best, tower.eventStages[0].score);
    }

    /// <summary>They may have done so on another machine.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(700, false)]
    public void AStageThatThePlayerHasClearedIsNoNews(int score, bool isNews) =>
        Assert.Equal(isNews, new SEventTower { eventStages = [new SEventStage { evNo = 1, score = score }] }.TryExistNewEventStage());

    /// <summary>A stage that the player has seen in its list is still new until it is opened.</summary>
    [Fact]
    public void WhoHasLookedThroughBothListsHasNoNews()
    {
        const int daily = 2, anniversary = 3;
        var tower = new SEventTower { eventStages = [new() { evNo = daily }, new() { evNo = anniversary }] };
        foreach (var (tab, hasMore) in ((SEventTower.EEventTownType, bool)[])[(SEventTower.EEventTownType.Special, true), (SEventTower.EEventTownType.TimeLimit, false)])
        {
            tower.ResortEventStage(tab);
            tower.TakeNote();
            Assert.Equal((hasMore, true), (tower.TryExistNewEventStage(), SEventTower.TryNewEventStage(tower.sortEventStages[0].evNo)));
        }
        Assert.True(SEventTower.TakeFirstLook(EventStageDataTable.GetStageInfoFromIdx(daily).stageId));
        Assert.False(SEventTower.TryNewEventStage(daily));
    }

    /// <summary>A stage is open to its last second.</summary>
    [Theory]
    [InlineData(20, "1분")]
    [InlineData(45 * 60, "45분")]
    [InlineData(3600 - 20, "1시간")]
    [InlineData(29 * 3600, "1일 5시간")]
    public void TheLastMinuteCounts(int seconds, string told) => Assert.Equal(told, ItemEventStage.TimeText(TimeSpan.FromSeconds(seconds)));
}
