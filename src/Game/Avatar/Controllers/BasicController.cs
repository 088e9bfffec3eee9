namespace GameLib;

/// <summary>Lets the avatar stand calmly, for portraits.</summary>
public sealed class BasicController : MainController
{
    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_BasicAvatar";
    }
}
