namespace GameLib.Net;

/// <summary>One sending of a request.</summary>
/// <param name="Address">The whole URL.</param>
/// <param name="Number">The request's number. It stays the same when the request is sent again, so that the server doesn't act twice.</param>
/// <param name="Token">The session; empty without one.</param>
/// <param name="Body">The request as JSON.</param>
/// <param name="Timeout">For connecting, sending and reading together.</param>
public sealed record ApiCall(string Address, ulong Number, string Token, byte[] Body, TimeSpan Timeout);
