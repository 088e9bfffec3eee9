using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Adverts that are watched for a reward, and how long the player must wait between them.</summary>
public sealed class AdsManager : PersistentComponent<AdsManager>, IUpdated
{
    /// <summary>Adds the film to a canvas, hidden at first. <c>Wiring</c> sets it.</summary>
    public static Func<Canvas, IAdvertFilm>? makeFilm { get; set; }

    private readonly Dictionary<EAdsKey, AdsCondition> adsConditions = [];
    private IAdvertFilm? film;

    /// <summary>The player to whom the waiting times and earned uses belong.</summary>
    private long owner;

    private IRewardVideo? listener;

    /// <summary>When the server allows each advert again.</summary>
    public List<SAdvState> advState { get; set; } = [];

    /// <summary>Takes over the server's waiting times.</summary>
    public void Init()
    {
        if (owner != PlayerInfo.Instance.playerSN) adsConditions.Clear();
        owner = PlayerInfo.Instance.playerSN;
        foreach (var state in advState)
        {
            var key = (EAdsKey)state.advNo;
            if (!AdvertWaits.All.TryGetValue(key, out var timer)) continue;
            if (!adsConditions.TryGetValue(key, out var condition))
                adsConditions[key] = condition = new AdsCondition(key, timer) { isAdsCoin = key == EAdsKey.FREE_DUEL && World.Single<LocalStore>().Has(adsCoinKey) };
            // The server hasn't counted this use, so the match that it paid for never took place.
            if (key == EAdsKey.FREE_DUEL && state.nextTs == 0 && condition.IsResting) Bank(key, condition, true);
            condition.SetAdsCondition(state.nextTs);
        }
    }

    public static void RenewAdvState() => ANetManager.GetAdvState(static states =>
    {
        instance.advState = states ?? [];
        instance.AdsTimerError();
    });

    /// <summary>Applies the waiting times in <see cref="advState"/>, and notifies the screen that had shown the film.</summary>
    public void AdsTimerError()
    {
        Init();
        var told = listener;
        listener = null;
        told?.OnAdsTimerError();
    }

    /// <summary>Null when the server offers nothing for the key.</summary>
    public AdsCondition? GetAdsConditionByKey(EAdsKey _ads_key) => adsConditions.GetValueOrDefault(_ads_key);

    /// <param name="_ads_key">The advert.</param>
    /// <param name="_is_active">Whether a screen shows its waiting time.</param>
    /// <param name="_is_clear">Whether to remove its listeners.</param>
    public void SetActiveAdsCondition(EAdsKey _ads_key, bool _is_active, bool _is_clear)
    {
        if (GetAdsConditionByKey(_ads_key) is not { } condition) return;
        condition.IsActive = _is_active;
        if (_is_clear) condition.CallBackClear();
    }

    public void ResetAdsConditionByKey(EAdsKey _ads_key) => GetAdsConditionByKey(_ads_key)?.ReSetAdsTime();

    /// <summary>Uses up what an advert has earned.</summary>
    public void UsingReward(EAdsKey _ads_key)
    {
        if (GetAdsConditionByKey(_ads_key) is not { } condition) return;
        Bank(_ads_key, condition, false);
        condition.ReSetAdsTime();
    }

    public void ShowRewardVideo(EAdsKey _ads_key, IRewardVideo _ireward_video)
    {
        listener = _ireward_video;
        SetSound(false);
        film ??= makeFilm!(Object.Add(new Canvas { Order = CommonUIInstance.CanvasOrder + 1 }));
        film.Play(isWatched =>
        {
            if (!isWatched)
            {
                CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_REWARD_VIDEO_CANCEL"));
            }
            else if (_ads_key is EAdsKey.FREE_STYLE_PACK or EAdsKey.FREE_SUPPORT_PACK or EAdsKey.FREE_STAGE_TRY_AGAIN or EAdsKey.FREE_DUEL
                     && GetAdsConditionByKey(_ads_key) is { } condition)
            {
                Bank(_ads_key, condition, true);
            }
            if (isWatched) _ireward_video.OnRewardedVideoSuccess("", 0);
            else _ireward_video.OnRewardedVideoFailed();
            SetSound(true);
        });
    }

    /// <summary>Tells all open screens which films can be watched now.</summary>
    public void OnUpdateADSUI()
    {
        foreach (var condition in adsConditions.Values) condition.TellIfReady();
    }

    public void Update()
    {
        foreach (var condition in adsConditions.Values) condition.Update();
    }

    private string adsCoinKey => $"SN:{owner}_ADS_COIN";

    private static void SetSound(bool isPlaying)
    {
        SoundManager.PauseBGM(!isPlaying);
        SoundManager.PauseEffect(!isPlaying);
        if (isPlaying) SoundManager.instance.SoundStartCoroutine();
        else SoundManager.instance.SoundStopCoroutine();
    }

    /// <summary>Notes whether a use is earned. An earned duel entry is also stored, so that it outlasts the program.</summary>
    private void Bank(EAdsKey key, AdsCondition condition, bool isEarned)
    {
        condition.isAdsCoin = isEarned;
        if (key != EAdsKey.FREE_DUEL) return;
        var store = World.Single<LocalStore>();
        if (isEarned) store.Set(adsCoinKey, 1);
        else store.Delete(adsCoinKey);
    }
}
