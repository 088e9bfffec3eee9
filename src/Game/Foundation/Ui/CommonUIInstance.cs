using System.Numerics;

namespace GameLib.Foundation;

/// <summary>The interface that every scene shares, above the scene's own: windows, notices, and what covers the screen.</summary>
public sealed class CommonUIInstance : PersistentComponent<CommonUIInstance>
{
    /// <summary>The drawing order of the shared interface. Canvases of scenes must stay below.</summary>
    public const int CanvasOrder = 100;

    private const float FadeSeconds = 0.15f;

    /// <summary>The longest wait for pictures before the screen is uncovered. Whatever is missing then appears before the player's eyes.</summary>
    private const float PicturesTimeoutSeconds = 4;

    /// <summary>The pictures that each section of the menu shows in its own colour.</summary>
    private static readonly HashSet<string> coloured = ["panel_window", "panel_popup", "panel_card", "panel_card_selected", "panel_well", "tab_off", "choice_off"];

    private readonly Dictionary<UiLayer, UiPart> windows = [];
    private readonly Dictionary<SceneObject, UiLayer> layers = [];
    private Image imgFade = null!;

    /// <summary>Whether the last fade covers the screen, rather than uncovering it. An earlier fade may still be ending.</summary>
    private bool isFadeCovering;

    private UiBox fadeLoading = null!;
    private UiBox serverLoading = null!;
    private UiBox touchBlocking = null!;
    private bool isSceneBlocking, isRequestBlocking;

    public UILoading sceneLoading => Window<UILoading>(UiLayer.sceneLoading);

    public UIMainPopup popup => Window<UIMainPopup>(UiLayer.popup);

    public UIMainNotice noticeWindow => Window<UIMainNotice>(UiLayer.noticeWindow);

    public UISystemNotice generalNoticePopup => Window(UiLayer.generalNoticePopup, static () => new UISystemNotice());

    public UISystemNotice urgentNoticePopup => Window(UiLayer.urgentNoticePopup, static () => new UISystemNotice(isUrgent: true));

    /// <summary>Created at the start, because it reports errors when no other window can be created any more.</summary>
    public UISystemPopup systemPopup { get; private set; } = null!;

    public Canvas instanceCanvas { get; private set; } = null!;

    public Camera instanceCamera => instanceCanvas.Camera;

    public Letterboxing letterboxing { get; private set; } = null!;

    public bool isSceneLoading => IsMade(UiLayer.sceneLoading) && sceneLoading.Object.IsVisible || World.Find<OpeningSign>() != null;

    public bool IsFading => imgFade.Object.IsShown;

    /// <summary>Whether a screen is being covered or replaced. The next one can be left again while it still waits for its data.</summary>
    public bool IsLeavingScreen => isFadeCovering && (imgFade.Tint.W < 1 || isSceneBlocking);

    public bool IsTouchBlocked => touchBlocking.Object.IsShown;

    /// <summary>The topmost window that asks or shows something.</summary>
    public SharedWindow? OpenWindow
    {
        get
        {
            SharedWindow? top = null;
            foreach (var part in windows.Values)
            {
                if (part is SharedWindow { Object.IsVisible: true, PassesBy: false } window && (top == null || top.Object.SiblingIndex < window.Object.SiblingIndex))
                    top = window;
            }
            return top;
        }
    }

    public bool isServerLoading
    {
        set => serverLoading.Shown(value);
    }

    /// <summary>Blocks touches for a change of scene.</summary>
    public void SetTouchBlocking(bool _active)
    {
        isSceneBlocking = _active;
        touchBlocking.Shown(isSceneBlocking || isRequestBlocking);
    }

    /// <summary>Blocks touches while a server is asked.</summary>
    public void SetRequestBlocking(bool _active)
    {
        isRequestBlocking = _active;
        touchBlocking.Shown(isSceneBlocking || isRequestBlocking);
    }

    /// <summary>Starts the loading screen, or tells it that what it waits for is there.</summary>
    public void SetLoading(bool _is_scene_load, Action? _callback)
    {
        if (_is_scene_load) sceneLoading.Load(_callback);
        else sceneLoading.Complete(_callback);
    }

    /// <summary>Covers the screen with the fade colour, or uncovers it.</summary>
    public void SetFadeInOut(bool _is_in_or_out, Action? _callback = null, float _seconds = FadeSeconds)
    {
        float target = _is_in_or_out ? 1 : 0;
        // The tint alone doesn't tell: a fade that began in this same frame hasn't changed it yet.
        if (imgFade.Tint.W == target && isFadeCovering == _is_in_or_out)
        {
            _callback?.Invoke();
            return;
        }
        isFadeCovering = _is_in_or_out;
        fadeLoading.Hidden();
        if (_is_in_or_out) imgFade.Shown(true);
        // Windows fade while the game stands still, too.
        imgFade.Object.Vary(imgFade.Tint.W, target, _seconds, opacity =>
        {
            if (isFadeCovering == _is_in_or_out) imgFade.Opacity(opacity);
        }).RealTime().OnEnd(() =>
        {
            fadeLoading.Shown(isFadeCovering);
            if (!isFadeCovering && imgFade.Tint.W == 0)
            {
                imgFade.Hidden();
                World.Single<UiInput>().Uncover();
            }
            // The callback may begin the next fade, so it comes last.
            _callback?.Invoke();
        });
    }

