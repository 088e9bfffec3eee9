using System.Collections.Concurrent;

namespace GameLib.LocalServer;

/// <summary>All parties and matches, by their numbers.</summary>
internal sealed class LiveRooms : IDisposable
{
    private readonly ConcurrentDictionary<long, LiveRoom> rooms = [];
    private long lastNumber;

    public long NextNumber() => Interlocked.Increment(ref lastNumber);

    public T Open<T>(T room) where T : LiveRoom
    {
        rooms[room.Number] = room;
        room.Open();
        return room;
    }

    public LiveRoom? Find(long number) => rooms.GetValueOrDefault(number);

    public void Remove(LiveRoom room) => rooms.TryRemove(room.Number, out _);

    /// <summary>Ends all matches without a result: the fees are given back, and the players are told.</summary>
    public void CallOffMatches()
    {
        foreach (var match in rooms.Values.OfType<Match>()) match.CallOff();
    }

    public void Dispose()
    {
        foreach (var room in rooms.Values) room.Close();
    }
}
