namespace GameLib.Tests;

public sealed class WorldBossTests
{
    [Theory]
    [InlineData(0.4f, EWorldBossGradeType.Legend)]
    [InlineData(10, EWorldBossGradeType.Legend)]
    [InlineData(10.1f, EWorldBossGradeType.SuperMaster)]
    [InlineData(80, EWorldBossGradeType.Novice)]
    [InlineData(100, EWorldBossGradeType.Bad)]
    public void AStandingHasAGrade(float percent, EWorldBossGradeType grade) => Assert.Equal(grade, WorldBossDataTable.ConvertPercentageToGradeType(percent));

    [Theory]
    [InlineData(0.4f, "1%")]
    [InlineData(12.7f, "12%")]
    [InlineData((1 - 0.8f) * 100, "20%")]
    public void AStandingIsToldInWholePercent(float percent, string told) => Assert.Equal(told, SWorldBoss.PercentOf(percent));

    [Fact]
    public void SenselessRewardsAreLeftOut() =>
        Assert.Equal([(2, 50), (7, 0)], WorldBossDataTable.ConvertStringToObtainArray("2:50,,7:x,0:4,1,9:9:9").Select(static gain => (gain.giftType, gain.giftValue)));

    /// <summary>For an unknown boss, the tables answer with an empty name and no rewards.</summary>
    [Fact]
    public void AnUnknownBossIsNobody()
    {
        using var world = new World();
        Assert.Equal("", WorldBossDataTable.GetWorldBossAvatarInfo(77).nick ?? "");
        Assert.Empty(WorldBossDataTable.GetWorldBossGradeReward(77, EWorldBossGradeType.Legend));
        Assert.True(PuzzleDataTable.GetPuzzleLevelInfo(WorldBossDataTable.GetWorldBossStage(1)).score_3 > 0);
    }

    /// <summary>
    /// Servers only believe scores up to a little above their table's best one. These plays, which the table wasn't made from, must stay
    /// below that limit.
    /// </summary>
    [Fact]
    public void TheBestFightersAreBelieved()
    {
        const int firstSeed = 1_000_000, plays = 8, room = 110;
        var rules = new LocalServer.GameRules(Path.Combine(AppContext.BaseDirectory, "bundles"));
        var stage = rules.Rows<SWorldBossInfo>("worldboss.tableWorldBossInfo")[0].stage;
        Assert.All(Enumerable.Range(firstSeed, plays).AsParallel().Select(Fight).ToArray(), score => Assert.InRange(score, 1, (long)rules.BestPlay(stage).score * room / 100));

        int Fight(int seed)
        {
            using var world = new World();
            return BestPlays.Expert(stage, seed).Run().Score;
        }
    }
}
