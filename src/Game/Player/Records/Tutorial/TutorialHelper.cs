using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Keeps which lessons are finished.</summary>
public static class TutorialHelper
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    extension(NetHelper)
    {
        /// <summary>Stores that a tutorial is finished. If it is stored already, nothing happens and the callback doesn't run.</summary>
        public static void TutorialSave(ETutorialNumbering number, Action? callback)
        {
            var state = Player.tutorial.state | (int)number;
            if (state == Player.tutorial.state) return;
            Player.tutorial = new STutorialState(state);
            if (number == ETutorialNumbering.TrainingReward) CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(FirebaseEventTracking.Event.TutorialComplete);
            ANetManager.TutorialSave(state, () => callback?.Invoke());
        }
    }
}
