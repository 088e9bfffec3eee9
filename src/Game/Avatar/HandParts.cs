using System.Numerics;

namespace GameLib.Avatar;

/// <summary>
/// Something held in a hand. It is turned round in the fingers if its upper end would point at the waist or into the lap. While the arm
/// hangs, it is held upright, with its face to the front.
/// </summary>
public sealed class HandParts(SceneObject hips, bool isRight) : Component, ILateUpdated
{
    /// <summary>The direction out of the left palm, as seen from the hand's bone.</summary>
    private static readonly Vector3 palm = new(-0.643f, -0.766f, 0);

    /// <summary>The direction of the left hand's fingers, as seen from the hand's bone.</summary>
    private static readonly Vector3 fingers = new(0.766f, -0.643f, 0);

    /// <summary>The upper end of what the left hand holds, as seen from the hand's bone.</summary>
    private static readonly Vector3 end = new(0.040f, -0.034f, 0.085f);

    /// <summary>How far from the hips the upper end of a held thing has to stay, to either side and upwards, in metres.</summary>
    private const float Aside = 0.13f, Above = 0.17f;

    /// <summary>
    /// The way, in metres, on which a held thing turns round as its upper end comes near the hips. At the distances <see cref="Aside"/> and
    /// <see cref="Above"/> it is turned completely.
    /// </summary>
    private const float Nearing = 0.05f;

    /// <summary>How far the thing is raised in a hanging hand, in radians. Any further, it would lie on the forearm.</summary>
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
