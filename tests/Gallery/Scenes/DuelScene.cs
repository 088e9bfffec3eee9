/*
 * Plays a duel from the menu to the result by feeding the client the messages a server would send.
 * Build prepares the player, the purse and a transport that accepts everything, then opens the
 * main scene and walks to the lobby. From there Say announces each change of the duel's state,
 * while other steps hand in the rival's attacks and the final result. The order matters: the match
 * must be made before the puzzle is let in, and the intro must pass before anybody scores.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>A whole duel with one of the game's own characters, from the menu to the result. The steps stand in for the server.</summary>
public sealed class DuelScene : TestScene
{
    /// <summary>
    /// These numbers identify the two players in each message; they must agree with the peer that
    /// is set after the match.
    /// </summary>
    private const long Me = 0, Rival = -2;

    /// <summary>How many seconds after the server's message the client begins the play.</summary>
    private const int IntroSeconds = 20;

    /// <summary>How long a duel is played.</summary>
    private const int PlaySeconds = 120;

    private static PvpDuel Duel => CommonModulesInstance.instance.pvpDuel;

    /// <summary>
    /// Messages take their times from the client's own clock, so the intro and the end fall where
    /// the client expects them.
    /// </summary>
    private static long Now => ANetManager.Instance.unixTimeStamp;

    public override void Build()
    {
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3, h = 20200202, j = 20300301, p = 20400301, s = 20500301 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, h = 4, hMax = 5, hRemain = 600 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        // Replaced before a scene opens, so that no screen sends its requests elsewhere.
        ANetManager.Instance.transport = new Yes();
        ContentInfo.Instance.inApp.isPamphletView = false;
        // Reading the instance creates the interface.
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        // Scenes are opened by name, so they must be defined first.
        GameScenes.Define(scenes);
        Step("the front page", () =>
        {
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.Normal;
            scenes.Open("02.Main");
        }, static () => BattleRoyalScene.IsMenuOpen);
        Step("the ways to play against others", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.PVP_MENU));
        Step("the lobby", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.PVP_ONE_VS_ONE));
        // Waits for the scene the menu is loading, since the messages that follow are meant for
        // the lobby.
        Step("is there", static () => { }, () => scenes.Find(CanvasMain.instance!.loadSceneName) != null);
        Step("somebody is looked for", static () => Say(EDuelConnectState.MatchRegist));
        Step("and found", static () =>
        {
            Say(EDuelConnectState.MatchSuccess);
            // By itself, the game would choose one of its characters at random.
            Duel.live.peers.Set([Rival]);
        }, static () => Duel.dualOtherSnList.Count == 1);
        Step("both face each other", static () => { });
        Step("while the puzzle loads", static () => { });
        Step("and is ready", static () => { });
        Step("the server lets them in", static () => Say(EDuelConnectState.PuzzlePlay));
        // One empty step for each second of the intro; the next step then expects the puzzle to be
        // at least Idle.
        for (var second = 0; second < IntroSeconds; second++) Step("the intro", static () => { });
        Step("the rival scores", static () => Duel.live.client.Receive(new AckPvpGamePlayerAttack(Rival, Me, 2, 0, 24_000, 0)),
            static () => PuzzleManager.instance.state.CurrentValue >= EPuzzleState.Idle);
        Step("and strikes", static () => { });
        Step("the player is ahead, and strikes back", static () =>
        {
            PuzzleManager.instance.curScore.Value += 38_250;
            BombsScene.GoOff(EBlockProductID.Rainbow, EBlockProductID.HCross1);
        });
        Step("the rival has a skill go off", static () => Duel.live.client.Receive(new AckPvpGamePlayerAttack(Rival, Me, 3, 1, 36_000, 0)));
        Step("and has dance time until the end", static () => Duel.live.client.Receive(new AckPvpOtherDanceTime(Now)));
        Step("time is up", static () =>
        {
            // Brings the end forward to this moment, so that the scene need not sit through all
            // 120 seconds.
            Duel.playDuelUntil.Value = Now;
            Say(EDuelConnectState.PuzzleEnd);
        });
        Step("the result", static () => Duel.live.client.Receive(new AckPvpGameResult([
            new SPvpGameResultInfo(Rival, 1, 124_000, 12, 7, 3, 0, 0, 0, 0, 0),
            new SPvpGameResultInfo(Me, 2, 98_500, 8, 11, 5, 30, 3, 400, 1000, 5),
        ])));
        Step("with thanks to both", static () => { }, static () => PuzzleManager.instance.state.CurrentValue == EPuzzleState.Result);
        Step("and what it has brought", static () => { });
    }

    /// <summary>
    /// Each message states the present time and an end 20 + 120 = 140 seconds later, and names both
    /// players as true.
    /// </summary>
    private static void Say(EDuelConnectState state) => Duel.live.client.Receive(new AckPvpGameState(
        1, (byte)ENetRoomType.Duel_Npc, (sbyte)state, Now, Now + IntroSeconds + PlaySeconds, new Dictionary<long, bool> { [Me] = true, [Rival] = true }, null, Stage: 1));

    /// <summary>A fake server that accepts every request, and gives empty answers.</summary>
    private sealed class Yes : IApiTransport
    {
        /// <summary>
        /// The task is already complete, so an answer is there as soon as it is asked for.
        /// </summary>
        public Task<ApiReply> Send(ApiCall call) => Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" }, "{}"u8.ToArray()));
    }
}
