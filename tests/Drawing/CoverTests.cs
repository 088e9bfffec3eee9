/*
 * Checks that Cover.Find recognises a page that fills the screen, so that the camera beneath it
 * can be skipped, and that it no longer does once the page lets something through. The constructor
 * gives the upper camera a page of three fills, the middle one stretched. One test takes that page
 * as it is, the other spoils it in one way per case. xUnit makes a new instance for each case, so
 * the changes don't add up.
 */
namespace GameLib.Tests;

/// <summary>What lies behind a screen of its own isn't drawn, and all else is.</summary>
public sealed class CoverTests : IDisposable
{
    /// <summary>
    /// Has to stay the first field: initializers run from top to bottom, and the cameras below are
    /// made without being told their world.
    /// </summary>
    private readonly World world = new();
    private readonly DrawList list = new();
    private readonly Camera town = new SceneObject("Town").Add(new Camera { Depth = 1, Layers = 1 });
    private readonly Camera menu = new SceneObject("Menu camera").Add(new Camera { Depth = 2, Layers = 2 });
    private readonly Canvas page;
    private readonly Image ground;

    public CoverTests()
    {
        page = new SceneObject("Page").Add(new Canvas { Camera = menu });
        page.AddFill(Colour.Black);
        ground = page.AddFill(Colour.Black).Fill();
        page.AddFill(Colour.Black);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void AScreenHidesWhatLiesBelowIt()
    {
        var cover = Cover.Find(world, list);
        Assert.True(cover.Hides(town));
        Assert.False(cover.Hides(menu));
        Assert.False(cover.Hides(world.Single<ScreenCamera>().Camera));
        // Only the background itself and what lies on it are drawn.
        list.Build(world, menu, cover.Entry);
        // Two of the three fills, with four corners each. The one added before the ground lies
        // beneath it and is left out.
        Assert.Equal(2 * 4, list.Vertices.Length);
    }

    [Theory]
    [InlineData("fading in")]
    [InlineData("faded with its page")]
    [InlineData("slid aside")]
    [InlineData("smaller")]
    [InlineData("masked")]
    [InlineData("gone")]
    [InlineData("a curtain")]
    public void NothingIsHiddenByAGroundThatIs(string state)
    {
        switch (state)
        {
            case "fading in": ground.Tint = ground.Tint with { W = 0.99f }; break;
            case "faded with its page": page.Object.GetOrAdd<DrawGroup>().Tint = new(1, 1, 1, 0.5f); break;
            case "slid aside": ground.At(3, 0); break;
            case "smaller": ground.Fill(2); break;
            case "masked": page.Object.Add<Mask>(); break;
            case "gone": ground.Object.IsShown = false; break;
            // Screens are prepared behind a curtain, and have to be drawn for that.
            case "a curtain": page.Camera = world.Single<ScreenCamera>().Camera; break;
        }
        Assert.False(Cover.Find(world, list).Hides(town));
    }
}
