using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Live;

/// <summary>A battle among many players: who is in it, and how far it has come. All screens of the battle go by this.</summary>
public sealed class PvpBattleRoyal : PvpCore
{
    /// <summary>How often the list of players is asked for before the player is told.</summary>
    private const int MostRequests = 100;

    private const float RequestDelay = 0.3f;

    private int userListRequestSndCount_;

    /// <summary>Whether the next list of players is that of a battle that begins.</summary>
    private bool isOtherInfoLoad_;

    public long battleRoyalNo { get; set; }

    public string battleRoyalAddress { get; set; } = "";

    /// <summary>The kind of match that the party was matched for.</summary>
    public ENetRoomType roomType { get; set; } = ENetRoomType.BattleRoyal;

    /// <summary>The stage of the battle as its server announces it.</summary>
    public int currBattleRoyalStage { get; set; }

    public ReactiveProperty<EBattleRoyalConnectState> battleRoyalState { get; } = new(EBattleRoyalConnectState.None);

    /// <summary>When the battle begins, by the server's clock; 0 for not yet.</summary>
    public ReactiveProperty<long> battleRoyalBeginAt { get; } = new(0);

    public ReactiveProperty<int> battleRoyalAliveUserCount { get; } = new(0);

    /// <summary>The players who wait for the battle.</summary>
    public List<long> battleRoyalJoinUserArray { get; } = [];

    public int vipCount { get; set; }

    /// <summary>The player's party.</summary>
    public List<long> sameRoomUsers { get; } = [];

    /// <summary>The dancers who are not out yet, the player among them.</summary>
    public List<long> battleRoyalAliveUsers { get; } = [];

    public List<long> deadUsers { get; } = [];

    public ReactiveProperty<int> usersChangedCheck { get; } = new(0);

    /// <summary>When the next battle begins and ends, by the server's clock.</summary>
    public SSchedule schedule { get; set; }

    /// <summary>Whether all players of the battle are known.</summary>
    public bool isBattleRoyalUserLoadComplete { get; private set; }

    public bool amIReady { get; private set; }

    /// <summary>When the first move can be made, by the server's clock. It is the same second for everybody.</summary>
    public long playFrom => battleRoyalBeginAt.Value + BattleClock.IntroSeconds;

    public bool IsBattleRoyalProgress() => ANetManager.Instance.unixTimeStamp is var now && now > schedule.fr && now < schedule.to;

    /// <summary>Makes the player a party and leads into its lobby; or says that there is no battle now.</summary>
    /// <param name="from">The player's present stay. If the player leaves before the party is there, it is given up.</param>
    public void FormParty(Stay from)
    {
        if (!IsBattleRoyalProgress())
        {
            MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
            return;
        }
        var party = CommonModulesInstance.instance.netRoomConnector;
        party.BelongTo(from);
        party.CreateNewRoom(isTestBot ? ENetRoomType.BattleRoyal_Bot : ENetRoomType.BattleRoyal, UIGameRoomInvitation.GoToParty);
    }

    /// <summary>Goes to the battle that the party was matched into.</summary>
    public override void PvPClientConnectToServer(EPuzzlePlayType playType, byte matchType)
    {
        base.PvPClientConnectToServer(playType, matchType);
        // The state of a former battle must not be taken for this one's.
        amIReady = false;
        isBattleRoyalUserLoadComplete = false;
        battleRoyalBeginAt.Value = 0;
        battleRoyalState.Value = EBattleRoyalConnectState.None;
        live.Connect(LiveKind.BattleRoyal, new SNetConnectInfo(battleRoyalAddress, roomType, battleRoyalNo, 0), null);
    }

    public override void InitPlayerInfo()
    {
        base.InitPlayerInfo();
        userListRequestSndCount_ = 0;
        battleRoyalAliveUserCount.Value = 0;
        vipCount = 0;
        battleRoyalBeginAt.Value = 0;
        (amIReady, isBattleRoyalUserLoadComplete) = (false, false);
        foreach (var users in (ReadOnlySpan<List<long>>)[sameRoomUsers, battleRoyalAliveUsers, deadUsers, battleRoyalJoinUserArray]) users.Clear();
        OtherInfo.instance.UnloadLockClear();
    }

    public void SetReady(bool ready)
    {
        amIReady = ready;
        if (ready) live.Send(TcpMsgID.SND_BATTLEROYAL_READY);
    }

    /// <summary>Asks for the list of players again, because it was still empty.</summary>
    public void ReSndUserCount()
    {
        if (userListRequestSndCount_ >= MostRequests)
        {
            CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_OTHER_USER_INFO_FAIL"));
            return;
        }
        userListRequestSndCount_++;
        Object.After(RequestDelay, AskForUsers);
    }

    protected override void OnWake()
    {
        live.On<RcvBattleRoyalState>(Take).AddTo(this);
        live.On<RcvBattleRoyalPlayerList>(Take).AddTo(this);
    }

    private void AskForUsers() => live.Send(new SndBattleRoyalUserList());

    private void Take(RcvBattleRoyalState news)
    {
        if (news.BattleType == 0)
        {
            battleRoyalState.Value = EBattleRoyalConnectState.Nothing;
            return;
        }
        currBattleRoyalStage = news.Stage;
        PayEntry();
        var (state, beginAt) = ((EBattleRoyalConnectState)news.State, ANetManager.Instance.clock.OfMatch(news.BeginAt, news.ServerTs));
        // Set before the state, because those who subscribe to the state need it.
        if (state == EBattleRoyalConnectState.PuzzlePlay) battleRoyalBeginAt.Value = beginAt;
        battleRoyalState.Value = state;
        // Subscribers are notified even when the same second is announced again.
        if (state == EBattleRoyalConnectState.StartCountDown)
        {
            battleRoyalBeginAt.OnNext(beginAt);
        }
        else if (state == EBattleRoyalConnectState.StartCountZero)
        {
            isOtherInfoLoad_ = true;
            AskForUsers();
        }
        if (news.AliveCnt != 0 && CommonModulesInstance.instance.sceneType != ESCENE_TYPE.MAIN) battleRoyalAliveUserCount.Value = news.AliveCnt;
    }

    private void Take(RcvBattleRoyalPlayerList news)
    {
        battleRoyalAliveUsers.Clear();
        battleRoyalAliveUsers.AddRange(news.AlivePlayer ?? []);
        PlayerInfo.Instance.puzzle.companions = [.. sameRoomUsers, .. battleRoyalAliveUsers];
        deadUsers.Clear();
        deadUsers.AddRange(news.DeadPlayer ?? []);
        var me = PlayerInfo.Instance.playerSN;
        if (!battleRoyalAliveUsers.Contains(me) && !deadUsers.Contains(me)) battleRoyalAliveUsers.Insert(0, me);
        if (isOtherInfoLoad_)
        {
            isOtherInfoLoad_ = false;
            OtherInfo.instance.RequestUnconditionalLoadOtherInfos(battleRoyalAliveUsers, true, () => isBattleRoyalUserLoadComplete = true);
        }
        usersChangedCheck.Value++;
    }
}
