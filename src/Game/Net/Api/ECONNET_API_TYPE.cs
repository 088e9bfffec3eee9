namespace GameLib.Net;

/// <summary>The lists that menus fetch.</summary>
public enum ECONNET_API_TYPE
{
    FRIEND,
    INBOX,
    QUEST,
    CONTEST_PROGRESS,
    CONTEST_END,
    WARDROBE,
}
