namespace GameLib.Tests;

public sealed class GradeFeastTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>The game is closed before the server hears of the last exam. It hears of it with the next sign-in, and the celebration follows then.</summary>
    [Fact]
    public void WhoQuitsAtTheLastClearIsCelebratedLater()
    {
        var beginner = Begin("축하는나중", ReachTheTailor);
        var isBegun = false;
        ANetManager.GetLicenseCurrent((_, exam) => ANetManager.LicenseUpgradePayment(GradeDataTable.GetUserGradeUpInfo(exam!.target).gstageDen, (_, _) =>
            ANetManager.LicenseUpgradeStageBegin(code => isBegun = code == 0)));
        Until(() => isBegun, "the exam has begun");
        LicenseGameOperator.instance.GameWon();
        Restart(beginner);
        Assert.Equal((2, true), (Player.avatar.GetGrade(), GradeFeast.IsDue));
        Open(EMAIN_UI_TYPE.LICENSE_CENTER);
        Follow(beginner, static () => TutorialPlaces.Find("btnVideoSkip") != null, static () => { });
        Assert.False(GradeFeast.IsDue);
    }
}
