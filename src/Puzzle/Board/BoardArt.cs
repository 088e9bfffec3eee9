namespace GameLib.Puzzle;

/// <summary>Makes the drawn parts of the board's pieces.</summary>
public static class BoardArt
{
    public const string BundleName = "img_board";

    private sealed class Source
    {
        public Bundle? Bundle;
    }

    /// <summary>Holds the pictures. A scene hands it over before it makes a board; without it nothing is drawn.</summary>
    public static Bundle? bundle
    {
        get => World.Current.Single<Source>().Bundle;
        set => World.Current.Single<Source>().Bundle = value;
    }

    public static Picture? Picture(string name)
    {
        if (bundle is not { } art) return null;
        var found = art.Load<Picture>(name);
        if (found == null) Missing.Tell($"picture \"{name}\" for the board");
        return found;
    }

    /// <summary>A hidden part that shows one picture of the board.</summary>
    public static SceneObject Part(SceneObject parent, string name, string picture)
    {
        var part = new SceneObject(name, parent, false);
        part.Add(new Sprite { Picture = Picture(picture) });
        return part;
    }
}
