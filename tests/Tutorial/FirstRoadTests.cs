using System.Numerics;

namespace GameLib.Tests;

/// <summary>A new player is led from the first story to grade 2, and on to the first reward.</summary>
public sealed class FirstRoadTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    private readonly HashSet<string> interrupted = [];

    [Fact]
    public void WhoTouchesOnlyWhatIsLitGetsThere()
    {
        var beginner = Begin("불빛따라");
        Follow(beginner, static () => Player.avatar.GetGrade() == 2, static () => { });
        var danceBegan = 0.0;
        Follow(beginner, IsThere, () =>
        {
            if (World.Find<PuzzleManager>() is not { danceActuator_.IsDanceTimeNow: true } play) danceBegan = World.Clock.Time;
            // Swipes are blocked until the lesson has explained them.
            else if (!beginner.Seen.Contains("lesson_1006_6")) Assert.NotNull(play.ValidFunc);
            if (TutorialGuide.instance?.Lit is not { Light.Line.language: "lesson_1006_5" or "lesson_1006_6" } lit) return;
            // Dance time has brought its points already, but can still be seen.
            Assert.InRange(World.Clock.Time - danceBegan, DanceActuator.ScoreSeconds, DanceActuator.Seconds);
            Assert.Equal(World.Single<Display>().Size, lit.Area.Size);
        });
        Assert.Empty(new[] { "lesson_1006_5", "lesson_1006_6" }.Except(beginner.Seen));
    }

    [Fact]
    public void WhoTouchesEverythingElseGetsThereToo()
    {
        var (beginner, luck) = (Begin("아무거나"), new Random(1));
        Follow(beginner, IsThere, () =>
        {
            if (StoryManager.instance != null || World.Clock.Frame % 7 != 0) return;
            var place = new Vector2(luck.NextSingle(), luck.NextSingle()) * World.Single<Display>().Size;
            // Only a lesson keeps touches away. Without one they could do anything, so none is tried then.
            if (TutorialGuide.instance?.Lit is not { } lit || lit.Area.Contains(place)) return;
            Hand.Tap(place);
        });
    }

    /// <summary>At every line that is said, the player quits and starts the game again.</summary>
    [Fact]
    public void WhoAlwaysQuitsGetsThereToo()
    {
        var beginner = Begin("들락날락");
        Follow(beginner, IsThere, () =>
        {
            if (TutorialGuide.instance?.Lit is not { } lit || !interrupted.Add(lit.Light.Line.language)) return;
            Restart(beginner);
        });
    }

    [Fact]
    public void WhoIsRefusedEverythingOnceGetsThereToo()
    {
        var beginner = Begin("거절왕");
        Follow(beginner, IsThere, () => Transport.IsOn = TutorialManager.isTutorialProgress);
    }

    private static bool IsThere() => TutorialManager.IsRoadDone() && Player.avatar.GetGrade() == 2 && Player.quest.questInfo.qId > 1;
}
