namespace GameLib.Foundation;

public sealed class Spinner : UiPart, IUpdated
{
    /// <summary>In degrees a second.</summary>
    private const float speed = -300;

    public void Update() => Object.Angle += speed * World.Clock.RealDelta;

    protected override void Build() => this.AddImage("spinner");
}
