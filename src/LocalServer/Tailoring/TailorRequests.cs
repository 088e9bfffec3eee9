/*
 * Answers the requests of the sewing rooms: beginning a garment, collecting it, finishing it
 * early, cancelling it, and tearing garments up for fabric. Begin and BeginLesson pass Check and
 * add a Making to the list that Tailor keeps for the player. Obtain, FinishNow and Cancel take it
 * out again and then decide by its Done time. Finish hands over the garment for the first two of
 * these, while Cancel gives back what Needs reckons.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Sewing garments from blueprints, and taking garments apart.</summary>
internal static class TailorRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetStyleShopInfo.Req, FNetProtocol.GetStyleShopInfo.Ack>(Info)
        .On<FNetProtocol.BlueprintAssembly.Req, FNetProtocol.BlueprintAssembly.Ack>(Begin)
        .On<FNetProtocol.TutorialBlueprintAssembly.Req, FNetProtocol.TutorialBlueprintAssembly.Ack>(BeginLesson)
        .On<FNetProtocol.BlueprintAssemblyComplete.Req, FNetProtocol.BlueprintAssemblyComplete.Ack>(Obtain)
        .On<FNetProtocol.AssemblyInstantFinish.Req, FNetProtocol.AssemblyInstantFinish.Ack>(FinishNow)
        .On<FNetProtocol.AssemblyCancel.Req, FNetProtocol.AssemblyCancel.Ack>(Cancel)
        .On<FNetProtocol.PartsDisassembly.Req, FNetProtocol.PartsDisassembly.Ack>((call, request) => new() { obtains = Tear(call, request.clothes) })
        .On<FNetProtocol.TutorialClothesDisassembly.Req, FNetProtocol.TutorialClothesDisassembly.Ack>(TearLesson);

    private static FNetProtocol.GetStyleShopInfo.Ack Info(Call call, FNetProtocol.GetStyleShopInfo.Req request)
    {
        var makings = Tailor.Makings(call);
        // Rooms 1 to 3 are listed even while they are not open, and so is a room in use that the
        // player may no longer open, so that its garment can still be collected. A blueprint
        // carries 1 when its garment is owned already, otherwise 0.
        return new()
        {
            fabric = new SFabric(call.Stock(EPresentType.FABRIC_RED), call.Stock(EPresentType.FABRIC_BLUE), call.Stock(EPresentType.FABRIC_GREEN)),
            slots = [.. from room in Tailor.Rooms(call).Concat([1, 2, 3]).Concat(makings.Select(static making => making.Room)).Distinct().Order()
                        let making = makings.Find(making => making.Room == room)
                        select making == null ? new SSlot(room, 0, TailorRoom.Empty, 0) : new SSlot(room, making.Blueprint, making.Done <= call.Now ? TailorRoom.Done : TailorRoom.Busy, making.Done)],
            blueprint = [.. call.Belongings().Where(ItemNumber.IsBlueprint).Select(id => new SBlueprint(id, call.Owns(id - ItemNumber.BlueprintOffset) ? 1 : 0))],
            requisition = call.Stock(EPresentType.PARTS_REQUISITION),
            bpt = call.Stock(EPresentType.INSTANT_COMPLETE),
        };
    }

    private static FNetProtocol.BlueprintAssembly.Ack Begin(Call call, FNetProtocol.BlueprintAssembly.Req request)
    {
        var part = Check(call, request.slot, request.bpId);
        var needs = Needs(call, request.bpId, part);
        foreach (var need in needs) call.Pay(need.Kind, need.giftValue);

        var seconds = Tailor.Balance(call, "time", part);
        var level = call.Rules.Rows<SLevelFp>("playerlevel.tableLevelFp").Find(row => row.level == call.FashionLevel());
        // The benefits add up to a percentage of the sewing time.
        var faster = call.Benefit(ECollectionBenefitType.AssemblyMinTime) + level.minTime + (call.IsVip() ? VipBenefit.Of("bpAssemblyMinTime") : 0);
        // With 3600 seconds and 25 percent, 900 are taken off and 2700 remain. Above 100 percent
        // the garment is done at once, not in the past.
        var done = call.Now + Math.Max(0, seconds - (int)MathF.Round(faster * seconds * 0.01f));
        Tailor.Add(call, new Tailor.Making(request.slot, request.bpId, done, Lesson: false));
        return new() { doneTs = done, paid = needs };
    }

    private static FNetProtocol.TutorialBlueprintAssembly.Ack BeginLesson(Call call, FNetProtocol.TutorialBlueprintAssembly.Req request)
    {
        Check(call, request.slot, request.bpId);
        // The blueprint is tested before the claim, so a wrong one does not reach it. Sewing is
        // step 1 of the lesson, tearing is step 2.
        Refusal.Unless(request.bpId is FNetProtocol.TutorialBlueprintAssembly.ForMen or FNetProtocol.TutorialBlueprintAssembly.ForWomen && call.Claim("tailor lesson", 1));
        var done = call.Now + call.Rules.Economy.TutorialTailorSeconds;
        // Nothing was paid, and the time is a fixed one. The Lesson mark tells Cancel to return
        // nothing, and Tailor which longest time applies.
        Tailor.Add(call, new Tailor.Making(request.slot, request.bpId, done, Lesson: true));
        return new() { doneTs = done };
    }

    /// <summary>Refuses unless the room is free and the blueprint is owned and not made yet.</summary>
    private static SAvatarParts Check(Call call, int room, int blueprint)
    {
        // An unknown blueprint yields a default part with the number 0, which the next check
        // refuses.
        var part = call.Rules.Parts.GetValueOrDefault(blueprint - ItemNumber.BlueprintOffset);
        Refusal.Unless(part.partsID != 0 && ItemNumber.IsBlueprint(blueprint) && call.Owns(blueprint) && !call.Owns(part.partsID));
        // The blueprint must not be in another room either: its garment is not owned until it is
        // collected, so the check above would let it be sewn twice.
        Refusal.Unless(Tailor.Rooms(call).Contains(room) && !Tailor.Makings(call).Exists(making => making.Room == room || making.Blueprint == blueprint));
        return part;
    }

    private static FNetProtocol.BlueprintAssemblyComplete.Ack Obtain(Call call, FNetProtocol.BlueprintAssemblyComplete.Req request)
    {
        // The room is emptied before the time is checked, which relies on a refusal undoing what
        // the request has written.
        var making = Tailor.Remove(call, request.slot);
        Refusal.Unless(making.Done <= call.Now);
        return new() { obtains = Finish(call, making) };
    }

    private static FNetProtocol.AssemblyInstantFinish.Ack FinishNow(Call call, FNetProtocol.AssemblyInstantFinish.Req request)
    {
        var making = Tailor.Remove(call, request.slot);
        // Completing a garment that is finished by now costs nothing.
        if (making.Done <= call.Now) return new() { obtains = Finish(call, making) };
        SObtain cost;
        // One of these finishes a garment whatever time is left, and is used before any currency.
        if (call.Stock(EPresentType.INSTANT_COMPLETE) > 0)
        {
            cost = new SObtain(EPresentType.INSTANT_COMPLETE, 1);
        }
        else
        {
            var unit = call.PriceOf(EPresentType.BP_INSTANT_FINISH, FNetProtocol.AssemblyInstantFinish.BlockSeconds);
            // Each block that has begun counts in full: less than one block left costs one, and
            // exactly two blocks left cost three.
            var blocks = (int)((making.Done - call.Now) / FNetProtocol.AssemblyInstantFinish.BlockSeconds) + 1;
            cost = new SObtain(unit.currency, unit.price * blocks);
        }
        // The price falls while the request is on its way.
        Refusal.Unless(cost.giftValue <= request.price, ApiError.PriceChanged);
        call.Pay(cost.Kind, cost.giftValue);
        // The first entry is what was paid; the gifts follow it.
        return new() { obtains = [cost, .. Finish(call, making)] };
    }

    /// <summary>
    /// Expects a making that the caller has already removed from its room. The blueprint is not
    /// taken here.
    /// </summary>
    private static List<SObtain> Finish(Call call, Tailor.Making making)
    {
        call.Count(EMissionType.AssemblyBlueprint, 1);
        var part = making.Blueprint - ItemNumber.BlueprintOffset;
        // Grade 0 gives 10 points, grade 3 gives 40.
        var points = 10 * (1 + call.Rules.Parts[part].dGrade);
        return call.Give(new SObtain(EPresentType.PARTS, part), new SObtain(EPresentType.FASHION_POINT, points));
    }

    private static FNetProtocol.AssemblyCancel.Ack Cancel(Call call, FNetProtocol.AssemblyCancel.Req request)
    {
        var making = Tailor.Remove(call, request.slot);
        // A finished garment can only be collected, not turned back into materials.
        Refusal.Unless(making.Done > call.Now);
        if (making.Lesson) return new();
        var part = call.Rules.Parts[making.Blueprint - ItemNumber.BlueprintOffset];
        // A Making does not record its price, so it is reckoned anew from the present tables.
        return new() { obtains = call.Return(Needs(call, making.Blueprint, part)) };
    }

    private static FNetProtocol.TutorialClothesDisassembly.Ack TearLesson(Call call, FNetProtocol.TutorialClothesDisassembly.Req request)
    {
        Refusal.Unless(request.clothes.Count == 1 && call.Claim("tailor lesson", 2));
        return new() { obtains = Tear(call, request.clothes) };
    }

    private static List<SObtain> Tear(Call call, List<int> clothes)
    {
        // An id may stand in the list only once, since each entry adds its fabric to the sum.
        Refusal.Unless(clothes.Count > 0 && clothes.Distinct().Count() == clothes.Count);
        var level = call.Rules.Rows<SLevelFp>("playerlevel.tableLevelFp").Find(row => row.level == call.FashionLevel());
        // A percentage; the fraction of the collection benefit is cut off.
        var more = level.addFabric + (int)call.Benefit(ECollectionBenefitType.DisassemblyAddFabric);
        var fabric = 0;
        foreach (var id in clothes)
        {
            Refusal.Unless(ItemNumber.IsPart(id) && call.Owns(id));
            var yield = id == FNetProtocol.TutorialClothesDisassembly.Part
                ? FNetProtocol.TutorialClothesDisassembly.Fabric
                : Tailor.FabricOf(call, call.Rules.Parts.GetValueOrDefault(id));
            // Garments that can be had only once yield 0 and are refused here, unless the lesson's
            // fixed yield applies.
            Refusal.Unless(yield > 0);
            PackSets.Remember(call, id);
            call.Store.Run($"DELETE FROM belonging WHERE sn = {call.Player} AND id = {id}");
            // Rounded for each garment, not for the sum: two garments of 4 with 10 percent more
            // give 4 each, so 8 and not 9.
            fabric += yield + (int)MathF.Round(yield * more * 0.01f);
        }
        call.TakeOff(clothes);

        // Two random cuts, so that no colour gets more than the others.
        var (one, other) = (call.World.Luck.Next(fabric + 1), call.World.Luck.Next(fabric + 1));
        // The lower cut is red, the distance between the cuts blue, and the rest green, so the
        // three always add up. Of 10 with cuts at 7 and 3, red gets 3, blue 4 and green 3.
        var (red, blue) = (Math.Min(one, other), Math.Abs(one - other));
        SObtain[] fabrics = [new(EPresentType.FABRIC_RED, red), new(EPresentType.FABRIC_BLUE, blue), new(EPresentType.FABRIC_GREEN, fabric - red - blue)];
        return call.Give([.. fabrics.Where(static colour => colour.giftValue > 0)]);
    }

    /// <summary>
    /// Begin charges this list and Cancel returns it, so a change here alters both alike.
    /// </summary>
    private static List<SObtain> Needs(Call call, int blueprint, SAvatarParts part)
    {
        var row = call.Rules.Rows<SBlueprintInfo>("tailorshop.tableBlueprintInfo").Find(row => row.bpID == blueprint);
        // A blueprint without a row gives a default one with the number 0.
        Refusal.Unless(row.bpID != 0);
        List<SObtain> needs =
        [
            new(EPresentType.FABRIC_RED, row.fabricRed), new(EPresentType.FABRIC_BLUE, row.fabricBlue), new(EPresentType.FABRIC_GREEN, row.fabricGreen),
            new(EPresentType.PARTS_REQUISITION, row.requisition), new(EPresentType.DEN, Tailor.Balance(call, "den", part)),
        ];
        // Materials that are not needed are left out, so they are neither paid nor shown.
        return needs.FindAll(static need => need.giftValue > 0);
    }
}
