/*
 * Shows the update screen in three states, which are set by hand and not by any download: checking
 * without a bar, one file partly loaded, and both shares full.
 */
namespace GameLib.Gallery.Scenes;

public sealed class UpdateScene : TestScene
{
    public override void Build()
    {
        _ = CommonUIInstance.instance;
        var canvas = new SceneObject("Update").Add(new Canvas());
        canvas.AddImage("logo").At(0, 80);
        var view = canvas.AddPart(new UpdateView()).Fill();
        (view.State, view.IsBarShown) = (InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_UPDATE_CHECKING"), false);
        Step("files come", () =>
        {
            (view.State, view.IsBarShown) = ("Downloading... img_stage", true);
            (view.FileShare, view.CountShare) = (0.62f, 0.25f);
        });
        Step("the last one is there", () => (view.FileShare, view.CountShare) = (1, 1));
    }
}
