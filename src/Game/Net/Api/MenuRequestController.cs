namespace GameLib.Net;

/// <summary>Limits how often menus fetch the same list.</summary>
public sealed class MenuRequestController : PersistentComponent<MenuRequestController>
{
    /// <summary>Seconds of game time before each list may be fetched again.</summary>
    private static readonly Dictionary<ECONNET_API_TYPE, float> limits = new()
    {
        [ECONNET_API_TYPE.FRIEND] = 10,
        [ECONNET_API_TYPE.INBOX] = 20,
        [ECONNET_API_TYPE.QUEST] = 10,
        [ECONNET_API_TYPE.CONTEST_PROGRESS] = 40,
        [ECONNET_API_TYPE.CONTEST_END] = 40,
        [ECONNET_API_TYPE.WARDROBE] = 90,
    };

    private readonly HashSet<ECONNET_API_TYPE> resting = [];

    public static MenuRequestController Instance => instance;

    // Whether each list may be fetched now.
    public bool isFriendRequest => !resting.Contains(ECONNET_API_TYPE.FRIEND);

    public bool isInboxRequest => !resting.Contains(ECONNET_API_TYPE.INBOX);

    public bool isQuestRequest => !resting.Contains(ECONNET_API_TYPE.QUEST);

    public bool isWardrobeRequest => !resting.Contains(ECONNET_API_TYPE.WARDROBE);

    public bool isContestProgress => !resting.Contains(ECONNET_API_TYPE.CONTEST_PROGRESS);

    public bool isContestEnd => !resting.Contains(ECONNET_API_TYPE.CONTEST_END);

    /// <summary>Notes that a list was fetched.</summary>
    public void Request(ECONNET_API_TYPE apiType)
    {
        if (!limits.TryGetValue(apiType, out var limit)) return;
        resting.Add(apiType);
        Start(RequestCoolDown(limit, () => resting.Remove(apiType)));
    }

    private static IEnumerator<Wait> RequestCoolDown(float limitTime, Action callback)
    {
        yield return Wait.Seconds(limitTime);
        callback();
    }
}
