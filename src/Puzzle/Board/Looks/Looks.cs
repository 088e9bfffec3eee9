using System.Diagnostics.CodeAnalysis;

namespace GameLib.Puzzle;

/// <summary>Gives the rules access to the looks of the current world's board.</summary>
public static class Looks
{
    private sealed class Unseen : IBoardLooks;

    private sealed class Shown
    {
        public IBoardLooks By = new Unseen();
    }

    /// <summary>The looks and sounds of the play. A scene sets them before it makes a board; without them a play is neither seen nor heard.</summary>
    [AllowNull]
    public static IBoardLooks Now
    {
        get => World.Current.Single<Shown>().By;
        set => World.Current.Single<Shown>().By = value ?? new Unseen();
    }

    public static FlightSpots Spots => World.Current.Single<FlightSpots>();

    /// <summary>The variant of an effect for a colour, given the effect for the first colour. Without a colour it is that first one.</summary>
    public static EFxType In(this EFxType first, EMatchType colour) => first + Math.Max(0, PuzzleUtil.GetArrayIndexByMatchType(colour));
}
