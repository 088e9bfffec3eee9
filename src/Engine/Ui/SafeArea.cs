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
        var display = World.Single<Display>();
        var safe = display.SafeArea;
        this.Fill(new Rect(safe.Min / display.Size, safe.Size / display.Size));
    }
}
