namespace GameLib.Tests;

/// <summary>
/// The lines to the real-time servers of a game whose time passes faster than a machine can carry words. They are exchanged
/// between its frames: so it never takes for silence what is only this machine being busy.
/// </summary>
internal sealed class SteadyLines
{
    private readonly List<SteadyLine> lines = [];

    public SteadyLines(World world) => world.Single<SockLines>().Open = (host, port, packets) =>
    {
        lines.Add(new SteadyLine(host, port, packets) { IsBlocked = IsBlocked });
        return lines[^1];
    };

    /// <summary>Whether nothing gets through, in either direction. It arrives later.</summary>
    public bool IsBlocked
    {
        get;
        set
        {
            field = value;
            foreach (var line in lines) line.IsBlocked = value;
        }
    }

    /// <summary>Whether the game has said something since the last exchange.</summary>
    public bool HasNews => lines.Exists(static line => line.HasNews);

    /// <summary>Exchanges all that is on the way.</summary>
    public void Settle()
    {
        foreach (var line in lines) line.Settle();
        lines.RemoveAll(static line => line.IsGone);
    }

    /// <summary>Ends all of them as a broken cable does.</summary>
    public void Cut()
    {
        foreach (var line in lines) line.Cut();
    }
}
