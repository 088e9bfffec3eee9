namespace GameLib;

/// <summary>The connection to a room.</summary>
public sealed class NetRoomClient : SockClient;
