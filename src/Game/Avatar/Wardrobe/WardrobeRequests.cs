/*
 * Adds the wardrobe's requests to ANetManager as static extension methods that hand their answers
 * to a callback.
 */
using static GameLib.ANetManager;
using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>What the player can wear, and wears.</summary>
public static class WardrobeRequests
{
    extension(ANetManager)
    {
        public static void GetParts(Action<GetParts.Ack?> _callback) => Ask(new GetParts.Req(), (_, answer) => _callback(answer));

        // Passes on only the owned motions, or null if there is no answer.
        public static void GetMotion(Action<List<int>?> _callback) => Ask(new GetMotion.Req(""), (_, answer) => _callback(answer?.owns));

        /// <summary>Without any change nobody is asked.</summary>
        public static void PutOnClothes(List<SPutOn> _put_on, Action<PutOnClothes.Ack?>? _callback)
        {
            // With an empty list the callback gets null before this method returns, so null alone
            // doesn't prove a failed request.
            if (_put_on.Count == 0) _callback?.Invoke(null);
            else Await(new PutOnClothes.Req([.. _put_on]), (_, answer) => _callback?.Invoke(answer));
        }
    }
}
