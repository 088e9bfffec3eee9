using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Tutorial;

/// <summary>Builds the scene in which a story is told, above whatever scene is there.</summary>
public static class StoryScene
{
    private const int Order = 60;

    public static void Build()
    {
        // The curtain lies above the shared interface: the next screen puts its counters there while it is still closed.
        var curtain = AddCanvas("Curtain", CommonUIInstance.CanvasOrder + 1).AddPart(new StoryCurtain()).Fill();
        AddCanvas("Story", Order).AddPart(new StoryManager(curtain)).Fill();
    }

    private static Canvas AddCanvas(string name, int order) => new SceneObject(name).Add(new Canvas { Reference = new Vector2(1920, 1080), Order = order });
}
