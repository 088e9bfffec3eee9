/*
 * Seeds a player and opens the main menu, then visits the shop, the contests and the choice of
 * stages, coming back to the front page after each. Finally it replaces the player with a newcomer
 * and opens the menu again. The steps build on one another: a menu has to be closed before the
 * next one is opened. Steps with an empty action show the result of the one before, or carry a
 * condition that tells when the menu is ready.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The main menu of a player who has come some way, and that of a newcomer.</summary>
public sealed class MainMenuScene : TestScene
{
    /// <summary>
    /// Made once and handed out by the clip's callback in the news step. Half its length, 44100 / 2
    /// = 22050, goes to the clip twice.
    /// </summary>
    private static byte[] Silence { get; } = new byte[44100];

    /// <summary>
    /// Looked up on each use, because the shop is there only after the step that opens it. It
    /// throws when the active scene has no such object.
    /// </summary>
    private static ShoppingMallEntry Mall => World.Current.Scenes.Active.Find("Shopping mall")!.GetBelow<ShoppingMallEntry>()!;

    public override void Build()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3, fp = 900 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, h = 4, hMax = 5, hRemain = 600 });
        // The times below are reckoned from this moment, so the menu looks the same on any day:
        // the vendor has 4000 seconds left, and the boss schedule began 5 seconds ago and has
        // 200,000 to go.
        var now = ANetManager.Instance.unixTimeStamp;
        var content = ContentInfo.Instance;
        (content.vendor.disappearTime, content.worldBoss.schedule) = (now + 4000, new SSchedule { fr = now - 5, to = now + 200_000 });
        content.inApp.isPamphletView = false;
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        // Define has to come before Open, which asks for a scene by its name.
        GameScenes.Define(scenes);
        scenes.Open("02.Main");
        Step("the front page comes in", static () => { });
        // The steps from here on use FrontPage.instance and CanvasMain.instance without a null
        // check, so the menu has to be up by the time this condition holds.
        Step("and takes input", static () => { }, static () => MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        Step("a thought about a mission", static () => FrontPage.instance!.buttons.questPlayerMent.SetQuestPlayerMent(EMissionType.PuzzleStage));
        Step("which shop", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.SHOPPING_MALL));
        Step("is open", static () => { }, static () => Mall.Object.IsShown && FrontPage.instance!.buttons.Object.IsVisible);
        Step("none", static () => Mall.Close());
        Step("a building comes forward", static () => FrontPage.instance!.town.Object.GetBelow<PerspectiveMainButton>()!.OnEnter(false));
        Step("news everywhere", static () =>
        {
            var menu = CanvasMain.instance!;
            FrontPage.instance!.buttons.ShowNews(FrontPage.instance!.town, true);
            // The cool-down ends 3700 seconds from now, which is 1 hour, 1 minute and 40 seconds.
            FrontPage.instance!.town.BpAssemblyCoolDown(ANetManager.Instance.unixTimeStamp + 3700);
            // The clip is put into the player before the music controller is entered, so the
            // controller finds something playing.
            SoundManager.instance.Object.Get<SoundPlayer>()!.Play(new SoundClip("MidnightSoda", 1, Silence.Length / 2, Silence.Length / 2, static () => Silence), true);
            FrontPage.instance!.buttons.Object.GetBelow<MainMenuMusicController>()!.OnEnter();
        });
        Step("and goes back", static () => FrontPage.instance!.town.AllExit());
        Step("the ways to play against others", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.PVP_MENU));
        Step("and back", static () => CanvasMain.instance!.Object.GetBelow<PVPMenuEntry>()!.OnExit());
        Step("to the front page", static () => { });
        Step("the stages", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.GAME_START), static () => CanvasMain.instance!.loadSceneName == "GameStart");
        Step("can be chosen", static () => { });
        Step("and left", static () => CanvasMain.instance!.UnloadMenu());
        Step("for the front page", static () => { }, static () => FrontPage.instance!.buttons.Object.IsVisible);
        Step("a newcomer", static () =>
        {
            // The player's data are replaced before the scene is opened again, so that the menu
            // comes up with the newcomer's values.
            PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "새내기", sex = "m", exp = 350, grade = 1 });
            Possessions.Instance.Take(new SMonetary { h = 5, hMax = 5 });
            World.Current.Scenes.Open("02.Main");
        });
        Step("has the same menu", static () => { }, static () => MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        Step("with places that open later", static () => MenuGate.Contest.Try());
    }
}
