using GameLib.Avatar;

namespace GameLib.Plaza;

/// <summary>The animations of the player's avatar on the street.</summary>
public sealed class StarSquarePlayerController() : MainController("ac_StreetPlayerAvatar")
{
    /// <summary>Whether a gesture is over.</summary>
    public bool IsIdle => animator_.State == "Idle";

    public override void PlayOnceAnim(string _anim_trigger)
    {
        foreach (var other in (ReadOnlySpan<string>)["Idle", "Run", "Motion"]) animator_.ResetTrigger(other);
        animator_.SetTrigger(_anim_trigger);
    }

    public override void PlayOnceAnim(int _anim_idx) => animator_["MotionIdx"] = _anim_idx;
}
