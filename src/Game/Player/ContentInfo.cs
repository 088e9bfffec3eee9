namespace GameLib;

/// <summary>What the game offers and how far the player is with it.</summary>
public sealed class ContentInfo
{
    public static ContentInfo Instance => World.Current.Single<ContentInfo>();

    public SEventTower eventTower { get; private set; } = new();

    public SRanking ranking { get; private set; } = new();

    public SContest contest { get; private set; } = new();

    public SItemShop itemShop { get; } = new();

    public SSupportPack supportPack { get; private set; } = new();

    public SWorldBoss worldBoss { get; private set; } = new();

    public SVendor vendor { get; } = new();

    public SMasterChallenge masterChallenge { get; } = new();

    public SInApp inApp { get; } = new();

    /// <summary>For the next player to sign in.</summary>
    public void Initialized()
    {
        (eventTower, ranking, contest, worldBoss, supportPack) = (new SEventTower(), new SRanking(), new SContest(), new SWorldBoss(), new SSupportPack());
        masterChallenge.Initialized();
        itemShop.Initialized();
        inApp.Initialized();
    }
}
