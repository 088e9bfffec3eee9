namespace GameLib.LocalServer;

/// <summary>Packs with surprises, the sets of garments in event packs, and the mileage that openings earn.</summary>
internal static class PackRequests
{
    private const string set = "pack set", lesson = "pack lesson";
    private const int bonus = -1, mileageOfAnItem = 10, pointsOfAnItem = 2, vouchersForDoubles = 2, vouchersOfAnExchange = 60;
    private const int setsOfAPack = 1000;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.SupportPackOpen.Req, FNetProtocol.SupportPackOpen.Ack>(OpenPack)
        .On<FNetProtocol.TutorialSupportPackOpen.Req, FNetProtocol.TutorialSupportPackOpen.Ack>(OpenLesson)
        .On<FNetProtocol.EventPackSchedule.Req, FNetProtocol.EventPackSchedule.Ack>((call, _) => new() { curr = Events(call) })
        .On<FNetProtocol.EventPackSetAttainState.Req, FNetProtocol.EventPackSetAttainState.Ack>((call, _) => new() { states = Sets(call) })
        .On<FNetProtocol.EventPackSetReward.Req, FNetProtocol.EventPackSetReward.Ack>(RewardSet)
        .On<FNetProtocol.PackMileageExchange.Req, FNetProtocol.PackMileageExchange.Ack>(ExchangeMileage);

    private static FNetProtocol.SupportPackOpen.Ack OpenPack(Call call, FNetProtocol.SupportPackOpen.Req request)
    {
        var pack = (Present)request.id;
        Refusal.Unless(request.cnt is 1 or 10);
        if (request.adv == 1)
        {
            Refusal.Unless(request.cnt == 1 && pack != Present.StylePack);
            Adverts.Use(call, pack == Present.SupportPack ? Adverts.SupportPack : Adverts.StylePack);
        }
        else
        {
            Pay(call, pack, request.cnt);
        }
        return new() { packObtains = Open(call, pack, request.cnt) };
    }

    /// <summary>Tickets pay when there are enough of them, as the clients show it.</summary>
    private static void Pay(Call call, Present pack, int count)
    {
        var ticket = pack switch
        {
            Present.SupportPack => Present.SupportPack,
            Present.StylePack => Present.None,
            _ => Present.StylePack,
        };
        if (ticket != Present.None && call.Stock(ticket) >= count)
        {
            call.Pay(ticket, count);
        }
        else if (pack is Present.SupportPack or Present.StylePack)
        {
            call.PayFor(pack, count);
        }
        else
        {
            var sale = Events(call).Find(sale => sale.id == (int)pack);
            Refusal.Unless(sale.id != 0);
            call.Pay((Present)sale.currency, count * sale.unitPrice);
        }
    }

    private static FNetProtocol.TutorialSupportPackOpen.Ack OpenLesson(Call call, FNetProtocol.TutorialSupportPackOpen.Req request)
    {
        Refusal.Unless((Present)request.id is Present.SupportPack or Present.StylePack && request.cnt is 1 or 10 && call.Claim(lesson, request.cnt));
        return new() { packObtains = Open(call, (Present)request.id, request.cnt) };
    }

    /// <summary>Ten packs hold eleven things. Garments that are there already become vouchers.</summary>
    private static List<SPackObtain> Open(Call call, Present pack, int count)
    {
        var pool = pack switch
        {
            Present.SupportPack => "support",
            Present.StylePack => "style",
            _ => "event",
        };
        var items = count == 10 ? 11 : count;
        List<SPackObtain> drawn = [];
        for (var i = 0; i < items; i++)
        {
            var card = Draws.Draw(call, pool);
            var (type, id) = ((Present)card.obtain.giftType, card.obtain.giftValue);
            if (type is Present.Part or Present.Blueprint or Present.Motion && call.Owns(id))
                card = card with { obtain = new SObtain((int)Present.Voucher, vouchersForDoubles * (1 + card.grade), id) };
            call.Give(card.obtain);
            drawn.Add(card);
        }
        drawn.Add(Bonus(Present.Mileage, items * mileageOfAnItem));
        drawn.Add(Bonus(Present.FashionPoint, items * pointsOfAnItem));
        call.Give(drawn[^2].obtain, drawn[^1].obtain);
        call.Count(EMissionType.UseSupportPack, items);
        return drawn;

        static SPackObtain Bonus(Present present, int value) => new(bonus, new SObtain((int)present, value, 0));
    }

    private static FNetProtocol.PackMileageExchange.Ack ExchangeMileage(Call call, FNetProtocol.PackMileageExchange.Req request)
    {
        call.PayFor(Present.Voucher, vouchersOfAnExchange);
        return new() { obtains = call.Give(new SObtain((int)Present.Voucher, vouchersOfAnExchange, 0)) };
    }

    /// <summary>Each pack that has sets is on sale, one after another, a week each.</summary>
    private static List<SEventPack> Events(Call call)
    {
        List<int> packs = [.. call.Rules.Rows<SEventPackSet>("event_pack.tableEventPackSet").Select(static row => row.setId / setsOfAPack).Where(static pack => pack is >= (int)Present.EventPack1 and <= (int)Present.EventPack3).Distinct().Order()];
        if (packs.Count == 0) return [];
        var week = call.World.Clock.WeekOf(call.Now);
        var price = call.Rules.Rows<SPriceInfo>("server.tablePrice").Find(static row => row is { id: (int)Present.StylePack, qty: 1 });
        return [new SEventPack(packs[(int)(week / (7 * Calendar.Day) % packs.Count)], price.currency, price.price, call.World.Clock.WeekOf(call.Now + 7 * Calendar.Day))];
    }

    private static List<SEventPackSetAttainState> Sets(Call call)
    {
        var sex = call.Sex();
        return [.. from row in call.Rules.Rows<SEventPackSet>("event_pack.tableEventPackSet")
                   where row.gender == sex
                   select new SEventPackSetAttainState(row.setId, PartsOf(row).Select((part, i) => part != 0 && call.Owns(part) ? 1 << i : 0).Sum(), call.HasClaimed(set, row.setId) ? 1 : 0)];
    }

    private static FNetProtocol.EventPackSetReward.Ack RewardSet(Call call, FNetProtocol.EventPackSetReward.Req request)
    {
        var sex = call.Sex();
        var row = call.Rules.Rows<SEventPackSet>("event_pack.tableEventPackSet").Find(row => row.setId == request.id && row.gender == sex);
        Refusal.Unless(row.setId != 0 && PartsOf(row).All(part => part == 0 || call.Owns(part)) && call.Claim(set, row.setId));
        return new() { obtains = call.Give(new SObtain(row.rewardType, row.rewardValue, 0)) };
    }

    private static int[] PartsOf(SEventPackSet row) => [row.partsID1, row.partsID2, row.partsID3, row.partsID4];
}
