using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;
using R3;

namespace GameLib.Plaza;

/// <summary>
/// The hearts that other players give. A full gauge is traded for gifts. Then there are no hearts for a while, unless the
/// player watches a video advert.
/// </summary>
public sealed class StreetHearts : UiPart, IRewardVideo
{
    private const int Full = FNetProtocol.HeartPointTrade.Points;

    /// <summary>The points that the gauge will have as soon as all given hearts have arrived.</summary>
    private int coming;

    private Gauge gauge = null!;
    private Button btn_HeartTrade = null!, btnFree = null!;
    private Label txt_HeartCount = null!, txtExplain = null!;
    private Image heartTradeEffect = null!;
    private Particles heartObtainEffect = null!;

    /// <summary>Whether hearts may be asked for now.</summary>
    public ReactiveProperty<bool> isHeartRequest { get; } = new();

    /// <summary>Where given hearts fly to.</summary>
    public UiBox Goal => btn_HeartTrade.Box;

    /// <summary>Whether anybody may still give one today.</summary>
    private static bool HasHearts => StarSquareManager.instance is not { HasHearts: false };

    private static AdsCondition? Film => AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_STREET_HEART);

    /// <summary>
    /// Called when a heart is on its way, with the points that the gauge will have then. If that fills the gauge, nobody is asked for
    /// another.
    /// </summary>
    public void Expect(int _pt)
    {
        coming = _pt;
        isHeartRequest.Value &= _pt < Full;
    }

    /// <summary>
    /// Says what to do with a full gauge, whom to ask for hearts, or that all have given theirs today. In the last case, the next hearts
    /// are expected when the day ends. There is no hint during the pause after a full gauge was traded, when nobody has a heart to click.
    /// </summary>
    public void ShowHint()
    {
        var (areGiven, dayEnd) = (!HasHearts && !btn_HeartTrade.IsInteractable, ANetManager.Instance.dayEnd);
        if (areGiven) PlayerInfo.Instance.starSquareNextHeartObtainTime = dayEnd;
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareHeartsGiven), areGiven ? (int)dayEnd : 0);
        txtExplain.Say(btn_HeartTrade.IsInteractable ? "street_hearts_full" : HasHearts ? "street_hearts" : "street_hearts_tomorrow")
            .Shown(!txt_HeartCount.Object.IsShown || !HasHearts);
        txt_HeartCount.Opacity(HasHearts ? 1 : 0);
        SetAdsButtonState();
    }

    /// <summary>Called when a heart has arrived.</summary>
    public void Celebrate() => heartObtainEffect.Play();

    /// <summary>Fetches the state of the gauge. The callback also runs after an error.</summary>
    public void SetHeartInfo(Action? _callback) => ANetManager.GetHeartInfo(answer =>
    {
        if (answer != null) UpdateHeartState(answer.pt, answer.waitUntil);
        _callback?.Invoke();
    });

    public void UpdateHeartState(int _pt, long _wait_until)
    {
        PlayerInfo.Instance.starSquareNextHeartObtainTime = _wait_until;
        if (!IsAlive) return;
        var isResting = _wait_until > ANetManager.Instance.unixTimeStamp;
        var isFull = !isResting && _pt >= Full;
        gauge.Share = isResting ? 0 : _pt / (float)Full;
        if (isResting || _pt >= coming) coming = 0;
        isHeartRequest.Value = !isResting && Math.Max(_pt, coming) < Full;
        txt_HeartCount.Shown(isResting);
        if (isResting) txt_HeartCount.CountDownTo(_wait_until, () => UpdateHeartState(0, 0), TimeText);
        btn_HeartTrade.IsInteractable = isFull;
        heartTradeEffect.Shown(isFull);
        ShowHint();
    }

    public void OnRewardedVideoSuccess(string _type, double _amount) => ANetManager.StreetAdvHeart(answer =>
    {
        if (answer == null) return;
        AdsManager.instance.ResetAdsConditionByKey(EAdsKey.FREE_STREET_HEART);
        UpdateHeartState(answer.pt, answer.waitUntil);
    });

    public void OnRewardedVideoFailed() { }

    public void OnAdsTimerError() => SetAdsButtonState();

    protected override void Build()
    {
        // The panel is low, so as not to cover the shoes of those who stand on the street.
        this.Size(470, 78).AddWell().Untouchable().Fill().Opacity(0.85f);
        gauge = this.AddGauge().At(Anchor.TopLeft, 22, -9).Size(250, 30);
        txt_HeartCount = this.AddLabel("", Styles.Heading with { Size = 19 }).At(Anchor.TopLeft, 22, -9).Size(250, 30).Hidden();
        txtExplain = this.AddLabel("", Styles.Body with { Size = 19 }, Anchor.Left).At(Anchor.BottomLeft, 24, 5).Size(254, 32);
        txtExplain.MinSize = 12;
        heartTradeEffect = this.AddImage("glow").Untouchable().At(Anchor.Right, 30, 0).Size(260, 200).Tint(Colour.Parse("#FF5FA2")).Hidden();
        btn_HeartTrade = this.AddPrimary("street_trade").Named("Trade").At(Anchor.Right, -12, 0).Size(168, 62).OnTap(HeartTrade, rest: 30);
        heartObtainEffect = btn_HeartTrade.AddSparks(HudSparks.Burst with { Colour = Colour.Parse("#FF9AC8") });
        btnFree = this.AddIconButton("video", isPrimary: true).Named("Film").At(Anchor.TopLeft, 226, 14).Size(58, 58).Hidden().OnTap(AskForFilm, rest: 30);
    }

    protected override void OnStart()
    {
        Film?.SetFinishedTimer(SetAdsButtonState);
        AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_STREET_HEART, _is_active: true, _is_clear: false);
    }

    protected override void OnDestroy()
    {
        World.Find<AdsManager>()?.SetActiveAdsCondition(EAdsKey.FREE_STREET_HEART, _is_active: false, _is_clear: true);
        isHeartRequest.Dispose();
    }

    private static string TimeText(TimeSpan left) => left.Hours > 0 ? Text("SYS_TEXT_OBTAIN_AFTER_TIME_HOURS_MINUTES").With(left.Hours, left.Minutes)
        : left.Minutes > 0 ? Text("SYS_TEXT_OBTAIN_AFTER_TIME_MINUTES").With(left.Minutes)
        : Text("SYS_TEXT_OBTAIN_AFTER_TIME_SECONDS").With(left.Seconds);

    private static string Text(string key) => LanguageDataTable.GetSystemLanguage(key);

    /// <summary>Offers a video advert while the player waits for hearts.</summary>
    private void SetAdsButtonState() => btnFree.Shown(txt_HeartCount.Object.IsShown && HasHearts && Film is { isTimer: false });

    private void AskForFilm()
    {
        var popup = CommonUIInstance.instance.popup;
        popup.SetPopup(Text("SYS_POPUP_ADS_STREET_HEART"), () =>
        {
            popup.CloseWindow();
            AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_STREET_HEART, this);
        }, popup.CloseWindow);
    }

    private void HeartTrade() => ANetManager.HeartPointTrade((code, answer) =>
    {
        if (code != 0 || answer == null)
        {
            SetHeartInfo(null);
            return;
        }
        PlayerInfo.Instance.dailyQuest.AchieveFixMission(EMissionType.StarSquareObtainHeart);
        // A quest may have counted the trade. Only the server knows, so the quest page must be fetched again.
        PlayerInfo.Instance.pages.Quest.Miss();
        Possessions.Receive(answer.obtains, () => UpdateHeartState(answer.pt, answer.waitUntil));
    });
}
