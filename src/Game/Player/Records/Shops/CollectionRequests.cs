/*
 * Adds the requests for costume collections to ANetManager, each sending a request without
 * arguments and handing the answer to its callback, even when that answer is null.
 */
using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Player;

/// <summary>Costume collections.</summary>
public static class CollectionRequests
{
    extension(ANetManager)
    {
        public static void GetCollectionCount(Action<SCollectionPartsCount> _callback) =>
            AskWithAllErrors(new CollectionCount.Req(), (_, answer) => _callback(answer?.summary ?? default));

        // Null tells the callback that no answer came; SCollection then stores an empty list.
        public static void GetCollectionState(Action<List<SCollectionState>?> _callback) =>
            AskWithAllErrors(new CollectionState.Req(), (_, answer) => _callback(answer?.state));

        public static void CollectionReward(Action<CollectionReward.Ack?> _callback) => AskWithAllErrors(new CollectionReward.Req(), (_, answer) => _callback(answer));
    }
}
