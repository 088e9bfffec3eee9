using System.Globalization;
using System.Text.Json;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// Answers requests, one at a time. An action and its answer are stored in one transaction: a client that repeats a
/// request because the answer was lost gets the same answer, and the action isn't done twice.
/// </summary>
internal sealed class Desk(World world, RequestTable requests)
{
    /// <summary>How many of a player's last answers are kept, in case the client repeats a request.</summary>
    private const int answersKept = 32;

    private Database Store => world.Store;

    /// <summary>Null stands for a failure of the server itself: nothing has been changed, and the client may repeat the request.</summary>
    public Reply? Answer(string path, string token, string payload, byte[] body, string address)
    {
        if (requests.Find(path) is not { } request) return new Reply(ApiError.Refused, []);
        try
        {
            return request.OnlyReads ? Store.Look(store => Read(store, request, token, body, address)) : Act(request, path, token, payload, body, address);
        }
        catch (Refusal refusal)
        {
            return new Reply(refusal.Code, [], refusal.Headers);
        }
        catch (JsonException)
        {
            return new Reply(ApiError.Refused, []);
        }
        catch (Exception e)
        {
            world.Trouble = e;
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
            try
            {
                var number = player != 0 && ulong.TryParse(payload, NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? (long)value : 0;
                if (number != 0 && Remembered(player, number, path, body) is { } told) return new Reply(0, told);

                call = new Call(world, player, address);
                if (player != 0 && world.Presence.Mark(player, call.Now)) Store.Run($"UPDATE player SET seen = {call.Now} WHERE sn = {player}");
                var changes = Store.Changes;
                var answer = request.Answer(call, body);
                if (number != 0 && Store.Changes != changes) Remember(player, number, path, body, answer.Body);
                return answer;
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
            return request.Answer(new Call(world, player, address, store), body);
        }
        finally
        {
            world.Shares?.Spend(token, player, ThreadTime.Now - began);
        }
    }

    private static long PlayerOf(Database store, string token) => token.Length > 0 ? store.Number($"SELECT sn FROM session WHERE token = {token}") : 0;

    private byte[]? Remembered(long player, long number, string path, byte[] body) => Store.Row<byte[]?>(
        $"SELECT answer FROM answer WHERE sn = {player} AND payload = {number} AND path = {path} AND body = {body}", row => (byte[])row[0], null);

    private void Remember(long player, long number, string path, byte[] body, byte[] answer)
    {
        Store.Run($"DELETE FROM answer WHERE sn = {player} AND (payload = {number} OR payload NOT BETWEEN {number - answersKept} AND {number + answersKept})");
        Store.Run($"INSERT INTO answer VALUES ({player}, {number}, {path}, {body}, {answer})");
    }
}
