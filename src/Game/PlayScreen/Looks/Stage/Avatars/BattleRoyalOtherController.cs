namespace GameLib.PlayScreen;

/// <summary>Moves the avatar of another player in a battle royal, until that player drops out.</summary>
public sealed class BattleRoyalOtherController : PuzzleAvatarController
{
    private bool isDead;

    public override void Init() { }

    public void Follow(Animator leader)
    {
        if (isDead) return;
        foreach (var place in Dances) animator_.Replace(place, leader.FindClip(place));
        Begin();
    }

    public void SetDead()
    {
        isDead = true;
        animator_.SetTrigger("NpcKo");
    }
}
