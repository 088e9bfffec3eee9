using GameLib.Avatar;

namespace GameLib.Competition;

/// <summary>Lets an avatar pose, win and lose in a contest.</summary>
public sealed class ContestController() : MainController("ac_ContestAvatar")
{
    private static readonly string[] triggers = ["avatar_motion", "exit", "win", "lose"];

    public override void ResetTrigger()
    {
        foreach (var trigger in triggers) animator_.ResetTrigger(trigger);
    }

    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);
}
