using GameLib.Net;
using GameLib.Player;

namespace GameLib.Progression;

/// <summary>The celebration of a new grade. It is kept for players who close the game between the exam and its result.</summary>
public static class GradeFeast
{
    public static bool IsDue => Store.GetInt(Key, Grade) < Grade;

    private static int Grade => PlayerInfo.Instance.avatar.GetGrade();

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static string Key => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.GradeBeforeExam);

    /// <summary>Notes the grade with which the player goes into an exam.</summary>
    public static void Expect() => Store.Set(Key, Grade);

    /// <summary>Marks the new grade as celebrated, so that it happens only once.</summary>
    public static void MarkCelebrated() => Store.Delete(Key);
}
