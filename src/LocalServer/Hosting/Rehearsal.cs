using System.Text.Json;

namespace GameLib.LocalServer;

/// <summary>
/// Sends every request once as an invented player, as far as it goes without arguments, and rolls it back. This compiles most of what
/// signing in needs: the first player would otherwise wait a good part of a second.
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
