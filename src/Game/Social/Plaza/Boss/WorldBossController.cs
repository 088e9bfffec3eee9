namespace GameLib;

/// <summary>Shows off once, and then stands there as a boss does.</summary>
public sealed class WorldBossController : MainController
{
    /// <summary>The clip in whose place another is played.</summary>
    private const string Frame = "AnimFrame";

    public override void PlayOnceAnim(string _clip)
    {
        animator_.Replace(Frame, ResourcesLoader.GetAvatarAnimation<MotionClip>(_clip));
        animator_.SetTrigger("UI");
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_WorldBossAvatar";
    }
}
