namespace GameLib;

/// <summary>Trails the player along the street. A few steps to either side leave it where it is.</summary>
public sealed class StarSquareFollowCam(StreetEye eye) : Component, ILateUpdated
{
    public const float First = 0, Last = 80;

    /// <summary>How far the player gets before it follows, and how near it comes, in units.</summary>
    private const float DeadZone = 2.5f, Near = 0.05f;

    /// <summary>The share of the way that it makes good in a second.</summary>
    private const float FollowRate = 2.5f;

    private bool isMoving;

    /// <summary>Whom it follows; nobody while the street is being prepared.</summary>
    public SceneObject? Target { get; set; }

    public void LateUpdate()
    {
        if (Target.Live() is not { } player) return;
        var distance = player.Position.X - eye.X;
        isMoving = isMoving ? MathF.Abs(distance) > Near : MathF.Abs(distance) >= DeadZone;
        if (isMoving) eye.X = Math.Clamp(eye.X + MathF.Min(1, World.Clock.Delta * FollowRate) * distance, First, Last);
    }
}
