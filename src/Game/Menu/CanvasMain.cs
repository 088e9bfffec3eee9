using GameLib.Foundation;
using GameLib.Player;
using R3;

namespace GameLib.Menu;

public sealed partial class CanvasMain : UISceneTween
{
    /// <summary>The panels and windows of the main scene, and how they are opened.</summary>
    private readonly Dictionary<EMAIN_UI_TYPE, (IUi? Part, Action? Open)> panels = [];

    /// <summary>Everything that is hidden when another screen opens.</summary>
    private readonly List<IUi> menuUIs = [];

    /// <summary>Windows that have a canvas of their own, above all screens.</summary>
    private readonly List<UiPart> overlays = [];

    /// <summary>The place that is open; null for the front page.</summary>
    private MenuPlace? open;

    public static CanvasMain? instance => World.Current.Find<CanvasMain>();

    public MainUIBackground bg { get; private set; } = null!;

    public required IReadOnlyList<MenuPlace> places { get; init; }

    /// <summary>Called with each place that opens.</summary>
    public Action<MenuPlace?>? changed { get; init; }

    /// <summary>The menu's camera. It draws the scenes of the menu's screens, too.</summary>
    public Camera uiCamera => Object.GetAbove<Canvas>()!.Camera;

    /// <summary>The menu entry that the dressing room was opened from.</summary>
    public EMAIN_UI_TYPE dressingRoomType { get; private set; } = EMAIN_UI_TYPE.WARDROBE;

    public EQuestSceneMenuType questMenuType { get; set; }

    /// <summary>The scene of the open screen; empty on the front page.</summary>
    public string loadSceneName => Ways.Screen;

    private static Ways Ways => Ways.instance;

