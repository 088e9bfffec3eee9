namespace GameLib.Engine;

/// <summary>Lies between a window and a world that can hardly be seen behind it. As long as it is shown, the world below the interface is drawn less often.</summary>
public sealed class Veil : Component
{
    protected override void OnShow() => World.Single<Cameras>().Veils++;

    protected override void OnHide() => World.Single<Cameras>().Veils--;
}
