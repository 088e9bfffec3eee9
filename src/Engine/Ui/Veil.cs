namespace GameLib.Engine;

/// <summary>
/// Lies between a window and a world that can hardly be seen behind it. As long as it is shown, what cameras below its own see is drawn less often.
/// </summary>
public sealed class Veil : Component
{
    private Camera camera = null!;
    private DrawGroup look = null!;

    /// <summary>The frame in which it was shown.</summary>
    private int since;

    /// <summary>Darkens the world little by little; from nothing if it has just been shown.</summary>
    public void Fall(float seconds) => Fade(World.Clock.Frame == since ? 0 : look.Tint.W, 1, seconds);

    /// <summary>Brightens the world while the window closes.</summary>
    public void Lift(float seconds) => Fade(look.Tint.W, 0, seconds);

    protected override void OnAttach() => look = Object.GetOrAdd<DrawGroup>();

    protected override void OnShow()
    {
        since = World.Clock.Frame;
        camera = Object.GetAbove<Canvas>()?.Camera ?? World.Single<ScreenCamera>().Camera;
        World.Single<Cameras>().Veiled.Add(camera);
    }

    protected override void OnHide()
    {
        Object.CancelTweens();
        look.Tint = Colour.White;
        World.Single<Cameras>().Veiled.Remove(camera);
    }

    private void Fade(float from, float to, float seconds)
    {
        Object.CancelTweens();
        Show(from);
        Object.Vary(from, to, seconds, Show).RealTime();
    }

    private void Show(float share) => look.Tint = Colour.White with { W = share };
}
