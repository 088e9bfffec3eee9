/*
 * Plays one round of the cymbal game in a world of its own and checks the rating that
 * OnCymbalHitAsObservable reports for a touch at a given moment, and for the cymbals that nobody
 * touches.
 */
using R3;

namespace GameLib.Tests;

public sealed class CymbalTests
{
    /// <summary>The ring takes 1.5 seconds; each cymbal comes a second after the one before.</summary>
    [Theory]
    [InlineData(0.6, "Miss")]
    [InlineData(1.0, "Cool")]
    [InlineData(1.25, "Great")]
    [InlineData(1.6, "Perfect")]
    public void ATouchIsRatedByItsMoment(double seconds, string rating)
    {
        using var world = new World();
        var game = CymbalManager.instance;
        var hits = new List<CymbalHitInfo>();
        game.OnCymbalHitAsObservable().Subscribe(hits.Add);
        game.Start(game.Play());
        // The case's seconds count from 0.3 seconds after the start.
        world.Run(0.3f + (float)seconds);
        game.OnScreenTouched(new(0, 0, 0));
        Assert.Empty(hits);
        game.OnScreenTouched(game.cymbals[0].Object.Position);
        // The second touch of the same cymbal must not report another hit.
        game.OnScreenTouched(game.cymbals[0].Object.Position);
        Assert.Equal($"0 {rating} True", Describe(Assert.Single(hits)));
        world.Run(5);
        // Untouched cymbals are missed without the user, whereas a touch that comes too early is a
        // miss with isHitByUser set.
        Assert.Equal(["1 Miss False", "2 Miss False"], hits.Skip(1).Select(Describe));
        Assert.False(game.isActivated.Value);
    }

    private static string Describe(CymbalHitInfo hit) => $"{hit.cymbalID} {hit.hitRating} {hit.isHitByUser}";
}
