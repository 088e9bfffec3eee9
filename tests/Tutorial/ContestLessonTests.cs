namespace GameLib.Tests;

public sealed class ContestLessonTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>The clothes for the first contest come out of the first packs.</summary>
    [Fact]
    public void WhoGoesToTheContestsFirstIsLedToThePacks()
    {
        KnowTheStories();
        var beginner = Begin("구경먼저", static call =>
        {
            const ETutorialNumbering tailor = ETutorialNumbering.AssemblyBlueprint | ETutorialNumbering.AssemblyCompleteReward | ETutorialNumbering.DisassemblyReward;
            ReachTheTailor(call);
            call.Store.Run($"UPDATE player SET tutorial = tutorial | {(int)tailor} WHERE sn = {call.Player}");
        });
        Open(EMAIN_UI_TYPE.CONTEST);
        Until(static () => TutorialGuide.instance?.Lit != null, "the way back");
        Follow(beginner, static () => Player.tutorial.isProceeded(ETutorialNumbering.StylePackFreeOpen), static () => { });
        Assert.Equal(["lesson_1040_1", "lesson_1040_2"], beginner.Seen.Take(2));
    }
}
