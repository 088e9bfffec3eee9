using GameLib.Avatar;

namespace GameLib.Social;

/// <summary>The animations on the friends' screen: posing alone, or dancing together.</summary>
public sealed class FriendController() : MainController("ac_FriendAvatar")
{
    public const int Alone = 1, Together = 2;

    public override void SetState(int _state) => animator_.SetTrigger(_state == Alone ? "Solo" : "Duo");

    public override void PlayOnceLoopAnim(int _anim_idx) => animator_["Motion"] = _anim_idx;
}
