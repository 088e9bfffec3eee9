using System.Collections.Concurrent;

namespace GameLib.Tests;

/// <summary>
/// Keeps the games on a server at the same moment of their own time: on a busy machine one of them would wait ten seconds for
/// a friend whose game hasn't had a turn yet.
/// </summary>
internal sealed class CommonPace
{
    /// <summary>How many frames one game may be ahead of another.</summary>
    private const int Lead = 3;

    private static readonly ConcurrentDictionary<string, CommonPace> all = [];

    private readonly Dictionary<OnlineGame, long> frames = [];

    public static CommonPace On(string server) => all.GetOrAdd(server, static _ => new CommonPace());

    public void Join(OnlineGame game)
    {
        lock (frames) frames[game] = frames.Values.DefaultIfEmpty().Min();
    }

    /// <summary>Counts a frame, and waits for those who are behind.</summary>
    public void Step(OnlineGame game)
    {
        lock (frames)
        {
            var frame = ++frames[game];
            Monitor.PulseAll(frames);
            while (frame > frames.Values.Min() + Lead) Monitor.Wait(frames);
        }
    }

    public void Leave(OnlineGame game)
    {
        lock (frames)
        {
            frames.Remove(game);
            Monitor.PulseAll(frames);
        }
    }
}
