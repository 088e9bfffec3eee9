using GameLib.Avatar;

namespace GameLib.Progression;

/// <summary>Lets the avatar drop onto the stage that comes next.</summary>
public sealed class LicenseCenterController() : MainController("ac_LicenseCenterAvatar")
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);
}
