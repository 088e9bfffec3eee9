using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using GameLib.Wire;
using Microsoft.Data.Sqlite;

namespace GameLib.LocalServer;

/// <summary>
/// Answers requests, one at a time. An action and its answer are stored in one transaction: a client that repeats a
/// request because the answer was lost gets the same answer, and the action isn't done twice.
/// </summary>
internal sealed class Desk(ServerWorld world, RequestTable requests)
{
    /// <summary>How many of a player's last answers are kept, in case the client repeats a request.</summary>
    private const int AnswersKept = 32;

    private Database Store => world.Store;

    /// <summary>Answers a request. Null means that the server itself has failed: nothing has been changed, and the client may repeat the request.</summary>
    public Reply? Answer(string path, string token, string payload, byte[] body, string address)
    {
        if (requests.Find(path) is not { } request) return new Reply(ApiError.Refused, []);
        try
        {
            return request.OnlyReads ? Store.Look(store => Read(store, request, token, body, address)) : Act(request, path, token, payload, body, address);
        }
        catch (Refusal refusal)
        {
            if (refusal.Code == ApiError.Refused) world.NoteRefusal(path, refusal.Rule);
            return new Reply(refusal.Code, [], refusal.Headers);
        }
        catch (JsonException)
        {
            world.NoteRefusal(path, "it can be read");
            return new Reply(ApiError.Refused, []);
        }
        catch (Exception e)
        {
            // Any other exception is a fault of the server, about which the player can do nothing.
            if (e is SqliteException or IOException or UnauthorizedAccessException) world.Trouble = e;
            world.Log($"{path} failed: {e}");
            return null;
        }
    }

    private Reply Act(RequestTable.Entry request, string path, string token, string payload, byte[] body, string address)
    {
        Call? call = null;
        var reply = Store.Transact(() =>
        {
            var began = ThreadTime.Now;
            var player = PlayerOf(Store, token);
            Refusal.Unless(player != 0 || !request.NeedsPlayer, ApiError.SessionExpired);
            var known = Changes.Of(Store, player);
            try
            {
                var number = player != 0 && ulong.TryParse(payload, NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? (long)value : 0;
                if (number != 0 && Remembered(player, number, path, body) is { Body: not null } former) return former;

                call = new Call(world, player, address);
                if (player != 0 && world.Presence.Mark(player, call.Now)) Store.Run($"UPDATE player SET seen = {call.Now} WHERE sn = {player}");
                var writings = Store.Changes;
                var answer = request.Answer(call, body);
                var told = call.IsMisleading ? Changes.Of(Store, player) : known.UpTo(Store, player);
                if (number != 0 && Store.Changes != writings) Remember(player, number, path, body, answer.Body, told);
                told.WriteTo(call.Headers);
                return answer;
            }
            catch (Refusal refusal)
            {
                known.WriteTo(refusal.Headers);
                throw;
            }
            finally
            {
                if (player != 0) world.Shares?.Spend(token, player, ThreadTime.Now - began);
            }
        });
        world.Trouble = null;
        call?.Finish();
        return reply;
    }

    private Reply Read(Database store, RequestTable.Entry request, string token, byte[] body, string address)
    {
        var began = ThreadTime.Now;
        var player = PlayerOf(store, token);
        Refusal.Unless(player != 0, ApiError.SessionExpired);
        try
        {
            var call = new Call(world, player, address, store);
            Changes.Of(store, player).WriteTo(call.Headers);
            return request.Answer(call, body);
        }
        finally
        {
            world.Shares?.Spend(token, player, ThreadTime.Now - began);
        }
    }

    private static long PlayerOf(Database store, string token) => token.Length > 0 ? store.Number($"SELECT sn FROM session WHERE token = {token}") : 0;

    /// <summary>
    /// The stored answer to a repeated request. Requests are stored as checksums, so that long ones can't fill the disk. Older servers kept
    /// the whole text.
    /// </summary>
    private Reply Remembered(long player, long number, string path, byte[] body) => Store.Row(
        $"SELECT answer, since, changes FROM answer WHERE sn = {player} AND payload = {number} AND path = {path} AND body IN ({SHA256.HashData(body)}, {body})",
        static row => new Reply(0, (byte[])row[0], new Changes(row.GetInt64(1), row.GetInt64(2)).WriteTo([])), default);

    private void Remember(long player, long number, string path, byte[] body, byte[] answer, Changes told)
    {
        Store.Run($"DELETE FROM answer WHERE sn = {player} AND (payload = {number} OR payload NOT BETWEEN {number - AnswersKept} AND {number + AnswersKept})");
        Store.Run($"INSERT INTO answer VALUES ({player}, {number}, {path}, {SHA256.HashData(body)}, {answer}, {told.Since}, {told.Now})");
    }
}
