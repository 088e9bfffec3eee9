/*
 * Seeds a player of grade 2, opens the license center and walks through it: all grades, the
 * stages, the judges, the verdict, and at last two films laid over the same screen. The steps
 * share the player and the screen, so each relies on what those before it have done. Steps with an
 * empty action only let the screen move on, or carry a condition for the moment when a part has
 * become visible.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The license center from the first look to the feast, and the films of the master token.</summary>
public sealed class LicenseScene : TestScene
{
    public override void Build()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 2, fp = 900 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, h = 4, hMax = 5, hRemain = 600 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.PUZZLE_ENTRY);
        var scenes = World.Current.Scenes;
        _ = CommonUIInstance.instance;
        GameScenes.Define(scenes);
        scenes.Open("LicenseCenter");
        Step("the license center", static () => { });
        Step("greets", static () => { });
        Step("all grades", static () => Part<LicenseCenterGradeAllView>().OnEnter());
        Step("in a row", static () => { }, static () => Part<LicenseCenterGradeAllView>().Object.IsVisible);
        Step("the stages", () =>
        {
            Part<LicenseCenterGradeAllView>().Close();
            player.puzzle.license.phase = 1;
            player.puzzle.license.stage = 3;
            player.puzzle.license.clearStage = 3;
            Part<MainLicenseCenter>().UpgradeChallange();
        });
        Step("on the way", static () => { }, static () => Part<LicenseCenterUpgradeStage>().Object.IsVisible);
        Watch(3);
        Step("the judges", () =>
        {
            // The player already has grade 2, so the grade drops to 1 first. Only then is the
            // second SetGrade a change, and Expect has been called before it happens.
            player.avatar.SetGrade(1);
            GradeFeast.Expect();
            player.avatar.SetGrade(2);
            Part<MainLicenseCenter>().UpgradeChallange();
        });
        Watch(5);
        Step("are done", static () => { }, static () => Button("btnGradeConfirm").Object.IsVisible);
        Step("the verdict", static () => Button("btnGradeConfirm").Click());
        Watch(16);
        Step("the new grade", static () => { }, static () => Part<LicenseCenterConfirm>().Object.IsVisible || Part<LicenseCenterUpgradeComplete>().Object.IsVisible);
        player.puzzle.masterAttainRank = 12;
        Step("the token", static () => Over(new GameStartMasterTokenMovement()).Set(static _ => { }));
        Watch(5);
        Step("and its loss", static () => Over(new MasterTokenExtort()).Set());
        Watch(6);
    }

    /// <summary>
    /// Looked up anew on each use, so no step holds a stale screen; it throws if the active scene
    /// has no LicenseCenter.
    /// </summary>
    private static MainLicenseCenter Screen => World.Current.Scenes.Active.Find("LicenseCenter")!.GetBelow<MainLicenseCenter>()!;

    /// <summary>
    /// When GetBelow finds nothing, the screen itself is cast to T, which serves
    /// Part&lt;MainLicenseCenter&gt;(). A missing part of an unrelated type therefore ends in an
    /// InvalidCastException.
    /// </summary>
    private static T Part<T>() where T : Component => Screen.Object.GetBelow<T>() ?? (T)(object)Screen;

    /// <summary>
    /// The earlier film is destroyed before the new one is added, so that the loss does not play on
    /// top of the token.
    /// </summary>
    private static T Over<T>(T window) where T : MasterTokenFilm
    {
        Screen.Object.GetBelow<MasterTokenFilm>()?.Object.Destroy();
        return Screen.AddPart(window).Fill();
    }

    private static Button Button(string name) => Screen.Object.AllBelow<Button>().First(button => button.Object.Name == name);

    /// <summary>
    /// The number is counted in steps: Watch(16) registers sixteen that do nothing while the film
    /// plays.
    /// </summary>
    private void Watch(int seconds)
    {
        for (var i = 0; i < seconds; i++) Step("goes on", static () => { });
    }
}
