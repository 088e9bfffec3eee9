namespace GameLib.Gallery.Scenes;

/// <summary>A story from its first words in the dark to the curtain: the television, the change of place, and those who speak.</summary>
public sealed class StoryScene : TestScene
{
    private const int Story = 1021;

    public override void Build()
    {
        RichGirl.Enter();
        var isOver = false;
        Step("the curtain", () =>
        {
            isOver = false;
            CommonModulesInstance.instance.LoadStory(Story, () => isOver = true);
        });
        for (var second = 0; second < 9; second++) Step("the news", static () => { });
        Step("are told", static () => { }, static () => StoryManager.instance!.btnSkip.Object.IsShown);
        Step("to whoever doesn't skip them", static () => StoryManager.instance!.btnSkip.Click());
        Step("when asked", static () => StoryManager.instance!.Object.GetBelow<StoryPopup>()!.btnCancel.Click());
        // Each line takes a touch to be whole and another to go on; the change of place takes its time.
        for (var touch = 0; touch < 36; touch++) Step("line by line", static () => StoryManager.instance?.Next());
        Step("to the end", static () => { }, () => isOver);
    }
}
