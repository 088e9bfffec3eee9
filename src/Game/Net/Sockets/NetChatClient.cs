namespace GameLib;

/// <summary>The connection for chat.</summary>
public sealed class NetChatClient : SockClient;
