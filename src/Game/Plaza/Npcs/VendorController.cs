using GameLib.Avatar;

namespace GameLib.Plaza;

/// <summary>The vendor's animations, with a cheer when the wheel is turned or something is bought.</summary>
public sealed class VendorController() : MainController("ac_StreetVendorAvatar")
{
    public override void PlayOnceAnim() => animator_.SetTrigger("dinga");
}
