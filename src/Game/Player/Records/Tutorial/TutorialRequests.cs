using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

public static class TutorialRequests
{
    extension(ANetManager)
    {
        /// <summary>Stores which tutorials are finished, all of them. The callback runs whatever the result.</summary>
        public static void TutorialSave(int _state, Action _callback) => ANetManager.AskWithAllErrors(new FNetProtocol.TutorialSave.Req(_state), (_, _) => _callback());
    }
}
