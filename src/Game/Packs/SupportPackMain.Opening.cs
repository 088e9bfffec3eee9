using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Shops;
using GameLib.Wire;
using static GameLib.Packs.SSupportPack;
using static GameLib.Wire.EAdsKey;

namespace GameLib.Packs;

// Packs are paid with their own tickets while there are enough of them, else with den, rubies or a video advert. The server
// checks the payment; the screen checks first to spare a request that would be refused.
public sealed partial class SupportPackMain : IRewardVideo
{
    private const int PacksOfTen = 10;

    private PackButton btnOneOpen = null!, btnElevenOpen = null!;
    private Button btnFree = null!;
    private Label txtFreeTimer = null!;

    /// <summary>Whether the tutorial about packs runs, in which they are free.</summary>
    private static bool IsLesson => TutorialManager.isSupportPackTutorialProgress && !PlayerInfo.Instance.tutorial.isProceeded(ETutorialNumbering.StylePackFreeOpen);

    /// <summary>The video advert that pays for a pack; null if none does.</summary>
    public static EAdsKey? AdvertFor(EPresentType pack) => pack switch
    {
        EPresentType.SUPPORT_PACK => FREE_SUPPORT_PACK,
        >= EPresentType.EVENT_PACK_01 and <= EPresentType.EVENT_PACK_03 => FREE_STYLE_PACK,
        _ => null,
    };

