namespace GameLib;

/// <summary>Stands calmly and shows its motions, in windows with a whole avatar.</summary>
public sealed class EventTowerController : MainController
{
    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_EventTowerAvatar";
    }
}
