namespace GameLib.Tutorial;

/// <summary>The words on the screen, which neither the guide's hand nor her balloon should hide.</summary>
internal sealed class TutorialWords
{
    private readonly List<(Rect Area, float Size)> words = [];

    /// <summary>Finds all words on the screen.</summary>
    /// <param name="here">Converts areas of the window from pixels to the units of the lesson's canvas.</param>
    public void Read(Func<Rect, Rect> here)
    {
        words.Clear();
        foreach (var label in TutorialPlaces.Words()) words.Add((here(TutorialPlaces.PixelsOf(label.Box, label.Written)), label.Layout.Size));
    }

    /// <summary>Where the largest words in an area lie, which say what it is. Empty if the area has no words.</summary>
    public Rect NameIn(Rect area) => words.Where(word => area.Meets(word.Area)).OrderByDescending(static word => word.Size).FirstOrDefault().Area;

    /// <summary>How much of the words something would hide.</summary>
    public float HiddenBy(Rect cover) => words.Where(word => cover.Meets(word.Area)).Sum(word =>
        Shared(word.Area.X, word.Area.Right, cover.X, cover.Right) * Shared(word.Area.Y, word.Area.Top, cover.Y, cover.Top));

    private static float Shared(float from, float to, float coveredFrom, float coveredTo) => MathF.Min(to, coveredTo) - MathF.Max(from, coveredFrom);
}
