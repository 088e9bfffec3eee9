/*
 * Handles the life of an account, from the launcher's version check through sign-up, sign-in and
 * linking to deletion. Find maps an account type and id to a player number, with 0 for nobody. The
 * player column leaves carries the state between requests: 0 means the player stays, any other
 * value is the time at which they are gone. Leave sets it, Stay clears it, SignIn judges it, and
 * Forget erases players whose time is over, so sign-up and linking look an account up again after
 * Forget. SignIn and SignUp both end in Open, which replaces the player's session.
 */
using System.Globalization;
using System.Security.Cryptography;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Signing in and up, linked accounts, and leaving for good.</summary>
internal static class AccountRequests
{
    /// <summary>
    /// Guest accounts can be made at sign-up, but can't be linked later and are left out of
    /// GetAccountInfo.
    /// </summary>
    private const int Guest = 1, LongestId = 128;

    private static readonly int[] types = [Guest, 11, 16];

    /// <summary>
    /// Requests under OnAnyone name their player by account or not at all, so their handlers must
    /// not rely on call.Player before setting it. Stay is among them because SignIn turns a leaving
    /// player away. The handlers under On work on call.Player.
    /// </summary>
    public static void AddTo(RequestTable requests) => requests
        .OnAnyone<FNetProtocol.LauncherCheck.Req, FNetProtocol.LauncherCheck.Ack>(Check)
        .OnAnyone<FNetProtocol.IssueGuestId.Req, FNetProtocol.IssueGuestId.Ack>((_, _) => new() { guestId = Secret() })
        .OnAnyone<FNetProtocol.SignIn.Req, FNetProtocol.SignIn.Ack>(SignIn)
        .OnAnyone<FNetProtocol.SignUp.Req, FNetProtocol.SignUp.Ack>(SignUp)
        .OnAnyone<FNetProtocol.AccountDeleteCancel.Req, FNetProtocol.AccountDeleteCancel.Ack>(Stay)
        .On<FNetProtocol.AccountDelete.Req, FNetProtocol.AccountDelete.Ack>(Leave)
        .On<FNetProtocol.LinkAccount.Req, FNetProtocol.LinkAccount.Ack>(Link)
        .On<FNetProtocol.GetAccountInfo.Req, FNetProtocol.GetAccountInfo.Ack>(Info)
        .On<FNetProtocol.PushStateSave.Req, FNetProtocol.PushStateSave.Ack>(SavePush);

    /// <summary>Ends all sessions from before this server required a newer version of the game.</summary>
    public static void EndOlder(ServerWorld world) => world.Store.Run($"DELETE FROM session WHERE token NOT LIKE {world.Rules.Economy.OldestClient + "-%"}");

    private static FNetProtocol.LauncherCheck.Ack Check(Call call, FNetProtocol.LauncherCheck.Req request)
    {
        var economy = call.Rules.Economy;
        // Versions compare number by number, so 1.9.0 is older than 1.10.0, which a comparison of
        // text would get wrong. Text that can't be parsed doesn't count as too old.
        var isTooOld = Version.TryParse(request.clientVer, out var version) && version < Version.Parse(economy.OldestClient);
        return isTooOld
            ? new() { ErrCd = ApiError.MustUpdate, store = economy.Store }
            : new() { serverVer = economy.Version, apiTarget = $"http://{call.Address}", assetUrl = $"http://{call.Address}{HttpFront.AssetPath}" };
    }

    private static FNetProtocol.SignIn.Ack SignIn(Call call, FNetProtocol.SignIn.Req request)
    {
        var player = Find(call, request.acntType, request.acntid);
        Refusal.Unless(player != 0, ApiError.NoPlayer);
        // Three cases follow. A time still ahead refuses with that time in a header, and the
        // player can still cancel. A time already past counts as no player, even while the row
        // waits for Forget. Only 0 signs in.
        var leaves = call.Store.Number($"SELECT leaves FROM player WHERE sn = {player}");
        if (leaves > call.Now)
            throw new Refusal(ApiError.AccountLeaving, "the player stays") { Headers = { [ApiHeaders.Secede] = leaves.ToString(CultureInfo.InvariantCulture) } };
        Refusal.Unless(leaves == 0, ApiError.NoPlayer);
        call.Player = player;
        // With 0 no player counts as returning, so the dates played decide about everyone whose
        // time is over.
        Forget(call, 0);
        FormerBlueprints.Exchange(call);
        call.ForgetDatesAhead();
        return new FNetProtocol.SignIn.Ack { Token = Open(call, player) };
    }

    private static FNetProtocol.SignUp.Ack SignUp(Call call, FNetProtocol.SignUp.Req request)
    {
        Refusal.Unless(types.Contains(request.acntType) && request.acntid.Length is > 0 and <= LongestId);
        Refusal.Unless(request.sex is "m" or "f" && request.k >= 0 && request.k < FNetProtocol.AvatarSkinChange.Skins && request.look >= 0 && request.look < StarterLooks.Count);
        // Passing the present owner erases them at once if their time is over. The next lookup
        // must come after this, or the account would still seem taken.
        Forget(call, Find(call, request.acntType, request.acntid));
        if (Find(call, request.acntType, request.acntid) is var player and not 0)
        {
            // The first answer was lost, and the client repeats its request.
            Refusal.Unless(call.Store.Text($"SELECT nick FROM player WHERE sn = {player}") == request.nick);
            return new FNetProtocol.SignUp.Ack { Token = Open(call, player) };
        }

        Nickname.Check(call, request.nick);
        // Join sets call.Player to the new player, which the account row and the session below
        // need.
        call.Join(request.nick, request.sex, request.k, request.push, request.look);
        call.Store.Run($"INSERT INTO account VALUES ({request.acntType}, {request.acntid}, {call.Player})");
        return new FNetProtocol.SignUp.Ack { Token = Open(call, call.Player) };
    }

