using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;
using R3;

namespace GameLib.Live;

/// <summary>
/// Answers invitations to rooms and duels: accepts those that the server itself sends, shows the others to the player,
/// and declines when the player can't be asked.
/// </summary>
public sealed class InvitationAgent : Component, IUpdated
{
    /// <summary>The code for an invitation that the player declines.</summary>
    public const sbyte DeclinedByPlayer = 1;

    /// <summary>The code for an invitation that is declined because the player can't be asked.</summary>
    public const sbyte DeclinedByItself = 2;

    /// <summary>Where the last invitation leads.</summary>
    private SNetConnectInfo curConnectInfo_;

    /// <summary>An invitation that came while the player was on the way into a room or a lobby. It is answered there.</summary>
    private NtfRoomInvitationArrvied? early;

    private static UIGameRoomInvitation uiInvitation_ => CommonUIInstance.instance.roomInvitation;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    public static LiveSession? GetConnector(ENetRoomType _type) => _type switch
    {
        ENetRoomType.Duel_Ranking or ENetRoomType.Duel_Friendly or ENetRoomType.Duel_Npc => Root.netDuelConnector,
        ENetRoomType.BattleRoyal_Bot or ENetRoomType.BattleRoyal => Root.netRoomConnector,
        _ => null,
    };

    public void AcceptRoomInvitation(ENetRoomType _type, Action? _success_callback)
    {
        uiInvitation_.CloseAll();
        GetConnector(_type)?.Follow(curConnectInfo_, _success_callback);
    }

    /// <param name="_to_sn">The player who invited.</param>
    /// <param name="_nick">That player's name.</param>
    /// <param name="_room_type">The kind of room that the invitation was for.</param>
    /// <param name="_reject_code"><see cref="DeclinedByPlayer"/> or <see cref="DeclinedByItself"/>.</param>
    /// <param name="_notice">Whether the player is told of the invitation.</param>
    public void DeclineRoomInvitation(long _to_sn, string _nick, ENetRoomType _room_type, sbyte _reject_code, bool _notice)
    {
        Refuse(_to_sn, _reject_code);
        uiInvitation_.CloseAll();
        if (_notice) uiInvitation_.OpenNoticeOnly(_to_sn, _nick, _room_type);
    }

    public void Update()
    {
        // Entering a room takes a moment. Only then is it clear whether the player has time for an invitation.
        if (UIGameRoomInvitation.isEntering) return;
        var window = uiInvitation_;
        if (early is { } invitation && !IsOnTheWayTo(LiveKind.Of((ENetRoomType)invitation.RoomType)!))
        {
            early = null;
            OnNtfRoomInvitationArrived(invitation);
        }
        // A player who has invited the same friend has said yes, too, so there is no question.
        if (window.IsOpened() && GetConnector(window.roomMatchType)!.waitingRoom is { } room && room.Asks(window.inviterSn) && room.CanLeaveFor(window.inviterSn))
        {
            window.Accept(window.inviterSn, window.inviterNickname, window.roomMatchType);
            return;
        }
        if (window.IsOpened() && (UIGameRoomInvitation.IsInvalidSituation
            || IsBusy(GetConnector(window.roomMatchType)!, window.inviterSn) && !IsOnTheWayTo(LiveKind.Of(window.roomMatchType)!)))
        {
            DeclineRoomInvitation(window.inviterSn, window.inviterNickname, window.roomMatchType, DeclinedByItself, false);
        }
    }

    protected override void OnStart() => Root.netChatClient.On<NtfRoomInvitationArrvied>(OnNtfRoomInvitationArrived).AddTo(this);

    private static void Refuse(long inviter, sbyte reason) => Root.netChatClient.SendMsg(new SndDeclineRoomInvitation(inviter, reason));

    /// <summary>Whether the player is in a match, or waits for one together with others.</summary>
    private static bool IsBusy(LiveSession connector, long friend) => connector.IsProcessing() && connector.waitingRoom?.CanLeaveFor(friend) != true;

    /// <summary>
    /// Whether the player is about to enter a session of this kind, so that an invitation can wait. Friends who want to play together are
    /// rarely ready in the same second.
    /// </summary>
    private static bool IsOnTheWayTo(LiveKind kind) => !kind.IsSentByServer && UIGameRoomInvitation.isEntering
        || kind == LiveKind.Party && Root.sceneType == ESCENE_TYPE.MAIN && Root.netRoomConnector.waitingRoom == null && Root.netRoomConnector.IsProcessing();

    private void OnNtfRoomInvitationArrived(NtfRoomInvitationArrvied invitation)
    {
        var window = uiInvitation_;
        if (invitation.InviteType == 0)
        {
            if (invitation.FrSn == window.inviterSn) window.Withdraw();
            if (invitation.FrSn == early?.FrSn) early = null;
            return;
        }
        var (type, nick) = ((ENetRoomType)invitation.RoomType, invitation.FrNick ?? "");
        if (GetConnector(type) is not { } connector || LiveKind.Of(type) is not { } kind) return;
        // The server only calls players who wait for a match. They may have given up by now.
        if (kind.IsSentByServer && !connector.isAwaited)
        {
            Refuse(invitation.FrSn, DeclinedByItself);
            return;
        }
        var target = new SNetConnectInfo(invitation.RoomAddr ?? "", type, invitation.RoomNo, invitation.Slot);
        if (connector.waitingRoom is { } room && room.Asks(invitation.FrSn))
        {
            // Two players who invite each other have both said yes. If others are here already, the party stays, and the friend comes here.
            if (!room.CanLeaveFor(invitation.FrSn)) return;
            curConnectInfo_ = target;
            window.Accept(invitation.FrSn, nick, type);
            return;
        }
        if (IsOnTheWayTo(kind))
        {
            if (early is { } former && former.FrSn != invitation.FrSn) Refuse(former.FrSn, DeclinedByItself);
            early = invitation;
            return;
        }
        if (IsBusy(connector, invitation.FrSn) || UIGameRoomInvitation.IsInvalidSituation
            || !kind.IsSentByServer && connector.isAwaited)
        {
            // There is no notice over an invitation that the player is looking at, nor for one from the server, which has no name to show.
            Refuse(invitation.FrSn, DeclinedByItself);
            if (!window.IsOpened() && !kind.IsSentByServer) window.OpenNoticeOnly(invitation.FrSn, nick, type);
            return;
        }
        if (window.IsOpened() && window.inviterSn != invitation.FrSn)
            DeclineRoomInvitation(window.inviterSn, window.inviterNickname, window.roomMatchType, DeclinedByItself, false);
        curConnectInfo_ = target;
        if (kind.IsSentByServer) AcceptRoomInvitation(type, null);
        else window.OpenPopup(invitation.FrSn, nick, type);
    }
}
