/*
 * Shows the score of a removed block as a number rented from FxManager, just above where the block
 * ended, and gives it back after a fixed time.
 */
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The numbers that rise from removed blocks.</summary>
public static class ScorePopups
{
    private const float Height = 0.3f, Seconds = 0.42f;

    public static void Show(RemovedBlockInfo removed)
    {
        if (removed.matchType == EMatchType.None || removed.earnedScore <= 0) return;
        var effects = FxManager.instance;
        var place = removed.finalPos with { Y = removed.finalPos.Y + Height };
        // Without a rented effect, the number is simply left out.
        if (effects.Rent(FxUtil.OfColour(FxUtil.scoreTextFxs, removed.matchType), place) is not { } number) return;
        number.Object.Get<FxScoreText>()?.SetScore(removed.earnedScore, false);
        var rental = new FxRental(number);
        number.Object.After(Seconds, () => rental.Dispose());
    }
}
