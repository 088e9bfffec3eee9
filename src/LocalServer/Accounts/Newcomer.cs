/*
 * Builds a new player in one pass: the row first, then starting goods, clothes, first quest,
 * welcome mail and missions, all of which work on the call.Player set right after the insert.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Makes new players, with everything that they begin with.</summary>
internal static class Newcomer
{
    /// <summary>Creates a player, and goes on with the call as that player.</summary>
    public static void Join(this Call call, string nick, string sex, int skin, int push, int outfit = 0)
    {
        var look = new SAvatarInfo { k = skin };
        call.Store.Run($"INSERT INTO player (nick, sex, look, push, hearted, seen) VALUES ({nick}, {sex}, '', {push}, {call.Now}, {call.Now})");
        // Must follow the insert directly, since any later insert would change this number.
        call.Player = call.Store.Number($"SELECT last_insert_rowid()");
        foreach (var start in call.Rules.Rows<StartRow>("server.tableStart"))
        {
            // Rows marked "p" go to both sexes.
            if (start.sex != "p" && start.sex != sex) continue;
            if (call.Give((EPresentType)start.type, start.value)) Outfit.Wear(ref look, start.wear, start.value);
        }
        foreach (var part in StarterLooks.Of(sex == "m", outfit))
        {
            // The start table may have given this part already.
            if (!call.Owns(part)) call.Give(EPresentType.PARTS, part);
            Outfit.Wear(ref look, call.Rules.Parts[part].parts!, part);
        }
        // The row was inserted with an empty look, and only this stores the real one.
        call.Dress(look);
        call.BeginQuest(1);
        Mails.Send(call, call.Player, MailKind.Gift, new SObtain(EPresentType.RUBY, call.Rules.Economy.WelcomeRuby), "inbox_welcome", 0);
        TimeMissionRequests.Renew(call);
        DailyMissionRequests.Renew(call);
    }
}
