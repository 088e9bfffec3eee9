namespace GameLib.Foundation;

/// <summary>The pictures of all loading screens, loaded once and kept, since a loading screen can't wait for them.</summary>
internal sealed class LoadingPictures
{
    public const string BundleName = "img_loading";

    public Picture[] All { get; } = ResourcesLoader.GetLoading();

    public Picture? Find(string? name) => Array.Find(All, picture => picture.Name == name);
}
