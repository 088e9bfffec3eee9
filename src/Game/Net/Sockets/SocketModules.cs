/*
 * Offers the three network clients and the chat blocker as properties of the module root, each
 * getter handing root.Module the factory for its type.
 */
using GameLib.Foundation;

namespace GameLib.Net;

public static class SocketModules
{
    extension(CommonModulesInstance root)
    {
        public NetChatClient netChatClient => root.Module(static () => new NetChatClient());

        public NetPvpClient netPvpClient => root.Module(static () => new NetPvpClient());

        public NetRoomClient netRoomClient => root.Module(static () => new NetRoomClient());

        public ChatBlocker chatBlocker => root.Module(static () => new ChatBlocker());
    }
}
