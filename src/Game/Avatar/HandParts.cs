using System.Numerics;

namespace GameLib.Avatar;

/// <summary>
/// Something held in a hand. It turns round in the fingers where its upper end would point at the waist or into the lap, and whoever lets the arm
/// hang holds it upright, with its face to the front.
/// </summary>
public sealed class HandParts(SceneObject hips, bool isRight) : Component, ILateUpdated
{
    /// <summary>Of the left hand, as its bone sees them: the way out of the palm, that of the fingers, and the upper end of what is held.</summary>
    private static readonly Vector3 palm = new(-0.643f, -0.766f, 0), fingers = new(0.766f, -0.643f, 0), end = new(0.040f, -0.034f, 0.085f);

    /// <summary>In metres from the hips: how far to either side and upwards an end must not be seen, and how far beyond the thing begins to turn.</summary>
    private const float Aside = 0.13f, Above = 0.17f, Nearing = 0.05f;

    /// <summary>How far it rises in a hand that hangs, in radians: further, it would lie on the forearm.</summary>
    private const float Rise = 1.2f;

    /// <summary>From the bone to the middle of the grip, in metres.</summary>
    private const float Grip = 0.022f;

    private readonly Vector3 side = new(isRight ? -1 : 1, 1, 1);

    public void LateUpdate()
    {
        if (Object.Parent is not { } hand) return;
        var (place, axis, tip) = (hand.ToWorld, palm * side, Vector3.Normalize(end * side));
        var at = hips.ToLocal(Vector3.Transform(end * side, place));
        var turned = Within(MathF.Abs(at.X), Aside) * Within(at.Y, Above);
        var up = Vector3.Normalize(new Vector3(place.M12, place.M22, place.M32));
        var raised = MathF.Max(0, -Vector3.Dot(fingers * side, up)) * Vector3.Dot(Vector3.Cross(tip, up), axis) * (1 - turned);
        var face = Quaternion.CreateFromAxisAngle(tip, MathF.PI / 2 * raised);
        Object.LocalTurn = Quaternion.Concatenate(face, Quaternion.CreateFromAxisAngle(axis, MathF.PI * turned + Rise * raised));
        Object.LocalPosition = Grip * (axis - Vector3.Transform(axis, Object.LocalTurn));

        static float Within(float far, float limit) => Math.Clamp(1 - (far - limit) / Nearing, 0, 1);
    }
}
