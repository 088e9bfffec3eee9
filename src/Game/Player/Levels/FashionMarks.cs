using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>The pictures of the marks for fashion levels, by their names.</summary>
public sealed class FashionMarks
{
    private Dictionary<string, Picture>? pictures;

    public Picture? Find(string name)
    {
        // Retried while it is empty: the bundle may still be loading.
        if (pictures is not { Count: > 0 }) pictures = ResourcesLoader.GetAllFashionMarkSprites().ToDictionary(static picture => picture.Name);
        return pictures.GetValueOrDefault(name);
    }
}
