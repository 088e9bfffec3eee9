namespace GameLib.Engine;

/// <summary>The one camera that shows all canvases without a camera of their own, above everything else.</summary>
public sealed class ScreenCamera
{
    private const float Depth = 100;

    public Camera Camera => field.Live() ?? (field = Make());

    private static Camera Make()
    {
        var holder = new SceneObject("Screen camera");
        holder.KeepAcrossScenes();
        return holder.Add(new Camera { Depth = Depth, Layers = Camera.ScreenLayer });
    }
}
