using System.Numerics;

namespace GameLib.Tutorial;

/// <summary>Builds the scene in which a story is told, above whatever scene is there.</summary>
public static class StoryScene
{
    private const int Order = 60;

    public static void Build() => new SceneObject("Story").Add(new Canvas { Reference = new Vector2(1920, 1080), Order = Order }).AddPart(new StoryManager()).Fill();
}
