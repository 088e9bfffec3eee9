namespace GameLib.Engine;

/// <summary>
/// Lies between a window and a world that can hardly be seen behind it. As long as it is shown, what cameras below its own see is drawn less often.
/// </summary>
public sealed class Veil : Component
{
    private Camera camera = null!;

    protected override void OnShow()
    {
        camera = Object.GetAbove<Canvas>()?.Camera ?? World.Single<ScreenCamera>().Camera;
        World.Single<Cameras>().Veiled.Add(camera);
    }

    protected override void OnHide() => World.Single<Cameras>().Veiled.Remove(camera);
}
