using System.Text.RegularExpressions;

namespace GameLib.Tests;

public sealed partial class StageStartTests : GameFixture
{
    private static UIMainGameStart Start => CommonUIInstance.instance.gameStart;

    /// <summary>Green blocks charge the second skill, and stage 56, the diamond, has none.</summary>
    [Fact]
    public void WhoChoosesASkillThatTheStageCantChargeIsTold()
    {
        const int diamond = 56, withoutGreen = 201, withRed = 101;
        PlayerInfo.Instance.puzzle.skillIdx = withoutGreen;
        Start.Set(diamond, 0, EChallengeRule.None);
        Assert.True(IsTold("stage_skill_idle"));
        Start.selectPerfomance = withRed;
        Assert.False(IsTold("stage_skill_idle"));
        Start.selectPerfomance = withoutGreen;
        Assert.True(IsTold("stage_skill_idle"));
        Start.Set(diamond - 1, 0, EChallengeRule.None);
        Assert.False(IsTold("stage_skill_idle"));
    }

    /// <summary>Other screens open the choice of a skill without the rest of the window. The screen is darkened once in either case.</summary>
    [Fact]
    public void TheChoiceOfASkillDarkensTheScreenOnce()
    {
        Start.SetPerfPopup(static _ => { });
        Assert.Single(Veils());
        Start.ForceExit();
        Start.Set(1, 0, EChallengeRule.None);
        Assert.Single(Veils());

        static List<Veil> Veils() => Start.Object.AllBelow<Veil>().FindAll(static veil => veil.Object.IsVisible);
    }

    /// <summary>The button that begins the stage lies where the choice of a skill is confirmed.</summary>
    [Fact]
    public void WhoeverConfirmsASkillTwiceDoesNotBeginTheStage()
    {
        const int stage = 21, withRed = 101;
        var server = new FakeServer();
        Possessions.Instance.Take(new SMonetary { h = 5 });
        PlayerInfo.Instance.puzzle.skillIdx = withRed;
        Start.Set(stage, 0, EChallengeRule.None);
        World.Run(1);
        Start.btnPerfSkill.Click();
        World.Run(1);
        var place = TutorialPlaces.PixelsOf(TutorialPlaces.Find("btnPerfSkillSelect")!.Get<UiBox>()!);
        var hand = new Hand(World, () => Frame());
        hand.Tap(place.Min + place.Size / 2);
        World.Run(0.6f);
        Assert.Equal(Start.btnPlay, World.Single<UiInput>().Find(World.Input.Pointer)?.GetAbove<Button>());
        hand.Tap(place.Min + place.Size / 2);
        World.Run(1);
        Assert.Equal(("", false), (server.Asked, CommonUIInstance.instance.popup.Object.IsShown));
    }

    /// <summary>The window was used by another screen before, and closed by force. Closing it now must not run the callback of that use.</summary>
    [Fact]
    public void AWindowThatIsClosedAnswersNoEarlierQuestion()
    {
        var declined = 0;
        PlayerInfo.Instance.puzzle.normal.stage = 1;
        Start.SetAgain(() => declined++);
        Start.ForceExit();
        Start.Set(1, 0, EChallengeRule.None);
        World.Run(1);
        Start.OnExit();
        World.Run(1);
        Assert.Equal((false, 0), (Start.Object.IsShown, declined));
    }

    /// <summary>
    /// A player who has lost a stage three times may not know its rule. So the window explains the rule, instead of telling of the help
    /// that the player gets.
    /// </summary>
    [Theory]
    [InlineData(21, "stage_news_21")]
    [InlineData(22, "stage_help")]
    public void TheRuleOfAStageGoesBeforeComfort(int stage, string told)
    {
        PlayerInfo.Instance.puzzle.chapterInfoContainer[3] = new SChapters { chapter = 3, stages = [new SPuzzleStage { stage = stage, easy = 1 }] };
        Start.Set(stage, 0, EChallengeRule.None);
        Assert.True(IsTold(told));
    }

    /// <summary>Exams and event stages may bring something before the map does.</summary>
    [Fact]
    public void WhatIsNewIsExplainedWhereverItComesFirst()
    {
        var first = new Dictionary<string, int>();
        foreach (var stage in Enumerable.Range(1, PuzzleDataTable.GetPuzzleMaxStage()))
        {
            foreach (var kind in KindsIn(stage))
                first.TryAdd(kind, stage);
        }
        // At these stages, lessons and stories explain what is new.
        int[] told = [1, 3, 8, 20, 48, 56];
        Assert.Empty(first.Where(kind => !told.Contains(kind.Value) && !HasNews(kind.Value)).Select(static kind => $"stage_news_{kind.Value}: {kind.Key}"));
        var exams = from grade in GradeDataTable.instance.tableGradeUpgrade
                    where grade.gstageSet.Length > 0 && PuzzleDataTable.CanReachGrade(grade.index)
                    from exam in Enumerable.Range(1, grade.gstageSet.Split(',').Sum(int.Parse))
                    select (Level: MyPuzzleLevel.LicenceGameLevelId(grade.index, exam), Event: 0, Reached: grade.needStage);
        var events = EventStageDataTable.instance.tableEventStage.Select(static row => (row.stageId, row.index, 0));
        foreach (var (level, index, reached) in exams.Concat(events))
        {
            if (!KindsIn(level).Any(kind => first[kind] > reached && HasNews(first[kind]))) continue;
            Start.Set(level, index, EChallengeRule.None);
            Assert.True(IsTold($"stage_news_{level}"), $"{level} brings {string.Join(", ", KindsIn(level).Where(kind => first[kind] > reached))}");
        }

        static bool HasNews(int stage) => LanguageDataTable.instance.TryFind(AUILocalText.ELANG_TYPE.UI, $"stage_news_{stage}", out _);
    }

    private static List<string> KindsIn(int level)
    {
        MyPuzzleLevel.instance.LoadStage(level);
        return [.. Block().Matches(MyPuzzleLevel.instance.SaveToJsonString()).Select(static block => block.Groups[1].Value).Distinct()];
    }

    private static bool IsTold(string key) =>
        Start.Object.AllBelow<Label>().Exists(label => label.Object.IsVisible && label.Text == LanguageDataTable.GetUILanguage(key));

    [GeneratedRegex(@"Block_L\d+_([A-Za-z]+)")]
    private static partial Regex Block();
}
