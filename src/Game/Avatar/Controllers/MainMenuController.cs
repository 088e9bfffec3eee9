namespace GameLib.Avatar;

/// <summary>Waits in the main menu, and jumps when touched.</summary>
public sealed class MainMenuController() : MainController("ac_MainMenuAvatar")
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);
}
