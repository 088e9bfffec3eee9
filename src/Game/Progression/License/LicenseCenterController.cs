namespace GameLib;

/// <summary>Drops onto the stage that comes next.</summary>
public sealed class LicenseCenterController : MainController
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_LicenseCenterAvatar";
    }
}
