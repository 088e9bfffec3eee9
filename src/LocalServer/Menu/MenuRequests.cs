/*
 * Answers the main menu by gathering the state of many other features into one set of badges, and
 * handles the coupons and public messages entered there. Attendance and prices are passed on to
 * their own classes. Coupon gifts travel as mails, so they show up in the next badges rather than
 * in the coupon's answer.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The main menu's requests: badges, attendance, prices, coupons and the public board.</summary>
internal static class MenuRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.Attendance.Req, FNetProtocol.Attendance.Ack>(Attendance.Stamp)
        .On<FNetProtocol.Bedges.Req, FNetProtocol.Bedges.Ack>(Badges)
        .On<FNetProtocol.GetPriceInfo.Req, FNetProtocol.GetPriceInfo.Ack>((call, _) => Prices.List(call))
        .On<FNetProtocol.InputCoupon.Req, FNetProtocol.InputCoupon.Ack>(Redeem)
        .On<FNetProtocol.TakeGmGift.Req, FNetProtocol.TakeGmGift.Ack>((_, _) => new())
        .On<FNetProtocol.PostDisplayText.Req, FNetProtocol.PostDisplayText.Ack>(Post);

    private static FNetProtocol.Bedges.Ack Badges(Call call, FNetProtocol.Bedges.Req request)
    {
        // Deliveries come before the mails are read, so that any mail they add already counts for
        // the badges below.
        Deliveries.Deliver(call);
        var mails = Mails.Of(call, MailKind.All);
        int Has(string category) => mails.Exists(mail => mail.category == category) ? 1 : 0;
        return new()
        {
            a = Attendance.IsDue(call) ? 1 : 0,
            g = Has(MailKind.Gift),
            h = Has(MailKind.Heart),
            f = Has(MailKind.Request),
            t = Tailor.NextDone(call),
            tms = TimeMissionRequests.Sets(call).Sum(static set => set.tmsState.Count(static step => step.state == MissionState.RewardReady)),
            fLast = Friends.Changed(call),
            rank = RankReward.IsWaiting(call) ? 1 : 0,
            scShop = RankoinShop.Version(call),
            priceV = Prices.Version(call),
            vg = Vendor.Until(call),
            brSchedule = Schedules.BattleRoyal(call),
            bossSchedule = Schedules.Boss(call),
            bossReward = WorldBoss.IsRewardWaiting(call) ? 1 : 0,
            stageMaster = MasterToken.LastStage(call),
        };
    }

    private static FNetProtocol.InputCoupon.Ack Redeem(Call call, FNetProtocol.InputCoupon.Req request)
    {
        // One code may have several rows, and each becomes a mail of its own. Spaces around the
        // typed code and its case are ignored.
        var gifts = call.Rules.Rows<CouponRow>("server.tableCoupon").FindAll(row => row.code.Equals(request.couponNum.Trim(), StringComparison.OrdinalIgnoreCase));
        Refusal.Unless(gifts.Count > 0, ApiError.NoSuchCoupon);
        // The claim uses the table's spelling, not the typed one, so "abc" and " ABC " count as
        // the same coupon and the second is refused.
        Refusal.Unless(call.Claim("coupon " + gifts[0].code, 0), ApiError.CouponUsed);
        foreach (var gift in gifts) Mails.Send(call, call.Player, MailKind.Gift, new SObtain(gift.type, gift.value), "inbox_coupon", 0);
        return new();
    }

    private static FNetProtocol.PostDisplayText.Ack Post(Call call, FNetProtocol.PostDisplayText.Req request)
    {
        Refusal.Unless(request.text.Trim().Length is > 0 and <= FNetProtocol.PostDisplayText.LongestText);
        call.PayFor(EPresentType.ELECTRONIC_BOARD_REGIST, 0, request.price);
        var text = new RecvDisplayBoardText(call.Avatar(call.Player).nick, request.color, ChatClient.OneLine(request.text));
        // The message waits for the call's Kept event instead of going out here, while the payment
        // is still part of a running call.
        call.Kept += () => call.World.Chat.TellAll(text);
        return new() { queueOrder = 1 };
    }
}
