using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>What a player chooses before a match: the skill, and how the entry is paid.</summary>
public abstract class MatchLobby : UiPart, IRewardVideo, IUpdated
{
    /// <summary>The payment of the entry: 0 for none, 1 for a heart, 2 for a watched advert.</summary>
    public int usingHeartType => !useHeart.IsOn ? MatchFee.Free : adsCondition?.CanPay == true ? MatchFee.Film : MatchFee.Heart;

    /// <summary>Whether the buttons that start a match can be pressed. They can't while the server's answer to a start is awaited.</summary>
    public virtual bool CanStart
    {
        set => btnMatching.IsInteractable = btnFreeMatch.IsInteractable = value;
    }

    protected SkillSummary perfSkill { get; set; } = null!;

    protected Toggle useHeart { get; set; } = null!;

    protected Button btnMatching { get; set; } = null!;

    /// <summary>Takes the place of <see cref="btnMatching"/> when a watched advert pays.</summary>
    protected Button btnFreeMatch { get; set; } = null!;

    /// <summary>Offers an advert in place of a heart.</summary>
    protected Button btnFree { get; set; } = null!;

    /// <summary>Whether a heart is to be paid, and the player has none.</summary>
    protected bool LacksHeart => usingHeartType == MatchFee.Heart && !HasHeart;

    private static AdsCondition? adsCondition => AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_DUEL);

    private static bool HasHeart => PlayerInfo.Instance.monetary.heart != 0;

    public virtual void Set()
    {
        Object.IsShown = true;
        CanStart = true;
        perfSkill.Set(PlayerInfo.Instance.puzzle.skillIdx);
        adsCondition?.SetFinishedTimer(SetMatchingState);
        AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_DUEL, _is_active: true, _is_clear: false);
        SetMatchingState();
    }

    public void OnExit()
    {
        AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_DUEL, _is_active: false, _is_clear: true);
        Object.IsShown = false;
    }

    /// <summary>Shows the buttons that the player needs now.</summary>
    public abstract void SetMatchingState();

    /// <summary>Takes back the offer of an advert when the player has a heart again.</summary>
    public void Update()
    {
        if (btnFree.Object.IsShown && HasHeart) SetMatchingState();
    }

    public void OnRewardedVideoSuccess(string _type, double _amount) => SetMatchingState();

    public void OnRewardedVideoFailed()
    {
    }

    public void OnAdsTimerError() => SetMatchingState();

    /// <summary>Shows one of the buttons that start a match, and the offer of an advert if only that can pay.</summary>
    protected void ShowStart(bool isFree)
    {
        btnFreeMatch.Shown(isFree);
        btnMatching.Shown(!isFree);
        btnFree.Shown(LacksHeart && adsCondition is { isTimer: false });
    }

    protected void ChooseSkill() => CommonUIInstance.instance.gameStart.SetPerfPopup(perfSkill.Set);

    protected void AskForFilm()
    {
        var popup = CommonUIInstance.instance.popup;
        popup.SetPopup(
            LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_FREE_DUEL"),
            () => popup.CloseWindow(() => AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_DUEL, this)), null);
    }
}
