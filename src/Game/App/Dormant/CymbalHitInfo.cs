namespace GameLib;

/// <summary>How a cymbal was met.</summary>
/// <param name="isHitByUser">False when nobody struck it in time.</param>
public readonly record struct CymbalHitInfo(int cymbalID, Cymbal.HitRating hitRating, bool isHitByUser);
