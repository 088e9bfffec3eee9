namespace GameLib;

/// <summary>The avatar's animations beside a pack.</summary>
public sealed class SupportPackController : MainController
{
    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_SupportPackNPCAvatar";
    }
}
