using System.Numerics;
using R3;

namespace GameLib;

/// <summary>
/// The hub of the main menu: every screen is opened here by its name. Large ones are scenes of their own, loaded over the
/// main scene; small ones are panels of it. Ways that leave one screen for another are in CanvasMain.Ways.
/// </summary>
public sealed partial class CanvasMain : UISceneTween
{
    /// <summary>What opens each panel of the main scene.</summary>
    private readonly Dictionary<EMAIN_UI_TYPE, Action> panels = [];

    /// <summary>Everything that makes way for another screen.</summary>
    private readonly List<IUi> menuUIs = [];

    private SceneLoad? menuLoad;

    public static CanvasMain? instance => World.Current.Find<CanvasMain>();

    /// <summary>Is told of each place that opens.</summary>
    public static Action<MenuPlace?>? changed { get; set; }

    public MainUIBackground bg { get; private set; } = null!;

    public required IReadOnlyList<MenuPlace> places { get; init; }

    /// <summary>Brings up the front page once it is known what waits for the player.</summary>
    public Action? openFrontPage { get; set; }

    /// <summary>The camera that menu scenes are drawn by, too.</summary>
    public Camera uiCamera => Object.GetAbove<Canvas>()!.Camera;

    /// <summary>What the dressing room is opened for.</summary>
    public EMAIN_UI_TYPE dressingRoomType { get; private set; } = EMAIN_UI_TYPE.WARDROBE;

    /// <summary>The tab that the quest screen opens with next time.</summary>
    public EQuestSceneMenuType questMenuType { get; set; }

    /// <summary>The scene of the open screen; empty on the front page.</summary>
    public string loadSceneName { get; private set; } = "";

    /// <summary>Whether today's stamp on the attendance board is still to be had.</summary>
    public bool isAttendance { get; set; }

    /// <summary>How often the attendance board has been opened.</summary>
    public int attendanceCount { get; private set; }

    /// <summary>Adds a panel of the main scene. It is hidden whenever another screen opens.</summary>
    public T AddPanel<T>(T panel) where T : UiPart
    {
        menuUIs.Add(this.AddPart(panel).Fill().Hidden());
        return panel;
    }

    /// <summary>The attendance board opens: whether today's stamp is due.</summary>
    public bool TakeStamp()
    {
        var isDue = isAttendance;
        isAttendance = false;
        attendanceCount++;
        return isDue;
    }

    /// <summary>Shows the attendance board to who wants to look at it.</summary>
    public void ShowAttendance()
    {
        isAttendance = false;
        SetUIActive(EMAIN_UI_TYPE.ATTENDANCE);
    }

    /// <summary>Clears the stage for another screen.</summary>
    public override void Init()
    {
        base.Init();
        foreach (var part in menuUIs) part.Hidden();
        var ui = CommonUIInstance.instance;
        ui.QuietDown();
        ui.topMenu.Disable();
        ui.SetTouchBlocking(false);
    }

    /// <summary>Opens a screen.</summary>
    public void SetUIActive(EMAIN_UI_TYPE type)
    {
        var place = places.FirstOrDefault(place => place.Type == type);
        if (place is { IsWindow: true })
        {
            panels[type]();
            return;
        }
        Init();
        bg.Shown(true);
        if (panels.TryGetValue(type, out var open))
        {
            open();
            ShowPanel();
        }
        else if (place is { Scene.Length: > 0 })
        {
            if (type is EMAIN_UI_TYPE.WARDROBE or EMAIN_UI_TYPE.CONTEST) dressingRoomType = type;
            LoadMenu(place);
        }
        else
        {
            // A panel that is still to come must not leave the player before an empty stage.
            if (type != EMAIN_UI_TYPE.MAIN) MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
            openFrontPage?.Invoke();
        }
        CommonUIInstance.instance.topMenu.Refresh();
        changed?.Invoke(place);
    }

    public void MenuDisable()
    {
        foreach (var part in menuUIs) part.Hidden();
    }

    /// <summary>Goes back to the front page from a screen that is a scene.</summary>
    public void UnloadMenu()
    {
        if (loadSceneName.Length > 0) UnloadMenu(() => SetUIActive(EMAIN_UI_TYPE.MAIN));
        else CommonUIInstance.instance.ForceUIExitAll();
    }

    /// <summary>Takes the open screen away. The callback opens the next one.</summary>
    public void UnloadMenu(Action? callback)
    {
        var ui = CommonUIInstance.instance;
        ui.ForceUIExitAll();
        if (loadSceneName.Length == 0)
        {
            callback?.Invoke();
            return;
        }
        MainManager.sceneStete.Value = ESceneStete.Exit;
        ui.SetTouchBlocking(true);
        ui.SetFadeInOut(true, () =>
        {
            menuLoad?.Abandon();
            World.Scenes.Unload(loadSceneName);
            loadSceneName = "";
            callback?.Invoke();
        });
    }

    protected override void Build()
    {
        bg = this.AddPart(new MainUIBackground()).Fill();
        foreach (var place in places)
            if (place.AddPanel is { } add)
                panels.Add(place.Type, add(this));
    }

    protected override void OnWake()
    {
        World.Register(this);
        WayOut.Is(Leave);
        // Only the menu: a message must always be answered.
        MainManager.sceneStete.Subscribe(this, static (state, menu) => menu.Group().IsInteractable = state == ESceneStete.Idle).AddTo(this);
    }

    protected override void OnDestroy() => World.Unregister(this);

    /// <summary>The back key: out of a screen to the front page, and from there out of the game.</summary>
    private void Leave()
    {
        if (loadSceneName.Length > 0) UnloadMenu();
        else EscapeManager.instance.AskToQuit();
    }

    private void ShowPanel()
    {
        MainManager.LoadComplete();
        CommonUIInstance.instance.SetFadeInOut(false);
        SceneIdle();
    }

    private void LoadMenu(MenuPlace place)
    {
        MainManager.sceneStete.Value = ESceneStete.Exit;
        CommonUIInstance.instance.SetTouchBlocking(true);
        CommonUIInstance.instance.SetFadeInOut(true, () => Start(Load(place.Scene)));
    }

    private IEnumerator<Wait> Load(string scene)
    {
        loadSceneName = scene;
        menuLoad = World.Scenes.AddInSteps(scene);
        yield return Wait.Until(() => menuLoad.IsDone);
        CommonUIInstance.instance.SetTouchBlocking(false);
        if (menuLoad.Error == null) yield break;
        loadSceneName = "";
        MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
        SetUIActive(EMAIN_UI_TYPE.MAIN);
    }
}
