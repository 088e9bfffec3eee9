using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>Presents parts that are tried on, each kind in its own way, and plays selected dances.</summary>
public sealed class WardrobeController() : MainController("ac_WardrobeAvatar")
{
    /// <summary>Plays an animation that shows something off, unless it is playing already.</summary>
    public override void PlayOnceAnim(string _anim_trigger)
    {
        if (!GetAnimationState(AvatarDataTable.AnimationTriggerToAnimParts(_anim_trigger))) animator_.SetTrigger(_anim_trigger);
    }

    /// <summary>Whether that part of the avatar is being shown off.</summary>
    public bool GetAnimationState(EAnimationParts _parts) => animator_.State == _parts.ToString();
}
