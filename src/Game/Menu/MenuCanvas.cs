using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>A canvas that keeps to the 16:9 part of the window, as the stage behind it does.</summary>
public static class MenuCanvas
{
    /// <summary>In front of the stage, behind everything shared.</summary>
    private const float Depth = 5;

    public static Canvas Add(string name)
    {
        var camera = new SceneObject("UI camera").Add(new Camera { Layers = RenderLayers.Find("UI_MAIN"), Depth = Depth });
        return new SceneObject(name).Add(new Canvas { Camera = camera });
    }
}
