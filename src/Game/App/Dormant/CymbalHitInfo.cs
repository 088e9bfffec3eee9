namespace GameLib.App;

/// <summary>The verdict on a touch of a cymbal.</summary>
/// <param name="isHitByUser">False when nobody struck it in time.</param>
public readonly record struct CymbalHitInfo(int cymbalID, Cymbal.HitRating hitRating, bool isHitByUser);
