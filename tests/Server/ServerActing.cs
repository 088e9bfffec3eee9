/*
 * Lets tests act on a server directly as a player, each action in one transaction of its store,
 * without a request.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

internal static class ServerActing
{
    /// <summary>Does something on a server in a player's name.</summary>
    public static void As(this GameServer server, long player, Action<Call> act) => server.World.Store.Transact(() =>
    {
        act(new Call(server.World, player, ""));
        return true;
    });

    /// <summary>
    /// A friendship takes a follow from either side.
    /// </summary>
    public static void Befriend(this GameServer server, long one, long other)
    {
        server.As(one, call => Friends.Follow(call, other));
        server.As(other, call => Friends.Follow(call, one));
    }
}
