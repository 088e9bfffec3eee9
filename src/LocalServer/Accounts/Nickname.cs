using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Which names players may have.</summary>
internal static class Nickname
{
    private const int taken = 10201;

    /// <summary>Refuses a name that breaks the rules or that somebody else has.</summary>
    public static void Check(Call call, string nick)
    {
        Refusal.Unless(nick.Length is >= NicknameLength.Least and <= NicknameLength.Most);
        Refusal.Unless(!nick.AsSpan().ContainsAnyExcept(call.Rules.NicknameLetters));
        Refusal.Unless(!call.Rules.Rows<SSNickNameFilter>("gamedata.table_nick_name_slang_filter").Exists(row => row.IsIn(nick)));
        Refusal.Unless(!call.Store.Has($"SELECT 1 FROM player WHERE nick = {nick} AND sn <> {call.Player}"), taken);
    }
}
