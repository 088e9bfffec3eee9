using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The inboxes: gifts, hearts and friend requests.</summary>
internal static class Mails
{
    /// <summary>
    /// After how many seconds expired mails are deleted, and how many with each new one. They are hidden at once, but a clock that is ahead
    /// for a moment must not cost anybody a gift.
    /// </summary>
    private const int UntilDeleted = 365 * Calendar.SecondsOfADay, DeletedAtOnce = 3;

    /// <summary>The level that a player needs for presents to reach friends. Everybody has it after the first stage.</summary>
    private const int LevelToGive = 2;

    /// <summary>Puts a mail into a player's inbox. A friend request has its sender's number, and all others get a new one.</summary>
    /// <param name="sender">The player who sends it, or 0 for the game itself.</param>
    public static void Send(Call call, long player, string category, SObtain content, string title, long sender)
    {
        call.Store.Run(
            $"""
            DELETE FROM mail WHERE sn = {player} AND (category, num) IN
                (SELECT category, num FROM mail WHERE sn = {player} AND expires <= {call.Now - UntilDeleted} ORDER BY expires LIMIT {DeletedAtOnce})
            """);
        var number = category == MailKind.Request ? sender : call.Store.Number($"SELECT max(num) FROM mail WHERE sn = {player} AND category = {category}") + 1;
        var expires = call.Now + (long)call.Rules.Economy.MailDays * Calendar.SecondsOfADay;
        call.Store.Run(
            $"""
            INSERT OR REPLACE INTO mail VALUES ({player}, {category}, {number}, {(sender == 0 ? 1 : 0)}, {sender}, {call.Now}, {title}, '',
                {expires}, {content.giftType}, {content.giftValue})
            """);
    }

    /// <summary>Sends a gift of the game itself to all players whom it suits, and returns how many they are.</summary>
    /// <param name="sex">"p" for both, as in the tables.</param>
    public static int SendAll(Call call, SObtain content, string title, string sex)
    {
        var players = call.Store.Rows($"SELECT sn FROM player WHERE resident = 0 AND {sex} IN ('p', sex)", static row => row.GetInt64(0));
        foreach (var player in players) Send(call, player, MailKind.Gift, content, title, 0);
        return players.Count;
    }

    /// <summary>
    /// The asking player's mails, the oldest first. Presents are hidden until their senders have enough experience, see
    /// <see cref="Profile.ExpToCount"/>.
    /// </summary>
    /// <param name="category">A <see cref="MailKind"/>.</param>
    public static List<SMailInfo> Of(Call call, string category) => call.Store.Rows(
        $"""
        SELECT category, num, race, sender, sent, titleCode, titleText, expires, attachType, attachValue FROM mail
        WHERE sn = {call.Player} AND (category = {category} OR {category} = 'a') AND expires > {call.Now}
            AND (attachType <> {(int)EPresentType.FRIEND_GIFT_BOX} OR sender = 0 OR (SELECT resident FROM player WHERE player.sn = sender) = 1
                OR coalesce((SELECT amount FROM stock WHERE sn = sender AND code = {(int)EPresentType.EXP}), 0) >= {call.ExpToCount(LevelToGive)})
        ORDER BY sent, num
        """,
        static row => new SMailInfo
        {
            category = row.GetString(0),
            num = row.GetInt64(1),
            race = row.GetInt32(2),
            sn = row.GetInt64(3),
            sendTs = row.GetInt64(4),
            titleCode = row.GetString(5),
            titleText = row.GetString(6),
            expireTs = row.GetInt64(7),
            attachType = row.GetInt32(8),
            attachValue = row.GetInt32(9),
        });

    /// <summary>
    /// Cleans up the mails of a player who leaves for good. Presents stay given, unless the player never had enough experience, and open
    /// friend requests are deleted.
    /// </summary>
    public static void Outlive(Call call, long sender)
    {
        call.Store.Run($"DELETE FROM mail WHERE sender = {sender} AND category = {MailKind.Request}");
        if (call.StockOf(sender, EPresentType.EXP) >= call.ExpToCount(LevelToGive))
            call.Store.Run($"UPDATE mail SET sender = 0, race = 1, titleCode = 'inbox_gift_default' WHERE sender = {sender}");
    }

    /// <summary>The senders of the mails that a category had when a list of it was made.</summary>
    public static List<long> SendersUpTo(Call call, string category, long lastSent) =>
        [.. Of(call, category).Where(mail => IsIn(mail, lastSent)).Select(static mail => mail.sn)];

    /// <summary>Whether a mail was in the client's list. Clients name the newest one that they show, so that an action on all leaves out later ones.</summary>
    public static bool IsIn(SMailInfo mail, long lastSent) => mail.sendTs <= lastSent;

    public static bool Remove(Call call, long player, string category, long number) =>
        call.Store.Run($"DELETE FROM mail WHERE sn = {player} AND category = {category} AND num = {number}") == 1;
}
