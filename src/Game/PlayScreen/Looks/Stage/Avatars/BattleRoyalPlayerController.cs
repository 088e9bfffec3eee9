namespace GameLib.PlayScreen;

/// <summary>Moves the player's avatar in a battle among many. All who stand with it dance what it dances.</summary>
public sealed class BattleRoyalPlayerController : PuzzleAvatarController
{
    private BattleRoyalOtherController[] otherAvatarControllers = [];

    public void Lead(BattleRoyalOtherController[] others)
    {
        otherAvatarControllers = others;
        Follow();
    }

    public override void SetMiddle()
    {
        base.SetMiddle();
        Follow();
    }

    private void Follow()
    {
        foreach (var other in otherAvatarControllers) other.Follow(animator_);
    }
}
