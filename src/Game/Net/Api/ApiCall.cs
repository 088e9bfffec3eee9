namespace GameLib;

/// <summary>One sending of a request.</summary>
/// <param name="Address">Where to, path and all.</param>
/// <param name="Number">The request's number, which a repeated sending keeps.</param>
/// <param name="Token">The session; empty without one.</param>
/// <param name="Body">The request as JSON.</param>
/// <param name="Timeout">For everything together.</param>
public sealed record ApiCall(string Address, ulong Number, string Token, byte[] Body, TimeSpan Timeout);
