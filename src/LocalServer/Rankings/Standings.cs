using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A ranking by points, stored for real players and computed for invented ones. Among equals, those who joined the game first are ahead.</summary>
/// <param name="call">The request.</param>
/// <param name="kind">The name under which the players' points are kept.</param>
/// <param name="since">The number of the period or contest.</param>
/// <param name="residents">The invented players who take part.</param>
internal sealed class Standings(Call call, string kind, int since, List<(long Player, int Points)> residents)
{
    /// <summary>How many take part. Players without points, for example after a lost duel, have no place either.</summary>
    public int Count =>
        (int)call.Store.Number($"SELECT count(*) FROM score WHERE kind = {kind} AND since = {since} AND points > 0")
        + residents.Count(static one => one.Points > 0);

    public int Points(long player) => residents.Find(one => one.Player == player) is { Player: > 0 } resident
        ? resident.Points
        : (int)Math.Min(call.Store.Number($"SELECT points FROM score WHERE kind = {kind} AND since = {since} AND sn = {player}"), int.MaxValue);

    /// <summary>A player's place, 0 for none.</summary>
    public long Rank(long player)
    {
        var points = Points(player);
        return points <= 0 ? 0 : 1 + residents.Ahead(player, points) + call.Store.Number(
            $"SELECT count(*) FROM score WHERE kind = {kind} AND since = {since} AND (points > {points} OR points = {points} AND sn < {player})");
    }

    /// <summary>A part of the ranking, beginning with a place.</summary>
    public List<SRanker> From(long place, int count)
    {
        // Only skips players who are ahead in any case, as all invented players may be among the places before.
        var skipped = Math.Max(0, place - 1 - residents.Count);
        var players = call.Store.Rows(
            $"SELECT sn, points FROM score WHERE kind = {kind} AND since = {since} AND points > 0 ORDER BY points DESC, sn LIMIT {count + residents.Count} OFFSET {skipped}",
            static row => (row.GetInt64(0), (int)Math.Min(row.GetInt64(1), int.MaxValue)));
        return Number([.. players, .. residents], place, count, skipped);
    }

    /// <summary>A part of the ranking among the asking player and the friends.</summary>
    public List<SRanker> FromFriends(long place, int count)
    {
        long[] friends = [call.Player, .. call.Store.Rows($"SELECT other FROM tie WHERE sn = {call.Player} AND type = {Ties.Friend}", static row => row.GetInt64(0))];
        return Number([.. friends.Select(friend => (friend, Points(friend)))], place, count, 0);
    }

    /// <param name="competitors">All who may take the requested places, in any order.</param>
    /// <param name="place">The first requested place.</param>
    /// <param name="count">How many places are requested.</param>
    /// <param name="skipped">How many more competitors are ahead of all of these.</param>
    private static List<SRanker> Number(List<(long Player, int Points)> competitors, long place, int count, long skipped) =>
    [
        .. competitors.Where(static one => one.Points > 0).OrderByDescending(static one => one.Points).ThenBy(static one => one.Player)
            .Select((one, i) => new SRanker(one.Player, skipped + i + 1, one.Points)).Where(ranker => ranker.rank >= place).Take(count),
    ];
}
