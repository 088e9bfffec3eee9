using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>How often a player's record was changed by now, and before the action that is told of.</summary>
internal readonly record struct Changes(long Since, long Now)
{
    /// <summary>Zeros for nobody.</summary>
    public static Changes Of(Database store, long player)
    {
        var now = store.Number($"SELECT changes FROM player WHERE sn = {player}");
        return new Changes(now, now);
    }

    /// <summary>Says so on a player's connection. The next packet there is the one that tells of the changes.</summary>
    public RecvChanges Packet => new(Now, Since);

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
