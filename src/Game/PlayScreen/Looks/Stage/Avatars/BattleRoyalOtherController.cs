namespace GameLib.PlayScreen;

/// <summary>Moves one of the others in a battle among many, for as long as they are in it.</summary>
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
