namespace GameLib.Foundation;

/// <summary>Turns while the player has to wait, if that takes long enough: else it would only blink.</summary>
/// <param name="delay">In seconds, before it comes.</param>
public sealed class Spinner(float delay = Spinner.DelaySeconds) : UiPart, IUpdated
{
    public const float DelaySeconds = 0.4f;

    /// <summary>In degrees a second.</summary>
    private const float Speed = -300;

    private Image wheel = null!;

    public void Update() => Object.Angle += Speed * World.Clock.RealDelta;

    protected override void Build() => wheel = this.AddImage("spinner");

    protected override void OnShow() => wheel.Opacity(0).FadeTo(1, 0.15f).Delay(delay).RealTime();

    protected override void OnHide() => wheel.Object.CancelTweens();
}
