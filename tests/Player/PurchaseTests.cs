/*
 * Plays a signed-in game against a local server and checks that purchases cost what the player was
 * shown and that missions count as expected. Tests sign in a game of their own but share the
 * server and its clock through the fixture. Gifts and quests are written straight into the
 * server's world, so a test then makes the game request its player info before it acts. Most steps
 * go through Do, which answers the question, waits for the network and closes the window of gains.
 * Where a test must look at the question or message itself, it uses game.Do instead.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>After each purchase the game counts what the server counts; see <see cref="BalanceAudit"/>.</summary>
[Collection<RealTime>]
public sealed class PurchaseTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private static SItemShop Shop => ContentInfo.Instance.itemShop;

    [Fact]
    public void EverythingThatIsSoldIsPaidOnce()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        var player = game.Ask(static () => PlayerInfo.Instance.playerSN);
        server.Server.World.Store.Transact(() => new Call(server.Server.World, player, "").Give(
            new(EPresentType.RUBY, 9000), new(EPresentType.DEN, 90_000), new(EPresentType.RANKOIN, 9000), new(EPresentType.PACK_MILEAGE, 900), new(EPresentType.VIP_FREE_PATH, 1000)));
        Do(game, static () => PlayerInfo.Instance.SetRequestPlayerInfo(static () => { }));
        Do(game, static () => GamePriceInfo.Renew("new"));
        // The order matters. The lambdas run one by one in the loop below, so
        // blackMarketProduct[0] and rankoinShopProduct[0] are read after the requests that load
        // those lists, and the abandoned puzzle is the one started just before.
        Action[] purchases =
        [
            static () => CommonUIInstance.instance.heartBuyWindow.Buy(),
            static () => CommonUIInstance.instance.denBuyWindow.DenBuy(0),
            static () => Shop.ResetRefreshCount(null),
            static () => Shop.RequestResetBlackMarketList(0, null),
            static () => Shop.BuyBlackMarketItem(Shop.blackMarketProduct[0].slot),
            static () => Shop.BuyBlackMarketItem(Shop.blackMarketProduct[1].slot),
            static () => Shop.RequestRankoinShopList(null),
            static () => Shop.BuyRankoinShopItem(Shop.rankoinShopProduct[0].rscProdNo),
            static () => SSupportPack.RequestPackOpen(EPresentType.SUPPORT_PACK, 1, PackPrices.Of(EPresentType.SUPPORT_PACK, 1), static _ => { }),
            static () => SSupportPack.RequestPackOpen(EPresentType.STYLE_PACK, 10, PackPrices.Of(EPresentType.STYLE_PACK, 10), static _ => { }),
            static () => SSupportPack.RequestExchangePartsVoucher(null),
            static () => ANetManager.PuzzleStart(1, 0, static _ => { }),
            static () => ANetManager.PuzzleAbandon(static _ => { }),
        ];
        foreach (var purchase in purchases) Do(game, purchase);
    }

    /// <summary>With an old price list nothing is bought, the player is told, and the windows show the new price.</summary>
    [Fact]
    public void NobodyPaysAPriceThatTheyDidNotSee()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        var player = game.Ask(static () => PlayerInfo.Instance.playerSN);
        server.Server.World.Store.Transact(() => new Call(server.Server.World, player, "").Give(new SObtain(EPresentType.RUBY, 500), new(EPresentType.DEN, 9000)));
        Do(game, static () => PlayerInfo.Instance.SetRequestPlayerInfo(static () => { }));
        Do(game, static () => GamePriceInfo.Renew("new"));
        // Product and quantity name the entry in the price list that is falsified, and the action
        // is a purchase that relies on it. The lambda for the pack calls GetPriceInfo when it
        // runs, so it sends the falsified price.
        foreach (var (product, quantity, buy) in (ReadOnlySpan<(EPresentType, int, Action)>)
                 [
                     (EPresentType.HEART, 5, static () => CommonUIInstance.instance.heartBuyWindow.Buy()),
                     (EPresentType.DEN, 3300, static () => CommonUIInstance.instance.denBuyWindow.DenBuy(0)),
                     (EPresentType.SUPPORT_PACK, 10, static () => SSupportPack.RequestPackOpen(EPresentType.SUPPORT_PACK, 10,
                         GamePriceInfo.GetPriceInfo(EPresentType.SUPPORT_PACK, 10), static _ => { })),
                 ])
        {
            var price = game.Ask(() => GamePriceInfo.CostOf(product, quantity));
            // Lowers the price by 4 in the game alone; the server keeps its own. This makes the
            // game's list outdated without a change on the server.
            game.Do(() => GamePriceInfo.SetPriceInfo(product, quantity, price.Kind, price.giftValue - 4));
            var owned = game.Ask(static () => PlayerInfo.Instance.monetary);
            Do(game, buy);
            game.ReadMessage();
            game.Until(() => GamePriceInfo.CostOf(product, quantity) == price, "the new price");
            // Asks for the balance again, so that the comparison is with what the server has and
            // not just with what the game has booked.
            Do(game, static () => PlayerInfo.Instance.SetRequestPlayerInfo(static () => { }));
            Assert.Equal((owned.t, owned.d, owned.h), game.Ask(static () => (PlayerInfo.Instance.monetary.t, PlayerInfo.Instance.monetary.d, PlayerInfo.Instance.monetary.h)));
        }

        // Event packs have prices of their own.
        var pack = game.Ask(static () => ContentInfo.Instance.supportPack.currEvent[0]);
        // The copy made by "with" leaves pack unchanged, so the last line of the test can wait
        // until the entry equals it again.
        game.Do(() => ContentInfo.Instance.supportPack.currEvent[0] = pack with { unitPrice = pack.unitPrice - 4 });
        Do(game, () => SSupportPack.RequestPackOpen((EPresentType)pack.id, 1, PackPrices.Of((EPresentType)pack.id, 1), static _ => { }));
        game.ReadMessage();
        game.Until(() => ContentInfo.Instance.supportPack.currEvent[0] == pack, "the new price");
    }

    /// <summary>Whatever was played before, each play and each gain counts for the quest here as it does on the server.</summary>
    [Fact]
    public void MissionsCountWhatTheServerCounts()
    {
        const int quest = 6;
        using var game = new OnlineGame(server.Server.Address).SignIn();
        server.As(game.Ask(static () => PlayerInfo.Instance.playerSN), static call => call.BeginQuest(quest));
        Do(game, static () => PlayerInfo.Instance.SetRequestPlayerInfo(static () => { }));
        Assert.Equal(quest, game.Ask(static () => PlayerInfo.Instance.quest.questInfo.qId));
        var season = game.Ask(static () => ContentInfo.Instance.masterChallenge.stageDic_.Keys.Min());
        // The game types set in between are left over from another kind of play: License before
        // the boss, PvP1_1 before the master stage. A count that relied on them would go wrong.
        // The fee of one heart and its return are booked together and must not count as a play.
        Action[] acts =
        [
            static () => PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.License,
            static () => ANetManager.WorldBossPuzzleBegin(static _ => { }),
            // A match is called off. The game hears of its fee, and of its return, when the player has gone elsewhere.
            static () => Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.HEART, 1), new SObtain(EPresentType.HEART, 1))),
            static () => PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.PvP1_1,
            () => ContentInfo.Instance.masterChallenge.currChallengeStaegId = season,
            static () => ANetManager.MasterStageBegin(static _ => { }),
            static () => ANetManager.MasterStageAbandon(static _ => { }),
            static () => ANetManager.PuzzleStart(1, 0, static _ => { }),
            static () => ANetManager.PuzzleClear(12, 100_000, static (_, _) => PlayerInfo.Instance.puzzle.RequestRefresh(null)),
        ];
        foreach (var act in acts) Do(game, act);
        // Three plays begin above: the boss, the master stage and the puzzle. The abandoned stage
        // and the cleared puzzle add nothing to them, so the mission stands at 3.
        Assert.Equal(3, game.Ask(static () => PlayerInfo.Instance.quest.questMissionInfos
            .Find(static mission => QuestMissionDataTable.GetQuestMissionType(mission.msId) == (int)EMissionType.PuzzleChallenge).curr));
    }

    [Fact]
    public void WhoLacksCoinsIsToldSo()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        Do(game, static () => Shop.RequestRankoinShopList(null));
        // Uses game.Do because the helper Do would answer the popup that is examined next. The
        // player has been given nothing in this test.
        game.Do(static () => Shop.BuyRankoinShopItem(Shop.rankoinShopProduct[0].rscProdNo));
        game.Until(static () => CommonUIInstance.instance.popup.IsOpen, "the message");
        Assert.Contains(game.Ask(static () => $"{Shop.rankoinShopProduct[0].price}"), game.Ask(static () => CommonUIInstance.instance.popup.text));
    }

    /// <summary>The list changes between the question and the yes.</summary>
    [Fact]
    public void NobodyIsSoldWhatTheyDidNotSee()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        Do(game, static () => Shop.ResetRefreshCount(null));
        // Starts as an empty list because null is what the callback receives on a refusal.
        // Starting with null would end the wait below before the answer came.
        List<SObtain>? bought = [];
        var den = game.Ask(static () => PlayerInfo.Instance.monetary.den);
        var seen = game.Ask(static () => Shop.blackMarket.toTs);
        server.Clock.Turn(TimeSpan.FromDays(1));
        // Sends the time stamp of yesterday's list directly, past the shop's own question, so that
        // the server has to notice that the list is old.
        game.Do(() => ANetManager.BuyBlackMarketItem(1, seen, answer => bought = answer));
        game.ReadMessage();
        game.Until(() => bought == null, "the refusal");
        Assert.Equal(den, game.Ask(static () => PlayerInfo.Instance.monetary.den));

        // The question stays open here, since Do would say yes to it. Loading a new list must
        // close it, or the player could agree to goods that are gone.
        game.Do(static () => Shop.AskToBuy("", new SObtain(EPresentType.DEN, 800), 1));
        game.Do(static () => Shop.ResetRefreshCount(null));
        game.Until(static () => !ANetManager.Instance.isWaiting, "the new list");
        Assert.False(game.Ask(static () => CommonUIInstance.instance.popup.IsOpen));
    }

    /// <summary>Says yes to the question, if there is one, and waits for the end.</summary>
    private static void Do(OnlineGame game, Action action)
    {
        // The action may open a question or send a request. The yes is given in either case, and
        // the first wait covers the request that it sends. Closing the window of gains can start
        // another request, hence the second wait; without it, the next step could begin too early.
        game.Do(action);
        game.Do(static () => CommonUIInstance.instance.popup.SetChoiseValue(1));
        game.Until(static () => !ANetManager.Instance.isWaiting, "the answer");
        game.Do(static () => CommonUIInstance.instance.obtainWindow.OnExit());
        game.Until(static () => !ANetManager.Instance.isWaiting, "what follows");
    }
}
