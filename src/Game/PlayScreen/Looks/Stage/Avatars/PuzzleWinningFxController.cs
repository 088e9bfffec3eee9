using GameLib.Avatar;

namespace GameLib.PlayScreen;

/// <summary>Moves the two avatars in the films that show who wins.</summary>
public sealed class PuzzleWinningFxController() : MainController("ac_PuzzleWinningFxAvatar")
{
    public override void ResetTrigger()
    {
        animator_.ResetTrigger("winning");
        animator_.ResetTrigger("losing");
    }

    public override void PlayOnceAnim(int _anim_idx) => animator_["state"] = _anim_idx;

    public override void PlayOnceAnim(string _anim_trigger)
    {
        ResetTrigger();
        animator_.SetTrigger(_anim_trigger);
    }
}
