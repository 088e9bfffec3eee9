using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class EventTowerTests : GameFixture
{
    /// <summary>The screen opens behind a dark cover, which only disappears when this callback runs.</summary>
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

    /// <summary>Otherwise the next play after a weaker one would be called a record for beating that.</summary>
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

    /// <summary>Each of these stages is in another list of the tower.</summary>
    [Fact]
    public void NewsLastUntilEachStageWasOpened()
    {
        int[] stages = [2, 3];
        var tower = new SEventTower { eventStages = [.. stages.Select(static number => new SEventStage { evNo = number })] };
        foreach (var number in stages)
        {
            Assert.True(tower.TryExistNewEventStage());
            Assert.True(SEventTower.TakeFirstLook(EventStageDataTable.GetStageInfoFromIdx(number).stageId));
        }
        Assert.False(tower.TryExistNewEventStage());
        // On another computer, the score tells that the stage was played.
        tower.eventStages = [new SEventStage { evNo = 1, score = 700 }];
        Assert.False(tower.TryExistNewEventStage());
    }

    /// <summary>The time left is rounded up to a whole minute, since a stage is open to its last second.</summary>
    [Theory]
    [InlineData(20, "1분")]
    [InlineData(45 * 60, "45분")]
    [InlineData(3600 - 20, "1시간")]
    [InlineData(29 * 3600, "1일 5시간")]
    public void TheLastMinuteCounts(int seconds, string told) => Assert.Equal(told, ItemEventStage.TimeText(TimeSpan.FromSeconds(seconds)));
}
