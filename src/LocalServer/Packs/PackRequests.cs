/*
 * Sells and opens packs, and hands out what goes with them: mileage, fashion points and rewards
 * for complete sets. An opening is first checked and paid for, by advert, ticket or currency, and
 * then Open draws the items, gives them and returns the list for the client. Event packs take
 * turns by week number; Events and Former derive this week's and last week's, and both the sale
 * check and the price rely on these two lists. Claims keep lessons and set rewards from being
 * given twice.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Opening packs, the sets of garments in event packs, and the mileage that players earn by opening.</summary>
internal static class PackRequests
{
    /// <summary>
    /// Claims are stored under these names, so a changed name would let players claim again.
    /// </summary>
    private const string Set = "pack set", Lesson = "pack lesson";
    /// <summary>
    /// Mileage and points are listed among the drawn items, with -1 in place of a grade.
    /// </summary>
    private const int BonusGrade = -1, PointsOfAnItem = 2;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.SupportPackOpen.Req, FNetProtocol.SupportPackOpen.Ack>(OpenPack)
        .On<FNetProtocol.TutorialSupportPackOpen.Req, FNetProtocol.TutorialSupportPackOpen.Ack>(OpenLesson)
        .On<FNetProtocol.EventPackSchedule.Req, FNetProtocol.EventPackSchedule.Ack>((call, _) => new() { curr = Events(call), prev = Former(call) })
        .On<FNetProtocol.EventPackSetAttainState.Req, FNetProtocol.EventPackSetAttainState.Ack>((call, _) => new() { states = Sets(call) })
        .On<FNetProtocol.EventPackSetReward.Req, FNetProtocol.EventPackSetReward.Ack>(RewardSet)
        .On<FNetProtocol.PackMileageExchange.Req, FNetProtocol.PackMileageExchange.Ack>(ExchangeMileage);

    private static FNetProtocol.SupportPackOpen.Ack OpenPack(Call call, FNetProtocol.SupportPackOpen.Req request)
    {
        var pack = (EPresentType)request.id;
        Refusal.Unless(request.cnt is 1 or 10);
        Refusal.Unless(IsOnSale(call, pack), ApiError.TooLate);
        if (request.adv == 1)
        {
            // An advert pays for one pack only, and not for the style pack. Event packs share the
            // waiting time of FREE_STYLE_PACK.
            Refusal.Unless(request.cnt == 1 && pack != EPresentType.STYLE_PACK);
            Adverts.Use(call, pack == EPresentType.SUPPORT_PACK ? EAdsKey.FREE_SUPPORT_PACK : EAdsKey.FREE_STYLE_PACK);
        }
        else
        {
            Pay(call, pack, request.cnt, request.price);
        }
        return new() { packObtains = Open(call, pack, request.cnt) };
    }

    /// <summary>Tickets pay when there are enough of them, as the clients show it.</summary>
    private static void Pay(Call call, EPresentType pack, int count, int agreed)
    {
        var ticket = pack switch
        {
            EPresentType.SUPPORT_PACK => EPresentType.SUPPORT_PACK,
            EPresentType.STYLE_PACK => EPresentType.NONE,
            _ => EPresentType.STYLE_PACK,
        };
        // Tickets pay for all or nothing: with 9 tickets, ten packs cost the full price and the
        // tickets stay.
        if (ticket != EPresentType.NONE && call.Stock(ticket) >= count)
        {
            // Each pack costs one ticket, so the price that the client agreed to must equal the
            // count.
            Refusal.Unless(agreed == count, ApiError.PriceChanged);
            call.Pay(ticket, count);
        }
        else if (pack is EPresentType.SUPPORT_PACK or EPresentType.STYLE_PACK)
        {
            call.PayFor(pack, count, agreed);
        }
        else
        {
            // First finds a row because OpenPack has already checked the pack against the same two
            // lists.
            var sale = Events(call).Concat(Former(call)).First(sale => sale.id == (int)pack);
            Refusal.Unless(agreed == count * sale.unitPrice, ApiError.PriceChanged);
            call.Pay((EPresentType)sale.currency, agreed);
        }
    }

    private static FNetProtocol.TutorialSupportPackOpen.Ack OpenLesson(Call call, FNetProtocol.TutorialSupportPackOpen.Req request)
    {
        var pack = (EPresentType)request.id;
        // The lesson on packs opens a single one first, always with the same garment, then ten of an event.
        Refusal.Unless(call.Level() >= OpeningLevels.SupportPack && IsOnSale(call, pack) && (request.cnt == 1 || request.cnt == 10 && pack != EPresentType.SUPPORT_PACK));
        // The count is the key of the claim, so the single pack and the ten are granted once each,
        // without payment. It comes after the other checks, so a refused request doesn't use it
        // up.
        Refusal.Unless(call.Claim(Lesson, request.cnt));
        return new() { packObtains = Open(call, pack, request.cnt, request.cnt == 1 ? "lesson " + call.Sex() : null) };
    }

    /// <summary>Ten packs at once give an eleventh item.</summary>
    private static List<SPackObtain> Open(Call call, EPresentType pack, int count, string? special = null)
    {
        var pool = special ?? pack switch
        {
            EPresentType.SUPPORT_PACK => "support",
            EPresentType.STYLE_PACK => "style",
            _ => $"event{(int)pack}",
        };
        var items = count == 10 ? 11 : count;
        List<SPackObtain> drawn = [];
        for (var i = 0; i < items; i++)
        {
            var card = Draws.WithoutDouble(call, Draws.Draw(call, pool));
            // A card for which nothing was given is left out of the list, but still counts towards
            // mileage, points and missions below.
            if (call.Give(card.obtain).Count > 0) drawn.Add(card);
        }
        // Bonuses follow the items, not the packs paid for: ten packs make 11 items and so 22
        // fashion points.
        drawn.Add(Bonus(EPresentType.PACK_MILEAGE, items * (pack == EPresentType.SUPPORT_PACK ? call.Rules.Economy.SupportMileage : call.Rules.Economy.StyleMileage)));
        drawn.Add(Bonus(EPresentType.FASHION_POINT, items * PointsOfAnItem));
        // The last two entries are the bonuses just added; the drawn cards were already given in
        // the loop.
        call.Give(drawn[^2].obtain, drawn[^1].obtain);
        call.Count(EMissionType.UseSupportPack, items);
        return drawn;

        static SPackObtain Bonus(EPresentType present, int value) => new(BonusGrade, new SObtain(present, value));
    }

    private static FNetProtocol.PackMileageExchange.Ack ExchangeMileage(Call call, FNetProtocol.PackMileageExchange.Req request)
    {
        call.PayFor(EPresentType.PARTS_EXCHANGE_VOUCHER, FNetProtocol.PackMileageExchange.Vouchers, request.price);
        return new() { obtains = call.Give(new SObtain(EPresentType.PARTS_EXCHANGE_VOUCHER, FNetProtocol.PackMileageExchange.Vouchers)) };
    }

    private static bool IsOnSale(Call call, EPresentType pack) => pack == EPresentType.SUPPORT_PACK || Events(call).Concat(Former(call)).Any(sale => sale.id == (int)pack);

    /// <summary>The packs with sets on sale. Each is the new one for a week and is sold for another week. The style pack is always there.</summary>
    private static List<SEventPack> Events(Call call)
    {
        var price = call.PriceOf(EPresentType.STYLE_PACK, 1);
        // Two weeks from this Monday, so a pack that is new this week stays on sale through the
        // next.
        var until = call.World.Clock.StartOf(call.Week().AddDays(2 * Calendar.DaysOfAWeek));
        return
        [
            .. EventsOf(call, 0).Select(pack => new SEventPack((int)pack, price.currency, price.price, until)),
            new SEventPack((int)EPresentType.STYLE_PACK, price.currency, price.price, 0),
        ];
    }

    /// <summary>Last week's pack is still sold.</summary>
    private static List<SEventPack> Former(Call call)
    {
        var price = call.PriceOf(EPresentType.STYLE_PACK, 1);
        // With a single pack in the rotation, both weeks name the same one, and Except keeps it
        // from being listed twice.
        return [.. EventsOf(call, 1).Except(EventsOf(call, 0)).Select(pack => new SEventPack((int)pack, price.currency, price.price, call.EndOfWeek()))];
    }

    private static IEnumerable<EPresentType> EventsOf(Call call, int weeksAgo)
    {
        var packs = PackSets.Packs(call.Rules);
        // Adding the number of packs keeps the index from going negative in week 0. With 3 packs
        // in week 7, this week's index is 10 % 3 = 1 and last week's is 9 % 3 = 0.
        return packs.Count == 0 ? [] : [packs[(Calendar.NumberOf(call.Week()) + packs.Count - weeksAgo) % packs.Count]];
    }

    private static List<SEventPackSetAttainState> Sets(Call call) =>
    [
        .. from row in PackSets.Of(call)
           select new SEventPackSetAttainState(
               row.setId, PackSets.PartsOf(row).Select((part, i) => PackSets.HasHad(call, part) ? 1 << i : 0).Sum(),
               call.HasClaimed(Set, row.setId) ? 1 : 0),
    ];

    private static FNetProtocol.EventPackSetReward.Ack RewardSet(Call call, FNetProtocol.EventPackSetReward.Req request)
    {
        var row = PackSets.Of(call).Find(row => row.setId == request.id);
        // An unknown id finds an empty row with setId 0 and is refused. Parts with number 0 are
        // unused places and don't hold up a set. The claim comes last, so an incomplete set
        // doesn't use it up.
        Refusal.Unless(row.setId != 0 && PackSets.PartsOf(row).All(part => part == 0 || PackSets.HasHad(call, part)) && call.Claim(Set, row.setId));
        return new() { obtains = call.Give(new SObtain(row.rewardType, row.rewardValue)) };
    }
}
