using System.Numerics;

namespace GameLib.Avatar;

/// <summary>Keeps its object's original rotation while the avatar turns.</summary>
public sealed class AmbientParts : Component, ILateUpdated
{
    /// <summary>The rotation to keep, as seen in the world; by default the object's first one.</summary>
    public Quaternion? initialRot_ { get; set; }

    public void LateUpdate()
    {
        if (Object.Parent is { } parent && initialRot_ is { } turn) Object.LocalTurn = Quaternion.Inverse(TurnOf(parent)) * turn;
    }

    protected override void OnWake() => initialRot_ ??= TurnOf(Object);

    private static Quaternion TurnOf(SceneObject o) => Matrix4x4.Decompose(o.ToWorld, out _, out var turn, out _) ? turn : Quaternion.Identity;
}
