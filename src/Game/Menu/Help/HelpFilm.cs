using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>Plays a film of the help on an image, again and again. The film consists of pictures with its name, numbered from 1.</summary>
/// <param name="path">The path of the film. Only the file's name counts.</param>
public sealed class HelpFilm(string path) : Component
{
    /// <summary>How long each picture shows.</summary>
    private const float PictureSeconds = 0.8f;

    /// <summary>How much longer the last picture shows.</summary>
    private const float EndSeconds = 0.8f;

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
