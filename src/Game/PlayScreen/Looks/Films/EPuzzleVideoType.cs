namespace GameLib.PlayScreen;

/// <summary>The films in which two players meet.</summary>
public enum EPuzzleVideoType
{
    Intro,
    KO,
    Winner,
}
