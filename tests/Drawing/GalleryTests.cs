using GameLib.Gallery;

namespace GameLib.Tests;

public sealed class GalleryTests
{
    public static TheoryData<string> Names => [.. TestScene.All.Select(s => s.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void ASceneRunsThroughItsSteps(string name)
    {
        using var world = new World { IsPatient = true };
        var scene = (TestScene)Activator.CreateInstance(TestScene.All.First(s => s.Name == name).GetType())!;
        scene.Open();
        world.Run(0.5f);
        var list = new DrawList();
        // Twice, since a person watches them over and over.
        for (var round = 0; round < 2; round++)
        {
            foreach (var step in scene.Steps)
            {
                try
                {
                    step.Action();
                    for (var i = 0; i < 4; i++)
                    {
                        world.Run(0.25f);
                        foreach (var camera in world.Single<Cameras>().All) list.Build(world, camera);
                    }
                    if (round == 0 && step.Expected is { } expected) Assert.True(Awaited(world, expected));
                    Assert.Empty(CutTexts(world));
                }
                catch (Exception failure)
                {
                    throw new InvalidOperationException($"In the step \"{step.Name}\": {failure.Message}", failure);
                }
            }
        }
    }

    /// <summary>Texts that may shrink to fit their place, and are too long for it all the same.</summary>
    private static IEnumerable<string> CutTexts(World world)
    {
        List<Label> labels = [];
        foreach (var root in world.Scenes.Loaded.Append(world.Scenes.Kept).SelectMany(static scene => scene.Roots)) root.GetAllBelow(labels);
        return from label in labels
               where label is { MinSize: > 0, Text.Length: > 0, Object.IsVisible: true }
               let size = label.Layout.PreferredSize
               where size.X > label.Box.Width + 3 || size.Y > label.Box.Height + 3
               select label.Text;
    }

    /// <summary>Some steps take longer than others.</summary>
    private static bool Awaited(World world, Func<bool> expected)
    {
        for (var tries = 0; tries < 1000 && !expected(); tries++) world.Run(0.02f);
        return expected();
    }
}
