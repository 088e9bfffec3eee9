using static GameLib.ANetManager;
using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>Costume collections.</summary>
public static class CollectionRequests
{
    extension(ANetManager)
    {
        public static void GetCollectionCount(Action<SCollectionPartsCount> _callback) =>
            Await(new CollectionCount.Req(), (_, answer) => _callback(answer?.summary ?? default));

        public static void GetCollectionState(Action<List<SCollectionState>?> _callback) =>
            Await(new CollectionState.Req(), (_, answer) => _callback(answer?.state));

        public static void CollectionReward(Action<CollectionReward.Ack?> _callback) => Await(new CollectionReward.Req(), (_, answer) => _callback(answer));
    }
}
