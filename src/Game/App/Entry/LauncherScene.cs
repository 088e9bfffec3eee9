using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.App;

/// <summary>Builds the scene that the game opens with: a stage in the dark, the game's sign, and the way in.</summary>
public static class LauncherScene
{
    public static IEnumerable<float> Build()
    {
        PlayerInfo.Instance.Initialized();
        ContentInfo.Instance.Initialized();
        FxArt.bundle ??= ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        var stage = new SceneObject("World").Add<StagePlace>();
        stage.Show(EPuzzleWorldType.ShowStage);
        yield return 0.5f;
        var launcher = new CanvasLauncher();
        MenuCanvas.Add("Launcher").AddPart(launcher).Fill();
        yield return 0.7f;
        launcher.AddDancers(stage.Eye);
        yield return 0.85f;
        launcher.AddFirstSteps();
    }
}
