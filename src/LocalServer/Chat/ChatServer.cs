using GameLib.Wire;
using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>The chat's clients and their channels.</summary>
internal sealed class ChatServer(ServerWorld world)
{
    public const byte Channels = 100;

    private const int MostOfAChannel = 100;

    private readonly Lock turn = new();
    private readonly Dictionary<long, ChatClient> clients = [];

    /// <summary>Invitations that have no answer yet, with the number of the room.</summary>
    private readonly Dictionary<(long Inviter, long Invitee), long> invitations = [];

    /// <summary>Locked while somebody is invited: of two players who invite each other at once, one has to be the second.</summary>
    public Lock Asking { get; } = new();

    public Task Serve(ConnectionContext connection) => new ChatClient(world, this, connection).Run();

    public ChatClient? Find(long player)
    {
        lock (turn) return clients.GetValueOrDefault(player);
    }

    /// <summary>Has a player's game fetch what was booked in the background. Players who aren't connected are told when they arrive.</summary>
    public void TellChanges(long player) => Find(player)?.TellChanges();

    public void TellAll<T>(T packet) where T : IChatActPacket
    {
        var frame = SocketFrame.Of(packet);
        lock (turn)
        {
            foreach (var client in clients.Values) client.SendFrame(frame);
        }
    }

    public void TellChannel<T>(byte channel, T packet) where T : IChatActPacket
    {
        var frame = SocketFrame.Of(packet);
        lock (turn)
        {
            foreach (var client in clients.Values)
            {
                if (client.Channel == channel)
                    client.SendFrame(frame);
            }
        }
    }

    /// <summary>Channels with at least one player and at most this many.</summary>
    public List<byte> QuietChannels(int most)
    {
        lock (turn)
        {
            return
            [
                .. clients.Values.Where(static client => client.Channel != 0).CountBy(static client => client.Channel)
                    .Where(channel => channel.Value <= most).Select(static channel => channel.Key),
            ];
        }
    }

    public void Add(ChatClient client)
    {
        lock (turn) clients[client.Player] = client;
    }

    /// <returns>Who has invited the player, and to which room.</returns>
    public List<(long Inviter, long Room)> Remove(ChatClient client)
    {
        lock (turn)
        {
            if (clients.GetValueOrDefault(client.Player) != client) return [];
            clients.Remove(client.Player);
            var unanswered = invitations.Where(invitation => invitation.Key.Invitee == client.Player)
                .Select(static invitation => (invitation.Key.Inviter, invitation.Value)).ToList();
            foreach (var (inviter, invitee) in invitations.Keys)
            {
                if (inviter == client.Player || invitee == client.Player)
                    invitations.Remove((inviter, invitee));
            }
            return unanswered;
        }
    }

    /// <summary>Moves a client to a channel, or with 0 to the first one with room. Returns 0 when there is none.</summary>
    public byte Enter(ChatClient client, byte channel)
    {
        lock (turn)
        {
            var counts = new int[Channels + 1];
            foreach (var other in clients.Values)
            {
                if (other != client)
                    counts[other.Channel]++;
            }
            if (channel == 0) channel = (byte)Math.Max(0, Array.FindIndex(counts, 1, static count => count < MostOfAChannel));
            if (channel == 0 || counts[channel] >= MostOfAChannel) return 0;
            client.Channel = channel;
            return channel;
        }
    }

    public void NoteInvitation(long inviter, long invitee, long room)
    {
        lock (turn) invitations[(inviter, invitee)] = room;
    }

    /// <summary>The room that somebody has been invited to; 0 for none.</summary>
    public long FindInvitation(long inviter, long invitee)
    {
        lock (turn) return invitations.GetValueOrDefault((inviter, invitee));
    }

    /// <summary>Removes an invitation and gives its room; false when there is none.</summary>
    public bool TakeInvitation(long inviter, long invitee, out long room)
    {
        lock (turn) return invitations.Remove((inviter, invitee), out room);
    }
}