    /// <summary>
    /// Covers the screen and runs the action, which belongs to a place. Does nothing if the player has left that place, since nobody would
    /// take the cover away.
    /// </summary>
    public void Cover(Stay place, Action then)
    {
        if (!place.IsOver) SetFadeInOut(true, place.Then(then));
    }

    /// <summary>Runs an action when everything to be seen under a cover has been drawn once, and everybody is dressed: then nothing pops up later.</summary>
    public void WhenComplete(Action then)
    {
        if (World.Single<Uploads>().HasDevice) Start(Complete(then));
        else then();
    }

    /// <summary>Takes the cover away when nothing pops up behind it any more.</summary>
    public void RaiseCurtain() => WhenComplete(() => SetFadeInOut(false));

    public void SetFadeColor(Vector4 _color) => imgFade.Tint = _color;

    /// <summary>Puts a window above the lessons, or back where it belongs.</summary>
    public void SetOverLessons(UiPart _window, bool _is_over) =>
        _window.Object.SiblingIndex = PlaceOf(_is_over ? UiLayer.noticeWindow : windows.First(made => made.Value == _window).Key, _window);

    public void HideBar()
    {
        if (windows.TryGetValue(UiLayer.topMenu, out var bar)) bar.Hidden();
    }

    public void ForceUIExitAll()
    {
        foreach (var window in windows.Values.ToArray()) (window as SharedWindow)?.ForceExit();
        // The question whether to leave may no longer apply: a duel can begin meanwhile.
        World.Find<EscapeManager>()?.Window.Hidden();
        QuietDown();
    }

    public void QuietDown()
    {
        foreach (var window in windows.Values.ToArray()) (window as IQuietened)?.QuietDown();
    }

    /// <summary>Called before a scene is left: questions are called off, a message stays until it is read.</summary>
    public void LeaveScene()
    {
        QuietDown();
        foreach (var window in windows.Values.ToArray()) (window as SharedWindow)?.SceneLeft();
    }

    /// <summary>Takes away all that may cover the screen, whatever it was waiting for.</summary>
    internal void Uncover()
    {
        if (IsMade(UiLayer.sceneLoading)) sceneLoading.ForceExit();
        imgFade.Object.CancelTweens();
        imgFade.Opacity(0).Hidden();
        isFadeCovering = false;
        fadeLoading.Hidden();
        serverLoading.Hidden();
        SetTouchBlocking(false);
        systemPopup.Hidden();
        ForceUIExitAll();
    }

    private IEnumerator<Wait> Complete(Action then)
    {
        var latest = World.Clock.RealTime + PicturesTimeoutSeconds;
        // What was made in this frame has yet to be drawn.
        yield return Wait.Frames(2);
        yield return Wait.Until(() => World.Single<Uploads>().IsComplete && World.Single<Arrivals>().AreOver || World.Clock.RealTime > latest);
        then();
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        var skin = World.Single<Skin>();
        skin.Find = static name => ResourcesLoader.Load<Picture>("img_ui", name, BundlePriority.Kept);
        skin.Coloured = coloured;
        instanceCanvas = Object.Add(new Canvas { Order = CanvasOrder });
        imgFade = Place(instanceCanvas.AddFill(Colour.Black with { W = 0 }).Fill(), UiLayer.imgFade);
        fadeLoading = AddSpinner(UiLayer.fadeLoading);
        // No further delay: it is shown only when a request has already taken long.
        serverLoading = AddSpinner(UiLayer.serverLoading, delay: 0);
        touchBlocking = Place(instanceCanvas.AddTouchArea().Fill(), UiLayer.touchBlocking).Box;
        letterboxing = Letterboxing.Create();
        systemPopup = Place(instanceCanvas.AddPart(new UISystemPopup()).Fill(), UiLayer.systemPopup);
        // The back key is answered from now on.
        _ = EscapeManager.instance;
    }

    private bool IsMade(UiLayer layer) => windows.ContainsKey(layer);

    /// <summary>A shared window, made when it is first needed.</summary>
    public T Window<T>(UiLayer layer) where T : UiPart, new() => Window(layer, static () => new T());

    public T Window<T>(UiLayer layer, Func<T> make, bool isShown = false) where T : UiPart
    {
        if (windows.TryGetValue(layer, out var made)) return (T)made;
        var window = Place(instanceCanvas.AddPart(make()).Fill(), layer);
        windows.Add(layer, window);
        return window.Shown(isShown);
    }

    private UiBox AddSpinner(UiLayer layer, float delay = Spinner.DelaySeconds)
    {
        var box = Place(instanceCanvas.AddBox(), layer);
        box.AddPart(new Spinner(delay));
        return box;
    }

    private T Place<T>(T part, UiLayer layer) where T : IUi
    {
        part.Named(layer.ToString()).Hidden();
        layers.Add(part.Box.Object, layer);
        part.Box.Object.SiblingIndex = PlaceOf(layer, part);
        return part;
    }

    /// <summary>The sibling index for a layer: right above all windows below it, whatever else lies between them.</summary>
    private int PlaceOf(UiLayer layer, IUi part) => instanceCanvas.Object.Children.Where(other => other != part.Box.Object).ToList()
        .FindLastIndex(other => layers.TryGetValue(other, out var at) && at < layer) + 1;
}
