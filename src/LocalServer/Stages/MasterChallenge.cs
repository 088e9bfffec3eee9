using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A season of stages from the chapter map, one from each chapter, each with a rule.</summary>
internal static class MasterChallenge
{
    private const int StagesOfASeason = 100;

    /// <summary>
    /// The last season whose stages were drawn in the old way, which gave similar ones in a row. It and earlier ones keep them, as players
    /// have results there.
    /// </summary>
    private const int LastRelated = 202612;

    public static int Bundle(Call call)
    {
        var season = call.Season();
        return season.Year * 100 + season.Month;
    }

    /// <summary>The number under which a season's plays and results of a stage are kept.</summary>
    public static int NumberOf(int bundle, int stage) => bundle * StagesOfASeason + stage;

    /// <summary>The stage of the chapter map for a number that <see cref="NumberOf"/> has returned.</summary>
    public static int LevelOf(Call call, int number) => Stages(call, number / StagesOfASeason)[number % StagesOfASeason - 1].stage;

    /// <summary>The season's stages, which are the same for everybody. Harder ones come later.</summary>
    public static List<SMasterStage> Stages(Call call, int bundle)
    {
        var luck = bundle <= LastRelated ? new Random(bundle) : Chance.Of(bundle);
        var rules = Enum.GetValues<EChallengeRule>()[1..];
        luck.Shuffle(rules);
        var chapters = call.Rules.Stages.Values.Where(stage => !call.Rules.IsBattle(stage.stage)).GroupBy(static stage => stage.chapter).OrderBy(static stages => stages.Key);
        return [.. chapters.Select((stages, i) =>
        {
            var rule = rules[i % rules.Length];
            var allowed = stages.Where(stage => !call.Rules.IsForbidden(stage.stage, rule)).ToArray();
            return new SMasterStage { mlsNo = i + 1, stage = allowed[luck.Next(allowed.Length)].stage, chMode = rule };
        })];
    }
}
