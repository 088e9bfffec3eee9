namespace GameLib;

/// <summary>Waits in the main menu, and jumps when touched.</summary>
public sealed class MainMenuController : MainController
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_MainMenuAvatar";
    }
}
