/*
 * Opens the game's own street scene against StreetServer and plays through a visit: the last
 * boss's farewell, a walk, a comment and a heart, the vendor's shop, the boss's window and then
 * further stretches. Most steps press the buttons a player would press, found by their names in
 * the tree, so renaming an object there breaks a step. Steps with a second function go by a
 * condition, since loading and walking take their own time. Open prepares the player, the vendor
 * and the boss before the scene is loaded, and StreetServer answers the calls from made-up
 * players.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>The plaza with eight dancers, the vendor and the boss: walking, hearts, words, and the next stretch.</summary>
public sealed class PlazaScene : TestScene
{
    /// <summary>
    /// Looked up at each use, because the instance belongs to the scene that Open loads.
    /// </summary>
    private static StarSquareManager Street => StarSquareManager.instance!;

    private static StarSquareMainUI Screen => StarSquareMainUI.instance!;

    public override void Build()
    {
        // Both this and the reward below must be set before the scene opens, which asks for its
        // players and looks for a reward on the way in.
        ANetManager.Instance.transport = new StreetServer();
        ContentInfo.Instance.worldBoss.isWorldBossReward = true;
        Open(hasVendor: true, hasBoss: true);
        Step("the plaza", static () => { });
        Step("is there", static () => { }, static () => Street.isLoadComplete);
        Step("the last boss says goodbye", static () => { }, static () => Screen.isWindowOpen);
        // The boss's avatar has arrived when its local height is exactly 0.
        Step("in person", static () => { }, static () => Screen.Object.GetBelow<StarSquareWorldBossReward>()!.Object.GetBelow<AvatarWindow>()!.Frame.avatar_!.Object.LocalPosition.Y == 0);
        Step("and gives something", static () => Screen.Object.Find("Take")!.Get<Button>()!.Click());
        Step("to the player", static () => CommonUIInstance.instance.obtainWindow.OnExit());
        // The finger stays down until the step that reports it up, so the player keeps walking
        // through the step between, until X has passed 5.
        Step("to the right", static () => World.Current.Input.ReportDown(new Vector2(1100, 220)));
        Step("on and on", static () => { }, static () => Street.playerAvatar.X > 5);
        Step("and stop", static () => World.Current.Input.ReportUp(new Vector2(1100, 220)));
        Step("somebody speaks", static () => Screen.PanelOf(2).ShowComment());
        // The server answers a heart with 60 more points.
        Step("a heart", static () => Screen.PanelOf(1).Object.Find("Heart")!.Get<Button>()!.Click());
        Step("flies", static () => { });
        Step("the vendor", static () => Screen.Object.Find("To Vendor")!.Get<Button>()!.Click());
        Step("is far", static () => { });
        Step("says something", static () => { }, static () => Screen.Object.Find("Talk to")!.IsVisible);
        Step("the shop", static () => Screen.Object.Find("Talk to")!.Get<Button>()!.Click(), static () => Screen.Object.Find("Yes")!.IsVisible);
        Step("yes", static () => Screen.Object.Find("Yes")!.Get<Button>()!.Click());
        Step("spins", static () => Screen.Object.Find("Spin")!.Get<Button>()!.Click());
        Step("and slows down", static () => { }, static () => Screen.Object.Find("Buy")!.IsVisible);
        Step("at something that costs rubies", static () =>
        {
            // The player gets 500 first and then presses the button, which leads to a popup that
            // asks.
            Possessions.Instance.Take(new SMonetary { t = 500 });
            Screen.Object.Find("Buy")!.GetBelow<Button>()!.Click();
        }, static () => CommonUIInstance.instance.popup.IsOpen);
        // Leaves the popup without an answer, so nothing is bought.
        Step("which stay", static () => EscapeManager.instance.EscapePop());
        Step("at something the player has", static () =>
        {
            // Gives the player the very blueprint that is on offer, then sets the window again so
            // that it shows the offer as something already owned.
            PlayerInfo.Instance.inventory.ObtainBlueprint(ContentInfo.Instance.vendor.blueprintId);
            Screen.Object.GetBelow<StarSquareVendorUI>()!.Set(Screen.Object.Find("Bars")!.GetBelow<StarSquareVendor>()!);
        });
        Step("the way out", static () => EscapeManager.instance.EscapePop());
        Step("the boss", static () => Screen.Object.Find("To WorldBoss")!.Get<Button>()!.Click());
        Step("is far", static () => { });
        Step("waits", static () => { });
        Step("for a fight", static () => Screen.Object.Find("Bars")!.GetBelow<StarSquareWorldBoss>()!.Object.Find("Talk to")!.Get<Button>()!.Click());
        // Hands the window a record with only the number of participants in it. It takes the place
        // of the server's answer, in which the player has already fought.
        Step("whom the player hasn't met yet", static () => Screen.Object.GetBelow<BossStanding>()!.Set(new SNetWorldBossInfo { participant = 60 }));
        // Finds the second tab by its position, so it depends on the order of the children in the
        // tab bar.
        Step("the best", static () => Screen.Object.GetBelow<StarSquareWorldBossUI>()!.Object.GetBelow<TabBar>()!.Object.Children[0].Children[1].Get<Button>()!.Click());
        Step("what there is to win", static () => Screen.Object.Find("Rewards")!.Get<Button>()!.Click());
        Step("the way out", static () => Screen.Object.GetBelow<StarSquareWorldBossUI>()!.OnExit());
        for (var i = 1; i < 5; i++)
        {
            Step("the next stretch", static () =>
            {
                // The player may be on the last stretch already, after the walk to the vendor or the boss.
                if (Street.isNextSection) Street.Start(Street.NextSection(true));
            });
            Step("is another", static () => { });
            // Puts the player far along the stretch at once, without the walk.
            Step("one", static () => Street.playerAvatar.X = 45);
            Step("with people", static () => { });
        }
    }

    /// <summary>
    /// Sets up the state that the street reads, and only then opens it. Without a vendor the time
    /// to disappear is 0, and without a boss the schedule is empty; otherwise both end some time
    /// after now, so they are there on every run.
    /// </summary>
    internal static void Open(bool hasVendor, bool hasBoss)
    {
        var now = ANetManager.Instance.unixTimeStamp;
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3 });
        ContentInfo.Instance.vendor.disappearTime = hasVendor ? now + 5000 : 0;
        ContentInfo.Instance.worldBoss.schedule = hasBoss ? new SSchedule { fr = 5, to = now + 200_000 } : new();
        World.Current.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareFirstEnter), 1);
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.STREET);
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        scenes.Open("04.Street");
    }

    /// <summary>Knows forty players on five stretches, and what the vendor has.</summary>
    internal sealed class StreetServer : IApiTransport
    {
        /// <summary>
        /// The empty first name makes every eighth player fall back on a numbered one: 10 % 8 is 2,
        /// which gives "Kai", but 8 % 8 is 0, which gives "댄서8".
        /// </summary>
        private static readonly string[] names = ["", "한여름밤의별빛댄서", "Kai", "무대위의고양이", "BeatMasterHyunwoo", "루루", "달빛왈츠", "소나기"];

        /// <summary>
        /// Grows as long as the server lives: 40 at first, 100 after one heart, 160 after two.
        /// </summary>
        private int points = 40;

        /// <summary>The number of the visit. Each one meets other players.</summary>
        public int Visit { get; set; }

        public Task<ApiReply> Send(ApiCall call) => Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" }, WireJson.Write<object>(Answer(call.Address))));

        /// <summary>
        /// Chooses by the last part of the address, and whatever isn't listed gets the details of
        /// forty players. Those must be the same numbers that "fList" hands out: on visit 0 the
        /// first stretch has 1 to 8 and the fifth 33 to 40, on visit 1 they run from 41 to 80. The
        /// vendor's product is the first for "f", the sex that Open gives the player.
        /// </summary>
        private FAck Answer(string address) => address[(address.LastIndexOf('/') + 1)..] switch
        {
            "fList" => new FNetProtocol.GetStreetPlayers.Ack
            {
                street = [.. Enumerable.Range(0, 5).Select(section => new SStreet { friends = [.. Enumerable.Range(1 + section * 8, 8).Select(sn => (long)(sn + Visit * 40))] })],
            },
            "hInfo" => new FNetProtocol.GetHeartInfo.Ack { pt = points },
            "hReq" => new FNetProtocol.StreetHeartReq.Ack { pt = points += 60 },
            "vgProd" => new FNetProtocol.VendorProductInfo.Ack
            {
                until = ANetManager.Instance.unixTimeStamp + 5000,
                bpId = VendorDataTable.instance.tableVendorProduct.Find(static row => row.gender == "f").id,
                aToken = 120,
                refreshCost = 900,
            },
            "curr" => new FNetProtocol.WorldBossState.Ack { bossInfo = new(1, 182_000, 12, 22.4f, 53) },
            "top10" => new FNetProtocol.WorldBossRanker.Ack { bossRank = [new() { sn = 4, nick = "춤추는고래", score = 912_000 }, new() { sn = 5, nick = "Neo", score = 560_000 }] },
            "reward" => new FNetProtocol.WorldBossReward.Ack { reward = [new() { bossInfo = new(1, 182_000, 2, 8, 53), obtains = [new(2, 50, 0), new(7, 100, 0)] }] },
            "detail" => new FNetProtocol.OtherDetailInfo.Ack(),
            _ => new FNetProtocol.GetOtherInfo.Ack { others = [.. Enumerable.Range(1 + Visit * 40, 40).Select(Other)] },
        };

        /// <summary>
        /// Everything follows from the number, so a player looks the same in each answer. Even
        /// numbers are "f" and odd ones "m".
        /// </summary>
        private static SOtherInfo Other(int sn)
        {
            var nick = names[sn % names.Length] is { Length: > 0 } name ? name : $"댄서{sn}";
            var avatar = new SAvatarInfo { nick = nick, sex = sn % 2 == 0 ? "f" : "m", grade = 1 + sn % 12, exp = 900 * sn, e = sn, k = sn % 3 };
            foreach (var place in AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, avatar.isMale).GroupBy(AvatarDataTable.ConvertPartsIDToAreaEnum))
            {
                // Whole sets are left out, so each area gets a part of its own. The choice goes by
                // the number: player 3 takes index 21 % 10 = 1 from ten parts. GroupBy makes no
                // empty groups, so the remainder never divides by zero.
                if (place.Key != EAVATAR_PARTS.SET)
                    avatar.Replace(place.Key, place.ElementAt(sn * 7 % place.Count()));
            }
            return new SOtherInfo { sn = sn, hReq = 1, avatar = avatar };
        }
    }
}
