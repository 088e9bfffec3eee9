namespace GameLib.LocalServer;

/// <summary>The answer to the client: a result code, a body for the codes that have one, and headers.</summary>
internal readonly record struct Reply(int Code, byte[] Body, Dictionary<string, string>? Headers = null);
