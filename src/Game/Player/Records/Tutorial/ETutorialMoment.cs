namespace GameLib.Player;

/// <summary>Moments at which a lesson may begin or must end.</summary>
public enum ETutorialMoment
{
    End,
    Menu,
    Grade,
    Stage,
    Exam,
    GameOver,

    /// <summary>The player has opened the screen of the packs.</summary>
    Packs,
    Contest,
}
