namespace GameLib.Social;

/// <summary>Where somebody stands or sits on a stretch of the street.</summary>
/// <param name="X">Along the street, in units.</param>
public readonly record struct StreetSpot(float X, bool IsSeat = false);
