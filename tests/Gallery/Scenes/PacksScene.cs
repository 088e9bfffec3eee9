/*
 * Fills the game's shared objects with a player, money, packs, prices and ad states, puts
 * PackServer in the place of the network, and then opens the pack screen as a scene of its own.
 * The steps drive that one screen through the captured variable main: its tabs, the mileage popup,
 * an event's sets, a draw of ten and a draw of one. What a draw brings comes from PackServer's
 * fixed cards, so the number of steps that turn cards depends on that list.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The packs on sale, and how they are opened.</summary>
public sealed class PacksScene : TestScene
{
    /// <summary>
    /// Numbers that SelectLeftTab takes. Event packs share the range: Style is also the id of an
    /// event pack below, and tab 103 is the event pack 103.
    /// </summary>
    private const int Support = 100, Style = 101;

    public override void Build()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3, fp = 900 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, sp = 3, mileage = 120 });
        var packs = ContentInfo.Instance.supportPack;
        // The end of pack 103 is counted from the present, so that it lies ahead whenever the
        // scene is run.
        packs.currEvent.AddRange([new SEventPack(103, 2, 30, ANetManager.UnixTimeNow() + 400_000), new SEventPack(Style, 2, 30, 0)]);
        packs.prevEvent.Add(new SEventPack(104, 2, 30, 0));
        // Ten packs cost exactly ten times one: 1500 and 15000, or 30 and 300.
        GamePriceInfo.SetPriceInfo(EPresentType.SUPPORT_PACK, 1, EPresentType.DEN, 1500);
        GamePriceInfo.SetPriceInfo(EPresentType.SUPPORT_PACK, 10, EPresentType.DEN, 15000);
        GamePriceInfo.SetPriceInfo(EPresentType.STYLE_PACK, 1, EPresentType.RUBY, 30);
        GamePriceInfo.SetPriceInfo(EPresentType.STYLE_PACK, 10, EPresentType.RUBY, 300);
        AdsManager.instance.advState = [new SAdvState { advNo = (int)EAdsKey.FREE_SUPPORT_PACK }, new SAdvState { advNo = (int)EAdsKey.FREE_STYLE_PACK, nextTs = ANetManager.UnixTimeNow() + 9000 }];
        AdsManager.instance.Init();
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        _ = CommonUIInstance.instance;
        (ANetManager.Instance.transport, ANetManager.Instance.playerSession.token) = (new PackServer(), "token");
        var scenes = World.Current.Scenes;
        // Stays null until the scene opens and Make runs. The steps capture the variable and not
        // its value, so they find the screen that Make has put there.
        SupportPackMain main = null!;
        scenes.Define("Packs", new MenuPlace(EMAIN_UI_TYPE.NONE) { Scene = "Packs", Make = () => main = new SupportPackMain() }.Build);
        scenes.Open("Packs");
        Step("the packs", static () => { });
        Step("of a support pack", () => main.SelectLeftTab(Support));
        Step("of clothes", () => main.SelectLeftTab(Style));
        Step("the mileage", () => main.explainPopup.Set());
        Step("is told", () => main.explainPopup.Close());
        Step("an event's sets", () =>
        {
            main.SelectLeftTab(103);
            main.packPartsDetailView.Set();
        });
        Step("are tried on", static () => { });
        Step("and left", () => main.packPartsDetailView.Close());
        // Tab 103 was the last to be selected, so it is still the chosen one for this draw and the
        // single one.
        Step("ten packs are opened", () => main.OpenPack(10, null));
        for (var i = 1; i < 7; i++) Step("in a film", static () => { });
        // These 22 calls are two for each of the eleven cards with a positive first number.
        for (var i = 0; i < 22; i++) Step("card by card", () => main.packIndividual.GoOn());
        Step("and all together", () => main.packIndividual.ShowResult());
        Step("", static () => { });
        Step("are taken home", () => main.packIndividual.OnExit());
        Step("", static () => { });
        Step("a single pack", () => main.OpenPack(1, null));
        for (var i = 1; i < 6; i++) Step("in a shorter film", static () => { });
        Step("has one card", () => main.packIndividual.GoOn());
        Step("", static () => { });
    }

    /// <summary>Always has the same eleven things in ten packs.</summary>
    private sealed class PackServer : IApiTransport
    {
        /// <summary>
        /// The last two entries must stay last, and the third must stay third: the answer for a
        /// single pack picks them by position.
        /// </summary>
        private static readonly SPackObtain[] cards =
        [
            new(1, new SObtain(12, 12)), new(1, new SObtain(10, 20300202)), new(2, new SObtain(10, 20400101)), new(1, new SObtain(9, 4, 20500201)), new(1, new SObtain(21, 2)),
            new(3, new SObtain(10, 20300301)), new(1, new SObtain(11, 70300062)), new(2, new SObtain(9, 6, 70300062)), new(1, new SObtain(17, 2)),
            new(1, new SObtain(1, 2500)), new(2, new SObtain(16, 34000003)),
            new(-1, new SObtain(15, 110)), new(-1, new SObtain(8, 22)),
        ];

        public Task<ApiReply> Send(ApiCall call)
        {
            // Looks only at the end of the address; a call that doesn't end in "open" gets the
            // sets of the event. A request for one pack gets three entries, the third card and the
            // last two. A request for another count, such as 10, gets all thirteen.
            FAck answer = call.Address.EndsWith("open", StringComparison.Ordinal)
                ? new FNetProtocol.SupportPackOpen.Ack { packObtains = [.. WireJson.Read<FNetProtocol.SupportPackOpen.Req>(call.Body).cnt == 1 ? [cards[2], .. cards[^2..]] : cards] }
                : new FNetProtocol.EventPackSetAttainState.Ack { states = [new SEventPackSetAttainState(103002, 7, 0), new SEventPackSetAttainState(103004, 5, 0)] };
            return Task.FromResult(new ApiReply(new Dictionary<string, string>(), WireJson.Write<object>(answer)));
        }
    }
}
