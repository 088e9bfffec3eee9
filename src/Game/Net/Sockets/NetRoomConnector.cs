namespace GameLib;

/// <summary>Finds the way into a room of the server. Nothing to do until there is a server.</summary>
public sealed class NetRoomConnector;
