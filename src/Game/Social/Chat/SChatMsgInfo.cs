using GameLib.Net;

namespace GameLib.Social;

/// <summary>A line of the chat, whoever wrote it.</summary>
/// <param name="msgType">The kind of message, which decides the pages that show it.</param>
/// <param name="uid">The writer; 0 for the game itself.</param>
/// <param name="nickname">The writer's name, or the title of a system message.</param>
/// <param name="grade">The writer's grade.</param>
/// <param name="msg">The text, never to be read as markup.</param>
/// <param name="emoticon">0 for none.</param>
public readonly record struct SChatMsgInfo(SChatMsgInfo.MsgType msgType, long uid, string nickname, int grade, string msg, ushort emoticon)
{
    public const ushort SYSTEM_MASK = 0x2000, COMMON_MASK = 0x100, CHANNEL_MASK = 0x200, PRIVATE_MASK = 0x400;

    private const ushort PlayerMask = 0x1000;

    public enum MsgType : ushort
    {
        Channel_User = PlayerMask | CHANNEL_MASK | 1,
        Private_Me = PlayerMask | PRIVATE_MASK | 2,
        Private_Other = PlayerMask | PRIVATE_MASK | 3,
        Common_System = SYSTEM_MASK | COMMON_MASK | 4,
        Channel_System = SYSTEM_MASK | CHANNEL_MASK | 5,
        Private_System = SYSTEM_MASK | PRIVATE_MASK | 6,
    }

    public static SChatMsgInfo SysCommonMsg(string _sender, string _msg) => new(MsgType.Common_System, 0, _sender, 0, _msg, 0);

    public static SChatMsgInfo SysChannelMsg(string _sender, string _msg) => new(MsgType.Channel_System, 0, _sender, 0, _msg, 0);

    public static SChatMsgInfo SysPrivateMsg(string _sender, string _msg) => new(MsgType.Private_System, 0, _sender, 0, _msg, 0);

    public static SChatMsgInfo MyPrivateMsg(string _msg, ushort _emoticon) =>
        new(MsgType.Private_Me, SockClient.myUID, SockClient.myNickName, SockClient.myGrade, _msg, _emoticon);

    public bool IsFromSystem() => Has(SYSTEM_MASK);

    public bool IsCommonMsg() => Has(COMMON_MASK);

    public bool IsChannelMsg() => Has(CHANNEL_MASK);

    public bool IsPrivateMsg() => Has(PRIVATE_MASK);

    private bool Has(ushort mask) => ((ushort)msgType & mask) == mask;
}
