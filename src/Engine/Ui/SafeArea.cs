namespace GameLib.Engine;

/// <summary>Keeps its box within the part of the screen that nothing covers. It belongs right below a canvas.</summary>
public sealed class SafeArea : UiPart
{
    protected override void OnShow()
    {
        World.Single<Display>().Resized += Fit;
        Fit();
    }

    protected override void OnHide() => World.Single<Display>().Resized -= Fit;

    private void Fit()
    {
        var covered = World.Single<Display>().Unsafe;
        var scale = 1 / (Object.GetAbove<Canvas>()?.PixelsPerUnit ?? 1);
        this.Fill(new Margins(covered.Left * scale, covered.Top * scale, covered.Right * scale, covered.Bottom * scale));
    }
}
