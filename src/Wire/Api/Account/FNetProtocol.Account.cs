namespace GameLib.Wire;

/// <summary>Signing in, the account and the player's own profile.</summary>
public static partial class FNetProtocol
{
    public static class LauncherCheck
    {
        [Command("launcher/check")]
        public sealed record Req(int os, string clientVer) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>Where a client that is too old finds a newer one.</summary>
            public string store = "";

            /// <summary>The address of all further requests, without a slash at the end.</summary>
            public string apiTarget = "";

            /// <summary>Where bundles are downloaded from, without a slash at the end.</summary>
            public string assetUrl = "";

            /// <summary>The server's own version; servers before 1.0 don't tell it.</summary>
            public string serverVer = "";

            /// <summary>When maintenance ends.</summary>
            public long mtUntil;
        }
    }

    public static class SignIn
    {
        [Command("user/exists")]
        public sealed record Req(int acntType, string acntid, int os, string fcmTk, string device) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string Token = "";
            public string mpId = "";
            public string mpToken = "";
        }
    }

    public static class SignUp
    {
        /// <param name="look">One of the <see cref="StarterLooks"/>.</param>
        [Command("user/signup")]
        public sealed record Req(int acntType, string acntid, int os, int push, string fcmTk, string device, string nick, string sex, int k, int look = 0) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string Token = "";
        }
    }

    public static class IssueGuestId
    {
        [Command("acnt/guest")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string guestId = "";
        }
    }

    public static class LinkAccount
    {
        [Command("acnt/connect")]
        public sealed record Req(int acntType, string acntid, int os) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class GetAccountInfo
    {
        [Command("config/info")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The player's id for the web pages.</summary>
            public string mpId = "";

            public string mpToken = "";

            /// <summary>The types of the linked accounts.</summary>
            public List<int> acntCon = [];

            public int push;
        }
    }

    public static class PushStateSave
    {
        [Command("config/save")]
        public sealed record Req(int push) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    /// <summary>Asks for the account to be deleted after a waiting time.</summary>
    public static class AccountDelete
    {
        [Command("secede/reserve")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class AccountDeleteCancel
    {
        [Command("secede/cancel")]
        public sealed record Req(int acntType, string acntId) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class GetPlayerInfo
    {
        /// <param name="fields">What is asked for.</param>
        /// <param name="told">Tells the server that the player has read about a missed match: the time when that match ended; 0 for none.</param>
        [Command("user/info")]
        public sealed record Req(string[] fields, long told = 0) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SAvatarInfo avatar;
            public SMonetary balance = new();
            public STutorialState tutorial;
            public SDetailInfo detail = new();
            public long vip;
            public List<SCollectionBuff> buffs = [];

            /// <summary>The match that the player missed. It comes with the details until the player has read about it.</summary>
            public SMissedMatch missed;
        }
    }

    /// <summary>The same request as <see cref="GetPlayerInfo"/>, for the field "balance" alone.</summary>
    public static class GetPlayerBalance
    {
        [Command("user/info")]
        public sealed record Req(string[] fields) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SMonetary balance = new();
        }
    }

    public static class GetOtherInfo
    {
        /// <summary>The most players that one request may ask about. The server refuses more.</summary>
        public const int MostPlayers = 200;

        [Command("user/others")]
        public sealed record Req(List<long> snList) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SOtherInfo> others = [];
        }
    }

    public static class OtherDetailInfo
    {
        [Command("user/detail")]
        public sealed record Req(List<long> snList) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SOtherDetail> details = [];
        }
    }

    public static class UserComment
    {
        /// <summary>The most characters of a comment.</summary>
        public const int Longest = 80;

        [Command("user/comment")]
        public sealed record Req(string comment) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class UserEmoticon
    {
        [Command("user/emoji")]
        public sealed record Req(int emoji) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class LevelInquiry
    {
        [Command("user/lvlUp")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The level as the server has computed it.</summary>
            public int lvl;

            public List<SObtain> obtains = [];
        }
    }

    public static class FashionLevelInquiry
    {
        [Command("user/fLvlUp")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int fLvl;
            public List<SObtain> obtains = [];
        }
    }

    public static class GetAdvState
    {
        [Command("user/advState")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SAdvState> adv = [];
        }
    }

    public static class NicknameChage
    {
        [Command("craft/nick")]
        public sealed record Req(string nick, int price) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class AvatarSkinChange
    {
        /// <summary>How many skin colours there are, numbered from 0.</summary>
        public const int Skins = 3;

        [Command("craft/skin")]
        public sealed record Req(int k, int price) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    /// <summary>Saves the list of all finished tutorials.</summary>
    public static class TutorialSave
    {
        [Command("tutorial/save")]
        public sealed record Req(int state) : FReq<Ack>;

        public sealed record Ack : FAck;
    }
}
