using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.Progression;

/// <summary>
/// The place behind a screen. The main menu lends its own while the screen lies over it and gets it back afterwards; on its
/// own, the screen brings one.
/// </summary>
public sealed class ScreenPlace : Component
{
    private StagePlace place = null!;
    private SceneObject? menuAvatar;
    private bool isLent;

    public void Show(EPuzzleWorldType world) => place.Show(world);

    /// <summary>Goes nearer to the stage, or back, and stays there.</summary>
    /// <param name="to">The share of the whole distance.</param>
    public void Approach(float to) => place.Eye.Approach(to);

    protected override void OnAttach()
    {
        isLent = CanvasMain.instance != null;
        place = isLent ? OfMenu("World")!.Get<StagePlace>()! : new SceneObject("World").Add<StagePlace>();
        menuAvatar = isLent ? OfMenu("Avatar") : null;
        menuAvatar?.IsShown = false;
    }

    protected override void OnDestroy()
    {
        if (!isLent || !place.IsAlive || CommonModulesInstance.instance.sceneType != ESCENE_TYPE.MAIN) return;
        place.Show(EPuzzleWorldType.StarSquare);
        Approach(1);
        menuAvatar?.IsShown = true;
    }

    private SceneObject? OfMenu(string name) => World.Scenes.Loaded.Select(scene => scene.Find(name)).FirstOrDefault(static found => found != null);
}
