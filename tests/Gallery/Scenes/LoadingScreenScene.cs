/*
 * Takes the shared loading screen through one load. Load and Complete each get a callback that
 * raises a counter, and the first and last conditions compare the two, so they hold only after the
 * screen has called back.
 */
namespace GameLib.Gallery.Scenes;

public sealed class LoadingScreenScene : TestScene
{
    public override void Build()
    {
        var screen = CommonUIInstance.instance.sceneLoading;
        var (begun, ended) = (0, 0);
        Step("it comes and work begins", () => screen.Load(() => begun++), () => begun > ended);
        Step("it waits and moves", () => screen.LoadingProgress(25), () => screen.Object.IsShown);
        Step("it leaves when the work is done", () => screen.Complete(() => ended++), () => ended == begun && !screen.Object.IsShown);
    }
}
