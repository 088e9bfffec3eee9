/*
 * Fills static delegates and lookup tables, through which lower layers reach windows, operators
 * and player data without referring to them. Connect runs once, when the module is loaded, and
 * calls one method for each area: scenes, windows and plays. At that time no player or screen
 * needs to exist, because the instances are only looked up inside the lambdas, at each call.
 * Forget is different: it is handed over as a hook and later clears what belongs to the player who
 * leaves.
 */
using System.Runtime.CompilerServices;
using GameLib.Avatar;
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Missions;
using GameLib.Net;
using GameLib.Packs;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Plaza;
using GameLib.Progression;
using GameLib.Pvp;
using GameLib.Shops;
using GameLib.Social;
using GameLib.Tutorial;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>
/// Connects the hooks of the lower layers with the parts above that answer them. The hooks hold no state and are shared
/// by all worlds. Hooks of a screen are set where its scene is built.
/// </summary>
internal static class Wiring
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>
    /// The runtime calls this before other code of the module uses its methods or static fields, so
    /// nobody has to call it. An exception here would keep the whole module from being used, so
    /// nothing that can fail or needs a running game belongs here.
    /// </summary>
    [ModuleInitializer]
    internal static void Connect()
    {
        ResourcesLoader.readers = TableReaders.Default;
        AvatarDataTable.isPlayerMale = static () => Player.avatar.IsMale;
        SockClient.me = static () => (Player.avatar.GetNickname(), Player.avatar.GetGrade());
        GameMasterInstance.forget = Forget;
        ConnectScenes();
        ConnectWindows();
        ConnectPlays();
    }

    private static void ConnectScenes()
    {
        // The tuple is thrown away. What counts is that each module is read once as the root
        // wakes, so that none waits for its first use elsewhere.
        CommonModulesInstance.woken = static root => _ =
            (root.invitationAgent, root.notificationCore, root.pvpDuel, root.pvpBattleRoyal, root.Module(static () => new NewDay(), nameof(NewDay)));
        CommonModulesInstance.entries[ESCENE_TYPE.MAIN] = MainEntry.LoadMain;
        CommonModulesInstance.entries[ESCENE_TYPE.STREET] = StarSquareManager.SetAvatarWorld;
    }

    private static void ConnectWindows()
    {
        // Holds the escape key while a story runs or an invited player is entering a room.
        EscapeManager.isHeld = static () => StoryManager.instance != null || UIGameRoomInvitation.isEntering;
        EscapeManager.isInLesson = static () => TutorialGuide.IsHolding;
        TutorialManager.isRunning = static () => TutorialGuide.IsTeaching;
        TutorialManager.isGuidingPlay = static () => TutorialGuide.IsGuidingPlay;
        TutorialManager.comes = TutorialGuide.Begin;
        EscapeManager.asked = TomorrowReward.Show;
        UIMainPopup.isTooDear = static (kind, price) => Player.monetary.IsShownMore(new SObtain(kind, price));
        Balances.showWays = Shortage.ShowWays;
        // One delegate serves two cases: the player asks for more at the top bar, or the server
        // refuses for lack of it. Both open the same window. The event ticket below has only the
        // first way.
        UIMainTop.ways[EPresentType.DEN] = ANetManager.reactions[ApiError.NotEnoughDen] = static () => Ui.denBuyWindow.Show();
        UIMainTop.ways[EPresentType.HEART] = ANetManager.reactions[ApiError.NoHeart] = static () => Ui.heartBuyWindow.Show();
        ANetManager.reactions[ApiError.NotEnoughRubies] = static () =>
        {
            // The places where rubies can be had can only be opened from the menu.
            if (CanvasMain.instance != null) Ui.itemObtainPath.Set(EPresentType.RUBY);
        };
        UIMainTop.ways[EPresentType.EVENT_TICKET] = static () => Ui.eventTicketBuy.OnEnter();
        WardrobePartsBuy.openShop = static part => Ui.clothBuy.Set(part);
        UIMainTop.openOption = static () => Ui.option.Show();
        ChatPresenter.gifted = FrontPage.MailCame;
        SCollection.completed = static (collections, rewards) => Ui.collectionPop.Set(collections, rewards);
        // Event packs have prices of their own.
        ANetManager.reactions[ApiError.PriceChanged] = static () => ContentInfo.Instance.supportPack.RequestEventPackSchedule(GamePriceInfo.Renew);
        ANetManager.reactions[ApiError.TooEarlyForAdvert] = AdsManager.RenewAdvState;
        AdsManager.makeFilm = static canvas => canvas.AddPart(new AdvertFilm()).Fill().Hidden();
    }

    private static void ConnectPlays()
    {
        // A lambda rather than a value, so that the stage is read afresh at each call.
        PuzzleRival.royalStage = static () => CommonModulesInstance.instance.pvpBattleRoyal.currBattleRoyalStage;
        PuzzleRival.royalDancers = static () => CommonModulesInstance.instance.pvpBattleRoyal.battleRoyalAliveUsers;
        // The operator is chosen by the type of play. A new type that is started through
        // PlayRequests needs its entry here.
        PlayRequests.operators[EPuzzlePlayType.Normal] = static () => NormalGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.License] = static () => LicenseGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.Event] = static () => EventGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.MasterChallenge] = static () => MasterGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.WorldBoss] = static () => WorldBossGameOperator.instance;
        PuzzleRival.persons[EPuzzlePlayType.WorldBoss] = static () => WorldBossDataTable.GetWorldBossAvatarInfo(ContentInfo.Instance.worldBoss.currBossID);
        // Takes the first opponent only: [7, 9] gives the avatar of 7, and an empty list gives
        // null.
        PuzzleRival.persons[EPuzzlePlayType.PvP1_1] = static () =>
            CommonModulesInstance.instance.pvpDuel.dualOtherSnList is [var opponent, ..] ? OtherInfo.instance.GetDirectOtherInfo(opponent).avatar : null;
    }

    /// <summary>
    /// Runs through GameMasterInstance.forget. Modules and static fields outlive the player, so
    /// whatever they keep about one has to be reset here, or the next player would inherit it.
    /// </summary>
    private static void Forget()
    {
        // The launcher clears the records, when no screen reads them any more.
        Player.Leave();
        Ui.chatPresenter.Reset();
        // A static field, which no new scene or window would reset.
        UIGameRoomInvitation.isInvitationAutoReject = false;
        CommonModulesInstance.instance.netRoomConnector.Disconnect();
        CommonModulesInstance.instance.netDuelConnector.Disconnect();
        ANetManager.Instance.Init();
    }
}
