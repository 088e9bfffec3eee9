namespace GameLib.Wire;

/// <summary>The wardrobe, the tailor and their tutorials.</summary>
public static partial class FNetProtocol
{
    public static class GetParts
    {
        [Command("closet/clothes")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The parts that the player owns for good.</summary>
            public List<int> owns = [];

            public List<SClothRentInfo> rents = [];
        }
    }

    public static class GetMotion
    {
        [Command("closet/motions")]
        public sealed record Req(string parts) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<int> owns = [];
        }
    }

    public static class PutOnClothes
    {
        [Command("closet/putOn")]
        public sealed record Req(SPutOn[] putOn) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SAvatarInfo avatar;
        }
    }

    public static class GetStyleShopInfo
    {
        [Command("style/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SFabric fabric;
            public List<SSlot> slots = [];
            public List<SBlueprint> blueprint = [];

            /// <summary>How many requisitions the player has. Sewing a garment may cost them, besides fabrics.</summary>
            public int requisition;

            /// <summary>Tickets for finishing a garment at once.</summary>
            public int bpt;
        }
    }

    public static class BlueprintAssembly
    {
        [Command("style/bpBegin")]
        public sealed record Req(int slot, int bpId) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public long doneTs;

            /// <summary>The money and the material that it took.</summary>
            public List<SObtain> paid = [];
        }
    }

    public static class BlueprintAssemblyComplete
    {
        [Command("style/bpObtain")]
        public sealed record Req(int slot) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    /// <summary>Finishes at once, for the given price or less. The price paid is listed among the rewards.</summary>
    public static class AssemblyInstantFinish
    {
        /// <summary>The seconds of remaining time that cost one unit of the price. The price is listed by this quantity.</summary>
        public const int BlockSeconds = 300;

        [Command("style/bpInstant")]
        public sealed record Req(int slot, int price) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class AssemblyCancel
    {
        [Command("style/bpCancel")]
        public sealed record Req(int slot) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class PartsDisassembly
    {
        [Command("style/clothTear")]
        public sealed record Req(List<int> clothes) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class TutorialBlueprintAssembly
    {
        /// <summary>The blueprint for a male avatar.</summary>
        public const int ForMen = 60300031;

        /// <summary>The blueprint for a female avatar.</summary>
        public const int ForWomen = 70300062;

        [Command("tutorial/bpBegin")]
        public sealed record Req(int slot, int bpId) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public long doneTs;
        }
    }

    public static class TutorialClothesDisassembly
    {
        /// <summary>The garment that the tutorial has taken apart.</summary>
        public const int Part = 31000001;

        /// <summary>The fabric that this garment gives, before bonuses.</summary>
        public const int Fabric = 20;

        [Command("tutorial/tear")]
        public sealed record Req(List<int> clothes) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }
}
