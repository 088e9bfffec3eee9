using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Live;

public static class GameStringHelper
{
    public static string GetMatchTypeName(ENetRoomType _match_type) => _match_type switch
    {
        ENetRoomType.Duel_Ranking => LanguageDataTable.GetSystemLanguage("SYS_TEXT_DUEL_RANKING"),
        ENetRoomType.Duel_Friendly => LanguageDataTable.GetSystemLanguage("SYS_TEXT_DUEL_FRIENDLY"),
        ENetRoomType.BattleRoyal_Bot or ENetRoomType.BattleRoyal => LanguageDataTable.GetSystemLanguage("SYS_TEXT_BATTLE_ROYAL"),
        _ => "NotDefined",
    };

    public static string AbbreviateNickname(string _nickname) =>
        _nickname.Length <= NicknameLength.Most ? _nickname : $"{_nickname.AsSpan(0, NicknameLength.Most)}...";
}
