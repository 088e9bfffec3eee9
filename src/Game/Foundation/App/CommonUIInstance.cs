using System.Numerics;

namespace GameLib;

/// <summary>The interface that every scene shares, above the scene's own: windows, notices, and what covers the screen.</summary>
public sealed class CommonUIInstance : PersistentComponent<CommonUIInstance>
{
    /// <summary>Canvases of scenes stay below.</summary>
    public const int CanvasOrder = 100;

    /// <summary>In seconds.</summary>
    private const float fadeTime = 0.15f;

    private SharedWindow[] windows = [];
    private Image imgFade = null!;

    /// <summary>Where the last fade leads. An earlier one may still be ending.</summary>
    private bool isFadeCovering;

    private UiBox fadeLoading = null!;
    private UiBox serverLoading = null!;
    private UiBox touchBlocking = null!;
    private bool isSceneBlocking, isRequestBlocking;

    public UILoading sceneLoading { get; private set; } = null!;

    public UIMainTop topMenu { get; private set; } = null!;

    public UIMainPopup popup { get; private set; } = null!;

    public UIMainOption option { get; private set; } = null!;

    public UIMainNotice noticeWindow { get; private set; } = null!;

    public UIMainObtain obtainWindow { get; private set; } = null!;

    public UIMainHeartBuy heartBuyWindow { get; private set; } = null!;

    public UIMainDenBuy denBuyWindow { get; private set; } = null!;

    public UIMainGameStart gameStart { get; private set; } = null!;

    public UIMainFashionPoint fashionPoint { get; private set; } = null!;

    public UIMainFpRankInfo fashionRankInfo { get; private set; } = null!;

    public UIMainDetailInfo userDetailInfo { get; private set; } = null!;

    public UIMainHelp help { get; private set; } = null!;

    public UISystemNotice generalNoticePopup { get; private set; } = null!;

    public UISystemNotice urgentNoticePopup { get; private set; } = null!;

    public UIMainEventTicketBuy eventTicketBuy { get; private set; } = null!;

    public UIMainVipBenefit vipBenefit { get; private set; } = null!;

    public UIMainClothBuy clothBuy { get; private set; } = null!;

    public UIMainCollection collectionPop { get; private set; } = null!;

    public UIMainItemObtainPath itemObtainPath { get; private set; } = null!;

    public UIMainInApp inApp { get; private set; } = null!;

    /// <summary>What a player sees who has won every stage there is.</summary>
    public MainUIPrototype prototype { get; private set; } = null!;

    public UISystemPopup systemPopup { get; private set; } = null!;

    public UIGameRoomInvitation roomInvitation { get; private set; } = null!;

    public ChatPresenter chatPresenter { get; private set; } = null!;

    public Canvas instanceCanvas { get; private set; } = null!;

    public Camera instanceCamera => instanceCanvas.Camera;

    public Letterboxing letterboxing { get; private set; } = null!;

    public bool isSceneLoading => sceneLoading.Object.IsVisible || World.Find<OpeningSign>() != null;

    /// <summary>Shows that the server is being asked.</summary>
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
        if (imgFade.Tint.W == target)
        {
            _callback?.Invoke();
            return;
        }
        isFadeCovering = _is_in_or_out;
        fadeLoading.Hidden();
        if (_is_in_or_out) imgFade.Shown(true);
        // Windows fade while the game stands still, too.
        imgFade.Object.Vary(1 - target, target, fadeTime, opacity => imgFade.Opacity(opacity)).RealTime().OnEnd(() =>
        {
            fadeLoading.Shown(_is_in_or_out);
            _callback?.Invoke();
            if (!isFadeCovering) imgFade.Hidden();
        });
    }

    public void SetFadeColor(Vector4 _color) => imgFade.Tint = _color;

    /// <summary>Puts every shared window away at once.</summary>
    public void ForceUIExitAll()
    {
        foreach (var window in windows) window.ForceExit();
        chatPresenter.mainChatPreview.Close();
    }

    /// <summary>Takes away all that may cover the screen, whatever it was waiting for.</summary>
    internal void Uncover()
    {
        sceneLoading.ForceExit();
        imgFade.Object.CancelTweens();
        imgFade.Opacity(0).Hidden();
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
        Build();
        windows =
        [
            popup, option, obtainWindow, heartBuyWindow, denBuyWindow, gameStart, fashionPoint, fashionRankInfo, userDetailInfo, help,
            eventTicketBuy, vipBenefit, clothBuy, itemObtainPath, inApp,
        ];
        // The back key is answered from now on.
        _ = EscapeManager.instance;
        roomInvitation.Init();
        chatPresenter.mainChatPreview.Close();
    }

    /// <summary>From the lowest to the highest. A question must be seen and answered whatever else covers the screen.</summary>
    private void Build()
    {
        chatPresenter = Add(new ChatPresenter()).Shown(true);
        topMenu = Add(new UIMainTop());
        gameStart = Add(new UIMainGameStart());
        option = Add(new UIMainOption());
        help = Add(new UIMainHelp());
        userDetailInfo = Add(new UIMainDetailInfo());
        fashionRankInfo = Add(new UIMainFpRankInfo());
        fashionPoint = Add(new UIMainFashionPoint());
        vipBenefit = Add(new UIMainVipBenefit());
        inApp = Add(new UIMainInApp());
        clothBuy = Add(new UIMainClothBuy());
        heartBuyWindow = Add(new UIMainHeartBuy());
        denBuyWindow = Add(new UIMainDenBuy());
        eventTicketBuy = Add(new UIMainEventTicketBuy());
        itemObtainPath = Add(new UIMainItemObtainPath());
        obtainWindow = Add(new UIMainObtain());
        collectionPop = Add(new UIMainCollection());
        prototype = Add(new MainUIPrototype());
        roomInvitation = Add(new UIGameRoomInvitation());
        noticeWindow = Add(new UIMainNotice());
        imgFade = instanceCanvas.AddFill(Colour.Black with { W = 0 }).Fill().Named("Fade").Hidden();
        fadeLoading = AddSpinner("Fade loading");
        sceneLoading = Add(new UILoading());
        serverLoading = AddSpinner("Server loading");
        touchBlocking = instanceCanvas.AddTouchArea().Fill().Named("Touch blocking").Hidden().Box;
        generalNoticePopup = Add(new UISystemNotice());
        urgentNoticePopup = Add(new UISystemNotice(isUrgent: true));
        popup = Add(new UIMainPopup());
        systemPopup = Add(new UISystemPopup());
        letterboxing = Add(new Letterboxing()).Shown(true);
    }

    private T Add<T>(T window) where T : UiPart => instanceCanvas.AddPart(window).Fill().Hidden();

    private UiBox AddSpinner(string name)
    {
        var box = instanceCanvas.AddBox(name).Hidden();
        box.AddPart(new Spinner());
        return box;
    }
}
