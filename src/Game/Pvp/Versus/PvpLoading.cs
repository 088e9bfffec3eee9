using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>
/// Leads from the lobby into a match: shows who plays while the scenes behind it are exchanged, and hands over to the game
/// when the server lets it begin. Whatever goes wrong until then leads back to the menu.
/// </summary>
public abstract class PvpLoading : UiPart
{
    /// <summary>Above every scene, below what all scenes share.</summary>
    private const int CanvasOrder = CommonUIInstance.CanvasOrder - 1;

    private UiBox progress = null!;
    private Label txtLoadProgress = null!;
    private Gauge imgLoadProgress = null!;

    /// <summary>The players who have loaded, as the server last said.</summary>
    public ReactiveProperty<long[]> loadDoneSnList { get; } = new([]);

    protected abstract PvpCore Match { get; }

    protected static CommonModulesInstance Root => CommonModulesInstance.instance;

    /// <summary>Ends when the loading screen hands over to the game, which then follows the match itself.</summary>
    protected Stay UntilHandover { get; private set; } = null!;

    /// <summary>Defines the scene of a loading screen.</summary>
    public static void Define(Scenes scenes, ESCENE_TYPE type, Func<PvpLoading> make) => scenes.Define(CommonModulesInstance.instance.GetSceneName(type), () =>
    {
        if (Root.sceneType != type) Root.RefreshSceneType(type);
        new SceneObject("Loading").Add(new Canvas { Order = CanvasOrder }).AddPart(make()).Fill();
    });

    public void ReturnToMain() => CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, this.Stay);

    protected override void OnStart()
    {
        UntilHandover = this.Stay.Turn();
        this.Stay.WhenLeft(Left);
        Match.BelongTo(this.Stay);
        Match.BeginLoading();
        var ui = CommonUIInstance.instance;
        ui.ForceUIExitAll();
        // The previous screen may have left touches blocked and the window dark.
        ui.SetTouchBlocking(false);
        ui.SetFadeInOut(false);
        ui.topMenu.Disable();
        ui.chatPresenter.mainChatPreview.Close();
        SoundManager.VolumeFade(true);
        Match.OnLost(ReturnToMain, StopRoutines).AddTo(UntilHandover);
    }

    /// <summary>The back key only says that the match goes on, since the others can't wait for somebody who isn't sure.</summary>
    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, static () => MenuGate.Notice("SYS_NOTICE_BATTLE_GOES_ON"));

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    protected void AddProgress()
    {
        progress = this.AddBox("Progress").Fill().Hidden();
        imgLoadProgress = progress.AddGauge("cyan").Along(Edge.Bottom, 24, new Margins(340, 0, 340, 16));
        txtLoadProgress = progress.AddImage("panel_notice").Untouchable().At(Anchor.Bottom, 0, 43).Size(400, 46)
            .AddLabel("0%", Styles.Body with { Size = 22 }).Fill(new Margins(20, 2, 20, 5));
        txtLoadProgress.MinSize = 15;
    }

    protected void Say(string key) => txtLoadProgress.Text = LanguageDataTable.GetSystemLanguage(key);

    /// <summary>Tells the player why there is no match, and leads back.</summary>
    protected void GiveUp(string key)
    {
        // Stops following the match, since the others may begin without the player.
        UntilHandover.End();
        StopRoutines();
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage(key), ReturnToMain);
    }

    /// <summary>Loads the puzzle in place of the screen from which the player came.</summary>
    protected void PuzzleLoad()
    {
        progress.Shown(true);
        Ways.instance.UnloadScreen();
        Root.UnloadScene(Root.previousSceneType);
        Start(PuzzleLoadAsync());
        Root.RefreshSceneType(ESCENE_TYPE.INGAME);
    }

    /// <summary>Lets the game begin. It takes the screen away when it is ready.</summary>
    protected void HandOver(Action leave)
    {
        if (Ways.instance.SetOut(this.Stay) is not { } way) return;
        Match.BelongTo(null);
        way.Arrive(World.Scenes.Find(Root.GetSceneName(ESCENE_TYPE.INGAME)));
        Match.live.BelongTo(Ways.instance.Here);
        Match.HandOver(() =>
        {
            progress.Hidden();
            leave();
        });
    }

    /// <summary>Forgets the party if the player goes anywhere but into the game, so that the menu doesn't reopen its lobby.</summary>
    private static void Left()
    {
        var play = PlayerInfo.Instance.puzzle;
        if (Root.sceneType != ESCENE_TYPE.INGAME && play.gameType == EPuzzlePlayType.BattleRoyal) play.gameType = EPuzzlePlayType.Normal;
    }

    private IEnumerator<Wait> PuzzleLoadAsync()
    {
        var name = Root.GetSceneName(ESCENE_TYPE.INGAME);
        var load = World.Scenes.AddInSteps(name);
        while (!load.IsDone)
        {
            txtLoadProgress.Text = "{0}%".With((int)(load.Progress * 100));
            imgLoadProgress.Share = load.Progress;
            yield return Wait.Frame;
        }
        if (load.Error != null)
        {
            GiveUp("SYS_POPUP_NETWORK_TIMEOUT_WAITING_GAME_OUT");
            yield break;
        }
        World.Scenes.Activate(name);
        // The others are only waited for once the film's dancers are dressed on this machine.
        yield return Wait.Until(() => Match.isLoadComplete);
        Say("SYS_TEXT_LOAD_WATITING");
        imgLoadProgress.Share = 1;
    }
}
