namespace GameLib.Plaza;

/// <summary>The camera follows the player, but ignores a few steps to either side.</summary>
public sealed class StarSquareFollowCam(StreetEye eye) : Component, ILateUpdated
{
    /// <summary>How far the player gets before the camera follows, in units.</summary>
    private const float DeadZone = 2.5f;

    /// <summary>How near to the player the camera stops, in units.</summary>
    private const float Near = 0.05f;

    /// <summary>The share of the distance that the camera covers in a second.</summary>
    private const float FollowRate = 2.5f;

    private bool isMoving;

    /// <summary>The player's avatar; null while the street is being prepared.</summary>
    public SceneObject? Target { get; set; }

    public void LateUpdate()
    {
        if (Target.Live() is not { } player) return;
        var distance = player.Position.X - eye.X;
        isMoving = isMoving ? MathF.Abs(distance) > Near : MathF.Abs(distance) >= DeadZone;
        eye.X += isMoving ? MathF.Min(1, World.Clock.Delta * FollowRate) * distance : 0;
    }
}
