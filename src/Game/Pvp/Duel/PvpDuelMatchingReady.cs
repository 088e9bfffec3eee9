using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;
using GameLib.Puzzle;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The player's record, and the ways into a duel: against anybody, or against a friend.</summary>
public sealed class PvpDuelMatchingReady(PvpDuelMain main) : UiPart, IRewardVideo, IUpdated
{
    /// <summary>How long the chat may take to connect. The server calls players into their match over it.</summary>
    private const float LongestConnectingSeconds = 6;

    private Label txtRecord = null!, heartText = null!;
    private Gauge won = null!;
    private SkillSummary perfSkill = null!;
    private Toggle notUseHeart = null!;
    private Button btnRankingMatching = null!, btnFreeMatch = null!, btnFriendly = null!, btnFree = null!;

    public PvpFriendInvitation friendInvitation { get; set; } = null!;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static AdsCondition? adsCondition => AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_DUEL);

    private static bool HasHeart => PlayerInfo.Instance.monetary.heart != 0;

    /// <summary>Off while the player is on the way into the queue: the payment is settled by then, and nothing else can be entered.</summary>
    private bool CanChoose
    {
        set => btnRankingMatching.IsInteractable = btnFreeMatch.IsInteractable = btnFriendly.IsInteractable = notUseHeart.IsInteractable = value;
    }

    /// <summary>The chosen payment of the entry.</summary>
    private int Fee => !notUseHeart.IsOn ? MatchFee.Free : adsCondition?.CanPay == true ? MatchFee.Film : MatchFee.Heart;

    public void Set()
    {
        Object.IsShown = true;
        CanChoose = true;
        perfSkill.Set(PlayerInfo.Instance.puzzle.skillIdx);
        UpdateInfo();
        adsCondition?.SetFinishedTimer(SetAdsButtonState);
        AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_DUEL, _is_active: true, _is_clear: false);
        SetAdsButtonState();
        ANetManager.GetOneVsOneRecord((won, lost) =>
        {
            PlayerInfo.Instance.detail.duelRecord = new SDualRecord(won, lost);
            if (IsAlive) UpdateInfo();
        });
    }

    public void OnExit()
    {
        AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_DUEL, _is_active: false, _is_clear: true);
        Object.IsShown = false;
    }

    /// <summary>Takes back the offer of an advert when the player has a heart again.</summary>
    public void Update()
    {
        if (btnFree.Object.IsShown && HasHeart) SetAdsButtonState();
    }

    public void OnRewardedVideoSuccess(string _type, double _amount) => SetAdsButtonState();

    public void OnRewardedVideoFailed()
    {
    }

    public void OnAdsTimerError() => SetAdsButtonState();

    protected override void Build()
    {
        var record = this.AddImage("panel_card").Along(Edge.Top, 126);
        record.AddImage("icon_trophy").Untouchable().At(Anchor.Left, 30, 0).Size(76, 76).Tint(Colour.Parse("#FFD66B"));
        txtRecord = record.AddLabel("", Styles.Heading with { Size = 38 });
        won = record.AddGauge("pink").Along(Edge.Bottom, 28, new Margins(130, 0, 34, 24));
        this.AddPart(new PvpRankInfo()).Along(Edge.Top, 108, new Margins(0, 138, 0, 0));

        var skill = this.AddButton("panel_card").Named("Skill").Along(Edge.Top, 114, new Margins(0, 258, 0, 0)).OnTap(ChooseSkill, rest: 30);
        skill.IsSpringy = false;
        perfSkill = skill.AddPart(new SkillSummary()).Fill(new Margins(14, 14, 206, 14));
        skill.AddSecondary("UI_CHANGE_SKILL").At(Anchor.Right, -18, 0).Size(170, 66).OnTap(ChooseSkill, rest: 30);

        // The payment belongs to the button below it.
        var heart = this.AddImage("panel_card").Along(Edge.Bottom, 84, new Margins(0, 0, 0, 120));
        notUseHeart = heart.AddCheckbox(LanguageDataTable.GetUILanguage("duel_use_heart"), Styles.Heading with { Size = 24 })
            .At(Anchor.Left, 20, 0).OnChange(_ => SetAdsButtonState());
        notUseHeart.OnClick(static () => SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over));
        heartText = heart.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Right).Fill(new Margins(270, 6, 20, 8));
        heartText.MinSize = 13;
        btnFree = heart.AddButton("button_green", LanguageDataTable.GetUILanguage("duel_film")).Named("Film").At(Anchor.Right, -14, 0).Size(330, 58).OnTap(AskForFilm, rest: 30);

        btnRankingMatching = this.AddPrimary("duel_ranked").Named("Ranked").At(Anchor.BottomRight).Size(374, 106).OnTap(StartRanked, rest: 60);
        btnFreeMatch = this.AddPrimary("duel_free_match").Named("Free match").At(Anchor.BottomRight).Size(374, 106).OnTap(MatchQueueRegist, rest: 60);
        btnFriendly = this.AddSecondary("duel_friendly").Named("Friendly").At(Anchor.BottomLeft, 0, 6).Size(270, 88).OnTap(() => friendInvitation.Set(-1), rest: 30);
        notUseHeart.IsOn = true;
    }

    private void UpdateInfo()
    {
        var record = PlayerInfo.Instance.detail.duelRecord;
        txtRecord.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_DUEL_RECORD").With(record.win, record.lose);
        var played = record.win + record.lose;
        won.Shown(played > 0).Share = played > 0 ? (float)record.win / played : 0;
        txtRecord.Fill(new Margins(130, 12, 34, played > 0 ? 56 : 18));
    }

    /// <summary>Shows the buttons for the chosen payment. A watched advert pays once, and only where a heart would be paid.</summary>
    private void SetAdsButtonState()
    {
        if (!IsAlive) return;
        btnFreeMatch.Shown(Fee == MatchFee.Film);
        btnRankingMatching.Shown(Fee != MatchFee.Film);
        btnFree.Shown(Fee == MatchFee.Heart && !HasHeart && adsCondition is { isTimer: false });
        heartText.Shown(!btnFree.Object.IsShown);
        heartText.Text = LanguageDataTable.GetUILanguage(notUseHeart.IsOn ? "duel_heart_on" : "duel_heart_off");
    }

    private void ChooseSkill() => CommonUIInstance.instance.gameStart.SetPerfPopup(perfSkill.Set);

    private void AskForFilm()
    {
        var popup = CommonUIInstance.instance.popup;
        popup.SetPopup(
            LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_FREE_DUEL"),
            () => popup.CloseWindow(() => AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_DUEL, this)), null);
    }

    private void StartRanked()
    {
        if (Fee == MatchFee.Heart && !HasHeart) Shortage.SayOutOfHearts(isOptional: true);
        else if (Root.pvpDuel.isTestBot) main.room.CreateDuelRoom(0, ENetRoomType.Duel_Npc);
        else MatchQueueRegist();
    }

    private void MatchQueueRegist()
    {
        CanChoose = false;
        Root.pvpDuel.usingHaertType = Fee;
        Start(Regist());
    }

    private IEnumerator<Wait> Regist()
    {
        var latest = World.Clock.RealTime + LongestConnectingSeconds;
        yield return Wait.Until(() => Root.netChatClient is { isConnected: true, curChannel.Value: > 0 } || World.Clock.RealTime > latest);
        if (!Root.netChatClient.isConnected)
        {
            CanChoose = true;
            MenuGate.Notice("SYS_NOTICE_STILL_CONNECTING");
            yield break;
        }
        Root.pvpDuel.JoinQueue(isLooking =>
        {
            CanChoose = true;
            if (isLooking) main.Matching();
        });
    }
}
