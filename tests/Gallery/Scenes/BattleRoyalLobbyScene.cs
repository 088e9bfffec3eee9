/*
 * Sets up the player and a simulated city, opens the main scene and switches it to the battle
 * royal lobby. From there the steps feed messages straight into the room client and the battle
 * client, as if servers had sent them. The party comes first, then the state that waits for
 * others, then the growing list of players.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The lobby of the battle royal: a party, and then the wait for the others. The steps stand in for the servers.</summary>
public sealed class BattleRoyalLobbyScene : TestScene
{
    private const int Others = 30;

    private static PvpBattleRoyal Battle => CommonModulesInstance.instance.pvpBattleRoyal;

    public override void Build()
    {
        PlayerInfo.Instance.avatar.Setup(BusyCity.Dancer(4) with { nick = "별빛댄서" });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        ANetManager.Instance.transport = new BusyCity();
        ContentInfo.Instance.inApp.isPamphletView = false;
        // Clears the stored mark for the first explanation, which a later step expects to see and
        // closes.
        World.Current.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.BattleRoyalFirstHelpExplain), 0);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        Step("the front page", () => scenes.Open("02.Main"), static () => BattleRoyalScene.IsMenuOpen);
        Step("the lobby", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.BATTLE_ROYAL), () => scenes.Find(CanvasMain.instance!.loadSceneName) != null);
        Step("two have come", static () =>
        {
            // The schedule runs from 1 to the largest long, so the battle is open whatever the
            // clock says.
            Battle.schedule = new SSchedule { fr = 1, to = long.MaxValue };
            CommonModulesInstance.instance.netRoomClient.Receive(new RcvNetRoomTakeRoomInfo(1, (sbyte)ENetRoomType.BattleRoyal, 0, [0, 3, 0, 0, 0], [9, 1, -1, -1, -1]));
        });
        Step("a newcomer sees what is new", static () => { });
        Step("and has understood", static () => EscapeManager.instance.EscapePop());
        for (var i = 0; i < 3; i++) Step("they dance", static () => { });
        Step("the party waits for others", static () => Battle.battleRoyalState.Value = EBattleRoyalConnectState.WaitForUserJoin);
        // The count takes the values 1, 7, 13, 19 and 25. The long nickname comes at 1, 13 and 25,
        // the short one at 7 and 19.
        for (var i = 1; i <= Others; i += 6)
        {
            var count = i;
            // Each message lists everybody present, not just the newcomer: ids 0 to count, with
            // the player as 0.
            Step("who come", () => Battle.live.client.Receive(new RcvBattleRoyalPlayerNickname(true, count, count % 12 == 1 ? "한여름밤의별빛댄서" : $"댄서{count}", false,
                [0, .. Enumerable.Range(1, count)], [])));
        }
        Step("and are listed", static () => { });
    }
}
