namespace GameLib;

/// <summary>
/// What lives as long as the program: the services that every screen reaches, and the way from one scene to the next.
/// A change of scene runs behind the loading screen; if any of it fails, the player ends up in the launcher.
/// </summary>
public sealed partial class CommonModulesInstance : PersistentComponent<CommonModulesInstance>
{
    private static readonly Dictionary<ESCENE_TYPE, string> sceneTagDic_ = new()
    {
        [ESCENE_TYPE.LAUNCHER] = "01.Launcher",
        [ESCENE_TYPE.MAIN] = "02.Main",
        [ESCENE_TYPE.STREET] = "04.Street",
        [ESCENE_TYPE.INGAME] = "05.Puzzle",
        [ESCENE_TYPE.PUZZLE_ENTRY] = "GameStart",
        [ESCENE_TYPE.PVP_LOADING] = "PVPLoading",
        [ESCENE_TYPE.BATTLE_ROYAL_LOADING] = "BattleRoyalLoading",
    };

    private static readonly Dictionary<string, ESCENE_TYPE> sceneEnumDic_ = sceneTagDic_.ToDictionary(static pair => pair.Value, static pair => pair.Key);

    /// <summary>How long windows take to come and go, in seconds.</summary>
    public static float tweenTime => 0.2f;

    public ESCENE_TYPE previousSceneType { get; private set; }

    public ESCENE_TYPE sceneType { get; set; }

    public ELANGUAGE_TYPE languageType { get; set; }

    /// <summary>The story that the scene "Story" shows.</summary>
    public int currStoryID { get; set; }

    /// <summary>Runs when that story is over.</summary>
    public Action? storyEnd { get; private set; }

    public NetChatClient netChatClient { get; private set; } = null!;

    public NetPvpClient netPvpClient { get; private set; } = null!;

    public NetRoomClient netRoomClient { get; private set; } = null!;

    public PvpDuel pvpDuel { get; private set; } = null!;

    public PvpBattleRoyal pvpBattleRoyal { get; private set; } = null!;

    /// <summary>The party that the player gathers with.</summary>
    public LiveSession netRoomConnector { get; private set; } = null!;

    /// <summary>The duel or battle that the player is in.</summary>
    public LiveSession netDuelConnector { get; private set; } = null!;

    public InvitationAgent invitationAgent { get; private set; } = null!;

    public ChatBlocker chatBlocker { get; } = new();

    public NotificationCore notificationCore { get; } = new();

    public WebViewHelper webViewHelper { get; } = new();

    public FirebaseEventTracking firebaseEventTracking { get; } = new();

    /// <summary>Whether the player left a puzzle for the tailor's shop. The main menu then opens it.</summary>
    public bool isPuzzleAtGotoTailorShop { get; set; }

    public GameInfo gameInfo { get; } = GameInfo.Read();

    public string GetSceneName(ESCENE_TYPE _scene_type) => sceneTagDic_.GetValueOrDefault(_scene_type, sceneTagDic_[ESCENE_TYPE.MAIN]);

    public void RefreshSceneType(ESCENE_TYPE _scene_type) => (previousSceneType, sceneType) = (sceneType, _scene_type);

    /// <summary>Lets go of all that only the last scene needed.</summary>
    public void TrashAssetUnload()
    {
        ResourcesLoader.ForceUnloadHighPriorityAssetBundle();
        // While a loading screen covers everything is the best time to tidy up.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }

    /// <summary>Plays a story on top of the scene, and runs the callback after it.</summary>
    public void LoadStory(int _story_id, Action? _callback)
    {
        if (!DialogDataTable.TryExistDialog(_story_id))
        {
            var message = LanguageDataTable.GetSystemLanguage("SYS_POPUP_STORY_ID_NON_EXISTENT").With(_story_id);
            CommonUIInstance.instance.popup.SetPopup(message, _callback);
            return;
        }
        CommonUIInstance.instance.topMenu.Disable();
        (currStoryID, storyEnd) = (_story_id, _callback);
        try
        {
            World.Scenes.Add("Story");
        }
        catch (Exception e)
        {
            // Whoever sent the player into the story must get them back.
            Log.Error($"Story {_story_id} could not be shown", e);
            _callback?.Invoke();
        }
    }

    /// <summary>Shows a story alone, for who writes them.</summary>
    public void TestStoryView(int _story_id) => LoadStory(_story_id, null);

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        World.Scenes.SceneLoaded += SceneLoaded;
        World.Single<Display>().PauseChanged += notificationCore.Paused;
        firebaseEventTracking.FirebaseLogEvent(FirebaseEventTracking.Event.AppOpen);
        netChatClient = Object.Add(new NetChatClient());
        netPvpClient = Object.Add(new NetPvpClient());
        netRoomClient = Object.Add(new NetRoomClient());
        netRoomConnector = Object.Add(new LiveSession { client = netRoomClient });
        netDuelConnector = Object.Add(new LiveSession { client = netPvpClient });
        pvpDuel = Object.Add(new PvpDuel { live = netDuelConnector });
        pvpBattleRoyal = Object.Add(new PvpBattleRoyal { live = netDuelConnector });
        invitationAgent = Object.Add(new InvitationAgent());
    }

    protected override void OnLastDestroy()
    {
        World.Scenes.SceneLoaded -= SceneLoaded;
        World.Single<Display>().PauseChanged -= notificationCore.Paused;
        notificationCore.Paused(false);
    }
}
