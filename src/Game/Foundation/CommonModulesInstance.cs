using System.Runtime.CompilerServices;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>
/// Holds everything that lives as long as the program: the services that every screen reaches, and the way from one scene to the next.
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

    private readonly Dictionary<string, object> modules = [];

    /// <summary>How long windows take to come and go, in seconds.</summary>
    public static float tweenTime => 0.2f;

    public ELANGUAGE_TYPE languageType { get; set; }

    /// <summary>The story that the scene "Story" shows.</summary>
    public int currStoryID { get; set; }

    /// <summary>Called when the story in the scene "Story" is over.</summary>
    public Action? storyEnd { get; private set; }

    public FirebaseEventTracking firebaseEventTracking { get; } = new();

    /// <summary>Whether the player left a puzzle for the tailor's shop. The main menu then opens it.</summary>
    public bool isPuzzleAtGotoTailorShop { get; set; }

    public GameInfo gameInfo { get; } = GameInfo.Read();

    /// <summary>Prepares a scene before it is shown, and then calls back. <c>Wiring</c> fills it.</summary>
    public static Dictionary<ESCENE_TYPE, Action<Action>> entries { get; } = [];

    /// <summary>Called once at the start, to create services that must listen from the beginning. <c>Wiring</c> sets it.</summary>
    public static Action<CommonModulesInstance>? woken { get; set; }

    /// <summary>Returns a service that lives as long as the program, by the name of the property that calls this. It is created on first use.</summary>
    public T Module<T>(Func<T> make, [CallerMemberName] string name = "") where T : class
    {
        if (modules.TryGetValue(name, out var made)) return (T)made;
        var module = make();
        modules.Add(name, module);
        if (module is Component component) Object.Add(component);
        return module;
    }

    public string GetSceneName(ESCENE_TYPE _scene_type) => sceneTagDic_.GetValueOrDefault(_scene_type, sceneTagDic_[ESCENE_TYPE.MAIN]);

    /// <summary>Lets go of all that only the last scene needed.</summary>
    public void TrashAssetUnload()
    {
        ResourcesLoader.ForceUnloadHighPriorityAssetBundle();
        // The collection runs in the background. Textures and meshes are freed with the objects that nothing refers to any more.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Plays a story on top of the scene, and runs the callback after it.</summary>
    public void LoadStory(int _story_id, Action? _callback)
    {
        if (!DialogDataTable.TryExistDialog(_story_id))
        {
            var message = LanguageDataTable.GetSystemLanguage("SYS_POPUP_STORY_ID_NON_EXISTENT").With($"{_story_id}");
            CommonUIInstance.instance.popup.SetPopup(message, _callback);
            return;
        }
        CommonUIInstance.instance.HideBar();
        (currStoryID, storyEnd) = (_story_id, _callback == null ? null : Ways.Here.Then(_callback));
        try
        {
            World.Scenes.Add("Story");
        }
        catch (Exception e)
        {
            // The callback runs even when the story can't be played.
            Log.Error($"Story {_story_id} could not be shown", e);
            _callback?.Invoke();
        }
    }

    /// <summary>Shows a story on its own, for those who write stories.</summary>
    public void TestStoryView(int _story_id) => LoadStory(_story_id, null);

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        World.Scenes.SceneLoaded += SceneLoaded;
        firebaseEventTracking.FirebaseLogEvent(FirebaseEventTracking.Event.AppOpen);
        woken?.Invoke(this);
    }

    protected override void OnLastDestroy()
    {
        World.Scenes.SceneLoaded -= SceneLoaded;
        foreach (var module in modules.Values) (module as IDisposable)?.Dispose();
    }
}
