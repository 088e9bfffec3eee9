namespace GameLib.Wire;

/// <summary>The mail.</summary>
public static partial class FNetProtocol
{
    /// <summary>The mail of a <see cref="MailKind"/>.</summary>
    public static class GetMailInfo
    {
        [Command("inbox/list")]
        public sealed record Req(string category) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SMailInfo> mails = [];
        }
    }

    /// <summary>Collects mails. A single one with an empty category and number 0 stands for all that were sent by a time.</summary>
    public static class ObtainItem
    {
        [Command("inbox/obtain")]
        public sealed record Req(string category, List<SMailID> mailIDList, long lastSendTs) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
            public List<SMailID> obtainMails = [];
        }
    }

    /// <summary>Declines friend requests. The single number 0 stands for all that were sent by a time.</summary>
    public static class FriendReject
    {
        [Command("inbox/reject")]
        public sealed record Req(List<long> snList, long lastSendTs) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<long> rejectSn = [];
        }
    }
}
