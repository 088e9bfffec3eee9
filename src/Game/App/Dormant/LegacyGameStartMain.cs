/*
 * Lets the player choose a stage and a skill, and starts the play. Set opens the panel at the last
 * stage reached, and from then on the chapter part sets selectStage, whose setter loads the level
 * and refreshes the right side. The chosen skill is kept in the player's record, so it outlasts a
 * change of stage. Begin decides whether a story comes first, and Play asks the server before the
 * play scene opens.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>
/// The choice of a stage as a panel over the main menu: a chapter on the left, and all about the chosen stage on the right.
/// The menu leads to the chapter map instead.
/// </summary>
public sealed class LegacyGameStartMain : UiPart
{
    private LegacyGameStartChapter chapter = null!;
    private GameStartInfo normalInfo = null!;
    private GameStartBattleInfo battleInfo = null!;
    private GameStartInfoParent info = null!;
    private GameStartPerfPopup popup = null!;
    private Button btnPlay = null!;
    private UiBox mainPannel = null!;
    private Image storyStageNotice = null!;
    private int selectStage_, selectPerfomance_;

    /// <summary>The stage that the player had reached when the panel opened.</summary>
    public int nowStage { get; private set; }

    public int selectStage
    {
        get => selectStage_;
        set
        {
            selectStage_ = value;
            var level = MyPuzzleLevel.instance;
            // The level must be loaded before the panel is chosen and filled, since both the game
            // mode and the goal are read from it.
            level.LoadStage(value);
            // Both panels are hidden first; info.Set below shows the right one again.
            normalInfo.Hidden();
            battleInfo.Hidden();
            // A stage with neither limit is shown in the panel that was used last.
            info = level.gameMode switch { EGameMode.MoveLimit => normalInfo, EGameMode.TimeLimit => battleInfo, _ => info };
            info.Set(chapter.selectChapter, value);
            storyStageNotice.Shown(PuzzleDataTable.GetStageScenarioEvent(value) != 0);
            // The setter writes the same skill back to the record; what matters here is that the
            // panel now in use shows it.
            selectPerfomance = Record.skillIdx;
        }
    }

    /// <summary>The skill that goes into this and later plays.</summary>
    public int selectPerfomance
    {
        get => selectPerfomance_;
        set
        {
            selectPerfomance_ = Record.skillIdx = value;
            info.SetPerfomance(value);
        }
    }

    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void Set()
    {
        Object.IsShown = true;
        btnPlay.IsInteractable = true;
        ShowTop();
        // Must precede chapter.Set, which compares each stage with nowStage to show it as locked,
        // open or won.
        nowStage = Record.lastStage;
        chapter.Set(Record.lastChapter);
        // The chapter has already chosen a stage, but one no higher than its own last. Here the
        // reached stage is set as it is, even if it lies beyond that.
        selectStage = nowStage;
        MainManager.LoadComplete();
        mainPannel.SpringOpen();
    }

    public void SetPopup() => popup.Set(selectPerfomance);

    /// <summary>
    /// The panel is hidden and the main menu shown only when the closing movement has ended.
    /// </summary>
    public void OnExit() => mainPannel.SpringClosed(() =>
    {
        Object.IsShown = false;
        CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN);
    });

    protected override void Build()
    {
        this.AddBlocker();
        mainPannel = this.AddBox("Panel").Size(1240, 620).At(0, 0);
        chapter = mainPannel.AddPart(new LegacyGameStartChapter { main = this }).At(Anchor.Left).Size(820, 600);
        // Giving info a first value here means that even a first stage with neither limit has a
        // panel to show.
        info = normalInfo = mainPannel.AddPart(new GameStartInfo { main = this }).At(Anchor.TopRight, 0, 10);
        battleInfo = mainPannel.AddPart(new GameStartBattleInfo { main = this }).At(Anchor.TopRight, 0, 10).Hidden();
        btnPlay = mainPannel.AddPrimary("UI_START").At(Anchor.BottomRight, -60, -64).Size(280, 84).OnTap(Begin);
        storyStageNotice = btnPlay.AddImage("icon_chat").Untouchable().At(Anchor.TopLeft, -6, 10).Size(44, 44);
        mainPannel.AddCloseButton().OnTap(OnExit, ESOUND_EFFECT.button_Press);
        popup = this.AddPart(new GameStartPerfPopup { Chosen = skill => selectPerfomance = skill }).Fill().Hidden();
    }

    /// <summary>
    /// The object's id is the key under which OnHide takes the handler away again.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private static void ShowTop() => Ui.topMenu.Show(EMonetaryViewType.Heart, _den_token: true, _help: true, _option: true, _is_inventory: false, EHelpTabType.ItemShop);

    private void Begin()
    {
        // A player who has won all stages may have reached a number above the last one in the
        // tables. A notice is shown then, and no play is started.
        if (selectStage > PuzzleDataTable.GetPuzzleMaxStage())
        {
            Ui.prototype.Set();
            return;
        }
        var story = PuzzleDataTable.GetStageScenarioEvent(selectStage);
        void Tell() => CommonModulesInstance.instance.LoadStory(story, Play);
        // Story 0 means none, so the play starts at once. A story not yet seen is told first and
        // leads into the play. For one already seen the player is asked, and either answer closes
        // the popup before it goes on.
        if (story == 0)
        {
            Play();
        }
        else if (!SeenStories.Has(story))
        {
            Tell();
        }
        else
        {
            Ui.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_STORY_PLAYING_QUESTION"),
                () => Ui.popup.CloseWindow(Tell), () => Ui.popup.CloseWindow(Play));
        }
    }

    private void Play()
    {
        // Prevents a second start while the answer is awaited. Set makes the button usable again
        // when the panel is next opened.
        btnPlay.IsInteractable = false;
        ANetManager.PuzzleStart(selectStage, 0, static code =>
        {
            if (code != 0)
            {
                // After a refusal the player's puzzle data is requested anew, and the main menu
                // replaces this panel.
                PlayerInfo.SetPuzzleInfo(static () => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN));
                return;
            }
            Ui.SetTouchBlocking(true);
            CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
        });
    }
}
