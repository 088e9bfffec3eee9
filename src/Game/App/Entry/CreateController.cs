namespace GameLib;

/// <summary>Moves the avatar that somebody new is making.</summary>
public sealed class CreateController : MainController
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_LauncherCreateAvatar";
    }
}
