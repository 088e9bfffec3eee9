using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Which names players may have.</summary>
internal static class Nickname
{
    private const int Taken = 10201;

    /// <summary>Refuses a name that breaks the rules or that somebody else has.</summary>
    public static void Check(Call call, string nick)
    {
        Refusal.Unless(nick.Length is >= NicknameLength.Least and <= NicknameLength.Most);
        Refusal.Unless(!nick.AsSpan().ContainsAnyExcept(call.Rules.NicknameLetters));
        Refusal.Unless(!call.Rules.Rows<SSNickNameFilter>("gamedata.table_nick_name_slang_filter").Exists(row => row.IsIn(nick)));
        // The name of a player who has left for good is free at once. It is replaced by one that no player can choose.
        call.Store.Run($"UPDATE player SET nick = '-' || sn WHERE nick = {nick} AND leaves > 0 AND leaves <= {call.Now}");
        Refusal.Unless(!call.Store.Has($"SELECT 1 FROM player WHERE nick = {nick} AND sn <> {call.Player}"), Taken);
    }
}
