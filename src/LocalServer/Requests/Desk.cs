using System.Globalization;
using System.Text.Json;

namespace GameLib.LocalServer;

/// <summary>
/// Answers requests, one at a time. An action and its answer are stored in one transaction: a client that repeats a
/// request because the answer was lost gets the same answer, and the action isn't done twice.
/// </summary>
internal sealed class Desk(World world, RequestTable requests)
{
    /// <summary>How many of a player's last answers are kept, in case the client repeats a request.</summary>
    private const int answersKept = 32;

    /// <summary>Requests that a player may send at once, and per second: more than any game needs.</summary>
    private const int burst = 300, perSecond = 30;

    /// <summary>Only used inside a transaction.</summary>
    private readonly Dictionary<long, Allowance> allowances = [];

    private Database Store => world.Store;

    /// <summary>Null stands for a failure of the server itself: nothing has been changed, and the client may repeat the request.</summary>
    public Reply? Answer(string path, string token, string payload, byte[] body, string address)
    {
        if (requests.Find(path) is not { } request) return new Reply(ApiError.Refused, []);
        try
        {
            Call? call = null;
            var reply = Store.Transact(() =>
            {
                var player = token.Length > 0 ? Store.Number($"SELECT sn FROM session WHERE token = {token}") : 0;
                Refusal.Unless(player != 0 || !request.NeedsPlayer, ApiError.SessionExpired);

                Refusal.Unless(!world.IsShared || player == 0 || IsPatient(player));

                var number = player != 0 && ulong.TryParse(payload, NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? (long)value : 0;
                if (number != 0 && Remembered(player, number, path, body) is { } told) return new Reply(0, told);

                call = new Call(world, player, address);
                if (player != 0 && world.Presence.Mark(player, call.Now)) Store.Run($"UPDATE player SET seen = {call.Now} WHERE sn = {player}");
                var changes = Store.Changes;
                var answer = request.Answer(call, body);
                if (number != 0 && Store.Changes != changes) Remember(player, number, path, body, answer.Body);
                return answer;
            });
            call?.Finish();
            return reply;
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
            world.Log($"{path} failed: {e}");
            return null;
        }
    }

    private bool IsPatient(long player)
    {
        if (!allowances.TryGetValue(player, out var allowance)) allowances[player] = allowance = new Allowance(world.Clock, burst, perSecond);
        return allowance.Take();
    }

    private byte[]? Remembered(long player, long number, string path, byte[] body) => Store.Row<byte[]?>(
        $"SELECT answer FROM answer WHERE sn = {player} AND payload = {number} AND path = {path} AND body = {body}", row => (byte[])row[0], null);

    private void Remember(long player, long number, string path, byte[] body, byte[] answer)
    {
        Store.Run($"DELETE FROM answer WHERE sn = {player} AND (payload = {number} OR payload NOT BETWEEN {number - answersKept} AND {number + answersKept})");
        Store.Run($"INSERT INTO answer VALUES ({player}, {number}, {path}, {body}, {answer})");
    }
}
