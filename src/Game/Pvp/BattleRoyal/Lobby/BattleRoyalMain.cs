using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>The lobby of the battle royal: a party gathers on the stage, and waits there for the others.</summary>
public sealed class BattleRoyalMain : MenuScreen
{
    private const float ScheduleCheckSeconds = 30;

    /// <summary>How many players it takes to open the curtain.</summary>
    private const int Enough = 2;

    /// <summary>The camera's distance from the open stage, as a share of its usual distance.</summary>
    private const float Near = 0.6f;

    private BattleRoyalHome home = null!;
    private BattleRoyalMatching matching = null!;
    private BattleRoyalRoom room = null!;
    private StageCurtain curtain = null!;
    private ScreenPlace place = null!;
    private Routine? gameStartCountDownCrt_;

    public BattleRoyalUserController userController { get; private set; } = null!;

    /// <summary>Whether the player is on the way to a friend's party, whose lobby takes the place of this one.</summary>
    public bool isCalledAway { get; private set; }

    /// <summary>Seconds until the battle begins.</summary>
    public ReactiveProperty<int> startCoolTime { get; } = new(0);

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static PvpBattleRoyal pvpBattleRoyal_ => Root.pvpBattleRoyal;

    /// <summary>Shows the lobby, now that the party is known.</summary>
    public void RoomInfoSettingComplete()
    {
        home.Set();
        userController.Shown(true);
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.BatleRoyal);
        OfferHelpOnce();
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        Ready();
        Start(CheckSchedule());
    }

    public void MatchingCancel()
    {
        gameStartCountDownCrt_?.Stop();
        pvpBattleRoyal_.live.Disconnect();
        pvpBattleRoyal_.battleRoyalState.Value = EBattleRoyalConnectState.None;
        pvpBattleRoyal_.battleRoyalAliveUserCount.Value = 0;
        matching.OnExit();
        OpenStage(false);
        home.Set();
        userController.Shown(true);
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
    }

    /// <summary>
    /// Gives the battle up at once. While waiting for the party's answer, the player could be called into it. The master takes the others
    /// back, too.
    /// </summary>
    public void GiveUp()
    {
        if (userController.IsRoomMaster()) TakeBack();
        else Leave();
    }

    public void LeaveForFriend() => isCalledAway = true;

    /// <summary>Leaves the lobby when the party is over for the player.</summary>
    public void OnExit() => base.Leave();

    protected override void Build()
    {
        place = Object.Add(new ScreenPlace());
        place.Show(EPuzzleWorldType.Club);
        this.AddFill(Colour.Parse("#1A0A3A")).Untouchable().Fill().Opacity(0.4f);
        curtain = this.AddPart(new StageCurtain()).Fill();
        AddHeader("title_battle_royal");
        room = Object.Add(new BattleRoyalRoom { main = this });
        userController = Content.AddPart(new BattleRoyalUserController(room)).Fill(new Margins(20, 44, 20, 266)).Hidden();
        home = Content.AddPart(new BattleRoyalHome(this, room)).Along(Edge.Bottom, 256, new Margins(24, 0, 24, 6)).Hidden();
        matching = Content.AddPart(new BattleRoyalMatching(this)).Fill(new Margins(30, 0, 30, 20)).Hidden();
        this.AddPart(room.friendInvitation = new PvpFriendInvitation(new BattleRoyalAccessingFriend(room))).Fill().Hidden();
        this.AddPart(room.emotionViewer = new BattleRoyalEmotionViewer(room)).Fill().Hidden();
        room.home = home;
        room.matching = matching;
    }

    protected override void OnStart()
    {
        var stay = this.Stay;
        stay.WhenLeft(Left);
        pvpBattleRoyal_.BelongTo(stay);
        ExpectBack(EPuzzlePlayType.BattleRoyal);
        var play = PlayerInfo.Instance.puzzle;
        play.gameType = EPuzzlePlayType.BattleRoyal;
        play.GameInfoInit(EPuzzlePlayType.BattleRoyal);
        (pvpBattleRoyal_.battleRoyalState.Value, pvpBattleRoyal_.battleRoyalAliveUserCount.Value) = (EBattleRoyalConnectState.None, 0);
        pvpBattleRoyal_.battleRoyalState.Subscribe(this, static (state, lobby) => lobby.Follow(state)).AddTo(stay);
        pvpBattleRoyal_.battleRoyalBeginAt.Where(static at => at != 0).Subscribe(this, static (at, lobby) =>
        {
            lobby.gameStartCountDownCrt_?.Stop();
            lobby.gameStartCountDownCrt_ = lobby.Start(lobby.CountDown(at));
        }).AddTo(stay);
        pvpBattleRoyal_.live.On<RcvBattleRoyalPlayerNickname>(Take).AddTo(stay);
        pvpBattleRoyal_.live.state.Subscribe(this, static (state, lobby) =>
        {
            if (state == LiveState.Lost && lobby.room.isAllMatching_) lobby.MatchingNothing();
        }).AddTo(stay);
        pvpBattleRoyal_.battleRoyalAliveUserCount.Where(static count => count > 0).Subscribe(this, static (count, lobby) => lobby.OpenStage(count >= Enough)).AddTo(stay);
        Root.netRoomConnector.state.Subscribe(this, static (state, lobby) =>
        {
            if (lobby.isCalledAway && state is (LiveState.Lost or LiveState.Over))
            {
                lobby.GatherAnew();
            }
            else if (state == LiveState.Lost)
            {
                CommonUIInstance.instance.popup.SetPopup(
                    LanguageDataTable.GetSystemLanguage("SYS_POPUP_NETWORK_TIMEOUT_WAITING_GAME_OUT"), lobby.OnExit);
            }
        }).AddTo(stay);
        // The party may have removed the player on the way here. Even then the lobby must be ready, so that there is a way back.
        if (Root.netRoomConnector.state.CurrentValue is LiveState.None or LiveState.Over) Ready();
        room.Begin();
    }

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, GoBack);

    protected override void OnDestroy() => startCoolTime.Dispose();

    /// <summary>Tells the others that the player leaves, so that they don't take it for a lost connection.</summary>
    protected override void Leave()
    {
        room.LeaveRoom();
        OnExit();
    }

    /// <summary>
    /// Called by the back key: ends the search, or leaves the lobby. The search doesn't register for the key itself: when the master starts
    /// it, it would come before a guest's open windows, such as the chat, which have to close first.
    /// </summary>
    private void GoBack()
    {
        if (matching.Object.IsShown) matching.Cancel();
        else Leave();
    }

    private void Left()
    {
        CommonUIInstance.instance.topMenu.ShowHelpExplain("");
        AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_DUEL, _is_active: false, _is_clear: true);
        if (Root.sceneType != ESCENE_TYPE.BATTLE_ROYAL_LOADING) pvpBattleRoyal_.InitPlayerInfo();
    }

    /// <summary>Opens a new party for the player, since the friend's had no seat left.</summary>
    private void GatherAnew()
    {
        isCalledAway = false;
        Root.netRoomConnector.CreateNewRoom((ENetRoomType)room.roomType, room.Begin);
    }

    private void Follow(EBattleRoyalConnectState state)
    {
        switch (state)
        {
            case EBattleRoyalConnectState.Nothing or EBattleRoyalConnectState.LoadingTimeOut:
                MatchingNothing();
                break;
            case EBattleRoyalConnectState.WaitForUserJoin:
                gameStartCountDownCrt_?.Stop();
                matching.MatchingCancel();
                Matching();
                break;
            case EBattleRoyalConnectState.StartCountDown:
                Matching();
                break;
            case EBattleRoyalConnectState.StartCountZero:
                matching.SayStart();
                pvpBattleRoyal_.Open(ESCENE_TYPE.BATTLE_ROYAL_LOADING);
                break;
        }
    }

    private void OpenStage(bool isOpen)
    {
        if (curtain.isCurtainOpen_ == isOpen) return;
        curtain.isCurtainOpen_ = isOpen;
        place.Approach(isOpen ? Near : 1);
    }

    private void Matching()
    {
        if (matching.Object.IsShown) return;
        home.OnExit();
        userController.Hidden();
        matching.Set();
        // The hint would cover the names of those who wait.
        CommonUIInstance.instance.topMenu.ShowHelpExplain("");
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.BattleRoyal);
    }

    /// <summary>Explains lives, clock and skills to a newcomer, and where to read it again.</summary>
    private void OfferHelpOnce()
    {
        var store = World.Single<LocalStore>();
        var key = GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.BattleRoyalFirstHelpExplain);
        if (store.GetInt(key) != 0) return;
        store.Set(key, 1);
        var visit = new BattleRoyalFirstVisit(static () =>
            CommonUIInstance.instance.topMenu.ShowHelpExplain(LanguageDataTable.GetSystemLanguage("SYS_POPUP_HELP_EXPLAIN")));
        this.AddPart(visit).Fill().Show();
    }

    private void MatchingNothing()
    {
        MenuGate.Notice("SYS_NOTICE_NONEXISTENT_GAME");
        TakeBack();
    }

    private void TakeBack()
    {
        room.Release();
        MatchingCancel();
    }

    private void Take(RcvBattleRoyalPlayerNickname news)
    {
        if (news.Enter && !OtherInfo.IsPlayerSn(news.Sn)) matching.JoinUserEnqueue(news.Nick ?? "");
        pvpBattleRoyal_.battleRoyalJoinUserArray.Clear();
        pvpBattleRoyal_.battleRoyalJoinUserArray.AddRange((news.AliveCnt ?? []).Distinct());
        pvpBattleRoyal_.vipCount = news.VipCnt?.Length ?? 0;
        pvpBattleRoyal_.battleRoyalAliveUserCount.Value = pvpBattleRoyal_.battleRoyalJoinUserArray.Count;
        pvpBattleRoyal_.live.Send(TcpMsgID.SND_BATTLEROYAL_STATE);
    }

    private IEnumerator<Wait> CountDown(long at)
    {
        while (true)
        {
            startCoolTime.Value = (int)(at - ANetManager.Instance.unixTimeStamp);
            if (startCoolTime.Value <= 0) yield break;
            yield return Wait.RealSeconds(1);
            SoundManager.PlayOneShot(ESOUND_EFFECT.battleroyal_room_count);
        }
    }

    /// <summary>
    /// Ends the lobby when the battle royal closes. Asks the server first, since the next opening may have been announced after the menu
    /// was opened.
    /// </summary>
    private IEnumerator<Wait> CheckSchedule()
    {
        while (true)
        {
            if (!pvpBattleRoyal_.IsBattleRoyalProgress())
            {
                var isAnswered = false;
                ANetManager.GetBadges((_, news) =>
                {
                    if (news != null) pvpBattleRoyal_.schedule = news.brSchedule;
                    isAnswered = true;
                });
                yield return Wait.Until(() => isAnswered);
            }
            if (!pvpBattleRoyal_.IsBattleRoyalProgress())
            {
                CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_BATTLE_ROYAL_END"), OnExit);
                yield break;
            }
            yield return Wait.RealSeconds(ScheduleCheckSeconds);
        }
    }
}
