namespace GameLib;

/// <summary>The player's records in contests, shops and rankings. None are kept yet.</summary>
public sealed class ContentInfo
{
    public static ContentInfo Instance => World.Current.Single<ContentInfo>();

    public void Initialized() { }
}
