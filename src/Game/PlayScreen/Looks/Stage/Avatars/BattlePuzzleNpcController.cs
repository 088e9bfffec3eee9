namespace GameLib.PlayScreen;

/// <summary>Moves who dances against the player, and leaves the choice of dances to that one.</summary>
public sealed class BattlePuzzleNpcController : PuzzleAvatarController
{
    public override void Init() { }

    /// <summary>Dances what the other one dances.</summary>
    public void Follow(Animator leader)
    {
        foreach (var place in Dances) animator_.Replace(place, leader.FindClip(place));
        Begin();
    }
}
