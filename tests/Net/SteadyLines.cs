namespace GameLib.Tests;

/// <summary>
/// The connections to the real-time servers of a game whose time passes faster than messages can travel. The game waits for them now and
/// then, so that it doesn't take a busy machine for a silent server.
/// </summary>
internal sealed class SteadyLines
{
    /// <summary>
    /// How far the game may run ahead before it waits for the servers, in its own time. Servers hang up on clients that send pings much
    /// more often.
    /// </summary>
    private const float LeadSeconds = 1;

    private readonly List<SteadyLine> lines = [];
    private float ahead;

    public SteadyLines(World world) => world.Single<SockLines>().Open = (host, port, packets) =>
    {
        lines.Add(new SteadyLine(host, port, packets));
        lines[^1].IsBlocked = IsBlocked && IsMeant(lines[^1]);
        return lines[^1];
    };

    /// <summary>Whether nothing gets through in either direction. Messages are kept and arrive later.</summary>
    public bool IsBlocked
    {
        get;
        set
        {
            field = value;
            foreach (var line in lines) line.IsBlocked = value && IsMeant(line);
        }
    }

    /// <summary>The only port whose lines are blocked; 0 for all.</summary>
    public int BlockedPort { get; set; }

    /// <summary>Whether the game has said something since the last exchange.</summary>
    public bool HasNews => lines.Exists(static line => line.HasNews);

    /// <summary>Reads what has arrived after a frame. If the game is too far ahead, waits for the servers.</summary>
    public void Follow(float seconds)
    {
        ahead += seconds;
        if (ahead >= LeadSeconds) Settle();
        else foreach (var line in lines) line.Listen();
    }

    /// <summary>Sends everything that waits on any connection, and reads until the servers have answered.</summary>
    public void Settle()
    {
        ahead = 0;
        foreach (var line in lines) line.Settle();
        lines.RemoveAll(static line => line.IsGone);
    }

    private bool IsMeant(SteadyLine line) => BlockedPort == 0 || BlockedPort == line.Port;

    /// <summary>Ends all of them as a broken cable does.</summary>
    public void Cut()
    {
        foreach (var line in lines) line.Cut();
    }
}
