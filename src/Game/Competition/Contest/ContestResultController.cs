using GameLib.Avatar;

namespace GameLib.Competition;

/// <summary>Lets the avatar wait for a contest's result and then show how it feels about it.</summary>
public sealed class ContestResultController() : MainController("ac_ContestResultAvatar")
{
    private static readonly string[] triggers = ["idle", "low", "middle", "high"];

    public override void ResetTrigger()
    {
        foreach (var trigger in triggers) animator_.ResetTrigger(trigger);
    }

    public override void PlayOnceAnim(string _anim_trigger)
    {
        ResetTrigger();
        animator_.SetTrigger(_anim_trigger);
    }
}
