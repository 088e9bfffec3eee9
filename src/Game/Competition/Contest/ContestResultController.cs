namespace GameLib;

/// <summary>Waits for a contest's result, and takes it as it is.</summary>
public sealed class ContestResultController : MainController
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

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_ContestResultAvatar";
    }
}
