/*
 * Describes one package in a shared window and sells it for rubies. Set keeps the package and the
 * caller's callback in fields, fills one of two panels, through SetBasic for a single package or
 * SetRelay for a chain, sets the price and opens the window. Buy asks for confirmation, closes the
 * window, makes sure that the season of a pass is still running, and pays; the callback then gets
 * what was received. The close button, Escape and a confirmed purchase all leave through OnExit.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Shows and sells a package. For a chain of packages it shows all steps and the player's progress.</summary>
public sealed class UIMainInApp : SharedWindow
{
    /// <summary>
    /// Build creates this many step views once, and SetRelay reuses them. A chain of three hides
    /// the last view, and a chain of five shows only its first four steps.
    /// </summary>
    private const int MostSteps = 4;

    /// <summary>What a battle royal takes at least, with the way into it.</summary>
    private const int BattleMinutes = 2;

    private readonly List<UIMainInAppRelayUnit> relayUnis = [];
    private WindowFrame mainPanel = null!;
    private UiBox basicPanel = null!, relayPanel = null!;
    private Image imgPackageIcon = null!;
    private Label txtRewards = null!, txtExplain = null!, txtRelay = null!;
    private ScrollView explainScroll = null!;
    private PriceButton btnBuy = null!;

    /// <summary>
    /// Called only after a payment has succeeded, not when the window is merely closed.
    /// </summary>
    private Action<List<SObtain>>? SuccessCallback_;
    private SInAppInfo inAppInfo_;
    /// <summary>
    /// Read when the details button is tapped, not when it is built, so it follows the chain shown
    /// at that time. It is 0 when no chain was found.
    /// </summary>
    private int lastRelayPackageId_;

    /// <summary>When the season of the pass on sale ends.</summary>
    private long seasonEnd;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public void Set(SInAppInfo info, Action<List<SObtain>>? onSuccess)
    {
        (inAppInfo_, SuccessCallback_) = (info, onSuccess);
        var isRelay = info.cond1 == PackageKind.Relay;
        basicPanel.Shown(!isRelay);
        relayPanel.Shown(isRelay);
        mainPanel.Title.Text = InAppDataTable.GetInAppName(info.packageId);
        if (isRelay) SetRelay();
        else SetBasic();
        // Buy reads currency and price back from the button, so it must be set anew for each
        // package.
        btnBuy.Set((EPresentType)info.priceType, info.priceValue);
        Object.IsShown = true;
        mainPanel.SpringOpen();
    }

    /// <summary>
    /// Hiding waits for the callback of SpringClosed, so that the closing can be seen. OnHide,
    /// which gives Escape back, comes only with the hiding.
    /// </summary>
    public void OnExit() => mainPanel.SpringClosed(() => Object.IsShown = false);

    protected override void Build()
    {
        this.AddBlocker();
        mainPanel = this.AddWindow("", 860, 560).OnClose(OnExit);
        btnBuy = mainPanel.AddButtonRow().AddPriceButton().Size(250, 80).OnTap(Buy);
        BuildBasic();
        BuildRelay();
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void BuildBasic()
    {
        // Takes the same area as the relay panel. Set shows exactly one of the two.
        basicPanel = mainPanel.Content.AddBox("Basic").Fill(new Margins(0, 18, 0, 6));
        var stage = basicPanel.AddWell().Along(Edge.Left, 300);
        imgPackageIcon = stage.AddImage(null, "Package").Untouchable().At(0, 24).Size(270, 220);
        imgPackageIcon.KeepsShape = true;
        txtRewards = stage.AddLabel("", Styles.Gold with { Size = 22 }).Along(Edge.Bottom, 58, new Margins(12, 0, 12, 10));
        txtRewards.MinSize = 14;
        explainScroll = basicPanel.AddScrollView().Fill(new Margins(324, 8, 4, 8));
        explainScroll.Content.AsColumn(padding: new Margins(0, 0, 20, 0)).Fit();
        // The layout is there to be fetched because AsColumn has just made the content a column;
        // the order of these two lines matters.
        explainScroll.Content.Object.Get<StackLayout>()!.IsStretched = true;
        txtExplain = explainScroll.Content.AddLabel("", Styles.Body with { Size = 26 }, Anchor.TopLeft).Fit();
        explainScroll.AddScrollBar();
    }

    private void BuildRelay()
    {
        relayPanel = mainPanel.Content.AddBox("Relay").Fill(new Margins(0, 18, 0, 6));
        var row = relayPanel.AddRow(14, Anchor.Center).Fill(new Margins(0, 0, 0, 54));
        for (var i = 0; i < MostSteps; i++) relayUnis.Add(row.AddPart(new UIMainInAppRelayUnit()));
        // The last package tells about the whole chain.
        relayPanel.AddSecondary("shop_details").At(Anchor.BottomRight).Size(190, 50)
            .OnTap(() => Popup.SetScrollPopup(InAppDataTable.GetInAppExplain(lastRelayPackageId_), null))
            .Label!.Style = Styles.Button with { Size = 25 };
        txtRelay = relayPanel.AddLabel("", Styles.Body with { Size = 22 }, Anchor.Left).Along(Edge.Bottom, 50, new Margins(12, 0, 206, 0));
        txtRelay.MinSize = 14;
    }

    private void SetBasic()
    {
        imgPackageIcon.Picture = ResourcesLoader.GetPackageIcon(inAppInfo_.packageId);
        var isPass = inAppInfo_.cond1 == PackageKind.SeasonPass;
        // Stored for any package, but compared only for a pass. Buy checks this stored time and
        // not the current season's, so a window left open past the end of its season doesn't sell
        // the pass of the next one under the old description.
        seasonEnd = PlayerInfo.Instance.seasonPath.GetSeasonPathState(ESeasonPathType.BattleRoyal).toTs;
        txtRewards.Text = isPass ? "" : InAppDataTable.GetRewardNames(inAppInfo_.packageId);
        txtExplain.Text = $"{InAppDataTable.GetInAppExplain(inAppInfo_.packageId)}\n\n{InAppDataTable.GetInAppExplainPlus(inAppInfo_.packageId)}";
        // A pass holds too much for the line below its picture, so the text lists its rewards.
        if (isPass) txtExplain.Text = $"{PassRewards()}\n\n{txtExplain.Text}";
        // The new text can change the height of the content, so the layout is renewed before the
        // scroll position is set.
        explainScroll.Box.Relayout();
        explainScroll.Position = 1;
    }

    /// <summary>What the season's pass brings at once, what the steps would bring that can still be reached, and how long there is time for them.</summary>
    private static string PassRewards()
    {
        var path = PlayerInfo.Instance.seasonPath.GetSeasonPathState(ESeasonPathType.BattleRoyal);
        var left = TimeLeft.Until(path.toTs);
        List<string> lines = [LanguageDataTable.GetUILanguage("battle_path_pass_until").With(TimeLeft.InWords(left))];
        // Names gives an empty text when no reward matches, and the line is then left out, as is
        // the one for later rewards.
        if (Names(step => Missing(step) <= 0) is { Length: > 0 } now) lines.Add(LanguageDataTable.GetUILanguage("battle_path_pass_now").With(now));
        if (Names(step => Missing(step) > 0 && HasTimeFor(step)) is { Length: > 0 } later) lines.Add(LanguageDataTable.GetUILanguage("battle_path_pass_later").With(later));
        return string.Join('\n', lines);

        // Zero or less once a step is reached: a target of 5 with 7 done gives -2, which counts as
        // a reward brought at once.
        int Missing(SSeasonPathInfo step) => step.missionTarget - path.ms.Find(mission => mission.pathOrder == step.pathOrder).curr;

        // Battles are counted one by one: with 3 missing, 3 * 2 = 6 minutes must be left. Any
        // other mission counts as a single battle, so 2 minutes are enough however much of it is
        // missing.
        bool HasTimeFor(SSeasonPathInfo step) => (step.missionType == (int)EMissionType.PlayBattleRoyal ? Missing(step) : 1) * BattleMinutes <= left.TotalMinutes;

        static string Names(Predicate<SSeasonPathInfo> steps) => string.Join(", ", InAppDataTable.GetPassRewards(steps).Select(EnumHelper.GetPresentNameAndCount));
    }

    private void SetRelay()
    {
        // A missing chain becomes an empty one, which hides all steps instead of failing.
        var chain = InAppDataTable.FindRelayInAppProductInfo(inAppInfo_.packageId) ?? [];
        txtRelay.Text = InAppDataTable.GetInAppExplainPlus(inAppInfo_.packageId);
        lastRelayPackageId_ = chain.Length > 0 ? chain[^1].packageId : 0;
        for (var i = 0; i < relayUnis.Count; i++)
        {
            relayUnis[i].Shown(i < chain.Length);
            if (i < chain.Length) relayUnis[i].Set(inAppInfo_.packageId, chain[i]);
        }
    }

    private void Buy() => Popup.SetPopupInAppBuy(inAppInfo_.packageId, btnBuy.Currency, btnBuy.Price, () =>
    {
        // Copied before the window closes. It is shared, so Set may describe another package while
        // the payment is still running, and the answer must reach the caller who opened this one.
        var (info, told) = (inAppInfo_, SuccessCallback_);
        // Closes before the checks, so the window is gone whichever way the purchase goes on, and
        // a message about the ended season doesn't compete with it.
        OnExit();
        // The season has ended, and the window hasn't described the next season's pass.
        if (info.cond1 == PackageKind.SeasonPass && seasonEnd <= ANetManager.Instance.unixTimeStamp)
        {
            Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_BATTLE_PATH_EVENT_END"));
            return;
        }
        if (btnBuy.Currency != EPresentType.RUBY) return;
        Purchase.Pay(done => ANetManager.InAppBuyAsRuby(info.packageId, done), new SObtain(EPresentType.RUBY, info.priceValue), receipt =>
        {
            if (receipt == null) return;
            // The answer doesn't say how the pass changes the path of the season, so that is fetched again.
            if (info.cond1 == PackageKind.SeasonPass) PlayerInfo.Instance.pages.SeasonPath.Miss();
            told?.Invoke(receipt.Received);
        });
    });
}
