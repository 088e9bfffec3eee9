/*
 * Saves tutorial progress as a set of bits in the player's row, merging what the client sends with
 * what is stored.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

internal static class TutorialRequests
{
    public static void AddTo(RequestTable requests) => requests.On<FNetProtocol.TutorialSave.Req, FNetProtocol.TutorialSave.Ack>(Save);

    /// <summary>Finished tutorials are only added, never removed.</summary>
    private static FNetProtocol.TutorialSave.Ack Save(Call call, FNetProtocol.TutorialSave.Req request)
    {
        Refusal.Unless(request.state >= 0);
        // Stored 5 and sent 6 give 7, so a repeated or outdated request loses nothing.
        call.Store.Run($"UPDATE player SET tutorial = tutorial | {request.state} WHERE sn = {call.Player}");
        return new();
    }
}
