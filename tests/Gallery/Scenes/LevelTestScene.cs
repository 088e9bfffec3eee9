namespace GameLib.Gallery.Scenes;

/// <summary>A level under test, as its designer sees it.</summary>
public sealed class LevelTestScene : TestScene
{
    public override void Build()
    {
        LevelTest.Open(Environment.GetEnvironmentVariable("STAGE") ?? "12");
        for (var i = 0; i < 5; i++) Step("plays", static () => { });
    }
}
