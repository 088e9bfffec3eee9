using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>Moves the avatar that dances against the player. It dances whatever the player's avatar dances.</summary>
public sealed class BattlePuzzleNpcController : PuzzleAvatarController
{
    /// <summary>The shortest time between two blows that are acted out.</summary>
    private const float PauseSeconds = 5;

    private const float FallInSeconds = 0.3f;

    private double lastBlow = -PauseSeconds;
    private Animator? leader;

    public override void Init()
    {
        animator_.Replace("PuzzleSkill", ResourcesLoader.GetAvatarAnimation<MotionClip>("blow"));
        AwaitEnds();
    }

    /// <summary>Begins to dance the same as another avatar.</summary>
    public void Follow(Animator leader)
    {
        this.leader = leader;
        foreach (var place in Dances) animator_.Replace(place, leader.FindClip(place));
        Begin();
    }

    /// <summary>Acts out a blow against the player, unless one was shown just now or no dance is playing.</summary>
    public void Strike()
    {
        if (!IsDancing || World.Clock.Time < lastBlow + PauseSeconds) return;
        lastBlow = World.Clock.Time;
        PlayOnceAnim("PerfSkill");
    }

    /// <summary>Rejoins the dance of the avatar that it follows. During a blow, that dance has gone on or another has begun.</summary>
    protected override void GoOn()
    {
        if (leader?.State is not ("DanceA" or "DanceB" or "DanceC")) return;
        animator_.ResetTrigger(trgEnter_);
        animator_.Join(leader, FallInSeconds);
    }
}
