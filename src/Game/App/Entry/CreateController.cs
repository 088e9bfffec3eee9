using GameLib.Avatar;

namespace GameLib.App;

/// <summary>Controls the avatar that a new player is creating.</summary>
public sealed class CreateController() : MainController("ac_LauncherCreateAvatar")
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);
}
