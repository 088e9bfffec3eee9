/*
 * Turns a room type or a nickname into text for the player.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Live;

public static class GameStringHelper
{
    public static string GetMatchTypeName(ENetRoomType _match_type) =>
        LiveKind.Of(_match_type) is { } kind ? LanguageDataTable.GetSystemLanguage(kind.Name) : "NotDefined";

    /// <summary>
    /// The dots come on top of the permitted length.
    /// </summary>
    public static string AbbreviateNickname(string _nickname) =>
        _nickname.Length <= NicknameLength.Most ? _nickname : $"{_nickname.AsSpan(0, NicknameLength.Most)}...";
}
