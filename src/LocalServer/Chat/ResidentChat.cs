using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// Lets the residents, who are invented players, talk, so that no player is alone: they greet players who find nobody in a channel, say
/// something there now and then, and answer whispers.
/// </summary>
internal sealed class ResidentChat : IDisposable
{
    /// <summary>In channels with more players than this the residents stay silent, or they would talk over friends.</summary>
    private const int MostListeners = 1;

    /// <summary>The share of the spontaneous lines that are the speaker's own, from the player card.</summary>
    private const float OwnLines = 0.8f;

    private static readonly TimeSpan tick = TimeSpan.FromSeconds(1), betweenLines = TimeSpan.FromSeconds(70),
        beforeGreeting = TimeSpan.FromSeconds(4), beforeAnswer = TimeSpan.FromSeconds(3);

    private readonly ServerWorld world;
    private readonly ITimer ticks;
    private readonly Lock turn = new();

    /// <summary>What residents said lately, by the kind of line, so that they don't repeat each other.</summary>
    private readonly Dictionary<string, Queue<string>> said = [];

    private long lastSpeaker;

    /// <summary>Lines that are planned, with the time at which they are said.</summary>
    private readonly List<(DateTimeOffset At, Action Say)> plans = [];

    public ResidentChat(ServerWorld world)
    {
        this.world = world;
        Plan(betweenLines, Chatter);
        ticks = world.Clock.CreateTimer(_ => Talk(), null, tick, tick);
    }

    public void Greet(byte channel) => Plan(beforeGreeting, () =>
    {
        // A friend may have come meanwhile.
        if (world.Chat.QuietChannels(MostListeners).Contains(channel)) Speak(channel, "hello");
    });

    /// <summary>Plans an answer to a whisper that no connected player can receive. Returns false if it isn't for a resident.</summary>
    public bool TryAnswer(ChatClient asker, ReqWhisp whisper, out (string Nick, ushort Grade) resident)
    {
        var (nick, grade) = resident = world.Store.Transact(() => world.Store.Row(
            $"SELECT nick, grade FROM player WHERE sn = {whisper.Sn} AND resident = 1", static row => (row.GetString(0), (ushort)row.GetInt32(1)), ("", default)));
        if (nick.Length == 0) return false;
        // A picture is answered with the same one.
        Plan(beforeAnswer, () =>
        {
            asker.Send(new RecvWhisp(whisper.Sn, nick, grade, whisper.Emoticon == 0 ? Line("answer") : null, whisper.Emoticon));
            world.Store.Transact(() => world.Meet(whisper.Sn));
        });
        return true;
    }

    /// <summary>Stops the residents, and waits for a line that is just being written.</summary>
    public void Dispose() => ticks.DisposeAsync().AsTask().Wait();

    private void Plan(TimeSpan delay, Action say)
    {
        lock (turn) plans.Add((world.Clock.GetUtcNow() + delay, say));
    }

    private void Talk()
    {
        List<(DateTimeOffset At, Action Say)> due;
        lock (turn)
        {
            var now = world.Clock.GetUtcNow();
            // A line that seems far away was planned before the clock was set back.
            due = plans.FindAll(plan => plan.At <= now || plan.At - now > betweenLines);
            plans.RemoveAll(due.Contains);
        }
        foreach (var plan in due) Try(plan.Say);
    }

    /// <summary>Says a planned line. One that fails, for example because the disk is full, must not silence all later ones.</summary>
    private void Try(Action say)
    {
        try
        {
            say();
        }
        catch (Exception e)
        {
            world.Log($"A resident could not speak: {e}");
        }
    }

    private void Chatter()
    {
        Plan(betweenLines, Chatter);
        foreach (var channel in world.Chat.QuietChannels(MostListeners)) Speak(channel, "say");
    }

    private void Speak(byte channel, string kind)
    {
        var (sn, nick, grade, line) = world.Store.Transact(() =>
        {
            var speakers = world.Store.Rows(
                $"SELECT sn, nick, grade, comment FROM player WHERE resident = 1 AND sn <> {lastSpeaker}",
                static row => (Sn: row.GetInt64(0), Nick: row.GetString(1), Grade: (ushort)row.GetInt32(2), Line: (string?)row.GetString(3)));
            if (speakers.Count == 0) return default;
            var speaker = speakers[world.Luck.Next(speakers.Count)];
            return kind == "say" && world.Luck.NextSingle() < OwnLines ? speaker : speaker with { Line = null };
        });
        // The residents don't exist yet.
        if (sn == 0) return;
        lastSpeaker = sn;
        world.Chat.TellChannel(channel, new RecvChat(sn, nick, grade, line ?? Line(kind), 0));
        world.Presence.Heard[sn] = world.Clock.GetUtcNow().ToUnixTimeSeconds();
    }

    private string Line(string kind)
    {
        var hour = world.Clock.GetLocalNow().Hour;
        var lines = world.Rules.Rows<ResidentTalkRow>("server.tableResidentTalk").FindAll(row => row.kind == kind && (row.to == 0 || row.from <= hour && hour < row.to));
        lock (said)
        {
            if (!said.TryGetValue(kind, out var lately)) said.Add(kind, lately = []);
            while (lately.Count > lines.Count / 2) lately.Dequeue();
            lines.RemoveAll(row => lately.Contains(row.text));
            var line = world.Store.Transact(() => lines[world.Luck.Next(lines.Count)].text);
            lately.Enqueue(line);
            return line;
        }
    }
}
