/*
 * Turns an error code into localized text: 4 uses NETROOM_ERROR_4, while an unlisted 7 falls back
 * to NETROOM_ERROR_UNDEFINED.
 */
using GameLib.Foundation;

namespace GameLib.Live;

/// <summary>The texts of the room server's errors.</summary>
public static class RoomError
{
    public static string TextOf(sbyte code) => LanguageDataTable.GetSystemLanguage(code switch
    {
        -99 => "NETROOM_ERROR_M99",
        >= 1 and <= 4 or >= 11 and <= 13 => $"NETROOM_ERROR_{code}",
        _ => "NETROOM_ERROR_UNDEFINED",
    });
}
