using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Which results of a duel a server accepts.</summary>
public sealed class DuelLimitsTests
{
    /// <summary>The first seed of the plays. The server's table wasn't made from any of them.</summary>
    private const int FirstSeed = 1_000_000;

    /// <summary>How many plays of each stage are tried.</summary>
    private const int Plays = 8;

    private readonly GameRules rules = new(Path.Combine(AppContext.BaseDirectory, "bundles"));

    [Fact]
    public void TheBestPlayersAreBelieved()
    {
        for (var stage = 1; stage <= BestDuels.Stages; stage++)
        {
            var limits = new DuelLimits(rules.BestDuel(stage), bonus: 0);
            Assert.All(Enumerable.Range(FirstSeed, Plays).AsParallel().Select(seed => BestDuels.Play(stage, seed)).ToArray(), play =>
            {
                for (var mark = 0; mark < play.Length; mark++)
                    Assert.True(limits.Allow((mark + 1) * BestDuels.Step, (uint)play[mark].Score, play[mark].Blows, play[mark].Skills), $"{play[mark]} after {(mark + 1) * BestDuels.Step} s");
            });
        }
    }

    [Theory]
    [InlineData(1, 600_000, 0, 0)]
    [InlineData(60, 900_000, 0, 0)]
    [InlineData(120, 2_000_000, 0, 0)]
    [InlineData(30, 0, 60, 0)]
    [InlineData(120, 0, 0, 20)]
    public void NobodyIsFasterThanThat(int seconds, uint score, int blows, int skills) =>
        Assert.False(new DuelLimits(rules.BestDuel(1), bonus: 0).Allow(seconds, score, blows, skills));
}
