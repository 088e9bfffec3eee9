using GameLib.Foundation;

namespace GameLib.App;

/// <summary>The tilted part of the main menu, which some screens hide.</summary>
public sealed class CanvasPerspective : SceneMarker<CanvasPerspective>
{
    public Camera? perspectiveCamera { get; set; }

    public PerspectiveMain? main { get; set; }
}
