/*
 * Runs the side panel of the black market and keeps its goods current. Open asks for the list, and
 * the answer leads to Redraw, which restarts the countdown, updates the buttons through ShowWays
 * and calls refil so that the owner redraws its cards. Renew, handed to the countdown, fetches the
 * next goods. The player can change them sooner by paying, through AskToRefresh, or by watching an
 * advert, through AskForFilm, whose outcome comes back through IRewardVideo. Progress is kept in
 * the shared SItemShop and in AdsManager, so the panel reads it anew at each update.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The dealer of the black market: the time until the goods change, and buttons to change them now for a price or an advert.</summary>
/// <param name="refil">Shows the list anew.</param>
public sealed class BlackMarketPanel(Action refil) : UiPart, IRewardVideo
{
    public const float PanelWidth = 270;

    private const EAdsKey AdsKey = EAdsKey.FREE_BLACK_MARKET_RESET;

    /// <summary>In seconds. Limits the requests if the server sends a list that has already expired.</summary>
    private const float SecondsBetweenLoads = 10;

    private AvatarWindow supporter = null!;
    private Label txtRefrechTimer = null!, txtRefrechCount = null!;
    private PriceButton btnBlackMarketRefresh = null!;
    private Button btnFree = null!, btnBlackMarketAdsView = null!;

    private static SItemShop Shop => ContentInfo.Instance.itemShop;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    private static bool CanRefresh => Shop.blackMarket.paid < FNetProtocol.BlackMarketReset.Most;

    /// <summary>
    /// A missing advert condition is null and doesn't match the pattern, so it counts as not ready.
    /// </summary>
    private static bool IsFilmReady => AdsManager.instance.GetAdsConditionByKey(AdsKey) is { isTimer: false };

    public void Open()
    {
        if (Shop.isRefreshCountRefresh) Shop.ResetRefreshCount(Redraw);
        else Shop.RequestBlackMarketList(Redraw);
    }

    /// <summary>
    /// Sends 1 where the paid way sends 0, which tells the two kinds of reset apart.
    /// </summary>
    public void OnRewardedVideoSuccess(string _type, double _amount) => Shop.RequestResetBlackMarketList(1, () =>
    {
        // Done only in the answer, and before Redraw is handed on, because ShowWays reads this
        // condition to choose the button.
        AdsManager.instance.ResetAdsConditionByKey(AdsKey);
        Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_BLACK_MARKET_RESET"), Redraw);
    });

    public void OnRewardedVideoFailed() { }

    public void OnAdsTimerError() => ShowWays();

    protected override void Build()
    {
        this.AddImage("panel_well").Fill();
        this.AddImage("glow").Untouchable().Along(Edge.Top, 300).Tint(Colour.Parse("#FF5FA2")).Opacity(0.3f);
        supporter = this.AddPart(new AvatarWindow()).Along(Edge.Top, 262, new Margins(10, 4, 10, 0));
        supporter.Section = (0.42f, 1.42f);

        var clock = this.AddImage("panel_counter").Along(Edge.Bottom, 54, new Margins(16, 0, 16, 176));
        clock.AddImage("icon_clock").Untouchable().At(Anchor.Left, 12, 1).Size(34, 34);
        txtRefrechTimer = clock.AddLabel("", Styles.Gold with { Size = 26 }).Fill(new Margins(50, 2, 16, 4));
        var refresh = this.AddBox("Refresh").Along(Edge.Bottom, 78, new Margins(16, 0, 16, 90));
        refresh.AddLabel("", Styles.Small with { Size = 18 }, Anchor.Left).Along(Edge.Top, 24, new Margins(8, 0, 60, 0)).Say("shop_refresh");
        txtRefrechCount = refresh.AddLabel("", Styles.Small with { Size = 18 }, Anchor.Right).Along(Edge.Top, 24, new Margins(120, 0, 8, 0));
        btnBlackMarketRefresh = refresh.AddPriceButton().Named(nameof(btnBlackMarketRefresh)).Along(Edge.Bottom, 54).OnTap(AskToRefresh);
        btnFree = this.AddPrimary("shop_refresh_free").Along(Edge.Bottom, 64, new Margins(16, 0, 16, 14)).OnTap(AskForFilm, ESOUND_EFFECT.button_Press);
        // Lies exactly where btnFree does, so ShowWays must never show both.
        btnBlackMarketAdsView = this.AddSecondary("shop_refresh_later").Along(Edge.Bottom, 64, new Margins(16, 0, 16, 14))
            .OnTap(static () => MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE"));
    }

    protected override void OnWake()
    {
        supporter.Frame.SetAsync<EventTowerController>(NPCDataTable.GetStarSquareVendorNpcInfo(), "AVATAR");
        btnBlackMarketRefresh.SetFor(EPresentType.BLACK_MARKET_INIT, 0);
    }

    protected override void OnShow()
    {
        AdsManager.instance.GetAdsConditionByKey(AdsKey)?.SetFinishedTimer(ShowWays);
        AdsManager.instance.SetActiveAdsCondition(AdsKey, _is_active: true, _is_clear: false);
        ShowWays();
    }

    protected override void OnHide() => AdsManager.instance.SetActiveAdsCondition(AdsKey, _is_active: false, _is_clear: true);

    private void Redraw()
    {
        // The answer may come after the panel has stopped running.
        if (!IsRunning) return;
        if (Shop.blackMarketItemCount > 0) txtRefrechTimer.CountDownTo(Shop.blackMarket.toTs, Renew);
        ShowWays();
        refil();
    }

    /// <summary>
    /// Asks for new goods and checks their end against the server's clock. If toTs is 500 and the
    /// time is 500, the list has already expired, so it tries again after the pause instead of
    /// starting a countdown that would end at once.
    /// </summary>
    private void Renew()
    {
        Shop.ResetRefreshCount(() =>
        {
            if (!IsRunning) return;
            if (Shop.blackMarket.toTs > ANetManager.Instance.unixTimeStamp) Redraw();
            else Object.After(SecondsBetweenLoads, Renew);
        });
    }

    /// <summary>
    /// With the limit reached, both advert buttons disappear, while the price button stays visible
    /// but can't be pressed. Below it, one of the two advert buttons is shown.
    /// </summary>
    private void ShowWays()
    {
        txtRefrechCount.Text = "{0}/{1}".With(Shop.blackMarket.paid, FNetProtocol.BlackMarketReset.Most);
        btnBlackMarketRefresh.Button.IsInteractable = CanRefresh;
        btnFree.Shown(CanRefresh && IsFilmReady);
        // Reads what the line above has just set, so the order matters.
        btnBlackMarketAdsView.Shown(CanRefresh && !btnFree.Object.IsShown);
    }

    private void AskToRefresh()
    {
        // The cost comes from the button, as does the price in the question, so the player is
        // asked about the same sum that was checked.
        if (!PlayerInfo.Instance.monetary.CanPay(btnBlackMarketRefresh.Cost)) return;
        Shop.AskToReplace(
            LanguageDataTable.GetSystemLanguage("SYS_POPUP_BLACK_MARKET_REFRESH_QUESTION").With(btnBlackMarketRefresh.Price),
            () => Shop.RequestResetBlackMarketList(0, Redraw),
            btnBlackMarketRefresh.Cost);
    }

    private void AskForFilm() =>
        Shop.AskToReplace(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_FREE_BLACK_MARKET_RESET"), () => AdsManager.instance.ShowRewardVideo(AdsKey, this));
}
