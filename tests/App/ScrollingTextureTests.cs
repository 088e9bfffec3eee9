/*
 * Checks how PDT_ScrollingUVs moves the region of a texture that is only a part of a larger page.
 */
using System.Drawing;
using System.Numerics;

namespace GameLib.Tests;

public sealed class ScrollingTextureTests
{
    /// <summary>Two bodies share a surface, and both scroll its texture. The second one is added later.</summary>
    [Fact]
    public void APatternComesRoundWithinItsPartOfThePage()
    {
        using var world = new World();
        var surface = new Surface("water", SurfaceLook.Plain) { TextureName = "waves", Texture = new Picture("waves", new PicturePage(128, 128), new Rectangle(10, 20, 64, 32)) };
        var model = new Model("Pool", [surface], [new ModelMesh("pool", [0], [], [], [])]);
        var seen = new List<Rectangle>();
        for (var second = 0; second < 2; second++)
        {
            new SceneObject().AddModel(model).GetBelow<Solid>()!.Object.Add(new PDT_ScrollingUVs { textureName = "waves", uvAnimationRate = new Vector2(0.5f, 0.25f) });
            for (var quarter = 0; quarter < 4; quarter++)
            {
                world.Step(0.25f);
                seen.Add(surface.Texture!.Region);
            }
        }
        // The region is half the picture wide and high, so it can move by its own size without
        // leaving the picture.
        Assert.All(seen, static part => Assert.True(new Rectangle(10, 20, 64, 32).Contains(part) && part.Size == new Size(32, 16), $"{part}"));
        // A quarter second at rate 0.5 moves 0.125 of 32, so x grows by 4 from 10. At rate 0.25, y
        // falls by 1 from 36.
        Assert.Equal([new(14, 35, 32, 16), new(18, 34, 32, 16), new(22, 33, 32, 16), new(26, 32, 32, 16)], seen[..4]);
    }
}
