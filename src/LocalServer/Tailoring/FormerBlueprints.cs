using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Replaces blueprints of items that are no longer sewn by the items themselves, also those in the making.</summary>
internal static class FormerBlueprints
{
    public static void Exchange(Call call)
    {
        foreach (var id in call.Belongings().Where(id => ItemNumber.IsBlueprint(id) && !call.Rules.HasBlueprint(id)))
        {
            if (call.Rules.Parts.ContainsKey(id - ItemNumber.BlueprintOffset)) call.Own(id - ItemNumber.BlueprintOffset);
            call.Store.Run($"DELETE FROM belonging WHERE sn = {call.Player} AND id = {id}");
            if (Tailor.Makings(call).Find(making => making.Blueprint == id) is { } making) Tailor.Remove(call, making.Room);
        }
    }
}
