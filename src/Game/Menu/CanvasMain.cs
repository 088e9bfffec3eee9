using GameLib.Foundation;
using GameLib.Player;
using R3;

namespace GameLib.Menu;

public sealed partial class CanvasMain : UISceneTween
{
    /// <summary>The actions that open the panels of the main scene.</summary>
    private readonly Dictionary<EMAIN_UI_TYPE, Action> panels = [];

    /// <summary>Everything that is hidden when another screen opens.</summary>
    private readonly List<IUi> menuUIs = [];

    /// <summary>Windows that have a canvas of their own, above all screens.</summary>
    private readonly List<UiPart> overlays = [];

    private SceneLoad? menuLoad;

    /// <summary>The place that is open; null for the front page.</summary>
    private MenuPlace? open;

    public static CanvasMain? instance => World.Current.Find<CanvasMain>();

    public MainUIBackground bg { get; private set; } = null!;

    public required IReadOnlyList<MenuPlace> places { get; init; }

    /// <summary>Called with each place that opens.</summary>
    public Action<MenuPlace?>? changed { get; init; }

    /// <summary>Opens the front page, after checking for news.</summary>
    public Action? openFrontPage { get; set; }

    /// <summary>The camera that menu scenes are drawn by, too.</summary>
    public Camera uiCamera => Object.GetAbove<Canvas>()!.Camera;

    /// <summary>The menu entry that the dressing room was opened from.</summary>
    public EMAIN_UI_TYPE dressingRoomType { get; private set; } = EMAIN_UI_TYPE.WARDROBE;

    public EQuestSceneMenuType questMenuType { get; set; }

    /// <summary>The scene of the open screen; empty on the front page.</summary>
    public string loadSceneName { get; private set; } = "";

    /// <summary>Whether today's attendance stamp is still due.</summary>
    public bool isAttendance { get; set; }

    /// <summary>How often the attendance board has been opened.</summary>
    public int attendanceCount { get; private set; }

    /// <summary>Adds a panel of the main scene. It is hidden whenever another screen opens.</summary>
    public T AddPanel<T>(T panel) where T : UiPart
    {
        menuUIs.Add(this.AddPart(panel).Fill().Hidden());
        return panel;
    }

    /// <summary>Adds a window with a canvas of its own. It gives way to whatever opens next.</summary>
    public T AddOverlay<T>(T window) where T : UiPart
    {
        overlays.Add(window);
        return window;
    }

    /// <summary>Called when the attendance board opens; true when today's stamp is due.</summary>
    public bool TakeStamp()
    {
        var isDue = isAttendance;
        isAttendance = false;
        attendanceCount++;
        return isDue;
    }

    /// <summary>Opens the attendance board only for viewing, without a stamp.</summary>
    public void ShowAttendance()
    {
        isAttendance = false;
        SetUIActive(EMAIN_UI_TYPE.ATTENDANCE);
    }

    /// <summary>Hides all panels to make room for another screen.</summary>
    public override void Init()
    {
        base.Init();
        MenuDisable();
        var ui = CommonUIInstance.instance;
        ui.QuietDown();
        ui.topMenu.Disable();
        ui.SetTouchBlocking(false);
    }

    /// <summary>Goes to the front page from a panel that has closed, unless something else has opened meanwhile.</summary>
    public static void LeavePanel(UiPart panel)
    {
        if (!panel.Object.IsVisible) return;
        panel.Object.IsShown = false;
        instance?.SetUIActive(EMAIN_UI_TYPE.MAIN);
    }

    public void SetUIActive(EMAIN_UI_TYPE type)
    {
        // A window that closes late doesn't lead away from the screen that has opened meanwhile.
        if (type == EMAIN_UI_TYPE.MAIN && loadSceneName.Length > 0) return;
        foreach (var window in overlays) window.Hidden();
        var place = places.FirstOrDefault(place => place.Type == type);
        if (place is { IsWindow: true })
        {
            panels[type]();
            return;
        }
        open = place;
        Init();
        bg.Shown(true);
        if (panels.TryGetValue(type, out var show))
        {
            show();
            ShowPanel();
        }
        else if (place is { Scene.Length: > 0 })
        {
            if (type is EMAIN_UI_TYPE.WARDROBE or EMAIN_UI_TYPE.CONTEST) dressingRoomType = type;
            LoadMenu(place);
        }
        else
        {
            // If a panel isn't available, the front page opens, so that the player isn't left with an empty screen.
            if (type != EMAIN_UI_TYPE.MAIN) MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
            openFrontPage?.Invoke();
        }
        CommonUIInstance.instance.topMenu.Refresh();
        changed?.Invoke(place);
    }

    /// <summary>Opens the present screen anew if a new day changes it, unless the player would lose something by that.</summary>
    public void OpenAnew()
    {
        if (open is { ChangesDaily: false } || asksFirst != null) return;
        var type = open?.Type ?? EMAIN_UI_TYPE.MAIN;
        UnloadMenu(() => SetUIActive(type));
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

    /// <summary>Closes the open screen. The callback opens the next one.</summary>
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
        // Disables only the menu: messages must always stay answerable.
        MainManager.sceneStete.Subscribe(this, static (state, menu) => menu.Group().IsInteractable = state == ESceneStete.Idle).AddTo(this);
    }

    protected override void OnDestroy() => World.Unregister(this);

    /// <summary>The back key leads from a screen to the front page, and from there to the question whether to quit.</summary>
    private void Leave()
    {
        if (loadSceneName.Length > 0) UnloadMenu();
        else if (MainManager.sceneStete.Value == ESceneStete.Idle) EscapeManager.instance.AskToQuit();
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
