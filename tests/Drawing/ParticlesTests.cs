/*
 * Checks that particle recipes survive JSON and that effects play the same way each time, end,
 * start over and keep to the right clock. Each test makes a world of its own, adds Particles to it
 * and runs it for a set time. Fly does so for one recipe and returns the positions of the corners
 * as text, so that two flights can be compared.
 */
using System.Text.Json;

namespace GameLib.Tests;

public sealed class ParticlesTests
{
    [Fact]
    public void ARecipeFromATextFliesTheSameWayEveryTime()
    {
        var recipe = JsonSerializer.Deserialize<ParticleRecipe>("""{ "Kind": "Shards", "Texture": "star", "Count": 9, "Gravity": 3.5, "Turn": 90, "Colour": "#FF8000" }""")!;
        Assert.Equal((ParticleKind.Shards, 9, Colour.Parse("#FF8000")), (recipe.Kind, recipe.Count, recipe.Colour));
        Assert.Equal(recipe, JsonSerializer.Deserialize<ParticleRecipe>(JsonSerializer.Serialize(recipe)));
        // A colour by name is refused with an exception, not replaced by a default.
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<ParticleRecipe>("""{ "Colour": "red" }"""));
        Assert.Equal(Fly(recipe), Fly(recipe));
    }

    [Fact]
    public void AnEffectEndsIsReplayedWhenShownAndLeavesTheGamesLuckAlone()
    {
        using var world = new World(5);
        var burst = new SceneObject("Burst").Add(new Particles(new ParticleRecipe { Life = 0.5f }, TestPictures.Star));
        world.Run(0.1f);
        // The recipe names no count, so 12 is the default.
        Assert.Equal((true, 12), (burst.IsPlaying, burst.Count));
        world.Run(0.5f);
        Assert.False(burst.IsPlaying);
        (burst.Object.IsShown, burst.Object.IsShown) = (false, true);
        Assert.True(burst.IsPlaying);
        // World and Random share the seed 5. The first numbers only agree if the particles took
        // none from world.Random.
        Assert.Equal(new Random(5).Next(), world.Random.Next());
    }

    [Fact]
    public void OnlySparksInRealTimeFlyWhileTheGameStandsStill()
    {
        using var world = new World();
        var recipe = new ParticleRecipe { Life = 0.5f };
        var still = new SceneObject("Still").Add(new Particles(recipe, TestPictures.Star));
        var flying = new SceneObject("Flying").Add(new Particles(recipe, TestPictures.Star) { IsRealTime = true });
        world.Clock.Scale = 0;
        // Longer than the life of 0.5 seconds, so only an effect held by the stopped clock still
        // plays.
        world.Run(0.6f);
        Assert.Equal((true, false), (still.IsPlaying, flying.IsPlaying));
    }

    private static string Fly(ParticleRecipe recipe)
    {
        using var world = new World();
        var camera = new SceneObject("Camera").Add<Camera>();
        new SceneObject("Effect").Add(new Particles(recipe, TestPictures.Star));
        world.Run(0.2f);
        var list = new DrawList();
        list.Build(world, camera);
        // Nine particles must give 36 corners, so none may have ended after 0.2 seconds.
        Assert.Equal(recipe.Count * 4, list.Vertices.Length);
        return string.Join(' ', list.Vertices.ToArray().Select(v => v.Position));
    }
}
