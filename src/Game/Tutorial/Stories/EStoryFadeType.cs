namespace GameLib.Tutorial;

/// <summary>Lines of a story in which nobody speaks.</summary>
public enum EStoryFadeType
{
    /// <summary>The screen turns black and stays so.</summary>
    FadeIn = 0,

    FadeOut = 1,

    /// <summary>Words on the present screen.</summary>
    FadeNarration = 2,

    /// <summary>The screen turns black and back, to change the place.</summary>
    FadeInOut = 3,

    /// <summary>Draws back from a detail of the place to the whole of it.</summary>
    ZoomOut = -1000,
}
