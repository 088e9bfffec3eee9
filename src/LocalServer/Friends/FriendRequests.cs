/*
 * Answers what a player does with friends: listing and finding them, following, unfollowing and
 * sending presents. AddTo registers the handlers, and each one works for the player of the call.
 * Ties between players live in the tie table, which Friends changes and this code reads or stamps
 * with the day of a present. Daily limits go through DayCount, and presents and thanks travel as
 * mails. Strangers can also be called from elsewhere, as it needs only the call.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Finding, asking and leaving friends, and the daily presents between them.</summary>
internal static class FriendRequests
{
    /// <summary>
    /// Names of the daily counts. Presents is counted for the player who receives, the others for
    /// the one who calls.
    /// </summary>
    private const string Suggestions = "suggestions", Unfollows = "unfollows", Presents = "presents", FromResident = "resident's present", Thanks = "residents' hearts";
    private const int Found = 20;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetFriendInfo.Req, FNetProtocol.GetFriendInfo.Ack>(List)
        .On<FNetProtocol.FollowFriend.Req, FNetProtocol.FollowFriend.Ack>(Follow)
        .On<FNetProtocol.UnFollowFriend.Req, FNetProtocol.UnFollowFriend.Ack>(Unfollow)
        .On<FNetProtocol.SendPresent.Req, FNetProtocol.SendPresent.Ack>(SendPresents);

    /// <summary>
    /// Expired requests are dropped before the list is made, because Strangers leaves out everyone
    /// with a tie other than 0, and would otherwise still skip players whose request has lapsed. A
    /// search by name puts the shortest names first, so close matches survive the limit.
    /// </summary>
    private static FNetProtocol.GetFriendInfo.Ack List(Call call, FNetProtocol.GetFriendInfo.Req request)
    {
        Friends.DropExpired(call);
        return new()
        {
            friends = request.flag switch
            {
                FriendList.Friends => Ties.Of(call, call.Player),
                FriendList.FriendsHere => [.. Ties.Of(call, call.Player).Where(call.World.IsHere)],
                FriendList.Suggested => Suggest(call),
                FriendList.FoundByName => call.Store.Rows(
                    $"SELECT sn FROM player WHERE instr(lower(nick), lower({request.nick})) > 0 ORDER BY length(nick), sn LIMIT {Found}",
                    static row => row.GetInt64(0)),
                _ => throw new Refusal(ApiError.Refused, "the list is known"),
            },
            unfollowCount = DayCount.Of(call, call.Player, Unfollows),
        };
    }

    /// <summary>Players with no tie to the asking one, and invented ones where there are too few.</summary>
    /// <param name="call">The request.</param>
    /// <param name="turn">How often the list was renewed. Each time brings the next players, and each day begins with others.</param>
    /// <param name="hasResidents">Whether invented players are wanted, too.</param>
    public static List<long> Strangers(Call call, int turn = 0, bool hasResidents = true)
    {
        const int player = 0, resident = 1;
        // Real players come first. The sequence is lazy, so invented ones are looked up only if
        // fewer than twenty real ones were found.
        return [.. ((int[])(hasResidents ? [player, resident] : [player])).SelectMany(Around).Take(Found)];

        // The candidates are taken in turn, and begin again after the last.
        IEnumerable<long> Around(int kind)
        {
            var oldest = call.Store.Number($"SELECT min(sn) FROM player WHERE resident = {kind}");
            var newest = call.Store.Number($"SELECT max(sn) FROM player WHERE resident = {kind}");
            // The start moves by twenty numbers a turn and wraps within the range. With numbers
            // 101 to 200 and an offset of 250, it is 101 + 250 % 100 = 151, so 151 to 200 are
            // searched first, then 101 to 150. Gaps in the numbers can make successive lists
            // overlap.
            var first = oldest + (7919 * (call.Today().DayNumber + call.Player) + Found * turn) % (newest - oldest + 1);
            return Between(first, newest).Concat(Between(oldest, first - 1));

            // A tie of type 0 counts as none, since parting keeps the row. Only the caller's side
            // is checked.
            List<long> Between(long from, long to) => call.Store.Rows(
                $"""
                SELECT sn FROM player WHERE resident = {kind} AND sn BETWEEN {from} AND {to} AND sn <> {call.Player}
                    AND NOT EXISTS (SELECT 1 FROM tie WHERE sn = {call.Player} AND other = player.sn AND type <> 0)
                ORDER BY sn LIMIT {Found}
                """,
                static row => row.GetInt64(0));
        }
    }

    private static List<long> Suggest(Call call)
    {
        // Counted before it is read, so that each request moves Strangers on by a turn.
        DayCount.TryCount(call, call.Player, Suggestions, int.MaxValue);
        return Strangers(call, DayCount.Of(call, call.Player, Suggestions), Friends.TakesResidents(call));
    }

    private static FNetProtocol.FollowFriend.Ack Follow(Call call, FNetProtocol.FollowFriend.Req request)
    {
        // A list of just 0 stands for everyone whose friend request came up to the given time. The
        // answer names only those for whom Follow succeeded.
        var others = request.snList is [0] ? Mails.SendersUpTo(call, MailKind.Request, request.lastSendTs) : Refusal.UnlessFew(request.snList).ToList();
        return new() { followSn = [.. others.Where(other => Friends.Follow(call, other))] };
    }

    private static FNetProtocol.UnFollowFriend.Ack Unfollow(Call call, FNetProtocol.UnFollowFriend.Req request)
    {
        // The tie is checked first, so a wrong number doesn't use up one of the day's partings.
        Refusal.Unless(Ties.Of(call, call.Player).Contains(request.sn) && DayCount.TryCount(call, call.Player, Unfollows, FNetProtocol.UnFollowFriend.MostADay));
        Friends.Part(call, request.sn);
        return new();
    }

    private static FNetProtocol.SendPresent.Ack SendPresents(Call call, FNetProtocol.SendPresent.Req request)
    {
        var (today, latest) = (call.Today().DayNumber, call.LatestDay().DayNumber);
        List<long> sent = [];
        foreach (var friend in Refusal.UnlessFew(request.snList))
        {
            // Nobody gets more presents in a day than a full list of friends can send, so changing friends gains nothing.
            if (DayCount.Of(call, friend, Presents) >= FNetProtocol.FollowFriend.MostFriends) continue;
            // Test and stamp are one statement, so a friend named twice gets one present. With
            // today 100 and latest 102, stamps from 100 to 102 block another present, while 99 or
            // 103 allow it. Someone who is no friend changes no row.
            var changed = call.Store.Run(
                $"""
                UPDATE tie SET present = {today}
                WHERE sn = {call.Player} AND other = {friend} AND type = {Ties.Friend} AND present NOT BETWEEN {today} AND {latest}
                """);
            if (changed == 0) continue;
            DayCount.TryCount(call, friend, Presents, FNetProtocol.FollowFriend.MostFriends);
            sent.Add(friend);
            Mails.Send(call, friend, MailKind.Gift, new SObtain(EPresentType.FRIEND_GIFT_BOX, 1), "inbox_friend_present", call.Player);
            call.TellOfMail(friend);
            if (call.Store.Number($"SELECT resident FROM player WHERE sn = {friend}") == 1)
            {
                // The limit spans all invented friends: if it is 3, presents to five of them bring
                // three hearts.
                if (DayCount.TryCount(call, call.Player, Thanks, call.Rules.Economy.ResidentHearts))
                    Mails.Send(call, call.Player, MailKind.Heart, new SObtain(EPresentType.HEART, 1), "inbox_friend_heart", friend);
                // Once a day an invented player sends a present back, too.
                if (DayCount.TryCount(call, call.Player, FromResident, 1))
                    Mails.Send(call, call.Player, MailKind.Gift, new SObtain(EPresentType.FRIEND_GIFT_BOX, 1), "inbox_friend_present", friend);
            }
        }
        // Counts once per request, however many friends were served.
        if (sent.Count > 0) call.Count(EMissionType.SendFriendPresent, 1);
        return new() { bSendSn = sent };
    }
}
