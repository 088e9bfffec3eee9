using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The places of an avatar, by the letters that travel.</summary>
internal static class Outfit
{
    private const string places = "fhjpsrugncwtiaxyzv";

    /// <summary>Takes things off wherever they are worn.</summary>
    public static void TakeOff(this Call call, List<int> ids)
    {
        var look = call.Avatar(call.Player);
        var worn = false;
        foreach (var place in places)
        {
            if (!ids.Contains(At(look, place))) continue;
            Wear(ref look, place.ToString(), 0);
            worn = true;
        }
        if (worn) call.Dress(look);
    }

    private static int At(SAvatarInfo look, char place) => place switch
    {
        'f' => look.f,
        'h' => look.h,
        'j' => look.j,
        'p' => look.p,
        's' => look.s,
        'r' => look.r,
        'u' => look.u,
        'g' => look.g,
        'n' => look.n,
        'c' => look.c,
        'w' => look.w,
        't' => look.t,
        'i' => look.i,
        'a' => look.a,
        'x' => look.x,
        'y' => look.y,
        'z' => look.z,
        _ => look.v,
    };

    /// <summary>Puts something on, or takes it off with 0. False for a letter that names no place.</summary>
    public static bool Wear(ref SAvatarInfo look, string place, int id)
    {
        switch (place)
        {
            case "f": look.f = id; break;
            case "h": look.h = id; break;
            case "j": look.j = id; break;
            case "p": look.p = id; break;
            case "s": look.s = id; break;
            case "r": look.r = id; break;
            case "u": look.u = id; break;
            case "g": look.g = id; break;
            case "n": look.n = id; break;
            case "c": look.c = id; break;
            case "w": look.w = id; break;
            case "t": look.t = id; break;
            case "i": look.i = id; break;
            case "a": look.a = id; break;
            case "x": look.x = id; break;
            case "y": look.y = id; break;
            case "z": look.z = id; break;
            case "v": look.v = id; break;
            default: return false;
        }
        return true;
    }
}
