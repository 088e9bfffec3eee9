/*
 * Pairs each costume collection request with its answer. The requests carry no fields of their
 * own, so the path in the Command attribute, which FReq.PathOf reads by reflection, is what tells
 * the server which one is meant.
 */
namespace GameLib.Wire;

/// <summary>Costume collections.</summary>
public static partial class FNetProtocol
{
    public static class CollectionCount
    {
        [Command("collection/summary")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SCollectionPartsCount summary;
        }
    }

    public static class CollectionState
    {
        [Command("collection/state")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SCollectionState> state = [];
        }
    }

    public static class CollectionReward
    {
        [Command("collection/reward")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The collections that are rewarded now.</summary>
            public List<int> colIds = [];

            /// <summary>
            /// Both lists start empty, so a new answer holds no null here.
            /// </summary>
            public List<SCollectionBuff> buffs = [];
            public List<SObtain> obtains = [];
        }
    }
}
