using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Finding, asking and leaving friends, and the daily presents between them.</summary>
internal static class FriendRequests
{
    private const string unfollows = "unfollows";
    private const int found = 20;

    private sealed record DayCount(long Day, int Count);

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetFriendInfo.Req, FNetProtocol.GetFriendInfo.Ack>(List)
        .On<FNetProtocol.FollowFriend.Req, FNetProtocol.FollowFriend.Ack>(Follow)
        .On<FNetProtocol.UnFollowFriend.Req, FNetProtocol.UnFollowFriend.Ack>(Unfollow)
        .On<FNetProtocol.SendPresent.Req, FNetProtocol.SendPresent.Ack>(SendPresents);

    private static FNetProtocol.GetFriendInfo.Ack List(Call call, FNetProtocol.GetFriendInfo.Req request)
    {
        Friends.DropExpired(call);
        return new()
        {
            friends = request.flag switch
            {
                "f" => Friends.Of(call, call.Player),
                "F" => [.. Friends.Of(call, call.Player).Where(call.World.IsHere)],
                "r" => Strangers(call),
                "n" => call.Store.Rows($"SELECT sn FROM player WHERE instr(lower(nick), lower({request.nick})) > 0 AND sn <> {call.Player} ORDER BY length(nick), sn LIMIT {found}", static row => row.GetInt64(0)),
                _ => throw new Refusal(ApiError.Refused),
            },
            unfollowCount = Unfollows(call),
        };
    }

    public static List<long> Strangers(Call call) => call.Store.Rows(
        $"""
        SELECT sn FROM player WHERE sn <> {call.Player} AND NOT EXISTS (SELECT 1 FROM tie WHERE sn = {call.Player} AND other = player.sn AND type <> 0)
        ORDER BY resident, (sn * 7919 + {call.World.Clock.DayOf(call.Now) / Calendar.Day}) % 997 LIMIT {found}
        """,
        static row => row.GetInt64(0));

    private static FNetProtocol.FollowFriend.Ack Follow(Call call, FNetProtocol.FollowFriend.Req request)
    {
        var others = request.snList is [0] ? Mails.SendersUpTo(call, Mails.Request, request.lastSendTs) : Refusal.UnlessFew(request.snList).ToList();
        return new() { followSn = [.. others.Where(other => Friends.Follow(call, other))] };
    }

    private static FNetProtocol.UnFollowFriend.Ack Unfollow(Call call, FNetProtocol.UnFollowFriend.Req request)
    {
        var count = Unfollows(call);
        Refusal.Unless(Friends.Of(call, call.Player).Contains(request.sn) && count < call.Rules.Economy.UnfollowsADay);
        Friends.Part(call, request.sn);
        call.SetNote(unfollows, new DayCount(call.World.Clock.DayOf(call.Now), count + 1));
        return new();
    }

    private static int Unfollows(Call call) => call.Note<DayCount>(unfollows) is { } note && note.Day == call.World.Clock.DayOf(call.Now) ? note.Count : 0;

    private static FNetProtocol.SendPresent.Ack SendPresents(Call call, FNetProtocol.SendPresent.Req request)
    {
        var today = call.World.Clock.DayOf(call.Now);
        List<long> sent = [];
        foreach (var friend in Refusal.UnlessFew(request.snList))
        {
            if (call.Store.Run($"UPDATE tie SET present = {call.Now} WHERE sn = {call.Player} AND other = {friend} AND type = {Friends.Friend} AND (present < {today} OR present > {call.Now})") == 0) continue;
            sent.Add(friend);
            Mails.Send(call, friend, Mails.Gift, new SObtain(EPresentType.FRIEND_GIFT_BOX, 1), "inbox_friend_present", call.Player);
            if (call.Store.Number($"SELECT resident FROM player WHERE sn = {friend}") == 1)
                Mails.Send(call, call.Player, Mails.Heart, new SObtain(EPresentType.HEART, 1), "inbox_friend_heart", friend);
        }
        if (sent.Count > 0) call.Count(EMissionType.SendFriendPresent, 1);
        return new() { bSendSn = sent };
    }
}
