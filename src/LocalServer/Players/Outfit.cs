using GameLib.Wire;
using static GameLib.Wire.EEnumsAvatar;

namespace GameLib.LocalServer;

/// <summary>What an avatar wears and dances, by the letters that requests use for the places.</summary>
internal static class Outfit
{
    /// <summary>Takes off items whose rental has ended. They stay in the closet, as the clock may only be ahead for a moment.</summary>
    public static void TakeOffEnded(this Call call)
    {
        var ended = call.Store.Rows($"SELECT id FROM belonging WHERE sn = {call.Player} AND until > 0 AND until <= {call.Now}", static row => row.GetInt32(0));
        if (ended.Count > 0) call.TakeOff(ended);
    }

    /// <summary>Takes items off wherever they are worn.</summary>
    public static void TakeOff(this Call call, List<int> ids)
    {
        var look = call.Avatar(call.Player);
        var places = Things(look).Where(thing => ids.Contains(thing.Id)).Select(static thing => thing.Place).ToList();
        if (places.Count == 0) return;
        foreach (var place in places) Wear(ref look, place, 0);
        call.Dress(look);
    }

    /// <summary>Puts an item on, or for 0 takes one off. Returns false for a letter that names no place.</summary>
    public static bool Wear(ref SAvatarInfo look, string place, int id)
    {
        switch (place)
        {
            case DANCE_X: look.x = id; return true;
            case DANCE_Y: look.y = id; return true;
            case DANCE_Z: look.z = id; return true;
            case EMOTION: look.v = id; return true;
        }
        if (!enumParts.TryGetValue(place, out var part)) return false;
        look.Replace(part, id);
        return true;
    }

    public static (string Place, int Id)[] Things(SAvatarInfo look) =>
    [
        .. enumParts.Select(place => (place.Key, look.PartsToFiledValue(place.Value))),
        (DANCE_X, look.x), (DANCE_Y, look.y), (DANCE_Z, look.z), (EMOTION, look.v),
    ];
}
