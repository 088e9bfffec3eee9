using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Live;

/// <summary>A kind of live session: its way in, and the meaning of its server's packets.</summary>
public sealed record LiveKind
{
    public static LiveKind RankedDuel { get; } = new()
    {
        Name = "SYS_TEXT_DUEL_RANKING",
        Channel = EChatChannelType.Duel,
        Enter = static session => session.Send(new ReqPvpGameEntry((byte)session.connInfo.matchType, (byte)session.fee, session.connInfo.roomID)),
        After = static packet => packet is AckPvpGameState state ? AfterDuel(state.DuelType == 0 ? EDuelConnectState.Nothing : (EDuelConnectState)state.State) : null,
        IsSentByServer = true,
    };

    public static LiveKind FriendlyDuel { get; } = RankedDuel with { Name = "SYS_TEXT_DUEL_FRIENDLY", IsSentByServer = false, IsFree = true };

    /// <summary>The room where a party gathers for a battle royal.</summary>
    public static LiveKind Party { get; } = new()
    {
        Name = "SYS_TEXT_BATTLE_ROYAL",
        Channel = EChatChannelType.GameRoom,
        Enter = static session => session.Send(new SndGameRoomEntry((sbyte)session.connInfo.matchType, session.connInfo.roomID, session.connInfo.slotIndex)),
        After = static packet => packet switch
        {
            RcvNetRoomEntry or RcvNetRoomCancelMatching => LiveState.Gathering,
            RcvNetRoomStartMatching => LiveState.Playing,
            RcvNetRoomLeave leave when SockClient.IsMe(leave.Sn) => LiveState.Over,
            _ => null,
        },
    };

    public static LiveKind BattleRoyal { get; } = new()
    {
        Name = "SYS_TEXT_BATTLE_ROYAL",
        Channel = EChatChannelType.BattleRoyal,
        Enter = static session => session.Send(new SndBattleRoyalEntry((byte)session.connInfo.matchType, (byte)session.fee, session.connInfo.roomID)),
        After = static packet => packet is RcvBattleRoyalState state
            ? AfterBattle(state.BattleType == 0 ? EBattleRoyalConnectState.Nothing : (EBattleRoyalConnectState)state.State)
            : null,
    };

    /// <summary>The key of the text that names it to the player.</summary>
    public required string Name { get; init; }

    /// <summary>The page of the chat that shows what is said there.</summary>
    public required EChatChannelType Channel { get; init; }

    /// <summary>Asks for entry, once the server knows the player.</summary>
    public required Action<LiveSession> Enter { get; init; }

    /// <summary>The state that a packet leads to, if any.</summary>
    public required Func<IChatActPacket, LiveState?> After { get; init; }

    /// <summary>Whether the server sends the invitation, after the player has queued. Then it is accepted without a question.</summary>
    public bool IsSentByServer { get; init; }

    /// <summary>Whether nobody pays for the entry.</summary>
    public bool IsFree { get; init; }

    /// <summary>The kind of match that an invitation to a room leads to; null for unknown types.</summary>
    public static LiveKind? Of(ENetRoomType type) => type switch
    {
        ENetRoomType.Duel_Ranking or ENetRoomType.Duel_Npc => RankedDuel,
        ENetRoomType.Duel_Friendly => FriendlyDuel,
        ENetRoomType.BattleRoyal or ENetRoomType.BattleRoyal_Bot => Party,
        _ => null,
    };

    private static LiveState AfterDuel(EDuelConnectState state) => state switch
    {
        EDuelConnectState.MatchRegist => LiveState.Gathering,
        EDuelConnectState.MatchSuccess or EDuelConnectState.PuzzlePlay or EDuelConnectState.PuzzleEnd => LiveState.Playing,
        _ => LiveState.Over,
    };

    private static LiveState AfterBattle(EBattleRoyalConnectState state) => state switch
    {
        EBattleRoyalConnectState.WaitForUserJoin or EBattleRoyalConnectState.StartCountDown or EBattleRoyalConnectState.StartCountZero => LiveState.Gathering,
        EBattleRoyalConnectState.PuzzlePlay => LiveState.Playing,
        _ => LiveState.Over,
    };
}
