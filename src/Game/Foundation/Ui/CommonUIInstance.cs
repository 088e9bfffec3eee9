using System.Numerics;
using System.Runtime.CompilerServices;

namespace GameLib;

/// <summary>The interface that every scene shares, above the scene's own: windows, notices, and what covers the screen.</summary>
public sealed class CommonUIInstance : PersistentComponent<CommonUIInstance>
{
    /// <summary>Canvases of scenes stay below.</summary>
    public const int CanvasOrder = 100;

    /// <summary>In seconds.</summary>
    private const float fadeTime = 0.15f;

    /// <summary>
    /// What lies on top of what, from the lowest to the highest. Each is made when it is first needed. A question must be
    /// seen and answered whatever else covers the screen.
    /// </summary>
    private static readonly string[] order =
    [
        "topMenu", "chatPresenter", "gameStart", "option", "help", "userDetailInfo", "fashionRankInfo",
        "fashionPoint", "vipBenefit", "inApp", "clothBuy", "heartBuyWindow", "denBuyWindow",
        "eventTicketBuy", "itemObtainPath", "levelUp", "obtainWindow", "collectionPop", "prototype", "roomInvitation",
        "webPage", "lesson", nameof(noticeWindow), nameof(imgFade), nameof(fadeLoading), nameof(sceneLoading), nameof(serverLoading), nameof(touchBlocking),
        nameof(generalNoticePopup), nameof(urgentNoticePopup), nameof(popup), nameof(systemPopup), nameof(letterboxing),
    ];

    private readonly Dictionary<string, UiPart> windows = [];
    private Image imgFade = null!;

    /// <summary>The direction of the last fade. An earlier one may still be ending.</summary>
    private bool isFadeCovering;

    private UiBox fadeLoading = null!;
    private UiBox serverLoading = null!;
    private UiBox touchBlocking = null!;
    private bool isSceneBlocking, isRequestBlocking;

    public UILoading sceneLoading => Window<UILoading>();

    public UIMainPopup popup => Window<UIMainPopup>();

    public UIMainNotice noticeWindow => Window<UIMainNotice>();

    public UISystemNotice generalNoticePopup => Window(static () => new UISystemNotice());

    public UISystemNotice urgentNoticePopup => Window(static () => new UISystemNotice(isUrgent: true));

    /// <summary>Created at the start, because it reports errors when no other window can be created any more.</summary>
    public UISystemPopup systemPopup { get; private set; } = null!;

    public Canvas instanceCanvas { get; private set; } = null!;

    public Camera instanceCamera => instanceCanvas.Camera;

    public Letterboxing letterboxing => Window(static () => new Letterboxing(), isShown: true);

    public bool isSceneLoading => IsMade(nameof(sceneLoading)) && sceneLoading.Object.IsVisible || World.Find<OpeningSign>() != null;

    public bool IsFading => imgFade.Object.IsShown;

    public bool IsTouchBlocked => touchBlocking.Object.IsShown;

