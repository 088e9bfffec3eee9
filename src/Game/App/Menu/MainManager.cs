using R3;

namespace GameLib;

/// <summary>Decides what the player sees first in the main menu, and tells whether the menu takes input.</summary>
public sealed class MainManager
{
    private readonly ReactiveProperty<ESceneStete> currentState = new(ESceneStete.Idle);

    /// <summary>Ends the loading screen; there only until the first screen is ready.</summary>
    private Action? loadComplete;

    public static MainManager Instance => World.Current.Single<MainManager>();

    /// <summary>The outfit that is put together at the moment.</summary>
    public WardrobeManager wardrobeMgr { get; } = new();

    /// <summary>While it isn't <see cref="ESceneStete.Idle"/>, no touch reaches the menu. Shared windows always answer.</summary>
    public static ReactiveProperty<ESceneStete> sceneStete => Instance.currentState;

    /// <summary>Runs when the main scene is there. The callback ends the loading screen.</summary>
    public static void LoadMain(Action callback)
    {
        CommonUIInstance.instance.SetFadeColor(Colour.Black);
        if (CanvasMain.instance is { } menu)
        {
            menu.Start(Instance.SetMain(menu, callback));
            return;
        }
        callback();
        CommonUIInstance.instance.SetFadeInOut(false);
    }

    /// <summary>Each screen says so when it can be seen; only the first one is waited for.</summary>
    public static void LoadComplete()
    {
        var complete = Instance.loadComplete;
        Instance.loadComplete = null;
        complete?.Invoke();
    }

    private IEnumerator<Wait> SetMain(CanvasMain menu, Action callback)
    {
        var isReady = false;
        menu.SetBedges(() => isReady = true);
        yield return Wait.Until(() => isReady);
        loadComplete = callback;
        menu.SetUIActive(FirstScreen());
    }

    /// <summary>A player comes back to where the last play was begun.</summary>
    private static EMAIN_UI_TYPE FirstScreen()
    {
        var play = PlayerInfo.Instance.puzzle;
        switch (play.gameType)
        {
            case EPuzzlePlayType.Normal when CommonModulesInstance.instance.isPuzzleAtGotoTailorShop:
                CommonModulesInstance.instance.isPuzzleAtGotoTailorShop = false;
                return MenuGate.TailorShop.Try() ? EMAIN_UI_TYPE.TAILOR_SHOP : EMAIN_UI_TYPE.MAIN;
            case EPuzzlePlayType.License:
                return EMAIN_UI_TYPE.LICENSE_CENTER;
            case EPuzzlePlayType.Event:
                return EMAIN_UI_TYPE.EVENT_TOWER;
            case EPuzzlePlayType.MasterChallenge:
                return EMAIN_UI_TYPE.MASTER_CHALLENGE;
            case EPuzzlePlayType.PvP1_1:
                return EMAIN_UI_TYPE.PVP_ONE_VS_ONE;
            case EPuzzlePlayType.BattleRoyal when CommonModulesInstance.instance.pvpBattleRoyal.IsBattleRoyalProgress():
                return EMAIN_UI_TYPE.BATTLE_ROYAL;
            case EPuzzlePlayType.BattleRoyal:
                play.gameType = EPuzzlePlayType.Normal;
                return EMAIN_UI_TYPE.PVP_MENU;
            default:
                return EMAIN_UI_TYPE.MAIN;
        }
    }
}
