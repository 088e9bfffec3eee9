namespace GameLib.App;

/// <summary>Has a canvas keep its height on very wide screens, and its width on all others.</summary>
public sealed class ACanvasRatioControl : Component
{
    private const float Wide = 1.8f;

    protected override void OnShow()
    {
        World.Single<Display>().Resized += Fit;
        Fit();
    }

    protected override void OnHide() => World.Single<Display>().Resized -= Fit;

    private void Fit()
    {
        var size = World.Single<Display>().Size;
        if (Object.Get<Canvas>() is { } canvas) canvas.Match = size.X / size.Y > Wide ? 1 : 0;
    }
}
