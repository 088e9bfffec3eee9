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

    /// <summary>The packs are open, or the contest is to be.</summary>
    Packs,
    Contest,
}
