using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Requests for the player's clothes and outfit.</summary>
internal static class ClosetRequests
{
    /// <summary>
    /// The letters of an outfit's three places for dances. Every dance fits into each of them, though the table of motions only names the
    /// first.
    /// </summary>
    private const string Dances = "xyz";

    /// <summary>The letter of an outfit's place for a gesture, by which the table of motions also marks gestures.</summary>
    private const string Gesture = "v";

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetParts.Req, FNetProtocol.GetParts.Ack>(Clothes)
        .On<FNetProtocol.GetMotion.Req, FNetProtocol.GetMotion.Ack>((call, _) => new() { owns = call.Belongings().FindAll(ItemNumber.IsMotion) })
        .On<FNetProtocol.PutOnClothes.Req, FNetProtocol.PutOnClothes.Ack>(PutOn);

    private static FNetProtocol.GetParts.Ack Clothes(Call call, FNetProtocol.GetParts.Req request)
    {
        call.TakeOffEnded();
        return new()
        {
            owns = call.Belongings().FindAll(ItemNumber.IsPart),
            rents = call.Store.Rows(
                $"SELECT id, until FROM belonging WHERE sn = {call.Player} AND until > {call.Now}",
                static row => new SClothRentInfo(row.GetInt32(0), row.GetInt64(1))),
        };
    }

    private static FNetProtocol.PutOnClothes.Ack PutOn(Call call, FNetProtocol.PutOnClothes.Req request)
    {
        Refusal.Unless(!request.putOn.Contains(null));
        var look = call.Avatar(call.Player);
        foreach (var (place, id) in request.putOn.Select(static item => (item.parts, item.clothId)))
        {
            Refusal.Unless(id == 0 || call.Has(id) && Fits(call, place, id));
            Refusal.Unless(Outfit.Wear(ref look, place, id));
        }
        call.Dress(look);
        return new() { avatar = look };
    }

    /// <summary>Whether this player can wear an item in that place.</summary>
    public static bool Fits(Call call, string place, int id)
    {
        if (ItemNumber.IsMotion(id))
        {
            var kind = call.Rules.Rows<SAvatarMotion>("avatar_motion.tableAvatarMotion").Find(row => row.partsID == id).parts;
            return kind == Gesture ? place == Gesture : Dances.Contains(place, StringComparison.Ordinal);
        }
        var part = call.Rules.Parts.GetValueOrDefault(id);
        return part.parts == place && (part.gender == "p" || part.gender == call.Sex());
    }
}
