/*
 * Plays one randomly written level from start to finish, with everything drawn from a single seed.
 * Play registers the level as the data of stage 1, adds a row with its score goals, begins a
 * HeadlessPlay and then steps it until Step returns true. The tables have to be in place before
 * Begin, and the skill is set after it. An exception on the way comes out as a
 * BrokenRuleException.
 */
using GameLib.AssetBuilder.Levels;

namespace GameLib.Tests;

/// <summary>Plays random levels with random skills and items, and with opponents' blows on top. Every play must end.</summary>
public static class RandomPlays
{
    private const int Stage = 1;

    /// <summary>How likely an opponent is to strike in each frame.</summary>
    private const double Blows = 0.003;

    public static void Play(int seed)
    {
        // The level, the skill and the blows all draw from this one generator in turn, so an added
        // or moved draw changes what every later one gives for the same seed.
        var random = new Random(seed);
        var level = RandomLevel.Write(random);
        using var world = new World(seed);
        try
        {
            world.Register(new FPuzzleStageData
            {
                puzzleStageData = [new FPuzzleData { stageName = MyPuzzleLevel.LevelName(Stage), stageData = LevelFiles.Describe(level) }],
            });
            PuzzleDataTable.Use(new PuzzleDataTable
            {
                tablePuzzleLevelInfo = [new SPuzzleStageInfo { stage = Stage, score_1 = 10_000, score_2 = 20_000, score_3 = 60_000 }],
            });
            var play = PuzzleManager.instance;
            var headless = new HeadlessPlay(Stage, seed) { IsDesigned = false, ItemUse = 0.1, Thinking = 3 };
            headless.Begin();
            play.perfSkillActuator_.SetPerfSkill(new SPerfSkill
            {
                skillIndex = 1,
                block = random.Next(1, 7),
                type = random.Next(1, 6),
                bombNum = random.Next(1, 6),
                needBlock = random.Next(3, 20),
            });
            // About one play in three is struck at all. In those, a chance of 0.003 per frame
            // means a blow roughly every 333 frames, as long as the state is Idle or Play.
            var isStruck = random.Next(3) == 0;
            while (!headless.Step())
            {
                if (isStruck && random.NextDouble() < Blows && play.state.CurrentValue is EPuzzleState.Idle or EPuzzleState.Play)
                {
                    PzlBoardManager.instance.Start(random.Next(2) == 0
                        ? ImpedimentAttack.DoNormalAttack(default, random.Next(1, 4), ImpedimentAttack.Delay, ImpedimentAttack.Duration)
                        : ImpedimentAttack.DoSpecialAttack(default, ImpedimentAttack.Delay, ImpedimentAttack.Duration));
                }
            }
        }
        catch (Exception fault)
        {
            // The message carries the seed and the level's text, so that the play can be repeated.
            // The stack trace of an inner exception goes first, as it lies nearer to the cause.
            throw new BrokenRuleException($"random level {seed}: {fault.Message}\n{level}\n{fault.InnerException?.StackTrace ?? fault.StackTrace}");
        }
    }
}