    /// <summary>
    /// Deletes players who have left for good and whose time to think again is over. The caller's own old player goes at once if they begin
    /// anew. Others stay until somebody has also played on as many dates as that time has days, since the clock may be ahead.
    /// </summary>
    private static void Forget(Call call, long returning)
    {
        // Both are the same span, in days and in seconds: 7 days are 604,800 seconds.
        var (days, wait) = (call.Rules.Economy.SecedeDays, call.Rules.Economy.SecedeDays * (long)Calendar.SecondsOfADay);
        var leaving = call.Store.Rows(
            $"SELECT sn, leaves FROM player WHERE leaves > 0 AND leaves <= {call.Now}", static row => (row.GetInt64(0), row.GetInt64(1)));
        foreach (var (player, leaves) in leaving)
        {
            // Subtracting the wait from leaves gives back the moment of the deletion request, from
            // which the dates are counted. With 7 days, a request at 1,000,000 has leaves
            // 1,604,800.
            if (player == returning || call.DatesSince(DailyMissionRequests.day, leaves - wait) >= days)
            {
                // Runs before the delete, while the player's row still exists.
                Mails.Outlive(call, player);
                call.Store.Run($"DELETE FROM player WHERE sn = {player}");
                call.Kept += () => call.World.Connections.EndOthers(player, "");
            }
        }
    }

    private static FNetProtocol.AccountDelete.Ack Leave(Call call, FNetProtocol.AccountDelete.Req request)
    {
        // Only marks the player, so nothing is lost until Forget runs. Repeating the request
        // starts the wait anew.
        call.Store.Run($"UPDATE player SET leaves = {call.Now + call.Rules.Economy.SecedeDays * Calendar.SecondsOfADay} WHERE sn = {call.Player}");
        return new();
    }

    private static FNetProtocol.AccountDeleteCancel.Ack Stay(Call call, FNetProtocol.AccountDeleteCancel.Req request)
    {
        // An unknown account gives 0, which matches no player row, so the update changes nothing
        // and the request is refused. The same happens once the time to think again is over.
        var player = Find(call, request.acntType, request.acntId);
        // The player stays already: the first answer was lost, and the client repeats its request.
        Refusal.Unless(call.Store.Run($"UPDATE player SET leaves = 0 WHERE sn = {player} AND (leaves = 0 OR leaves > {call.Now})") == 1);
        return new();
    }

    private static FNetProtocol.LinkAccount.Ack Link(Call call, FNetProtocol.LinkAccount.Req request)
    {
        Refusal.Unless(request.acntType != Guest && types.Contains(request.acntType) && request.acntid.Length is > 0 and <= LongestId);
        // A player who has left for good no longer owns the account.
        Forget(call, Find(call, request.acntType, request.acntid));
        var owner = Find(call, request.acntType, request.acntid);
        Refusal.Unless(owner == 0 || owner == call.Player, ApiError.AccountTaken);
        // If the caller already owns the account, the row exists and is ignored, so a repeated
        // request succeeds too.
        call.Store.Run($"INSERT OR IGNORE INTO account VALUES ({request.acntType}, {request.acntid}, {call.Player})");
        return new();
    }

    /// <summary>
    /// DISTINCT lists a type once even if the player has several ids of it.
    /// </summary>
    private static FNetProtocol.GetAccountInfo.Ack Info(Call call, FNetProtocol.GetAccountInfo.Req request) => new()
    {
        mpId = call.Player.ToString(CultureInfo.InvariantCulture),
        acntCon = call.Store.Rows($"SELECT DISTINCT type FROM account WHERE sn = {call.Player} AND type <> {Guest}", static row => row.GetInt32(0)),
        push = (int)call.Store.Number($"SELECT push FROM player WHERE sn = {call.Player}"),
    };

    private static FNetProtocol.PushStateSave.Ack SavePush(Call call, FNetProtocol.PushStateSave.Req request)
    {
        Refusal.Unless(request.push is 0 or 2 or 3);
        call.Store.Run($"UPDATE player SET push = {request.push} WHERE sn = {call.Player}");
        return new();
    }

    /// <summary>
    /// Returns 0 if no such account exists, and callers take that for nobody.
    /// </summary>
    private static long Find(Call call, int type, string id) => call.Store.Number($"SELECT sn FROM account WHERE type = {type} AND id = {id}");

    /// <summary>Opens a session for the player and ends the last one.</summary>
    private static string Open(Call call, long player)
    {
        // The version in front is what EndOlder matches. Once OldestClient rises, tokens with the
        // former prefix no longer fit and their sessions are deleted.
        var token = $"{call.Rules.Economy.OldestClient}-{Secret()}";
        call.Store.Run($"DELETE FROM answer WHERE sn = {player}");
        call.Store.Run($"INSERT OR REPLACE INTO session VALUES ({token}, {player}, {call.Host})");
        call.Store.Run($"UPDATE player SET seen = {call.Now} WHERE sn = {player}");
        call.Headers[ApiHeaders.Token] = token;
        call.Headers[ApiHeaders.Sn] = player.ToString(CultureInfo.InvariantCulture);
        // Spares the connection with the new token. It hangs on Kept, so nothing is cut off before
        // the call raises that event.
        call.Kept += () => call.World.Connections.EndOthers(player, token);
        return token;
    }

    /// <summary>
    /// Sixteen random bytes give 32 hex digits, well within LongestId when used as a guest id.
    /// </summary>
    private static string Secret() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
}
