namespace GameLib.LocalServer;

/// <summary>Where the three socket servers listen.</summary>
internal sealed record SocketPorts(int Chat, int Rooms, int Matches);
