using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The garments, motions and blueprints that the asking player owns or rents.</summary>
internal static class Closet
{
    public static void Own(this Call call, int id) =>
        call.Store.Run($"INSERT INTO belonging VALUES ({call.Player}, {id}, 0) ON CONFLICT DO UPDATE SET until = 0");

    /// <summary>Rents a thing, or extends its rental. What is owned for good stays so.</summary>
    public static void Rent(this Call call, int id, int seconds) =>
        call.Store.Run(
            $"""
            INSERT INTO belonging VALUES ({call.Player}, {id}, {call.Now + seconds})
            ON CONFLICT DO UPDATE SET until = CASE until WHEN 0 THEN 0 ELSE max(until, {call.Now}) + {seconds} END
            """);

    /// <summary>Whether the player owns or rents the item now.</summary>
    public static bool Has(this Call call, int id) =>
        call.Store.Has($"SELECT 1 FROM belonging WHERE sn = {call.Player} AND id = {id} AND (until = 0 OR until > {call.Now})");

    public static bool Owns(this Call call, int id) => call.Store.Has($"SELECT 1 FROM belonging WHERE sn = {call.Player} AND id = {id} AND until = 0");

    /// <summary>Whether the player has no use for a blueprint, because it or its garment is owned.</summary>
    public static bool IsPastUse(this Call call, int blueprint) => call.Owns(blueprint) || call.Owns(blueprint - ItemNumber.BlueprintOffset);

    /// <summary>The numbers of everything owned for good, the lowest first. The game lists things of the same grade in this order.</summary>
    public static List<int> Belongings(this Call call) =>
        call.Store.Rows($"SELECT id FROM belonging WHERE sn = {call.Player} AND until = 0 ORDER BY id", static row => row.GetInt32(0));
}
