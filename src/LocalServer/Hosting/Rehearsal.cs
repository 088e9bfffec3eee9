using System.Text.Json;

namespace GameLib.LocalServer;

/// <summary>
/// Runs every request once as an invented player and rolls it back, so that all are compiled. The first player to sign in would otherwise
/// wait a good part of a second.
/// </summary>
internal static class Rehearsal
{
    private sealed class Curtain : Exception;

    /// <param name="isOver">Asked before each request whether to stop.</param>
    public static void Run(ServerWorld world, RequestTable requests, Func<bool> isOver)
    {
        var resident = world.Store.Transact(() => world.Store.Number($"SELECT min(sn) FROM player WHERE resident = 1"));
        foreach (var request in requests.All)
        {
            if (isOver()) return;
            try
            {
                world.Store.Transact<bool>(() =>
                {
                    request.Answer(new Call(world, resident, "127.0.0.1:0"), "{}"u8.ToArray());
                    throw new Curtain();
                });
            }
            catch (Exception e) when (e is Curtain or Refusal or JsonException)
            {
                // The exception rolls everything back.
            }
            catch (Exception e)
            {
                world.Log($"A rehearsed request failed: {e}");
            }
        }
    }
}
