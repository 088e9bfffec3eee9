using System.Numerics;
using R3;

namespace GameLib;

/// <summary>
/// The hub of the main menu: every screen is opened here by its name. Large ones are scenes of their own, loaded over the
/// main scene; small ones are panels of it. Ways that leave one screen for another are in CanvasMain.Ways, what waits
/// for the player in CanvasMain.Badges.
/// </summary>
public sealed partial class CanvasMain : UISceneTween
{
    /// <summary>The scene of each screen that has one.</summary>
    public static readonly IReadOnlyDictionary<EMAIN_UI_TYPE, string> menuDic_ = new Dictionary<EMAIN_UI_TYPE, string>
    {
        [EMAIN_UI_TYPE.GAME_START] = "GameStart",
        [EMAIN_UI_TYPE.WARDROBE] = "DressingRoom",
        [EMAIN_UI_TYPE.QUEST] = "Quest",
        [EMAIN_UI_TYPE.CONTEST] = "DressingRoom",
        [EMAIN_UI_TYPE.FRIEND] = "Friend",
        [EMAIN_UI_TYPE.INBOX] = "Inbox",
        [EMAIN_UI_TYPE.SUPPORT_PACK] = "SupportPack",
        [EMAIN_UI_TYPE.LICENSE_CENTER] = "LicenseCenter",
        [EMAIN_UI_TYPE.TAILOR_SHOP] = "TailorShop",
        [EMAIN_UI_TYPE.RANKING] = "Ranking",
        [EMAIN_UI_TYPE.EVENT_TOWER] = "EventTower",
        [EMAIN_UI_TYPE.ITEM_SHOP] = "ItemShop",
        [EMAIN_UI_TYPE.PVP_ONE_VS_ONE] = "PvP1_1",
        [EMAIN_UI_TYPE.BATTLE_ROYAL] = "BattleRoyal",
        [EMAIN_UI_TYPE.MASTER_CHALLENGE] = "MasterChallenge",
        [EMAIN_UI_TYPE.COLLECTION] = "Collection",
        [EMAIN_UI_TYPE.AVATAR_SHOP] = "AvatarShop",
        [EMAIN_UI_TYPE.BATTLE_PATH] = "BattlePath",
    };

    /// <summary>Panels of the main scene: what opens each. Features add theirs while the scene is built.</summary>
    private readonly Dictionary<EMAIN_UI_TYPE, Action> panels = [];

    /// <summary>Everything that makes way for another screen.</summary>
    private readonly List<IUi> menuUIs = [];

    private SceneLoad? menuLoad;

    public static CanvasMain? instance => World.Current.Find<CanvasMain>();

    public MainUIBackground bg { get; private set; } = null!;

    public PerspectiveMain town { get; private set; } = null!;

    public MainMenu buttons { get; private set; } = null!;

    public ShoppingMallEntry shoppingMall { get; private set; } = null!;

    /// <summary>Lies over the front page.</summary>
    public MaterialInventory materialInventory { get; private set; } = null!;

    public PamphletMain pamphlets { get; private set; } = null!;

    /// <summary>The camera that menu scenes are drawn by, too.</summary>
    public Camera uiCamera => Object.GetAbove<Canvas>()!.Camera;

    /// <summary>What the dressing room is opened for.</summary>
    public EMAIN_UI_TYPE dressingRoomType { get; private set; } = EMAIN_UI_TYPE.WARDROBE;

    /// <summary>The tab that the quest screen opens with next time.</summary>
    public EQuestSceneMenuType questMenuType { get; set; }

    /// <summary>The scene of the open screen; empty on the front page.</summary>
    public string loadSceneName { get; private set; } = "";

    /// <summary>Adds a panel of the main scene. It is hidden whenever another screen opens.</summary>
    public T AddPanel<T>(EMAIN_UI_TYPE type, T panel, Action<T> open) where T : UiPart
    {
        menuUIs.Add(this.AddPart(panel).Fill().Hidden());
        panels.Add(type, () => open(panel));
        return panel;
    }

    /// <summary>Clears the stage for another screen.</summary>
    public override void Init()
    {
        base.Init();
        foreach (var part in menuUIs) part.Hidden();
        var ui = CommonUIInstance.instance;
        ui.chatPresenter.mainChatPreview.Close();
        ui.topMenu.Disable();
        ui.SetTouchBlocking(false);
    }

