/*
 * Checks how effects are rented, shown and returned, and how tweens move rockets and shuffled
 * blocks. Open makes a world and gives FxArt the bundle with the pictures, after which FxManager
 * can rent effects. The tests let time pass with Run and then read rentedFxs, which holds the
 * effects that are out, or the places of the objects that move.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class EffectTests
{
    /// <summary>Parts of the names of effects that don't end by themselves, but when they are returned.</summary>
    private static readonly string[] lasting =
        ["Tail", "Guage", "Rainbow_Spark", "Tgt_Spark", "Idle", "direction", "Laser", "Targeting", "Warning", "FX_Parts", "Combine", "Attack_Fire", "Impediment_Blow"];

    [Fact]
    public void EveryEffectIsDescribedAndOneShotsReturnByThemselves()
    {
        using var world = Open();
        var effects = FxManager.instance;
        // The first value is None, which can't be rented, as the last assertion of this test
        // shows.
        foreach (var type in Enum.GetValues<EFxType>().Skip(1))
        {
            var effect = effects.Rent(type, Vector3.UnitX);
            Assert.True(effect != null, $"{type} is missing");
            effect.Play();
            var parts = effect.Object.AllBelow<Particles>();
            Assert.All(parts, part => Assert.True(part.Picture != null, $"{type} has no picture"));
            Assert.True(parts.Count > 0 || effect.Object.Get<FxBolt>() != null, $"{type} shows nothing");
            // Those that last are returned by hand, or the list could not be empty at the end.
            if (lasting.Any($"{type}".Contains) || $"{type}".Contains("_Active_")) effects.Return(effect);
        }
        world.Run(0.2f);
        // After 0.2 seconds many must still be out, which rules out that effects pass the test by
        // ending at once. After 1.7 seconds all of them must be back.
        Assert.True(effects.rentedFxs.Count > 80);
        world.Run(1.5f);
        Assert.Empty(effects.rentedFxs);
        Assert.Null(effects.Rent(EFxType.None, Vector3.Zero) ?? effects.Rent("", Vector3.Zero) ?? effects.Rent("Nothing", Vector3.Zero));
    }

    /// <summary>An effect that was returned may be rented again. If the first rental ends late, that must not touch the next one.</summary>
    [Fact]
    public void EachRentalEndsOnce()
    {
        using var world = Open();
        var effects = FxManager.instance;
        var first = new FxRental(effects.Rent(EFxType.Fx_Pzl_Blk_Guage_01, Vector3.Zero));
        var effect = first.Current!;
        // The flight would end after one second, and the world runs for two below. So the return
        // has to cancel it, or it would drag the next rental along.
        effect.Object.Move(Vector3.UnitX, 1).OnEnd(() => Assert.Fail("The flight went on."));
        effects.Return(effect);
        Assert.Null(first.Current);
        Assert.Same(effect, effects.Rent("Fx_Pzl_Blk_Guage_01", Vector3.UnitY));
        // This rental is over already, so ending it again must not return the effect, which now
        // belongs to the second one.
        first.Dispose();
        world.Run(2);
        Assert.Equal(Vector3.UnitY, Assert.Single(effects.rentedFxs).Object.Position);
        // The second return must do nothing. If the effect got into the pool twice, the two rents
        // that follow would be given the same object.
        effects.Return(effect);
        effects.Return(effect);
        Assert.NotSame(effects.Rent(EFxType.Fx_Pzl_Blk_Guage_01, default), effects.Rent(EFxType.Fx_Pzl_Blk_Guage_01, default));
    }

    [Fact]
    public void AnEffectOnABlockGoesWithItAndANewPlayKeepsAThird()
    {
        using var world = Open();
        var effects = FxManager.instance;
        var bearer = new SceneObject("Block");
        var spark = effects.Rent(EFxType.Fx_Pzl_Rainbow_Tgt_Spark_01, Vector3.UnitY, null, bearer)!;
        bearer.Position = Vector3.UnitX;
        // The spark was put at (0, 1, 0) while its bearer stood at the origin, so it keeps that
        // distance when the bearer moves by (1, 0, 0).
        Assert.Equal(new Vector3(1, 1, 0), spark.Object.Position);
        // An effect ends with its bearer, whether that is hidden, as here, or destroyed, as below.
        bearer.IsShown = false;
        world.Run(0.1f);
        Assert.Empty(effects.rentedFxs);
        bearer.IsShown = true;
        effects.Rent(EFxType.Fx_Pzl_Rainbow_Tgt_Spark_01, default, null, bearer);
        bearer.Destroy();
        world.Run(0.1f);
        Assert.Empty(effects.rentedFxs);

        // A third of ten, rounded down, is 3: so many stay below the pool's object for the next
        // play.
        for (var i = 0; i < 10; i++) effects.Rent(EFxType.Fx_Pzl_Bomb_5match, default);
        effects.ReturnAll(true);
        Assert.Equal(3, effects.Object.Find("Pool <Fx_Pzl_Bomb_5match>")!.Children.Count);
    }

    [Fact]
    public void AHitLightsItsCell()
    {
        using var board = new TestBoard("1 2 b4");
        FxArt.bundle = Bundle();
        var effects = FxManager.instance;
        board.World.Step(0.01f);
        board[2, 0].Hit(BoardChecks.Match);
        // The second hit needs a light of its own kind, although the first is still shown. Effects
        // of the obstacle itself are left out by name.
        board[2, 0].Hit(BoardChecks.Item);
        Assert.Equal(
            [EFxType.Fx_Pzl_TileHit_Blk_Light, EFxType.Fx_Pzl_TileHit_Bomb_Light],
            effects.rentedFxs.Select(static effect => effect.fxType).Where(static type => $"{type}".Contains("TileHit")));
    }

    [Fact]
    public void ARocketFliesItsTimeAndBendsToEitherSide()
    {
        using var world = Open();
        var sides = new HashSet<bool>();
        // Twelve flights, so that both sides turn up. If either side is equally likely, all of
        // them bend the same way about once in 2048 runs.
        for (var i = 0; i < 12; i++)
        {
            var rocket = new SceneObject("Rocket");
            var arrival = 0.0;
            var start = world.Clock.Time;
            TweenUtil.SquareBombTween(rocket, Vector3.Zero, new Vector3(10, 0, 0), 1, () => arrival = world.Clock.Time - start);
            world.Run(0.75f);
            Assert.InRange(MathF.Abs(rocket.Position.Y), 1.5f, 2.1f);
            sides.Add(rocket.Position.Y > 0);
            world.Run(0.5f);
            // The arrival is noticed in a frame, which may come a little after the full second.
            Assert.Equal(1, arrival, 0.07);
            Assert.Equal(new Vector3(10, 0, 0), rocket.Position);
        }
        Assert.Equal(2, sides.Count);
    }

    [Fact]
    public void AShuffledBlockSpiralsIntoTheMiddle()
    {
        using var world = new World();
        var block = new SceneObject("Block") { Position = new Vector3(4, 0, 0) };
        var ended = false;
        // The block starts 4 away from the middle, is 2 away after 0.75 seconds and still so after
        // 1.45, and has reached the middle by 2.05.
        new SceneObject("Board").Add<Runner>().Start(TweenUtil.BlockShuffleIn([block], Vector3.Zero, 2, 1, 2, () => ended = true));
        world.Run(0.75f);
        Assert.Equal(2, block.Position.Length(), 0.1);
        world.Run(0.7f);
        Assert.Equal(2, block.Position.Length(), 0.1);
        world.Run(0.6f);
        // Distance and size are added up, so 0 means that the block is in the middle and has
        // shrunk to nothing.
        Assert.Equal((true, 0f), (ended, MathF.Round(block.Position.Length() + block.LocalScale.X, 3)));
    }

    /// <summary>
    /// A routine needs a component to run on; this one adds nothing else.
    /// </summary>
    private sealed class Runner : Component;

    private static World Open()
    {
        var world = new World();
        FxArt.bundle = Bundle();
        return world;
    }

    /// <summary>
    /// Within this class, the bare name means this method, so the type has to be written with its
    /// namespace.
    /// </summary>
    private static Bundle Bundle() => Engine.Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", FxArt.BundleName));
}
