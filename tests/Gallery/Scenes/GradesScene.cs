/*
 * Shows two license cards side by side, then the two windows that follow a raised grade. Compose
 * builds all of them up front and keeps the windows hidden; the steps then open one after the
 * other on the same canvas.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The windows of the license center.</summary>
public sealed class GradesScene : UiScene
{
    protected override void Compose()
    {
        _ = CommonModulesInstance.instance;
        _ = LanguageDataTable.instance;
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 2, fp = 900 });
        var cards = Canvas.AddRow(30, Anchor.Center).Fill();
        // The second argument stays at the player's own grade, 2, on both cards; only the first
        // moves on to 3.
        cards.AddPart(new GradeCard("license_now")).Set(GradeDataTable.GetUserGradeUpInfo(2), GradeDataTable.GetUserGradeUpInfo(2));
        cards.AddPart(new GradeCard("license_next")).Set(GradeDataTable.GetUserGradeUpInfo(3), GradeDataTable.GetUserGradeUpInfo(2));
        MainLicenseCenter center = null!;
        // Both windows get a null center, so the steps may only use what works without one.
        var stages = Canvas.AddPart(new LicenseCenterUpgradeStage { main = center }).Fill().Hidden();
        var complete = Canvas.AddPart(new LicenseCenterUpgradeComplete { main = center }).Fill().Hidden();
        Step("two grades", static () => { });
        Step("the way to the next", () => stages.Set(GradeDataTable.GetUserGradeUpInfo(3), 1, 3));
        Step("with the avatar on it", static () => { });
        Step("the grade is raised", () => { stages.Hidden(); complete.Set(); });
        Step("with a dance", static () => { });
        // The button isn't clicked. It only serves to reach the world and its EscapeManager.
        Step("and what it gives", () => complete.Object.GetBelow<Button>()!.World.Single<EscapeManager>().EscapePop());
        Step("is seen", static () => { });
    }
}
