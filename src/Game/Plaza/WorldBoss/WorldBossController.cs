using GameLib.Avatar;
using GameLib.Foundation;

namespace GameLib.Plaza;

/// <summary>The boss' animations: a gesture, then standing.</summary>
public sealed class WorldBossController() : MainController("ac_WorldBossAvatar")
{
    /// <summary>The clip that is replaced by the gesture.</summary>
    private const string Frame = "AnimFrame";

    public override void PlayOnceAnim(string _clip)
    {
        animator_.Replace(Frame, ResourcesLoader.GetAvatarAnimation<MotionClip>(_clip));
        animator_.SetTrigger("UI");
    }
}
