using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>How a match ended from which the player was cut off. The server names it with the profile, until the player has read of it.</summary>
public sealed class MissedMatch
{
    /// <summary>When the last match ended that was told. Older answers may still name it.</summary>
    private long told;

    public SMissedMatch Last { private get; set; }

    /// <summary>Tells of it as soon as it can be read, once.</summary>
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
