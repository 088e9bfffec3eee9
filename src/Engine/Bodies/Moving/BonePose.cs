using System.Numerics;

namespace GameLib.Engine;

/// <summary>How a bone stands, seen from its parent.</summary>
public record struct BonePose(Vector3 Place, Quaternion Turn, float Scale);
