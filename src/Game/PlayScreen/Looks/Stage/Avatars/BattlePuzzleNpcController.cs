using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>Moves who dances against the player, and leaves the choice of dances to that one.</summary>
public sealed class BattlePuzzleNpcController : PuzzleAvatarController
{
    /// <summary>The shortest time between two blows that are acted out.</summary>
    private const float PauseSeconds = 5;

    private double lastBlow = -PauseSeconds;

    public override void Init() => animator_.Replace("PuzzleSkill", ResourcesLoader.GetAvatarAnimation<MotionClip>("blow"));

    /// <summary>Dances what the other one dances.</summary>
    public void Follow(Animator leader)
    {
        foreach (var place in Dances) animator_.Replace(place, leader.FindClip(place));
        Begin();
    }

    /// <summary>Points at whom it strikes, between two dances.</summary>
    public void Strike()
    {
        if (!IsDancing || World.Clock.Time < lastBlow + PauseSeconds) return;
        lastBlow = World.Clock.Time;
        PlayOnceAnim("PerfSkill");
    }
}
