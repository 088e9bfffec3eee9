namespace GameLib.Tests;

/// <summary>Whoever tries to get out of a lesson at each of its steps gets on all the same, and can play afterwards.</summary>
public sealed class LeavingLessonsTests(ServerFixture server) : LeavingFixture(server), IClassFixture<ServerFixture>
{
    [Theory]
    [InlineData(Way.BackKey)]
    [InlineData(Way.BackButton)]
    public void TheFirstRoadLeadsOn(Way way)
    {
        var beginner = Begin(way == Way.BackKey ? "뒤로키" : "뒤로단추");
        Follow(beginner, static () => TutorialManager.IsRoadDone() && Player.avatar.GetGrade() == 2 && Player.quest.questInfo.qId > 1, () => TryToLeave(beginner, way));
        AssertCanPlay();
    }
}
