namespace GameLib.LocalServer;

/// <summary>Places in the rankings of points.</summary>
internal static class Ranking
{
    /// <summary>A player's place in a running ranking, 0 for none.</summary>
    /// <param name="kind">"exp", "fp" or "bsp" and the letter of the period: "exps" is the season's experience.</param>
    public static SMyRank Place(Call call, string kind, long player)
    {
        var since = call.World.Clock.Since(kind[^1], call.Now);
        return new SMyRank(Rank(call, kind, since, player), Points(call, kind, since, player), 0);
    }

    public static int Points(Call call, string kind, long since, long player) =>
        (int)Math.Min(call.Store.Number($"SELECT points FROM score WHERE kind = {kind} AND since = {since} AND sn = {player}"), int.MaxValue);

    /// <summary>Equal points share a place.</summary>
    public static long Rank(Call call, string kind, long since, long player)
    {
        var points = Points(call, kind, since, player);
        return points == 0 ? 0 : 1 + call.Store.Number($"SELECT count(*) FROM score WHERE kind = {kind} AND since = {since} AND points > {points}");
    }
}
