using GameLib.Foundation;

namespace GameLib.App;

/// <summary>The light of the main menu, which some screens hide.</summary>
public sealed class MainLightController : SceneMarker<MainLightController>;
