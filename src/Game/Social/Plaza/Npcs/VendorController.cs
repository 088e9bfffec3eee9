namespace GameLib;

/// <summary>Cheers when there is a deal.</summary>
public sealed class VendorController : MainController
{
    public override void PlayOnceAnim() => animator_.SetTrigger("dinga");

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_StreetVendorAvatar";
    }
}
