/*
 * Sets animator triggers for another player's avatar, whose routine then watches IsResting to
 * learn when a gesture has ended.
 */
using GameLib.Avatar;

namespace GameLib.Plaza;

/// <summary>The animations of other players on the street.</summary>
public sealed class StarSquareOtherController() : MainController("ac_StreetOtherAvatar")
{
    /// <summary>Whether a gesture is over.</summary>
    public bool IsResting => animator_.State is "Idle" or "Sit";

    public override void PlayOnceAnim(string _anim_trigger)
    {
        // A trigger still waiting from an earlier call could otherwise start its animation after
        // this one.
        foreach (var other in (ReadOnlySpan<string>)["Idle", "Sit", "HeartMotion", "SitMotion"]) animator_.ResetTrigger(other);
        animator_.SetTrigger(_anim_trigger);
    }

    public override void PlayOnceAnim(string _anim_trigger, int _anim_idx)
    {
        // The index is stored under the trigger's own name, before the trigger is set.
        animator_[_anim_trigger] = _anim_idx;
        PlayOnceAnim(_anim_trigger);
    }
}
