/*
 * Declares the messages for opening packs, listing those on sale, trading mileage and completing
 * sets. Requests carry what the player chose, and the answers bring either the current state or
 * the rewards. Opening a pack returns SPackObtain, which adds a grade to the reward, while the
 * exchange and the set reward return plain SObtain lists.
 */
namespace GameLib.Wire;

/// <summary>Packs with surprises in them.</summary>
public static partial class FNetProtocol
{
    /// <summary>Opens packs. "adv" is 1 when the player has watched a video advert instead of paying.</summary>
    public static class SupportPackOpen
    {
        [Command("pack/open")]
        public sealed record Req(int id, int cnt, int adv, int price) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SPackObtain> packObtains = [];
        }
    }

    public static class EventPackSchedule
    {
        [Command("pack/schedule")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The present packs.</summary>
            public List<SEventPack> curr = [];

            /// <summary>Older packs that are still sold.</summary>
            public List<SEventPack> prev = [];
        }
    }

    public static class PackMileageExchange
    {
        /// <summary>The vouchers that one exchange gives.</summary>
        public const int Vouchers = 60;

        /// <summary>
        /// Sends just the price; the amount in Vouchers isn't part of the request, so that constant
        /// has to agree with what the server gives.
        /// </summary>
        [Command("pack/mileageExchange")]
        public sealed record Req(int price) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class EventPackSetAttainState
    {
        [Command("pack/attainSetState")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// The state of a set is a bit mask: 5, binary 101, means that two of its parts are
            /// owned. Test single bits rather than comparing it as a count.
            /// </summary>
            public List<SEventPackSetAttainState> states = [];
        }
    }

    public static class EventPackSetReward
    {
        [Command("pack/attainSetReward")]
        public sealed record Req(int id) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class TutorialSupportPackOpen
    {
        /// <summary>
        /// Has neither adv nor price, unlike SupportPackOpen, but its answer has the same form.
        /// </summary>
        [Command("tutorial/packOpen")]
        public sealed record Req(int id, int cnt) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SPackObtain> packObtains = [];
        }
    }
}
