using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>A duel with another player: who, where, and how far it has come. All screens of the duel go by this.</summary>
public sealed class PvpDuel : PvpCore
{
    /// <summary>No state at all. It is set between two matches, so that the next one can report the same state again.</summary>
    private const EDuelConnectState Neutral = 0;

    private IReadOnlyDictionary<long, bool> vipPlayersDic_ = new Dictionary<long, bool>();

    /// <summary>The room that the player made for a friend.</summary>
    public long duelNo { get; set; }

    public int currDuelStage { get; private set; }

    public ReactiveProperty<EDuelConnectState> duelState { get; } = new(Neutral);

    /// <summary>When the play ends. All times are seconds of the server's clock.</summary>
    public ReactiveProperty<long> playDuelUntil { get; } = new(0);

    /// <summary>Runs when somebody else takes the place of an opponent who didn't load.</summary>
    public Subject<SOtherInfo> rivalReplaced { get; } = new();

    /// <summary>When the play starts; 0 until the server has set it.</summary>
    public long playStartTs { get; private set; }

    public int playTimeSec => IsPlayStarted ? (int)(playDuelUntil.Value - playStartTs) : 0;

    /// <summary>When the loading scene may hand over.</summary>
    public long introStartTs => IsPlayStarted ? playStartTs - DuelClock.UntilPlay + DuelClock.LoadingSeconds : long.MaxValue;

    public ENetRoomType currMatchType { get; private set; }

    /// <summary>Whether the times of this match are known.</summary>
    public bool IsPlayStarted => playStartTs != 0;

    /// <summary>Whether the player waits for a ranked duel.</summary>
    public bool isRankQueueRegist
    {
        get => live.isAwaited;
        set => live.isAwaited = value;
    }

    /// <summary>The player's opponents.</summary>
    public IReadOnlyList<long> dualOtherSnList => live.peers.others;

    public bool IsFriendly => currMatchType == ENetRoomType.Duel_Friendly;

    /// <summary>Does nothing, since a duel is entered by its invitation.</summary>
    public override void PvPClientConnectToServer(EPuzzlePlayType playType, byte matchType)
    {
    }

    public override void InitPlayerInfo()
    {
        base.InitPlayerInfo();
        live.peers.Clear();
        (playStartTs, duelState.Value) = (0, Neutral);
        LeaveQueue();
    }

    /// <summary>Forgets how the last match ended, or the next lobby would report it again. A match that has just found its players goes on.</summary>
    public void ForgetEnd()
    {
        if (duelState.Value != EDuelConnectState.MatchSuccess) duelState.Value = Neutral;
    }

    /// <summary>Asks the server for an opponent. The callback gets whether it looks for one.</summary>
    public void JoinQueue(Action<bool> callback)
    {
        RefreshMatchType(ENetRoomType.Duel_Ranking);
        duelState.Value = Neutral;
        // The opponent may be found before the answer is here.
        isRankQueueRegist = true;
        var entry = live.entry;
        entry.WhenLeft(LeaveQueue);
        ANetManager.DuelQueueRegist(true, code =>
        {
            if (entry.IsOver) return;
            if (code != 0) isRankQueueRegist = false;
            callback(code == 0);
        });
    }

    public bool IsVipPlayer(long sn) => vipPlayersDic_.ContainsKey(sn);

    public void RefreshMatchType(ENetRoomType roomType) => currMatchType = roomType;

    protected override void OnWake()
    {
        live.On<AckPvpGameState>(OnRecvDuelGameState).AddTo(this);
        // Reset when the next connection begins, so that late packets of the previous duel have no effect.
        live.state.Subscribe(state =>
        {
            if (state == LiveState.Connecting) (playStartTs, duelState.Value) = (0, Neutral);
        }).AddTo(this);
        duelState.Subscribe(state =>
        {
            if (state == EDuelConnectState.MatchSuccess) MatchSuccess();
        }).AddTo(this);
    }

    private void OnRecvDuelGameState(AckPvpGameState ack)
    {
        if (ack.DuelType == 0)
        {
            duelState.Value = EDuelConnectState.Nothing;
            CommonUIInstance.instance.chatPresenter.PushMsgInQueue(SChatMsgInfo.SysCommonMsg(
                LanguageDataTable.GetSystemLanguage("CHAT_SYS_TITLE_GENERAL"), LanguageDataTable.GetSystemLanguage("CHAT_ERROR_MATCH_NOT_EXISTS")));
            return;
        }
        RefreshMatchType((ENetRoomType)ack.DuelType);
        PayEntry();
        var state = (EDuelConnectState)ack.State;
        if (state == EDuelConnectState.MatchSuccess)
        {
            var former = duelState.Value == state ? dualOtherSnList : [];
            live.peers.Set((ack.Players ?? []).Keys.Select(static sn => sn < 0 ? -NPCDataTable.GetRandomNpcAvatarIndex() : sn));
            vipPlayersDic_ = ack.VipPlayers ?? [];
            if (former is [var last] && dualOtherSnList is [var next] && next != last) OtherInfo.instance.GetOtherInfo(next, rivalReplaced.OnNext);
        }
        else if (state == EDuelConnectState.PuzzlePlay && !IsPlayStarted)
        {
            var clock = ANetManager.Instance.clock;
            playStartTs = clock.OfMatch(ack.ServerTs + DuelClock.UntilPlay, ack.ServerTs);
            playDuelUntil.Value = clock.OfMatch(ack.PlayUntil, ack.ServerTs);
        }
        currDuelStage = ack.Stage;
        duelState.Value = state;
    }

    private void LeaveQueue()
    {
        if (!isRankQueueRegist) return;
        isRankQueueRegist = false;
        ANetManager.DuelQueueRegist(false, static _ => { });
    }

    private void MatchSuccess()
    {
        var puzzle = PlayerInfo.Instance.puzzle;
        isRankQueueRegist = false;
        // Leaves the party, which could otherwise be called into a battle while the duel loads.
        CommonModulesInstance.instance.netRoomConnector.Disconnect();
        SoundManager.PlayOneShot(ESOUND_EFFECT.pvp_matching);
        puzzle.gameType = EPuzzlePlayType.PvP1_1;
        puzzle.GameInfoInit(EPuzzlePlayType.PvP1_1);
        Open(ESCENE_TYPE.PVP_LOADING);
    }
}
