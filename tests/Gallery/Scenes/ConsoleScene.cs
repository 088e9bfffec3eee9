/*
 * Puts the console over a running puzzle, gives it a command it doesn't know and then its help
 * pages, and hides it again. All steps share the one console that Build creates.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The developers' console over a play.</summary>
public sealed class ConsoleScene : TestScene
{
    public override void Build()
    {
        PlayScene.OpenPuzzle();
        var console = DevPresenter.Create();
        Step("the stage is ready", static () => { });
        Step("the console", () => console.Show(true));
        Step("a wrong command", () => console.CommendPractice("dance"));
        foreach (var page in (string[])["/?", "/mcmd", "/pcmd", "/ckey"]) Step(page, () => console.CommendPractice(page));
        Step("and away", () => console.Show(false));
    }
}
