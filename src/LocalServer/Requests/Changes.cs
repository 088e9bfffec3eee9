using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>How often a player's record was changed by now, and before the action that is told of.</summary>
internal readonly record struct Changes(long Since, long Now)
{
    public bool IsNone => Now == Since;

    /// <summary>Zeros for nobody.</summary>
    public static Changes Of(Database store, long player)
    {
        var now = store.Number($"SELECT changes FROM player WHERE sn = {player}");
        return new Changes(now, now);
    }

    /// <summary>Has a player's game look for what nothing tells of.</summary>
    public RecvChanges Untold => new(Now, Now, null);

    /// <summary>Ends with what has been done by now.</summary>
    public Changes UpTo(Database store, long player) => this with { Now = Of(store, player).Now };

    /// <summary>Puts the numbers beside an answer. Whoever isn't signed in needs none.</summary>
    public Dictionary<string, string> WriteTo(Dictionary<string, string> headers)
    {
        if (Now == 0) return headers;
        headers[ApiHeaders.Changes] = Now.ToString(CultureInfo.InvariantCulture);
        headers[ApiHeaders.ChangesBefore] = Since.ToString(CultureInfo.InvariantCulture);
        return headers;
    }
}
