namespace GameLib;

/// <summary>Talks and waits beside a pack.</summary>
public sealed class SupportPackController : MainController
{
    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_SupportPackNPCAvatar";
    }
}
