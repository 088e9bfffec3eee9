using System.Runtime.CompilerServices;

namespace GameLib;

/// <summary>
/// Connects the hooks of the lower layers with the parts above that answer them. The hooks hold no state and are shared by all worlds.
/// </summary>
internal static class Wiring
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static PlayerInfo Player => PlayerInfo.Instance;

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
        CommonModulesInstance.woken = static root => _ = (root.invitationAgent, root.notificationCore);
        CommonModulesInstance.entries[ESCENE_TYPE.MAIN] = MainEntry.LoadMain;
        CommonModulesInstance.entries[ESCENE_TYPE.STREET] = StarSquareManager.SetAvatarWorld;
    }

    private static void ConnectWindows()
    {
        EscapeManager.isHeld = static () => StoryManager.instance != null;
        EscapeManager.isInLesson = static () => TutorialGuide.IsHolding;
        (TutorialManager.isRunning, TutorialManager.isGuidingPlay, TutorialManager.comes) = (static () => TutorialGuide.IsTeaching, static () => TutorialGuide.IsGuidingPlay, TutorialGuide.Begin);
        EscapeManager.asked = TomorrowReward.Show;
        UIMainTop.ways[EPresentType.DEN] = ANetManager.reactions[ApiError.NotEnoughDen] = static () => Ui.denBuyWindow.Show();
        UIMainTop.ways[EPresentType.HEART] = ANetManager.reactions[ApiError.NoHeart] = static () => Ui.heartBuyWindow.Show();
        UIMainTop.ways[EPresentType.EVENT_TICKET] = static () => Ui.eventTicketBuy.OnEnter();
        UIMainTop.dayBegan = static () => ContentInfo.Instance.eventTower.Renew();
        WardrobePartsBuy.openShop = static part => Ui.clothBuy.Set(part);
        UIMainTop.openOption = static () => Ui.option.Show();
        CanvasMain.changed = static place => Ui.chatPresenter.displayBoardPopup.ShowPopup(place?.BoardHeight != null, new(0, place?.BoardHeight ?? 0));
        SCollection.completed = static (collections, rewards) => Ui.collectionPop.Set(collections, rewards);
        ANetManager.reactions[ApiError.PriceChanged] = GamePriceInfo.Renew;
        ANetManager.reactions[ApiError.TooEarlyForAdvert] = AdsManager.RefreshAdvState;
        AdsManager.makeFilm = static canvas => canvas.AddPart(new AdvertFilm()).Fill().Hidden();
    }

    private static void ConnectPlays()
    {
        PuzzleGamePresenter.offerAgain = static declined => Ui.gameStart.SetAgain(declined);
        PuzzleGamePresenter.offerStage = static stage =>
        {
            Ui.gameStart.Set(stage, 0, EChallengeRule.None);
            Ui.gameStart.FollowResult();
        };
        PuzzleRival.royalStage = static () => CommonModulesInstance.instance.pvpBattleRoyal.currBattleRoyalStage;
        PuzzleRival.royalDancers = static () => CommonModulesInstance.instance.pvpBattleRoyal.battleRoyalAliveUsers;
        LiveSession.heard = static (channel, line) =>
        {
            if (Ui.chatPresenter.GetChannelType() != channel) return;
            Ui.chatPresenter.PushMsgInQueue(new SChatMsgInfo(SChatMsgInfo.MsgType.Channel_User, line.Sn, line.Nick ?? "", line.Grade, line.ChatMsg ?? "", line.Emoticon));
        };
        PuzzleGamePresenter.resulted = static () => Ui.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        PlayRequests.operators[EPuzzlePlayType.Normal] = static () => NormalGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.License] = static () => LicenseGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.Event] = static () => EventGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.MasterChallenge] = static () => MasterGameOperator.instance;
        PlayRequests.operators[EPuzzlePlayType.WorldBoss] = static () => WorldBossGameOperator.instance;
        PuzzleRival.persons[EPuzzlePlayType.WorldBoss] = static () => WorldBossDataTable.GetWorldBossAvatarInfo(ContentInfo.Instance.worldBoss.currBossID);
        PuzzleRival.persons[EPuzzlePlayType.PvP1_1] = static () =>
            CommonModulesInstance.instance.pvpDuel.dualOtherSnList is [var opponent, ..] ? OtherInfo.instance.GetDirectOtherInfo(opponent).avatar : null;
    }

    private static void Forget()
    {
        Player.Initialized();
        ContentInfo.Instance.Initialized();
        Ui.chatPresenter.Reset();
        CommonModulesInstance.instance.netRoomConnector.Disconnect();
        CommonModulesInstance.instance.netDuelConnector.Disconnect();
        ANetManager.Instance.Init();
    }
}
