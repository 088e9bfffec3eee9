namespace GameLib.Gallery.Scenes;

/// <summary>
/// A battle of fifty, from the loading screen to the result. The steps stand in for the server. When the window closes, its log says how
/// long the frames of the fight took.
/// </summary>
public sealed class BattleRoyalScene : TestScene
{
    internal const int Others = 49;

    private const int Seconds = 45, Left = 3;
    private const long Me = 0;

    private static PvpBattleRoyal Battle => CommonModulesInstance.instance.pvpBattleRoyal;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    /// <summary>Whether the menu has opened. Before that, it would lead the player elsewhere and forget what kind the last play was.</summary>
    internal static bool IsMenuOpen => CanvasMain.instance is { bg.Object.IsVisible: true };

    public override void Build()
    {
        EnterCity();
        Step("the front page", static () => World.Current.Scenes.Open("02.Main"), static () => IsMenuOpen);
        Step("fifty have come", Gather, static () => Battle.isBattleRoyalUserLoadComplete);
        for (var i = 1; i <= 5; i++)
        {
            var share = i * Others / 5;
            Step("they load", () => Battle.live.client.Receive(new RcvBattleRoyalDoneLoad([.. Enumerable.Range(1, share)])));
        }
        Step("the server lets them in", static () => Say(EBattleRoyalConnectState.PuzzlePlay, Now));
        for (var i = 0; i < BattleClock.IntroSeconds + 2; i++) Step("the intro", static () => { });
        Step("the fight begins", static () => World.Current.Single<FrameTimes>().Reset(), static () => PuzzleManager.instance.state.CurrentValue is EPuzzleState.Idle);
        for (var i = 0; i < Seconds; i++)
        {
            var second = i;
            Step("blows", () => Fight(second));
        }
        Step("which serve missions of the day", static () =>
        {
            PlayerInfo.Instance.puzzle.chapterInfoContainer[1] = new SChapters { chapter = 1, stages = [new SPuzzleStage { stage = 9 }] };
            PlayerInfo.Instance.dailyQuest.Take(BusyCity.Missions);
        });
        Step("the player is the last", static () => Battle.live.client.Receive(new RcvBattleRoyalResult(
            30, 3, 1000, 100, 12, [.. Enumerable.Range(0, Others + 1).Select(static i => new SBattleRoyalResultInfo(i, (byte)(i + 1), (uint)(200 - 3 * i), i / 2, i == 0 ? [1, 5, 9] : []))])));
        for (var i = 0; i < 15; i++) Step("applause", static () => { });
        Step("the result stands beside the dancer", static () => { }, static () => PuzzleWorld.instance.IsSeen);
        for (var i = 0; i < 6; i++) Step("who was knocked out", static () => { });
        Step("is confirmed", static () => RichGirl.Parts<Button>().Find(static button => button.Object.Name == "Confirm")?.Click());
        for (var i = 0; i < 3; i++) Step("everybody has a place", static () => { });
    }

    internal static void EnterCity()
    {
        PlayerInfo.Instance.avatar.Setup(BusyCity.Dancer(4) with { nick = "별빛댄서" });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        ANetManager.Instance.transport = new BusyCity();
        ContentInfo.Instance.inApp.isPamphletView = false;
        _ = CommonUIInstance.instance;
        GameScenes.Define(World.Current.Scenes);
    }

    /// <summary>Fifty meet on the loading screen.</summary>
    internal static void Gather()
    {
        var play = PlayerInfo.Instance.puzzle;
        play.gameType = EPuzzlePlayType.BattleRoyal;
        play.GameInfoInit(EPuzzlePlayType.BattleRoyal);
        Say(EBattleRoyalConnectState.StartCountZero, 0);
        Battle.live.client.Receive(new RcvBattleRoyalPlayerList([Me, .. Enumerable.Range(1, Others)], []));
        // On a slow machine the menu may still be coming in.
        Ways.instance.Insist(static () => CommonModulesInstance.instance.OpenMatch(ESCENE_TYPE.BATTLE_ROYAL_LOADING));
    }

    /// <summary>
    /// Plays a second of the fight. Many players strike each other, one of them is knocked out, and the player's own bombs go off. Every
    /// third second, somebody strikes the player.
    /// </summary>
    private static void Fight(int second)
    {
        var last = Math.Max(Left, Others - second);
        for (var i = 0; i < Math.Min(8, last); i++) Receive(2, 1 + (second + 5 * i) % last, 1 + (2 * second + 7 * i) % last);
        if (second % 3 == 0) Receive(4, 1 + second % 9 % last, Me);
        if (second % 10 == 7) Receive(4, 3, Me, skill: 1);
        if (last > Left) Battle.live.client.Receive(new RcvBattleRoyalHpState([new(last, 0, 9, second % 5 == 4 ? Me : 2), new(last - 1, 1, 12, 0), new(last - 4, 2, 7, 0)]));
        if (second % 2 == 0)
        {
            PzlBoardManager.instance.PlaceContinueBenefitBomb(EBlockType.BombSquare);
        }
        else
        {
            foreach (var tile in PzlBoardManager.instance.Tiles.Values.ToArray())
            {
                if (tile.block is BombBlock)
                    tile.Hit(new HitSourceData(EBlockType.None, HitType.ByItem, 1));
            }
        }
        if (second % 2 == 1 && PuzzleManager.instance.state.CurrentValue == EPuzzleState.Idle) PuzzleManager.instance.SetState(EPuzzleState.Play);

        static void Receive(byte blocks, long from, long to, byte skill = 0) => Battle.live.client.Receive(new RcvBattleRoyalAttack([new(from, to, blocks, skill, 3, (byte)(from % 7), 1)]));
    }

    internal static void Say(EBattleRoyalConnectState state, long beginAt) => Battle.live.client.Receive(new RcvBattleRoyalState(
        1, (byte)ENetRoomType.BattleRoyal, (sbyte)state, Now, beginAt, Others + 1, 0, 0, 1));
}
