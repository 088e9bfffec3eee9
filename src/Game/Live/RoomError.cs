namespace GameLib;

/// <summary>How the errors of the room server are told.</summary>
public static class RoomError
{
    public static string TextOf(sbyte code) => LanguageDataTable.GetSystemLanguage(code switch
    {
        -99 => "NETROOM_ERROR_M99",
        >= 1 and <= 4 or >= 11 and <= 13 => $"NETROOM_ERROR_{code}",
        _ => "NETROOM_ERROR_UNDEFINED",
    });
}
