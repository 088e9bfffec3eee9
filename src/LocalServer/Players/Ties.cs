/*
 * Reads friendships from the rows of tie that have the type Friend; a row leads from sn to other,
 * and only that direction is checked.
 */
namespace GameLib.LocalServer;

/// <summary>Who is whose friend.</summary>
internal static class Ties
{
    public const int Friend = 1;

    public static bool AreFriends(Database store, long player, long other) => store.Has($"SELECT 1 FROM tie WHERE sn = {player} AND other = {other} AND type = {Friend}");

    public static List<long> Of(Call call, long player) =>
        call.Store.Rows($"SELECT other FROM tie WHERE sn = {player} AND type = {Friend}", static row => row.GetInt64(0));
}
