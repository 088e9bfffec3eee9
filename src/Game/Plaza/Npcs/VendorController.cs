using GameLib.Avatar;

namespace GameLib.Plaza;

/// <summary>Cheers when there is a deal.</summary>
public sealed class VendorController() : MainController("ac_StreetVendorAvatar")
{
    public override void PlayOnceAnim() => animator_.SetTrigger("dinga");
}
