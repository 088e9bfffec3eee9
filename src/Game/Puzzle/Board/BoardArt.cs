namespace GameLib;

/// <summary>Makes the drawn parts of the board's pieces.</summary>
public static class BoardArt
{
    /// <summary>A hidden part that shows one picture of the board.</summary>
    public static SceneObject Part(SceneObject parent, string name, string picture)
    {
        _ = picture;
        return new SceneObject(name, parent, false);
    }
}