    /// <summary>Opens the selected pack.</summary>
    /// <param name="_count">1, or 10, which gives eleven things.</param>
    /// <param name="_callback">Runs when nothing was opened: with true when the pack is not sold any more.</param>
    public void OpenPack(int _count, Action<bool>? _callback)
    {
        var pack = SelectedPack;
        var end = Packs.GetEventPackEndTime(Packs.selectPackId);
        var cost = PackPrices.Of(pack, _count);
        if (IsLesson)
        {
            OpenInLesson(pack, _count);
        }
        else if (end != 0 && end < ANetManager.Instance.unixTimeStamp)
        {
            Ui.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_EVENT_PACK_TIME_LIMIT"), () =>
            {
                Renew();
                _callback?.Invoke(true);
            });
        }
        else if (!PackPrices.CanPay(cost))
        {
            Ui.popup.SetPopup(PackPrices.ShortageOf(cost.Currency), () =>
            {
                Shortage.ShowWays(new SObtain(cost.Currency, cost.Price - PlayerInfo.Instance.monetary.BalanceOf(cost.Currency)));
                _callback?.Invoke(false);
            });
        }
        else
        {
            OpenButtonInteractable(false);
            RequestPackOpen(pack, _count, cost, cards =>
            {
                if (cards != null)
                {
                    Show(pack, _count, cards);
                }
                else if (!this.Stay.IsOver)
                {
                    var isOver = Packs.HasEnded;
                    if (isOver) Renew();
                    else OpenButtonInteractable(true);
                    _callback?.Invoke(isOver);
                }
            });
        }
    }

    /// <summary>Opens the selected pack. Asks first if it costs rubies, or if ten are opened for den.</summary>
    /// <param name="count">1, or 10, which gives eleven things.</param>
    /// <param name="callback">Called when nothing was opened: with true when the pack is not sold any more.</param>
    public void AskToOpen(int count, Action<bool>? callback)
    {
        var cost = PackPrices.Of(SelectedPack, count);
        var isAsked = cost.Currency == EPresentType.RUBY || cost.Currency == EPresentType.DEN && count > 1;
        if (IsLesson || !isAsked || !PackPrices.CanPay(cost))
        {
            OpenPack(count, callback);
            return;
        }
        var name = $"{title.Text}\n{LanguageDataTable.GetUILanguage(count == 1 ? "pack_open_one" : "pack_open_ten")}";
        Ui.popup.SetPopupInAppBuy(name, cost.Currency, cost.Price, () => OpenPack(count, callback), () => callback?.Invoke(false));
    }

    public void OpenButtonInteractable(bool _interactable) => btnOneOpen.IsInteractable = btnElevenOpen.IsInteractable = _interactable;

    public void OnRewardedVideoSuccess(string _type, double _amount)
    {
        var pack = SelectedPack;
        if (AdvertFor(pack) is not { } key) return;
        btnFree.Hidden();
        txtFreeTimer.Shown(true);
        RequestPackOpen(pack, 1, null, cards =>
        {
            if (cards == null || this.Stay.IsOver) AdsManager.instance.UsingReward(key);
            else AdsManager.instance.ResetAdsConditionByKey(key);
            if (cards != null) Show(pack, 1, cards);
            // The pack may have gone from sale during the advert, which then isn't used up.
            else AdsManager.RenewAdvState();
        });
    }

    public void OnRewardedVideoFailed() { }

    public void OnAdsTimerError() => RefreshAds(SelectedPack);

    /// <param name="_remain_time">The time until the next advert.</param>
    public void UpdateUI(string _remain_time) => txtFreeTimer.Text = _remain_time;

    public void FinishedAdsTiemr()
    {
        btnFree.Shown(true);
        txtFreeTimer.Hidden();
    }

    private static void ShowOdds() => CommonModulesInstance.instance.webViewHelper.Set(EWebViewURL.SupportPack);

    private void BuildOpening(UiBox panel)
    {
        btnElevenOpen = panel.AddPart(new PackButton("btnElevenOpen", "pack_open_ten")).At(Anchor.BottomRight, -24, 16).OnTap(() => AskToOpen(PacksOfTen, null));
        btnOneOpen = panel.AddPart(new PackButton("btnOneOpen", "pack_open_one")).At(Anchor.BottomRight, -288, 16).OnTap(() => AskToOpen(1, null));
        btnFree = panel.AddPrimary("pack_free").Named("btnFree").WithIcon(World.Single<Skin>().Picture("icon_video"))
            .At(Anchor.BottomRight, -556, 16).Size(176, 84).OnTap(AskForFilm);
        txtFreeTimer = panel.AddLabel("", Styles.Small.OnPlace()).At(Anchor.BottomRight, -556, 28).Size(176, 60);
        txtFreeTimer.MinSize = 14;
    }

    /// <summary>Fetches what is on sale now. Without an answer the player can try again.</summary>
    private void Renew()
    {
        OpenButtonInteractable(true);
        Packs.RequestEventPackSchedule(() =>
        {
            if (!IsAlive) return;
            RefillLeftTabScroll(selectTopTab);
            RefreshAll();
        });
    }

    private void OpenInLesson(EPresentType pack, int count)
    {
        OpenButtonInteractable(false);
        RequestTutorialPackOpen(pack, count, (isOpen, cards) =>
        {
            if (isOpen && cards != null) Show(pack, count, cards);
            else Leave();
        });
    }

    /// <summary>Plays the opening, then shows the cards. A player who has left by then is told elsewhere what was in the packs.</summary>
    private void Show(EPresentType pack, int count, List<SPackObtain> cards)
    {
        packIndividual.Expect(cards);
        this.Stay.WhenLeft(packIndividual.Conclude);
        Celebrations.WhenOver(this.Stay.Then(() =>
        {
            SoundManager.PauseBGM(true);
            this.Stay.WhenLeft(static () => SoundManager.PauseBGM(false));
            var best = cards.Max(static card => card.grade);
            packMovement.BestGrade = best;
            dressedFor = -1;
            packMovement.Play(pack, count, best == PackGrade.Finest, () =>
            {
                // The cards cover the contents of this screen.
                Content.Hidden();
                packIndividual.Set(cards);
            });
        }));
    }

    private void RefreshBuy(EPresentType pack)
    {
        btnOneOpen.SetFor(pack, 1);
        btnElevenOpen.SetFor(pack, PacksOfTen);
    }

    private void ListenToAdverts()
    {
        foreach (var key in (ReadOnlySpan<EAdsKey>)[FREE_SUPPORT_PACK, FREE_STYLE_PACK])
        {
            if (AdsManager.instance.GetAdsConditionByKey(key) is not { } condition) continue;
            condition.SetUpdateUIAction(UpdateUI);
            condition.SetFinishedTimer(FinishedAdsTiemr);
        }
    }

    private static void ForgetAdverts()
    {
        AdsManager.instance.SetActiveAdsCondition(FREE_STYLE_PACK, _is_active: false, _is_clear: true);
        AdsManager.instance.SetActiveAdsCondition(FREE_SUPPORT_PACK, _is_active: false, _is_clear: true);
    }

    /// <summary>Offers the video advert for a pack, or shows when there will be one.</summary>
    private void RefreshAds(EPresentType pack)
    {
        var shown = AdvertFor(pack);
        foreach (var key in (ReadOnlySpan<EAdsKey>)[FREE_SUPPORT_PACK, FREE_STYLE_PACK])
            AdsManager.instance.SetActiveAdsCondition(key, _is_active: key == shown, _is_clear: false);
        var condition = shown is { } wanted && !IsLesson ? AdsManager.instance.GetAdsConditionByKey(wanted) : null;
        btnFree.Shown(condition is { isTimer: false });
        txtFreeTimer.Shown(condition is { isTimer: true });
    }

    private void AskForFilm() => Ui.popup.SetPopup(
        LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_FREE_PACK_OPEN"),
        () => Ui.popup.CloseWindow(() =>
        {
            if (AdvertFor(SelectedPack) is { } key) AdsManager.instance.ShowRewardVideo(key, this);
        }),
        Ui.popup.CloseWindow);
}
