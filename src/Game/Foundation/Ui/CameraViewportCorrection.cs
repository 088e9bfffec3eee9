namespace GameLib.Foundation;

/// <summary>Keeps a camera within the 16:9 part of a taller screen, or within the part of a wider one that nothing covers.</summary>
public sealed class CameraViewportCorrection : Component
{
    protected override void OnShow()
    {
        World.Single<Display>().Resized += Correct;
        Correct();
    }

    protected override void OnHide() => World.Single<Display>().Resized -= Correct;

    private void Correct()
    {
        if (Object.Get<Camera>() is not { } camera) return;
        var display = World.Single<Display>();
        var rect = Letterboxing.GetCorrectCameraRect();
        camera.Viewport = rect != Rect.Unit ? rect : new Rect(display.SafeArea.X / display.Size.X, 0, display.SafeArea.Width / display.Size.X, 1);
    }
}
