using System.Diagnostics.CodeAnalysis;
using GameLib.Wire;
using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

internal sealed class ChatClient(ServerWorld world, ChatServer chat, ConnectionContext connection) : SocketClient(world, connection, PacketIndex.ToChatServer)
{
    private const sbyte Done = 0, Full = -1, NotHere = -2, NotPossible = -3;

    /// <summary>The answer to an invitation when the player can't be asked.</summary>
    private const sbyte Unable = 2;

    /// <summary>The number of the channel; 0 until one is joined.</summary>
    public byte Channel { get; set; }

    public override void TellReplaced() => Send(new PacketBase(TcpMsgID.RECV_KILLSIGN));

    /// <summary>Has the game fetch its mail, and everything that was booked in the background.</summary>
    public void TellOfMail()
    {
        Send(new PacketBase(TcpMsgID.RECV_GM_GIFT_REGISTERED));
        TellChanges();
    }

    /// <summary>Has the game fetch what was booked in the background, if there is anything.</summary>
    public void TellChanges() => Send(World.Store.Look(store => Changes.Of(store, Player)).Untold);

    /// <summary>Has the game fetch its news on arrival: something may have been booked while it was away, or lost when the server's power failed.</summary>
    protected override void Join()
    {
        chat.Add(this);
        TellChanges();
    }

    /// <summary>Tells friends at once that the player is gone, and declines open invitations.</summary>
    protected override void Leave()
    {
        foreach (var (inviter, room) in chat.Remove(this))
        {
            if (World.Live.Find(room)?.Expects(Player) == true)
                Decline(inviter, room, Unable);
        }
        if (chat.Find(Player) == null) World.Presence.Forget(Player);
    }

    protected override bool Take(IChatActPacket packet)
    {
        switch (packet)
        {
            case ReqEnterCh request:
                Enter(request.Ch);
                return true;
            case SendChat line when Channel != 0 && IsSendable(line.ChatMsg):
                if (TrySpeak()) chat.TellChannel(Channel, new RecvChat(Player, Nick, Grade, OneLine(line.ChatMsg), line.Emoticon));
                return true;
            case ReqWhisp whisper when IsSendable(whisper.ChatMsg):
                if (TrySpeak()) Whisper(whisper with { ChatMsg = OneLine(whisper.ChatMsg) });
                return true;
            case SndInviteToRoom invitation:
                if (invitation.InviteType == 0) return Withdraw(invitation);
                var isAsked = TrySpeak() && Invite(invitation);
                Send(new RcvInviteToRoom(isAsked ? Done : NotPossible));
                // A party waits for its friend's answer, so a friend who can't be asked counts as having declined.
                if (!isAsked)
                {
                    var nick = World.Store.Look(store => store.Text($"SELECT nick FROM player WHERE sn = {invitation.ToSn}"));
                    Send(new RcvDeclineRoomInvitation(invitation.ToSn, nick ?? "", Unable));
                }
                return true;
            case SndDeclineRoomInvitation decline when chat.TakeInvitation(decline.ToSn, Player, out var declined):
                Decline(decline.ToSn, declined, decline.RejectCode);
                return true;
            default:
                return false;
        }
    }

    private static bool IsSendable(string? line) => line is not { Length: > SendChat.LongestLine };

    /// <summary>Keeps a message on one line, so that it can't pass for several.</summary>
    [return: NotNullIfNotNull(nameof(text))]
    internal static string? OneLine(string? text) =>
        text == null ? null : string.Create(text.Length, text, static (line, text) =>
        {
            for (var i = 0; i < line.Length; i++) line[i] = char.IsControl(text[i]) || text[i] is '\u2028' or '\u2029' ? ' ' : text[i];
        });

    private void Enter(byte channel)
    {
        if (channel > ChatServer.Channels)
        {
            Send(new AckEnterCh(NotPossible, channel, []));
            return;
        }
        var entered = chat.Enter(this, channel);
        if (entered != 0 && TrySpeak()) World.Talk.Greet(entered);
        Send(new AckEnterCh(entered == 0 ? Full : Done, entered == 0 ? channel : entered, []));
    }

    private void Whisper(ReqWhisp whisper)
    {
        var other = whisper.Sn != Player ? chat.Find(whisper.Sn) : null;
        other?.Send(new RecvWhisp(Player, Nick, Grade, whisper.ChatMsg, whisper.Emoticon));
        var talker = (Nick: other?.Nick ?? "", Grade: other?.Grade ?? 0);
        var isHeard = other != null || World.Talk.TryAnswer(this, whisper, out talker);
        Send(new AckWhisp(isHeard ? Done : NotHere, whisper.Sn, talker.Nick, talker.Grade, whisper.ChatMsg, whisper.Emoticon));
    }

    /// <summary>Asks a friend into the room where this player is, which grants the seat. Only the server itself sends players into ranked matches.</summary>
    private bool Invite(SndInviteToRoom invitation)
    {
        if (chat.Find(invitation.ToSn) is not { } other || !World.Store.Look(store => Ties.AreFriends(store, Player, other.Player))
            || World.Live.Find(invitation.RoomNo) is not { } room || (sbyte)room.Type != invitation.RoomType)
        {
            return false;
        }
        lock (chat.Asking)
        {
            // Two players who invite each other have both accepted, and this one is on the way to the other. If both were asked, they would miss each
            // other.
            if (World.Live.Find(chat.FindInvitation(other.Player, Player)) is { } theirs && theirs.Type == room.Type && theirs.Expects(Player) && room.HasOnly(Player)) return true;
            if (!room.Invite(Player, other.Player, invitation.Slot)) return false;
            chat.NoteInvitation(Player, other.Player, room.Number);
            Notify(other, invitation, room.Port);
            return true;
        }
    }

    private void Decline(long inviter, long room, sbyte reason)
    {
        World.Live.Find(room)?.Withdraw(Player);
        chat.Find(inviter)?.Send(new RcvDeclineRoomInvitation(Player, Nick, reason));
    }

    /// <summary>Withdraws an invitation without an answer, as the room may be gone by now.</summary>
    private bool Withdraw(SndInviteToRoom invitation)
    {
        if (!chat.TakeInvitation(Player, invitation.ToSn, out var number)) return false;
        World.Live.Find(number)?.Withdraw(invitation.ToSn);
        if (chat.Find(invitation.ToSn) is { } other) Notify(other, invitation, port: 0);
        return true;
    }

    private void Notify(ChatClient other, SndInviteToRoom invitation, int port) => other.Send(new NtfRoomInvitationArrvied(
        invitation.InviteType, Player, Nick, invitation.RoomType, invitation.RoomNo, invitation.Slot, port == 0 ? "" : other.AddressOf(port)));
}
