namespace GameLib;

/// <summary>The connection for duels and battles.</summary>
public sealed class NetPvpClient : SockClient;