    /// <summary>The topmost window that asks or shows something.</summary>
    public SharedWindow? OpenWindow
    {
        get
        {
            SharedWindow? top = null;
            foreach (var part in windows.Values)
                if (part is SharedWindow { Object.IsVisible: true } window and not UIMainNotice && !(top?.Object.SiblingIndex > window.Object.SiblingIndex))
                    top = window;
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
    public void SetFadeInOut(bool _is_in_or_out, Action? _callback = null)
    {
        float target = _is_in_or_out ? 1 : 0;
        // A cover that was ordered in this same frame doesn't show yet.
        if (imgFade.Tint.W == target && isFadeCovering == _is_in_or_out)
        {
            _callback?.Invoke();
            return;
        }
        isFadeCovering = _is_in_or_out;
        fadeLoading.Hidden();
        if (_is_in_or_out) imgFade.Shown(true);
        // Windows fade while the game stands still, too.
        imgFade.Object.Vary(imgFade.Tint.W, target, fadeTime, opacity => imgFade.Opacity(opacity)).RealTime().OnEnd(() =>
        {
            fadeLoading.Shown(_is_in_or_out);
            _callback?.Invoke();
            if (!isFadeCovering) imgFade.Hidden();
        });
    }

    public void SetFadeColor(Vector4 _color) => imgFade.Tint = _color;

    /// <summary>Puts a window above the lessons, or back where it belongs.</summary>
    public void SetOverLessons(UiPart _window, bool _is_over) =>
        _window.Object.SiblingIndex = PlaceOf(_is_over ? nameof(noticeWindow) : windows.First(made => made.Value == _window).Key, _window);

    public void HideBar()
    {
        if (windows.TryGetValue("topMenu", out var bar)) bar.Hidden();
    }

    public void ForceUIExitAll()
    {
        foreach (var window in windows.Values.ToArray()) (window as SharedWindow)?.ForceExit();
        QuietDown();
    }

    public void QuietDown()
    {
        foreach (var window in windows.Values.ToArray()) (window as IQuietened)?.QuietDown();
    }

    /// <summary>Called before a scene is left: messages that still wait to be read count as read.</summary>
    public void LeaveScene()
    {
        QuietDown();
        foreach (var window in windows.Values.ToArray()) (window as SharedWindow)?.SceneLeft();
    }

    /// <summary>Takes away all that may cover the screen, whatever it was waiting for.</summary>
    internal void Uncover()
    {
        if (IsMade(nameof(sceneLoading))) sceneLoading.ForceExit();
        imgFade.Object.CancelTweens();
        imgFade.Opacity(0).Hidden();
        isFadeCovering = false;
        fadeLoading.Hidden();
        serverLoading.Hidden();
        SetTouchBlocking(false);
        systemPopup.Hidden();
        ForceUIExitAll();
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        World.Single<Skin>().Find = static name => ResourcesLoader.Load<Picture>("img_ui", name, BundlePriority.Kept);
        instanceCanvas = Object.Add(new Canvas { Order = CanvasOrder });
        imgFade = Place(instanceCanvas.AddFill(Colour.Black with { W = 0 }).Fill(), nameof(imgFade));
        fadeLoading = AddSpinner(nameof(fadeLoading));
        serverLoading = AddSpinner(nameof(serverLoading));
        touchBlocking = Place(instanceCanvas.AddTouchArea().Fill(), nameof(touchBlocking)).Box;
        _ = letterboxing;
        systemPopup = Place(instanceCanvas.AddPart(new UISystemPopup()).Fill(), nameof(systemPopup));
        // The back key is answered from now on.
        _ = EscapeManager.instance;
    }

    private bool IsMade(string name) => windows.ContainsKey(name);

    /// <summary>A shared window, by the name of the property that asks for it. It is made when it is first needed.</summary>
    public T Window<T>([CallerMemberName] string name = "") where T : UiPart, new() => Window(static () => new T(), false, name);

    public T Window<T>(Func<T> make, bool isShown = false, [CallerMemberName] string name = "") where T : UiPart
    {
        if (windows.TryGetValue(name, out var made)) return (T)made;
        var window = Place(instanceCanvas.AddPart(make()).Fill(), name);
        windows.Add(name, window);
        return window.Shown(isShown);
    }

    private UiBox AddSpinner(string name)
    {
        var box = Place(instanceCanvas.AddBox(name), name);
        box.AddPart(new Spinner());
        return box;
    }

    private T Place<T>(T part, string name) where T : IUi
    {
        part.Named(name).Hidden();
        part.Box.Object.SiblingIndex = PlaceOf(name, part);
        return part;
    }

    /// <summary>The sibling index for a name: the number of windows ordered below it.</summary>
    private int PlaceOf(string name, IUi part)
    {
        var rank = Array.IndexOf(order, name);
        return instanceCanvas.Object.Children.Count(other => other != part.Box.Object && Array.IndexOf(order, other.Name) is var at && at >= 0 && at < rank);
    }
}
