/*
 * Turns an item's screen or a kind of mission into the screen to open, falling back to the front
 * page where a gate is closed. Both public methods end in UnloadMenu, which takes the open screen
 * away before its callback opens the next.
 */
using static GameLib.EMAIN_UI_TYPE;

namespace GameLib;

/// <summary>Leads from the open screen to where something is done or won.</summary>
public partial class CanvasMain
{
    /// <summary>To the screen where an item is obtained.</summary>
    public void GoToPlace(EMAIN_UI_TYPE type)
    {
        // An open tailor shop fails the guard and falls to the last arm, so only a closed one is
        // refused.
        var isOpen = type switch
        {
            SUPPORT_PACK => MenuGate.SupportPack.Try(),
            TAILOR_SHOP when !MenuGate.TailorShop.IsOpen => Refuse(),
            _ => true,
        };
        Go(isOpen ? type : MAIN);
    }

    /// <summary>To the screen where a mission is done.</summary>
    public void GoToMissionPlace(EMissionType type)
    {
        switch (type)
        {
            case EMissionType.ObtainHeart or EMissionType.Trade or EMissionType.StarSquareObtainHeart:
                // The street is a scene outside the menu, so it is opened directly and not through
                // Go.
                UnloadMenu(static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET));
                break;
            case EMissionType.UseDen or EMissionType.AssemblyBlueprint or EMissionType.ObtainFashionPoint:
                Go(MenuGate.TailorShop.Try() ? TAILOR_SHOP : MAIN);
                break;
            case EMissionType.UseToken or EMissionType.ObtainParts or EMissionType.UseSupportPack:
                Go(MenuGate.SupportPack.Try() ? SUPPORT_PACK : MAIN);
                break;
            case EMissionType.ContestRegistration:
                Go(MenuGate.Contest.Try() ? CONTEST : MAIN);
                break;
            default:
                Go(PlaceOf(type));
                break;
        }
    }

    /// <summary>
    /// The block missions are matched as a range, from RemoveRedBlock to MixBomb inclusive, so a
    /// value placed between them in the enum also leads to GAME_START. Kinds not named here lead to
    /// the front page.
    /// </summary>
    private static EMAIN_UI_TYPE PlaceOf(EMissionType type) => type switch
    {
        EMissionType.UserLevel or EMissionType.PuzzleStage or EMissionType.PuzzleChallenge or EMissionType.ObtainDen
            or (>= EMissionType.RemoveRedBlock and <= EMissionType.MixBomb) => GAME_START,
        EMissionType.UserGrade => LICENSE_CENTER,
        EMissionType.FriendCount or EMissionType.FriendPresent or EMissionType.SendFriendPresent => FRIEND,
        EMissionType.ChallengeEventStage or EMissionType.ClearEventStage or EMissionType.NpcBattleWin or EMissionType.ClearEventTower => EVENT_TOWER,
        EMissionType.PlayBattleRoyal or EMissionType.PlayPvP => PVP_MENU,
        _ => MAIN,
    };

    /// <summary>
    /// Returns false so that a switch arm can give the notice and its answer in one expression.
    /// </summary>
    private static bool Refuse()
    {
        MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
        return false;
    }

    /// <summary>
    /// SetUIActive must wait for the callback, since UnloadMenu clears loadSceneName only after the
    /// fade, just before running it.
    /// </summary>
    private void Go(EMAIN_UI_TYPE type) => UnloadMenu(() => SetUIActive(type));
}
