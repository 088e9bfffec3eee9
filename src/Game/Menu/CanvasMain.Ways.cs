using GameLib.Foundation;
using GameLib.Wire;
using static GameLib.Menu.EMAIN_UI_TYPE;

namespace GameLib.Menu;

/// <summary>Goes from the open screen to the place where a mission is done or an item obtained.</summary>
public partial class CanvasMain
{
    /// <summary>The page that the item shop opens with next time.</summary>
    public EItemShopType firstShelf { get; set; } = EItemShopType.PackageShop;

    /// <summary>The page on which the next screen opens; null for its first one.</summary>
    internal int? firstPage { get; set; }

    /// <summary>Set by a screen with unsaved changes: it asks about them and then goes on, or stays.</summary>
    public Action<Action>? asksFirst { get; set; }

    /// <summary>Set by a screen that can also keep its changes without a question, for when there is no time for one.</summary>
    public Action? keepsChanges { get; set; }

    /// <summary>Opens the screen where an item is obtained.</summary>
    /// <param name="type">The screen.</param>
    /// <param name="shelf">The page of the item shop; ignored for other screens.</param>
    /// <param name="prepare">Prepares what the screen shows first. It doesn't run if the player stays because of unsaved changes.</param>
    public void GoToPlace(EMAIN_UI_TYPE type, EItemShopType shelf = EItemShopType.BlackMarket, Action? prepare = null)
    {
        if (type == TAILOR_SHOP && !MenuGate.TailorShop.IsOpen)
        {
            LeaveFor(() =>
            {
                MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
                SetUIActive(MAIN);
            });
        }
        else
        {
            Go(type, type == SUPPORT_PACK ? MenuGate.SupportPack : default, () =>
            {
                if (type == ITEM_SHOP) firstShelf = shelf;
                prepare?.Invoke();
            });
        }
    }

    /// <summary>Opens the front page, with the table of fashion levels over the player's card.</summary>
    public void GoToFashionLevels() => LeaveFor(() =>
    {
        SetUIActive(MAIN);
        SetUIActive(FASHION_LEVELS);
    });

    /// <summary>Opens the screen where a mission is done.</summary>
    public void GoToMissionPlace(EMissionType type)
    {
        switch (type)
        {
            case EMissionType.ObtainHeart or EMissionType.Trade or EMissionType.StarSquareObtainHeart:
                LeaveFor(static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET));
                break;
            case EMissionType.UseDen when !MenuGate.TailorShop.IsOpen:
                GoToPlace(ITEM_SHOP);
                break;
            case EMissionType.ObtainFashionPoint when !MenuGate.TailorShop.IsOpen:
                Go(SUPPORT_PACK, MenuGate.SupportPack);
                break;
            case EMissionType.UseDen or EMissionType.AssemblyBlueprint or EMissionType.ObtainFashionPoint:
                Go(TAILOR_SHOP, MenuGate.TailorShop);
                break;
            case EMissionType.UseToken or EMissionType.ObtainParts or EMissionType.UseSupportPack:
                Go(SUPPORT_PACK, MenuGate.SupportPack);
                break;
            case EMissionType.ContestRegistration:
                Go(CONTEST, MenuGate.Contest);
                break;
            default:
                Go(PlaceOf(type));
                break;
        }
    }

    private static EMAIN_UI_TYPE PlaceOf(EMissionType type) => type switch
    {
        EMissionType.UserLevel or EMissionType.PuzzleStage or EMissionType.PuzzleChallenge or EMissionType.ObtainDen or EMissionType.NpcBattleWin => GAME_START,
        EMissionType.UserGrade => LICENSE_CENTER,
        EMissionType.FriendCount or EMissionType.FriendPresent or EMissionType.SendFriendPresent => FRIEND,
        EMissionType.ChallengeEventStage or EMissionType.ClearEventStage or EMissionType.ClearEventTower => EVENT_TOWER,
        EMissionType.PlayBattleRoyal or EMissionType.PlayPvP => PVP_MENU,
        _ => MissionSets.InPlays.Contains(type) ? GAME_START : MAIN,
    };

    /// <summary>
    /// Goes to a place of the menu, or to the front page if the player's level hasn't unlocked the place yet. The notice about that comes
    /// last, because leaving a screen closes all notices.
    /// </summary>
    private void Go(EMAIN_UI_TYPE type, MenuGate gate = default, Action? prepare = null) => LeaveFor(() =>
    {
        prepare?.Invoke();
        SetUIActive(gate.Try() ? type : MAIN);
    });

    private void LeaveFor(Action next)
    {
        var from = this.Stay;
        if (asksFirst is { } ask) ask(() => UnloadMenu(next, from));
        else UnloadMenu(next);
    }
}
