/*
 * Lists a player's inbox, hands out what its mails contain, and turns down friend requests, which
 * are mails too. Listing first delivers what is due, while obtaining and rejecting work on what is
 * already there. Both take either explicit numbers or a single 0, which stands for all mails
 * selected by the request's lastSendTs.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

internal static class InboxRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetMailInfo.Req, FNetProtocol.GetMailInfo.Ack>(List)
        .On<FNetProtocol.ObtainItem.Req, FNetProtocol.ObtainItem.Ack>(Obtain)
        .On<FNetProtocol.FriendReject.Req, FNetProtocol.FriendReject.Ack>(Reject);

    private static FNetProtocol.GetMailInfo.Ack List(Call call, FNetProtocol.GetMailInfo.Req request)
    {
        Deliveries.Deliver(call);
        return new() { mails = Mails.Of(call, request.category) };
    }

    private static FNetProtocol.ObtainItem.Ack Obtain(Call call, FNetProtocol.ObtainItem.Req request)
    {
        Refusal.Unless(request.category is MailKind.Gift or MailKind.Heart && !request.mailIDList.Contains(null!));
        var isAll = request.mailIDList is [{ num: 0 }];
        var taken = Mails.Of(call, request.category).FindAll(mail => isAll ? Mails.IsIn(mail, request.lastSendTs) : request.mailIDList.Exists(id => id.num == mail.num));
        // Numbers without a mail are skipped as long as one matches; the request is refused only
        // when none does, before anything is removed.
        Refusal.Unless(taken.Count > 0, ApiError.TooLate);
        List<SObtain> gains = [];
        foreach (var mail in taken)
        {
            Mails.Remove(call, call.Player, mail.category, mail.num);
            if (mail.attachType == (int)EPresentType.FRIEND_GIFT_BOX) call.Count(EMissionType.FriendPresent, 1);
            gains.Add(new SObtain(mail.attachType, mail.attachValue));
        }
        // Gains are collected first and given in one call, so that the answer reports them
        // together.
        return new() { obtains = call.Give(gains), obtainMails = [.. taken.Select(static mail => new SMailID(mail.category, mail.num))] };
    }

    private static FNetProtocol.FriendReject.Ack Reject(Call call, FNetProtocol.FriendReject.Req request)
    {
        var senders = request.snList is [0] ? Mails.SendersUpTo(call, MailKind.Request, request.lastSendTs) : Refusal.UnlessFew(request.snList).ToList();
        // Keeps only senders whose request was really removed, so that nobody else is parted from
        // the player or reported as rejected.
        senders.RemoveAll(sender => !Mails.Remove(call, call.Player, MailKind.Request, sender));
        foreach (var sender in senders) Friends.Part(call, sender);
        return new() { rejectSn = senders };
    }
}
