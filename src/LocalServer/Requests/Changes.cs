using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The numbers of the last change to a player's record, and of the last one before this action.</summary>
internal readonly record struct Changes(long Since, long Now)
{
    public bool IsNone => Now == Since;

    /// <summary>The numbers for a player; zeros for nobody.</summary>
    public static Changes Of(Database store, long player)
    {
        var now = store.Number($"SELECT changes FROM player WHERE sn = {player}");
        return new Changes(now, now);
    }

    /// <summary>Has a player's game fetch changes that no answer reports.</summary>
    public RecvChanges Untold => new(Now, Now, null);

    /// <summary>The range of changes up to now.</summary>
    public Changes UpTo(Database store, long player) => this with { Now = Of(store, player).Now };

    /// <summary>Adds the numbers of the changes to an answer's headers, if somebody is signed in.</summary>
    public Dictionary<string, string> WriteTo(Dictionary<string, string> headers)
    {
        if (Now == 0) return headers;
        headers[ApiHeaders.Changes] = Now.ToString(CultureInfo.InvariantCulture);
        headers[ApiHeaders.ChangesBefore] = Since.ToString(CultureInfo.InvariantCulture);
        return headers;
    }
}
