namespace GameLib.LocalServer;

/// <summary>How other subjects reach the sockets of a world.</summary>
internal static class SocketAccess
{
    extension(ServerWorld world)
    {
        public Connections Connections => world.The<Connections>();

        public SocketPorts Ports => world.The<SocketPorts>();

        /// <summary>The address of a socket for a client that reached this machine as <paramref name="host"/>.</summary>
        public string AddressOf(int port, string host) => world.PublicSockets is { Host: var name, Port: var first }
            ? $"{name}:{(first is { } chat ? chat + port - world.Ports.Chat : port)}"
            : $"{host}:{port}";
    }

    /// <summary>The address of another port of this server, for the client of a request.</summary>
    public static string AddressOf(this Call call, int port) => call.World.AddressOf(port, call.Host);
}
