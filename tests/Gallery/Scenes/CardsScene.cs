/*
 * Walks through the player's card, another player's card and the windows they lead to, then
 * replaces them with three avatars under nameplates. Build fills in the player and puts the
 * Answers transport in place before a step asks for a card, because the cards are filled from its
 * replies. The shared windows stay open from step to step, so the order of the steps matters.
 * ShowPlates closes them all before it sets up its own camera.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>The cards of players, what they lead to, and nameplates above avatars.</summary>
public sealed class CardsScene : TestScene
{
    private const long Me = 7, Other = 8;

    private Image ground = null!;

    public override void Build()
    {
        var player = PlayerInfo.Instance;
        player.playerSN = Me;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 7, fp = 900, e = 12, v = 34000001, m = 20 });
        World.Current.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.MasterTokenObtainStage), 20);
        // Makes the remembered fashion level equal to the present one, so the points of the setup
        // don't pass for a rise before the fashion window is tried.
        player.playerOldFashionLv = player.playerFashionLv;
        // Twenty days of 86400 seconds from now, so the membership is running whenever the scene
        // is opened.
        player.vip = ANetManager.Instance.unixTimeStamp + 20 * 86400;
        ANetManager.Instance.transport = new Answers();
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var ui = CommonUIInstance.instance;
        ground = new SceneObject("Ground").Add(new Canvas { Order = -1 }).AddFill(Colour.Parse("#3B2470")).Fill();

        Step("the player's own card", () => ui.userDetailInfo.Set(Me));
        Step("is filled", static () => { }, () => ui.userDetailInfo.IsFilled);
        Step("a mood", () => ui.userDetailInfo.Object.GetBelow<DetailInfoStateEmoticonPop>()!.Set());
        Step("is not chosen", () => ui.userDetailInfo.Object.GetBelow<DetailInfoStateEmoticonPop>()!.OnExit());
        Step("what fashion levels bring", () => ui.fashionRankInfo.Set());
        Step("is read", static () => { });
        Step("and closed", () => ui.fashionRankInfo.Close());
        Step("another's card", () => ui.userDetailInfo.Set(Other));
        // IsFilled could still be true from the player's own card, so the number has to match as
        // well.
        Step("is filled, too", static () => { }, () => ui.userDetailInfo.IsFilled && ui.userDetailInfo.sn_ == Other);
        // A negative number brings up the popup in place of a card, and the step ends only when
        // the popup is shown and the card is not.
        Step("one of the game's own people", () => ui.userDetailInfo.Set(-3), () => ui.popup.Object.IsShown && !ui.userDetailInfo.Object.IsShown);
        Step("has none", () => ui.ForceUIExitAll());
        Step("fashion points are won", () =>
        {
            // 1180 is the 900 of the setup plus the 280 that the window is told about. Change one
            // and the other has to follow.
            player.avatar.SetFashionPoint(1180);
            ui.fashionPoint.Set(280);
        });
        Step("and counted", static () => { });
        Step("nameplates", ShowPlates);
        Step("follow their avatars", static () => { });
    }

    private void ShowPlates()
    {
        // The canvas with the coloured ground would lie in the way of the avatars; the new camera
        // has the same colour as its background.
        ground.Hidden();
        CommonUIInstance.instance.ForceUIExitAll();
        var camera = new SceneObject("Eye") { LocalPosition = new Vector3(0, 1.1f, 4.6f) }
            .Add(new Camera { FieldOfView = 31, Depth = 5, Background = Colour.Parse("#3B2470"), Layers = RenderLayers.Find("AVATAR") });
        // The three differ on purpose: a usual name, one of a single letter, and an empty one. The
        // last number is what the record gets as m.
        foreach (var (x, sex, nick, master) in (ReadOnlySpan<(float, string, string, int)>)[(-1.1f, "f", "별빛댄서", 20), (0, "m", "춤", 0), (1.1f, "f", "", 10)])
        {
            // The cast cuts towards zero, so x = -1.1 gives 3 - 3 + 3 = 3, x = 0 gives 6 and x =
            // 1.1 gives 9.
            var record = new SAvatarInfo { nick = nick, sex = sex, grade = 3 + (int)(x * 3) + 3, exp = 2400, fp = 900, m = master };
            var avatar = MAvatar.CreateAvatar(record, "AVATAR", BundlePriority.Timed);
            (avatar.Object.LocalPosition, avatar.Object.LocalTurn) = (new Vector3(x, 0, 0), MAvatar.Turned(180));
            avatar.Object.Add<BasicController>().Set();
            // Only the avatar on the right gets the camera passed; the other two get null, so both
            // ways of calling are seen.
            avatar.Object.Add<GAvatarGradeUI>().CreateAvatarGradeUI(record, 1.08f, 0.003f, 0, x > 0 ? camera.Object : null);
        }
    }

    /// <summary>A server that knows one other player.</summary>
    private sealed class Answers : IApiTransport
    {
        private static readonly SAvatarInfo other = new() { nick = "달밤의 스텝퍼", sex = "m", exp = 91000, fp = 8000, grade = 15, k = 1, e = 9, m = 10 };

        /// <summary>
        /// Chooses the reply by the end of the address and answers at once with a finished task. An
        /// address it doesn't know gets an empty object, and the error code is "0" in all cases, so
        /// no call fails.
        /// </summary>
        public Task<ApiReply> Send(ApiCall call)
        {
            var body = "{}"u8.ToArray();
            if (call.Address.EndsWith("user/others", StringComparison.Ordinal))
                body = WireJson.Write(new FNetProtocol.GetOtherInfo.Ack { others = [new SOtherInfo { sn = Other, avatar = other }] });
            else if (call.Address.EndsWith("user/detail", StringComparison.Ordinal))
                body = WireJson.Write(new FNetProtocol.OtherDetailInfo.Ack { details = [Detail(Me, 0), Detail(Other, 12)] });
            return Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" }, body));
        }

        private static SOtherDetail Detail(long sn, int rank) => new()
        {
            sn = sn,
            detail = new SDetailInfo
            {
                stageClear = 42,
                comment = "오늘도 무대에서 만나요! 같이 춤춰요 ♪",
                rankExp = rank,
                rankFp = 3,
                rankBsp = 128,
                duelRecord = new SDualRecord(24, 11),
                brRecord = new SBattleRoyalRecord(3, 40),
            },
        };
    }
}
