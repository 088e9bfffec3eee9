using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Friendships and open friend requests.</summary>
internal static class Friends
{
    public const int Asked = 2;

    private const string ChangedNote = "friends changed";

    /// <summary>How many places of a friend list invented players leave free on a shared server, for real ones who come later.</summary>
    private const int PlacesForPlayers = 10;

    /// <summary>When the player's list last changed.</summary>
    public static long Changed(Call call) => call.GetNote<long>(ChangedNote);

    /// <summary>Whether invented players still accept the player as a friend.</summary>
    public static bool TakesResidents(Call call) =>
        !call.World.IsShared || Ties.Of(call, call.Player).Count < FNetProtocol.FollowFriend.MostFriends - PlacesForPlayers;

    /// <summary>Asks a player, or makes friends if the other one has asked before. Returns false when that is not possible.</summary>
    public static bool Follow(Call call, long other)
    {
        if (other == call.Player || !call.Exists(other) || TypeOf(call, call.Player, other) != 0 && TypeOf(call, other, call.Player) != Asked) return false;
        var most = FNetProtocol.FollowFriend.MostFriends;
        if (Ties.Of(call, call.Player).Count >= most || Ties.Of(call, other).Count >= most) return false;

        // Invented players accept at once.
        var isResident = call.Store.Number($"SELECT resident FROM player WHERE sn = {other}") == 1;
        if (isResident && !TakesResidents(call)) return false;
        if (isResident || TypeOf(call, other, call.Player) == Asked)
        {
            SetType(call, call.Player, other, Ties.Friend);
            SetType(call, other, call.Player, Ties.Friend);
            Mails.Remove(call, call.Player, MailKind.Request, other);
            return true;
        }
        SetType(call, call.Player, other, Asked);
        Mails.Send(call, other, MailKind.Request, new SObtain(), "inbox_friend_request", call.Player);
        call.TellOfMail(other);
        return true;
    }

    /// <summary>Ends a friendship or a friend request for both players.</summary>
    public static void Part(Call call, long other)
    {
        SetType(call, call.Player, other, 0);
        SetType(call, other, call.Player, 0);
    }

    /// <summary>Deletes expired friend requests, so that the player can ask again.</summary>
    public static void DropExpired(Call call) => call.Store.Run(
        $"""
        UPDATE tie SET type = 0 WHERE sn = {call.Player} AND type = {Asked}
        AND NOT EXISTS (SELECT 1 FROM mail WHERE mail.sn = tie.other AND category = {MailKind.Request} AND num = {call.Player} AND expires > {call.Now})
        """);

    private static int TypeOf(Call call, long player, long other) => (int)call.Store.Number($"SELECT type FROM tie WHERE sn = {player} AND other = {other}");

    private static void SetType(Call call, long player, long other, int type)
    {
        call.Store.Run($"INSERT INTO tie (sn, other, type) VALUES ({player}, {other}, {type}) ON CONFLICT DO UPDATE SET type = {type}");
        call.SetNoteOf(player, ChangedNote, call.Now);
        if (player != call.Player) call.Kept += () => call.World.Chat.TellChanges(player);
    }
}
