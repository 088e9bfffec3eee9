using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The offer to continue a lost play: its yield and its price.</summary>
/// <param name="Count">How often the play would then have been continued.</param>
/// <param name="Price">In rubies, without a sale.</param>
/// <param name="Sale">In percent; 0 for none.</param>
/// <param name="Added">Moves, or seconds in a level against the clock.</param>
/// <param name="Bombs">Square, line, five-match and rainbow bombs.</param>
/// <param name="ByFilm">1 when a video advert can pay for it now.</param>
internal sealed record Offer(int Count, int Price, int Sale, int Added, List<int> Bombs, int ByFilm)
{
    /// <summary>The bombs of each further continue, which get better. The game's window shows two kinds.</summary>
    private static readonly int[][] bombs = [[0, 0, 0, 0], [1, 1, 0, 0], [0, 2, 1, 0], [0, 2, 2, 0], [0, 0, 3, 1]];

    public static Offer Of(Call call, PlayMode mode, int stage, int continues)
    {
        var (economy, level) = (call.Rules.Economy, Plays.LevelOf(call, mode, stage));
        // Slow players need more time, as an easier board alone doesn't help them against a clock.
        var isFree = continues == 0 && mode == PlayMode.Stage && call.Rules.IsTimed(level) && Losses.Help(call)(stage) == 1;
        return new Offer(
            continues + 1,
            isFree ? 0 : economy.ContinuePrice * Math.Max(1, continues),
            isFree ? 0 : economy.ContinueSale,
            call.Rules.IsTimed(level) ? economy.ContinueSeconds : economy.ContinueMoves,
            [.. bombs[Math.Min(continues, bombs.Length - 1)]],
            continues == 0 && !isFree && Adverts.IsReady(call, EAdsKey.FREE_STAGE_BUY_MOVES) ? 1 : 0);
    }
}
