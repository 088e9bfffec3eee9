using System.Numerics;

namespace GameLib.Avatar;

/// <summary>Something held in a hand. It turns round in the fingers where its upper end would point at the waist or into the lap.</summary>
public sealed class HandParts(SceneObject hips, bool isRight) : Component, ILateUpdated
{
    /// <summary>Of the left hand, as its bone sees them: the way out of the palm, and the upper end of what is held.</summary>
    private static readonly Vector3 palm = new(-0.643f, -0.766f, 0), end = new(0.040f, -0.034f, 0.085f);

    /// <summary>In metres from the hips: how far to either side and upwards an end must not be seen, and how far beyond the thing begins to turn.</summary>
    private const float Aside = 0.13f, Above = 0.17f, Nearing = 0.05f;

    private readonly Vector3 side = new(isRight ? -1 : 1, 1, 1);

    public void LateUpdate()
    {
        if (Object.Parent is not { } hand) return;
        var at = hips.ToLocal(Vector3.Transform(end * side, hand.ToWorld));
        var turned = Within(MathF.Abs(at.X), Aside) * Within(at.Y, Above);
        Object.LocalTurn = Quaternion.CreateFromAxisAngle(palm * side, MathF.PI * turned);

        static float Within(float far, float limit) => Math.Clamp(1 - (far - limit) / Nearing, 0, 1);
    }
}
