namespace GameLib;

/// <summary>Builds the scene of the puzzle: the stage, the board, what surrounds it, and who runs the play.</summary>
public static class PuzzleScene
{
    /// <summary>Parts of a canvas rarely use more orders than this; collected blocks fly above them.</summary>
    private const int AboveHud = 500;

    private static readonly string[] pictures = [BoardArt.BundleName, FxArt.BundleName, "img_icon"];

    public static IEnumerable<float> Build()
    {
        var opening = Task.WhenAll(pictures.Select(static name => ResourcesLoader.Open(name, BundlePriority.Kept)?.Prepare() ?? Task.CompletedTask));
        while (!opening.IsCompleted) yield return 0.2f;
        BoardArt.bundle = ResourcesLoader.Open(BoardArt.BundleName, BundlePriority.Kept);
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        yield return 0.5f;
        Compose();
    }

    public static UIPuzzleCommonHud Compose()
    {
        var view = new SceneObject("View").Add<PuzzleView>();
        new SceneObject("World").Add<PuzzleWorld>();
        new SceneObject("Puzzle").Add<PuzzleManager>();
        var canvas = new SceneObject("HUD").Add(new Canvas { Camera = view.hudCamera });
        var hud = canvas.AddPart(new UIPuzzleCommonHud()).Fill();
        view.boardPlace = hud.boardCenterPos;
        view.Moved += hud.PlaceSpots;
        view.LateUpdate();
        var flights = MsnBlockFactory.instance.Object.GetOrAdd<DrawGroup>();
        (flights.Layers, flights.Order) = (PuzzleLayers.Hud, canvas.FirstOrder + AboveHud);
        return hud;
    }
}
