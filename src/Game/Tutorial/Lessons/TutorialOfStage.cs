using GameLib.Net;

namespace GameLib.Tutorial;

/// <summary>A lesson at a stage of the map. A player who has followed it isn't taught again, even if the play was lost.</summary>
public abstract class TutorialOfStage : TutorialStep
{
    public bool IsKnown => World.Single<LocalStore>().GetInt(Key) != 0;

    private string Key => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.FollowedLesson, tutorialID);

    /// <summary>Remembers that the lesson was followed. A play that ended in the middle has taught only half, and doesn't count.</summary>
    internal override void Followed()
    {
        if (!IsResult) World.Single<LocalStore>().Set(Key, 1);
    }
}
