namespace GameLib;

/// <summary>Turns for as long as something is being waited for.</summary>
public sealed class Spinner : UiPart, IUpdated
{
    /// <summary>In degrees a second.</summary>
    private const float speed = -300;

    public void Update() => Object.Angle += speed * World.Clock.RealDelta;

    protected override void Build() => this.AddImage("spinner");
}
