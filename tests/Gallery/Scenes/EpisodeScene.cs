/*
 * Checks that two overlays come and go by themselves: the strip of gifts, then an episode's title.
 * Both start hidden, and the empty steps give them time to finish.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The strip with what a puzzle has brought, and the title of an episode.</summary>
public sealed class EpisodeScene : UiScene
{
    protected override void Compose()
    {
        _ = CommonUIInstance.instance;
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        // A count rather than a flag: the title must call back once, not before its time, and the
        // last step would notice a second call.
        var begun = 0;
        var title = Canvas.AddPart(new MainUIEpisode()).Fill().Hidden();
        var strip = Canvas.AddPart(new ButtonsPuzzleObtain()).Fill().Hidden();
        Step("a puzzle's gifts", () => strip.Set([new(1, 300, 0), new(2, 5, 0), new(20, 1, 0)]));
        Step("stay", static () => { }, () => strip.Object.IsShown);
        Step("a little", static () => { });
        Step("and go", static () => { }, () => !strip.Object.IsShown);
        Step("it grows dark", () => title.StartEpisodeEffect(() => begun++, 2, "별빛 아래의 첫 무대"));
        Step("the title", static () => { });
        Step("stays a while", () => { }, () => begun == 0);
        Step("and goes", static () => { });
        Step("before", static () => { });
        Step("the episode", static () => { });
        Step("begins", static () => { }, () => begun == 1 && !title.Object.IsShown);
    }
}
