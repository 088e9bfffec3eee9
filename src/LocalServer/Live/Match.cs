using GameLib.Wire;
using Microsoft.Data.Sqlite;

namespace GameLib.LocalServer;

/// <summary>
/// A live match. Countdowns, waits and invented players all use the world's clock. Packets change no balances: only the entry fee and the
/// result do, through <see cref="Stakes"/>.
/// </summary>
internal abstract class Match(ServerWorld world, ENetRoomType type) : LiveRoom(world, type)
{
    /// <summary>
    /// After how many seconds a match counts as played. Players who give up sooner have only looked in, which counts for no mission, and no
    /// board is lost by then.
    /// </summary>
    public const int LeastPlaySeconds = 30;

    /// <summary>How long players who have loaded wait for the last ones.</summary>
    protected const float LongestLagSeconds = 20;

    /// <summary>The frame rate of the games: with longer steps, invented players would play more slowly.</summary>
    private static readonly TimeSpan tick = TimeSpan.FromSeconds(1 / 33.0);

    /// <summary>For how long a booking is tried again when the disk refuses it.</summary>
    private static readonly TimeSpan bookingTimeout = TimeSpan.FromMinutes(10);

    /// <summary>The pause between two tries of a booking.</summary>
    private static readonly TimeSpan bookingPause = TimeSpan.FromSeconds(1);

    /// <summary>How long a machine must have stood still for the match to notice. Clients disconnect after 15 seconds of silence.</summary>
    private static readonly TimeSpan standstill = TimeSpan.FromSeconds(10);

    /// <summary>For how long after a standstill a lost connection is blamed on it.</summary>
    private static readonly TimeSpan aftermath = TimeSpan.FromSeconds(5);

    /// <summary>How much of a standstill counts as waiting for players. Their packets from that time are only read afterwards.</summary>
    protected const float LongestStepSeconds = 1;

    private readonly Dictionary<long, MatchClient> clients = [];
    private readonly DateTimeOffset madeAt = world.Clock.GetUtcNow();
    private readonly long madeStamp = world.Clock.GetTimestamp();
    private ITimer? timer;
    private DateTimeOffset last;
    private DateTimeOffset stoodStillUntil;
    private DateTimeOffset? refusedSince;
    private DateTimeOffset nextTry;
    private int isStepping;

    public override int Port => World.Ports.Matches;

    /// <summary>The time in seconds since 1970.</summary>
    protected long Now => Time.ToUnixTimeSeconds();

    /// <summary>Whether connections that end now do so because the server has stood still.</summary>
    protected bool HasStoodStill => Time - last > standstill || Time - stoodStillUntil < aftermath;

    /// <summary>The seconds for which the match has been in its present state.</summary>
    protected float Waited { get; set; }

    /// <summary>Whether players are at their boards.</summary>
    protected abstract bool IsPlayed { get; }

    /// <summary>The players who are connected.</summary>
    protected IReadOnlyCollection<long> Here => clients.Keys;

    /// <summary>A clock that only runs forward. The machine's own may be set during the match, which must neither end nor prolong it.</summary>
    private DateTimeOffset Time => madeAt + World.Clock.GetElapsedTime(madeStamp);

    public override void Open()
    {
        last = Time;
        timer = World.Clock.CreateTimer(_ => Tick(), null, tick, tick);
    }

    public override void Close()
    {
        timer?.Dispose();
        base.Close();
    }

    /// <summary>Ends the match without a result, because the server ends.</summary>
    public void CallOff() => Do(() =>
    {
        GiveUp();
        return true;
    });

    /// <summary>Lets a client in if it was granted a seat and can pay.</summary>
    public bool Enter(MatchClient client, byte fee) => Guard(() =>
    {
        if (!TakeGrant(client.Player, out _)) return false;
        clients[client.Player] = client;
        if (Entered(client.Player, fee)) return true;
        clients.Remove(client.Player);
        return false;
    });

    public bool Take(MatchClient client, IChatActPacket packet) => Guard(() =>
    {
        if (clients.GetValueOrDefault(client.Player) != client || IsCutShort()) return false;
        if (packet is not SendChat line) return Take(client.Player, packet);
        if (line.ChatMsg is { Length: > SendChat.LongestLine }) return false;
        if (client.TrySpeak()) TellAll(new RecvChat(client.Player, client.Nick, client.Grade, ChatClient.OneLine(line.ChatMsg), line.Emoticon));
        return true;
    });

