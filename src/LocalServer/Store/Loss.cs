namespace GameLib.LocalServer;

/// <summary>What a damaged file has cost the players.</summary>
/// <param name="Since">The time of the copy that they go on from; null when everything is gone.</param>
public sealed record Loss(DateTime? Since);
