namespace GameLib;

/// <summary>Listens on the quest screen, and claps for a reward.</summary>
public sealed class QuestController : MainController
{
    public override void PlayOnceAnim() => animator_.SetTrigger("Reward");

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_QuestAvatar";
    }
}
