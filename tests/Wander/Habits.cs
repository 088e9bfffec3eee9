/*
 * Plays a regular's day by sending requests straight to the server, where a refused list counts as
 * empty and the remaining habits still follow.
 */
namespace GameLib.Tests;

/// <summary>What regulars do every day. All of it comes anew with a day, a week or a month, or takes its time.</summary>
internal static class Habits
{
    private const int BossScore = 50_000;

    /// <summary>
    /// The player must be signed in, as each request carries the session's token.
    /// </summary>
    public static void Follow(PlayersMachine machine, Random luck)
    {
        // Rubies wouldn't last for everything.
        foreach (var product in machine.Ask(new FNetProtocol.GetInAppProducts.Req())?.products ?? [])
        {
            // The draw comes from the world's seed, so a repeated run buys the same products.
            if (luck.Next(2) == 0)
                machine.Ask(new FNetProtocol.InAppBuyAsRuby.Req(product.pid));
        }
        foreach (var contest in machine.Ask(new FNetProtocol.ContestList.Req(0))?.contestList ?? [])
            machine.Ask(new FNetProtocol.ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        // The result needs the key from the begun fight and the boss's number, so nothing is
        // reported if either request is refused.
        if (machine.Ask(new FNetProtocol.WorldBossPuzzleBegin.Req()) is { } fight && machine.Ask(new FNetProtocol.WorldBossState.Req()) is { } boss)
            machine.Ask(new FNetProtocol.WorldBossPuzzleDone.Req(boss.bossInfo.bossId, BossScore, fight.beginKey));
        foreach (var other in machine.Ask(new FNetProtocol.GetStreetPlayers.Req())?.street.SelectMany(static part => (long[])[.. part.recommend, .. part.ranker]) ?? [])
            machine.Ask(new FNetProtocol.StreetHeartReq.Req(other));
        machine.Ask(new FNetProtocol.HeartPointTrade.Req());
        if (machine.Ask(new FNetProtocol.GetStyleShopInfo.Req()) is { } tailor)
        {
            // Pairs by position and stops at the shorter list: three slots and five blueprints
            // make three requests.
            foreach (var (room, plan) in tailor.slots.Zip(tailor.blueprint))
                machine.Ask(new FNetProtocol.BlueprintAssembly.Req(room.slot, plan.bpId));
        }
    }
}
