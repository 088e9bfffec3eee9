using GameLib.Avatar;

namespace GameLib.PlayScreen;

/// <summary>Moves the player's avatar in a battle. Whoever dances against it dances the same.</summary>
public sealed class BattlePuzzlePlayerController : PuzzleAvatarController
{
    private BattlePuzzleNpcController? npcController_;

    public override void RefreshOtherController(MainController _other_controller)
    {
        npcController_ = _other_controller as BattlePuzzleNpcController;
        npcController_?.Follow(animator_);
    }

    public override void SetMiddle()
    {
        base.SetMiddle();
        npcController_?.Follow(animator_);
    }
}
