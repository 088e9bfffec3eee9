namespace GameLib;

/// <summary>The pictures of all loading screens, fetched once and kept: they must be at hand at any moment.</summary>
internal sealed class LoadingPictures
{
    public Picture[] All { get; } = ResourcesLoader.GetLoading();
}