    /// <summary>
    /// Whether nothing lies over the open place. Every place except the front page has an entry for the back key itself, which doesn't
    /// count.
    /// </summary>
    public bool IsOnTop => EscapeManager.instance.Depth <= (open == null ? 0 : 1);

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
        CommonUIInstance.instance.topMenu.Disable();
    }

    /// <summary>Sets what the front page is, and how it opens.</summary>
    public void SetFrontPage(UiPart page, Action open) => panels[EMAIN_UI_TYPE.MAIN] = (page, open);

    /// <summary>Goes to a place of the menu. If the place is a window, it opens over the present one.</summary>
    /// <param name="type">The place.</param>
    /// <param name="from">The player's stay that this ends; null for that in the menu.</param>
    public void SetUIActive(EMAIN_UI_TYPE type, Stay? from = null)
    {
        var place = places.FirstOrDefault(place => place.Type == type);
        if (place is { IsWindow: true })
        {
            if (!Ways.IsHeard(from ?? this.Stay)) return;
            HideOverlays();
            panels[type].Open!();
        }
        else if (loadSceneName.Length > 0)
        {
            UnloadMenu(() => SetUIActive(type), from);
        }
        else if (Ways.SetOut(from ?? this.Stay) is { } way)
        {
            Open(way, type, place);
        }
    }

    /// <summary>Opens the present screen again on the same page, if its contents change every day and it has no unsaved changes.</summary>
    public void OpenAnew(Stay from)
    {
        if (open is { ChangesDaily: false } || asksFirst != null) return;
        var type = open?.Type ?? EMAIN_UI_TYPE.MAIN;
        var page = World.Scenes.Find(loadSceneName)?.GetBelow<TabBar>()?.Selected;
        if (loadSceneName.Length == 0)
        {
            SetUIActive(type, from);
        }
        else
        {
            UnloadMenu(() =>
            {
                SetUIActive(type);
                firstPage = page;
            }, from);
        }
    }

    public void MenuDisable()
    {
        foreach (var part in menuUIs) part.Hidden();
    }

    /// <summary>Goes back to the front page from a screen that is a scene.</summary>
    /// <param name="from">The stay that it ends, or null for that in the menu.</param>
    public void UnloadMenu(Stay? from = null)
    {
        if (loadSceneName.Length > 0) UnloadMenu(() => SetUIActive(EMAIN_UI_TYPE.MAIN), from);
        else if (Ways.IsHeard(from ?? this.Stay)) CommonUIInstance.instance.ForceUIExitAll();
    }

    /// <summary>Closes the open screen. The callback opens the next one.</summary>
    public void UnloadMenu(Action? callback, Stay? from = null)
    {
        if (Ways.SetOut(from ?? this.Stay) is not { } way) return;
        var ui = CommonUIInstance.instance;
        ui.ForceUIExitAll();
        if (loadSceneName.Length == 0)
        {
            way.LeadOn(callback);
            return;
        }
        way.Leave(Object.Scene);
        ui.SetTouchBlocking(true);
        ui.SetFadeInOut(true, way.Then(() =>
        {
            Ways.UnloadScreen();
            way.LeadOn(callback);
        }));
    }

    protected override void Build()
    {
        bg = this.AddPart(new MainUIBackground()).Fill();
        foreach (var place in places)
        {
            if (place.AddPanel is not { } add) continue;
            var others = menuUIs.Count;
            var open = add(this);
            panels.Add(place.Type, (menuUIs.ElementAtOrDefault(others), open));
        }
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
        else if (MainManager.sceneStete.CurrentValue == ESceneStete.Idle) EscapeManager.instance.AskToQuit();
    }

    private void HideOverlays()
    {
        foreach (var window in overlays) window.Hidden();
    }

    private void Open(Way way, EMAIN_UI_TYPE type, MenuPlace? place)
    {
        (open, firstPage) = (place, null);
        var ui = CommonUIInstance.instance;
        ui.QuietDown();
        if (place is { Scene.Length: > 0 })
        {
            if (type is EMAIN_UI_TYPE.WARDROBE or EMAIN_UI_TYPE.CONTEST) dressingRoomType = type;
            LoadMenu(way, place);
            return;
        }
        HideOverlays();
        ui.SetTouchBlocking(false);
        // If a panel isn't available, the front page opens, so that the player isn't left with an empty screen.
        if (!panels.ContainsKey(type) && type != EMAIN_UI_TYPE.MAIN)
        {
            MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
            type = EMAIN_UI_TYPE.MAIN;
        }
        if (type == EMAIN_UI_TYPE.MAIN) Init();
        else MakeRoom();
        ShowPanel(way, type);
        ui.topMenu.Refresh();
        changed?.Invoke(place);
    }

    /// <summary>Hides all panels for a window that opens. The front page fades out meanwhile.</summary>
    private void MakeRoom()
    {
        var front = panels.GetValueOrDefault(EMAIN_UI_TYPE.MAIN).Part;
        foreach (var part in menuUIs)
        {
            if (part == front) part.GiveWay();
            else part.Hidden();
        }
        CommonUIInstance.instance.topMenu.Disable();
    }

    private void ShowPanel(Way way, EMAIN_UI_TYPE type)
    {
        var (part, show) = panels.GetValueOrDefault(type);
        way.Arrive(part?.Box.Object, Object.Scene);
        var stay = Ways.Here;
        show?.Invoke();
        // The front page shows itself once its news has arrived. A panel may have led on to another place already.
        if (type == EMAIN_UI_TYPE.MAIN || stay.IsOver) return;
        MainManager.LoadComplete();
        CommonUIInstance.instance.SetFadeInOut(false);
        Ways.Show(stay, ESceneStete.Idle);
    }

    /// <summary>Loads the screen of a place. The last place can be seen until the screen is covered.</summary>
    private void LoadMenu(Way way, MenuPlace place)
    {
        way.Leave(Object.Scene);
        CommonUIInstance.instance.SetTouchBlocking(true);
        CommonUIInstance.instance.SetFadeInOut(true, way.Then(() =>
        {
            HideOverlays();
            Init();
            Start(Follow(way, Ways.LoadScreen(place.Scene, way, Object.Scene)));
            changed?.Invoke(place);
        }));
    }

    private IEnumerator<Wait> Follow(Way way, SceneLoad load)
    {
        yield return Wait.Until(() => load.IsDone);
        if (load.Error != null)
        {
            Ways.UnloadScreen();
            way.LeadOn(() => SetUIActive(EMAIN_UI_TYPE.MAIN));
            MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
        }
        if (!Ways.IsUnderWay) CommonUIInstance.instance.SetTouchBlocking(false);
    }
}