    /// <summary>Opens a screen.</summary>
    public void SetUIActive(EMAIN_UI_TYPE type)
    {
        if (type == EMAIN_UI_TYPE.SHOPPING_MALL)
        {
            shoppingMall.Set();
            return;
        }
        if (type == EMAIN_UI_TYPE.INVENTORY)
        {
            materialInventory.Set();
            return;
        }
        Init();
        bg.Shown(true);
        if (type == EMAIN_UI_TYPE.MAIN) SetBedges(ShowFrontPage);
        else if (panels.TryGetValue(type, out var open))
        {
            open();
            ShowPanel();
        }
        else if (menuDic_.TryGetValue(type, out var scene))
        {
            if (type is EMAIN_UI_TYPE.WARDROBE or EMAIN_UI_TYPE.CONTEST) dressingRoomType = type;
            LoadMenu(scene);
        }
        else if (type != EMAIN_UI_TYPE.NONE)
        {
            // A panel that is still to come must not leave the player before an empty stage.
            MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
            SetBedges(ShowFrontPage);
        }
        CommonUIInstance.instance.topMenu.Refresh();
        PlaceDisplayBoard(type);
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
        town = this.AddPart(new PerspectiveMain()).Fill().Hidden();
        buttons = this.AddPart(new MainMenu()).Fill().Hidden();
        AddPanel(EMAIN_UI_TYPE.MASTER_TOKEN_EXTORT, new MasterTokenExtort(), static panel => panel.Set());
        menuUIs.AddRange([town, buttons]);
        AddPanel(EMAIN_UI_TYPE.TIME_MISSION, new TimeMissionMain(), static panel => panel.Set());
        AddPanel(EMAIN_UI_TYPE.SIMPLE_DAILY_MISSION, new DailyMissionMain(), static panel => panel.Set());
        shoppingMall = ShoppingMallEntry.Create();
        materialInventory = this.AddPart(new MaterialInventory()).Fill().Hidden();
        pamphlets = this.AddPart(new PamphletMain()).Fill().Hidden();
        menuUIs.AddRange([materialInventory, pamphlets]);
        AddPanel(EMAIN_UI_TYPE.ATTENDANCE, new AttendanceMain(), OpenAttendance);
    }

    protected override void OnWake()
    {
        World.Register(this);
        WayOut.Is(Leave);
        ANetManager.Instance.Refused += GoOn;
        // Only the menu: a message must always be answered.
        MainManager.sceneStete.Subscribe(this, static (state, menu) => menu.Group().IsInteractable = state == ESceneStete.Idle).AddTo(this);
    }

    protected override void OnDestroy()
    {
        World.Unregister(this);
        if (World.Find<ANetManager>() is { } server) server.Refused -= GoOn;
    }

    /// <summary>The back key: out of a screen to the front page, and from there out of the game.</summary>
    private void Leave()
    {
        if (loadSceneName.Length > 0) UnloadMenu();
        else EscapeManager.instance.AskToQuit();
    }

    /// <summary>What players write for all is shown where there is room for it.</summary>
    private static void PlaceDisplayBoard(EMAIN_UI_TYPE type)
    {
        const float aboveButtons = 64;
        var isHigh = type is EMAIN_UI_TYPE.QUEST or EMAIN_UI_TYPE.INBOX or EMAIN_UI_TYPE.ITEM_SHOP;
        var isShown = isHigh || type is EMAIN_UI_TYPE.GAME_START or EMAIN_UI_TYPE.CONTEST or EMAIN_UI_TYPE.SUPPORT_PACK or EMAIN_UI_TYPE.LICENSE_CENTER or EMAIN_UI_TYPE.TAILOR_SHOP;
        CommonUIInstance.instance.chatPresenter.displayBoardPopup.ShowPopup(isShown, new Vector2(0, isHigh ? aboveButtons : 0));
    }

    private void ShowPanel()
    {
        MainManager.LoadComplete();
        CommonUIInstance.instance.SetFadeInOut(false);
        SceneIdle();
    }

    private void LoadMenu(string scene)
    {
        MainManager.sceneStete.Value = ESceneStete.Exit;
        CommonUIInstance.instance.SetTouchBlocking(true);
        CommonUIInstance.instance.SetFadeInOut(true, () => Start(Load(scene)));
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
