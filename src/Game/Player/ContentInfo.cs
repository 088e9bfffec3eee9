namespace GameLib;

/// <summary>The player's records in contests, events and rankings.</summary>
public sealed class ContentInfo
{
    public static ContentInfo Instance => World.Current.Single<ContentInfo>();

    public SEventTower eventTower { get; private set; } = new();

    public SWorldBoss worldBoss { get; private set; } = new();

    public SMasterChallenge masterChallenge { get; } = new();

    public void Initialized()
    {
        (eventTower, worldBoss) = (new SEventTower(), new SWorldBoss());
        masterChallenge.Initialized();
    }
}
