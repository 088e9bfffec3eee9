using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>Shows a film of the help on an image, over and over: pictures named like it, numbered from 1.</summary>
/// <param name="path">Of the film among the installed files; only its name counts.</param>
public sealed class HelpFilm(string path) : Component
{
    /// <summary>The end may be looked at a little longer.</summary>
    private const float PictureSeconds = 0.8f, EndSeconds = 0.8f;

    private readonly List<Picture> pictures = [];

    protected override void OnWake()
    {
        var name = Path.GetFileNameWithoutExtension(path);
        while (ResourcesLoader.GetHelpDependImage($"{name}_{pictures.Count + 1}") is { } picture) pictures.Add(picture);
        Object.Get<Image>()!.Picture = pictures.FirstOrDefault();
    }

    protected override void OnStart()
    {
        if (pictures.Count > 0) Start(Play());
    }

    private IEnumerator<Wait> Play()
    {
        var image = Object.Get<Image>()!;
        while (true)
        {
            foreach (var picture in pictures)
            {
                image.Picture = picture;
                yield return Wait.RealSeconds(PictureSeconds);
            }
            yield return Wait.RealSeconds(EndSeconds);
        }
    }
}
