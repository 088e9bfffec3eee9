/*
 * Plays the game server's request protocol as a client would and checks what shops, packs,
 * missions, contests and friends answer. A test joins with a player of its own, hands out goods
 * through Give or As, and then sends requests: Ask for those that have to succeed, Refused for
 * those that the server has to turn down. Time only matters through the server's clock, which Turn
 * moves by a span, so waiting, expiry and daily resets are reached without delay. Players, stored
 * data and the clock belong to a fixture that the tests share, so a test can't rely on a certain
 * date or on being alone in the world.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>
/// xUnit makes one ServerFixture for the whole class and runs the tests in it one after another. A
/// clock that was turned stays turned for the next test, which is why times are compared with
/// values read in the same test, and why each Join uses a name that no other test takes.
/// </summary>
public sealed class ServerMenuTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// These are the numbers of gift types as the protocol sends them. RubyCode also names the
    /// currency in BuyParts. The two rents differ only in how long they last: after eight days, the
    /// one of type 91 is gone and the one of type 92 is still there.
    /// </summary>
    private const int RubyCode = 2, Part = 10, Part7Days = 91, Part30Days = 92;

    /// <summary>
    /// Follows one jacket from its blueprint to the sewing room, onto the avatar and back to
    /// fabric, and then checks that rented clothes end by themselves. The steps build on each
    /// other, since each needs what the one before has left in the wardrobe.
    /// </summary>
    [Fact]
    public async Task GarmentsAreSewnWornRentedAndTakenApart()
    {
        using var player = await server.Join("재단사");
        // A blueprint has the number of its garment plus 50,000,000, so blueprint 70,300,201 makes
        // jacket 20,300,201.
        const int blueprint = 70300201, jacket = blueprint - 50_000_000;
        server.Give(player, RubyCode, 5000);
        var style = await player.Ask(new FNetProtocol.GetStyleShopInfo.Req());
        Assert.Equal([1, 2, 3], style.slots.Select(static slot => slot.slot));
        // Room 1 is free, but the player doesn't have the blueprint yet. The same request succeeds
        // once it has been bought.
        await player.Refused(new FNetProtocol.BlueprintAssembly.Req(1, blueprint));

        // The request names the jacket, while what comes back is its blueprint, which still has to
        // be sewn.
        var bought = await player.Ask(new FNetProtocol.BuyParts.Req(RubyCode, 25, 11, [jacket]));
        Assert.Equal(blueprint, Assert.Single(bought.obtains).giftValue);
        // The blueprint is there now, so this refusal is about room 2. Room 1 takes the same
        // blueprint in the next step.
        await player.Refused(new FNetProtocol.BlueprintAssembly.Req(2, blueprint));
        var done = (await player.Ask(new FNetProtocol.BlueprintAssembly.Req(1, blueprint))).doneTs;
        // The garment can't be collected before doneTs, and the clock hasn't moved since the
        // sewing began.
        await player.Refused(new FNetProtocol.BlueprintAssemblyComplete.Req(1));
        await player.Ask(new FNetProtocol.AssemblyCancel.Req(1));
        // Cancelling returns the whole cost: the fabric equals what was read before the sewing
        // began. The blueprint comes back too, or the next assembly would be refused.
        Assert.Equal(style.fabric, (await player.Ask(new FNetProtocol.GetStyleShopInfo.Req())).fabric);

        done = (await player.Ask(new FNetProtocol.BlueprintAssembly.Req(1, blueprint))).doneTs;
        // Turn expects a span and not a point in time, so the present second is subtracted from
        // doneTs. The clock then stands at the moment when the garment is finished, which has to
        // be late enough to collect it.
        server.Clock.Turn(TimeSpan.FromSeconds(done - server.Clock.Seconds));
        Assert.Contains((await player.Ask(new FNetProtocol.BlueprintAssemblyComplete.Req(1))).obtains, static gain => gain is { giftType: Part, giftValue: jacket });
        Assert.Equal(jacket, (await player.Ask(new FNetProtocol.PutOnClothes.Req([new SPutOn("j", jacket)]))).avatar.j);

        // Taking a garment apart also takes it off the avatar, where 0 means that nothing is worn
        // in that place. It can't be put on again afterwards.
        await player.Ask(new FNetProtocol.PartsDisassembly.Req([jacket]));
        Assert.Equal(0, (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar"]))).avatar.j);
        await player.Refused(new FNetProtocol.PutOnClothes.Req([new SPutOn("j", jacket)]));

        // One garment is rented for 7 days and worn, and the jacket comes back as a rent for 30
        // days. Turning the clock by 8 days lies between the two, so the first has left the avatar
        // and the jacket is the only rent that is still listed.
        await player.Ask(new FNetProtocol.BuyParts.Req(RubyCode, 10, Part7Days, [30800001]));
        await player.Ask(new FNetProtocol.PutOnClothes.Req([new SPutOn("g", 30800001)]));
        server.Give(player, Part30Days, jacket);
        server.Clock.Turn(TimeSpan.FromDays(8));
        Assert.Equal(0, (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar"]))).avatar.g);
        Assert.Equal(jacket, Assert.Single((await player.Ask(new FNetProtocol.GetParts.Req())).rents).clothId);
    }

    /// <summary>
    /// Parts that are only rented count towards a collection like owned ones. All parts of one set
    /// are given as 7-day rents, and the set must then appear among the rewarded collections.
    /// </summary>
    [Fact]
    public async Task ARentedSetIsACompleteOne()
    {
        using var player = await server.Join("빌린옷");
        // The parts column is a text with garment numbers separated by commas, hence the split and
        // the parsing in the loop below.
        var set = server.Server.World.Rules.Rows<SCollectionInfo>("collection.tableCollection").Find(static row => row is { collectionType: 2, gender: "f" });
        foreach (var rented in set.parts.Split(',')) server.Give(player, Part7Days, int.Parse(rented));
        // CollectionReward hands out whatever is complete and names it. The second request no
        // longer names the set, since its reward has been taken by the first.
        Assert.Contains(set.id, (await player.Ask(new FNetProtocol.CollectionReward.Req())).colIds);
        Assert.DoesNotContain(set.id, (await player.Ask(new FNetProtocol.CollectionReward.Req())).colIds);
    }

    /// <summary>
    /// Buying a package while VIP is running adds its days to the end instead of starting again
    /// from today.
    /// </summary>
    [Fact]
    public async Task VipDaysAddUpAndEnd()
    {
        const int package = 11, month = 30;
        using var player = await server.Join("귀빈이다");
        server.Give(player, RubyCode, 1000);
        // This is the most hearts a player can hold without VIP. Later readings are compared with
        // it, so it has to be taken before the first package is bought.
        var hearts = (await Balance(player)).hMax;
        for (var i = 0; i < 2; i++) await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(package));
        // Two packages of 30 days make 60. The turns add up to day 0, day 59 and day 61: a fourth
        // sewing room is there on the first two, and on day 61 there are three again. If the
        // second package had replaced the first, VIP would be over by day 59.
        foreach (var (days, rooms) in ((int, int)[])[(0, 4), (2 * month - 1, 4), (2, 3)])
        {
            server.Clock.Turn(TimeSpan.FromDays(days));
            var isVip = rooms == 4;
            // Both privileges must come and go together: the fourth room and the raised limit of
            // hearts.
            Assert.Equal((rooms, isVip), ((await player.Ask(new FNetProtocol.GetStyleShopInfo.Req())).slots.Count, (await Balance(player)).hMax > hearts));
        }
    }

    /// <summary>
    /// Room 100 exists only for VIPs, yet a garment that was begun there isn't lost when VIP ends
    /// in the meantime.
    /// </summary>
    [Fact]
    public async Task WhatWasBegunInTheVipRoomIsCollectedAfterVip()
    {
        const int noble = 100, blueprint = 70300201, another = 70300202;
        using var player = await server.Join("하루귀빈");
        server.As(player, static call => call.Give(
            new SObtain(EPresentType.BLUE_PRINT, blueprint), new SObtain(EPresentType.BLUE_PRINT, another), new SObtain(EPresentType.PARTS_REQUISITION, 9),
            new SObtain(EPresentType.DEN, 99_999), new SObtain(EPresentType.VIP_FREE_PATH, 60)));
        var done = (await player.Ask(new FNetProtocol.BlueprintAssembly.Req(noble, blueprint))).doneTs;
        // The town shows when the first of the garments is finished.
        server.Clock.Turn(TimeSpan.FromSeconds(30));
        // This one starts 30 seconds later in an ordinary room. The badge must keep showing the
        // time of the garment in the VIP room, and not that of the latest one.
        await player.Ask(new FNetProtocol.BlueprintAssembly.Req(1, another));
        Assert.Equal(done, (await player.Ask(new FNetProtocol.Bedges.Req())).t);
        server.Clock.Turn(TimeSpan.FromDays(1));
        // VIP has run out by now, but the room stays in the list as long as a garment waits in it.
        // State 2 marks the garment as ready to collect.
        Assert.Contains((await player.Ask(new FNetProtocol.GetStyleShopInfo.Req())).slots, static room => room is { slot: noble, bpId: blueprint, state: 2 });
        Assert.Contains((await player.Ask(new FNetProtocol.BlueprintAssemblyComplete.Req(noble))).obtains, static gain => gain.giftValue == blueprint - ItemNumber.BlueprintOffset);
        // Collecting empties the room, and without VIP nothing keeps it in the list.
        Assert.DoesNotContain((await player.Ask(new FNetProtocol.GetStyleShopInfo.Req())).slots, static room => room.slot == noble);
        await player.Refused(new FNetProtocol.BlueprintAssembly.Req(noble, blueprint));
    }

    /// <summary>
    /// Covers what a pack holds and costs, what happens to garments that the player already has,
    /// and which of the free packs can be opened how often.
    /// </summary>
    [Fact]
    public async Task PacksHoldElevenThingsForTenAndVouchersForDoubles()
    {
        using var player = await server.Join("뽑기왕");
        // Packs can only be opened from a certain level on.
        await player.Refused(new FNetProtocol.TutorialSupportPackOpen.Req(100, 1));
        // The first pack of all is free and holds an outfit, also when an event's pack lay on top.
        server.Give(player, (int)EPresentType.EXP, 100_000);
        Assert.Equal("t", server.Server.World.Rules.Parts[(await player.Ask(new FNetProtocol.TutorialSupportPackOpen.Req(101, 1))).packObtains[0].obtain.giftValue].parts);
        server.Give(player, 100, 19);
        // Read after the 19 were given, so the differences below come from the opening alone.
        var before = await Balance(player);
        var cards = (await player.Ask(new FNetProtocol.SupportPackOpen.Req(100, 10, 0, 10))).packObtains;
        // Only entries with a grade of 0 or more are counted as cards. Ten are paid for and eleven
        // arrive, and the mileage is credited for all eleven, not just for the ten.
        Assert.Equal((11, before.sp - 10, before.mileage + 11 * server.Server.World.Rules.Economy.SupportMileage),
            (cards.Count(static card => card.grade >= 0), (await Balance(player)).sp, (await Balance(player)).mileage));

        server.Give(player, RubyCode, 30_000);
        List<SObtain> drawn = [];
        // Ten packs are opened since doubles depend on chance and need a good number of cards to
        // turn up.
        for (var i = 0; i < 10; i++) drawn.AddRange((await player.Ask(new FNetProtocol.SupportPackOpen.Req(101, 10, 0, 300))).packObtains.Select(static card => card.obtain));
        var garments = drawn.Where(static gain => gain.giftType == Part).ToArray();
        Assert.NotEmpty(garments);
        // No garment may come twice over all ten packs, so the server has to take into account
        // what earlier packs have brought.
        Assert.Equal(garments.Length, garments.Distinct().Count());
        // In place of a garment that the player has, a gift of type 9 arrives whose src is above
        // zero.
        Assert.Contains(drawn, static gain => gain is { giftType: 9, src: > 0 });

        Assert.Equal(60, Assert.Single((await player.Ask(new FNetProtocol.PackMileageExchange.Req(500))).obtains).giftValue);
        // With 1 as the third argument and a price of 0, the pack is paid for with an advert. One
        // is accepted and the next, without any waiting, fails with TooEarlyForAdvert. Refused
        // returns the error, so the reason can be checked as well.
        await player.Ask(new FNetProtocol.SupportPackOpen.Req(100, 1, 1, 0));
        Assert.Equal(ApiError.TooEarlyForAdvert, await player.Refused(new FNetProtocol.SupportPackOpen.Req(100, 1, 1, 0)));
        // The single free pack 101 was used up at the beginning. The free pack of ten is counted
        // separately: it is refused for pack 100, and for pack 101 it opens exactly once.
        await player.Refused(new FNetProtocol.TutorialSupportPackOpen.Req(101, 1));
        await player.Refused(new FNetProtocol.TutorialSupportPackOpen.Req(100, 10));
        await player.Ask(new FNetProtocol.TutorialSupportPackOpen.Req(101, 10));
        await player.Refused(new FNetProtocol.TutorialSupportPackOpen.Req(101, 10));
    }

    /// <summary>
    /// Opens an event's pack until its sets are full, takes each reward once, and then checks that
    /// progress and sale outlast what might end them.
    /// </summary>
    [Fact]
    public async Task EventPacksFillTheirSetsAndEachSetIsRewardedOnce()
    {
        using var player = await server.Join("세트수집가");
        List<int> parts = [];
        server.Give(player, RubyCode, 200_000);
        var schedule = await player.Ask(new FNetProtocol.EventPackSchedule.Req());
        var pack = schedule.curr[0].id;
        Assert.Equal(2, schedule.curr.Count);
        Assert.DoesNotContain(schedule.prev, old => old.id == pack);
        await player.Refused(new FNetProtocol.SupportPackOpen.Req(106, 1, 0, 30));

        // The number of a set begins with that of its pack, and the integer division cuts off the
        // last three digits. A set 105002, for example, would belong to pack 105.
        var sets = (await player.Ask(new FNetProtocol.EventPackSetAttainState.Req())).states.FindAll(set => set.setId / 1000 == pack);
        Assert.NotEmpty(sets);
        // Nothing has been drawn from the pack yet, so the set isn't full and can't be rewarded.
        await player.Refused(new FNetProtocol.EventPackSetReward.Req(sets[0].setId));
        // Every set of the pack has to be full for the loop below, where a single missing garment
        // would make a reward fail. What comes is random, so 60 packs of ten are opened.
        for (var i = 0; i < 60; i++) await player.Ask(new FNetProtocol.SupportPackOpen.Req(pack, 10, 0, 300));
        foreach (var set in sets)
        {
            Assert.Single((await player.Ask(new FNetProtocol.EventPackSetReward.Req(set.setId))).obtains);
            await player.Refused(new FNetProtocol.EventPackSetReward.Req(set.setId));
        }

        // A garment that is taken apart stays ticked off.
        var before = await State();
        // Looks up the first garment of the first set on the server. It belongs to a set that is
        // full, so the player has it and can take it apart.
        server.As(player, call => parts = [LocalServer.PackSets.PartsOf(LocalServer.PackSets.Of(call).Find(set => set.setId == sets[0].setId))[0]]);
        await player.Ask(new FNetProtocol.PartsDisassembly.Req(parts));
        Assert.Equal(before, await State());

        // The pack is sold for as long as it was announced, and thus for a week beside the next one.
        server.Clock.Turn(TimeSpan.FromDays(7));
        using var later = await server.Join("다음주손님");
        // The whole entry is compared and not only its number. It has moved from the current packs
        // to the previous ones without changing.
        Assert.Equal(schedule.curr[0], Assert.Single((await later.Ask(new FNetProtocol.EventPackSchedule.Req())).prev));

        // Asks the server anew on each call, so the two readings around the disassembly really are
        // separate.
        async Task<int> State() => (await player.Ask(new FNetProtocol.EventPackSetAttainState.Req())).states.Find(set => set.setId == sets[0].setId).state;
    }

    /// <summary>The colours of fabric are worth the same, and none of them runs short.</summary>
    [Fact]
    public async Task ClothesGiveAsMuchOfEachColour()
    {
        // The same jacket is given and taken apart in turn, so that 300 separate draws of colour
        // add up.
        const int jacket = 20300301, times = 300;
        using var player = await server.Join("가위손");
        for (var i = 0; i < times; i++)
        {
            server.Give(player, Part, jacket);
            await player.Ask(new FNetProtocol.PartsDisassembly.Req([jacket]));
        }
        var fabric = (await player.Ask(new FNetProtocol.GetStyleShopInfo.Req())).fabric;
        // An even split gives each colour 0.33, and the range leaves room for chance. Of 900
        // pieces of fabric, each colour would have to make up between 234 and 378.
        Assert.All((int[])[fabric.fbR, fabric.fbB, fabric.fbG], colour => Assert.InRange((double)colour / (fabric.fbR + fabric.fbB + fabric.fbG), 0.26, 0.42));
    }

    /// <summary>
    /// Goes through the coin shop, the black market, linked packages, the vendor and coupons with
    /// one player. The order matters, since what is bought in one shop changes what the next may
    /// offer or sell.
    /// </summary>
    [Fact]
    public async Task ShopsSellOnceAndAtTheirOwnPrices()
    {
        using var player = await server.Join("쇼핑중독");
        server.Give(player, RubyCode, 10_000);
        server.Give(player, 1, 100_000);
        server.Give(player, 7, 10_000);
        // The coin shop comes first, since it might offer something that the player has just bought in the black market. The black market never
        // offers what the player has.
        List<int> pastUse = [];
        // Collects the blueprints that are of no use to this player any more. It is worked out
        // before the first purchase, so that it holds only what was past use from the start and
        // the shop has to refuse.
        server.As(player, call => pastUse = call.Rules.Rows<SBlueprintInfo>("tailorshop.tableBlueprintInfo").Select(static row => row.bpID).Where(call.IsPastUse).ToList());
        foreach (var product in (await player.Ask(new FNetProtocol.RankoinShopList.Req())).products)
        {
            var buy = new FNetProtocol.RankoinShopBuy.Req(product.rscProdNo);
            // In some weeks, the shop offers the blueprint of a garment that everybody begins with.
            if (pastUse.Contains(product.oValue)) await player.Refused(buy);
            else Assert.Equal([new SObtain(product.oType, product.oValue)], (await player.Ask(buy)).obtains);
        }
        var market = await player.Ask(new FNetProtocol.BlackMarketList.Req());
        foreach (var product in market.products)
        {
            // What arrives must be exactly the gift that was listed, and each slot sells once
            // until the market is renewed.
            Assert.Equal([new SObtain(product.pType, product.pValue)], (await player.Ask(new FNetProtocol.BlackMarketBuy.Req(product.slot))).obtains);
            await player.Refused(new FNetProtocol.BlackMarketBuy.Req(product.slot));
        }
        // The server counts how often the market was renewed for payment. This is the first time
        // today, and the count is back at 0 on the next day, as checked further down.
        Assert.Equal(1, (await player.Ask(new FNetProtocol.BlackMarketReset.Req(0, 5))).bmk.paid);

        // One package opens the next.
        Assert.Equal([(2, 1), (3, -1), (4, -1)], await Relay(player));
        // In the states around here, 1 is for sale, 0 is bought and -1 is still locked. Package 3
        // is at -1 until package 2 has been bought, which turns the three states from 1, -1, -1
        // into 0, 1, -1.
        await player.Refused(new FNetProtocol.InAppBuyAsRuby.Req(3));
        await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(2));
        Assert.Equal([(2, 0), (3, 1), (4, -1)], await Relay(player));

        // With 0, the request only looks at the present offer, so asking twice shows the same
        // blueprint. With 1, as in the loop below, it pays for another offer.
        var vendor = await player.Ask(new FNetProtocol.VendorProductInfo.Req(0));
        Assert.Equal(vendor.bpId, (await player.Ask(new FNetProtocol.VendorProductInfo.Req(0))).bpId);
        Assert.Equal(vendor.bpId, (await player.Ask(new FNetProtocol.BuyVendorProduct.Req())).obtains[0].giftValue);
        await player.Refused(new FNetProtocol.BuyVendorProduct.Req());
        HashSet<int> known = [vendor.bpId];
        // The price rises by the first refresh cost each time: after the first new offer (i = 0)
        // it is twice that cost, and after the last (i = 14) 16 times. The money is topped up in
        // each round so that the growing price never stops the loop.
        for (var i = 0; i < 15; i++)
        {
            server.As(player, static call => call.Give(new SObtain(EPresentType.DEN, 1_000_000)));
            var next = await player.Ask(new FNetProtocol.VendorProductInfo.Req(1));
            Assert.True(known.Add(next.bpId), "the vendor offers what the player has, or has just seen");
            // Each further offer costs more to see.
            Assert.Equal((i + 2) * vendor.refreshCost, next.refreshCost);
            // The player now has the garment itself and not the blueprint. The vendor must leave
            // it out of later offers all the same.
            server.As(player, call => call.Own(next.bpId - ItemNumber.BlueprintOffset));
        }
        // Yesterday's offer isn't sold today.
        server.Clock.Turn(TimeSpan.FromDays(1));
        await player.Refused(new FNetProtocol.BuyVendorProduct.Req());
        Assert.Equal(0, (await player.Ask(new FNetProtocol.BlackMarketList.Req())).bmk.paid);
        server.Clock.Turn(TimeSpan.FromDays(-1));
        await player.Ask(new FNetProtocol.InputCoupon.Req("encore"));
        // Capitals make no difference: ENCORE is recognised as the code that was just used. An
        // unknown code gets another error, so players can tell the two cases apart.
        Assert.Equal((ApiError.CouponUsed, ApiError.NoSuchCoupon), (await player.Refused(new FNetProtocol.InputCoupon.Req("ENCORE")), await player.Refused(new FNetProtocol.InputCoupon.Req("앙코르"))));

        // A player who has everything that the vendor sells is offered nothing.
        server.As(player, static call => call.Rules.Rows<VendorRow>("vendor.tableVendorProduct").ForEach(row => call.Own(row.id)));
        server.Clock.Turn(TimeSpan.FromDays(3));
        // A blueprint number of 0 stands for no offer. The badge must be off as well, or it would
        // call the player to an empty shop.
        Assert.Equal(0, (await player.Ask(new FNetProtocol.VendorProductInfo.Req(0))).bpId);
        Assert.Equal(0, (await player.Ask(new FNetProtocol.Bedges.Req())).vg);
        await player.Refused(new FNetProtocol.BuyVendorProduct.Req());
    }

    /// <summary>
    /// Something that was marked as new must not carry the mark again 31 days later.
    /// </summary>
    [Fact]
    public async Task WhatIsNewInTheClothesShopWasNotNewTheMonthBefore()
    {
        using var player = await server.Join("신상찾기");
        var before = await News();
        server.Clock.Turn(TimeSpan.FromDays(31));
        // Without this check, an empty list would have nothing in common with the later one, and
        // the test would pass without comparing anything.
        Assert.NotEmpty(before);
        Assert.Empty(before.Intersect(await News()));

        async Task<int[]> News() => [.. (await player.Ask(new FNetProtocol.GetPriceInfo.Req())).clothSaleTags.Where(static tag => tag.tag == 1).Select(static tag => tag.clothId)];
    }

    /// <summary>
    /// Compares both prices over 12 steps of 30 days, since sales in the clothes shop depend on the
    /// season and a price that is fair in one month might be too high in another.
    /// </summary>
    [Fact]
    public async Task TheVendorIsNeverDearerThanTheClothesShop()
    {
        using var player = await server.Join("흥정의달인");
        for (var month = 0; month < 12; month++)
        {
            server.As(player, static call => Assert.All(call.Rules.Rows<VendorRow>("vendor.tableVendorProduct"), row =>
            {
                // The vendor's table lists blueprints, while prices and sales are kept by garment,
                // so the number has to be converted first.
                var cloth = row.id - ItemNumber.BlueprintOffset;
                var sale = ClothSales.SaleOf(call.Rules, call.Season(), cloth);
                // The upper end is the price of the blueprint after the sale. The lower end of 1
                // makes sure that nothing is given away for free.
                Assert.InRange(Vendor.PriceOf(call, row.id), 1, ClothPrice.Of(call.Rules.Parts[cloth].price_ruby, EPresentType.BLUE_PRINT, sale));
            }));
            server.Clock.Turn(TimeSpan.FromDays(30));
        }
    }

    /// <summary>
    /// Checks how often packages can be bought in their periods, and that the presents of a package
    /// that pays out daily arrive by mail, even for days on which the player was away.
    /// </summary>
    [Fact]
    public async Task PackagesKeepToTheirPeriodsAndGiveEveryDayThatTheyPromise()
    {
        const int once = 1, daily = 8, perDay = 7, perWeek = 6, box = 9;
        using var player = await server.Join("용돈받는날");
        server.Give(player, RubyCode, 10_000);
        // Each package is bought as often as its period allows and then once more, which must
        // fail. Only the weekly one allows two.
        foreach (var (package, times) in ((int, int)[])[(once, 1), (daily, 1), (perDay, 1), (perWeek, 2)])
        {
            for (var i = 0; i < times; i++) await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(package));
            await player.Refused(new FNetProtocol.InAppBuyAsRuby.Req(package));
        }
        Assert.Equal(11, (await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(box))).obtains.Single().giftType);

        // Two days away, and then a day at a time: nothing is lost, nothing comes twice.
        foreach (var (days, mails) in ((int, int)[])[(0, 0), (2, 2), (1, 3), (3, 6), (1, 6)])
        {
            // The turns add up to days 0, 2, 3, 6 and 7, with 0, 2, 3, 6 and 6 mails. One mail is
            // due for each day after the purchase, days away are made up for, and after the sixth
            // nothing more comes.
            server.Clock.Turn(TimeSpan.FromDays(days));
            await player.Ask(new FNetProtocol.Bedges.Req());
            Assert.Equal(mails, (await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails.Count(static mail => mail.titleCode == "inbox_package"));
        }
        // Seven days after the first purchase, these three are for sale again, while the one that
        // is sold once stays refused.
        foreach (var package in (int[])[daily, perDay, perWeek]) await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(package));
        await player.Refused(new FNetProtocol.InAppBuyAsRuby.Req(once));
        // One of two packages for the week is left. The game is also told when to ask again, since there will be two then.
        Assert.True((await player.Ask(new FNetProtocol.GetInAppProducts.Req())).products.Find(static product => product.pid == perWeek) is { state: 1, nextTs: > 0 });
    }

    /// <summary>
    /// A mission to send a present can't be fulfilled without friends. Missions change from day to
    /// day, so a single day would prove little and 30 are checked.
    /// </summary>
    [Fact]
    public async Task NobodyIsToSendAPresentBeforeTheyHaveAFriend()
    {
        using var player = await server.Join("외톨이");
        for (var day = 0; day < 30; day++)
        {
            server.Clock.Turn(TimeSpan.FromDays(1));
            Assert.DoesNotContain((await player.Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr, static mission => mission.dmsType == (int)EMissionType.SendFriendPresent);
        }
    }

    /// <summary>
    /// Covers quests, timed missions, daily missions and the season path. All of them follow one
    /// rule: progress comes from plays that the server knows of, and a reward can be taken only
    /// after the goal is reached and only once.
    /// </summary>
    [Fact]
    public async Task MissionsAreCountedByTheServerAndRewardedOnce()
    {
        using var player = await server.Join("임무수행");
        var daily = (await player.Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr;
        Assert.Equal(daily.Count, daily.DistinctBy(static mission => mission.dmsType).Count());
        // The mission of type 100 counts the other missions that are cleared. There must be at
        // least as many with attr 0 as it asks for, or it could never be completed.
        Assert.True(daily.Count(static mission => mission.attr == 0) >= daily.Single(static mission => mission.dmsType == 100).max);
        var first = (await player.Ask(new FNetProtocol.GetQuestInfo.Req())).ms[0].msId;
        await player.Refused(new FNetProtocol.MissionClear.Req(1, first));
        // Three cleared stages fulfil all missions of the first quest. They also count for the
        // timed mission below and allow one report of daily missions.
        for (var stage = 1; stage <= 3; stage++) await Clear(player, stage);

        var quest = await player.Ask(new FNetProtocol.GetQuestInfo.Req());
        Assert.All(quest.ms, static mission => Assert.Equal(1, mission.state));
        foreach (var mission in quest.ms) await player.Ask(new FNetProtocol.MissionClear.Req(1, mission.msId));
        await player.Refused(new FNetProtocol.MissionClear.Req(1, first));
        Assert.Equal(2, (await player.Ask(new FNetProtocol.QuestClear.Req(1))).quest.qId);
        await player.Refused(new FNetProtocol.QuestClear.Req(1));

        var timed = (await player.Ask(new FNetProtocol.GetTimeMission.Req())).tmsCurr.Single(static set => set.tmsId == 1);
        // The three stages are enough for the first step, which is ready (1), but not for the
        // second (0). Its reward is therefore refused below.
        Assert.Equal((3, 1, 0), (timed.curr, timed.tmsState[0].state, timed.tmsState[1].state));
        await player.Ask(new FNetProtocol.TimeMissionReward.Req(1, 1));
        await player.Refused(new FNetProtocol.TimeMissionReward.Req(1, 1));
        await player.Refused(new FNetProtocol.TimeMissionReward.Req(1, 2));

        var open = daily.First(static mission => mission is { attr: 0, state: 0 });
        // The game sends the present missions along with the one to be swapped. The new one must
        // not be among them, and that includes the one that was given up.
        var other = (await player.Ask(new FNetProtocol.DailyMissionChange.Req(open.dmsId, [.. daily.Select(static mission => mission.dmsId)]))).dms;
        Assert.DoesNotContain(daily, mission => mission.dmsId == other.dmsId);
        var done = Assert.Single((await player.Ask(new FNetProtocol.AddDailyMissionCount.Req([new(other.dmsType, other.max + 5)]))).dms);
        // The count goes on past the goal: games subtract the play from it to see what the mission had before.
        Assert.Equal((1, other.max + 5), (done.state, done.curr));
        // Clearing pays the mission's reward and adds one to the mission of type 100, even though
        // the cleared mission was swapped in during the day.
        await player.Ask(new FNetProtocol.DailyMissionClear.Req(done.dmsId));
        await player.Refused(new FNetProtocol.DailyMissionClear.Req(done.dmsId));
        Assert.Equal(1, (await player.Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr.Single(static mission => mission.dmsType == 100).curr);

        // A play can only be reported once, so a report without a new play counts nothing.
        var missed = daily.Where(mission => mission.attr == 0 && mission.dmsId != open.dmsId).Select(static mission => new SDailyMissionProgress(mission.dmsType, mission.max)).ToList();
        // The report above has used up the plays so far. This one is answered without an error,
        // but every mission stays unfinished.
        Assert.All((await player.Ask(new FNetProtocol.AddDailyMissionCount.Req(missed))).dms, static mission => Assert.Equal(0, mission.state));
        // One more cleared stage is a new play, and the very same report is accepted after it.
        await Clear(player, 4);
        await player.Ask(new FNetProtocol.AddDailyMissionCount.Req(missed));

        // Rewards that were earned and not taken are in the inbox the next day, with the reward for all.
        server.Clock.Turn(TimeSpan.FromDays(1));
        await player.Ask(new FNetProtocol.GetDailyMissionState.Req());
        // With four missed missions, for instance, five mails would be expected: one for each
        // mission, and one for the mission of type 100 that they completed together.
        Assert.Equal(missed.Count + 1, await Owed());

        // The server knows of no battle yet, so this report counts nothing and the first step of
        // the path stays closed.
        await player.Ask(new FNetProtocol.AddSeasonPathMissionCount.Req(1, [new(53, 10)]));
        await player.Refused(new FNetProtocol.GetSeasonPathReward.Req(1, 101, 0));
        await PlayRoyal();
        await player.Ask(new FNetProtocol.GetSeasonPathReward.Req(1, 101, 0));
        await player.Refused(new FNetProtocol.GetSeasonPathReward.Req(1, 101, 0));
        // The last argument chooses the row of rewards: 0 is free and 1 needs the pass, which the
        // player doesn't have yet.
        await player.Refused(new FNetProtocol.GetSeasonPathReward.Req(1, 101, 1));
        // The pass also counts for what was reached before it was bought.
        const int pass = 20;
        server.Give(player, (int)EPresentType.RUBY, 90);
        await player.Ask(new FNetProtocol.InAppBuyAsRuby.Req(pass));
        await player.Refused(new FNetProtocol.InAppBuyAsRuby.Req(pass));
        // The step was reached before the purchase and nothing has been played since, so the
        // reward can only come from the earlier progress.
        await player.Ask(new FNetProtocol.GetSeasonPathReward.Req(1, 101, 1));

        server.Clock.Turn(TimeSpan.FromDays(31));
        await player.Ask(new FNetProtocol.GetTimeMission.Req());
        await player.Ask(new FNetProtocol.GetSeasonPathState.Req());
        // The new season begins without progress. The step is reached again here and its reward
        // left on purpose, so that it's still owed when the season ends.
        await PlayRoyal();
        // By the end of the season, all earlier mails have expired, so only new ones are counted.
        server.Clock.Turn(TimeSpan.FromDays(31));
        await player.Ask(new FNetProtocol.GetSeasonPathState.Req());
        Assert.NotEqual(0, await Owed());

        async Task<int> Owed() => (await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails.Count(static mail => mail.titleCode == "inbox_mission");

        async Task PlayRoyal()
        {
            // Tells the server to expect a report, as the start of a real battle would. Without
            // it, the report in the next line would count nothing, like the first one above.
            server.As(player, static call => call.ExpectReport(Counting.Season));
            await player.Ask(new FNetProtocol.AddSeasonPathMissionCount.Req(1, [new(53, 10)]));
        }
    }

    /// <summary>An update may have taken a step of the battle path out of the table. The step then gives nothing.</summary>
    [Fact]
    public async Task AStepThatIsGoneEndsWithItsSeason()
    {
        // Step 999 is not in the table. It is written straight into the player's progress,
        // finished and unpaid, which is the case that the end of the season has to settle.
        const int path = 1, step = 999;
        using var player = await server.Join("지난계절");
        await player.Ask(new FNetProtocol.GetSeasonPathState.Req());
        server.As(player, static call => call.BeginMission(Counting.Season, path, step, (int)EMissionType.PlayBattleRoyal, 1, done: 1));
        server.Clock.Turn(TimeSpan.FromDays(31));
        // The request has to succeed although a finished step has no row to take a reward from,
        // and the step must not be carried over into the new season.
        var steps = (await player.Ask(new FNetProtocol.GetSeasonPathState.Req())).seasonPathCurr[0].ms;
        Assert.DoesNotContain(steps, static mission => mission.pathOrder == step);
    }

    /// <summary>
    /// Each rise in grade needs won stages, then a fee, and then the stages of the exam in their
    /// order.
    /// </summary>
    [Fact]
    public async Task GradeRisesThroughItsStages()
    {
        using var player = await server.Join("승급하자");
        await player.Refused(new FNetProtocol.LicenseUpgradePayment.Req(Fee(2)));
        // The first win is enough for the first exam.
        await Clear(player, 1);
        // The exam for grade 2 has a single stage, the one for grade 3 has four. The second needs
        // more wins, so stages 2 to 10 are played in between.
        await Rise(2, stages: 1);
        for (var stage = 2; stage <= 10; stage++) await Clear(player, stage);
        await Rise(3, stages: 4);
        Assert.Equal(3, (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar"]))).avatar.grade);

        int Fee(int grade) => server.Server.World.Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == grade).gstageDen;

        async Task Rise(int grade, int stages)
        {
            // The game sends the fee that it has shown, and the server accepts only the exact
            // amount. Even one more than the fee is refused.
            await player.Refused(new FNetProtocol.LicenseUpgradePayment.Req(Fee(grade) + 1));
            Assert.Equal(grade, (await player.Ask(new FNetProtocol.LicenseUpgradePayment.Req(Fee(grade)))).target);
            // The exam has been paid for, but stage 2 can't be begun before stage 1 is cleared.
            await player.Refused(new FNetProtocol.LicenseUpgradeStageBegin.Req(grade, 1, 2));
            for (var stage = 1; stage <= stages; stage++)
            {
                var key = (await player.Ask(new FNetProtocol.LicenseUpgradeStageBegin.Req(grade, 1, stage))).beginKey;
                var state = await player.Ask(new FNetProtocol.LicenseUpgradeStageClear.Req(grade, 1, stage, key));
                // In the exam for grade 3, stages 1 to 3 answer with the next stage and the fee
                // still paid: (3, 2, 1), (3, 3, 1), (3, 4, 1). The last one answers (4, 1, 0),
                // which points to the next grade, whose fee is open.
                Assert.Equal(stage < stages ? (grade, stage + 1, 1) : (grade + 1, 1, 0), (state.target, state.stage, state.paid));
            }
        }
    }

    /// <summary>
    /// Plays the event tower, the master season and the contests, and collects the rewards for
    /// ranks a week later.
    /// </summary>
    [Fact]
    public async Task EventsAndSeasonsArePlayedAndRewarded()
    {
        using var player = await server.Join("이벤트참가");
        var tower = await player.Ask(new FNetProtocol.EventStage.Req());
        var stage = tower.evStage[0].evNo;
        string key;
        // Only the first clear is marked, which brings the box.
        foreach (var marks in (int[][])[[1], []])
        {
            // The key is handed out when the game begins and is needed to clear it. A failed
            // attempt in between doesn't make it void, so the player can go on and still clear the
            // stage.
            key = (await player.Ask(new FNetProtocol.PuzzleEventGameBegin.Req(stage))).beginKey;
            await player.Ask(new FNetProtocol.PuzzleEventGameFail.Req());
            Assert.Equal(marks, (await player.Ask(new FNetProtocol.PuzzleEventGameClear.Req(stage, key, 9, 70_000))).oneTime);
        }
        // Two games were begun, and each took one try. Failing and clearing cost nothing further.
        Assert.Equal(tower.evt - 2, (await player.Ask(new FNetProtocol.EventStage.Req())).evt);

        var season = await player.Ask(new FNetProtocol.MasterChallengeInfo.Req());
        // The first value of the enum is skipped, and each of the others must be used by at least
        // one stage of the season.
        Assert.Equal(Enum.GetValues<EChallengeRule>()[1..], season.mlStages.Select(static stage => stage.chMode).Distinct().Order());
        // The first clear of the stage brings one gift and the second none, though the result is
        // the same.
        foreach (var gifts in (int[])[1, 0])
        {
            key = (await player.Ask(new FNetProtocol.MasterStageBegin.Req(season.mlBundle, 1))).beginKey;
            await player.Ask(new FNetProtocol.MasterStageFail.Req(season.mlBundle, 1));
            Assert.Equal(gifts, (await player.Ask(new FNetProtocol.MasterStageClear.Req(season.mlBundle, 1, key, 9, 10_000_000))).obtains.Count);
        }
        Assert.Equal(3, (await player.Ask(new FNetProtocol.MasterChallengeInfo.Req())).seasonMlp);

        var contests = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList;
        foreach (var contest in contests)
        {
            await player.Refused(new FNetProtocol.ContestVote.Req(contest.aNum, [new(1, [1, 2, 3])]));
            await player.Ask(new FNetProtocol.ContestEnter.Req(contest.aNum, "잘 부탁해요", 0, 0, 20200201, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
            await player.Refused(new FNetProtocol.ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
            var rounds = (await player.Ask(new FNetProtocol.ContestPlayers.Req(contest.aNum))).entrant;
            // A contest of type 1 has five rounds with three players each, the other kind a single
            // round with 16.
            Assert.Equal(contest.aType == 1 ? [3, 3, 3, 3, 3] : [16], rounds.Select(static round => round.players.Count));
            // Votes for every round at once and names all its players, in the order in which the
            // server listed them. A second vote is refused.
            FNetProtocol.ContestVote.Req vote = new(contest.aNum, [.. rounds.Select(static round => new SContestRoundVote(round.round, [.. round.players.Select(static entry => entry.sn)]))]);
            await player.Ask(vote);
            await player.Refused(vote);
            Assert.NotEmpty((await player.Ask(new FNetProtocol.ContestRanker.Req(contest.aNum, []))).entrant);
        }
        Assert.Equal([0], (await player.Ask(new FNetProtocol.ContestHistroy.Req(contests.Single(static contest => contest.aType == 2).aNum))).hist.Select(static vote => vote.vOrder));

        // Contests and weekly ranks can be rewarded after the week is over. Each reward is paid
        // once: the contest refuses the second request, while RankReward answers with rank 0.
        server.Clock.Turn(TimeSpan.FromDays(7));
        await player.Ask(new FNetProtocol.ContestReward.Req(contests[0].aNum));
        await player.Refused(new FNetProtocol.ContestReward.Req(contests[0].aNum));
        Assert.Equal(1, (await player.Ask(new FNetProtocol.Bedges.Req())).rank);
        var ranks = await player.Ask(new FNetProtocol.RankReward.Req());
        Assert.True(ranks.expD.rank > 0 && ranks.expW.obtains.Count > 0);
        Assert.Equal(0, (await player.Ask(new FNetProtocol.RankReward.Req())).expW.rank);
    }

    /// <summary>
    /// Two players become friends, exchange a present and part again. What one of them does is
    /// checked from the side of the other.
    /// </summary>
    [Fact]
    public async Task FriendsAskAcceptAndSendPresents()
    {
        using var player = await server.Join("인사왕");
        using var other = await server.Join("수줍어요");
        // Part of a name is enough to find a player.
        Assert.Equal([other.Number], (await player.Ask(new FNetProtocol.GetFriendInfo.Req("n", "수줍"))).friends);
        await player.Ask(new FNetProtocol.FollowFriend.Req([other.Number], 0));
        // Following only sends a request. The friendship begins when the other side accepts it.
        Assert.Empty((await player.Ask(new FNetProtocol.GetFriendInfo.Req("f", ""))).friends);
        var asked = Assert.Single((await other.Ask(new FNetProtocol.GetMailInfo.Req("f"))).mails);
        Assert.Equal(player.Number, asked.num);
        // Number 0 together with the time of the mail answers a request instead of making one.
        // From then on, both are friends of each other.
        Assert.Equal([player.Number], (await other.Ask(new FNetProtocol.FollowFriend.Req([0], asked.sendTs))).followSn);
        Assert.Equal([other.Number], (await player.Ask(new FNetProtocol.GetFriendInfo.Req("f", ""))).friends);
        Assert.Equal([other.Number], (await player.Ask(new FNetProtocol.GetFriendInfo.Req("F", ""))).friends);

        Assert.Equal([other.Number], (await player.Ask(new FNetProtocol.SendPresent.Req([other.Number]))).bSendSn);
        // A second present on the same day isn't an error. The answer just lists nobody as having
        // received it.
        Assert.Empty((await player.Ask(new FNetProtocol.SendPresent.Req([other.Number]))).bSendSn);
        // Mails with an sn of 0 don't come from a player and are left out. The time of this
        // present is then used to take everything from the inbox.
        var present = Assert.Single((await other.Ask(new FNetProtocol.GetMailInfo.Req("a"))).mails, static mail => mail.sn != 0);
        // The second gift is in the letter that everybody gets on joining.
        Assert.Equal(2, (await other.Ask(new FNetProtocol.ObtainItem.Req("g", [new("", 0)], present.sendTs))).obtains.Count);
        await other.Refused(new FNetProtocol.ObtainItem.Req("g", [new("g", present.num)], 0));
        // It's enough that one of the two ends the friendship for it to disappear from the other's
        // list.
        await other.Ask(new FNetProtocol.UnFollowFriend.Req(player.Number));
        Assert.Empty((await player.Ask(new FNetProtocol.GetFriendInfo.Req("f", ""))).friends);
    }

    /// <summary>
    /// Residents are players that the server runs itself. Only a limited number of them return a
    /// heart, however many presents are sent.
    /// </summary>
    [Fact]
    public async Task ResidentsThankForSomePresentsWithAHeart()
    {
        using var player = await server.Join("선물공세");
        // Among those who are recommended there may be players, who don't answer by themselves.
        var limit = server.Server.World.Rules.Economy.ResidentHearts;
        List<long> residents = [];
        // Takes two more residents than may answer. With a limit of 3, five presents would go out
        // and three hearts come back.
        server.As(player, call => residents = call.Store.Rows($"SELECT sn FROM player WHERE resident = 1 LIMIT {limit + 2}", static row => row.GetInt64(0)));
        await player.Ask(new FNetProtocol.FollowFriend.Req(residents, 0));
        var friends = (await player.Ask(new FNetProtocol.GetFriendInfo.Req("f", ""))).friends;
        // All residents are friends without having been asked a second time, so they accept a
        // request by themselves.
        Assert.Equal(limit + 2, (await player.Ask(new FNetProtocol.SendPresent.Req(friends))).bSendSn.Count);
        Assert.Equal(limit, (await player.Ask(new FNetProtocol.GetMailInfo.Req("h"))).mails.Count);
    }

    /// <summary>
    /// A request that is still open blocks another one to the same player, but not for ever.
    /// </summary>
    [Fact]
    public async Task ARequestThatExpiredCanBeMadeAgain()
    {
        using var player = await server.Join("또물어볼게");
        using var other = await server.Join("못봤어요");
        await player.Ask(new FNetProtocol.FollowFriend.Req([other.Number], 0));
        // After 29 days the request is open, and asking again reaches nobody. Two days later, on
        // day 31, it has expired and a new one is sent.
        foreach (var (days, asked) in ((int, long[])[])[(29, []), (2, [other.Number])])
        {
            server.Clock.Turn(TimeSpan.FromDays(days));
            await player.Ask(new FNetProtocol.GetFriendInfo.Req("f", ""));
            Assert.Equal(asked, (await player.Ask(new FNetProtocol.FollowFriend.Req([other.Number], 0))).followSn);
        }
        // Only the new request is in the inbox, so the expired one doesn't stay beside it.
        Assert.Single((await other.Ask(new FNetProtocol.GetMailInfo.Req("f"))).mails);
    }

    /// <summary>
    /// Visiting others in the plaza fills a gauge of 100, which is traded in and then needs some
    /// time before it can be filled again.
    /// </summary>
    [Fact]
    public async Task PlazaGivesHeartsOfOthersOnceADay()
    {
        using var player = await server.Join("광장산책");
        var street = (await player.Ask(new FNetProtocol.GetStreetPlayers.Req())).street;
        // The three groups of each section are joined into one list. Nobody may appear in two of
        // them, since each player gives a heart only once a day.
        long[] others = [.. street.SelectMany(static section => section.ranker.Concat(section.contest).Concat(section.recommend))];
        Assert.Equal(others.Length, others.Distinct().Count());
        // The number of visits that fill the gauge, rounded up: at 30 points a visit, 100 / 30
        // gives 3.33 and thus 4. The 100f keeps the division from dropping the fraction before it
        // is rounded.
        var enough = (int)MathF.Ceiling(100f / server.Server.World.Rules.Economy.PlazaHeart);
        foreach (var other in others.Take(enough)) await player.Ask(new FNetProtocol.StreetHeartReq.Req(other));
        // This player hasn't been visited yet, so the refusal comes from the full gauge. The same
        // request succeeds at the end.
        await player.Refused(new FNetProtocol.StreetHeartReq.Req(others[enough]));
        var trade = await player.Ask(new FNetProtocol.HeartPointTrade.Req());
        // The trade empties the gauge and sets a time until which the player has to wait.
        Assert.Equal((0, true), (trade.pt, trade.waitUntil > server.Clock.Seconds));
        await player.Refused(new FNetProtocol.HeartPointTrade.Req());
        // The wait may end while the video runs.
        server.Clock.Turn(TimeSpan.FromHours(1));
        // The reward for the video is accepted although the wait is already over, but only once
        // for each trade.
        await player.Ask(new FNetProtocol.StreetAdvHeart.Req());
        await player.Refused(new FNetProtocol.StreetAdvHeart.Req());
        // The gauge has room again, yet the first player was visited today and doesn't count a
        // second time.
        await player.Refused(new FNetProtocol.StreetHeartReq.Req(others[0]));
        await player.Ask(new FNetProtocol.StreetHeartReq.Req(others[enough]));
    }

    /// <summary>
    /// Stamps a full board of 28 days and one day more, to see that it starts again from the
    /// beginning.
    /// </summary>
    [Fact]
    public async Task AttendanceIsStampedOnceADayAndRewardedEachWeek()
    {
        using var player = await server.Join("개근상");
        const int board = 28;
        for (var stamps = 0; stamps <= board; stamps++)
        {
            // After 28 stamps the day is 28 % 28 + 1 = 1 again. Days 7, 14, 21 and 28 bring two
            // gifts, the others one.
            var day = stamps % board + 1;
            Assert.Equal(1, (await player.Ask(new FNetProtocol.Bedges.Req())).a);
            var stamp = await player.Ask(new FNetProtocol.Attendance.Req());
            Assert.Equal((day, day % 7 == 0 ? 2 : 1), (stamp.day, stamp.obtains.Count));
            // Asking again on the same day shows the same stamp without another gift.
            Assert.Equal((day, 0), ((await player.Ask(new FNetProtocol.Attendance.Req())).day, (await player.Ask(new FNetProtocol.Attendance.Req())).obtains.Count));
            server.Clock.Turn(TimeSpan.FromDays(1));
        }
    }

    /// <summary>
    /// Plays a normal stage from begin to clear with a result that passes. The key ties the two
    /// requests together, and the cleared stage also counts for missions and for the exams of the
    /// grades.
    /// </summary>
    private static async Task Clear(ServerPlayer player, int stage)
    {
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(stage, 0))).beginKey;
        await player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(stage, key, 10, 50_000));
    }

    private static async Task<SMonetary> Balance(ServerPlayer player) => (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance;

    /// <summary>
    /// Keeps the server's order, which the comparisons with packages 2, 3 and 4 depend on.
    /// </summary>
    private static async Task<(int, int)[]> Relay(ServerPlayer player) =>
        [.. (await player.Ask(new FNetProtocol.GetInAppProducts.Req())).products.Where(static product => product.pid is 2 or 3 or 4).Select(static product => (product.pid, product.state))];
}