    /// <summary>Called when a connection has ended.</summary>
    public void Drop(MatchClient client) => Guard(() =>
    {
        if (clients.GetValueOrDefault(client.Player) != client) return false;
        clients.Remove(client.Player);
        Left(client.Player);
        return true;
    });

    /// <summary>Called when a player comes in and offers a fee, see <see cref="Stakes"/>. Returns false when it can't be paid.</summary>
    protected abstract bool Entered(long player, byte fee);

    /// <summary>Handles a player's packet. Returns false when it is not valid now.</summary>
    protected abstract bool Take(long player, IChatActPacket packet);

    /// <summary>Stops sending to a player, for whom the match is over.</summary>
    protected void Dismiss(long player) => clients.Remove(player);

    /// <summary>Called when a player's connection has ended.</summary>
    protected abstract void Left(long player);

    /// <summary>Advances the match by some seconds.</summary>
    protected abstract void Step(float seconds);

    /// <summary>Ends the match after an exception, so that nobody is left waiting.</summary>
    protected abstract void Fail();

    /// <summary>Writes to the database, all of it or nothing. Returns false when the disk refuses; a later step has to try again.</summary>
    protected bool TryBook<T>(Func<T> booking, out T booked)
    {
        booked = default!;
        var now = Time;
        if (now < nextTry) return false;
        try
        {
            booked = World.Store.Transact(booking);
            (refusedSince, nextTry) = (null, default);
            return true;
        }
        catch (SqliteException e) when (refusedSince == null || now - refusedSince < bookingTimeout)
        {
            if (refusedSince == null) World.Log($"A match can't be booked yet: {e.Message}");
            refusedSince ??= now;
            nextTry = now + bookingPause;
            return false;
        }
    }

    protected void Tell<T>(long player, T packet) where T : IChatActPacket => clients.GetValueOrDefault(player)?.Tell(PacketSerializer.Serialize(packet));

    protected void TellAll<T>(T packet) where T : IChatActPacket
    {
        var body = PacketSerializer.Serialize(packet);
        foreach (var client in clients.Values) client.Tell(body);
    }

    /// <summary>Lets the next packet to a player report these changes.</summary>
    protected void Announce(long player, Changes changes) => clients.GetValueOrDefault(player)?.Changes = changes;

    /// <summary>Has a player's game fetch what was booked.</summary>
    protected void TellChanges(long player)
    {
        clients.GetValueOrDefault(player)?.Send(World.Store.Look(store => Changes.Of(store, player)).Untold);
        TellAway(player);
    }

    /// <summary>Tells a player who is no longer connected to the match that there is something new to fetch. This goes over the chat.</summary>
    protected void TellAway(long player)
    {
        if (!clients.ContainsKey(player)) World.Chat.TellChanges(player);
    }

    private void Tick()
    {
        // Skips this tick while a slow one is still running, so that ticks don't pile up.
        if (Interlocked.Exchange(ref isStepping, 1) == 1) return;
        Guard(() =>
        {
            if (IsCutShort()) return false;
            var now = Time;
            var passed = now - last;
            if (passed > standstill) stoodStillUntil = now;
            last = now;
            Waited += (float)Math.Min(passed.TotalSeconds, LongestStepSeconds);
            // The time for which the machine slept doesn't count as dancing.
            Step((float)Math.Min(passed.TotalSeconds, standstill.TotalSeconds));
            return true;
        });
        isStepping = 0;
    }

    /// <summary>Runs an action under the match's lock. A fault ends the match and nothing else: on a timer's thread it would end the program.</summary>
    private bool Guard(Func<bool> act) => Do(() =>
    {
        try
        {
            return act();
        }
        catch (Exception e)
        {
            World.Log($"A match failed: {e}");
            GiveUp();
            return false;
        }
    });

    /// <summary>
    /// Ends the match if everything stood still in its midst, as when the machine slept. Clocks and invented players would have gone on
    /// alone.
    /// </summary>
    private bool IsCutShort()
    {
        if (!IsPlayed || Time - last <= standstill) return false;
        GiveUp();
        return true;
    }

    private void GiveUp()
    {
        try
        {
            Fail();
            Close();
        }
        catch (Exception e)
        {
            World.Log($"A match could not be ended: {e}");
            timer?.Dispose();
            base.Close();
        }
    }
}
