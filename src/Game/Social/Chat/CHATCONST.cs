using System.Numerics;

namespace GameLib.Social;

/// <summary>How many lines each page of the chat shows, and in which colours.</summary>
public static class CHATCONST
{
    public const int PUBLIC_MSG_MAX_CNT = 30, PRIVATE_MSG_MAX_CNT = 25, PREVIEW_MSG_MAX_CNT = 25;

    public static readonly Vector4 TEXTCOLOR_PUBLIC = Vector4.One, TEXTCOLOR_PRIVATE = new(0.69f, 1, 0.48f, 1), TEXTCOLOR_SYS = new(0.9f, 0.53f, 0.12f, 1);
}
