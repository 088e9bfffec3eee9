/*
 * Goes through five sample windows of ACommonWindow in turn: open, look, put away. All windows are
 * closed after each one, so none covers the next.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The shared windows with sample contents, each on a button of its own.</summary>
public sealed class CommonWindowsScene : TestScene
{
    public override void Build()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        _ = CommonUIInstance.instance;
        var canvas = new SceneObject("Windows").Add(new Canvas());
        var windows = canvas.AddPart(new ACommonWindow()).Fill();
        Step("their buttons", static () => { });
        foreach (var open in (Action[])[windows.SingleButton, windows.NoticeZeroSecondes, windows.ObtainCountTen, windows.HeartWindowEnable, windows.TopAllEnable])
        {
            // The step takes its name from the method, so the list has to hold methods; a lambda
            // would give a name nobody can read.
            Step(open.Method.Name, open);
            Step("is seen", static () => { });
            Step("and put away", static () => CommonUIInstance.instance.ForceUIExitAll());
        }
    }
}
