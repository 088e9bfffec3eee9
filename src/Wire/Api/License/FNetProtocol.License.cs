namespace GameLib.Wire;

/// <summary>The way to the next grade.</summary>
public static partial class FNetProtocol
{
    public static class LicenseCurrent
    {
        [Command("license/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The grade that is worked towards: one above the player's.</summary>
            public int target;

            public int phase, stage;

            /// <summary>1 when the fee is paid.</summary>
            public int paid;

            public int possible;
        }
    }

    public static class LicenseUpgradePayment
    {
        /// <param name="price">What the player agreed to pay.</param>
        [Command("license/payment")]
        public sealed record Req(int price) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The grade that is worked towards: one above the player's.</summary>
            public int target;

            public int phase, stage;

            /// <summary>1 when the fee is paid.</summary>
            public int paid;

            public int possible;
        }
    }

    public static class LicenseUpgradeStageBegin
    {
        [Command("license/begin")]
        public sealed record Req(int target, int phase, int stage) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string beginKey = "";
        }
    }

    public static class LicenseUpgradeStageBuyMoves
    {
        [Command("license/buyMoves")]
        public sealed record Req(int target, int phase, int stage, string beginKey, int cnt, int price, int adv) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>Seconds, or moves, that are added.</summary>
            public int time, add;

            /// <summary>How many square, line, five-match and rainbow bombs the continue brings.</summary>
            public List<int> bomb = [];
        }
    }

    public static class LicenseUpgradeStageClear
    {
        [Command("license/clear")]
        public sealed record Req(int target, int phase, int stage, string beginKey) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The grade that is worked towards: one above the player's.</summary>
            public int target;

            public int phase, stage;

            /// <summary>1 when the fee is paid.</summary>
            public int paid;

            public int possible;
        }
    }

    public static class LicenseUpgradeStageFail
    {
        [Command("license/fail")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int cnt, price, add;
            public List<int> bomb = [];
            public int adv, sale;
        }
    }
}
