namespace GameLib.Plaza;

/// <summary>The camera follows the player, but ignores a few steps to either side.</summary>
public sealed class StarSquareFollowCam(StreetEye eye) : Component, ILateUpdated
{
    /// <summary>In units: how far the player gets before the camera follows, and at what distance it stops.</summary>
    private const float DeadZone = 2.5f, Near = 0.05f;

    /// <summary>The share of the distance that the camera covers in a second.</summary>
    private const float FollowRate = 2.5f;

    private bool isMoving;

    /// <summary>Null while the street is being prepared.</summary>
    public SceneObject? Target { get; set; }

    public void LateUpdate()
    {
        if (Target.Live() is not { } player) return;
        var distance = player.Position.X - eye.X;
        isMoving = isMoving ? MathF.Abs(distance) > Near : MathF.Abs(distance) >= DeadZone;
        eye.X += isMoving ? MathF.Min(1, World.Clock.Delta * FollowRate) * distance : 0;
    }
}
