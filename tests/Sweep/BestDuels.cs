using R3;

namespace GameLib.Tests;

/// <summary>Plays duels as fast and as well as anybody can, and prints what the best had done by when, as a table for servers where strangers play.</summary>
public static class BestDuels
{
    public const int Stages = 6, Step = 10;

    private const int Skills = 5, Seconds = 120;

    /// <summary>How many seconds lie between the rival's blows. The rival strikes because removing obstacles can bring points, too.</summary>
    private const float BetweenHitsSeconds = 4;

    /// <summary>How many frames the best players need to see a move.</summary>
    private const int ShortestGlance = 12, LongestGlance = 24;

    private const float Frame = 1 / 30f;

    public static void Run(int plays)
    {
        Console.WriteLine($"""
            # The most points, blows and skills that any of {plays} simulated experts had in a duel by a second of the play. Servers for many believe little more.
            # Made anew by: ./sweep --duels {plays} > best.csv && mv best.csv assets/tables/server.tableBestDuel.csv
            stage:int,seconds:int,score:int,blows:int,skills:int
            """);
        for (var stage = 1; stage <= Stages; stage++)
        {
            var all = Enumerable.Range(1, plays).AsParallel().Select(seed => Play(stage, seed)).ToArray();
            for (var mark = 0; mark < Seconds / Step; mark++)
                Console.WriteLine($"{stage},{(mark + 1) * Step},{all.Max(play => play[mark].Score)},{all.Max(play => play[mark].Blows)},{all.Max(play => play[mark].Skills)}");
        }
    }

    /// <summary>The score, attacks and skills of a play at the end of each step of time.</summary>
    public static (int Score, int Blows, int Skills)[] Play(int stage, int seed)
    {
        using var world = new World();
        var play = PuzzleManager.instance;
        var blows = 0;
        var used = 0;
        var score = 0;
        var nextHit = BetweenHitsSeconds;
        play.pvpController_.OnPlayerAttackAsObservable().Subscribe(_ => blows++);
        play.perfSkillActuator_.OnPerfSkillActivatedAsObservable().Subscribe(_ => used++);
        var player = new HeadlessPlay(MyPuzzleLevel.DuelLevelId(stage), seed)
        {
            IsExpert = true,
            Glance = LongestGlance - seed % (LongestGlance - ShortestGlance + 1),
            Screens = () => Begin(stage, PerfSkillDataTable.GetPerfomanceSkillInfo((seed % Skills + 1) * 100 + 1)),
        };
        player.Begin();
        while (play.state.CurrentValue is not (EPuzzleState.Play or EPuzzleState.Idle)) StepFrame();
        play.pvpController_.On(false);
        var marks = new (int, int, int)[Seconds / Step];
        for (var now = 0f; now < Seconds; now += Frame)
        {
            if (now > nextHit)
            {
                nextHit += BetweenHitsSeconds;
                play.pvpController_.PlayerDamaged(new SDamageInfo(1, EPvpAttackType.Normal, 1, default));
            }
            StepFrame();
            // A board that freezes takes points back.
            score = Math.Max(score, play.curScore.Value);
            marks[(int)(now / Step)] = (score, blows, used);
        }
        return marks;

        void StepFrame()
        {
            play.GoOnFrom(play.state.CurrentValue);
            player.Step();
        }
    }

    private static void Begin(int stage, SPerfSkill skill)
    {
        var level = MyPuzzleLevel.DuelLevelId(stage);
        MyPuzzleLevel.instance.LoadStage(level);
        PuzzleManager.instance.perfSkillActuator_.SetPerfSkill(skill);
        PuzzleManager.instance.Begin(new PlaySetup { Level = level, Rules = PlayRules.Duel, Ladder = BattleRoyalDataTable.instance.ladder });
    }
}
