namespace GameLib;

/// <summary>The pictures of all loading screens, fetched once and kept: they must be at hand at any moment.</summary>
internal sealed class LoadingPictures
{
    public const string BundleName = "img_loading";

    public Picture[] All { get; } = ResourcesLoader.GetLoading();

    public Picture? Find(string? name) => Array.Find(All, picture => picture.Name == name);
}
