using System.Numerics;

namespace GameLib.AssetBuilder.Dances;

/// <summary>A foot on the floor.</summary>
/// <param name="Toe">The tip, in metres: x outwards, y up, z to the front.</param>
/// <param name="Yaw">How far the toes turn out, in degrees.</param>
/// <param name="Heel">How far the heel is lifted, in degrees.</param>
/// <param name="Knee">How far the knee points further out than the toes, in degrees.</param>
/// <param name="Facing">Where the body looked when the foot was put down: a planted foot doesn't turn with it.</param>
public readonly record struct Foot(Vector3 Toe, float Yaw = 12, float Heel = 0, float Knee = 0, float Facing = 0)
{
    /// <summary>Circles that cover the sole of a large shoe: how far each is behind the tip, and its radius, in metres.</summary>
    private static readonly (float Back, float Half)[] sole = [(0.151f, 0.042f), (0.093f, 0.045f), (0.035f, 0.049f)];

    /// <summary>The least space between two shoes, in metres. Closer ones look like one.</summary>
    private const float Gap = 0.012f;

    /// <summary>Whether the shoes of both feet melt into one.</summary>
    public static bool AreTouching(Foot left, Foot right) =>
        sole.Any(a => sole.Any(b => Vector3.Distance(left.Under(a.Back, 1), right.Under(b.Back, -1)) < a.Half + b.Half + Gap));

    /// <summary>A foot on its way from one place to another. It is lifted, unless it stays where it is.</summary>
    public static Foot Step(Foot a, Foot b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        var way = Vector3.Distance(a.Toe, b.Toe) + float.DegreesToRadians(MathF.Abs(a.Facing - b.Facing)) * a.Toe.Length();
        var lift = MathF.Sin(MathF.PI * share) * MathF.Min(0.045f, way * 0.5f);
        return new Foot(
            Vector3.Lerp(a.Toe, b.Toe, share) + new Vector3(0, lift, 0),
            float.Lerp(a.Yaw, b.Yaw, share),
            float.Lerp(a.Heel, b.Heel, share) + lift * 420,
            float.Lerp(a.Knee, b.Knee, share),
            float.Lerp(a.Facing, b.Facing, share));
    }

    private Vector3 Under(float back, float side)
    {
        var ((away, ahead), (up, along)) = (MathF.SinCos(float.DegreesToRadians(Yaw)), MathF.SinCos(float.DegreesToRadians(Heel)));
        return new((Toe.X - away * along * back) * side, Toe.Y + up * back, Toe.Z - ahead * along * back);
    }
}
