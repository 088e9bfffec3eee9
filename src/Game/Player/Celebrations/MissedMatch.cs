using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The result of a match from which the player was cut off. The server sends it with the profile until the player has read it.</summary>
public sealed class MissedMatch
{
    /// <summary>When the last match that was shown ended. Late answers may still contain that match.</summary>
    private long told;

    public SMissedMatch Last { private get; set; }

    /// <summary>Queues the result to be shown, once for each match.</summary>
    public void Tell()
    {
        var match = Last;
        if (match.at == 0 || match.at == told) return;
        told = match.at;
        Celebrations.Add(Celebration.Missed, seen =>
        {
            CommonUIInstance.instance.popup.SetPopup(TextOf(match), () => ANetManager.ForgetMissedMatch(match.at));
            seen();
        });
    }

    private static string TextOf(SMissedMatch match) => LanguageDataTable.GetSystemLanguage((ENetRoomType)match.type switch
    {
        ENetRoomType.BattleRoyal or ENetRoomType.BattleRoyal_Bot => "SYS_POPUP_MISSED_BATTLE",
        _ => match.rank == 1 ? "SYS_POPUP_MISSED_DUEL_WON" : "SYS_POPUP_MISSED_DUEL_LOST",
    }).With(match.rank);
}
