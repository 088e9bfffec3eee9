using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>The main menu of a player whom the server has nothing new for.</summary>
public abstract class MenuFixture : GameFixture
{
    protected MenuFixture()
    {
        Server = new FakeServer().On((Bedges.Req _) => new Bedges.Ack())
            .On((LevelInquiry.Req _) => new LevelInquiry.Ack { lvl = 1 }).On((FashionLevelInquiry.Req _) => new FashionLevelInquiry.Ack { fLvl = 1 })
            .On((EventPackSetAttainState.Req _) => new EventPackSetAttainState.Ack())
            .On((LicenseCurrent.Req _) => new LicenseCurrent.Ack { target = 2, phase = 1, stage = 1 })
            .On((GetFriendInfo.Req _) => new GetFriendInfo.Ack())
            .On((GetMailInfo.Req _) => new GetMailInfo.Ack())
            .On((ContestList.Req _) => new ContestList.Ack()).On((GetTopRanker.Req _) => new GetTopRanker.Ack())
            .On((GetOneVsOneRecord.Req _) => new GetOneVsOneRecord.Ack()).On((GetPlayerBalance.Req _) => new GetPlayerBalance.Ack())
            .On((MasterChallengeInfo.Req _) => new MasterChallengeInfo.Ack { expireAt = long.MaxValue });
        GameScenes.Define(World.Scenes);
        // Creates the interface, which knows where the pictures are.
        _ = Ui;
    }

    private protected FakeServer Server { get; }

    protected static CanvasMain Menu => CanvasMain.instance!;

    protected static CommonUIInstance Ui => CommonUIInstance.instance;

    protected static bool IsFrontPage => CanvasMain.instance is { loadSceneName: "" } && FrontPage.instance is { buttons.Object.IsVisible: true }
        && MainManager.sceneStete.CurrentValue == ESceneStete.Idle;

    protected static void SetLevel(int level) =>
        PlayerInfo.Instance.avatar.SetExp(Enumerable.Range(0, 100_000).First(exp => LevelDataTable.GetUserLevelFromExp(exp) == level));

    /// <summary>The visible texts of a part of the screen.</summary>
    protected static IEnumerable<string> TextsOf(Component part) =>
        part.Object.AllBelow<Label>().Where(static label => label.Object.IsVisible).Select(static label => label.Text);

    /// <summary>Reports that a rival was found for a duel. In the launcher, where the player isn't online, it does nothing.</summary>
    protected static void MeetRival()
    {
        if (ANetManager.Instance.isOnline)
        {
            CommonModulesInstance.instance.pvpDuel.live.client.Receive(new AckPvpGameState(
                1, (byte)ENetRoomType.Duel_Friendly, (sbyte)EDuelConnectState.MatchSuccess, ANetManager.Instance.unixTimeStamp, 0, new Dictionary<long, bool> { [5] = true }, null, 1));
        }
    }

    /// <summary>Goes to a place of the menu, and waits until it answers.</summary>
    protected void Open(EMAIN_UI_TYPE place)
    {
        Menu.SetUIActive(place);
        Until(static () => Menu.loadSceneName.Length > 0 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
    }

    /// <summary>Comes from another scene, reads every message, and waits for the front page.</summary>
    protected void Enter()
    {
        ANetManager.Instance.playerSession.token = "token";
        KnowTheStories();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(() =>
        {
            if (Ui.popup.IsOpen) Ui.popup.btnSingleOk.Click();
            return IsFrontPage && !Ui.isSceneLoading;
        });
    }

    protected void Until(Func<bool> condition) => Until(condition, "the menu went on");
}
