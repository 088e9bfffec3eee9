namespace GameLib.LocalServer;

/// <summary>A season of stages from the chapter map, each played under a rule.</summary>
internal static class MasterChallenge
{
    private const int stages = 12;

    public static int Bundle(Call call)
    {
        var season = call.World.Clock.Local(call.World.Clock.SeasonOf(call.Now));
        return season.Year * 100 + season.Month;
    }

    /// <summary>The same for everybody through a season; harder ones come later.</summary>
    public static List<SMasterStage> Stages(Call call)
    {
        var luck = new Random(Bundle(call));
        var levels = call.Rules.Stages.Keys.Where(stage => !call.Rules.IsBattle(stage)).ToArray();
        luck.Shuffle(levels);
        return [.. levels.Take(stages).Order().Select((level, i) => new SMasterStage { mlsNo = i + 1, stage = level, chMode = (EChallengeRule)luck.Next(1, (int)EChallengeRule.HalfScore + 1) })];
    }
}
